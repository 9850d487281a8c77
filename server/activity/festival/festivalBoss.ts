/** The beasts that come to the fair: one a day, which all of a server drive off together. */

import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { DAY, dayStart } from '#data/const/time';
import { CHALLENGES, HUNT_RANKS, SPOILS } from '../../../data/tables/activity/festival/festivalBoss.ts';
import type { RowOf } from '../../../data/tables/Tables.ts';
import type { BattleKind } from '../../battle/BattleKind.ts';
import { monsterSide, withAttribute } from '../../battle/BattleSides.ts';
import { sendMail } from '../../chat/mail.ts';
import { powerOf } from '../../hero/HeroRoster.ts';
import { award, times } from '../../shop/bag.ts';
import { Board } from '../../world/Board.ts';
import type { Feature } from '../../world/Feature.ts';
import { isCount } from '../../world/isCount.ts';
import { playersOn } from '../../world/people/Audience.ts';
import { effortFor } from '../../world/people/Pace.ts';
import { luck } from '../../world/people/UnseenFights.ts';
import { checkClaim, IS_BEATEN, IS_OVER, NONE_LEFT, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readTable } from '../../world/TableRows.ts';
import { DayCount } from '../../world/time/DayCount.ts';
import { daily } from '../../world/time/Recurrence.ts';
import type { World } from '../../world/World.ts';
import { runOf } from '../ActivityRuns.ts';
import { mailRewards } from '../Leftovers.ts';

/**
 * Runs one shared beast a day for each server, whose health is kept in the world's state and falls
 * with the damage of players and residents alike. Both kinds of blow go through `strike`, which
 * caps them, lowers the health, adds to the ranking and tells the server. Falling health opens
 * boxes that players claim one by one. At midnight `payDay` mails the ranking prizes and the boxes
 * left over, and then clears beasts and ranking for the new day.
 */
const ID = ServerConst.MESSAGE_ID;
const { COMBINED_BOSS } = BattleConst.BATTLE_TYPE;
const { SOURCE_ALL_ACTIVITY } = CommonConst.ITEM_SOURCE;
const WHOLE = 100;

interface Beast {
  /** A row of `COMBIEND_BOSS_CFG`. */
  row: number;
  /**
   * It is counted in the unit of hero power, since `most` is a multiple of it. 0 means that the
   * beast is beaten.
   */
  health: number;
  most: number;
  /** The boxes that were opened, by the roles that were there on that day. */
  opened: Record<number, number[]>;
}

declare module '../../world/World.ts' {
  interface WorldState {
    /** By server: that of the day. */
    festivalBeasts?: Record<number, Beast>;
  }
}

const board = new Board('festivalBoss');

const rowOf = (id: number) => readTable('COMBIEND_BOSS_CFG')[id];
const challenges = new DayCount('festivalBoss', CHALLENGES, role => todaysRow(role)?.row.buyCount ?? 0);

type Today = { id: number; row: RowOf<'COMBIEND_BOSS_CFG'> };

/** Nothing while no beast comes. */
function todaysRow(role: Role): Today | undefined {
  for (const [id, row] of Object.entries(readTable('COMBIEND_BOSS_CFG'))) {
    const run = runOf(role, row.activity);
    // On the day on which the run starts `daysSince` gives 0, so the row with `day` 1 matches; two
    // days later it is the row with `day` 3.
    if (run && role.world.clock.daysSince(run[0]) + 1 === row.day) return { id: Number(id), row };
  }
  return undefined;
}

/** So many fights of the strongest resident drive it off. */
const FIGHTS = 45;

function beastOn(role: Role, { id }: Today): Beast {
  const { state, world } = role;
  world.state.festivalBeasts ??= {};
  const beasts = world.state.festivalBeasts;
  const known = beasts[state.server];
  // A record for another row is not today's beast. It is replaced as a whole, with its health and
  // its opened boxes.
  if (known?.row === id) return known;
  // With a strongest resident of 2000 power the beast gets 45 × 2000 = 90000 health. The figure is
  // fixed when the beast is first asked for and doesn't follow later growth.
  const most = FIGHTS * Math.max(...world.residentsOn(state.server).map(powerOf));
  beasts[state.server] = { row: id, health: most, most, opened: {} };
  return beasts[state.server] as Beast;
}

/** In per cent; whoever lives has one at least. */
const shareOf = ({ health, most }: Beast): number => Math.ceil((WHOLE * health) / most);
/**
 * Boxes count from 1, and low numbers need the most damage. Of four boxes, number 1 opens at 25
 * per cent of health or less and number 3 at 75, while number 4 needs only 100 and so is open from
 * the start.
 */
const isReached = (beast: Beast, box: number, count: number): boolean =>
  shareOf(beast) <= (WHOLE * box) / count;

/** Those that the role has opened; nothing for whoever may not. */
function openedBy({ state }: Role, beast: Beast): number[] | undefined {
  if (!state.features.open.includes(SystemConst.FEATURE_ID.ACTIVITY)) return undefined;
  // The empty list is itself the sign that the role was there, because `payDay` gives leftover
  // boxes only to those who have one. Since `tell` comes through here, being told of the beast is
  // enough. The list returned is the stored one, so pushing to it records a claim.
  beast.opened[state.id] ??= [];
  return beast.opened[state.id];
}

// ---- what players are told

const SHOWN = 50;

/**
 * This does more than send: it may create today's beast and enters the role among those present.
 */
function tell(role: Role): void {
  const today = todaysRow(role);
  if (!today) return;
  const { activity, day } = today.row;
  const beast = beastOn(role, today);
  role.send(ID.SC_COMBINED_BOSS_INFO, {
    actId: activity,
    day,
    health: shareOf(beast),
    challenges: challenges.left(role),
    bought: challenges.bought(role),
    claimed: openedBy(role, beast) ?? [],
  });
  const list = board.best(role, SHOWN).map(({ name, value: damage }, i) => ({ rank: i + 1, name, damage }));
  const own = { ownRank: board.rankOf(role), ownDamage: board.scoreOf(role) };
  role.send(ID.SC_COMBINED_BOSS_RANK_INFO, { list, ...own });
}

const tellServer = (world: World, server: number): void => {
  for (const player of playersOn(world, server)) tell(player);
};

// ---- the hunt

/** Nobody takes more of it in one fight, so that there is something left for others. */
const MOST_SHARE = 0.1;

function strike(role: Role, dealt: number): number {
  const today = todaysRow(role);
  if (!today) return 0;
  const beast = beastOn(role, today);
  // A blow counts for no more than the health left and a tenth of the whole. With 90000 in all,
  // 12000 dealt counts as 9000, and if only 4000 are left, as 4000. The health therefore never
  // drops below 0 here.
  const damage = Math.min(beast.health, Math.round(dealt), Math.ceil(MOST_SHARE * beast.most));
  if (damage <= 0) return 0;
  beast.health -= damage;
  board.add(role, damage);
  tellServer(role.world, role.state.server);
  return damage;
}

const LONGEST_FIGHT = 40;

const hunt: BattleKind = {
  challenge(role, { id }) {
    const today = todaysRow(role);
    const beast = today && beastOn(role, today);
    if (!beast || today.row.boss !== id) throw new Refusal(IS_OVER);
    if (beast.health <= 0) throw new Refusal(IS_BEATEN);
    // The try is used up only after the refusals above, so a beast that is gone or beaten costs
    // none.
    challenges.use(role);
    // The monster in the fight gets just as much health as a single blow may take, not that of the
    // whole beast.
    const health = Math.ceil(Math.min(beast.health, MOST_SHARE * beast.most));
    const defender = withAttribute(monsterSide(id, 1), HeroConst.ATTR.HP, health);
    return { defender, timeLimit: LONGEST_FIGHT };
  },
  /** Nobody loses: what counts is the damage. */
  end(role, { attacker: { damage: dealt } }) {
    // The beast may have lost health to others during the fight, so `strike` looks at it afresh.
    // The damage that really counted is what gets reported, and a blow that counts for 0 brings no
    // spoils.
    const damage = strike(role, dealt);
    tell(role);
    return { won: true, extraValues: [damage], gains: damage > 0 ? SPOILS : [] };
  },
};

/** As a day ends, whoever was there gets the boxes that he has left, and whoever has struck is paid by his place. */
function payDay(world: World): void {
  const { festivalBeasts = {} } = world.state;
  for (const [server, beast] of Object.entries(festivalBeasts)) {
    const { activity = 0, rewards = [] } = rowOf(beast.row) ?? {};
    for (const role of world.players.filter(({ state }) => state.server === Number(server))) {
      const opened = beast.opened[role.state.id];
      // The index runs from 0 and boxes from 1, hence `i + 1`. Whoever has no list was not there
      // and gets none.
      const isLeft = (_: unknown, i: number) =>
        opened && isReached(beast, i + 1, rewards.length) && !opened.includes(i + 1);
      const left = rewards.filter(isLeft).flat();
      // The place has to be read before the board is cleared below.
      const rank = board.rankOf(role);
      const [, , prize] = HUNT_RANKS.find(([from, to]) => from <= rank && rank <= to) ?? [];
      const boxes = left.length > 0 ? '与未开启的宝箱' : '';
      const text = `您在讨伐妖兽时伤害排名第${rank}，特奉上排名奖励${boxes}，请查收。`;
      // Prize and boxes travel in one mail. Without a prize for the place, the boxes go out on
      // their own.
      if (prize) sendMail(role, '年兽来袭奖励', text, [...prize, ...left]);
      else mailRewards(role, activity, left);
    }
  }
  // Beasts and board are emptied before anyone is told, because `tell` creates the new day's beast
  // and shows the ranking.
  world.state.festivalBeasts = {};
  board.clear(world);
  for (const server of world.servers) tellServer(world, server);
}

/** Residents fight as well; nobody watches them. The beast is still there when people come home in the evening. */
function joinIn(resident: Role): void {
  const today = todaysRow(resident);
  if (!today) return;
  const { health, most } = beastOn(resident, today);
  const { now } = resident.world.clock;
  const start = dayStart(now);
  // The effort depends on how much health is left and how far the day has gone. Residents then
  // strike under the same cap as players and appear in the same ranking.
  const effort = effortFor(health / most, { start, end: start + DAY }, now);
  strike(resident, effort * powerOf(resident) * luck());
}

export const festivalBoss = {
  enter: tell,
  regularly: [{ when: daily('00:00'), happens: payDay }],
  habits: [{ timesADay: 4, act: joinIn }],
  battles: { [COMBINED_BOSS]: hunt },
  requests: {
    [ID.CS_GET_COMBINED_BOSS_REWARD_INFO](role, { actId, id: box }) {
      const today = todaysRow(role);
      if (!today || today.row.activity !== actId) throw new Refusal(IS_OVER);
      const { rewards } = today.row;
      const beast = beastOn(role, today);
      const opened = openedBy(role, beast);
      const goods = rewards[box - 1];
      // `goods` is missing for a box number outside the list, such as 0, which would look up index
      // -1. Such a box doesn't count as open.
      const isOpen = opened && goods && isReached(beast, box, rewards.length);
      // The check has to come before the push, or the box would look as if it had been opened
      // already.
      checkClaim(isOpen, opened?.includes(box));
      opened?.push(box);
      award(role, goods, SOURCE_ALL_ACTIVITY);
      tell(role);
    },
    [ID.CS_GET_COMBINED_BOSS_COUNT_INFO](role, { count }) {
      const today = todaysRow(role);
      if (!today) throw new Refusal(IS_OVER);
      if (beastOn(role, today).health <= 0) throw new Refusal(IS_BEATEN);
      // The count is tested before it multiplies the price.
      if (!isCount(count)) throw new Refusal(NONE_LEFT);
      challenges.buy(role, times([today.row.cost], count), SOURCE_ALL_ACTIVITY, count);
      tell(role);
    },
  },
} satisfies Feature;
