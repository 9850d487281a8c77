/** The fund that pays for stages of the campaign. It is on offer for some days; who has bought it keeps it to its end. */

import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { addDays, dayStart } from '#data/const/time';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { isOpen } from '../../account/openFeatures.ts';
import { sendMail } from '../../chat/mail.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readTable } from '../../world/TableRows.ts';
import { mayOpen, noteOpened, OFFER } from '../LoudOffers.ts';

declare module '../../world/Role.ts' {
  interface RoleParts {
    levelFunds: {
      /** Since when it is on offer; 0 before. */
      since: number;
      isBought: boolean;
      /** Rows whose rewards were taken. */
      free: number[];
      paid: number[];
    };
  }
}

const { CS_GET_LEVEL_FUNDS_REWARD, SC_GET_LEVEL_FUNDS_INFO } = ServerConst.MESSAGE_ID;
const { LEVEL_FUNDS } = SystemConst.FEATURE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const OFFERED_DAYS = 14;

const rows = Object.entries(readTable('LEVEL_FUNDS_FIG')).map(([id, row]) => ({ ...row, id: Number(id) }));

/** The midnight after the last day of the offer. */
const endOf = ({ state }: Role): number => addDays(dayStart(state.levelFunds.since), OFFERED_DAYS);

const isOffered = (role: Role): boolean =>
  role.state.levelFunds.since > 0 && role.world.clock.now < endOf(role);

function tell(role: Role): void {
  const { levelFunds } = role.state;
  if (!isOpen(role, LEVEL_FUNDS)) return;
  if (levelFunds.since === 0) levelFunds.since = role.world.clock.now;
  role.send(SC_GET_LEVEL_FUNDS_INFO, {
    isBought: levelFunds.isBought,
    endTime: Math.floor(endOf(role) / 1000),
    freeTaken: levelFunds.free,
    paidTaken: levelFunds.paid,
  });
}

/** Marks all that waits as taken. */
function takeAll({ state }: Role): ItemCount[] {
  const { campaign, levelFunds } = state;
  const reached = rows.filter(({ stage }) => stage < campaign.stage);
  const free = reached.filter(({ id }) => !levelFunds.free.includes(id));
  const paid = levelFunds.isBought ? reached.filter(({ id }) => !levelFunds.paid.includes(id)) : [];
  levelFunds.free.push(...free.map(({ id }) => id));
  levelFunds.paid.push(...paid.map(({ id }) => id));
  return [...free.flatMap(row => row.free), ...paid.flatMap(row => row.paid)];
}

function give(role: Role, goods: readonly ItemCount[]): void {
  award(role, goods, SOURCE_ALL_ACTIVITY);
}

export const levelFunds = {
  beginner: { levelFunds: { since: 0, isBought: false, free: [], paid: [] } },

  enter: tell,
  /** Its window opens by itself if it is told at once. On a day with another offer, the next entry tells it. */
  opened: {
    [LEVEL_FUNDS](role) {
      if (!mayOpen(role, OFFER.LEVEL_FUND)) return;
      noteOpened(role, OFFER.LEVEL_FUND);
      tell(role);
    },
  },
  newDay(role) {
    const { isBought, since } = role.state.levelFunds;
    const hasJustEnded = since > 0 && role.world.clock.daysSince(endOf(role)) === 0;
    if (hasJustEnded && !isBought) {
      const goods = takeAll(role);
      if (goods.length > 0)
        sendMail(role, '冲关基金奖励', '冲关基金已经结束，您还有奖励未领取，现已随信奉上，请查收。', goods);
    }
    tell(role);
  },
  requests: {
    [CS_GET_LEVEL_FUNDS_REWARD](role) {
      if (!role.state.levelFunds.isBought && !isOffered(role)) throw new Refusal(CANNOT_BE_CLAIMED);
      const goods = takeAll(role);
      if (goods.length === 0) throw new Refusal(CANNOT_BE_CLAIMED);
      give(role, goods);
      tell(role);
    },
  },
  sales: {
    [CHARGE_TYPE.LEVEL_FUND]: {
      left: () => 1,
      check(role) {
        if (role.state.levelFunds.isBought || !isOffered(role)) throw new Refusal(SOLD_OUT);
      },
      /** It pays for all stages, also for those that come after the offer. */
      deliver(role) {
        if (role.state.levelFunds.isBought) throw new Refusal(SOLD_OUT);
        role.state.levelFunds.isBought = true;
        tell(role);
      },
    },
  },
} satisfies Feature;
