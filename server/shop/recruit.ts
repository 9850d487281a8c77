/** Recruiting heroes: draws with tickets or jade, free ones in between, a sure hero, and wishes that come true. */

import { CommonConst } from '#data/const/CommonConst';
import { RED } from '#data/const/qualities';
import { RecruitConst } from '#data/const/RecruitConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import { wishDaysLeft } from '#rules/wishDays';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { BONDS_OF_A_DRAW, POOL, RECRUIT_RATES, tables, wishes } from '../../data/tables/shop/recruits.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { openDay } from '../account/time.ts';
import { countDeed } from '../activity/deeds.ts';
import { draw } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { BagChange } from './BagChange.ts';
import { times } from './bag.ts';
import { type FreeDraw, takeDraws } from './FreeDraws.ts';
import { tellOfHero } from './luck.ts';

const { DRAW, FREE_DRAWS, PARAM, UPDATE, WISHES } = RecruitConst;
const { CS_HERO_RECRUIT, CS_HERO_RECRUIT_INFO, CS_HERO_RECRUIT_SET_WISH } = ServerConst.MESSAGE_ID;
const { SC_HERO_RECRUIT_GET, SC_HERO_RECRUIT_INFO, SC_HERO_RECRUIT_UPDATE } = ServerConst.MESSAGE_ID;
const { SOURCE_RECRUIT_ONE, SOURCE_RECRUIT_TEN } = CommonConst.ITEM_SOURCE;

interface Wish {
  heroId: number;
  /** 1 once it has come true. */
  status: number;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    recruit: {
      /** When the next free draw comes. */
      freeAt: number;
      /** Draws since the last hero that was sure to come. */
      cycle: number;
      /** Draws during the event. */
      wishProgress: number;
      wishes: Wish[];
    };
  }
}

const PLACES = 6;
const FREE_INTERVAL = 30 * MINUTE;
const freeDraws = new DayCount('recruit', FREE_DRAWS);

const [ticket] = readParameter(PARAM.TICKET);
const [cycleLength = 0] = readParameter(PARAM.CYCLE);
const [wishesAfter = 0] = readParameter(PARAM.WISH_PROGRESS);

// ---- what the player is told

function progressOf(role: Role) {
  const { freeAt, cycle, wishProgress, wishes } = role.state.recruit;
  return {
    freeSeconds: Math.max(0, Math.ceil((freeAt - role.world.clock.now) / 1000)),
    cycleDraws: cycle,
    freeDrawsUsed: freeDraws.used(role),
    wishProgress,
    wishList: wishes,
  };
}

const tellInfo = (role: Role): void => role.send(SC_HERO_RECRUIT_INFO, progressOf(role));

// ---- drawing

/** Those who have come to the server by this day. */
const poolOn = (day: number) =>
  Object.entries(RECRUIT_RATES).map(([quality, rate]) => ({
    rate,
    reward: Object.values(tables.RECRUIT_HERO_FIG).flatMap(({ active, from = 0, hero, kind }): ItemCount[] =>
      active && kind === POOL && from <= day && qualityOf(hero) === Number(quality) ? [[hero, 1]] : [],
    ),
  }));

function qualityOf(hero: number): number {
  return readRow('HERO', hero)?.quality ?? 0;
}

const isEventOn = (role: Role): boolean => wishDaysLeft(readParameter(PARAM.EVENT_DAYS), openDay(role)) > 0;

/**
 * While places of the line-up are free, nobody comes twice as long as there are others of that quality: the main line asks for
 * different heroes. The odds stay as they are told.
 */
function poolFor(role: Role, drawn: readonly number[]): ReturnType<typeof poolOn> {
  const { all, lineup } = role.state.heroes;
  const pool = poolOn(openDay(role));
  if (lineup.length === PLACES) return pool;
  const known = new Set([...drawn, ...all.map(({ configId }) => configId)]);
  return pool.map(({ rate, reward }) => {
    const others = reward.filter(([hero]) => !known.has(hero));
    return { rate, reward: others.length > 0 ? others : reward };
  });
}

/** One after the other: each may end the cycle, or be the hero of the next wish. */
function drawHero(role: Role, drawn: readonly number[]): number {
  const { recruit } = role.state;
  recruit.cycle = (recruit.cycle + 1) % cycleLength;
  const pool = poolFor(role, drawn);
  const great = pool.flatMap(({ reward }) => reward.filter(([hero]) => qualityOf(hero) === RED));
  const [hero] = draw(recruit.cycle === 0 ? [{ rate: 100, reward: great }] : pool);
  if (!isEventOn(role)) return hero;
  recruit.wishProgress++;
  const wish = recruit.wishes.find(({ status }) => status === 0);
  if (!wish || qualityOf(wish.heroId) !== qualityOf(hero)) return hero;
  wish.status = 1;
  return wish.heroId;
}

const rule = {
  costItemId: ticket,
  singleCost: readParameter(PARAM.ONE_COST),
  tenCost: readParameter(PARAM.TEN_COST),
};

/** Only the server's own clock says whether a draw is free. */
function nextFree(role: Role): FreeDraw {
  const { recruit } = role.state;
  const { now } = role.world.clock;
  return {
    isLeft: now >= recruit.freeAt && freeDraws.left(role) > 0,
    take() {
      freeDraws.use(role);
      recruit.freeAt = now + FREE_INTERVAL;
    },
    tell: () => tellInfo(role),
  };
}

// ---- wishes

const mayWish = (kind: number, hero: number): boolean =>
  (kind < WISHES - 1 ? wishes.low : wishes.high).includes(hero);

export const recruit = {
  beginner: { recruit: { freeAt: 0, cycle: 0, wishProgress: 0, wishes: [] } },

  newDay: tellInfo,
  requests: {
    [CS_HERO_RECRUIT_INFO]: tellInfo,

    [CS_HERO_RECRUIT](role, { type }) {
      const { draws, price } = takeDraws(role, type, { kinds: DRAW, rule, free: nextFree(role) });
      const heroes: number[] = [];
      while (heroes.length < draws) heroes.push(drawHero(role, heroes));
      new BagChange(role, draws === 1 ? SOURCE_RECRUIT_ONE : SOURCE_RECRUIT_TEN)
        .take(price)
        .add([...heroes.map((hero): ItemCount => [hero, 1]), ...times([BONDS_OF_A_DRAW], draws)])
        .tell();
      role.send(SC_HERO_RECRUIT_UPDATE, { type: UPDATE.DRAWS, ...progressOf(role) });
      tellOfHero(role, heroes.toSorted((a, b) => qualityOf(b) - qualityOf(a))[0] ?? 0);
      // The heroes are shown by their cards, not by the reward window.
      role.send(SC_HERO_RECRUIT_GET, { type, heroes });
      countDeed(role, DEED.RECRUIT, draws);
    },

    /** What has come true stays as it is. */
    [CS_HERO_RECRUIT_SET_WISH](role, { lowList, highHero }) {
      const { recruit } = role.state;
      const chosen = [...lowList, highHero];
      const isPossible =
        isEventOn(role) &&
        recruit.wishProgress >= wishesAfter &&
        chosen.length === WISHES &&
        chosen.every((hero, place) => {
          const before = recruit.wishes[place];
          return before?.status ? before.heroId === hero : mayWish(place, hero);
        });
      if (!isPossible) throw new Refusal(NOT_POSSIBLE);
      recruit.wishes = chosen.map((heroId, place) => ({
        heroId,
        status: recruit.wishes[place]?.status ?? 0,
      }));
      role.send(SC_HERO_RECRUIT_UPDATE, { type: UPDATE.WISHES, ...progressOf(role) });
    },
  },
} satisfies Feature;
