/** The war across the servers: all belong to one of three camps, and fight somebody of another one for points. */
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { DAY, MINUTE } from '#data/const/time';
import { WAR_FIGHT } from '#rules/prices/arenaPrices';
import { attemptsPrice } from '#rules/prices/prices';
import { tables } from '../../data/tables/arena/war.ts';
import { isOpen } from '../account/openFeatures.ts';
import { heroSide } from '../battle/BattleSides.ts';
import { sendMail } from '../chat/mail.ts';
import { speakTo } from '../chat/tidings.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import { Board, rewardOfRank } from '../world/Board.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { playing } from '../world/people/Audience.ts';
import { eagerness } from '../world/people/Eagerness.ts';
import { fullName, looksOf } from '../world/people/People.ts';
import { renowned } from '../world/people/Renown.ts';
import { CANNOT_BE_FOUGHT, NONE_LEFT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { every, weekly } from '../world/time/Recurrence.ts';
import type { World } from '../world/World.ts';

/**
 * Runs a weekly contest for points between three camps. A player asks for an opponent, who is
 * remembered in the role's state until the battle starts, and the end of the battle adds points to
 * a shared board. Personal ranks and the sums of the camps are both worked out from that board.
 * Residents get points from a timer, without real battles. At the end of the week the prizes are
 * mailed from the board before it begins anew.
 */
declare module '../world/Role.ts' {
  interface RoleParts {
    /** Whom the player is to fight; 0 for nobody. */
    crossWar: { match: number };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { AncientBattle } = BattleConst.BATTLE_TYPE;
const { SOURCE_LADDER_RANK } = CommonConst.ITEM_SOURCE;

/**
 * campOf yields 1 up to the length of this list, so the numbers must stay consecutive from 1.
 */
const CAMPS = [1, 2, 3];
/**
 * Points on the board, for battles of players and the drawn results of residents alike.
 */
const [VICTORY, DEFEAT] = [20, 5];
/** So many of like strength, one of whom is met. */
const CHOICE = 12;
/** Of the player's power: somewhat more than half of the fights are won. */
const LIKE = 0.95;
/** Of those who fight as often as players can. */
const FIGHTS_A_DAY = 5;
/**
 * Also part of the residents' chance to fight, so another length leaves their fights a day about
 * the same.
 */
const ROUND = 20 * MINUTE;

/** Everybody's points of this week. At first, the strong have some already. */
const board = new Board('crossWar', {
  isShared: true,
  // One victory's worth for every 15 full levels: level 47 gives 3 times 20, so 60, and below
  // level 15 it is 0.
  scoreOf: ({ state }) => VICTORY * Math.floor(state.player.level / 15),
});

/** For ever. */
const campOf = (role: number): number => 1 + (role % CAMPS.length);

const privilege = ({ state }: Role) => readRow('PRIVILEGE_FIG', state.player.vipLevel);
/**
 * Both the fights of a day and how many more can be bought depend on the VIP level; without a row
 * for it, both are 0.
 */
const fights = new DayCount(
  'crossWar',
  role => privilege(role)?.warFights ?? 0,
  role => privilege(role)?.warBuys ?? 0,
);

/** The best first. */
function campsOf(world: World) {
  // Every camp starts at 0, so that one without any points still appears in the result and has a
  // rank.
  const scores = new Map(CAMPS.map(camp => [camp, 0]));
  for (const { role, score } of board.entries(world, 0))
    scores.set(campOf(role), (scores.get(campOf(role)) ?? 0) + score);
  // The position in this list is the camp's rank in endWeek. The sort is stable, so of camps with
  // equal scores the one with the lower number comes first.
  return [...scores].map(([camp, score]) => ({ camp, score })).sort((a, b) => b.score - a.score);
}

function tellWar(role: Role): void {
  role.send(ID.SC_CARBON_ANCIENTBATTLE_INFO, {
    camp: campOf(role.state.id),
    points: board.scoreOf(role),
    camps: campsOf(role.world),
    timesLeft: fights.left(role),
    buyLeft: (privilege(role)?.warBuys ?? 0) - fights.bought(role),
  });
}

/** All who have points, so that everybody finds the own rank. */
function tellRanks(role: Role): void {
  const { world } = role;
  // Built once, so that the roles need not be searched again for each entry of the board.
  const people = new Map(world.roles.map(one => [one.state.id, one]));
  // Entries whose role is not among the world's roles are left out.
  const players = board.entries(world, 0).flatMap(({ role: roleId, score }) => {
    const one = people.get(roleId);
    if (!one) return [];
    return { roleId, name: fullName(one), level: one.state.player.level, score, camp: campOf(roleId) };
  });
  role.send(ID.SC_CARBON_ANCIENTBATTLE_RANKLIST, { players });
}

/** Somebody of another camp, about as strong. */
function findRival(role: Role): Role | undefined {
  const { state, world } = role;
  const like = LIKE * powerOf(role);
  // The logarithm measures by ratio, so twice and half as strong are equally far. With a power of
  // 100, like is 95, and rivals of 190 and 47.5 are both about 0.69 away.
  const distance = (other: Role) => Math.abs(Math.log(powerOf(other) / like));
  // Only residents are met, not other players. The filter makes a new array, so the sort leaves
  // the order of the world's roles alone.
  const rivals = world.roles
    .filter(other => other.isResident && campOf(other.state.id) !== campOf(state.id))
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, CHOICE);
  return oneOf(rivals);
}

const rewards = Object.values(tables.ARENA_CROSS_WARD_REWARD);
/**
 * Kind 1 is for the personal ranks, kind 2 for the ranks of the camps.
 */
const ofKind = (kind: 1 | 2) => rewards.filter(row => row.kind === kind);

function endWeek(world: World): void {
  // Both kinds of prizes read the board, so they have to be given before it begins anew.
  board.reward(world, ofKind(1), {
    title: '上古战场个人奖励',
    text: rank => `本周您在上古战场中位列第${rank}名，特奉上奖励，请查收。`,
  });
  // Taken once before the loop, so that all players are ranked by the same sums.
  const camps = campsOf(world);
  for (const role of world.players) {
    const rank = camps.findIndex(({ camp }) => camp === campOf(role.state.id)) + 1;
    const row = rewardOfRank(ofKind(2), rank);
    // Who has not fought has no share in what the camp has won.
    if (!row || !board.rankOf(role)) continue;
    sendMail(role, '上古战场阵营奖励', `本周您的阵营位列第${rank}名，特奉上奖励，请查收。`, row.rewards);
  }
  board.beginAnew(world);
  // Told only after the reset, so that the new week's points and ranks are what they see.
  for (const role of playing(world).filter(isPlayed)) {
    speakTo(role, '本周上古战场已经落幕，新的一周从头再战');
    tellWar(role);
    tellRanks(role);
  }
}

/** On all servers, also where nobody plays. */
function letResidentsFight(world: World): void {
  const week = world.clock.weeksSince(0);
  // The chance per round at an eagerness of 1: 5 fights times 20 minutes out of 1440 is about
  // 0.07, and the 72 rounds of a day bring it back to 5.
  const share = (FIGHTS_A_DAY * ROUND) / DAY;
  for (const resident of renowned(world.roles)) {
    if (Math.random() < share * eagerness(resident, week))
      board.add(resident, Math.random() < 0.5 ? VICTORY : DEFEAT);
  }
}

const isPlayed = (role: Role) => isOpen(role, SystemConst.FEATURE_ID.SGZC);

/**
 * Entering and the new day reach roles without this feature too, and those are told nothing.
 */
function tellIfPlayed(role: Role): void {
  if (isPlayed(role)) tellWar(role);
}

export const crossWar = {
  beginner: { crossWar: { match: 0 } },
  enter: tellIfPlayed,
  opened: { [SystemConst.FEATURE_ID.SGZC]: tellWar },
  newDay: tellIfPlayed,
  regularly: [
    { when: weekly([7], '21:00'), happens: endWeek },
    { when: every(ROUND), happens: letResidentsFight },
  ],

  requests: {
    [ID.CS_CARBON_ANCIENTBATTLE_SENDPLAYER](role) {
      tellWar(role);
      tellRanks(role);
    },

    [ID.CS_CARBON_ANCIENTBATTLE_BUYTIMES](role, { times }) {
      // The number comes from the client, so it is checked before a price is made from it.
      if (!isCount(times)) throw new Refusal(NONE_LEFT);
      fights.buy(role, [attemptsPrice(WAR_FIGHT, 0, times)], SOURCE_LADDER_RANK, times);
      tellWar(role);
    },

    /** The same opponent waits until the battle has begun. */
    [ID.CS_CARBON_ANCIENTBATTLE_MATCH](role) {
      if (!isPlayed(role)) throw new Refusal(NOT_NOW);
      // Only checks that a fight is left; it is used up when the battle begins, so looking for an
      // opponent costs nothing.
      fights.check(role);
      const { crossWar } = role.state;
      const rival = crossWar.match ? role.world.findRole(crossWar.match) : findRival(role);
      if (!rival) throw new Refusal(CANNOT_BE_FOUGHT);
      const { id } = rival.state;
      // From now on challenge accepts this opponent and no other.
      crossWar.match = id;
      const { figureClass, figureKind, lookId } = looksOf(rival);
      role.send(ID.SC_CARBON_ANCIENTBATTLE_MATCHPLAYER, {
        matchId: id,
        opponentId: id,
        name: fullName(rival),
        camp: campOf(id),
        lookId,
        figureKind,
        figureClass,
      });
    },
  },

  battles: {
    [AncientBattle]: {
      challenge(role, { id }) {
        const { crossWar } = role.state;
        // Without the test for 0, an id of 0 would equal the 0 that stands for no opponent.
        if (!id || crossWar.match !== id) throw new Refusal(CANNOT_BE_FOUGHT);
        // Comes before the match is cleared, so that a refusal here would keep the opponent
        // waiting.
        fights.use(role);
        // The opponent is good for one battle; the next request for a match draws somebody anew.
        crossWar.match = 0;
        return { id, defender: heroSide(role.world.findRole(id)) };
      },
      end(role, { won }) {
        board.add(role, won ? VICTORY : DEFEAT);
        tellWar(role);
        // The gains of a battle are read from the first row of the table, whatever its kind; with
        // an empty table they are empty lists.
        const [{ victory = [], defeat = [] } = {}] = rewards;
        return { gains: won ? victory : defeat, extraValues: [won ? VICTORY : DEFEAT] };
      },
    },
  },
} satisfies Feature;
