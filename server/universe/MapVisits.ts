/** A player comes to one of the maps, and hears who is there. */
import { ServerConst } from '#data/const/ServerConst';
import { type NEWS, OTHERS, unitsAround } from '../invasion/InvasionField.ts';
import type { Role } from '../world/Role.ts';
import { tellMap } from './MapInfo.ts';
import { tellPosts } from './mapPosts.ts';

const { SC_UNIVERSE_PLAYER_UPDATE } = ServerConst.MESSAGE_ID;

/** `OTHERS` lets other people come into sight, with `NEWS` those stay who are there. */
export function tellUnits(role: Role, type: typeof OTHERS | typeof NEWS): void {
  role.send(SC_UNIVERSE_PLAYER_UPDATE, { type, units: unitsAround(role, type === OTHERS) });
}

/** 0 for none. */
export function goTo(role: Role, mapId: number): void {
  role.state.worldMap.mapId = mapId;
  role.state.worldMap.seen = [];
  tellMap(role);
  tellPosts(role);
  if (mapId) tellUnits(role, OTHERS);
}
