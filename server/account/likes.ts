/** Likes between players, and the cards that show them beside a role's looks. */
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { hearOf } from '../chat/tidings.ts';
import { figureOf } from '../hero/HeroRoster.ts';
import type { Feature } from '../world/Feature.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter } from '../world/TableRows.ts';

const { CS_PLAYER_SPECIAL_INFO, SC_PLAYER_SPECIA_BACK } = ServerConst.MESSAGE_ID;
const { CS_SEND_UPVOTE, SC_UPVOTE_BACK, SC_UPVOTE_SELF } = ServerConst.MESSAGE_ID;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** How often others have liked the role, and whom it has liked today. */
    likes: { received: number; givenTo: number[] };
  }
}

/**
 * Without a value in the parameters the limit is 0, and every like is refused.
 */
const [LIKES_A_DAY = 0] = readParameter(PARAMETER.LIKES_A_DAY);
const NO_LIKES_LEFT = 4105;
const LIKED_ALREADY = 4106;

/**
 * The client gets what is left, not what was given: with three ids in `givenTo`, the limit less 3.
 */
function tellOwnLikes(role: Role): void {
  const { received, givenTo } = role.state.likes;
  role.send(SC_UPVOTE_SELF, { likeCount: received, likeTimes: LIKES_A_DAY - givenTo.length });
}

export const likes = {
  beginner: { likes: { received: 0, givenTo: [] } },
  enter: tellOwnLikes,
  newDay(role) {
    // The list's length is also the count of today's likes, so emptying it renews both; `received`
    // goes on growing.
    role.state.likes.givenTo = [];
    tellOwnLikes(role);
  },
  requests: {
    [CS_PLAYER_SPECIAL_INFO](role, { rid }) {
      const { state } = role.world.findRole(rid);
      const { likes, looks } = state;
      // A type of look that is not worn goes out as 0, except the face, which falls back to
      // `figureOf`.
      role.send(SC_PLAYER_SPECIA_BACK, {
        rid,
        like_count: likes.received,
        ch_model_id: looks.worn[1] ?? 0,
        bk_model_id: looks.worn[2] ?? 0,
        face_model_id: looks.worn[6] ?? figureOf(state),
      });
    },

    [CS_SEND_UPVOTE](role, { rid }) {
      const liked = role.world.findRole(rid);
      const { givenTo } = role.state.likes;
      // Asked before the limit, so a repeated like is named as such even when none are left.
      if (givenTo.includes(rid)) throw new Refusal(LIKED_ALREADY);
      if (givenTo.length >= LIKES_A_DAY) throw new Refusal(NO_LIKES_LEFT);
      // Both refusals stand above, so neither role is changed by a like that fails.
      liked.state.likes.received++;
      givenTo.push(rid);
      role.send(SC_UPVOTE_BACK, { rid, like_count: liked.state.likes.received });
      tellOwnLikes(role);
      // A role may like itself, and then the line above has told it already.
      if (liked !== role) tellOwnLikes(liked);
      hearOf(liked, 'like', role, {});
    },
  },
} satisfies Feature;
