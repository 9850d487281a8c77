/*
 * Plays the windows for rewards, gift codes, sharing and the side bar against a server whose
 * answers are written by hand. A test starts a game with startPlay, opens a window by its id, taps
 * what it offers, and compares the messages sent with what the window shows. The server's side
 * comes in through game.reply, and so does its clock, because the rewards for sharing and for the
 * side bar depend on the day. Since the client's state hangs on GameGlobal and the features,
 * startPlay comes before the lines that read or change them.
 */
import { expect, test, vi } from 'vitest';
import { activities, guideCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { GameSettings } from '#core/HostPage';
import { ActivityConst } from '#data/const/ActivityConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import type { List } from '#engine';
import { startPlay } from '#tests/bench/play';
import { when } from '#tests/bench/when';

const { CS_GET_CODE_REWARD, CS_GET_SHARE_REWARD, CS_GET_TASK_REWARD, SC_SERVER_TIME, SC_STR_PLAYER_ATTR } =
  ServerConst.MESSAGE_ID;
const { TOP_BOX_TASK, BOTTOM_BOX_TASK } = ActivityConst.BOX_TASK;

type Game = ReturnType<typeof startPlay>;

/**
 * The message carries the result of when divided by 1000, that is seconds where when counts in
 * milliseconds.
 */
const setClock = (game: Game, time: string) => game.reply(SC_SERVER_TIME, { time: when(time) / 1000 });

// ---- rewards of chapters and chests

const chapter = (taskId: number, taskState: number) => ({ taskId, taskState, taskProgress: 0 });
/**
 * The row of the table is laid over the id; if the table or the row is missing, the spread adds
 * nothing and the id stands alone.
 */
const chestOf = (id: number) => ({ id, ...GameGlobal.config.getTable('TASK_STAGE_FIG')?.[id] }) as never;
/**
 * Keeps the first number of each entry, so amounts play no part in the comparison.
 */
const itemsIn = (list: List) => (list.items as readonly (readonly number[])[]).map(([item]) => item);

test.each([
  ['under way', 3, 1, '完成「落霞问剑」后即可领取'],
  ['complete', 3, 3, null],
])('the reward of a chapter that is %s', (_, id, state, hint) => {
  const game = startPlay();
  const window = game.open('BOX_REWARD_UI', chapter(id, state), TOP_BOX_TASK);
  // A hint of null in the table means that the reward can be claimed: the button shows and the
  // label is empty. State 1 gives [false, the hint], state 3 gives [true, ''].
  expect([window.claimButton.visible, window.hintLbl.text]).toEqual([hint === null, hint ?? '']);
  expect(itemsIn(window.rewardList)).toEqual([1001, 1002, 200229]);
});

// The rows move the current chapter around chest 3. At chapter 3 in state 1 the chest is still
// ahead; at chapter 4 it is behind and can be taken. At chapter 7 in state 4 the progress decides:
// 0 leaves the chest to be taken, 7 counts it among those already taken.
test.each([
  ['ahead', chapter(3, 1), false, '完成「落霞问剑」后即可领取'],
  ['behind', chapter(4, 1), true, ''],
  ['left after the last chapter', chapter(7, 4), true, ''],
  ['taken after the last chapter', { ...chapter(7, 4), taskProgress: 7 }, false, '全部宝箱都已领取'],
])('a chest that is %s', (_, current, canTake, hint) => {
  const game = startPlay();
  activities().mainTaskList = [current];
  const window = game.open('BOX_REWARD_UI', chestOf(3), BOTTOM_BOX_TASK);
  expect([window.claimButton.visible, window.hintLbl.text]).toEqual([canTake, hint]);
  // Where nothing can be taken the button is hidden, so there is nothing to tap.
  if (!canTake) return;
  game.tap(window.claimButton);
  expect(game.sent(CS_GET_TASK_REWARD)).toEqual([{ taskType: BOTTOM_BOX_TASK, taskIds: [3] }]);
  expect(GameGlobal.viewer.getView('BOX_REWARD_UI')).toBeUndefined();
});

test('the tutorial points at the first reward', () => {
  const game = startPlay();
  // The mocked return keeps the real tutorial from running; the test needs just the step it was
  // asked for.
  const showGuideStep = vi.spyOn(guideCtrl(), 'showGuideStep').mockReturnValue();
  game.open('BOX_REWARD_UI', chapter(2, 3), TOP_BOX_TASK);
  game.wait(150);
  expect(showGuideStep.mock.calls).toEqual([[300000]]);
});

// Opened without arguments, the window declines and the viewer hands back null.
test('without a reward there is no window', () => {
  startPlay();
  expect(GameGlobal.viewer.open('BOX_REWARD_UI')).toBeNull();
});

// ---- gift codes

test('codes go out as typed, one in four seconds', () => {
  const game = startPlay();
  const window = game.open('SETTING_WIN');
  const submit = (code: string) => {
    window.codeInput.text = code;
    game.tap(window.submitBtn);
  };
  // The empty code brings the first tip and starts no pause, for the code after it goes out at
  // once, with its spaces untouched.
  submit('');
  submit(' Yundu888 ');
  game.wait(4000);
  // At exactly 4000 ms the pause still holds, and it is checked before emptiness: the second tip
  // asks for patience, not for a code. One millisecond later the next code goes out.
  submit('');
  game.wait(1);
  submit('again');
  expect(game.sent(CS_GET_CODE_REWARD)).toEqual([{ code: ' Yundu888 ' }, { code: 'again' }]);
  expect(game.tips()).toEqual(['请输入兑换码', '请稍候片刻，再兑换']);
  window.close();
  // The third code follows 'again' without any wait, so the pause ends with the window that
  // started it.
  const next = game.open('SETTING_WIN');
  next.codeInput.text = 'third';
  game.tap(next.submitBtn);
  expect(game.sent(CS_GET_CODE_REWARD)).toHaveLength(3);
});

test('the box for codes takes commands of developers', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const game = startPlay({ settings: { debug: true } });
  const window = game.open('SETTING_WIN');
  // With debug on, a text of this form is carried out in the client: the frame rate becomes 30 and
  // no code reaches the server.
  window.codeInput.text = '#debug|frame|rate|30';
  game.tap(window.submitBtn);
  expect([game.sent(CS_GET_CODE_REWARD), GameGlobal.stage.frameRate]).toEqual([[], 30]);
});

// ---- sharing

test('the server rewards the first share of a day', () => {
  // Keeps the callbacks handed to share, so the test decides when a share counts as done.
  const answers: (() => void)[] = [];
  const share = (_title: string, _text: string, _picture: string, done: () => void) =>
    void answers.push(done);
  const game = startPlay({ sdk: { share, getShareImage: () => '' } as never });
  const window = game.open('SHARE_TIPS_VIEW');
  expect([window.countLbl.text, window.shareImg.source || '']).toEqual(['×188', '']);
  game.tap(window.shareBtn);
  // The tap closes the window at once, but the reward is not asked for until the callback reports
  // the share as done.
  expect([GameGlobal.viewer.getView('SHARE_TIPS_VIEW'), game.sent(CS_GET_SHARE_REWARD)]).toEqual([
    undefined,
    [],
  ]);
  answers[0]?.();
  expect(game.sent(CS_GET_SHARE_REWARD)).toEqual([{ reward_id: 0 }]);

  // The time of the last reward arrives as a string of whole seconds. With it set to now, a
  // further share on the same day asks for nothing and the count stays at 1; past midnight it
  // rises to 2.
  const value = String(Math.floor(Date.now() / 1000));
  const changes = [{ id: PlayerConst.PROPERTY.PRO_PLAYER_SHARE_REWARD, value }];
  game.reply(SC_STR_PLAYER_ATTR, { reason: 0, changes });
  // Calling the first callback again stands for another share, without opening the window anew.
  answers[0]?.();
  expect(game.sent(CS_GET_SHARE_REWARD)).toHaveLength(1);
  setClock(game, '2024-05-21T00:00:01');
  answers[0]?.();
  expect(game.sent(CS_GET_SHARE_REWARD)).toHaveLength(2);
});

// ---- the side bar

test('players who come by the side bar get its reward once a day', () => {
  const openSideBar = vi.fn();
  const settings: GameSettings = {};
  const game = startPlay({ settings, sdk: { openSideBar } });
  const onClaimed = vi.fn();
  const open = () => game.open('TT_SIDEBAR_REWARD_VIEW', onClaimed);
  // Reads as [already claimed, can claim, go to the side bar]; one of the three is visible at a
  // time in the states checked below.
  const offers = ({ claimedGrp, claimBtn, goBtn }: ReturnType<typeof open>) =>
    [claimedGrp, claimBtn, goBtn].map(({ visible }) => visible);

  // One minute before midnight, so that the later step to 00:00:01 lands on the next day.
  setClock(game, '2024-05-20T23:59:00');
  const window = open();
  expect(offers(window)).toEqual([false, false, true]);
  game.tap(window.goBtn);
  expect(openSideBar).toHaveBeenCalledOnce();
  GameGlobal.settings.fromSidebar = true;
  // The open window has to notice the changed setting by itself while frames pass; it is not
  // opened again.
  game.frames();
  expect(offers(window)).toEqual([false, true, false]);
  game.tap(window.claimBtn);
  // One call with one argument, which is a list holding the single pair of item 1001 and amount
  // 100.
  expect(onClaimed.mock.calls).toEqual([[[[1001, 100]]]]);
  expect(GameGlobal.viewer.getView('TT_SIDEBAR_REWARD_VIEW')).toBeUndefined();
  expect(offers(open())).toEqual([true, false, false]);
  // fromSidebar is still true on the new day, so the claim is offered straight away instead of the
  // way to the side bar.
  setClock(game, '2024-05-21T00:00:01');
  expect(offers(open())).toEqual([false, true, false]);
});
