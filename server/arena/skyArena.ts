/**
 * The sky arena: players beat others of about their military rank, and rise. A season ends every week, and the next one
 * begins an order lower, so that there is always a way up.
 */
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { MERIT } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { ValueOf } from '#data/const/ValueOf';
import { SKY_CHALLENGES, SKY_REFRESH } from '#rules/prices/arenaPrices';
import { attemptsPrice } from '#rules/prices/prices';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { TOP_RANK, tables } from '../../data/tables/arena/militaryRanks.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import { heroSide } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { sendRegular } from '../chat/mail.ts';
import { recentPower } from '../hero/HeroRoster.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { playing } from '../world/people/Audience.ts';
import { looksOf } from '../world/people/People.ts';
import { CANNOT_BE_FOUGHT, NONE_LEFT, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { weekly } from '../world/time/Recurrence.ts';
import type { World } from '../world/World.ts';

/**
 * Lets players fight residents of their own server for points that raise a military rank. A
 * challenge must name an open rival from the role's list; the end of the battle marks that rival,
 * adds the points, and draws a new list when nobody in it is open any more. Purchases and
 * challenges are counted by day. At the end of the season rewards are mailed by the old ranks
 * first, and only then are players lowered by an order and residents set anew by their level.
 */
declare module '../world/Role.ts' {
  interface RoleParts {
    skyArena: {
      /** 0 for who has never been there. */
      rank: number;
      /** On the way to the next rank. */
      points: number;
      /** Victories one after the other. */
      streak: number;
      /**
       * Replaced as a whole by chooseRivals; in between only the states of its entries change.
       */
      rivals: { role: number; state: RivalState }[];
    };
  }
}

/** Whoever was fought is either beaten or too strong for now. */
const { RIVAL } = ArenaConst;
type RivalState = ValueOf<typeof RIVAL>;

const ID = ServerConst.MESSAGE_ID;
const { PRO_ARENA_CHALLENGE_TIMES, PRO_BUY_ARENA_TIMES } = PlayerConst.PROPERTY;
const { Arena } = BattleConst.BATTLE_TYPE;
const { SOURCE_LADDER_RANK } = CommonConst.ITEM_SOURCE;

/**
 * The number of rows serves as the highest rank, which holds as long as the ranks run from 1
 * without gaps.
 */
const HIGHEST = Object.keys(tables.ARENA_FIG).length;
/** Ranks of one order. */
const ORDER = 5;
/**
 * At most so many; a server with fewer residents to choose from gives a shorter list.
 */
const RIVALS = 6;

/** Points for a victory and a defeat, and for each victory before this one. */
const VICTORY = 30;
/**
 * A defeat brings points as well, so losing never lowers a rank during the season.
 */
const DEFEAT = 10;
const STREAK = 5;
/**
 * Reached with four victories before this one, as 4 times 5 is 20.
 */
const MOST_STREAK = 20;
/** Stand for points among the gains of a battle: all of them, for the result itself, for the streak. */
const POINTS = { ALL: 0, RESULT: -2, STREAK: -1 };

/**
 * Challenges of a day come from the VIP level, while the limit for buying more is the same for
 * all.
 */
const challenges = new DayCount(
  'skyArena',
  ({ state }) => readRow('PRIVILEGE_FIG', state.player.vipLevel)?.skyChallenges ?? 0,
  SKY_CHALLENGES.limit,
);

/** Gives whether the role has risen. */
function gain({ state }: Role, points: number): boolean {
  const { skyArena } = state;
  const before = skyArena.rank;
  skyArena.points += points;
  // Goes round again because the points may suffice for more than one rank. If a rank needs 100,
  // then 90 points and a gain of 35 leave 25 in the next rank.
  for (;;) {
    const needed = readRow('ARENA_FIG', skyArena.rank)?.points;
    // A rank without a row or without needed points is the end of the way: the role stays there,
    // and its points go on growing.
    if (!needed || skyArena.points < needed) return skyArena.rank > before;
    skyArena.points -= needed;
    skyArena.rank++;
  }
}

/** Those whose ranks are next to the player's, in any order. */
function chooseRivals({ state, world }: Role): void {
  const { rank, rivals } = state.skyArena;
  // The present rivals are left out, so that a refresh shows other faces. On a new day the list is
  // already empty, so anybody may come back.
  const last = new Set(rivals.map(({ role }) => role));
  // Chance adds up to 3 ranks. Somebody of the same rank lies between 0 and 3, somebody two ranks
  // off between 2 and 5, so the nearer one usually comes first but not for certain.
  const distance = (other: Role) => Math.abs(other.state.skyArena.rank - rank) + 3 * Math.random();
  // The distance is worked out once for each role and kept beside it. Drawn anew within the sort,
  // it would differ from one comparison to the next and the order would make no sense.
  const others = world
    .residentsOn(state.server)
    .filter(other => !last.has(other.state.id))
    .map(other => ({ other, far: distance(other) }))
    .sort((a, b) => a.far - b.far)
    .slice(0, RIVALS);
  state.skyArena.rivals = others.map(({ other }) => ({ role: other.state.id, state: RIVAL.OPEN }));
}

/**
 * Sends the whole panel. The order is the rank divided by 5 and rounded up, so ranks 1 to 5 give 1
 * and rank 6 gives 2.
 */
function tellSkyArena(role: Role): void {
  const { skyArena } = role.state;
  role.send(ID.SC_ARENA_PANELINFO, {
    rank: skyArena.rank,
    points: skyArena.points,
    subLevel: Math.ceil(skyArena.rank / ORDER),
    challengesLeft: challenges.left(role),
    boughtTimes: challenges.bought(role),
    opponents: skyArena.rivals.map(({ role: id, state: challengeState }) => {
      // Looked up at each sending, since only the id is stored; rank, power and looks are
      // therefore the present ones.
      const rival = role.world.findRole(id);
      const { figureClass, figureKind, head, headFrame, level } = looksOf(rival);
      const { name, skyArena } = rival.state;
      return {
        roleId: id,
        name,
        level,
        power: recentPower(rival),
        militaryRank: skyArena.rank,
        challengeState,
        headId: head,
        headFrame,
        figureKind,
        figureClass,
      };
    }),
  });
}

/** The counters alone. */
function tellChallenges(role: Role): void {
  // The same two counts as in the panel, sent as properties of the player, so that buying or
  // beginning a battle need not send the rivals again.
  const changes = [
    { id: PRO_ARENA_CHALLENGE_TIMES, value: challenges.left(role) },
    { id: PRO_BUY_ARENA_TIMES, value: challenges.bought(role) },
  ];
  role.send(ID.SC_PLAYER_ATTR, { reason: SOURCE_LADDER_RANK, changes });
}

const isPlayed = (role: Role) => isOpen(role, SystemConst.FEATURE_ID.ARENA_TIANTI);

/** Whoever comes for the first time begins with the lowest rank. */
function join(role: Role): void {
  if (!isPlayed(role)) return;
  const { skyArena } = role.state;
  // Only a 0 is replaced. It has to come before the rivals are chosen, as they are measured by
  // this rank.
  skyArena.rank ||= 1;
  // Whoever comes back on the same day finds the same rivals, with those already fought still
  // marked.
  if (skyArena.rivals.length === 0) chooseRivals(role);
  tellSkyArena(role);
}

/** The best first; only high ranks count. */
const bestOn = (world: World, server: number): Role[] =>
  world
    .rolesOn(server)
    .filter(({ state }) => state.skyArena.rank >= TOP_RANK)
    .map(role => ({ role, rank: role.state.skyArena.rank, power: recentPower(role) }))
    .sort((a, b) => b.rank - a.rank || b.power - a.power)
    .map(({ role }) => role);

/** With which residents begin a season, so that they don't all reach the highest one in the end. */
const rankAt = (level: number): number => Math.min(HIGHEST, Math.ceil(level / 6));

function endSeason(world: World): void {
  // Places count from 1 on each server. They are taken for all before any rank is lowered, or the
  // order would mix old and new ranks.
  const places = new Map(
    world.servers.flatMap(server => bestOn(world, server).map((role, i) => [role, i + 1])),
  );
  for (const role of world.players) {
    const row = readRow('ARENA_FIG', role.state.skyArena.rank);
    if (!row) continue;
    sendRegular(role, '天梯赛季奖励', `本赛季您的军衔为${row.name}，特奉上奖励，请查收。`, row.rewards);
    const place = places.get(role) ?? 0;
    // Who is not among the best has place 0; without a row for the place there is no second mail.
    const top = readRow('LAdder_REWARD_FIG', place);
    if (top)
      sendRegular(
        role,
        '天梯排名奖励',
        `本赛季您在天梯中位列第${place}名，特奉上奖励，请查收。`,
        top.rewards,
      );
  }
  // A loop of its own after the mails, so that the rewards above still go by the rank reached in
  // the season.
  for (const role of world.players) {
    const { skyArena } = role.state;
    // Without this, the lower bound of 1 below would lift those who have never been there from 0
    // to 1.
    if (skyArena.rank === 0) continue;
    // Rank 22 becomes 17, while rank 3 would fall to -2 and is held at 1. Streak and rivals are
    // kept.
    Object.assign(skyArena, { rank: Math.max(1, skyArena.rank - ORDER), points: 0 });
  }
  const hearers = playing(world).filter(({ state }) => state.skyArena.rank > 0);
  world.agenda.inTurn(hearers, tellSkyArena);
  // Residents are not lowered but set by their level, whatever they gained in the season: level 50
  // gives rank 9.
  for (const server of world.servers)
    for (const { state } of world.residentsOn(server))
      Object.assign(state.skyArena, { rank: rankAt(state.player.level), points: 0 });
}

/** The day, 1 to 7, and its seconds. */
const [LAST_DAY = 7, ENDS_AT = 0] = readParameter(PARAMETER.SKY_SEASON_END);

export const skyArena = {
  beginner: { skyArena: { rank: 0, points: 0, streak: 0, rivals: [] } },
  veteran: { skyArena: { rank: 22, points: 80, streak: 0, rivals: [] } },
  grown: level => ({ skyArena: { rank: rankAt(level), points: 0, streak: 0, rivals: [] } }),

  enter: join,
  opened: { [SystemConst.FEATURE_ID.ARENA_TIANTI]: join },
  /** Others wait every day. */
  newDay(role) {
    // Emptied first, because join draws rivals only when there are none.
    role.state.skyArena.rivals = [];
    join(role);
  },
  regularly: [{ when: weekly([LAST_DAY], `0:0:${ENDS_AT}`), happens: endSeason }],
  habits: [{ timesADay: 3, act: resident => void gain(resident, VICTORY) }],

  requests: {
    [ID.CS_ARENA_REFRESHLIST](role) {
      if (!isPlayed(role)) throw new Refusal(NOT_NOW);
      // Paid before the list changes, so that a refusal here leaves the old rivals in place.
      pay(role, [SKY_REFRESH], SOURCE_LADDER_RANK);
      chooseRivals(role);
      tellSkyArena(role);
    },

    [ID.CS_ARENA_BUYTIMES](role, { times }) {
      if (!isCount(times)) throw new Refusal(NONE_LEFT);
      challenges.buy(role, [attemptsPrice(SKY_CHALLENGES, 0, times)], SOURCE_LADDER_RANK, times);
      tellChallenges(role);
    },

    [ID.CS_ARENA_CHALLENGE](role, { id }) {
      const rival = role.state.skyArena.rivals.find(one => one.role === id);
      // Somebody who is not in the list gives undefined and is refused just like a rival already
      // fought.
      if (!isPlayed(role) || rival?.state !== RIVAL.OPEN) throw new Refusal(CANNOT_BE_FOUGHT);
      // Checked before the battle but used only after begin has returned, so that a battle that
      // fails to begin costs no challenge.
      challenges.check(role);
      begin(role, { type: Arena, id, defender: heroSide(role.world.findRole(id)) });
      challenges.use(role);
      countDeed(role, DEED.SKY_ARENA);
      tellChallenges(role);
    },
  },

  battles: {
    [Arena]: {
      end(role, { id, won }) {
        const { skyArena } = role.state;
        const rival = skyArena.rivals.find(one => one.role === id);
        // The list may have been drawn anew since the battle began; then nobody is marked, but the
        // points count all the same.
        if (rival) rival.state = won ? RIVAL.BEATEN : RIVAL.LOST_TO;
        const forResult = won ? VICTORY : DEFEAT;
        // Uses the streak before this victory, so it must come before the next line. The first
        // victory in a row gives 30 in all, the third 40, and from the fifth on it is 50.
        const forStreak = won ? Math.min(MOST_STREAK, STREAK * skyArena.streak) : 0;
        skyArena.streak = won ? skyArena.streak + 1 : 0;
        const hasRisen = gain(role, forResult + forStreak);
        // Comes after the marking, which may close the last open rival, and after the gain, so
        // that the new ones suit the new rank. An empty list passes the test too and is filled.
        if (skyArena.rivals.every(({ state }) => state !== RIVAL.OPEN)) chooseRivals(role);
        tellSkyArena(role);
        if (hasRisen) role.send(ID.SC_ARENA_CHALLENGERESULT, { rank: skyArena.rank });
        // The first entry is the sum of the two after it, for display by the client; the merit
        // comes on top.
        return {
          gains: [
            [POINTS.ALL, forResult + forStreak],
            [POINTS.RESULT, forResult],
            [POINTS.STREAK, forStreak],
            [MERIT, won ? 50 : 20],
          ],
        };
      },
    },
  },
} satisfies Feature;
