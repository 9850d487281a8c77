/** On a phone with a notch every window can be left as on any other, and says what it is. */
import { expect, test } from 'vitest';
import { ViewConst, type ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { seenBelow } from '#tests/players/below';
import { ids, startWithThings } from '#tests/players/openWindows';

/** Stage points. With its rim a button may reach under it. */
const [NOTCH, RIM] = [90, 20];
/** The top bar of the main screen lies above pages, and reaches so far below the notch. */
const TOP_BAR = 130;
/** They are left before there is a top bar. */
const LOGIN_ROAD: readonly ViewId[] = ['AGEWARN_WIN', 'NOTICE_WIN', 'PRIVACY_UI', 'SERVER_LIST_WIN'];

test('titles and buttons that close stand clear of the notch, and of the top bar', async () => {
  const { game, open } = await startWithThings();
  Object.assign(GameGlobal, { hasTopInset: true, topInset: NOTCH });
  game.stage.height = 1624;
  const covered: string[] = [];
  for (const id of ids) {
    const view = await open(id);
    if (!view) continue;
    const isPage = GameGlobal.viewer.getViewLayer(id) === ViewConst.ROLE.PAGE && !LOGIN_ROAD.includes(id);
    const free = NOTCH + (isPage ? TOP_BAR : 0) - RIM;
    const parts = seenBelow(view).filter(({ name }) => name === 'closeBtn' || name === 'titleLbl');
    for (const part of parts) {
      const { y } = part.toStage();
      if (y < free) covered.push(`${id}.${part.name}: ${y}`);
    }
  }
  expect(covered).toEqual([]);
});
