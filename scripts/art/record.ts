/*
 * Pipes the frames through an `ffmpeg` process and returns the clip from its output, blocking
 * until it ends and writing no file itself.
 */
import { spawnSync } from 'node:child_process';

/** Frames (PNG files one after the other) to an MP4 that starts playing before it is loaded whole. */
export function recordClip(frames: readonly Buffer[], framesASecond: number): Buffer {
  const { status, stdout, stderr, error } = spawnSync(
    'ffmpeg',
    [
      ...['-v', 'error', '-f', 'image2pipe', '-framerate', String(framesASecond), '-i', '-'],
      ...['-vf', 'scale=out_color_matrix=bt709:out_range=tv,format=yuv420p'],
      ...['-colorspace', 'bt709', '-color_primaries', 'bt709', '-color_trc', 'bt709'],
      ...[
        '-c:v',
        'libx264',
        '-preset',
        'veryslow',
        '-crf',
        '21',
        '-x264-params',
        'aq-mode=3:aq-strength=1.2',
      ],
      ...['-movflags', 'frag_keyframe+empty_moov+default_base_moof', '-f', 'mp4', '-'],
    ],
    { input: Buffer.concat(frames), maxBuffer: 2 ** 26 },
  );
  // If the process could not start, `status` is null and `error` holds the reason; if ffmpeg
  // itself failed, its message is in `stderr`.
  if (status !== 0) throw new Error(`ffmpeg made no clip: ${error?.message ?? stderr}`);
  return stdout;
}
