/** How roles come into a guild and leave it. */

import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import { UnionConst } from '#data/const/UnionConst';
import type { Role } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import {
  dissolve,
  type Guild,
  guildsOn,
  membersOf,
  mostMembers,
  ownGuild,
  tellMembers,
  tellOwnGuild,
} from './Unions.ts';

const ID = ServerConst.MESSAGE_ID;
const { POSITION } = UnionConst;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** When the role has left its last guild; 0 for never. */
    union: { leftAt: number };
  }
}

/** Good news, and what others have decided; refusals are errors. */
export const tellResult = (role: Role, code: number): void => role.send(ID.SC_UNION_RET_CODE, { code });

export const hasRoom = (world: World, guild: Guild): boolean =>
  membersOf(world, guild).length < mostMembers(guild);

/** Whoever has a guild asks no other one any more. */
export function enterGuild(role: Role, guild: Guild, position: number = POSITION.LEGION_NORMAL): void {
  const { world, state } = role;
  for (const other of guildsOn(world, state.server)) {
    other.applicants = other.applicants.filter(id => id !== state.id);
  }
  world.features.guildChanges(role);
  state.fame = { guild: guild.name, position };
  role.send(ID.SC_UNION_ID_CHANGE, { id: guild.id });
  tellMembers(world, guild);
  if (role.client) world.features.guildChanged(role);
}

/** With the last member the guild goes, too. Whoever was `sentAway` may ask another one at once. */
export function leaveGuild(role: Role, sentAway = false): void {
  const guild = ownGuild(role);
  const { world, state } = role;
  world.features.guildChanges(role);
  state.fame = { guild: '', position: 0 };
  if (!sentAway) state.union.leftAt = world.clock.now;
  if (guild.election) {
    guild.election.candidates = guild.election.candidates.filter(id => id !== state.id);
  }
  if (membersOf(world, guild).length === 0) dissolve(world, guild);
  else tellMembers(world, guild);
  tellLeaving(role);
  tellOwnGuild(role);
  if (role.client) world.features.guildChanged(role);
}

/** The client reckons from it when the player may ask to join another guild. */
export function tellLeaving(role: Role): void {
  const { leftAt } = role.state.union;
  const changes = [{ id: PlayerConst.PROPERTY.PRO_QUIT_LEGION_TIME, value: seconds(leftAt) }];
  if (leftAt > 0) role.send(ID.SC_PLAYER_ATTR, { reason: 0, changes });
}
