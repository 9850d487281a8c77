/**
 * Checks that tasks and rewards on the way still mean the same: they follow each other, so their keys count by place, and saves
 * know them. `--note` takes down what is new.
 */
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { readData } from '../pack/readData.ts';

const NOTES = 'tools/checks/keptRows.txt';

/** By table, what tells a row from others. */
const TOLD_BY = {
  TASK_FIG: ['taskType', 'target', 'counts'],
  SHOW_TARGET_FIG: ['need'],
} as const;

const { tables } = await readData('.');
const rows = Object.entries(TOLD_BY).flatMap(([table, fields]) =>
  Object.entries(tables[table] ?? {}).map(([key, row]): [string, string] => {
    const cells = row as Record<string, unknown>;
    return [`${table} ${key}`, fields.map(field => String(cells[field])).join(' ')];
  }),
);

if (process.argv.includes('--note')) {
  writeFileSync(NOTES, rows.map(row => `${row.join('\t')}\n`).join(''));
} else {
  const lines = existsSync(NOTES) ? readFileSync(NOTES, 'utf8').split('\n').filter(Boolean) : [];
  const noted = new Map(lines.map(line => line.split('\t') as [string, string]));
  const changed = rows.filter(([key, now]) => (noted.get(key) ?? now) !== now);
  if (changed.length > 0) {
    const list = changed.slice(0, 20).map(([key, now]) => `${key} was "${noted.get(key)}" and is "${now}"`);
    console.error(
      `Saves know these rows by their key, so new ones go behind the others. If only the words are new, or \`EarlierVersions.ts\`
takes the saves over: \`npx tsx tools/checks/keptRows.ts --note\`.\n  ${list.join('\n  ')}`,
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
