/**
 * Between players of the same strength it doesn't matter who attacks, wherever they meet and whoever stands in their line-ups; and whoever
 * is clearly stronger wins.
 */
import { expect, test } from 'vitest';
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import type { Replies } from '#data/messages/Messages';
import { meetings } from '#tests/battles/meetings';
import { someSeeds } from '#tests/battles/someSeeds';
import type { AnyPlayer } from '#tests/server/AnyPlayer';
import { campaign, playTogether } from '#tests/server/together';
import { heroes, type Role as Kind } from '../../data/tables/hero/heroes.ts';
import { ladder } from '../../server/arena/arena.ts';
import { Contest } from '../../server/arena/Contest.ts';
import { fight } from '../../server/battle/Battlefield.ts';
import type { BattleSide } from '../../server/battle/BattleKind.ts';
import { heroSide, strengthened } from '../../server/battle/BattleSides.ts';
import { grownRoster } from '../../server/hero/heroes.ts';

const ID = ServerConst.MESSAGE_ID;
const { AncientBattle, DuoQuan, PALACE_PVP, YuanGu_gong } = BattleConst.BATTLE_TYPE;
const { MO_JIE, SHEN_JIE } = GameConst.REALM;
const { EXPEL, FIGHTER, POST } = ArenaConst.MAP_ACT;
const HOME = 8;
const RANK = 20;
const FLOOR = 10;

/**
 * A way for two players to meet: now is the time of the world, where the usual one does not do,
 * come brings both into the state in which the attack is possible, and attack sends the request
 * that starts the battle.
 */
interface Place {
  now?: { weekday: number; time: string };
  come?(attacker: AnyPlayer, defender: AnyPlayer): void;
  attack(attacker: AnyPlayer, defender: number): unknown;
}

const operate = (type: number) => (attacker: AnyPlayer, id: number) =>
  attacker.ask(ID.CS_UNIVERSE_OPERATE, { type, id, value: 0 });

const places: Record<string, Place> = {
  'the ladder': {
    // Puts the defender on rank 20 (index 19) and then the attacker on rank 25 (index 24), each by
    // overtaking whoever stands there. The request below names the defender together with his
    // rank.
    come({ role }, { role: other }) {
      for (const [i, one] of [other, role].entries()) {
        ladder.set(one, 0);
        ladder.overtake(
          one,
          role.world.findRole(ladder.entries(role.world, HOME)[RANK + 5 * i - 1]?.role ?? 0),
        );
      }
      // The attacker also needs the defender among his rivals.
      role.state.arena.rivals = [other.state.id];
    },
    attack: (attacker, id) => attacker.ask(ID.CS_CARBON_ARENA_FIGHT, { id, rank: RANK, kind: 0 }),
  },
  'the sky arena': {
    come({ role }, { role: { state } }) {
      role.state.skyArena.rivals = [{ role: state.id, state: ArenaConst.RIVAL.OPEN }];
    },
    attack: (attacker, id) => attacker.ask(ID.CS_ARENA_CHALLENGE, { id }),
  },
  'a seat of the contest': {
    now: { weekday: 1, time: '10:30' },
    // The defender takes seat 7, the very one that is attacked below. The request names the seat
    // and not the player.
    come: (_, { role }) => void Contest.of(role.world, HOME).take(role, 7),
    attack: attacker => attacker.ask(ID.CS_CROSS_TESTCHALLEN, { pos: 7 }),
  },
  'the war across the servers': {
    come({ role }, { role: { state } }) {
      role.state.crossWar.match = state.id;
    },
    attack: (attacker, id) => campaign(attacker, AncientBattle, id),
  },
  'the record of a floor': {
    // The defender holds the record of floor 10 on this server; the request gives only the floor,
    // so his id is not needed.
    come(_, { role }) {
      role.world.state.towerHolders = { [HOME]: { [FLOOR]: role.state.id } };
    },
    attack: attacker => attacker.ask(ID.CS_CARBON_TOWER_CHALLENGE, { challengePos: FLOOR }),
  },
  'a post': {
    // The defender holds post 1 of the realm, and the attacker has to be on the same map.
    come({ role }, { role: { state } }) {
      role.world.state.mapPosts = { [SHEN_JIE]: { 1: state.id } };
      role.state.worldMap.mapId = SHEN_JIE;
    },
    attack: operate(POST),
  },
  'a world map': {
    // Both stand on the same map, the only thing this attack needs beforehand.
    come(...players) {
      for (const { role } of players) role.state.worldMap.mapId = MO_JIE;
    },
    attack: operate(EXPEL),
  },
  'the cores': { ...meetings.cores, attack: operate(FIGHTER) },
  'the palace': { ...meetings.palace, attack: (attacker, id) => campaign(attacker, PALACE_PVP, id) },
  'the guild battle': {
    ...meetings.guildBattle,
    attack: (attacker, id) => attacker.ask(ID.CS_CHALLENGE_PLAYER, { id }),
  },
  'a relic site': { ...meetings.relicSite, attack: (attacker, id) => campaign(attacker, YuanGu_gong, id) },
};

type Side = Replies[typeof ID.SC_BATTLE_DATA]['attacker'];
const { ATT_P, HP } = HeroConst.ATTR;

/** How far the attack and the health of a side go together. */
function mightOf({ waves }: Side): number {
  const attrs = waves.flatMap(({ heros }) => heros).flatMap(hero => hero.attrs);
  const sum = (attr: number) => attrs.reduce((all, { type, value }) => all + (type === attr ? value : 0), 0);
  // Sums over all heroes of all waves, multiplied: twice the attack with half the health gives the
  // same might.
  return sum(ATT_P) * sum(HP);
}

/** What comes along. */
const company = ({ beastGrade, pets, waves }: Side) => ({
  beastGrade,
  pets,
  buffs: waves.map(({ heros }) => heros.map(({ buffListB }) => buffListB)),
});

test.each(Object.entries(places))('%s gives neither of them more', (_, place) => {
  // A place without a time of its own is visited on weekday 3 at 10:00.
  const { attack, come, now = { weekday: 3, time: '10:00' } } = place;
  const { players } = playTogether(2, now);
  const [attacker, defender] = players as [AnyPlayer, AnyPlayer];
  // Has to happen before the attack, which the server would otherwise have no reason to allow.
  come?.(attacker, defender);
  attack(attacker, defender.role.state.id);
  const [data] = attacker.told(ID.SC_BATTLE_DATA);
  // A place that starts no battle has to fail with a plain reason, not with an error on missing
  // data.
  if (!data) throw new Error('Nobody fights');
  // Beast, pets and buffs have to be the same to the last one, while might may differ a little:
  // close to 1 with one digit means less than 0.05 away.
  expect(company(data.attacker)).toEqual(company(data.defender));
  expect(mightOf(data.attacker) / mightOf(data.defender)).toBeCloseTo(1, 1);
});

/**
 * One world without players for all line-ups below; its residents lend their heroes.
 */
const { world } = playTogether(0, { weekday: 3, time: '10:00' });

/** Heroes of these kinds beside the own character, as far as their player. */
function lineUp(level: number, kinds: readonly Kind[]): BattleSide {
  // Takes the first resident less than five levels away, so the heroes are grown to his level and
  // not quite to the one asked for.
  const role = world.roles.find(
    ({ isResident, state }) => isResident && Math.abs(state.player.level - level) < 5,
  );
  if (!role) throw new Error(`Nobody is near level ${level}`);
  const companions = kinds.map((kind, i) => {
    const fitting = heroes.filter(hero => hero.role === kind && hero.quality > 4);
    // Starts again from the first hero when a line-up asks for more of a kind than there are, so
    // the same hero can stand there twice.
    return fitting[i % fitting.length]?.id ?? 0;
  });
  // Overwrites the heroes of the resident in the shared world. Calls with the same level find the
  // same resident, so the side has to be built right here, before the next line-up replaces them.
  role.state.heroes = grownRoster(role.state.player.level, companions);
  return heroSide(role);
}

const FIGHTS = 200;
const SOME_SEEDS = someSeeds(FIGHTS);

const line = (kind: Kind) => [kind, kind, kind, kind, kind] as const;
const lineUps: readonly (readonly Kind[])[] = [
  line('fighter'),
  line('guard'),
  line('healer'),
  ['guard', 'fighter', 'fighter', 'helper', 'healer'],
  ['guard', 'guard', 'healer', 'healer', 'healer'],
];

/**
 * One fight for each seed, all of the same type, so that only the sides and the chances differ. A
 * report counts as won when the attacker has won.
 */
const fights = (attacker: BattleSide, defender: BattleSide, seeds: readonly number[]) =>
  seeds.map(seed => fight({ type: DuoQuan, attacker, defender, seed }).report);
const winsOf = (reports: ReturnType<typeof fights>): number =>
  reports.filter(({ won }) => won).length / reports.length;

test.each(lineUps)('equals win half of their fights, within a minute: %s, %s, %s, %s, %s', (...kinds) => {
  const side = lineUp(90, kinds);
  const reports = fights(side, side, SOME_SEEDS);
  // The side fights itself, so only attacking or defending could favour one of them. Chance alone
  // spreads the share of 200 fights by about 0.035 around one half; the limits are a little more
  // than twice that away and allow 85 to 115 victories.
  expect(winsOf(reports)).toBeGreaterThan(0.42);
  expect(winsOf(reports)).toBeLessThan(0.58);
  // The longest fight counts, not the average.
  expect(Math.max(...reports.map(({ time }) => time))).toBeLessThan(MINUTE);
});

test('whoever is a quarter stronger wins', () => {
  const sides = lineUps.map(kinds => lineUp(90, kinds));
  // The first 50 seeds are enough here, since the outcome is far clearer than between equals.
  const seeds = SOME_SEEDS.slice(0, FIGHTS / 4);
  const won = sides.flatMap(side => {
    const stronger = strengthened(side, 1.25);
    // The stronger side attacks once and defends once. In the second case the attacker's victories
    // are its defeats, hence 1 minus their share.
    return [winsOf(fights(stronger, side, seeds)), 1 - winsOf(fights(side, stronger, seeds))];
  });
  // The average of ten shares, two for each of the five line-ups. Out of 500 fights the stronger
  // side may lose fewer than 25, but a single line-up may do worse than the rest.
  expect(won.reduce((sum, share) => sum + share, 0) / won.length).toBeGreaterThan(0.95);
});
