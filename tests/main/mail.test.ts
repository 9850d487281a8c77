/*
 * Plays the server's side of the mailbox and checks what the player sees and what the client sends
 * back. Letters come in as server replies, and the list in the chat model is what the button, the
 * mail list and the letter window show. Reading or claiming only sends a request; the state of a
 * letter changes once the server's update arrives.
 */
import { expect, test } from 'vitest';
import { chat, chatCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { Group } from '#engine';
import type { MailRecord } from '#game/model/ChatModel';
import { startPlay } from '#tests/bench/play';
import { when } from '#tests/bench/when';

const ID = ServerConst.MESSAGE_ID;
const NOON = when('2026-01-20T12:00') / 1000;
const DAY = 86_400;

/**
 * A letter of state 2 carries an attachment by default, the others none; tests that need an
 * unclaimed one add it themselves.
 */
const letter = (id: number, state = 0, time = NOON): MailRecord => ({
  id,
  state,
  time,
  title: '',
  content: '',
  sender: '',
  attachments: state === 2 ? [{ itemId: 1001, count: 1 }] : [],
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
  for (const id of [2, 3]) game.reply(ID.SC_MIAL_RECEIVE, { mail: letter(id) });
  expect([waits(), game.tips()]).toEqual([true, ['收到新邮件', '收到新邮件']]);
  chatCtrl().readMails([2, 3]);
  // The request alone does not put out the red dot: both letters stay unread until the update with
  // state 1 comes.
  expect([waits(), game.sent(ID.CS_MAIL_READ)]).toEqual([true, [{ mailId: [2, 3] }]]);
  game.reply(ID.SC_MAIL_LIST_UPDATE, { changes: [2, 3].map(id => ({ id, state: 1 })) });
  expect(waits()).toBe(false);
  game.reply(ID.SC_MAIL_LIST_DELETE, { ids: [1, 3] });
  expect(chat().mails.map(({ id }) => id)).toEqual([2]);
});

test('a new letter makes room when there are many, and none is lost unread or unclaimed', () => {
  const game = startPlay();
  game.reply(ID.SC_SERVER_TIME, { time: NOON });
  // Index i gives id i + 1, state i % 3 and an age of 7 days for even ids, 8 for odd ones, so ages
  // and states are mixed.
  const old = Array.from({ length: 50 }, (_, i) => letter(i + 1, i % 3, NOON - (i % 2 ? 7 : 8) * DAY));
  const unclaimed = { ...letter(5, 1, NOON - 8 * DAY), attachments: [{ itemId: 1001, count: 1 }] };
  old[4] = unclaimed;
  game.reply(ID.SC_GET_MAIL_LIST, { mails: old });
  expect(chat().mails).toHaveLength(50);
  game.reply(ID.SC_MIAL_RECEIVE, { mail: letter(99) });
  // Room is made by dropping letters 8 days old that are not unread and hold nothing to claim. Id
  // 3 has i = 2, so state 2 and 8 days: it goes. Id 5 is as old and read, but its attachment keeps
  // it; id 7 is unread and stays.
  const kept = old.filter(({ state, id }) => state === 0 || id % 2 === 0 || id === unclaimed.id);
  expect(chat().mails.map(({ id }) => id)).toEqual([...kept.map(({ id }) => id), 99]);
});

test('all letters are taken at once, those that only say something first', () => {
  const game = startPlay();
  const full = { ...letter(3), attachments: [{ itemId: 1001, count: 5 }] };
  game.reply(ID.SC_GET_MAIL_LIST, {
    mails: [letter(1, 1), letter(2), full, letter(4, 2), { ...letter(5), time: NOON + 1 }],
  });
  const view = game.open('MAIL_VIEW');
  // Unread letters come first, the newest at the top, then the read one, then the claimed one.
  expect((view.mailList.items as MailRecord[]).map(({ id }) => id)).toEqual([5, 2, 3, 1, 4]);
  game.tap(view.claimBtn);
  expect([game.sent(ID.CS_MAIL_READ), game.sent(ID.CS_RECEIVE_MAIL_AWARD)]).toEqual([
    [{ mailId: [2, 5] }],
    [{ mailIdList: [3] }],
  ]);

  // No update has come yet, so letters 2 and 3 are still unread. The same button sends a read
  // request for the plain one and a claim for the one with an attachment.
  for (const mail of chat().mails.slice(1, 3)) game.tap(game.open('MAIL_INFO_VIEW', mail).actionBtn);
  expect([game.sent(ID.CS_MAIL_READ).at(-1), game.sent(ID.CS_RECEIVE_MAIL_AWARD).at(-1)]).toEqual([
    { mailId: [2] },
    { mailIdList: [3] },
  ]);

  // The window stays open while the update arrives, so its button has to follow the model without
  // being opened again.
  const info = game.open('MAIL_INFO_VIEW', chat().mails[2] as MailRecord);
  expect([info.actionBtn.label, info.actionBtn.enabled]).toEqual(['领取', true]);
  game.reply(ID.SC_MAIL_LIST_UPDATE, { changes: [{ id: 3, state: 2 }] });
  expect([info.actionBtn.label, info.actionBtn.enabled]).toEqual(['已领取', false]);
});
