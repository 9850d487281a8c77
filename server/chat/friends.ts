/** Whom a role likes to meet, who wants to be its friend, and whom it does not want to hear. */
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE } from '#data/const/time';
import { mayEarnLook } from '../account/EarnedLooks.ts';
import type { Feature } from '../world/Feature.ts';
import { comeBack, nameFor, personOf } from '../world/people/People.ts';
import { lookOfName } from '../world/people/PlayerNames.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter } from '../world/TableRows.ts';
import { conversationsOf } from './privateTalk.ts';
import { hearOf, tipCode } from './tidings.ts';

const ID = ServerConst.MESSAGE_ID;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Role ids; `applications` of those who ask the role, `asked` of those whom it has asked. */
    friends: { friends: number[]; blocked: number[]; applications: number[]; asked: number[] };
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** A resident answers a player who wants to be friends. */
    friendIsDue: { player: number; resident: number };
  }
}

const LIST_IS_FULL = 4162;
const THEIR_LIST_IS_FULL = 4168;
const IS_BLOCKED = 4163;
/** Of an answer to a player's question. */
const [ANSWER, ACCEPTED] = [1, 1];

const MOST_FOUND = 20;
const RECOMMENDED = 8;
/** So many residents may wait for a player's answer. */
const MOST_WAITING = 3;

const without = (ids: readonly number[], gone: readonly number[]) => ids.filter(id => !gone.includes(id));

const hasRoom = ({ isResident, state }: Role, more = 1): boolean =>
  isResident || state.friends.friends.length + more <= readParameter(PARAMETER.MOST_FRIENDS)[0];

function checkRoom(role: Role, more: number): void {
  if (!hasRoom(role, more)) throw new Refusal(LIST_IS_FULL);
}

/** How the role reads of the other one. */
const seenBy = (role: Role, other: Role, applied?: boolean) => ({
  ...personOf(other, applied),
  name: nameFor(role, other),
});

/** Those with whom the role could become friends, mostly those of its own level. They stay the same for a while. */
function recommendationsFor(role: Role) {
  const { friends, blocked, asked } = role.state.friends;
  const known = [role.state.id, ...friends, ...blocked];
  const turn = Math.floor(role.world.clock.now / (10 * MINUTE));
  const far = ({ state }: Role) =>
    Math.abs(state.player.level - role.state.player.level) + ((7 * state.id + 11 * turn) % 30);
  return role.world
    .rolesOn(role.state.server)
    .filter(({ state }) => !known.includes(state.id))
    .map(other => ({ other, distance: far(other) }))
    .sort((a, b) => a.distance - b.distance)
    .slice(0, RECOMMENDED)
    .map(({ other }) => seenBy(role, other, asked.includes(other.state.id)));
}

function tellFriends(role: Role): void {
  const { friends, blocked, applications } = role.state.friends;
  const person = (id: number) => seenBy(role, role.world.findRole(id));
  role.send(ID.SC_GET_FRIEND_INFO, {
    friends: friends.map(person),
    conversations: conversationsOf(role),
    applications: applications.map(id => ({ player: person(id) })),
    blacklist: blocked.map(person),
    recommendations: recommendationsFor(role),
  });
}

/** Each stands on the other's list from now on. */
function befriend(one: Role, other: Role): void {
  for (const [role, friend] of [
    [one, other],
    [other, one],
  ] as const) {
    const { id } = friend.state;
    const { friends, applications, asked, ...others } = role.state.friends;
    role.state.friends = {
      ...others,
      friends: [...without(friends, [id]), id],
      applications: without(applications, [id]),
      asked: without(asked, [id]),
    };
    mayEarnLook(role);
    role.send(ID.SC_UPDATE_FRIEND_INFO, { friend: seenBy(role, friend) });
  }
}

function part(role: Role, friend: Role): void {
  const { friends } = role.state;
  friends.friends = without(friends.friends, [friend.state.id]);
  role.send(ID.SC_UPDATE_FRIEND, { id: friend.state.id });
}

/** The one who has asked the other to be friends has not. */
function withdraw(role: Role, other: Role): void {
  const [{ friends: own }, { friends: theirs }] = [role.state, other.state];
  own.asked = without(own.asked, [other.state.id]);
  if (!theirs.applications.includes(role.state.id)) return;
  theirs.applications = without(theirs.applications, [role.state.id]);
  other.send(ID.SC_ADD_FRIEND_APPLY_RESPONSE, { ids: [role.state.id] });
}

function askToBeFriends(role: Role, other: Role): void {
  const { id } = role.state;
  const { friends } = other.state;
  if (friends.friends.includes(id) || friends.applications.includes(id) || friends.blocked.includes(id))
    return;
  friends.applications.push(id);
  other.send(ID.SC_NOTIFY_ADD_FRIEND, { player: seenBy(other, role) });
}

function apply(role: Role, other: Role): void {
  const { friends, applications, asked } = role.state.friends;
  const { id } = other.state;
  if (other === role || friends.includes(id) || asked.includes(id)) return;
  if (applications.includes(id)) {
    if (!hasRoom(other)) throw new Refusal(THEIR_LIST_IS_FULL);
    befriend(role, other);
    tellAnswer(other, role, ACCEPTED);
    return;
  }
  asked.push(id);
  if (other.isResident) {
    const at = role.world.clock.now + 4000 + 8000 * Math.random();
    role.world.agenda.add('friendIsDue', at, { player: role.state.id, resident: id });
  } else askToBeFriends(role, other);
}

/** The client words it for whoever is there. */
function tellAnswer(role: Role, by: Role, result: number): void {
  if (role.client) role.send(ID.SC_NOTIFY_FRIEND_REPLY, { kind: ANSWER, result, name: by.state.name });
  else hearOf(role, result === ACCEPTED ? 'friendship' : 'friendRefusal', by, {});
}

export const friends = {
  beginner: { friends: { friends: [], blocked: [], applications: [], asked: [] } },
  enter: tellFriends,
  newDay(role) {
    // Who has not answered by now may be asked again.
    role.state.friends.asked = [];
  },
  habits: [
    {
      timesADay: 0.02,
      act(resident) {
        const { id, server } = resident.state;
        for (const player of resident.world.rolesOn(server)) {
          if (player.isResident) continue;
          const { applications, friends } = player.state.friends;
          const isLonely = applications.length < MOST_WAITING && friends.length < 20;
          if (isLonely && !friends.includes(id)) askToBeFriends(resident, player);
        }
      },
    },
  ],
  due: {
    friendIsDue(world, { player, resident }) {
      const [role, other] = [world.findRole(player), world.findRole(resident)];
      // The player has thought better of it, or has asked twice.
      if (!role.state.friends.asked.includes(resident)) return;
      comeBack(other);
      if (hasRoom(role)) {
        befriend(role, other);
        tellAnswer(role, other, ACCEPTED);
        return;
      }
      role.state.friends.asked = without(role.state.friends.asked, [resident]);
      tipCode(role, LIST_IS_FULL, ID.CS_ADD_FRIEND);
      tellFriends(role);
    },
  },
  requests: {
    [ID.CS_REQUEST_FRIEND_INFO]: tellFriends,

    [ID.CS_ADD_FRIEND](role, { ids }) {
      const others = [...new Set(ids)].map(id => role.world.findRole(id));
      checkRoom(role, others.length);
      if (others.some(({ state }) => role.state.friends.blocked.includes(state.id)))
        throw new Refusal(IS_BLOCKED);
      for (const other of others) apply(role, other);
      // Lists show then who was asked.
      tellFriends(role);
    },

    [ID.CS_ADD_FRIEND_REPLY](role, { ids, agree }) {
      const waiting = [...new Set(ids)]
        .filter(id => role.state.friends.applications.includes(id))
        .map(id => role.world.findRole(id));
      // Whoever has found other friends meanwhile goes on waiting, and keeps nobody else from it.
      const full = agree ? waiting.filter(other => !hasRoom(other)) : [];
      if (full.length > 0 && full.length === waiting.length) throw new Refusal(THEIR_LIST_IS_FULL);
      if (agree) checkRoom(role, waiting.length - full.length);
      for (const other of waiting) {
        if (full.includes(other)) continue;
        const { id } = other.state;
        if (agree) befriend(role, other);
        else {
          role.state.friends.applications = without(role.state.friends.applications, [id]);
          other.state.friends.asked = without(other.state.friends.asked, [role.state.id]);
        }
        tellAnswer(other, role, agree);
      }
      role.send(ID.SC_ADD_FRIEND_APPLY_RESPONSE, {
        ids: waiting.filter(other => !full.includes(other)).map(({ state }) => state.id),
      });
    },

    [ID.CS_DELETE_FRIEND](role, { id }) {
      const other = role.world.findRole(id);
      part(role, other);
      part(other, role);
    },

    [ID.CS_FIND_PLAYER](role, { name }) {
      const look = lookOfName(name);
      const found = role.world
        .rolesOn(role.state.server)
        .filter(({ state }) => look && lookOfName(state.name).includes(look))
        .slice(0, MOST_FOUND);
      const { asked } = role.state.friends;
      role.send(ID.SC_FIND_FRIEND_REPLY, {
        players: found.map(other => seenBy(role, other, asked.includes(other.state.id))),
      });
    },

    [ID.CS_REFRESH_RECOMMEND_FRIEND]: role =>
      role.send(ID.SC_RESPON_RECOMMEND_FRIEND, { players: recommendationsFor(role) }),

    [ID.CS_ADD_BLACKLIST](role, { id }) {
      const other = role.world.findRole(id);
      const { friends } = role.state;
      if (friends.friends.includes(id)) {
        part(role, other);
        part(other, role);
      }
      // Nobody lifts it by accepting what the role has asked before.
      withdraw(role, other);
      withdraw(other, role);
      friends.blocked = [...without(friends.blocked, [id]), id];
      tellFriends(role);
    },

    [ID.CS_REMOVE_BLACKLIST](role, { id }) {
      const { friends } = role.state;
      friends.blocked = without(friends.blocked, [id]);
      // Whoever has asked meanwhile has not been heard, and may ask again.
      withdraw(role.world.findRole(id), role);
      tellFriends(role);
    },
  },
} satisfies Feature;
