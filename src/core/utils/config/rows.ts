/** Reads tables, rows and cells of the configuration. */

import { GameGlobal } from '#core/GameGlobal';
import type { TableName } from '#data/const/ConfigNameConst';
import type { RowOf } from '#data/tables/Tables';

export type RowKey = number | string;
export type TableOf<Name extends TableName> = Record<string, RowOf<Name>>;

/** Joins the parts of a compound key. */
export const KEY_SEPARATOR = '_';

export function getTable<Name extends TableName>(name: Name): TableOf<Name> | undefined {
  return GameGlobal.config.getTable(name) as TableOf<Name> | undefined;
}

/** Nothing when the table has no such row; an empty record while the table itself is missing. */
export function getRow<Name extends TableName>(name: Name, key: RowKey): RowOf<Name> | undefined {
  const table = getTable(name);
  return table ? table[key] : ({} as RowOf<Name>);
}

/** `otherwise` also stands in for 0, an empty text and false. */
export function getField<Name extends TableName, Cell extends keyof RowOf<Name>, Default>(
  name: Name,
  key: RowKey,
  cell: Cell,
  otherwise: Default,
): NonNullable<RowOf<Name>[Cell]> | Default {
  return getTable(name)?.[key]?.[cell] || otherwise;
}

/** The table's rows with their keys: whole numbers first, ascending. */
export function entries<Name extends TableName>(name: Name): [key: string, row: RowOf<Name>][] {
  return Object.entries(getTable(name) ?? {}) as [string, RowOf<Name>][];
}

/** The table's rows, each told its key as a number. */
export function rowsWithId<Name extends TableName>(name: Name): RowOf<Name>[] {
  return entries(name).map(([key, row]) => Object.assign(row, { id: Number.parseInt(key, 10) }));
}

/** A cell and an id from outside may hold the same number in two forms. */
export const isSame = (cell: unknown, value: unknown): boolean => String(cell) === String(value);
