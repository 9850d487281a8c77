/** The kinds of relic sites: what they bring, how long they are held, how often they can be robbed. */
import { COIN, JADE, STAR_IRON } from '#core/const/items';
import { numbered } from '../Rows.ts';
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
  78: { value: [5] },
  /** The first search, and each further one, in item 1001. */
  82: { value: [0, 60] },
  /** Seconds until other sites can be looked for again. */
  83: { value: [5] },
  /** What it costs in item 1001 to end the time of a site at once. */
  408: { value: [50] },
} as const satisfies Record<number, ParamRow>;

const site = (
  [name, cost, hours, value]: [name: string, cost: number, hours: number, value: number],
  place: number,
) => {
  const worth = place + 1;
  const rewards: ItemCount[] = [
    [COIN, 30_000 * worth],
    [STAR_IRON, 10 * worth],
    ...(worth > 2 ? [[SOUL_DEW, 5 * (worth - 2)] as const] : []),
  ];
  return { name, rewards, cost: [JADE, cost] as const, value, occupySeconds: hours * HOUR };
};

export const tables = {
  GOLD_MINE_FIG: numbered(
    (
      [
        ['荒村古冢', 20, 1, 3],
        ['幽谷石窟', 60, 2, 3],
        ['天墟残殿', 120, 3, 2],
        ['太古神陵', 240, 4, 0],
      ] as [string, number, number, number][]
    ).map(site),
  ),
} satisfies TableData;
