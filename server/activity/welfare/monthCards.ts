/** The month card and the one for life: jade at once and every day, and more of what the heroes earn on their way. */
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, dayStart, seconds } from '#data/const/time';
import { CARD_BONUS, CARD_DAYS, CARD_JADE } from '#rules/prices/monthCards';
import { CHARGE_TYPE } from '../../../data/tables/activity/recharge.ts';
import type { ItemCount } from '../../../data/tables/Tables.ts';
import { award } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { checkClaim, Refusal, SOLD_OUT } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow } from '../../world/TableRows.ts';
import { daily } from '../../world/time/Recurrence.ts';
import type { Product, Sale } from '../Sale.ts';

declare module '../../world/Role.ts' {
  interface RoleParts {
    /** By product. */
    monthCards: Record<number, { endsAt: number; takenAt: number }>;
  }
}

const { CS_MONTH_CARD_REWARD, SC_MONTH_CARD_UPDATE } = ServerConst.MESSAGE_ID;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const TAKEN = 1;
/** A time beyond all that a date can hold. */
const NEVER = 8_640_000_000_000_000;

/** The place of a card among the rules. */
const placeOf = (type = 0) => type - CHARGE_TYPE.MONTH_CARD;
const cardOf = (product: number) => placeOf(readRow('RECHARGE_FIG', product)?.type);

const nextMidnight = daily('00:00');
/** No card ends in the middle of a day: whoever has bought it at noon has it on the last evening as well. */
const endOf = (time: number) => (time === NEVER ? NEVER : nextMidnight(time - 1, time));

const ownedCards = ({ state, world }: Role, moment = world.clock.now) =>
  Object.entries(state.monthCards)
    .map(([id, { endsAt, takenAt }]) => ({ id: Number(id), endsAt: endOf(endsAt), takenAt }))
    .filter(({ endsAt }) => endsAt > moment);

/** The one for a month, which also lets two buildings of the home base grow at a time. */
export const hasMonthCard = (role: Role): boolean => ownedCards(role).some(({ id }) => cardOf(id) === 0);

const isTaken = ({ world }: Role, takenAt: number) => takenAt > 0 && world.clock.daysSince(takenAt) === 0;

export const cardRecords = (role: Role) =>
  ownedCards(role).map(({ endsAt, id, takenAt }) => ({
    id,
    state: isTaken(role, takenAt) ? TAKEN : 0,
    endTime: endsAt === NEVER ? 0 : seconds(endsAt),
  }));

const tell = (role: Role) => role.send(SC_MONTH_CARD_UPDATE, { cardInfo: cardRecords(role) });

function give(role: Role, jade: number): void {
  const goods: readonly ItemCount[] = [[JADE, jade]];
  award(role, goods, SOURCE_ALL_ACTIVITY);
}

/** One that was paid for twice lasts twice as long. */
function deliver(role: Role, { amount = 0, id, type }: Product): void {
  const { clock } = role.world;
  const { endsAt = 0, takenAt = 0 } = role.state.monthCards[id] ?? {};
  const days = CARD_DAYS[placeOf(type)] ?? 0;
  // Today is the first of them.
  const from = Math.max(endsAt, dayStart(clock.now));
  role.state.monthCards[id] = { endsAt: Number.isFinite(days) ? addDays(from, days) : NEVER, takenAt };
  give(role, amount);
  tell(role);
}

const sale: Sale = {
  check(role, { id }) {
    if (ownedCards(role).some(card => card.id === id)) throw new Refusal(SOLD_OUT);
  },
  left: () => 1,
  deliver,
};

export const monthCards = {
  beginner: { monthCards: {} },
  newDay: tell,
  earnings: (role, moment) =>
    ownedCards(role, moment).reduce((sum, { id }) => sum + (CARD_BONUS[cardOf(id)] ?? 0), 0),
  requests: {
    [CS_MONTH_CARD_REWARD](role, { id }) {
      const card = ownedCards(role).find(owned => owned.id === id);
      checkClaim(card, card && isTaken(role, card.takenAt));
      role.state.monthCards[id] = { endsAt: card.endsAt, takenAt: role.world.clock.now };
      give(role, CARD_JADE[cardOf(id)] ?? 0);
      tell(role);
    },
  },
  sales: { [CHARGE_TYPE.MONTH_CARD]: sale, [CHARGE_TYPE.LIFE_CARD]: sale },
} satisfies Feature;
