/** Runs on a disk of two megabytes, and prints what is wrong. */
import { appendFileSync, existsSync, mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { Changes } from '../../server/world/store/Changes.ts';
import { WorldStore } from '../../server/world/store/WorldStore.ts';

/**
 * The system's folder for temporary files must lie on the small disk, because everything below
 * counts on that disk running full.
 */
const folder = mkdtempSync(join(tmpdir(), 'full-'));
const path = join(folder, 'world.mdb');
const filling = join(folder, 'filling');
const log: string[] = [];
const tell = (text: string) => void log.push(text);

/**
 * Prints the log along with what failed and does not stop, so later checks still run. No output
 * means that all is well.
 */
const check = (what: string, holds: boolean) => {
  if (!holds) console.log(`${what}: ${log.join('\n')}`);
};
/**
 * Writes a kilobyte at a time until the disk refuses; the error is the way out of the endless
 * loop. On a large disk this would go on until that one is full.
 */
function fill(): void {
  try {
    for (;;) appendFileSync(filling, Buffer.alloc(1024));
  } catch {}
}

const first = await WorldStore.open(path, tell);
// The long text makes the world so large that no copy of it fits once the disk is full.
await first.write(new Map([[1, new Map([['bag', `{"coins":1,"rest":"${'.'.repeat(200_000)}"}`]])]]));
await first.close();
// Removes the copy, so that the next opening has to try to make one.
rmSync(`${path}.before`, { force: true });

fill();
const store = await WorldStore.open(path, tell);
check('The good world was read', store.records.size === 1);
// A full disk must not be taken for a damaged file and the world set aside.
check('It lies where it lay', !readdirSync(folder).some(file => file.includes('broken')));
check(
  'The log tells of the copy',
  log.some(text => text.includes('could not be copied')),
);

const changes = new Changes(store, tell);
const role = changes.watch(1, store.records.get(1) as { bag: { coins: number; rest: string } }, false);
role.bag.coins = 2;
// Twice the former length needs new room, which the full disk does not have.
role.bag.rest = '.'.repeat(400_000);
await changes.write();
check(
  'The log tells of the writing',
  log.some(text => text.includes('could not be saved')),
);
// Changed again while nothing can be saved: what is written in the end must be this 3 and not the
// 2 of the failed attempt.
role.bag.coins = 3;
await changes.write();
rmSync(filling);
// There is room again; the pause leaves time for another attempt before closing.
await pause(6000);
await changes.close();

/**
 * Opened anew, so the check reads what lies on the disk and not what is in memory. This opening
 * can also make the copy looked for at the end.
 */
const after = await WorldStore.open(path, tell);
check('All was written later', (after.records.get(1) as typeof role | undefined)?.bag.coins === 3);
await after.close();
check('There is a copy again', existsSync(`${path}.before`));
