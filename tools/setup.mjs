// Installs what a fresh clone lacks, before anything else can run; quick when all is there.
import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';

const run = (command, args) => execFileSync(command, args, { stdio: 'inherit' });

if (!hasPackages()) {
  console.log('Installing packages, for the first time or because they have changed ...');
  run('npm', ['ci', '--no-audit', '--no-fund']);
}

if (process.argv.includes('--browser')) {
  const missing = [];
  if (!process.env.CHROMIUM && !onPath('chromium')) missing.push('chromium');
  if (!hasChineseFont()) missing.push('fonts-noto-cjk');
  if (missing.length > 0) {
    if (process.getuid?.() === 0 && onPath('apt-get')) {
      run('apt-get', ['update', '-qq']);
      run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...missing]);
    } else {
      console.error(
        `The browser tests need ${missing.join(' and ')}. Install them, or name a Chromium in the variable CHROMIUM.`,
      );
      process.exit(1);
    }
  }
}

/** By their versions: a checkout makes every file look new. What is optional may be for another system. */
function hasPackages() {
  const installed = 'node_modules/.package-lock.json';
  if (!existsSync(installed)) return false;
  const packagesIn = file => JSON.parse(readFileSync(file, 'utf8')).packages;
  const there = packagesIn(installed);
  return Object.entries(packagesIn('package-lock.json')).every(
    ([path, { version, optional }]) =>
      path === '' || (there[path] ? there[path].version === version : optional),
  );
}

function onPath(command) {
  return spawnSync('sh', ['-c', `command -v ${command}`]).status === 0;
}

/** Systems without fontconfig (macOS, Windows) bring Chinese fonts of their own. */
function hasChineseFont() {
  const fonts = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' });
  return fonts.error !== undefined ? process.platform !== 'linux' : fonts.stdout.trim() !== '';
}
