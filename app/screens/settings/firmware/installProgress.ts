const STEPS = 3;
const UP_TO = [10, 20, 118];
const ALL = 120;

type InstallProgress = {
  percent: number;
  /** Which of the texts for the three steps, or the one for the end. */
  text: 'STEP_ONE' | 'STEP_TWO' | 'STEP_THREE' | 'STEP_END';
  /** Empty once the last step is over. */
  title: string;
};

const texts = ['STEP_ONE', 'STEP_TWO', 'STEP_THREE'] as const;

/** How far an update is, in the words of its sheet. */
export function describeProgress(progress: number, titleText: string): InstallProgress {
  const percent = Math.ceil((progress * 100) / ALL);
  const position = UP_TO.findIndex((end) => progress <= end);
  const text = texts[position];
  if (!text) return { percent, text: 'STEP_END', title: '' };
  return { percent, text, title: titleText.replace('$1', String(STEPS)).replace('$0', String(position + 1)) };
}
