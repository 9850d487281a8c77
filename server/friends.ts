/** Whom a role likes to meet, and whom it does not want to hear. */
import { ServerConst } from '#core/const/ServerConst';
import type { Feature } from './Feature.ts';
import type { Role } from './Role.ts';

/**
 * Keeps two lists of role ids for each role, friends and blocked, and answers each request with
 * both in full. Putting an id on one list takes it off the other. Changes build a new pair of
 * lists instead of altering the old arrays.
 */
const { CS_REQUEST_FRIEND_INFO, SC_GET_FRIEND_INFO, CS_ADD_FRIEND } = ServerConst.MESSAGE_ID;
const { CS_ADD_BLACKLIST, CS_REMOVE_BLACKLIST } = ServerConst.MESSAGE_ID;

declare module './Role.ts' {
  interface RoleParts {
    /** Role ids. */
    friends: { friends: number[]; blocked: number[] };
  }
}

function tellFriends(role: Role): void {
  const { friends, blocked } = role.state.friends;
  // Only ids are stored; names are looked up at sending, so a changed name shows the next time.
  const named = (id: number) => ({ id, name: role.world.findRole(id).state.name });
  role.send(SC_GET_FRIEND_INFO, { friends: friends.map(named), blacklist: blocked.map(named) });
}

const without = (ids: readonly number[], gone: readonly number[]) => ids.filter(id => !gone.includes(id));

/** Residents never refuse. */
function befriend(role: Role, ids: readonly number[]): void {
  // Repeated ids and the role's own drop out. If role 7 has friends 3 and 5 and adds 3, 3 and 7,
  // the list becomes 5, 3: an old friend moves to the end and is not doubled.
  const others = without([...new Set(ids)], [role.state.id]).map(id => role.world.findRole(id).state.id);
  const { friends, blocked } = role.state.friends;
  role.state.friends = {
    friends: [...without(friends, others), ...others],
    blocked: without(blocked, others),
  };
}

export const friends = {
  beginner: { friends: { friends: [], blocked: [] } },
  enter: tellFriends,
  requests: {
    [CS_REQUEST_FRIEND_INFO]: tellFriends,

    [CS_ADD_FRIEND](role, { ids }) {
      befriend(role, ids);
      tellFriends(role);
    },

    [CS_ADD_BLACKLIST](role, { id }) {
      const { friends, blocked } = role.state.friends;
      const other = role.world.findRole(id).state.id;
      role.state.friends = {
        friends: without(friends, [other]),
        blocked: [...without(blocked, [other]), other],
      };
      tellFriends(role);
    },

    [CS_REMOVE_BLACKLIST](role, { id }) {
      const { friends, blocked } = role.state.friends;
      // Being unblocked does not make someone a friend again. An id that was not blocked changes
      // nothing.
      role.state.friends = { friends, blocked: without(blocked, [id]) };
      tellFriends(role);
    },
  },
} satisfies Feature;
