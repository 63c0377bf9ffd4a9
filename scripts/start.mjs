import { run, runTool } from './setup.mjs';

const built = runTool('vite/bin/vite.js', ['build', '--logLevel', 'warn']);
if (built !== 0) process.exit(built);
process.exit(run(process.execPath, ['--import', 'tsx', 'simulator/backend/main.ts']));
