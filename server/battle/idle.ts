/** What heroes earn while they wander about: by the stage, for half a day at most, and taken whole. */

import { BattleConst } from '#data/const/BattleConst';
import { BuildConst } from '#data/const/BuildConst';
import { CommonConst } from '#data/const/CommonConst';
import { HorcruxConst } from '#data/const/HorcruxConst';
import { BOUND_JADE, COIN, HERO_EXP, JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { addDays, dayStart, MINUTE } from '#data/const/time';
import { horcruxValue } from '#rules/gains/horcruxGains';
import { idleGains } from '#rules/gains/idleGains';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { countDeed } from '../activity/deeds.ts';
import { isBuildingOpen, levelOf } from '../build/buildings.ts';
import { itemRecords } from '../shop/BagChange.ts';
import { earn, pay, showGains, times } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { CANNOT_BE_CLAIMED, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** When the earnings were last taken; 0 for never. */
    idle: { takenAt: number };
  }
}

const { CS_GET_GUAJI_INFO, CS_GET_GUAJI_REWARD, CS_GET_QUICK_GUAJI_REWARD, SC_GET_GUAJI_INFO } =
  ServerConst.MESSAGE_ID;
const { EFFECT } = HorcruxConst;
const { ARCHAEOLOGY } = BuildConst.BUILD_KIND;
const { SOURCE_GUAJI_REWARD } = CommonConst.ITEM_SOURCE;

const HOUR = 60;
const TEN_THOUSAND = 10_000;
/** Veterans come back after a while. */
const VETERAN_ABSENCE = 445 * MINUTE;

function startOf({ state }: Role): number {
  return state.idle.takenAt || state.createdAt - (state.veteran ? VETERAN_ABSENCE : 0);
}

/** Whole minutes. */
function earnedTime(role: Role): number {
  const time = role.world.clock.now - startOf(role);
  const longest = BattleConst.IDLE_TIME_BASE + horcruxOf(role, EFFECT.GUAJI_TIME) * HOUR * MINUTE;
  return Math.floor(Math.min(time, longest) / MINUTE);
}

/** What a horcrux does for the earnings. */
const horcruxOf = ({ state }: Role, effect: number): number =>
  horcruxValue(readRow, state.horcruxes.awake, effect);

const stageOf = ({ state }: Role) => readRow('CAMPAIGN_FIG', state.campaign.stage);

/** In a minute. Heroes who know formations learn more on their way, by `share` of what is usual. */
function ratesOf(role: Role, share = 1): ItemCount[] {
  const extra = isBuildingOpen(role, ARCHAEOLOGY)
    ? (readRow('DONGFU_LIANGONGFANG_FIG', levelOf(role, ARCHAEOLOGY))?.effects ?? [])
    : [];
  return (stageOf(role)?.idleItems ?? []).map(([item, count]) => [
    item,
    count + share * (extra.find(([other]) => other === item)?.[1] ?? 0),
  ]);
}

/** What raises the earnings counts for the time in which it did, and not for the moment at which they are taken. */
function percentOf(role: Role, since: number, minutes: number): number {
  const end = since + minutes * MINUTE;
  let sum = 0;
  for (let from = since; from < end; ) {
    const until = Math.min(end, addDays(dayStart(from), 1));
    sum += (until - from) * role.world.features.earnings(role, from);
    from = until;
  }
  return sum / (end - since);
}

function earnedIn(role: Role, minutes: number, percent: number): ItemCount[] {
  const share = 1 + horcruxOf(role, EFFECT.KG_OUTPUT) / TEN_THOUSAND;
  return ratesOf(role, share).map(([item, rate]) => [item, idleGains(rate, minutes, percent)]);
}

/** Since they were taken last. Nothing raises what the garden brings. */
function earnings(role: Role): ItemCount[] {
  const minutes = earnedTime(role);
  const extra = stageOf(role)?.idleExtra;
  const isOpen = role.state.features.open.includes(SystemConst.FEATURE_ID.GARDEN);
  const percent = minutes > 0 ? percentOf(role, startOf(role), minutes) : 0;
  return [...earnedIn(role, minutes, percent), ...(extra && isOpen ? times([extra], minutes) : [])];
}

const quickJourneys = new DayCount('quickJourneys', () => readParameter(PARAMETER.QUICK_JOURNEYS)[0]);

function tellEarnings(role: Role): void {
  const rates = ratesOf(role);
  const rateOf = (wanted: number) => rates.find(([item]) => item === wanted)?.[1] ?? 0;
  role.send(SC_GET_GUAJI_INFO, {
    rate1002: rateOf(COIN),
    rate1004: rateOf(HERO_EXP),
    rate1003: rateOf(BOUND_JADE),
    rewards: itemRecords(earnings(role)),
    idleStart: Math.floor(startOf(role) / 1000),
    quickIdleUsed: quickJourneys.used(role),
  });
}

export const idle = {
  beginner: { idle: { takenAt: 0 } },

  newDay: tellEarnings,

  requests: {
    [CS_GET_GUAJI_INFO]: tellEarnings,

    [CS_GET_GUAJI_REWARD](role) {
      if (earnedTime(role) < 1) throw new Refusal(CANNOT_BE_CLAIMED);
      const gains = earnings(role);
      const { now } = role.world.clock;
      // The minute that has begun goes on.
      role.state.idle.takenAt = now - ((now - startOf(role)) % MINUTE);
      earn(role, gains, SOURCE_GUAJI_REWARD);
      countDeed(role, DEED.EARNINGS);
      showGains(role, gains, SOURCE_GUAJI_REWARD);
      tellEarnings(role);
    },

    [CS_GET_QUICK_GUAJI_REWARD](role) {
      const used = quickJourneys.used(role);
      quickJourneys.check(role);
      const price: ItemCount[] = [[JADE, readParameter(PARAMETER.QUICK_JOURNEY_PRICES)[used] ?? 0]];
      const { clock, features } = role.world;
      const minutes = HOUR * (readParameter(PARAMETER.QUICK_JOURNEY_HOURS)[used] ?? 0);
      const gains = earnedIn(role, minutes, features.earnings(role, clock.now));
      pay(role, price, SOURCE_GUAJI_REWARD);
      // The window has just named them: lines that rise are enough.
      earn(role, gains, SOURCE_GUAJI_REWARD);
      quickJourneys.use(role);
      countDeed(role, DEED.JOURNEY);
      tellEarnings(role);
    },
  },
} satisfies Feature;
