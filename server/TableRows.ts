/** The rows of the configuration tables, all of `data/tables/`; client and server count with the same ones. */
import { readdirSync } from 'node:fs';
import type { ReadRow } from '#game/model/battle/heroGrowth';

type Rows = Record<number | string, unknown>;

const FOLDER = new URL('../data/tables/', import.meta.url);

/** Those that begin with a capital letter help to write the others. */
const files = readdirSync(FOLDER).filter(file => /^[a-z]\w*\.ts$/.test(file));
const modules: { tables?: Record<string, Rows> }[] = await Promise.all(
  files.map(file => import(new URL(file, FOLDER).href)),
);
const all: Partial<Record<string, Rows>> = Object.assign({}, ...modules.map(({ tables }) => tables));

export const readRow: ReadRow = (name, key) => all[name]?.[key] as never;
