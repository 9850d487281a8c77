/** Reads the configuration tables for every feature: rows, cells, highest levels and ready-made lists. */
import { gallery } from './config/gallery.ts';
import { lists } from './config/lists.ts';
import { lookups } from './config/lookups.ts';
import { countRows, maxima } from './config/maxima.ts';
import { getField, getRow, getTable } from './config/rows.ts';
import { texts } from './config/texts.ts';
import { withGetters } from './withGetters.ts';

const readers = {
  getTable,
  getRow,
  getField,
  countRows,
  ...lookups,
  ...lists,
  ...texts,
  /** Feature id to what it takes to open it. The common model fills it; locked buttons and tips read it. */
  featureLockText: {} as Record<number, string>,
};

export const ConfigUtil = withGetters(withGetters(readers, maxima), gallery);
