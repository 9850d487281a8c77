/** However many are on a map, players see each other there, whoever has come first, and their friends. */
import { expect, test } from 'vitest';
import { ArenaConst } from '#data/const/ArenaConst';
import { GameConst } from '#data/const/GameConst';
import { ServerConst } from '#data/const/ServerConst';
import type { AnyPlayer } from '#tests/server/AnyPlayer';
import { playTogether } from '#tests/server/together';
import { addFighter, fieldOf, fighterOf, ownCentre } from '../../server/invasion/InvasionField.ts';
import { peopleOn, risenResidents } from '../../server/universe/MapPeople.ts';
import type { Role } from '../../server/world/Role.ts';
import type { World } from '../../server/world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { MO_JIE, PLANES, SHEN_JIE, YAO_JIE } = GameConst.REALM;
const { ENTER } = ArenaConst.MAP_SWITCH;
const { SAME } = ArenaConst.MAP_UNITS;
const RESIDENTS = 40;
const FRIENDS = 5;
const FOREIGN = 2;

/**
 * Within this file the name hides the built-in Map type. `fill` puts the residents there before
 * any player comes, `has` tells whether a resident is among them, and `enter` returns one answer
 * for each request, where undefined means that it was granted.
 */
interface Map {
  fill(world: World): void;
  has(resident: Role): boolean;
  /** The last one comes from somewhere else. */
  enter(player: AnyPlayer, isLast: boolean): (number | undefined)[];
}

const worldMap = (mapId: number): Map => ({
  fill(world) {
    const people = peopleOn(world, mapId);
    // Some may be there already. They are left out here and counted below, so that the map is
    // filled up to forty: with 12 present, 28 are added.
    const free = risenResidents(world).filter(({ state }) => !people.some(({ role }) => role === state.id));
    for (const { state } of free.slice(0, RESIDENTS - people.length))
      people.push({ role: state.id, redUntil: 0, busyUntil: 0 });
  },
  has: ({ state, world }) => peopleOn(world, mapId).some(({ role }) => role === state.id),
  enter: player => [player.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId, type: ENTER })],
});

/** Three invaders and one who defends his centre. */
const invasion = (mapId: number): Map => ({
  fill(world) {
    // Emptied first, so that the fighters are just those added here, all for the foreign centre
    // and on this map.
    fieldOf(world).fighters = [];
    for (const resident of risenResidents(world).slice(0, RESIDENTS)) addFighter(resident, FOREIGN, mapId);
  },
  has: resident => fighterOf(resident) !== undefined,
  enter(player, isLast) {
    // Invaders choose the centre first and then the map in it, which makes two answers each.
    if (!isLast)
      return [
        player.ask(ID.CS_ALIEN_CROSS_PLENAS, { center_id: FOREIGN }),
        player.ask(ID.CS_ALIEN_CROSS_MAP, { mapId, type: ENTER }),
      ];
    // On server 9 the foreign centre is his own, as the next line makes sure. So he walks in by
    // the ordinary way, and reaches PLANES through SHEN_JIE with a request for each.
    player.role.state.server = 9;
    expect(ownCentre(player.role)).toBe(FOREIGN);
    const way = mapId === PLANES ? [SHEN_JIE, PLANES] : [mapId];
    return way.map(map => player.ask(ID.CS_UNIVERSE_ENTER_QUIT, { mapId: map, type: ENTER }));
  },
});

const maps = {
  神界: worldMap(SHEN_JIE),
  妖界: worldMap(YAO_JIE),
  魔界: worldMap(MO_JIE),
  'a world map of another centre': invasion(YAO_JIE),
  'the cores of another centre': invasion(PLANES),
};

test.each(Object.entries(maps))(
  'four players among forty residents see each other and their friends: %s',
  (_, map) => {
    const { players, world } = playTogether(4, { weekday: 2, time: '20:01' });
    map.fill(world);
    // They enter one after the other, so the first has to see people who came after him. Any
    // refusal on the way would show here.
    const refusals = players.flatMap((player, i) => map.enter(player, i === players.length - 1));
    expect(refusals.filter(Boolean)).toEqual([]);
    // Friends are picked from the residents who really are on the map, since one who is elsewhere
    // could not be seen.
    const friends = risenResidents(world)
      .filter(resident => map.has(resident))
      .slice(0, FRIENDS)
      .map(({ state }) => state.id);
    const all = [...players.map(({ role }) => role.state.id), ...friends];
    for (const player of players) {
      player.role.state.friends.friends = [...friends];
      player.ask(ID.CS_UNIVERSE_PLAYER_CHANGE, { type: SAME });
      const { units = [] } = player.told(ID.SC_UNIVERSE_PLAYER_UPDATE)[0] ?? {};
      expect(units.map(({ roleId }) => roleId)).toEqual(expect.arrayContaining(all));
      // Four players and five friends take 9 of the 21 places; the other 12 are left for the rest
      // of the crowd.
      expect(units.length).toBe(21);
    }
  },
);
