/** The rows of the configuration tables that the server reads; some of them client and server count with alike. */
import type { ReadRow } from '#game/model/battle/heroGrowth';
import { tables as battles } from '../data/tables/battles.ts';
import { tables as bonds } from '../data/tables/bonds.ts';
import { tables as buffs } from '../data/tables/buffs.ts';
import { tables as campaign } from '../data/tables/campaign.ts';
import { tables as charms } from '../data/tables/charms.ts';
import { tables as equipment } from '../data/tables/equipment.ts';
import { tables as gear } from '../data/tables/gear.ts';
import { tables as heroes } from '../data/tables/heroes.ts';
import { tables as heroGrowth } from '../data/tables/heroGrowth.ts';
import { tables as items } from '../data/tables/items.ts';
import { tables as levels } from '../data/tables/levels.ts';
import { tables as looks } from '../data/tables/looks.ts';
import { tables as monsters } from '../data/tables/monsters.ts';
import { tables as parameters } from '../data/tables/parameters.ts';
import { tables as passives } from '../data/tables/passives.ts';
import { tables as previews } from '../data/tables/previews.ts';
import { tables as shops } from '../data/tables/shops.ts';
import { tables as skills } from '../data/tables/skills.ts';
import { tables as soulDraws } from '../data/tables/soulDraws.ts';
import { tables as talents } from '../data/tables/talents.ts';
import { tables as transforms } from '../data/tables/transforms.ts';

const all: Partial<Record<string, Record<number | string, unknown>>> = {
  ...battles,
  ...bonds,
  ...buffs,
  ...campaign,
  ...charms,
  ...equipment,
  ...gear,
  ...heroGrowth,
  ...heroes,
  ...items,
  ...levels,
  ...looks,
  ...monsters,
  ...parameters,
  ...passives,
  ...previews,
  ...shops,
  ...skills,
  ...soulDraws,
  ...talents,
  ...transforms,
};

export const readRow: ReadRow = (name, key) => all[name]?.[key] as never;
