/** What the hand shows in windows that don't say it themselves. */
import { expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { showWork } from '#core/utils/ui/showTaken';
import { ArtConst } from '#data/const/ArtConst';
import { Button, Group, Image } from '#engine';
import { findAction, prizeIn } from '#game/ctrl/jump/findAction';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { startGame } from '#tests/bench/game';

test('what waits below another window is shown there, and not in the middle of the screen', () => {
  startGame();
  const area = { width: 400, height: 400 };
  const window = GameGlobal.stage.addChild(filled(new Group(), area));
  const chest = window.addChild(filled(new Group(), { width: 80, height: 80 }));
  // The dot marks its parent: the chest is the expected answer, not the image.
  chest.addChild(new Image(ArtConst.RED_DOT));
  expect(findAction(window)).toBe(chest);
  // A second group of the same size now lies over the whole window. The answer must not change,
  // although the chest can't be reached by a tap on the stage any more.
  GameGlobal.stage.addChild(filled(new Group(), area));
  expect(findAction(window)).toBe(chest);
});

test('who looks for strength is led to no preview, but to what has a dot or is the main action', () => {
  startGame();
  const window = GameGlobal.stage.addChild(filled(new Group(), { width: 400, height: 400 }));
  const add = (skinName: string, x: number) =>
    window.addChild(Object.assign(new Button(), { skinName, x, width: 80, height: 40 }));
  const preview = add('SmallQuietButton', 0);
  // The second argument asks for strength only. A quiet button will do when anything is wanted,
  // but not then.
  expect([findAction(window), findAction(window, true)]).toEqual([preview, undefined]);
  const upgrade = add('GoldButton', 200);
  expect(findAction(window, true)).toBe(upgrade);
  // With the main action disabled, the dot is what makes the quiet button count as a way to
  // strength.
  upgrade.state = 'disabled';
  preview.addChild(new Image(ArtConst.RED_DOT));
  expect(findAction(window, true)).toBe(preview);
});

test('a button that lacks what is found elsewhere comes before what is beside the point, and one that has to wait does not', () => {
  startGame();
  const window = GameGlobal.stage.addChild(filled(new Group(), { width: 400, height: 400 }));
  const add = (skinName: string, x: number) =>
    window.addChild(Object.assign(new Button(), { skinName, x, width: 80, height: 40 }));
  const [details, refine] = [add('SmallQuietButton', 0), add('GoldButton', 200)];
  // This barrier names an item and how many are needed, so there is something to be done about it
  // and tapping the button is still worthwhile.
  showBarrier(refine, () => ({ text: '精炼石不足', item: 1, needed: 5 }));
  // Without the strength argument the blocked button wins over the quiet one; with it, neither is
  // offered.
  expect([findAction(window), findAction(window, true)]).toEqual([refine, undefined]);
  // A barrier with nothing but a text names no item to get, so the hand turns to the other button.
  showBarrier(refine, () => ({ text: '明天再来' }));
  expect(findAction(window)).toBe(details);
});

test('a button that was tapped is still the one to show while its answer is on the way', () => {
  const game = startGame();
  const window = GameGlobal.stage.addChild(filled(new Group(), { width: 400, height: 400 }));
  const add = (skinName: string, x: number) =>
    window.addChild(Object.assign(new Button(), { skinName, x, width: 80, height: 40 }));
  const [, upgrade] = [add('SmallQuietButton', 0), add('GoldButton', 200)];
  // The tap only starts the sign of work and nothing ever answers it, so the button is still
  // waiting when it is looked at.
  upgrade.on('tap', () => showWork());
  game.tap(upgrade);
  game.wait(1000);
  // The filter proves that the button really is in its waiting look; without that check the test
  // could pass on an ordinary button.
  expect([upgrade.filters === null, findAction(window)]).toEqual([false, upgrade]);
});

test('where many rewards wait, the button for all of them comes before their own', () => {
  startGame();
  const window = GameGlobal.stage.addChild(filled(new Group(), { width: 400, height: 400 }));
  const add = (label: string, y: number) => {
    const button = window.addChild(
      Object.assign(new Button(), { skinName: 'GoldButton', label, y, width: 80, height: 40 }),
    );
    button.addChild(new Image(ArtConst.RED_DOT));
    return button;
  };
  // The single reward is added first and stands higher up. Both buttons have the same skin and a
  // dot, so neither order nor place can explain why the other one wins.
  add('领取', 0);
  const all = add('一键领取', 200);
  expect([findAction(window), prizeIn(window)]).toEqual([all, all]);
});
