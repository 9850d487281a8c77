/** The rows that client and server count with alike. */

import { tables as charms } from '../data/tables/charms.ts';
import { tables as equipment } from '../data/tables/equipment.ts';
import { tables as gear } from '../data/tables/gear.ts';
import { tables as items } from '../data/tables/items.ts';
import type { ReadRow } from '../src/game/model/battle/heroGrowth.ts';

const all: Partial<Record<string, Record<number | string, unknown>>> = {
  ...charms,
  ...equipment,
  ...gear,
  ...items,
};

export const readRow: ReadRow = (name, key) => all[name]?.[key] as never;
