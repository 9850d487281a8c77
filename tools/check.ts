/** Runs all checks of the code side by side, and prints whatever any of them has to say. */
import { spawn } from 'node:child_process';

const STYLE = 'biome ci --error-on-warnings --colors=off';
const CHECKS = [
  'tsc',
  STYLE,
  ...[
    'borders',
    'browsers',
    'wordings',
    'exports',
    'heard',
    'itemNames',
    'keptFields',
    'keptRows',
    'parameterNames',
    'places',
    'refusals',
  ].map(name => `tsx tools/checks/${name}.ts`),
  'tsx art/check.ts',
];

/** Whether it is content. */
function run(command: string): Promise<boolean> {
  const check = spawn('npx', ['--no-install', ...command.split(' ')], {
    shell: process.platform === 'win32',
  });
  let said = '';
  for (const output of [check.stdout, check.stderr]) output.on('data', part => (said += part));
  return new Promise(resolve => {
    check.on('close', code => {
      if (code !== 0) console.error(`${command}:\n${said}`);
      if (code !== 0 && command === STYLE) console.error('`npm run format` puts most of that right.\n');
      resolve(code === 0);
    });
  });
}

const results = await Promise.all(CHECKS.map(run));
if (results.includes(false)) process.exit(1);
console.log('All checks are content.');
