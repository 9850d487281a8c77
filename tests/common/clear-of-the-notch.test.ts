/** On a phone with a notch every window can be left as on any other, and says what it is; on a small one it can be read. */
import { expect, test } from 'vitest';
import { ViewConst, type ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { Label, RichLabel } from '#engine';
import { seenBelow } from '#tests/players/below';
import { ids, startWithThings } from '#tests/players/openWindows';

/** Stage points. With its rim a button may reach under it. */
const [NOTCH, RIM] = [90, 20];
/** The top bar of the main screen lies above pages, and reaches so far below the notch. */
const TOP_BAR = 130;
/** They are left before there is a top bar. */
const LOGIN_ROAD: readonly ViewId[] = ['AGEWARN_WIN', 'NOTICE_WIN', 'PRIVACY_UI', 'SERVER_LIST_WIN'];

/** Stage points of 9 points on a phone that is 360 wide. */
const SMALLEST = 18.7;

/** Without what a label is shrunk by to fit a long name into its place. */
function sizeOf(label: Label): number {
  const sizes =
    label instanceof RichLabel ? label.elements.map(({ style }) => style?.size ?? label.size) : [];
  const smallest = Math.min(label.size, ...sizes);
  return label
    .lineage()
    .reduce((size, node) => (node === label ? size : size * Math.abs(node.scaleY)), smallest);
}

test('titles and buttons that close stand clear of the notch and the top bar, and no letters are too small', async () => {
  const { game, open } = await startWithThings();
  Object.assign(GameGlobal, { hasTopInset: true, topInset: NOTCH });
  game.stage.height = 1624;
  const covered: string[] = [];
  const tiny: string[] = [];
  for (const id of ids) {
    const view = await open(id);
    if (!view) continue;
    const isPage = GameGlobal.viewer.getViewLayer(id) === ViewConst.ROLE.PAGE && !LOGIN_ROAD.includes(id);
    const free = NOTCH + (isPage ? TOP_BAR : 0) - RIM;
    const parts = seenBelow(view);
    for (const part of parts) {
      if (part instanceof Label && part.text.trim() && sizeOf(part) < SMALLEST)
        tiny.push(`${id}.${part.name}, ${part.text}: ${sizeOf(part).toFixed(1)}`);
      if (part.name !== 'closeBtn' && part.name !== 'titleLbl') continue;
      const { y } = part.toStage();
      if (y < free) covered.push(`${id}.${part.name}: ${y}`);
    }
  }
  expect([covered, tiny]).toEqual([[], []]);
});
