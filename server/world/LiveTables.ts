/** The configuration tables as they stand in the house at this moment, for developers whose page asks for them. */
import { join } from 'node:path';
import { readData } from '../../tools/pack/readData.ts';

const HOUSE = join(import.meta.dirname, '../..');

/** Of the page that asked last. */
let moment: string | null = null;
let tables: Promise<Record<string, unknown>> = Promise.resolve({});

/** The table's rows as JSON, if there is such a table. A page asks for each table with the same `time`. */
export async function liveTable(name: string, time: string | null): Promise<string | undefined> {
  if (time === null || time !== moment) {
    moment = time;
    tables = readData(HOUSE).then(data => data.tables);
  }
  const all = await tables;
  return Object.hasOwn(all, name) ? JSON.stringify(all[name]) : undefined;
}
