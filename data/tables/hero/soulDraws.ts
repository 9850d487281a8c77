/** Prayers for souls: with luck the next one reaches a higher tier, where better things answer. */
import { COIN, SOUL_JADE } from '#data/const/items';
import { type OddsGroup, oddsGroup } from '../Rows.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';
import { TREASURES } from './Treasures.ts';

/** Keyed by tier, 1 to 4. */
interface SoulDrawRow extends Row {
  /** A ticket stands in for it. */
  cost: ItemCount;
  /** One of them is drawn. */
  rewards: readonly ItemCount[];
  /** In per cent, that the next prayer is one tier higher; else it begins anew. */
  rise: number;
}

interface SoulOddsRow extends Row {
  /** By tier, the first at 0. */
  odds: readonly (readonly OddsGroup[])[];
}

declare module '../Tables.ts' {
  interface Tables {
    XIANHUN_GET_FIG: SoulDrawRow;
    /** Row 1 tells players their chances. */
    XIANHUN_SHOW_FIG: SoulOddsRow;
  }
}

/** Each tier has souls of its own quality; the last one has the best two. */
const souls = (...qualities: number[]): ItemCount[] =>
  TREASURES.soul.filter(({ quality }) => qualities.includes(quality)).map(({ id }) => [id, 1]);

const draws: Readonly<Record<number, SoulDrawRow>> = {
  1: { cost: [COIN, 20_000], rise: 60, rewards: [[SOUL_JADE, 1], ...souls(2)] },
  2: { cost: [COIN, 40_000], rise: 50, rewards: [[SOUL_JADE, 3], ...souls(3)] },
  3: { cost: [COIN, 60_000], rise: 40, rewards: [[SOUL_JADE, 8], ...souls(4)] },
  4: { cost: [COIN, 80_000], rise: 0, rewards: souls(5, 6) },
};

export const tables = {
  XIANHUN_GET_FIG: draws,
  XIANHUN_SHOW_FIG: {
    1: { odds: Object.values(draws).map(({ rewards }) => [oddsGroup(100 / rewards.length, rewards)]) },
  },
} satisfies TableData;
