/** Two players fight for one thing at the same time, and both win. The first one has it; the second one reads so, and has lost nothing. */
import { expect, test } from 'vitest';
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import type { AnyPlayer } from '#tests/server/AnyPlayer';
import { campaign, playTogether } from '#tests/server/together';
import { tables } from '../../data/tables/fuben/relicSites.ts';
import { UPPER_FLOOR } from '../../rules/palaceFloors.ts';
import { ladder } from '../../server/arena/arena.ts';
import { Contest } from '../../server/arena/Contest.ts';
import { goTo, guestOf } from '../../server/palace/PalaceFloors.ts';
import { Deed } from '../../server/universe/MapPeople.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
const { PALACE_PVP, Union_Mijing, YuanGu_gong } = BattleConst.BATTLE_TYPE;
const { MO_JIE, SHEN_JIE } = GameConst.REALM;
const HOME = 8;

/**
 * The test runs an entry in this order: `prepare` once, then `fight` for both players, then `win`
 * for both, and `has` at the very end. So `has` has to tell the winner from the loser by what is
 * left after both battles.
 */
interface Prize {
  now: { weekday: number; time: string };
  /** `holder` has what the others want. */
  prepare?(holder: AnyPlayer, others: readonly AnyPlayer[]): void;
  /** Gives the code of a refusal. */
  fight(player: AnyPlayer, holder: Role): number | undefined;
  /** What the winner has of it. */
  has(role: Role): unknown;
}

const prizes: Record<string, Prize> = {
  'a place on the ladder': {
    now: { weekday: 3, time: '10:00' },
    prepare({ role: holder }, others) {
      const { world } = holder;
      // Ranks count from 1 and entries from 0. The ladder is read anew at every call, so a rank
      // means whoever stands there after the moves made so far.
      const at = (rank: number) => world.findRole(ladder.entries(world, HOME)[rank - 1]?.role ?? 0);
      // The holder falls below the second one, who would gain nothing by him.
      const ranked = [holder, ...others.map(({ role }) => role).reverse()];
      // The order is holder, second, first, which puts them on ranks 20, 25 and 30. When the first
      // one beats the holder, these two swap 20 and 30, and the second one on 25 already stands
      // above the man he is fighting.
      for (const [i, role] of ranked.entries()) {
        ladder.set(role, 0);
        ladder.overtake(role, at(20 + 5 * i));
        // The fight names the holder's id, so he has to be among the rivals.
        role.state.arena.rivals = [holder.state.id];
      }
    },
    fight: (player, { state }) => player.ask(ID.CS_CARBON_ARENA_FIGHT, { id: state.id, rank: 20, kind: 0 }),
    has: role => ladder.rankOf(role) === 20,
  },
  'a seat of the contest': {
    now: { weekday: 1, time: '10:30' },
    prepare: ({ role }) => void Contest.of(role.world, HOME).take(role, 7),
    fight: player => player.ask(ID.CS_CROSS_TESTCHALLEN, { pos: 7 }),
    // Position 7 is index 6, as positions count from 1.
    has: ({ state, world }) => Contest.of(world, HOME).seatsOf(HOME)[6] === state.id,
  },
  'the record of a floor': {
    now: { weekday: 3, time: '10:00' },
    prepare({ role }) {
      role.world.state.towerHolders = { [HOME]: { 10: role.state.id } };
    },
    fight: player => player.ask(ID.CS_CARBON_TOWER_CHALLENGE, { challengePos: 10 }),
    has: ({ state, world }) => world.state.towerHolders?.[HOME]?.[10] === state.id,
  },
  'a post': {
    now: { weekday: 3, time: '10:00' },
    prepare({ role }, others) {
      role.world.state.mapPosts = { [SHEN_JIE]: { 1: role.state.id } };
      // The two who fight are put on the map of the post; the holder is left where he is.
      for (const { role: other } of others) other.state.worldMap.mapId = SHEN_JIE;
    },
    fight(player, { state }) {
      player.ask(ID.CS_UNIVERSE_OPERATE, { type: ArenaConst.MAP_ACT.POST, id: state.id, value: 0 });
      // A refusal comes as a tip here and not as the answer to the request, whose own result is
      // dropped. Without a tip this gives undefined, which the test takes for a fight that has
      // begun.
      return player.told(ID.SC_UNIVERSE_TIP)[0]?.result;
    },
    has: ({ state, world }) => world.state.mapPosts?.[SHEN_JIE]?.[1] === state.id,
  },
  'the ground of a world map': {
    now: { weekday: 3, time: '10:00' },
    prepare(...[holder, others]) {
      for (const { role } of [holder, ...others]) role.state.worldMap.mapId = MO_JIE;
    },
    fight(player, { state }) {
      player.ask(ID.CS_UNIVERSE_OPERATE, { type: ArenaConst.MAP_ACT.EXPEL, id: state.id, value: 0 });
      return player.told(ID.SC_UNIVERSE_TIP)[0]?.result;
    },
    // Nothing changes hands on the map, so the log has to show who won. Before there is any log
    // this gives false.
    has: ({ state, world }) =>
      Boolean(
        world.state.worldMaps?.log.some(
          ({ actorName, kind }) => kind === Deed.EXPEL && actorName.includes(state.name),
        ),
      ),
  },
  'a rebel of the guild': {
    now: { weekday: 3, time: '10:00' },
    fight: player => campaign(player, Union_Mijing, 1),
    // The day's count stands for the prize: it has gone up for the winner and must still be 0 for
    // the loser.
    has: ({ state }) => (state.dayCounts.unionRebels?.used ?? 0) > 0,
  },
  'the last of a relic site': {
    now: { weekday: 3, time: '10:00' },
    prepare({ role }) {
      const at = role.world.clock.now;
      // One robbery fewer than the table allows, so that the first victory takes the last one.
      // With 5 in the table there would be 4 here. They are put down to the holder himself, so
      // neither of the two has robbed the site before.
      const robberies = Array.from({ length: (tables.GOLD_MINE_FIG[3]?.value ?? 0) - 1 }, () => ({
        at,
        by: role.state.id,
        won: true,
      }));
      role.state.relicSites.site = { kind: 3, endsAt: at + 30 * MINUTE, attacks: robberies };
    },
    fight: (player, { state }) => campaign(player, YuanGu_gong, state.id),
    has: ({ state }) => (state.dayCounts.relicAttacks?.used ?? 0) > 0,
  },
  'somebody in the palace': {
    now: { weekday: 6, time: '19:05' },
    prepare(holder, others) {
      for (const player of [holder, ...others]) {
        player.ask(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
        const guest = guestOf(player.role);
        // Entering makes the guest, so the way up comes after it.
        if (guest) goTo(player.role.world, guest, UPPER_FLOOR);
      }
    },
    fight: (player, { state }) => campaign(player, PALACE_PVP, state.id),
    has: role => (guestOf(role)?.wins ?? 0) > 0,
  },
};

/** Gives what the result shows, and what else the player reads. */
function win(player: AnyPlayer) {
  const { fought } = player.role.state.battle;
  if (!fought) throw new Error('Nobody fights');
  // He has seen the end by now.
  Object.assign(fought, { won: true, begun: 0 });
  // The key has to be that of the battle under way, and is read from the role's own state.
  const tip = player.ask(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey: fought.key, round: 0, time: 0 });
  return { tip, result: player.told(ID.SC_BATTLE_RESULT)[0] };
}

const IS_TOO_LATE = [4152, 4252];
/**
 * Adds up the day's counters whatever they count, so that one check suits every prize: counters of
 * 2 and 1 give 3.
 */
const attemptsOf = ({ state }: Role): number =>
  Object.values(state.dayCounts).reduce((sum, count) => sum + (count?.used ?? 0), 0);

test.each(Object.entries(prizes))('%s', (_, { fight, has, now, prepare }) => {
  const { players } = playTogether(3, now);
  const [first, second, holder] = players as [AnyPlayer, AnyPlayer, AnyPlayer];
  prepare?.(holder, [first, second]);
  // Counted after `prepare` and before the fight, so that just the fight itself can change it.
  const attempts = attemptsOf(second.role);
  // Both battles begin before either ends. If the first one won before the second one began, the
  // second would meet a prize already taken.
  expect([first, second].map(player => fight(player, holder.role))).toEqual([undefined, undefined]);
  expect(win(first).tip).toBeUndefined();
  const { result, tip } = win(second);
  // Asked after both have won, so a second victory that took the prize from the first one would
  // show here.
  expect([has(first.role), has(second.role)]).toEqual([true, false]);
  expect(IS_TOO_LATE).toContain(tip);
  // The attempt must have cost the second one nothing in the end.
  expect(attemptsOf(second.role)).toBe(attempts);
  // He still gets a result to look at; without one this is undefined and fails.
  expect(result?.result).toBe(0);
});
