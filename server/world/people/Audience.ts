/** Those who are in the game now, to be told something together: `tell(playersOn(world, 8), SC_…, record)`. */
import { ChatConst } from '#data/const/ChatConst';
import type { Replies } from '#data/messages/Messages';
import type { Role } from '../Role.ts';
import type { World } from '../World.ts';

type Channels = typeof ChatConst.CHANNEL;
export type Channel = Channels[keyof Channels];

const { CHANNEL_UNION, CHANNEL_CROSS, CHANNEL_UNIVERSE } = ChatConst.CHANNEL;
/** Channels that reach over all servers. Clients show only those that have opened. */
export const FOR_ALL: readonly number[] = [CHANNEL_CROSS, CHANNEL_UNIVERSE, ChatConst.PALACE_CHANNEL];

export function tell<Id extends keyof Replies>(roles: Iterable<Role>, id: Id, record: Replies[Id]): void {
  for (const role of roles) role.send(id, record);
}

export const playing = ({ clients }: World): Role[] => [...clients].flatMap(({ role }) => role ?? []);

export const playersOn = (world: World, server: number): Role[] =>
  playing(world).filter(({ state }) => state.server === server);

function guildMates({ world, state }: Role): Role[] {
  const { guild } = state.fame;
  return guild ? playersOn(world, state.server).filter(mate => mate.state.fame.guild === guild) : [];
}

/** Who hears what the role says there, itself included. */
export function listeners(role: Role, channel: Channel): Role[] {
  const { world, state } = role;
  if (channel === CHANNEL_UNION) return guildMates(role);
  if (FOR_ALL.includes(channel)) return playing(world);
  return playersOn(world, state.server);
}
