/** Letters to a role, often with something in them. */

import { CommonConst } from '#data/const/CommonConst';
import { COIN, HERO_EXP, JADE, RECRUIT_TICKET } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import type { RecordOf } from '#data/messages/Messages';
import type { mail as mailRecord } from '#data/messages/Records';
import { isMailDone, isMailOver, MAIL_STATE } from '#rules/chat/mails';
import { sumCosts } from '#rules/growth/growthCosts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { itemRecords } from '../shop/BagChange.ts';
import { award } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { ALREADY_TAKEN, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    mail: { lastId: number; all: Letter[] };
  }
}

/** What whoever writes it says. */
interface Draft {
  title: string;
  text: string;
  goods?: readonly ItemCount[];
  /** After so many it goes, whether or not anybody has read it. */
  days?: number;
  /** It tells what another player has done. */
  byOthers?: true;
}

interface Letter extends Draft {
  id: number;
  state: number;
  sentAt: number;
  goods: readonly ItemCount[];
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_RECEIVE_MAIL } = CommonConst.ITEM_SOURCE;

const { UNREAD, READ, CLAIMED } = MAIL_STATE;
const HAS_EXPIRED = 4169;
const NONE_IS_DONE = 4171;
/** Letters in which others have done something, and in which nothing lies; the oldest give way, or they could fill the mail. */
const MOST_NEWS = 100;

const isDone = ({ goods, state }: Letter): boolean => isMailDone(state, goods.length > 0);

const recordOf = ({ id, state, sentAt, title, text, goods }: Letter): RecordOf<typeof mailRecord> => ({
  id,
  state,
  time: seconds(sentAt),
  title,
  content: text,
  sender: '',
  attachments: itemRecords(goods),
});

/** Title and text may hold markup. Whoever is away finds it at the next entry; residents read no mail. */
export function post(role: Role, draft: Draft): void {
  if (role.isResident) return;
  role.send(ID.SC_MIAL_RECEIVE, { mail: recordOf(write(role, draft)) });
}

export const sendMail = (role: Role, title: string, text: string, goods?: readonly ItemCount[]): void =>
  post(role, { title, text, ...(goods && { goods }) });

/** Of what another player has done, who could do it again and again. */
export function sendNews(role: Role, title: string, text: string, goods: readonly ItemCount[]): void {
  post(role, { title, text, goods, byOthers: true });
  const news = role.state.mail.all.filter(one => one.byOthers && one.goods.length === 0);
  const old = news.slice(0, -MOST_NEWS);
  if (old.length > 0) drop(role, one => old.includes(one));
}

/**
 * A letter that was begun goes on, as long as nobody has read it. `id` is that of the letter, or 0; gives that of the letter in
 * which it stands now.
 */
export function continueMail(role: Role, id: number, draft: Draft): number {
  const { goods = [], text } = draft;
  const begun = role.state.mail.all.find(one => one.id === id && one.state === UNREAD);
  const letter = begun ?? write(role, draft);
  if (begun)
    Object.assign(begun, { text, sentAt: role.world.clock.now, goods: sumCosts([...begun.goods, ...goods]) });
  // One that has only grown longer still waits where it did, and isn't announced again.
  if (begun) tellAll(role);
  else role.send(ID.SC_MIAL_RECEIVE, { mail: recordOf(letter) });
  return letter.id;
}

/** Of what comes again and again by itself: whoever is away finds all of it in one letter, with the text of the last time. */
export function sendRegular(role: Role, title: string, text: string, goods: readonly ItemCount[]): void {
  const { enteredAt, mail } = role.state;
  const last = !role.client && mail.all.findLast(one => one.title === title && one.sentAt > enteredAt);
  if (!last || last.state !== UNREAD) sendMail(role, title, text, goods);
  else continueMail(role, last.id, { title, text: `${text}\n此前各次的奖励，也一并附于此信。`, goods });
}

const tellAll = (role: Role): void =>
  role.send(ID.SC_GET_MAIL_LIST, { mails: role.state.mail.all.map(recordOf) });

function write({ state: { mail }, world }: Role, { goods = [], ...draft }: Draft): Letter {
  const sentAt = world.clock.now;
  const letter = { id: ++mail.lastId, state: UNREAD, sentAt, ...draft, goods: sumCosts(goods) };
  mail.all.push(letter);
  return letter;
}

/** What every new role finds in its mail. */
const WELCOME: readonly Draft[] = [
  {
    title: '欢迎来到九霄',
    text: '仙友，云海已开，仙途自此始。\n招募英雄、通关斩妖，都能增长修为；若不敌首领，先看战败后的指点，再战不迟。\n愿您早日名动九霄！',
  },
  {
    title: '入门贺礼',
    text: '欢迎您踏入仙门。略备薄礼，助您迈出第一步。',
    goods: [
      [JADE, 200],
      [COIN, 20_000],
      [RECRUIT_TICKET, 2],
    ],
  },
  {
    title: '限时补给',
    text: '这份补给只为新到的仙友保留三日，<font color="#a34a0e">逾期收回</font>，请及时领取。',
    goods: [[HERO_EXP, 5000]],
    days: 3,
  },
];

function mark(role: Role, letters: readonly Letter[], state: number): void {
  for (const letter of letters) letter.state = state;
  role.send(ID.SC_MAIL_LIST_UPDATE, { changes: letters.map(({ id }) => ({ id, state })) });
}

function drop(role: Role, isGone: (letter: Letter) => boolean): void {
  const { mail } = role.state;
  const ids = mail.all.filter(isGone).map(({ id }) => id);
  if (ids.length === 0) return;
  mail.all = mail.all.filter(({ id }) => !ids.includes(id));
  role.send(ID.SC_MAIL_LIST_DELETE, { ids });
}

export const mail = {
  beginner: { mail: { lastId: 0, all: [] } },

  enter(role) {
    const { mail } = role.state;
    if (mail.lastId === 0) {
      for (const letter of WELCOME) write(role, letter);
    }
    tellAll(role);
  },
  newDay(role) {
    const { clock } = role.world;
    drop(role, letter => {
      const { days = Number.POSITIVE_INFINITY, sentAt } = letter;
      const age = clock.daysSince(sentAt);
      return age >= days || isMailOver(letter.state, letter.goods.length > 0, age);
    });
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
      const asked = role.state.mail.all.filter(({ id }) => mailIdList.includes(id));
      const letters = asked.filter(letter => letter.goods.length > 0 && !isDone(letter));
      // One that was open at midnight may have gone with it.
      if (letters.length === 0) throw new Refusal(asked.length === 0 ? HAS_EXPIRED : ALREADY_TAKEN);
      const gains = sumCosts(letters.flatMap(({ goods }) => goods));
      mark(role, letters, CLAIMED);
      award(role, gains, SOURCE_RECEIVE_MAIL);
    },

    [ID.CS_DELATEALL_MAIL](role) {
      if (!role.state.mail.all.some(isDone)) throw new Refusal(NONE_IS_DONE);
      drop(role, isDone);
    },
  },
} satisfies Feature;
