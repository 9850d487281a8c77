/** Gifts of which players choose a part themselves before they buy them. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { ItemCount, RowOf } from '../../../data/tables/Tables.ts';
import { canUse } from '../../account/openFeatures.ts';
import { itemRecords } from '../../shop/BagChange.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { boughtOf, countBought, countTaken, type Gifts, noGifts, waitingGoods, waitingOf } from '../Gifts.ts';

/**
 * Sells gifts that are partly put together by the player. A choice is stored for each gift, the
 * sale is allowed only with a choice in place, delivery counts the purchase as waiting, and the
 * claim hands out the fixed goods together with the choice. While anything waits the choice is
 * locked, because the goods are worked out from `chosen` at the moment they are given. The claim
 * that leaves nothing waiting moves the choice to `before`, so the player has to choose again
 * before the next purchase.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

type Choices = Record<number, ItemCount[]>;

interface ChosenGifts extends Gifts {
  /** By gift: one thing out of each slot. It stays as it is while the gift waits. */
  chosen: Choices;
  /** What it was for the gift that was taken last. */
  before: Choices;
}

const giftNotes = new ActivityNotes<ChosenGifts>(
  [ActivityConst.KIND.CUSTOM_GIFT_TYPE],
  () => ({ ...noGifts(), chosen: {}, before: {} }),
  { left: gifts => waitingGoods(gifts, id => goodsOf(gifts, id)) },
);

const rowsOf = (activity: number) => rowsOfActivity(readTable('CUSTOM_GIFT_FIG'), activity);

function rowOf(id: number): RowOf<'CUSTOM_GIFT_FIG'> {
  const row = readRow('CUSTOM_GIFT_FIG', id);
  if (!row) throw new Refusal(NOT_POSSIBLE);
  return row;
}

/**
 * Claims and `left` both build their goods here, so a gift is worth the same either way. Without a
 * stored choice only the fixed items remain.
 */
const goodsOf = ({ chosen }: ChosenGifts, id: number): ItemCount[] => [
  ...rowOf(id).fixedItems,
  ...(chosen[id] ?? []),
];

/** Nobody chooses by mistake what he can't use yet. */
const poolsFor = (role: Role, { slotPools }: RowOf<'CUSTOM_GIFT_FIG'>) =>
  slotPools.map(pool => pool.filter(([item]) => canUse(role, [item])));

function tellAll(role: Role): void {
  for (const [actId, notes] of giftNotes.all(role)) {
    const gifts = rowsOf(actId).map(([id, row]) => {
      const { buyLimit, fixedItems } = row;
      return {
        childId: id,
        buyCount: boughtOf(notes, id, buyLimit),
        buyLimit,
        canClaim: waitingOf(notes, id) > 0,
        fixedItems: itemRecords(fixedItems),
        slotPools: poolsFor(role, row).map(pool => ({ items: itemRecords(pool) })),
        chosenItems: itemRecords(notes.chosen[id] ?? []),
      };
    });
    role.send(ID.SC_CUSTOM_GIFT_INFO, { actId, gifts });
  }
}

/**
 * A product that no row names gives `Number(undefined)`, which is NaN, and no error here. Callers
 * pass the result on to `rowOf`, where a missing row is refused.
 */
const idOf = (product: number): number =>
  Number(Object.entries(readTable('CUSTOM_GIFT_FIG')).find(([, { recharge }]) => recharge === product)?.[0]);

export const customGifts = {
  enter: tellAll,
  newDay: tellAll,
  requests: {
    [ID.CS_CHOOSE_CUSTOM_GIFT](role, { actId, childId, chooseItem }) {
      const row = rowOf(childId);
      const notes = giftNotes.of(role, row.activity);
      const chosen = chooseItem.map(({ count, itemId }): ItemCount => [itemId, count]);
      // The choice is compared by position: entry 0 must match an item and its count in pool 0,
      // entry 1 in pool 1. The length is tested apart because `every` walks over the pools only,
      // so a third entry for two slots would go unnoticed.
      const isPossible =
        chosen.length === row.slotPools.length &&
        poolsFor(role, row).every((pool, slot) =>
          pool.some(([item, count]) => item === chosen[slot]?.[0] && count === chosen[slot]?.[1]),
        );
      // What is paid for stays as it was chosen.
      if (!isPossible || waitingOf(notes, childId) > 0) throw new Refusal(NOT_POSSIBLE);
      notes.chosen[childId] = chosen;
      role.send(ID.SC_CHOOSE_CUSTOM_GIFT_RESPONSE, { actId, childId, chosenItems: itemRecords(chosen) });
    },
    [ID.CS_CUSTOM_GIFT_GET_REWARD](role, { actId, childId }) {
      const notes = giftNotes.of(role, rowOf(childId).activity);
      // The taking is counted before the goods are given, so if the count throws, nothing is
      // awarded.
      countTaken(notes, childId);
      award(role, goodsOf(notes, childId), SOURCE_ALL_ACTIVITY);
      role.send(ID.SC_CUSTOM_GIFT_GET_REWARD_RESPONSE, { actId, childId, result: 1 });
      // With two waiting, the first claim stops here and keeps the choice, since the second claim
      // still builds its goods from it. The second claim goes on and clears it.
      if (waitingOf(notes, childId) > 0) return tellAll(role);
      notes.before[childId] = notes.chosen[childId] ?? [];
      delete notes.chosen[childId];
    },
  },
  sales: {
    [CHARGE_TYPE.CUSTOM_GIFT]: {
      check(role, { id: product }) {
        const id = idOf(product);
        const { activity, buyLimit } = rowOf(id);
        const notes = giftNotes.of(role, activity);
        if (boughtOf(notes, id) >= buyLimit) throw new Refusal(SOLD_OUT);
        // A stored choice is required because delivery has nobody to ask.
        if (waitingOf(notes, id) > 0 || !notes.chosen[id]) throw new Refusal(NOT_POSSIBLE);
      },
      /** One waits before the next is chosen. */
      left: () => 1,
      deliver(role, { id: product }, at) {
        const id = idOf(product);
        const row = rowOf(id);
        // An existing choice wins, then that of the last gift taken, then the first usable item of
        // each pool. A pool in which the role can use nothing adds nothing.
        giftNotes.count(role, row.activity, at, notes => {
          // Who has paid twice before he could choose again gets the second as the first.
          notes.chosen[id] ??= notes.before[id] ?? poolsFor(role, row).flatMap(pool => pool.slice(0, 1));
          countBought(notes, id);
        });
        // The purchase has been passed to `count` by now; what is skipped for an activity that
        // isn't on is only the two messages.
        if (!giftNotes.isOn(role, row.activity)) return;
        const notes = giftNotes.of(role, row.activity);
        const gift = { actId: row.activity, childId: id };
        const [buyCount, canClaim] = [boughtOf(notes, id, row.buyLimit), waitingOf(notes, id) > 0];
        const chosenItems = itemRecords(notes.chosen[id] ?? []);
        role.send(ID.SC_CHOOSE_CUSTOM_GIFT_RESPONSE, { ...gift, chosenItems });
        role.send(ID.SC_RECHARGE_CUSTOM_GIFT_RESPONSE, { ...gift, buyCount, canClaim });
      },
    },
  },
} satisfies Feature;
