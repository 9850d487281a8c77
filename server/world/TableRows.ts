/** The rows of the configuration tables, all of `data/tables/`; client and server count with the same ones. */
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { ReadRow } from '#game/model/rules/heroGrowth';
import { featureFiles } from '../../data/featureFiles.ts';

type Rows = Record<number | string, unknown>;

const FOLDER = join(import.meta.dirname, '../../data/tables');

const modules: { tables?: Record<string, Rows> }[] = await Promise.all(
  [...featureFiles(FOLDER).values()].map(file => import(pathToFileURL(join(FOLDER, file)).href)),
);
const all: Partial<Record<string, Rows>> = Object.assign({}, ...modules.map(({ tables }) => tables));

export const readRow: ReadRow = (name, key) => all[name]?.[key] as never;
