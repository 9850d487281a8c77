/** On a phone with a notch every window can be left as on any other, and says what it is. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { seenBelow } from '#tests/players/below';
import { ids, startWithThings } from '#tests/players/openWindows';

/** Stage points. With its rim a button may reach under it. */
const [NOTCH, RIM] = [90, 20];
/** How far it moves is agreed. */
const MOVES_LESS: readonly ViewId[] = ['RECRUIT_VIEW'];

test('titles and buttons that close stand clear of the notch', async () => {
  const { game, open } = await startWithThings();
  Object.assign(GameGlobal, { hasTopInset: true, topInset: NOTCH });
  game.stage.height = 1624;
  const covered: string[] = [];
  for (const id of ids) {
    const view = await open(id);
    if (!view || MOVES_LESS.includes(id)) continue;
    const parts = seenBelow(view).filter(({ name }) => name === 'closeBtn' || name === 'titleLbl');
    for (const part of parts) {
      const { y } = part.toStage();
      if (y < NOTCH - RIM) covered.push(`${id}.${part.name}: ${y}`);
    }
  }
  expect(covered).toEqual([]);
});
