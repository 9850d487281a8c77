/** The exchanges that bonds allow, one of each type at a time. */
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { ownedOf } from '#game/view/common/cells/amounts';

type Trade = RowOf<'HERO_TRADE_FIG'>;

/** Things are given for things. The other types take heroes, of whom the player chooses one. */
export const THINGS = 3;

/** What is given and got now, out of all exchanges of one type. */
export interface BondExchangeEntry {
  configId: number;
  type: number;
  itemData1: ItemCount;
  itemData2: ItemCount;
  otherList: readonly Trade[];
}

const NOTHING: ItemCount = [0, 0];

export const entryOf = ({ cost, gain, id, type }: Trade, otherList: readonly Trade[]): BondExchangeEntry => ({
  configId: Number(id),
  type,
  itemData1: cost[0] ?? NOTHING,
  itemData2: gain[0] ?? NOTHING,
  otherList,
});

export const isHeld = ([item, count]: ItemCount = NOTHING): boolean => ownedOf(item) >= count;
