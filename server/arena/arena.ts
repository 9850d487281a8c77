/** The arena's ladder. Residents fight for its places day and night, and every evening the places are paid. */

import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE, PRESTIGE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/arena/arena.ts';
import { mayEarnLook } from '../account/EarnedLooks.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import { heroSide } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { comeTooLate } from '../battle/ComeTooLate.ts';
import { hearOf } from '../chat/tidings.ts';
import { recentPower } from '../hero/HeroRoster.ts';
import { earn, showGains } from '../shop/bag.ts';
import { Board } from '../world/Board.ts';
import type { Feature } from '../world/Feature.ts';
import { isCount } from '../world/isCount.ts';
import { winsUnseen } from '../world/people/UnseenFights.ts';
import { CANNOT_BE_FOUGHT, NONE_LEFT, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { daily } from '../world/time/Recurrence.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Ranks are 0 before the first one. */
    arena: {
      /** The highest so far. */
      best: number;
      /** Whom the player was last offered to fight. */
      rivals: number[];
      /** The rank that was paid last. */
      paid: number;
      /** The rank that the player fights for. */
      aim: number;
    };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { DuoQuan } = BattleConst.BATTLE_TYPE;
const { SOURCE_LADDER_RANK } = CommonConst.ITEM_SOURCE;

/** Stands for a rank among gains. */
const RANK = -1;
const HAS_MOVED = 4152;

/** At first, the strongest stand at its top. */
export const ladder = new Board('arena', { scoreOf: ({ state }) => state.player.level });

const privilege = ({ state }: Role) => readRow('PRIVILEGE_FIG', state.player.vipLevel);
const challenges = new DayCount(
  'arena',
  role => privilege(role)?.arenaChallenges ?? 0,
  role => privilege(role)?.arenaBuys ?? 0,
);

/** Places up to which a resident looks for somebody to beat. */
const REACH = 5;

/** Seconds of the day. */
const [SETTLED_AT = 0] = readParameter(PARAMETER.ARENA_PAID_AT);
/** The item, and the price of one more challenge. */
const [PRICE_ITEM = 0, PRICE = 0] = readParameter(PARAMETER.ARENA_FIGHT_PRICE);

function challenge(resident: Role): void {
  const { world, state } = resident;
  const entries = ladder.entries(world, state.server);
  const place = entries.findIndex(({ role }) => role === state.id);
  const rival = entries[place - 1 - Math.floor(REACH * Math.random())];
  if (!rival) return;
  const other = world.findRole(rival.role);
  if (winsUnseen(resident, other)) takePlace(resident, other);
}

function takePlace(winner: Role, loser: Role): void {
  const from = ladder.rankOf(loser);
  ladder.overtake(winner, loser);
  const to = ladder.rankOf(loser);
  if (to <= from) return;
  hearOf(loser, 'arenaPlace', winner, { from, to });
  if (loser.client) tellArena(loser);
}

// ---- whom a player can fight

/** The first three, and so many above the player; the last one stands below. */
const TOP = 3;
const ABOVE = 5;
/** Places beyond which nobody may fight for the first three, and from which on they are offered: a ladder has steps. */
const LAST_BESIDE_TOP = 100;
const SEES_TOP = 10;

/** Far below the top, they are further apart. */
function chooseRivals(role: Role): void {
  const entries = ladder.entries(role.world, role.state.server);
  const own = ladder.rankOf(role) || entries.length + 1;
  const step = Math.max(1, Math.floor(own / 10));
  const above = Array.from(
    { length: ABOVE },
    (_, i) => own - step * i - 1 - Math.floor(step * Math.random()),
  );
  const top = own <= SEES_TOP ? [1, 2, 3] : [];
  const ranks = new Set([...top, ...above, own + 1].filter(rank => rank > 0 && rank !== own));
  role.state.arena.rivals = [...ranks].flatMap(rank => entries[rank - 1]?.role ?? []);
}

const isPlayed = (role: Role) => isOpen(role, SystemConst.FEATURE_ID.ARENA);

function tellArena(role: Role): void {
  const { state, world } = role;
  // Newcomers begin at the end.
  if (isPlayed(role) && !ladder.rankOf(role)) ladder.set(role, 0);
  if (state.arena.rivals.length === 0) chooseRivals(role);
  role.send(ID.SC_CARBON_ARENA_DATA, {
    rank: ladder.rankOf(role),
    challengesLeft: challenges.left(role),
    boughtTimes: challenges.bought(role),
    paidRank: state.arena.paid,
    ladder: state.arena.rivals.map(id => {
      const rival = world.findRole(id);
      const { name, sex, camp, player } = rival.state;
      return {
        roleId: id,
        rank: ladder.rankOf(rival),
        name,
        level: player.level,
        power: recentPower(rival),
        figureKind: sex,
        figureClass: camp,
      };
    }),
  });
}

/** So much jade for each place that the player has never had before. */
const JADE_A_PLACE = 5;

function rise(role: Role, before: number, now: number): void {
  const { arena } = role.state;
  const best = arena.best || before;
  if (now >= best) return;
  arena.best = now;
  mayEarnLook(role);
  const reward = [[JADE, JADE_A_PLACE * (best - now)]] as const;
  earn(role, reward, SOURCE_LADDER_RANK);
  showGains(role, [[RANK, before], ...reward], SOURCE_LADDER_RANK);
}

function tellIfPlayed(role: Role): void {
  if (isPlayed(role)) tellArena(role);
}

export const arena = {
  beginner: { arena: { best: 0, rivals: [], paid: 0, aim: 0 } },

  enter: tellIfPlayed,
  opened: { [SystemConst.FEATURE_ID.ARENA]: tellArena },
  newDay: tellIfPlayed,
  regularly: [
    {
      when: daily(`0:0:${SETTLED_AT}`),
      happens(world) {
        ladder.reward(world, Object.values(tables.ARENA_RANK_FIG), {
          title: '竞技场每日奖励',
          text: rank => `今日结算时，您在竞技场中位列第${rank}名，特奉上奖励，请查收。`,
        });
        for (const role of world.players) role.state.arena.paid = ladder.rankOf(role);
      },
    },
  ],
  habits: [{ timesADay: 1, act: challenge }],

  requests: {
    [ID.CS_CARBON_ARENA_DATA]: tellArena,
    [ID.CS_CARBON_ARENA_REFRESH](role) {
      chooseRivals(role);
      tellArena(role);
    },

    [ID.CS_CARBON_ARENA_BUY_TIMES](role, { times }) {
      if (!isCount(times)) throw new Refusal(NONE_LEFT);
      challenges.buy(role, [[PRICE_ITEM, PRICE * times]], SOURCE_LADDER_RANK, times);
      tellArena(role);
    },

    /** The client tells which rank it has seen; somebody may have taken it meanwhile. */
    [ID.CS_CARBON_ARENA_FIGHT](role, { id, kind, rank }) {
      if (!isPlayed(role) || !role.state.arena.rivals.includes(id)) throw new Refusal(CANNOT_BE_FOUGHT);
      const rival = role.world.findRole(id);
      const own = ladder.rankOf(role);
      if (ladder.rankOf(rival) !== rank) throw new Refusal(HAS_MOVED).with(() => tellArena(role));
      if (rank <= TOP && own > LAST_BESIDE_TOP) throw new Refusal(CANNOT_BE_FOUGHT);
      challenges.check(role);
      const isShort = kind === ArenaConst.CRUSH && own > 0 && own < rank;
      begin(role, { type: DuoQuan, id, defender: heroSide(rival), isShort });
      challenges.use(role);
      role.state.arena.aim = rank;
      countDeed(role, DEED.ARENA);
    },
  },

  battles: {
    [DuoQuan]: {
      end(role, { id, won }) {
        const before = ladder.rankOf(role);
        const rival = role.world.findRole(id);
        const { aim } = role.state.arena;
        const place = ladder.rankOf(rival);
        // He has won a better place meanwhile, for which nobody has fought him, or somebody else has taken the one that he had.
        const hasMoved = place < aim || (aim < before && place > before);
        if (won && hasMoved) comeTooLate(role, challenges, HAS_MOVED);
        else if (won) takePlace(role, rival);
        const now = ladder.rankOf(role);
        rise(role, before, now);
        return {
          gains: [
            [RANK, now],
            [PRESTIGE, won ? 60 : 20],
          ],
        };
      },
    },
  },
} satisfies Feature;
