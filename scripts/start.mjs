import { runTool } from './setup.mjs';

const startedBy = process.ppid;
const built = runTool('vite/bin/vite.js', ['build', '--logLevel', 'warn']);
if (built !== 0) process.exit(built);
// In this process, which hears the signals.
await import('tsx');
await import('../simulator/backend/main.ts');

// npm hands a signal on to its shell alone, which ends without a word to the server.
if (process.env.npm_lifecycle_event === 'start') {
  setInterval(() => process.ppid === startedBy || process.kill(process.pid, 'SIGTERM'), 500).unref();
}
