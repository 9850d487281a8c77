/*
 * Plays dialogs in a started game by tapping, and checks which line is shown, which callbacks run
 * and what is sent to the server. startStory begins a game and merges LINES into its tables, then
 * a test opens DIALOG with the ids of lines and taps on with goOn. What shown gives is the text of
 * the open dialog, or undefined once it is closed, and many checks rest on that. Callbacks belong
 * to a line or to the end of the whole story, and a story that is closed from outside calls
 * neither.
 */
import { expect, test, vi } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import type { GameSettings } from '#core/HostPage';
import { ServerConst } from '#data/const/ServerConst';
import type { DialogUI } from '#game/view/common/dialogs/DialogUI';
import { startPlay } from '#tests/bench/play';

const { CS_GET_TASK_REWARD } = ServerConst.MESSAGE_ID;

const said = (text: string, more = {}) => ({ text, side: 1, speaker: '', ...more });
const LINES = {
  11: said('一'),
  12: said('二'),
  13: said('三'),
  20: said('问', { options: '是|否|走', next: [12, [12, 13]] }),
  30: said('谢', { reward: 1, task: 1001 }),
  31: said('谢', { reward: 1, task: 404 }),
  40: said('{1}，欢迎来到{2}'),
};

function startStory(settings: GameSettings = {}, role = {}) {
  const game = startPlay({ settings, role });
  GameGlobal.config.merge({ DIALOG: LINES });
  return game;
}
const shown = () => GameGlobal.viewer.getView('DIALOG')?.textLbl.text;
/** Beside everything that can be tapped. */
const goOn = (game: ReturnType<typeof startStory>) => game.tapAt(375, 60);

test('a story goes on with every tap, also on its text, and ends once', () => {
  const game = startStory();
  const heard: unknown[] = [];
  // Notes the view as well: undefined shows that the dialog is already gone when the end is told.
  const end = () => heard.push('end', GameGlobal.viewer.getView('DIALOG'));
  const story = game.open('DIALOG', [11, 404, 12], end, {
    11: () => heard.push(11),
    404: () => heard.push(404),
  });
  // Nothing is heard yet, because a line's callback runs when the line is left, not when it
  // appears.
  expect([shown(), story.nextGrp.visible, heard]).toEqual(['一', true, []]);
  const { x, y } = story.textLbl.toStage(5, 5);
  game.tapAt(x, y);
  expect([shown(), heard]).toEqual(['二', [11, 404]]);
  goOn(game);
  // The story ended with the tap before, and this one must not tell the end again.
  goOn(game);
  expect([shown(), heard]).toEqual([undefined, [11, 404, 'end', undefined]]);
});

test.each<[string, number, string[]]>([
  ['leads to its line', 0, ['二']],
  ['leads to several lines', 1, ['二', '三']],
  ['without a line leads on', 2, ['left', '一']],
])('an answer %s', (_, answer, expected) => {
  const game = startStory();
  const road: unknown[] = [];
  const story = game.open('DIALOG', [20, 11], null, { 20: () => road.push('left') });
  // A tap beside the answers must leave the question where it is.
  goOn(game);
  expect([shown(), story.nextGrp.visible]).toEqual(['问', false]);
  game.tap(story.answerList.cellAt(answer) as never);
  for (; shown(); goOn(game)) road.push(shown());
  expect(road).toEqual(expected);
});

test('a reward has to be taken before the story goes on', () => {
  const game = startStory();
  const { rewardGrp } = game.open('DIALOG', [30, 11]);
  // This tap must not get past the reward, whose button is the way on.
  goOn(game);
  expect([shown(), rewardGrp.rewardList.items.length > 0]).toEqual(['谢', true]);
  game.tap(rewardGrp.claimBtn);
  expect([shown(), rewardGrp.visible]).toEqual(['一', false]);
  expect(game.sent(CS_GET_TASK_REWARD)).toEqual([{ taskType: 1, taskIds: [1001] }]);
});

test('a reward that nobody knows holds nobody up', () => {
  const game = startStory();
  game.open('DIALOG', [31, 11]);
  goOn(game);
  expect(shown()).toBe('一');
});

test.each<[string, number | '', string, GameSettings?]>([
  ['the player', 0, 'speaker_52121_png'],
  ['another', 55006, 'speaker_55006_png'],
  ['nobody', '', ''],
  ['one who stays away from activities', 55015, '', { hideActivities: true }],
  ['one who stays away from reviews', 55015, '', { restricted: true }],
  ['the same one otherwise', 55015, 'speaker_55015_png'],
])('%s speaks', (_, speaker, picture, settings) => {
  const game = startStory(settings, { figureKind: 2, figureClass: 2 });
  GameGlobal.config.merge({ DIALOG: { 1: said('…', { speaker }), 2: said('…', { speaker, side: 2 }) } });
  // The state is copied here, while the first line is shown, and so stays 'left'. The picture and
  // story.state are read after the tap and tell of the second line.
  const { speakerImg, state } = game.open('DIALOG', [1, 2]);
  const story = GameGlobal.viewer.getView('DIALOG') as DialogUI;
  goOn(game);
  expect([speakerImg.source, state, story.state]).toEqual([picture, 'left', 'right']);
});

test('names that look like markup are shown as they are', () => {
  // In a replacement text '$&' would stand for the matched part, so a plain replace would bring
  // '{1}' back into the line.
  const game = startStory({ name: 'A&B' }, { roleName: '<b>$&' });
  game.open('DIALOG', 40);
  expect(shown()).toBe('<b>$&，欢迎来到A&B');
});

test('a story that is begun when another is left takes its place', () => {
  const game = startStory();
  // The callback opens another story while 12 is still to come. The new one wins: 12 is never
  // shown, and after 13 the dialog closes.
  game.open('DIALOG', [11, 12], null, { 11: () => GameGlobal.viewer.open('DIALOG', 13) });
  goOn(game);
  expect(shown()).toBe('三');
  goOn(game);
  expect(shown()).toBeUndefined();
});

test.each<[string, () => void]>([
  ['the window manager', () => GameGlobal.viewer.closeAll()],
  ['a restart', () => GameGlobal.platform.restart()],
])('%s ends a story at any line, and nobody is told that it was heard', (_, close) => {
  const game = startStory();
  const heard = vi.fn();
  // One spy serves both the line and the end, so a call from either would be noticed.
  game.open('DIALOG', [11, 12], heard, { 11: heard });
  close();
  // Lets whatever was put off to a later frame happen before the check.
  game.frames();
  expect([shown(), heard.mock.calls]).toEqual([undefined, []]);
});
