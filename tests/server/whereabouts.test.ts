/**
 * Where several players are at once, a player's screen and the server agree on whether he stands there, whatever becomes of his line.
 * Nobody touches him while he is away, and a minute later he stands there no more.
 */
import { expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arenaCtrl, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE, SECOND, weekdayOf } from '#data/const/time';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { when } from '#tests/bench/when';
import { AnyPlayer } from '#tests/server/AnyPlayer';
import { MemoryStore } from '#tests/server/MemoryStore';
import { roomOf } from '../../server/fuben/TeamRooms.ts';
import { teamDungeon } from '../../server/fuben/teamDungeon.ts';
import { invasion } from '../../server/invasion/invasion.ts';
import { devilPalace } from '../../server/palace/devilPalace.ts';
import { type Guest, goTo, guestOf } from '../../server/palace/PalaceFloors.ts';
import { unionBattle } from '../../server/union/unionBattle.ts';
import { worldMaps } from '../../server/universe/worldMaps.ts';
import { Features } from '../../server/world/Features.ts';
import type { Place } from '../../server/world/people/Place.ts';
import type { Role } from '../../server/world/Role.ts';
import { copyOf } from '../../server/world/store/CopyOf.ts';
import { World } from '../../server/world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { PALACE_PVP } = BattleConst.BATTLE_TYPE;
const { PLANES, YAO_JIE } = GameConst.REALM;
const { ENTER } = ArenaConst.MAP_SWITCH;
const { FIGHTER, INVADER, ROB } = ArenaConst.MAP_ACT;
/** The veteran lives in the first centre, and others on a server of the second. */
const [HOME, ABROAD, FAR_SERVER] = [1, 2, 9];

/**
 * `place` is the server's view of who stands there and `window` the screen's; the test compares
 * these two. `enter` goes by the player's windows, while `follow` brings others by bare requests.
 */
interface Case {
  place: Place;
  window: ViewId;
  now: string;
  /** A minute before all have to go. */
  lastMinute?: string;
  /** Step by step, by what the windows ask for. */
  enter: readonly (() => void)[];
  /** Others come as well, to fight him or beside him. */
  follow(one: AnyPlayer, isFoe: boolean, role: Role): void;
  /** Whether it was refused; nothing where nobody fights the others. */
  attack?(foe: AnyPlayer, id: number): boolean;
  /**
   * Left out, foes come from the player's own server and differ from him by their guild.
   */
  foesServer?: number;
  /** Where he waits who has paid for more than this place. */
  waits?: ViewId;
}

/**
 * The guest has to exist already, so this comes after entering the palace.
 */
const upstairs = (role: Role) => goTo(role.world, guestOf(role) as Guest, 2);

/**
 * The cores are reached over the first map, so the order of the two requests matters. The windows
 * take the same two steps.
 */
const toCores = (one: AnyPlayer) => {
  one.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: YAO_JIE, type: ENTER });
  one.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: PLANES, type: ENTER });
};
/**
 * An invader chooses the centre first and goes to its cores then.
 */
const invade = (one: AnyPlayer, center_id: number) => {
  one.ask(ID.CS_ALIEN_CROSS_PLENAS, { center_id });
  one.ask(ID.CS_ALIEN_CROSS_MAP, { mapId: PLANES, type: ENTER });
};
/**
 * A refusal can come in two ways: as the answer to the request, or as a tip with a result above 0.
 * Either counts as refused.
 */
const operate = (type: number) => (foe: AnyPlayer, id: number) => {
  const refusal = foe.ask(ID.CS_UNIVERSE_OPERATE, { type, id, value: 0 });
  return refusal !== undefined || foe.told(ID.SC_UNIVERSE_TIP).some(({ result }) => result > 0);
};

const cases: Record<string, Case> = {
  'a field of the guild battle': {
    place: unionBattle.place,
    window: 'UNION_BATTLE_CHALLENGE_WIN',
    now: '2026-03-11T13:01:00',
    lastMinute: '13:29',
    enter: [
      () => {
        GameGlobal.viewer.open('UNION_BATTLE_VIEW');
        // The choice goes out as a message, so the view has to be open before it.
        tell(MessageConst.UNION_BATTLE_CHOOSE_FIELD, 1);
      },
    ],
    follow: one => void one.ask(ID.CS_JOIN_BTL, { id: 1 }),
    attack: (foe, id) => foe.ask(ID.CS_CHALLENGE_PLAYER, { id }) !== undefined,
  },
  'the palace of silence': {
    place: devilPalace.place,
    window: 'DEVIL_PALACE_UI',
    now: '2026-03-14T19:05:00',
    lastMinute: '19:59',
    enter: [() => GameGlobal.viewer.open('DEVIL_PALACE_ENTER_UI'), () => arenaCtrl().requestPalaceEnter()],
    follow(one, _, role) {
      one.ask(ID.CS_DEVIL_PALACE_ENTER_QUIT, {});
      // Both go up, the newcomer and the player whom he follows, so that they meet on one floor.
      for (const guest of [one.role, role]) upstairs(guest);
    },
    attack: (foe, id) =>
      foe.ask(ID.CS_BATTLE_CAMPAIGN, { type: PALACE_PVP, id, bossFlag: 0, autoFlag: 0 }) !== undefined,
  },
  'a world map': {
    place: worldMaps.place,
    window: 'UNIVERSE_WIN',
    now: '2026-03-11T10:00:00',
    enter: [() => arenaCtrl().requestMapSwitch(YAO_JIE, ENTER)],
    follow: one => void one.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: YAO_JIE, type: ENTER }),
    attack: operate(ROB),
  },
  'the own cores': {
    place: invasion.place,
    window: 'PLANES_INVASION_MAP_VIEW',
    now: '2026-03-10T20:01:00',
    lastMinute: '20:59',
    enter: [
      () => arenaCtrl().requestMapSwitch(YAO_JIE, ENTER),
      () => arenaCtrl().requestMapSwitch(PLANES, ENTER),
    ],
    // The player defends here: foes invade his centre, and others come to the cores from inside.
    // In the next case it is the other way round.
    follow: (one, isFoe) => (isFoe ? invade(one, HOME) : toCores(one)),
    attack: operate(FIGHTER),
    foesServer: FAR_SERVER,
  },
  'the cores of another centre': {
    place: invasion.place,
    window: 'PLANES_INVASION_MAP_VIEW',
    now: '2026-03-10T20:01:00',
    lastMinute: '20:59',
    enter: [
      () => arenaCtrl().requestJoinCentre(ABROAD),
      () => arenaCtrl().requestInvasionMapSwitch(PLANES, ENTER),
    ],
    follow: (one, isFoe) => (isFoe ? toCores(one) : invade(one, ABROAD)),
    attack: operate(INVADER),
    foesServer: FAR_SERVER,
    waits: 'ALIEN_INVASION_MAIN_VIEW',
  },
  'a team': {
    place: teamDungeon.place,
    window: 'TEAM_FUBEN_ROOM_UI',
    now: '2026-03-11T10:00:00',
    enter: [() => carbonCtrl().joinTeam(1, 1, CarbonConst.TEAM_JOIN.OPEN)],
    follow(one, _, role) {
      // The others need the number of the player's own room, so he has to be in it before they
      // come.
      const room = roomOf(role)?.id ?? 0;
      one.ask(ID.CS_ASK_TEAM_FUBEN_INFO, {
        chapter: 1,
        chapterLevel: 1,
        kind: CarbonConst.TEAM_JOIN.ROOM,
        room,
      });
    },
  },
};

test.each(Object.keys(cases))('%s', async name => {
  const { attack, enter, follow, foesServer, lastMinute, now, place, waits, window } = cases[name] as Case;
  const { game, loseLine, reload, role, settle, world } = await startInWorld({
    windows,
    frameTime: 250,
    now,
  });
  // The others are copies of the player, with all he has reached, so that no door is closed to
  // them. The id is left out, as each role needs its own.
  const { id, ...state } = copyOf(role.state);
  const bring = (account: string, isFoe: boolean) => {
    const foe = { fame: { guild: '醉梦轩', position: 4 }, server: foesServer ?? state.server };
    const one = new AnyPlayer(
      world,
      world.createRole({ ...state, account, name: account, ...(isFoe && foe) }),
    );
    follow(one, isFoe, role);
    // Makes sure that they have really arrived; otherwise a later refusal would prove nothing.
    expect(place.has(one.role)).toBe(true);
    return one;
  };
  const come = async () => {
    for (const step of enter) {
      step();
      // A step may depend on the answer to the one before, so the game runs on and the messages
      // are worked off in between.
      game.wait(500);
      await settle();
    }
  };
  // The server's answer first, then the screen's. Both have to be the same at every moment that is
  // noted.
  const stands = () => [place.has(role), GameGlobal.viewer.getView(window) !== undefined];
  const seen: Record<string, boolean[]> = {};

  await come();
  seen['as he comes'] = stands();
  const foe = bring('乙二', true);
  // Two others fight first, both present, and this isn't refused. So the refusals below come from
  // the player's absence and not from the place or the time.
  if (attack) expect(attack(bring('丙三', true), bring('丁四', false).role.state.id)).toBe(false);

  const absences = {
    'three seconds': () => loseLine(3000),
    'forty seconds': () => loseLine(40_000),
    'opening the game anew': reload,
    async 'two minutes'() {
      // The clock goes on and the world settles before he comes back, so his minute is over by
      // then.
      world.state.clock.ahead += 2 * MINUTE;
      world.agenda.settle();
      await reload();
    },
  };
  // The order counts: after the first three he still stands there, and the two minutes, which end
  // it, come last.
  for (const [how, pass] of Object.entries(absences)) {
    // Emptied just before he goes, so that what is heard afterwards comes from his going.
    foe.heard = [];
    // His line is gone before the attack, as it is the absent player who must not be touched.
    role.client?.leaveRole();
    // The others' screens don't wait until they ask.
    if (place.show) expect([how, foe.heard.length > 0]).toEqual([how, true]);
    if (attack) expect([how, attack(foe, id)]).toEqual([how, true]);
    await pass();
    seen[how] = stands();
  }
  if (waits) expect(GameGlobal.viewer.getView(waits)).toBeDefined();
  if (lastMinute) {
    // The two minutes have put him out, so he enters once more to be there at the end.
    await come();
    seen['back again'] = stands();
    // What all the others do until then would take long.
    world.clock.set({ time: lastMinute });
    world.state.settledAt = world.clock.now;
    // One minute from the last one on: 13:29 becomes 13:30, and the place closes with him in it.
    world.state.clock.ahead += MINUTE;
    world.agenda.settle();
    game.wait(3000);
    await settle();
    seen['the end'] = stands();
  }
  const [there, gone] = [
    [true, true],
    [false, false],
  ];
  expect(seen).toEqual({
    'as he comes': there,
    'three seconds': there,
    'forty seconds': there,
    'opening the game anew': there,
    'two minutes': gone,
    ...(lastMinute && { 'back again': there, 'the end': gone }),
  });
});

/**
 * Loaded once and shared by the worlds below.
 */
const features = await Features.load();

const start = (store = new MemoryStore()) => new World({ features, secret: '', log: () => {}, store });

/** The veteran stands there. */
function stand(name: string, store?: MemoryStore): AnyPlayer {
  const { follow, now } = cases[name] as Case;
  const world = start(store);
  // The weekday comes from the day in `now` and the time from its last eight characters, as
  // 13:01:00 from T13:01:00.
  world.clock.set({ weekday: weekdayOf(when(now)), time: now.slice(-8) });
  world.state.settledAt = world.clock.now;
  const one = new AnyPlayer(world, world.rolesOf('veteran')[0] as Role);
  // He follows himself: the same requests that bring others bring him in, without any screen.
  follow(one, false, one.role);
  return one;
}

const stop = (world: World) => world.close();
/**
 * Saves and doesn't close, so the saved state still has him as somebody with a line. After `stop`
 * the world has been closed in good order. He must be treated alike in both.
 */
const kill = (world: World) => world.save();

/** Rooms of teams end with the server, and cores are alike everywhere. */
test.each([
  ['a field of the guild battle', stop],
  ['the palace of silence', kill],
  ['a world map', stop],
  ['the own cores', kill],
])('%s, and the server is away for longer than a minute', async (name, end) => {
  const { place } = cases[name] as Case;
  const store = new MemoryStore();
  const { role: before } = stand(name, store);
  await end(before.world);
  // The time goes on in the old world and is saved there, so the new one starts 99 seconds later.
  before.world.state.clock.ahead += 99 * SECOND;
  await before.world.save();

  const world = start(store);
  // The new world has its own role for the same id, and nobody has come back to it.
  const role = world.findRole(before.state.id);
  const standsAfter = (time: number) => {
    world.state.clock.ahead += time;
    world.agenda.settle();
    return place.has(role);
  };
  // The times add up to 0, 30 and 90 seconds after the start. He still stands there after 30, so
  // the 99 seconds without a server don't count, and his minute begins with the new one.
  expect([standsAfter(0), standsAfter(MINUTE / 2), standsAfter(MINUTE)]).toEqual([true, true, false]);
  // Nor does he get anything for the time in which he is away.
  expect(role.state.welfare.onlineSince).toBe(0);
});

const entries: Record<string, (one: AnyPlayer) => void> = {
  'enters anew': one => one.enter(),
  'leaves and comes back': one => {
    one.leave();
    one.enter();
  },
};

test.each(Object.keys(entries))('whoever %s every five seconds can be attacked in the guild battle', how => {
  const one = stand('a field of the guild battle');
  const { state, world } = one.role;
  const stranger = { account: '乙二', name: '乙二', fame: { guild: '醉梦轩', position: 4 } };
  const { id, ...same } = copyOf(state);
  // A copy as well, but of another guild, so that he is a foe on the field.
  const foe = new AnyPlayer(world, world.createRole({ ...same, ...stranger }));
  foe.ask(ID.CS_JOIN_BTL, { id: 1 });
  // Six rounds of five seconds. In each he enters first and is attacked right after it, the moment
  // at which a fresh entry would protect him most.
  const refusals = Array.from({ length: 6 }, () => {
    world.state.clock.ahead += 5 * SECOND;
    entries[how]?.(one);
    return foe.ask(ID.CS_CHALLENGE_PLAYER, { id });
  });
  // One attack that gets through is enough: coming in again and again must not put him out of
  // reach for the whole half minute.
  expect(refusals).toContain(undefined);
});
