/** Digging for treasures during a festival. So many digs are rewarded, and there are goods of its own. */
import { ActivityConst } from '#data/const/ActivityConst';
import { CommonConst } from '#data/const/CommonConst';
import { SHARD } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, dayStart, seconds } from '#data/const/time';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { award, trade } from '../../shop/bag.ts';
import { DailyDraws, takeDraws } from '../../shop/FreeDraws.ts';
import { draw } from '../../world/Draws.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, NOT_POSSIBLE, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable } from '../../world/TableRows.ts';
import { ActivityNotes } from '../ActivityNotes.ts';
import { leftIn, offersOf, saleOfGifts, takeGift } from '../GiftOffers.ts';
import { boughtOf, type Gifts, noGifts, waitingOf } from '../Gifts.ts';

/**
 * Keeps two sets of notes for an activity: how often a role has dug and which stage rewards it
 * took, and how it stands with the goods. A dig goes from the free or paid draw through the prizes
 * to one trade, then raises the count on which the stages depend. The goods have messages of their
 * own: one with the groups of all activities on entering and on a new day, and one for a single
 * group otherwise.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_MIJING_DIRECT } = CommonConst.ITEM_SOURCE;
const KINDS = [ActivityConst.KIND.TREASURE_MJ];
const freeDigs = new DailyDraws('treasureDigs');

interface Digs {
  count: number;
  /** From 1. */
  stages: number[];
}

const digs = new ActivityNotes<Digs>(KINDS, () => ({ count: 0, stages: [] }), {
  left: (notes, activity) => waitingStages(activity, notes).flatMap(([, rewards]) => rewards),
  name: ' digs',
});
const goods = new ActivityNotes<Gifts>(KINDS, noGifts, { left: leftIn, name: ' goods' });

/**
 * The order of the rows matters: a stage's number is its index here plus 1, in the notes as well
 * as in claims. A row put in between would shift the stages already noted as taken.
 */
const stagesOf = (activity: number) =>
  Object.values(readTable('ACT_BOX_FIG')).filter(row => row.activity === activity);

/** Rewards of the stages that wait. */
const waitingStages = (activity: number, { count, stages }: Digs): [stage: number, readonly ItemCount[]][] =>
  stagesOf(activity).flatMap((row, i) =>
    row.count <= count && !stages.includes(i + 1) ? [[i + 1, row.rewards]] : [],
  );

function tell(role: Role, actId: number): void {
  const { count, stages } = digs.of(role, actId);
  // While a free dig is left, the time sent is the start of today, which has already passed;
  // otherwise it is the start of tomorrow.
  const today = dayStart(role.world.clock.now);
  role.send(ID.SC_TREASURE_MJ_INFO, {
    actId,
    count,
    stages: stagesOf(actId).map((_, i) => Number(stages.includes(i + 1))),
    freeAt: seconds(freeDigs.left(role, actId) > 0 ? today : addDays(today, 1)),
  });
}

// ---- goods

/** What is free waits from the beginning. */
function goodsOf(role: Role, activity: number): Gifts {
  const notes = goods.of(role, activity);
  // Free goods are noted as bought up to their limit, so `boughtOf` and `waitingOf` see them like
  // goods that were paid for. The limit is set, not added, so coming through here again changes
  // nothing. A free offer without a limit gets 0.
  for (const [id, { buyLimit = 0, price }] of offersOf(activity))
    if (price === 0) notes.bought[id] = buyLimit;
  return notes;
}

function groupOf(role: Role, activity: number) {
  const notes = goodsOf(role, activity);
  return {
    kind: readRow('ACTIVITY_TIME_FIG', activity)?.treasure ?? 0,
    goods: offersOf(activity).map(([id, { buyLimit }]) => {
      return { id, bought: boughtOf(notes, id, buyLimit), waiting: waitingOf(notes, id) };
    }),
  };
}

const tellGoods = (role: Role, activity: number) =>
  role.send(ID.SC_TREASURE_MJ_DIRECT_INFO_UPDATE, groupOf(role, activity));

function tellAll(role: Role): void {
  // Both sets of notes cover the same kinds of activity, so the list from `digs` serves for the
  // goods too.
  const activities = digs.all(role).map(([activity]) => activity);
  for (const activity of activities) tell(role, activity);
  role.send(ID.SC_TREASURE_MJ_DIRECT_INFO, { groups: activities.map(activity => groupOf(role, activity)) });
}

export const treasureDigs = {
  enter: tellAll,
  newDay: tellAll,
  requests: {
    [ID.CS_TREASURE_MJ_LOTTERY](role, { act_id, type }) {
      const notes = digs.of(role, act_id);
      const row = readRow('TREASURE_PARAM_FIG', act_id);
      if (!row) throw new Refusal(NOT_POSSIBLE);
      const free = freeDigs.of(role, act_id, () => tell(role, act_id));
      const { draws: times, price } = takeDraws(role, type, { kinds: ActivityConst.DRAW, rule: row, free });
      const groups = rateGroupsOf(row.rates);
      // The groups stay the same for the whole series, so a prize can come up more than once in
      // it.
      const prizes = Array.from({ length: times }, () => draw(groups));
      // Price, prizes and shards go through one call: ten digs bring ten prizes and ten shards.
      // The count goes up afterwards, so if `trade` throws, no digs are counted towards the
      // stages.
      trade(role, price, [...prizes, [SHARD, times]], SOURCE_MIJING_DIRECT);
      notes.count += times;
      tell(role, act_id);
    },
    [ID.CS_TREASURE_MJ_GET_REWARD](role, { act_id, reward_id }) {
      const notes = digs.of(role, act_id);
      // A stage that is not reached, already taken or not in the table is not found here, which
      // leaves `rewards` undefined.
      const [, rewards] = waitingStages(act_id, notes).find(([stage]) => stage === reward_id) ?? [];
      if (!rewards) throw new Refusal(CANNOT_BE_CLAIMED);
      notes.stages.push(reward_id);
      award(role, rewards, SOURCE_MIJING_DIRECT);
      tell(role, act_id);
    },
    [ID.CS_TREASURE_MJ_DIRECT_REWARD]: (role, { rank }) => tellGoods(role, takeGift(role, goods, rank)),
  },
  sales: { [CHARGE_TYPE.TREASURE_GOODS]: saleOfGifts(goods, tellGoods) },
} satisfies Feature;
