/*
 * Feeds mail messages from the server into a started game and checks what the player notices of
 * them. Server replies change the stored letters; the tests then read the model, the tips, the
 * sent requests and the red dot on the mail button.
 */
import { expect, test } from 'vitest';
import { ServerConst } from '#core/const/ServerConst';
import { chat, chatCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { Group } from '#engine';
import type { MailRecord } from '#game/model/ChatModel';
import { startPlay } from '#tests/play';

const ID = ServerConst.MESSAGE_ID;
const NOON = Date.parse('2026-01-20T12:00:00+08:00') / 1000;
const DAY = 86_400;

const letter = (id: number, state = 0, time = NOON): MailRecord => ({
  id,
  state,
  time,
  title: '',
  content: '',
  sender: '',
  attachments: [],
});

test('the mail button waits for the player until every letter is read', () => {
  const game = startPlay();
  const waits = () => {
    game.wait(1000);
    const button = GameGlobal.viewer.getView('BATTLE_UI')?.activityButtonLayer.find('mailBtn') as Group;
    return button.children.some(({ name }) => name === 'redDot');
  };
  game.reply(ID.SC_GET_MAIL_LIST, { mails: [letter(1, 1)] });
  expect(waits()).toBe(false);
  game.reply(ID.SC_MIAL_RECEIVE, { mail: letter(2) });
  expect([waits(), game.tips()]).toEqual([true, ['收到新的邮件']]);
  chatCtrl().readMails([2]);
  // Reading only sends a request: the dot stays until the server answers with state 1 for the
  // letter.
  expect([waits(), game.sent(ID.CS_MAIL_READ)]).toEqual([true, [{ mailId: [2] }]]);
  game.reply(ID.SC_MAIL_LIST_UPDATE, { changes: [{ id: 2, state: 1 }] });
  expect(waits()).toBe(false);
  game.reply(ID.SC_MAIL_LIST_DELETE, { ids: [1] });
  expect(chat().mails.map(({ id }) => id)).toEqual([2]);
});

test('a new letter makes room when there are many, and none is lost unread', () => {
  const game = startPlay();
  game.reply(ID.SC_SERVER_TIME, { time: NOON });
  const old = Array.from({ length: 50 }, (_, i) => letter(i + 1, i % 3, NOON - (i % 2 ? 7 : 8) * DAY));
  game.reply(ID.SC_GET_MAIL_LIST, { mails: old });
  expect(chat().mails).toHaveLength(50);
  game.reply(ID.SC_MIAL_RECEIVE, { mail: letter(99) });
  // Even ids are 7 days old and odd ones 8. Letter 3 has state 2 and is 8 days old, so it goes;
  // letter 1 is as old but has state 0, so it stays.
  const kept = old.filter(({ state, id }) => state === 0 || id % 2 === 0);
  expect(chat().mails.map(({ id }) => id)).toEqual([...kept.map(({ id }) => id), 99]);
});
