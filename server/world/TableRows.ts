/** The rows of the configuration tables, all of `data/tables/`; client and server count with the same ones. */
import type { ReadRow } from '#rules/growth/heroGrowth';
import { parameter } from '#rules/parameters';
import { loadTables } from '../../data/tableFiles.ts';
import type { ParameterId } from '../../data/tables/Parameters.ts';
import type { RowOf, Tables } from '../../data/tables/Tables.ts';

/**
 * Awaited at the top level, so that the readers below can answer at once, without promises.
 */
const all = await loadTables();

type Table<Name extends keyof Tables> = Readonly<Record<string, RowOf<Name>>>;

/**
 * A table that wasn't loaded reads as an empty one.
 */
export const readTable = <Name extends keyof Tables>(name: Name) => (all[name] ?? {}) as Table<Name>;
/**
 * Object keys are strings, so a row under '12' comes out with the id 12.
 */
export const rowsOf = <Name extends keyof Tables>(name: Name): (readonly [id: number, row: RowOf<Name>])[] =>
  Object.entries(readTable(name)).map(([id, row]) => [Number(id), row]);
/**
 * An unknown table or key gives undefined, which the cast hides from the compiler.
 */
export const readRow: ReadRow = (name, key) => all[name]?.[key] as never;
export const readParameter = <Id extends ParameterId>(id: Id) => parameter(readRow, id);
