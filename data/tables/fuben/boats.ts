/** The cloud boats that players send on their way: what they carry, how long they travel, how often they can be robbed. */
import { JADE, MERIT, MOUNT_HERB, RECRUIT_TICKET } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { journeyCoins, numbered } from '../Rows.ts';
import { priceIn } from '../shop/Worth.ts';
import type { ItemCount, ParamRow, TableData } from '../Tables.ts';

declare module '../Tables.ts' {
  interface BoatRow {
    /** From 3; its picture is counted from there. */
    quality: number;
    /** Seconds on the way, and those that a fire burns. */
    escortSeconds: number;
    fireSeconds: number;
  }
  interface PrivilegeRow {
    /** Boats a day, and further ones for sale. */
    boatTimes: number;
    boatBuyTimes: number;
  }
}

const HOUR = 3600;

/** Of what it carries, paid before it leaves; the first one takes nothing. */
const FREIGHT = 0.3;

const boat = ([name, hours, maxTimes]: [name: string, hours: number, maxTimes: number], place: number) => {
  const worth = place + 1;
  const rewards: ItemCount[] = [
    journeyCoins(30 * worth),
    [MOUNT_HERB, 12 * worth],
    worth > 3 ? [RECRUIT_TICKET, 2 * (worth - 3)] : [MERIT, 60 * worth],
  ];
  const looks = { icon: `boat_${worth}`, quality: worth + 2, scale: 1 };
  const cost = worth > 1 ? priceIn(JADE, rewards, FREIGHT) : ([JADE, 0] as const);
  const cargo = { rewards, cost, maxTimes };
  return { name, ...looks, ...cargo, escortSeconds: hours * HOUR, fireSeconds: (hours * HOUR) / 8 };
};

export const boatParameters = {
  /** Most robberies that wait for a player; one comes back after the other. */
  [PARAMETER.BOAT_ROBBERIES]: { value: [4] },
  /** What a further boat costs. */
  [PARAMETER.BOAT_PRICE]: { value: [1001, 60] },
  /** What it costs in item 1001 that a boat travels twice as fast. */
  [PARAMETER.BOAT_SPEED_UP]: { value: [50] },
} as const satisfies Record<number, ParamRow>;

export const tables = {
  BOAT_FIG: numbered(
    (
      [
        ['竹叶轻舟', 1, 2],
        ['青帆云舟', 2, 2],
        ['紫霞楼船', 2, 2],
        ['金鳞宝船', 3, 2],
        ['九霄龙舟', 3, 0],
      ] as [string, number, number][]
    ).map(boat),
  ),
} satisfies TableData;
