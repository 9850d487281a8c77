/** Likes between players, and the cards that show them beside a role's looks. */
import { ServerConst } from '#core/const/ServerConst';
import type { Feature } from './Feature.ts';
import { figureOf } from './HeroRoster.ts';
import { Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';
import type { World } from './World.ts';

/**
 * Counts likes between roles and answers requests for the public card of another role. A like is
 * checked against the giver's list of today, raises the receiver's counter and is stamped on the
 * giver; afterwards both are told their new numbers. No daily reset is needed, because the list
 * counts only while its time lies on the current day.
 */
const { CS_PLAYER_SPECIAL_INFO, SC_PLAYER_SPECIA_BACK } = ServerConst.MESSAGE_ID;
const { CS_SEND_UPVOTE, SC_UPVOTE_BACK, SC_UPVOTE_SELF } = ServerConst.MESSAGE_ID;

declare module './Role.ts' {
  interface RoleParts {
    /** Whom the role has liked on the day of that time, and how often others have liked it. */
    likes: { received: number; givenAt: number; givenTo: number[] };
  }
}

const LIKES_A_DAY = 10;
const NOBODY = 4104;
const NO_LIKES_LEFT = 4105;
const LIKED_ALREADY = 4106;

export function findRole(world: World, id: number): Role {
  const role = world.roles.find(({ state }) => state.id === id);
  if (!role) throw new Refusal(NOBODY);
  return role;
}

/**
 * The stored list may be from an earlier day, so the limit is read through here. Three ids from
 * today leave 10 - 3 = 7 likes; three from yesterday leave 10.
 */
const givenToday = ({ world, state }: Role): number[] =>
  world.clock.daysSince(state.likes.givenAt) === 0 ? state.likes.givenTo : [];

function tellOwnLikes(role: Role): void {
  const likeTimes = LIKES_A_DAY - givenToday(role).length;
  role.send(SC_UPVOTE_SELF, { likeCount: role.state.likes.received, likeTimes });
}

export const likes = {
  beginner: { likes: { received: 0, givenAt: 0, givenTo: [] } },
  enter: tellOwnLikes,
  requests: {
    [CS_PLAYER_SPECIAL_INFO](role, { rid }) {
      const { state } = findRole(role.world, rid);
      const { likes, looks } = state;
      role.send(SC_PLAYER_SPECIA_BACK, {
        ...{ rid, like_count: likes.received },
        ch_model_id: looks.worn[1] ?? 0,
        bk_model_id: looks.worn[2] ?? 0,
        face_model_id: looks.worn[6] ?? figureOf(state),
      });
    },

    [CS_SEND_UPVOTE](role, { rid }) {
      const liked = findRole(role.world, rid);
      const given = givenToday(role);
      // Both refusals come before the first change, so a refused like alters neither role.
      if (given.includes(rid)) throw new Refusal(LIKED_ALREADY);
      if (given.length >= LIKES_A_DAY) throw new Refusal(NO_LIKES_LEFT);
      liked.state.likes.received++;
      // Time and list are replaced together; the first like of a new day thus drops the old ids.
      Object.assign(role.state.likes, { givenAt: role.world.clock.now, givenTo: [...given, rid] });
      role.send(SC_UPVOTE_BACK, { rid, like_count: liked.state.likes.received });
      tellOwnLikes(role);
      // Whoever likes himself has just been told.
      if (liked !== role) tellOwnLikes(liked);
    },
  },
} satisfies Feature;
