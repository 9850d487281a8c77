/**
 * Checks that what saves know by its key still means the same, and that a key that was taken away never comes back for something
 * else. `--note` takes down what is new.
 */
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { readData } from '../pack/readData.ts';

const NOTES = 'tools/checks/keptRows.txt';

/** By table, what tells a row from others. Tasks and rewards on the way follow each other, so their keys count by place. */
const BY_PLACE: Record<string, readonly string[]> = {
  TASK_FIG: ['taskType', 'target', 'counts'],
  SHOW_TARGET_FIG: ['need'],
};
/** Whatever has kept one of these is the same thing, with a new name or another picture. */
const BY_KEY: Record<string, readonly string[]> = {
  ITEM: ['name', 'icon'],
  HERO: ['name', 'model'],
  INCARNATION_FIG: ['name'],
  HERO_HUASHEN: ['hero', 'model'],
  DEMON_WEAPON_LIST_FIG: ['name', 'place'],
  GUARD_MONSTER_FIG: ['name', 'icon'],
  JT_FIG: ['name'],
  HORCRUX: ['name', 'description'],
  HERO_TACTICAL_FIG: ['name'],
  GARDEN_FISH_FIG: ['name', 'icon'],
  DECORATE_FIG: ['name'],
  RECHARGE_FIG: ['name'],
};

type Row = readonly [key: string, ...cells: string[]];

const { tables } = await readData('.');
const rows = Object.entries({ ...BY_PLACE, ...BY_KEY }).flatMap(([table, fields]) =>
  Object.entries(tables[table] ?? {}).map(([key, row]): Row => {
    const cells = row as Record<string, unknown>;
    return [`${table} ${key}`, ...fields.map(field => String(cells[field]))];
  }),
);
const lines = existsSync(NOTES) ? readFileSync(NOTES, 'utf8').split('\n').filter(Boolean) : [];
/** Also of rows that are there no more. */
const noted = new Map(
  lines.map(line => line.split('\t') as unknown as Row).map(row => [row[0], row] as const),
);

function isSomethingElse([key, ...cells]: Row): boolean {
  const [, ...before] = noted.get(key) ?? [key, ...cells];
  const isKept = (cell: string, i: number) => cell === before[i];
  return !((key.split(' ', 1)[0] as string) in BY_PLACE ? cells.every(isKept) : cells.some(isKept));
}

if (process.argv.includes('--note')) {
  for (const row of rows) noted.set(row[0], row);
  const all = [...noted.values()].sort(([a], [b]) => a.localeCompare(b, 'en', { numeric: true }));
  writeFileSync(NOTES, all.map(row => `${row.join('\t')}\n`).join(''));
} else {
  const changed = rows.filter(isSomethingElse);
  if (changed.length > 0) {
    const list = changed
      .slice(0, 20)
      .map(([key, ...now]) => `${key} was "${noted.get(key)?.slice(1).join(' ')}" and is "${now.join(' ')}"`);
    console.error(
      `Saves know these rows by their key. So take one that nothing has had; tasks and rewards on the way go behind the others. If it
is the same thing in new words, or \`EarlierVersions.ts\` takes the saves over: \`npx tsx tools/checks/keptRows.ts --note\`.\n  ${list.join('\n  ')}`,
    );
    process.exit(1);
  }
  const fresh = rows.filter(([key]) => !noted.has(key)).length;
  if (fresh > 0) {
    console.error(
      `${fresh} rows are new. Saves will know them: \`npx tsx tools/checks/keptRows.ts --note\`.`,
    );
    process.exit(1);
  }
}
