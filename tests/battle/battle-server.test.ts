/** Battles that any feature begins on the server: who fights, what is counted, and what the end brings. */
import { expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { serveVeteran } from '#tests/server/serveVeteran';
import { fight } from '../../server/battle/Battlefield.ts';
import type { BattleKinds, Outcome } from '../../server/battle/BattleKind.ts';
import { heroSide, inWaves, monsterSide, teamSide, withHealth } from '../../server/battle/BattleSides.ts';
import { begin, replay } from '../../server/battle/battle.ts';
import { newHero } from '../../server/hero/HeroRoster.ts';
import type { Role } from '../../server/world/Role.ts';

const { BATTLE_TYPE } = BattleConst;
const { HP } = HeroConst.ATTR;
const ID = ServerConst.MESSAGE_ID;
const JADE = 1001;

/**
 * One server, one player and one world serve the whole file, so whatever a test leaves in the bag
 * or the features is still there for the tests after it.
 */
const { server, player } = await serveVeteran();
let role: Role;
let weak: Role;

role = server.world.rolesOf('veteran')[0] as Role;
/**
 * Comparing the state objects keeps the player's own role out; filter also returns a new array, so
 * the sort below does not reorder the world's roles.
 */
const neighbours = server.world.roles.filter(({ state }) => state.server === 8 && state !== role.state);
weak = neighbours.sort((a, b) => a.state.player.level - b.state.player.level)[0] as Role;

const monsters = (strength: number) => monsterSide(1, strength);
/**
 * Gives one entry for each fighter in heros over all waves, leaving out standbys; the entry is
 * undefined if a fighter has no HP attribute.
 */
const healthOf = (side: ReturnType<typeof monsters>) =>
  side.waves.flatMap(({ heros }) => heros.map(({ attrs }) => attrs.find(({ type }) => type === HP)?.value));

test('the strong win against all waves, whoever watches', () => {
  const defender = inWaves(monsters(1), monsters(1), monsters(1));
  const { report } = fight({ type: BATTLE_TYPE.Tower, attacker: heroSide(role), defender });
  expect(report).toMatchObject({ won: true, waves: 3, attacker: { losses: 0 } });
  expect(report.rounds).toBeGreaterThanOrEqual(3);
  expect(report.defender).toMatchObject({ survivors: [], losses: healthOf(defender).length });
  // The roles are swapped here: the weakest neighbour attacks the veteran, so won is false because
  // it tells the attacker's result.
  const other = fight({ type: BATTLE_TYPE.Arena, attacker: heroSide(weak), defender: heroSide(role) });
  expect(other.report).toMatchObject({ won: false, attacker: { survivors: [] } });
});

test.each([BATTLE_TYPE.Arena, BATTLE_TYPE.Universe])(
  'a boss keeps its wounds from fight to fight, also where fighters have more health (type %i)',
  type => {
    const fresh = monsters(1e6);
    const [boss] = fresh.waves[0]?.heros ?? [];
    if (!boss) throw new Error('The group has nobody');
    // With a single wave of one fighter and no standbys, survivors[0] can only be the boss. It
    // keeps its id, which withHealth uses as the key.
    const alone = { ...fresh, waves: [{ heros: [boss], standbys: [] }] };
    const attacker = heroSide(role);
    // Returns the health the boss has left, or 0 when nobody of the defence survives.
    const left = (defender: typeof fresh) =>
      fight({ type, attacker, defender, timeLimit: 60 }).report.defender.survivors[0]?.health ?? 0;
    const once = left(alone);
    // The second fight starts from what the first one left. If withHealth were ignored, the boss
    // would start full again and twice would not fall below once.
    const twice = left(withHealth(alone, { [boss.id]: once }));
    expect(once).toBeLessThan(healthOf(alone)[0] ?? 0);
    expect(twice).toBeLessThan(once);
    expect(left(withHealth(alone, { [boss.id]: 1 }))).toBe(0);
  },
);

test('heroes of a garrison fight on their own places, and the fallen stay away', () => {
  const team = [newHero(91, 55_021, { level: 200 }), newHero(92, 55_006, { level: 200 })];
  const garrison = teamSide(
    role,
    team.map((hero, i) => ({ hero, slot: 4 + i })),
  );
  // The key is the second argument of newHero, not the first: 55021 stands on slot 4 and enters
  // with no health, so only 55006 on slot 5 is left to fight.
  const attacker = withHealth(garrison, { 55021: 0 });
  const { report } = fight({ type: BATTLE_TYPE.Tower, attacker, defender: monsters(0.01) });
  expect(report.attacker.survivors.map(({ pos, id }) => [pos, id])).toEqual([[5, 55_006]]);
  // A hero who was already down before the fight is not counted as a loss of this fight.
  expect(report.attacker.losses).toBe(0);
});

test('the end brings what the feature says, and a replay nothing', async () => {
  const seen: unknown[] = [];
  const outcome: Outcome = { gains: [[JADE, 5]], extraRewards: [[JADE, 2]], extraValues: [7, 8] };
  const kinds: BattleKinds = {
    [BATTLE_TYPE.Tower]: {
      end(_, { id, won, rounds }) {
        seen.push([id, won, rounds > 0]);
        return outcome;
      },
    },
  };
  // Only the Tower entry is replaced, the other kinds stay. The change is made on the shared
  // features object and is not undone after the test.
  Object.assign(server.world.features, { battles: { ...server.world.features.battles, ...kinds } });
  const before = role.state.bag[JADE] ?? 0;

  const plan = { type: BATTLE_TYPE.Tower, id: 12, defender: monsters(0.01) };
  begin(role, plan);
  // The battle data has to be read first, because the client's end message must carry the
  // battleKey from it; the result is awaited only after that message is sent.
  const report = async () => {
    const { battleKey, targetId } = await player.next(ID.SC_BATTLE_DATA);
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 1, battleKey, round: 0, time: 0 });
    expect(targetId).toBe(12);
    return player.next(ID.SC_BATTLE_RESULT);
  };
  const result = { result: 0, type: BATTLE_TYPE.Tower };
  const [gain, extra] = [
    { itemId: JADE, count: 5 },
    { itemId: JADE, count: 2 },
  ];
  expect(await report()).toMatchObject({
    ...result,
    rewards: [gain],
    extraRewards: [extra],
    extraValues: [7, 8],
  });
  // The replay has the same type and id as the plan, so the Tower end above would run again if
  // replays were settled like real battles.
  replay(role, fight({ ...plan, attacker: heroSide(role) }));
  expect(await report()).toMatchObject({ ...result, rewards: [], extraRewards: [], extraValues: [] });
  // One entry after two reports shows that end ran for the battle from begin and not for the
  // replay.
  expect(seen).toEqual([[12, true, true]]);
  // Gains and extra rewards both reach the bag, 5 + 2 = 7, and the replay adds nothing to them.
  expect(role.state.bag[JADE]).toBe(before + 7);
});

test('what no client reports is settled as it begins', async () => {
  begin(role, { type: BATTLE_TYPE.Boss, id: 1, defender: monsters(0.01) });
  // No end message is sent in this test, yet the result follows the battle data directly.
  await player.next(ID.SC_BATTLE_DATA);
  expect(await player.next(ID.SC_BATTLE_RESULT)).toMatchObject({ result: 0, type: BATTLE_TYPE.Boss });
  expect(role.state.battle.fought).toBeNull();
});

test('an opponent is told by name and look', async () => {
  const { id, name } = weak.state;
  await player.send(ID.CS_BATTLE_GET_DEF_HERO, { id, battleType: BATTLE_TYPE.Arena, serverId: 0 });
  const { list } = await player.next(ID.SC_BATTLE_DEF_HERO);
  // The list follows the order of the opponent's field, one entry for each place.
  expect(list.map(({ pos }) => pos)).toEqual(weak.state.heroes.field);
  expect(list[0]).toMatchObject({ roleId: id, name, appearanceId: -1 });
});
