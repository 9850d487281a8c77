/*
 * Opens alerts in a game started by the test bench, and checks what the player sees and which
 * callbacks run. Each test starts its own game, opens ALERT_UI with a text and optional callbacks,
 * and answers by tapping its buttons. The tests then read the view through GameGlobal.viewer,
 * where a closed alert is no longer found. Time passes only where a test needs it, by frames or by
 * a wait.
 */
import { expect, test, vi } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { AlertUI } from '#game/view/alert/AlertUI';
import { startGame } from '#tests/bench/game';

const start = () => startGame({ road: { AlertUI } });
const REWARDS = [
  [1001, 200],
  [200229, 3],
] as const;

test('an answer closes the alert, and then runs what belongs to it', () => {
  const game = start();
  const heard: string[] = [];
  // Must be a plain function: the last argument of open, here Anna, arrives as its "this", which
  // an arrow function would ignore. It also notes whether the alert was still open when the answer
  // ran.
  const hear = (word: string) =>
    function (this: unknown) {
      const isOpen = Boolean(GameGlobal.viewer.getView('ALERT_UI'));
      heard.push(isOpen ? `${word} too early` : `${word} ${this}`);
    };
  const ask = () => game.open('ALERT_UI', '购买？', hear('yes'), hear('no'), 'Anna');

  game.tap(ask().confirmBtn);
  game.tap(ask().cancelBtn);
  expect(heard).toEqual(['yes Anna', 'no Anna']);

  game.tap(game.open('ALERT_UI', '知道了').confirmBtn);
  expect(GameGlobal.viewer.getView('ALERT_UI')).toBeUndefined();
});

test('a tap beside it is no answer', () => {
  const game = start();
  const cancel = vi.fn();
  const alert = game.open('ALERT_UI', '购买？', null, cancel);
  game.tapAt(375, 100);
  expect([alert.stage, cancel.mock.calls]).toEqual([game.stage, []]);
});

test('its own dark comes like that of all windows', () => {
  const game = start();
  const { mask, rect } = game.open('ALERT_UI', '购买？');
  game.frames(3);
  // After three frames the alert's own dark is still fading in, and must be exactly as far as the
  // common mask; after the wait both are full.
  expect([rect.alpha < 1, rect.alpha]).toEqual([true, mask?.alpha]);
  game.wait(100);
  expect([rect.alpha, mask?.alpha]).toEqual([1, 1]);
});

test('the next alert can be opened by an answer', () => {
  const game = start();
  const { viewer } = GameGlobal;
  // Works only if the first alert closes before its answer runs. In the other order, the closing
  // would take the second alert with it.
  game.tap(game.open('ALERT_UI', '一', () => viewer.open('ALERT_UI', '二')).confirmBtn);
  expect(viewer.getView('ALERT_UI')?.contentLab.text).toBe('二');
});

test('questions that come at once are settled in turn', () => {
  const game = start();
  const answers: string[] = [];
  const ask = (text: string) => game.open('ALERT_UI', text, () => answers.push(text));
  const shown = () => GameGlobal.viewer.getView('ALERT_UI')?.contentLab.text;
  for (const text of ['文件', '文件', '连接']) ask(text);
  game.open('ALERT_UI', '知道了');
  // The newest question is shown first and the older ones follow backwards. The one asked twice
  // appears once and is answered once, and the undefined at the end means that no alert is left.
  for (const text of ['知道了', '连接', '文件', undefined]) {
    expect(shown()).toBe(text);
    if (text) game.tap(GameGlobal.viewer.getView('ALERT_UI')?.confirmBtn as never);
  }
  expect(answers).toEqual(['连接', '文件']);
});

test('an alert shows its own title, buttons and rewards, whatever was asked before', () => {
  const game = start();
  const look = ({ titleLab, contentLab, cancelBtn, preview }: AlertUI) => [
    titleLab.text,
    contentLab.text,
    cancelBtn.visible,
    preview.visible && preview.text.replaceAll(' ', ''),
  ];
  const rich = [{ text: '恭喜' }, { text: '获得', style: { textColor: 0xff0000 } }];
  const alert = game.open('ALERT_UI', rich, null, null, null, true, REWARDS, '奖励');
  expect(look(alert)).toEqual(['奖励', '恭喜获得', false, '可获得：仙玉×200招贤令×3']);
  // Without a cancel button the confirm button stands in the middle of the stage, at half of 750.
  expect(alert.confirmBtn.toStage(alert.confirmBtn.width / 2).x).toBeCloseTo(375);
  // Opened while the rich alert is still there, so its title, rewards and hidden button must not
  // carry over.
  expect(look(game.open('ALERT_UI', '离开？'))).toEqual(['提示', '离开？', true, false]);
});

test('it grows with its text, and stays on the screen', () => {
  const game = start();
  const { confirmBtn, contentLab } = game.open('ALERT_UI', '长'.repeat(200));
  // The button's top must lie below the end of 200 characters of text, and its lower edge still
  // within the stage.
  expect(confirmBtn.toStage().y).toBeGreaterThan(contentLab.toStage(0, contentLab.height).y);
  expect(confirmBtn.toStage(0, confirmBtn.height).y).toBeLessThan(game.stage.height);
});
