/** The kinds of relic sites: what they bring, how long they are held, how often they can be robbed. */
import { JADE, STAR_IRON } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins, numbered } from '../Rows.ts';
import { priceIn } from '../shop/Worth.ts';
import type { ItemCount, ParamRow, TableData } from '../Tables.ts';

declare module '../Tables.ts' {
  interface RelicKindRow {
    /** Seconds that a player holds it. */
    occupySeconds: number;
  }
  interface PrivilegeRow {
    /** Sites that a player may take a day. */
    relicOccupations: number;
  }
}

const SOUL_DEW = 210_559;
const HOUR = 3600;

export const relicSiteParameters = {
  /** Attacks a day. */
  [PARAMETER.RELIC_ATTACKS]: { value: [5] },
  /** The first search, and each further one, in item 1001. */
  [PARAMETER.RELIC_SEARCH_PRICES]: { value: [0, 60] },
  /** Seconds until other sites can be looked for again. */
  83: { value: [5] },
  /** What it costs in item 1001 to end the time of a site at once. */
  [PARAMETER.RELIC_FINISH_PRICE]: { value: [50] },
} as const satisfies Record<number, ParamRow>;

/** Of what it brings, for whoever wants to be led to it. */
const GUIDE = 0.2;

const site = ([name, hours, value]: [name: string, hours: number, value: number], place: number) => {
  const worth = place + 1;
  const rewards: ItemCount[] = [
    journeyCoins(40 * worth),
    [STAR_IRON, 10 * worth],
    ...(worth > 2 ? [[SOUL_DEW, 5 * (worth - 2)] as const] : []),
  ];
  return { name, rewards, cost: priceIn(JADE, rewards, GUIDE), value, occupySeconds: hours * HOUR };
};

export const tables = {
  GOLD_MINE_FIG: numbered(
    (
      [
        ['荒村古冢', 1, 3],
        ['藤萝石窟', 2, 3],
        ['天墟残殿', 3, 2],
        ['太古神陵', 4, 0],
      ] as [string, number, number][]
    ).map(site),
  ),
} satisfies TableData;
