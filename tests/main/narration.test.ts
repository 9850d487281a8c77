/** Stories that type themselves, and what follows them. */
import { expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { startPlay } from '#tests/bench/play';
import { tell } from '#tests/bench/tell';

const story = () => GameGlobal.viewer.getView('BATTLE_DIALOG_UI');
const shown = () => story()?.frameGrp.textLbl.text;
const tellStory = (text: string, onDone?: () => void) =>
  GameGlobal.viewer.open('BATTLE_DIALOG_UI')?.playText(text, onDone);

test('stories wait for each other, and what follows each begins once', () => {
  const game = startPlay();
  const done: string[] = [];
  tellStory('甲乙丙', () => done.push('first'));
  tellStory('丁', () => done.push('second'));
  // The sum allows 1000 ms before the first letter and 140 ms for each of two letters, with 20 ms
  // to spare; a third letter would need another 120 ms.
  game.wait(1000 + 2 * 140 + 20);
  expect(shown()).toBe('甲乙');
  // Also before the last letter; a second tap changes nothing.
  game.tapAt(375, 600);
  game.tapAt(375, 600);
  game.wait(1000);
  expect(done).toEqual(['first']);
  game.wait(1000);
  expect(shown()).toBe('丁');
  game.tapAt(375, 600);
  game.wait(1000);
  // The window goes away after the last story, so story() finds none by then.
  expect([done, story()]).toEqual([['first', 'second'], undefined]);
});

test('who wants no stories goes on at once', () => {
  startPlay({ settings: { skipBattleDialog: true } });
  const onDone = vi.fn();
  tellStory('甲', onDone);
  expect([onDone.mock.calls.length, story()]).toEqual([1, undefined]);
});

test.each([
  ['a man', 1, 2, '少侠'],
  ['a woman', 2, 2, '女侠'],
  ['nobody', 1, 3, undefined],
])('a new level tells %s what comes to mind', (_, figureKind, level, name) => {
  const game = startPlay({ role: { figureKind, level } });
  tell(MessageConst.PLAYER_LEVEL_CHANGE);
  game.wait(20_000);
  // For nobody the name is undefined, and so is the right side. Only a missing window or label
  // gives undefined on the left too, because a text of whatever content includes '' and would give
  // true.
  expect(shown()?.includes(name ?? '')).toBe(name && true);
});
