/** Whoever is attacked and wins hears at once who it was and what it has brought, in his open window as well. */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import type { StoneStationUI } from '#game/view/fuben/mine/StoneStationUI';
import { meetings } from '#tests/battles/meetings';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { campaign, playTogether } from '#tests/server/together';
import { fieldOf } from '../../server/invasion/InvasionField.ts';
import { warOn } from '../../server/union/UnionWar.ts';
import { copyOf } from '../../server/world/store/CopyOf.ts';

const ID = ServerConst.MESSAGE_ID;
const { PALACE_PVP, YuanGu_gong } = BattleConst.BATTLE_TYPE;
const { PLANES } = GameConst.REALM;
const { ENTER } = ArenaConst.MAP_SWITCH;
const { READY } = CommonConst.REWARD_STATE;
const HOME = 8;
/**
 * The mine takes this number twice, as the cityId that both enter and as the stationKind of the
 * attack, so it has to be the same in both.
 */
const STATION = 5;

/** The attacker has seen that he is beaten. */
function lose(player: AnyPlayer): void {
  // The fight must already have begun, or there is nothing to lose. Its record is rewritten before
  // the report goes out: `won: false` decides the outcome, no attacker survives, and `begun: 0`
  // puts the start so far back that the report doesn't come too early to count. The `result: 1`
  // agrees with that, and the key names this very battle.
  const { fought } = player.role.state.battle;
  if (!fought) throw new Error('Nobody fights');
  Object.assign(fought, { won: false, begun: 0, attacker: { ...fought.attacker, survivors: [] } });
  player.ask(ID.CS_BATTLE_END_RESULT, { result: 1, battleKey: fought.key, round: 0, time: 0 });
}

/**
 * One way to be attacked while out. `now` is the time at which the two players start, `come`
 * brings both to the spot, and `attack` has to leave the attacker beaten. `credit` must occur in
 * the words that the defender hears. `shows` and `shown` go together: a place without them
 * compares undefined with undefined.
 */
interface Place {
  now: { weekday: number; time: string };
  come(attacker: AnyPlayer, defender: AnyPlayer): void;
  attack(attacker: AnyPlayer, defender: number): void;
  credit: string;
  /** What the defender's screen is told. */
  shows?(defender: AnyPlayer): unknown;
  shown?: unknown;
}

const places: Record<string, Place> = {
  'the cores': {
    ...meetings.cores,
    come(attacker, defender) {
      meetings.cores.come(attacker, defender);
      // Two defences are counted beforehand, so the single one of this test is enough to make a
      // task ready to be claimed. It comes after the shared meeting, which sets the two players
      // up.
      defender.role.state.invasion.deeds.defence = 2;
    },
    attack(attacker, id) {
      attacker.ask(ID.CS_UNIVERSE_OPERATE, { type: ArenaConst.MAP_ACT.FIGHTER, id, value: 0 });
      lose(attacker);
    },
    credit: '战功+20',
    // The last task message counts. If none has come since the attack began, this is undefined and
    // not true, and the test fails.
    shows: defender => defender.told(ID.SC_ALIEN_TASK_INFO).at(-1)?.flags.includes(READY),
    shown: true,
  },
  'the palace': {
    ...meetings.palace,
    attack(attacker, id) {
      campaign(attacker, PALACE_PVP, id);
      lose(attacker);
    },
    credit: '积分+30',
    shows: defender => defender.told(ID.SC_PALACE_SELF_INFO).at(-1)?.score,
    shown: 30,
  },
  'the guild battle': {
    ...meetings.guildBattle,
    attack(attacker, id) {
      attacker.ask(ID.CS_CHALLENGE_PLAYER, { id });
      const { fights } = warOn(attacker.role.world, HOME);
      // The war keeps its own record of the fight beside the one in the attacker's battle state.
      // Both are set to lost, and this one first, because `lose` sends the report that settles the
      // matter.
      const fight = fights.find(one => one.defender === id);
      if (fight) fight.won = false;
      lose(attacker);
    },
    credit: '积分+20',
    shows: defender => defender.told(ID.SC_RECEIVE_BTL_INFO).at(-1)?.score,
    shown: 20,
  },
  'the mine': {
    now: { weekday: 3, time: '10:00' },
    come(attacker, defender) {
      // The defender goes first and so already holds his place when the attacker arrives.
      for (const player of [defender, attacker]) {
        player.role.state.fame = { guild: '', position: 0 };
        player.ask(ID.CS_CARBON_STONE_STATION_INFO, { cityId: STATION });
        player.ask(ID.CS_CARBON_STONE_STATION_ENTER, { cityId: STATION });
      }
      const { heroes } = attacker.role.state;
      // With a single hero left the attacker really is beaten. That is needed here, since the
      // mine's attack doesn't go through `lose`.
      heroes.lineup = heroes.lineup.slice(0, 1);
    },
    // The second argument is the defender's role id, which the mine takes as the stationId. One
    // request both begins and settles this fight; `void` drops its answer.
    attack: (attacker, stationId) =>
      void attacker.ask(ID.CS_CARBON_STONE_FIGHT, { stationId, stationKind: STATION, count: 1 }),
    credit: '',
    // The window must list the attacker among the holders, though he was beaten. His name only has
    // to be contained in the one shown.
    shows: defender =>
      defender
        .told(ID.SC_CARBON_STONE_STATION_INFO)
        .at(-1)
        ?.holders.some(({ name }) => name.includes('甲一')),
    shown: true,
  },
  'a relic site': {
    ...meetings.relicSite,
    attack(attacker, id) {
      campaign(attacker, YuanGu_gong, id);
      lose(attacker);
    },
    credit: '×30',
  },
};

test.each(Object.entries(places))('%s', (_, { attack, come, credit, now, shown, shows }) => {
  const { players } = playTogether(2, now);
  const [attacker, defender] = players as [AnyPlayer, AnyPlayer];
  come(attacker, defender);
  // What was heard on the way there is forgotten, so everything checked below was caused by the
  // attack alone.
  defender.heard = [];
  attack(attacker, defender.role.state.id);
  const said = defender.told(ID.SC_SYS_ERROR).at(-1)?.args[0];
  // The attacker's name has to stand before the words about his defeat, both in the last system
  // message.
  expect(said).toMatch(/甲一.*被你击退/);
  expect(said).toContain(credit);
  expect(shows?.(defender)).toEqual(shown);
});

test('a core that is carried off is news for all who stand there', () => {
  const { players, world } = playTogether(3, { weekday: 2, time: '20:01' });
  const [attacker, mate, defender] = players as [AnyPlayer, AnyPlayer, AnyPlayer];
  places['the cores']?.come(attacker, defender);
  // The defender takes part in both meetings, so that all three stand on the same map in the end.
  places['the cores']?.come(mate, defender);
  attacker.ask(ID.CS_ALIEN_CROSS_PLENAS, { center_id: 1 });
  attacker.ask(ID.CS_ALIEN_CROSS_MAP, { mapId: PLANES, type: ENTER });
  const core = fieldOf(world).cores[0];
  // With one point of health left, a single operation is enough to take the core. The first in the
  // list is the one asked for below as id 1.
  if (core) core.health = 1;
  for (const player of players) player.heard = [];
  attacker.ask(ID.CS_UNIVERSE_OPERATE, { type: ArenaConst.MAP_ACT.CORE, id: 1, value: 0 });
  // The answers stand in the order of the players: the attacker reads of his own prize, his mate
  // reads the news with his name, and for the defender only the beginning of the news is checked.
  const said = players.map(player => player.told(ID.SC_SYS_ERROR).at(-1)?.args[0]);
  const news = '青龙位面灵核已被白虎位面的';
  expect(said).toEqual(['你夺下了青龙位面灵核，战功+100', `${news}甲一夺走`, expect.stringContaining(news)]);
});

test('whoever looks at his station of the mine sees who comes and attacks', async () => {
  const { game, role, settle, world } = await startInWorld({ windows });
  // The other role is made from the player's state but without the id, as it has to be somebody
  // else. The id is kept to find the player's own row later.
  const { id, ...state } = copyOf(role.state);
  const fame = { guild: '', position: 0 };
  const other = new AnyPlayer(world, world.createRole({ ...state, account: 'other', name: '乙二', fame }));
  // Cut only after the other role was made from the full lineup, so just the player at the window
  // is weakened.
  role.state.heroes.lineup = role.state.heroes.lineup.slice(0, 1);
  GameGlobal.viewer.open('CARBON_STONE_STATION', STATION);
  const station = GameGlobal.viewer.getView('CARBON_STONE_STATION') as StoneStationUI;
  await settle();
  game.tap(station.occupyBtn);
  await settle();
  // Read anew at each call, because the list changes while the window stays open.
  const rows = () => station.holderScroller.holderList.items as readonly { roleId: number; stoneA: number }[];
  // A missing row counts as 0, so the player must have occupied his place before `before` is
  // taken; otherwise there is nothing that could fall.
  const vigour = () => rows().find(({ roleId }) => roleId === id)?.stoneA ?? 0;
  const before = vigour();
  // Nothing is asked from the open window between here and the checks: what it shows has to come
  // by itself.
  other.ask(ID.CS_CARBON_STONE_STATION_ENTER, { cityId: STATION });
  await settle();
  expect(rows().map(({ roleId }) => roleId)).toContain(other.role.state.id);
  other.ask(ID.CS_CARBON_STONE_FIGHT, { stationId: id, stationKind: STATION, count: 1 });
  await settle();
  expect(vigour()).toBeLessThan(before);
  expect(game.tips().at(-1)).toMatch(/乙二袭扰了你驻守的.*精力剩余/);
});
