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
import { CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { mailPurchase } from '../Leftovers.ts';

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;

interface Gift {
  bought: number;
  /** One of each slot, or nothing. */
  chosen: ItemCount[];
  /** It is paid for and not taken. */
  waits: boolean;
}
type Gifts = Record<number, Gift>;

const giftNotes = new ActivityNotes<Gifts>([ActivityConst.KIND.CUSTOM_GIFT_TYPE], () => ({}), {
  left: notes => Object.entries(notes).flatMap(([id, gift]) => (gift.waits ? goodsOf(Number(id), gift) : [])),
});

const NEW: Gift = { bought: 0, chosen: [], waits: false };
const rowsOf = (activity: number) => rowsOfActivity(readTable('CUSTOM_GIFT_FIG'), activity);

/** Refuses what is no gift of a running activity. */
function giftOf(role: Role, id: number): { row: RowOf<'CUSTOM_GIFT_FIG'>; gift: Gift } {
  const row = readRow('CUSTOM_GIFT_FIG', id);
  if (!row) throw new Refusal(NOT_POSSIBLE);
  const notes = giftNotes.of(role, row.activity);
  notes[id] ??= { ...NEW };
  return { row, gift: notes[id] };
}

const goodsOf = (id: number, { chosen }: Gift): ItemCount[] => [
  ...(readRow('CUSTOM_GIFT_FIG', id)?.fixedItems ?? []),
  ...chosen,
];

/** Nobody chooses by mistake what he can't use yet. */
const poolsFor = (role: Role, { slotPools }: RowOf<'CUSTOM_GIFT_FIG'>) =>
  slotPools.map(pool => pool.filter(([item]) => canUse(role, [item])));

function tellAll(role: Role): void {
  for (const [actId, notes] of giftNotes.all(role)) {
    const gifts = rowsOf(actId).map(([id, row]) => {
      const { buyLimit, fixedItems } = row;
      const { bought, chosen, waits } = notes[id] ?? NEW;
      return {
        childId: id,
        buyCount: bought,
        buyLimit,
        canClaim: waits,
        fixedItems: itemRecords(fixedItems),
        slotPools: poolsFor(role, row).map(pool => ({ items: itemRecords(pool) })),
        chosenItems: itemRecords(chosen),
      };
    });
    role.send(ID.SC_CUSTOM_GIFT_INFO, { actId, gifts });
  }
}

function checkPurchase({ bought, chosen, waits }: Gift, row: RowOf<'CUSTOM_GIFT_FIG'>): void {
  if (bought >= row.buyLimit) throw new Refusal(SOLD_OUT);
  if (waits || chosen.length < row.slotPools.length) throw new Refusal(NOT_POSSIBLE);
}

const idOf = (product: number): number =>
  Number(Object.entries(readTable('CUSTOM_GIFT_FIG')).find(([, { recharge }]) => recharge === product)?.[0]);

export const customGifts = {
  enter: tellAll,
  newDay: tellAll,
  requests: {
    [ID.CS_CHOOSE_CUSTOM_GIFT](role, { actId, childId, chooseItem }) {
      const { gift, row } = giftOf(role, childId);
      const chosen = chooseItem.map(({ count, itemId }): ItemCount => [itemId, count]);
      const isPossible =
        chosen.length === row.slotPools.length &&
        poolsFor(role, row).every((pool, slot) =>
          pool.some(([item, count]) => item === chosen[slot]?.[0] && count === chosen[slot]?.[1]),
        );
      // What is paid for stays as it was chosen.
      if (!isPossible || gift.waits) throw new Refusal(NOT_POSSIBLE);
      gift.chosen = chosen;
      role.send(ID.SC_CHOOSE_CUSTOM_GIFT_RESPONSE, { actId, childId, chosenItems: itemRecords(chosen) });
    },
    [ID.CS_CUSTOM_GIFT_GET_REWARD](role, { actId, childId }) {
      const { gift } = giftOf(role, childId);
      if (!gift.waits) throw new Refusal(CANNOT_BE_CLAIMED);
      const goods = goodsOf(childId, gift);
      gift.waits = false;
      gift.chosen = [];
      award(role, goods, SOURCE_ALL_ACTIVITY);
      role.send(ID.SC_CUSTOM_GIFT_GET_REWARD_RESPONSE, { actId, childId, result: 1 });
    },
  },
  sales: {
    [CHARGE_TYPE.CUSTOM_GIFT]: {
      check(role, { id: product }) {
        const { gift, row } = giftOf(role, idOf(product));
        checkPurchase(gift, row);
      },
      deliver(role, { id: product }) {
        const childId = idOf(product);
        const { gift, row } = giftOf(role, childId);
        gift.bought++;
        gift.waits = true;
        const { bought: buyCount } = gift;
        role.send(ID.SC_RECHARGE_CUSTOM_GIFT_RESPONSE, {
          actId: row.activity,
          childId,
          buyCount,
          canClaim: true,
        });
      },
      /** Who has paid twice before the first gift came gets the second as he has chosen the first. */
      deliverLate(role, { id: product, name }) {
        const childId = idOf(product);
        const { gift, row } = giftOf(role, childId);
        if (gift.bought >= row.buyLimit) throw new Refusal(SOLD_OUT);
        gift.bought++;
        const first = poolsFor(role, row).flatMap(pool => pool.slice(0, 1));
        const chosen = gift.chosen.length > 0 ? gift.chosen : first;
        mailPurchase(role, name, goodsOf(childId, { ...gift, chosen }));
        tellAll(role);
      },
    },
  },
} satisfies Feature;
