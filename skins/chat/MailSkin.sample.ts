/*
 * Supplies one letter with two attachments as the sole argument for `MAIL_INFO_VIEW`; `satisfies`
 * checks it against `WindowArguments` without widening its type.
 */
import type { WindowArguments } from '#core/GameViewer';

const letter = {
  id: 1,
  state: 0,
  time: 1_767_240_000,
  title: '竞技场每日奖励',
  content: '今日结算时，您在竞技场中位列第<font color="#a34a0e">3</font>名，特奉上奖励，请查收。',
  sender: '',
  attachments: [
    { itemId: 1001, count: 300 },
    { itemId: 1002, count: 120_000 },
  ],
};

export const args = { MAIL_INFO_VIEW: [letter] } satisfies WindowArguments;
