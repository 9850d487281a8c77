/** What friends say to each other. */

import { ChatConst } from '#data/const/ChatConst';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import type { RecordOf } from '#data/messages/Messages';
import type { privateLine } from '#data/messages/main/chat';
import type { Feature } from '../world/Feature.ts';
import { comeBack } from '../world/people/People.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { answerTo } from './SmallTalk.ts';
import { checkFlood, checkText } from './Speech.ts';

/**
 * Each player keeps an own copy of a conversation, filed under the friend's id, and `whisper`
 * writes both sides at once. A line to a resident also puts an answer on the agenda, which comes
 * back through the same `whisper` with the roles exchanged.
 */
const { CS_SEND_PRIVATE_MESSAGE, SC_RECEIVE_FRIEND_MESSAGE } = ServerConst.MESSAGE_ID;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** By the friend's id, the oldest line first. Residents remember nothing. */
    privateTalk: Record<number, RecordOf<typeof privateLine>[]>;
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** A resident answers a friend. */
    privateAnswerIsDue: { player: number; resident: number; content: string };
  }
}

const [OWN, THEIRS] = [0, 1];
const NO_FRIEND = 4164;

/**
 * Goes by the friends of today: lines with a former friend stay stored but aren't listed, and show
 * again if the two become friends once more. Friends without any lines are left out.
 */
export function conversationsOf({ state }: Role) {
  return state.friends.friends.flatMap(id => {
    const lines = state.privateTalk[id] ?? [];
    return lines.length > 0 ? { id, time: lines.at(-1)?.time ?? 0, lines } : [];
  });
}

/**
 * For a resident nothing is stored or sent. The message to the client names only the friend, not
 * the line.
 */
function note(role: Role, friend: Role, direction: number, content: string): void {
  if (role.isResident) return;
  const { privateTalk } = role.state;
  const { id } = friend.state;
  const line = { direction, content, time: seconds(role.world.clock.now) };
  // The oldest lines give way: with a cap of 3, a fourth line pushes out the first.
  privateTalk[id] = [...(privateTalk[id] ?? []), line].slice(-ChatConst.CROSS_LINE_CAP);
  role.send(SC_RECEIVE_FRIEND_MESSAGE, { id });
}

function whisper(role: Role, friend: Role, content: string): void {
  note(role, friend, OWN, content);
  note(friend, role, THEIRS, content);
}

export const privateTalk = {
  beginner: { privateTalk: {} },
  due: {
    privateAnswerIsDue(world, { player, resident, content }) {
      const [role, friend] = [world.findRole(player), world.findRole(resident)];
      // The friendship may have ended while the answer was waiting; then none comes.
      if (!role.state.friends.friends.includes(resident)) return;
      comeBack(friend);
      whisper(friend, role, answerTo(friend, content));
    },
  },
  requests: {
    [CS_SEND_PRIVATE_MESSAGE](role, { id, content }) {
      const friend = role.world.findRole(id);
      // Checked against the sender's own list, before the text is looked at or anything is noted.
      if (!role.state.friends.friends.includes(id)) throw new Refusal(NO_FRIEND);
      checkText(content);
      checkFlood(role);
      whisper(role, friend, content);
      if (!friend.isResident) return;
      // The answer comes 4000 to 10000 after now on the world's clock; a draw of 0.5 makes it
      // 7000. The entry carries the text along, as the resident has kept no line to answer from.
      const at = role.world.clock.now + 4000 + 6000 * Math.random();
      role.world.agenda.add('privateAnswerIsDue', at, { player: role.state.id, resident: id, content });
    },
  },
} satisfies Feature;
