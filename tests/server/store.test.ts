/** The saved world outlives whatever happens to its file, to the disk, and to servers that know nothing of each other. */
import { spawn, spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, readFileSync, rmSync, truncateSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { StoreInUse } from '../../server/world/store/StoreLock.ts';
import { type Parts, WorldStore } from '../../server/world/store/WorldStore.ts';

const ROLES = 60;
const PAGE = 4096;

let folder: string;
let path: string;
let log: string[];

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'store-'));
  path = join(folder, 'world.mdb');
  log = [];
});
afterEach(() => rmSync(folder, { recursive: true }));

/**
 * Both `path` and `log` are looked up with each call, so a test can empty the log between two
 * starts.
 */
const open = () => WorldStore.open(path, text => log.push(text));

/**
 * One session of a server: it opens the world, writes the changes if there are any, and closes it
 * again. The result shows what was found and, where something was written, those changes too.
 */
async function play(changed: ReadonlyMap<number, Parts> = new Map()): Promise<WorldStore['records']> {
  const store = await open();
  if (changed.size > 0) await store.write(changed);
  await store.close();
  return store.records;
}

/**
 * Ids begin at 1. Parts are written as JSON text and come back parsed. The name is repeated a
 * hundred times so that the world fills many pages.
 */
const rolesOf = (count: number, coins: number) =>
  new Map(
    Array.from({ length: count }, (_, i) => {
      const parts = ['bag', 'heroes', 'mails'].map(
        part => [part, `{"coins":${coins},"of":"${part}"}`] as const,
      );
      return [i + 1, new Map([...parts, ['name', `"${`剑客${i}`.repeat(100)}"`]])] as const;
    }),
  );

/** Two evenings, so that there is a copy of the first. */
async function twoEvenings(): Promise<void> {
  // The second start copies what the first evening left, so 1 coin marks the copy and 2 coins the
  // file itself.
  await play(rolesOf(ROLES, 1));
  await play(rolesOf(ROLES, 2));
}

/** The middle third. */
const overwrite = (byte: (i: number) => number) => () => {
  const whole = readFileSync(path);
  for (let i = Math.ceil(whole.length / 3); i < (whole.length * 2) / 3; i++) whole[i] = byte(i);
  writeFileSync(path, whole);
};

test.each([
  ['is gone', () => rmSync(path)],
  ['is empty', () => truncateSync(path)],
  ['is something else', () => writeFileSync(path, '{"format":1}')],
  ['has lost its end', () => truncateSync(path, readFileSync(path).length / 2)],
  ['holds noise', overwrite(i => (i * 7919) % 251)],
  ['holds zeros', overwrite(() => 0)],
])('of a saved world that %s, the copy of the last start is played, and kept', async (_, damage) => {
  await twoEvenings();
  damage();
  // Only role 1 is written here, so the other 59 must come from what was recovered, and the single
  // coin of role 60 shows that it was the copy.
  const records = await play(rolesOf(1, 3));
  expect(records.size).toBe(ROLES);
  expect(records.get(ROLES)).toMatchObject({ bag: { coins: 1 } });
  expect(log).toEqual([
    expect.stringContaining('cannot be read'),
    expect.stringContaining('as the last start found it'),
  ]);
  log = [];
  // With the file gone once more, the copy must still be there and whole.
  rmSync(path);
  expect((await play()).size).toBe(ROLES);
});

test('whoever starts hears that what was written last may be missing', async () => {
  await twoEvenings();
  const whole = readFileSync(path);
  // Spoils only the second page, bytes 4096 to 8191. The file can still be played, so the copy is
  // not needed.
  whole.fill(0xff, PAGE, 2 * PAGE);
  writeFileSync(path, whole);
  expect((await play()).size).toBe(ROLES);
  expect(log).toEqual([expect.stringContaining('written last')]);
  log = [];
  // The warning comes once; the next start finds nothing to complain about.
  await play();
  expect(log).toEqual([]);
});

test('a new world begins only where nothing can be read, and what was there is kept', async () => {
  await twoEvenings();
  // File and copy are both cut to three pages, so neither can help the other.
  for (const file of [path, `${path}.before`]) truncateSync(file, 3 * PAGE);
  expect((await play()).size).toBe(0);
  expect(readdirSync(folder).filter(file => file.includes('.broken-'))).toHaveLength(2);
  expect(log.at(-1)).toContain('A new world begins');
});

test('a world that nobody could look at stays as it is', async () => {
  await twoEvenings();
  const { execPath } = process;
  // The check of a file runs in a process of its own, started from this path. With nothing there
  // the check itself fails, which says nothing about the file, so the file must not be replaced.
  process.execPath = join(folder, 'nothing');
  await expect(open()).rejects.toThrow('could not be checked');
  process.execPath = execPath;
  // Two coins show that the file itself is played and not its copy.
  expect((await play()).get(ROLES)).toMatchObject({ bag: { coins: 2 } });
  expect(log).toEqual([]);
});

test('a smaller world never takes the place of the copy', async () => {
  await twoEvenings();
  // The copy with 60 roles is held in memory while a world with one role begins, and is then put
  // back beside it.
  const whole = readFileSync(`${path}.before`);
  rmSync(`${path}.before`);
  rmSync(path);
  await play(rolesOf(1, 9));
  writeFileSync(`${path}.before`, whole);
  expect((await play()).size).toBe(1);
  const [kept] = readdirSync(folder).filter(file => file.includes('.larger-'));
  // The larger copy is moved aside unchanged, and the log names where it went.
  expect(readFileSync(join(folder, `${kept}`))).toEqual(whole);
  expect(log).toEqual([expect.stringContaining(`${kept}`)]);
});

test('of several servers that start on one world, one plays it, also after one that was killed', async () => {
  const startFour = async () => {
    // All four starts are waited for, whatever becomes of them, so that none is still running when
    // they are counted.
    const starts = await Promise.allSettled([open(), open(), open(), open()]);
    const refused = starts.flatMap(start => (start.status === 'rejected' ? [start.reason] : []));
    expect(refused).toEqual(Array(3).fill(expect.any(StoreInUse)));
    // The winner has to close, or the next round would find the world in use.
    for (const start of starts) if (start.status === 'fulfilled') await start.value.close();
  };
  await startFour();
  // Stands in for a running server by listening at the same place. Its output tells that it
  // listens, so the next start cannot come too early.
  const code = `require('net').createServer().listen(${JSON.stringify(`${path}-running`)}, () => console.log('on'))`;
  const killed = spawn(process.execPath, ['-e', code]);
  await once(killed.stdout, 'data');
  await expect(open()).rejects.toThrow(StoreInUse);
  // A killed process cannot tidy up, so its socket file stays behind and must not keep later
  // servers out.
  killed.kill('SIGKILL');
  await once(killed, 'exit');
  await startFour();
});

/**
 * In a mount namespace of its own, a disk of 2 MB is laid over the temporary folder, which the
 * shell gets as `$0`; the remaining arguments are the command to run there.
 */
const SMALL_DISK = ['-rm', 'sh', '-c', 'mount -t tmpfs -o size=2m none "$0" && exec "$@"', tmpdir()];
/**
 * Tried once with a command that does nothing: where such namespaces are missing or forbidden, the
 * test is skipped.
 */
const hasSmallDisks = spawnSync('unshare', [...SMALL_DISK, 'true']).status === 0;

test.skipIf(!hasSmallDisks)(
  'without room on the disk the world is played on, and written once there is some',
  () => {
    const command = [process.execPath, '--import', 'tsx', 'tests/server/fullDisk.mts'];
    const { stdout, stderr } = spawnSync('unshare', [...SMALL_DISK, ...command], { encoding: 'utf8' });
    // The script reports on its output, so silence means success; its errors are shown if the
    // check fails.
    expect(stdout, stderr).toBe('');
  },
);
