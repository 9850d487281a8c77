/** Letters to a role, often with something in them. */
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import type { RecordOf } from '#data/messages/Messages';
import type { mail as mailRecord } from '#data/messages/Records';
import { sumCosts } from '#game/model/battle/growthCosts';
import type { ItemCount } from '../data/tables/Tables.ts';
import { earn, showGains } from './bag.ts';
import type { Feature } from './Feature.ts';
import { CANNOT_BE_CLAIMED, Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';

/**
 * Keeps the letters of a role and takes them from unread to read or claimed. New ones come in
 * through sendMail; requests pick letters by id, change their state and report just the changes.
 * Whether a letter is done with depends on its goods: with some it has to be claimed, without any
 * it has to be read. Letters are deleted only in that state, on request or when a new day finds
 * them old enough.
 */
declare module './Role.ts' {
  interface RoleParts {
    mail: { lastId: number; all: Letter[] };
  }
}

interface Letter {
  id: number;
  state: number;
  sentAt: number;
  title: string;
  text: string;
  goods: readonly ItemCount[];
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_RECEIVE_MAIL } = CommonConst.ITEM_SOURCE;

const [UNREAD, READ, CLAIMED] = [0, 1, 2];
/** Days after which letters go that are done with. */
const KEPT = 7;

const isDone = ({ goods, state }: Letter): boolean => state === (goods.length > 0 ? CLAIMED : READ);

const recordOf = ({ id, state, sentAt, title, text, goods }: Letter): RecordOf<typeof mailRecord> => ({
  id,
  state,
  time: Math.floor(sentAt / 1000),
  title,
  content: text,
  sender: '',
  attachments: goods.map(([itemId, count]) => ({ itemId, count })),
});

/** Title and text may hold markup. Whoever is away finds it at the next entry; residents read no mail. */
export function sendMail(role: Role, title: string, text: string, goods: readonly ItemCount[] = []): void {
  if (role.isResident) return;
  const { mail } = role.state;
  // The counter rises before it is used, so the first letter gets 1, and the number of a deleted
  // letter is not given out again.
  const letter = { id: ++mail.lastId, state: UNREAD, sentAt: role.world.clock.now, title, text, goods };
  mail.all.push(letter);
  role.send(ID.SC_MIAL_RECEIVE, { mail: recordOf(letter) });
}

/**
 * The update is sent even when no letter was picked, then with an empty list of changes.
 */
function mark(role: Role, letters: readonly Letter[], state: number): void {
  for (const letter of letters) letter.state = state;
  role.send(ID.SC_MAIL_LIST_UPDATE, { changes: letters.map(({ id }) => ({ id, state })) });
}

function drop(role: Role, isGone: (letter: Letter) => boolean): void {
  const { mail } = role.state;
  // The ids are collected before the list is replaced, because the client is told exactly which
  // ones went.
  const ids = mail.all.filter(isGone).map(({ id }) => id);
  if (ids.length === 0) return;
  mail.all = mail.all.filter(({ id }) => !ids.includes(id));
  role.send(ID.SC_MAIL_LIST_DELETE, { ids });
}

export const mail = {
  beginner: { mail: { lastId: 0, all: [] } },

  enter(role) {
    role.send(ID.SC_GET_MAIL_LIST, { mails: role.state.mail.all.map(recordOf) });
  },
  newDay(role) {
    const { clock } = role.world;
    // At 7 days a finished letter still stays, at 8 it goes. One with unclaimed goods stays
    // however old it is.
    drop(role, letter => isDone(letter) && clock.daysSince(letter.sentAt) > KEPT);
  },
  requests: {
    /** Letters with goods are done with once those are taken. */
    [ID.CS_MAIL_READ](role, { mailId }) {
      const letters = role.state.mail.all.filter(letter => mailId.includes(letter.id));
      mark(
        role,
        letters.filter(({ goods, state }) => state === UNREAD && goods.length === 0),
        READ,
      );
    },

    [ID.CS_RECEIVE_MAIL_AWARD](role, { mailIdList }) {
      const letters = role.state.mail.all.filter(
        letter => mailIdList.includes(letter.id) && letter.goods.length > 0 && !isDone(letter),
      );
      // Ids that are unknown, already claimed or without goods are passed over; the request is
      // refused only if nothing else remains.
      if (letters.length === 0) throw new Refusal(CANNOT_BE_CLAIMED);
      const gains = sumCosts(letters.flatMap(({ goods }) => goods));
      // Once marked, these letters no longer pass the filter above, so asking again does not pay
      // twice.
      mark(role, letters, CLAIMED);
      earn(role, gains, SOURCE_RECEIVE_MAIL);
      showGains(role, gains, SOURCE_RECEIVE_MAIL);
    },

    [ID.CS_DELATEALL_MAIL]: role => drop(role, isDone),
  },
} satisfies Feature;
