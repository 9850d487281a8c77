/** What is said in the devils' palace, where players of all servers meet. */
import { ChatConst } from '#data/const/ChatConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Feature } from '../world/Feature.ts';
import { playing, tell } from '../world/people/Audience.ts';
import { NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { catchUp, keepLine, linesFor, remarkFor, TRACE } from './chat.ts';
import { checkPace, checkText } from './Speech.ts';

/**
 * Lines of players and residents alike pass through `say`, which keeps them and sends them on
 * without regard to server. Those who enter get the kept lines after `catchUp` has run.
 */
const { CS_PALACE_SEND_MESSAGE, SC_PALACE_MESSAGE_LISE, SC_PALACE_MESSAGE_NEW } = ServerConst.MESSAGE_ID;
const { PALACE_CHANNEL } = ChatConst;

function say(role: Role, content: string): void {
  const line = keepLine(role, PALACE_CHANNEL, content);
  // Whoever has blocked the speaker is left out; the line is kept all the same.
  const audience = playing(role.world).filter(({ state }) => !state.friends.blocked.includes(line.senderId));
  tell(audience, SC_PALACE_MESSAGE_NEW, { line });
}

export const palaceChat = {
  enter(role) {
    catchUp(role, PALACE_CHANNEL);
    role.send(SC_PALACE_MESSAGE_LISE, { lines: linesFor(role, PALACE_CHANNEL) });
  },
  habits: [
    {
      timesADay: 6,
      trace: TRACE,
      act: resident => say(resident, remarkFor(resident, PALACE_CHANNEL)),
    },
  ],
  requests: {
    // Only requests are checked for channel, text and pace. `say` checks nothing itself, and
    // residents' remarks go to it directly.
    [CS_PALACE_SEND_MESSAGE](role, { channel, content }) {
      if (channel !== PALACE_CHANNEL) throw new Refusal(NOT_POSSIBLE);
      checkText(content);
      checkPace(role);
      say(role, content);
    },
  },
} satisfies Feature;
