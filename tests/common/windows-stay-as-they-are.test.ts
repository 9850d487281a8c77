/** Windows are shown anew whenever something may have changed. Where nothing has, the player notices nothing of it. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { changed, showChanged } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { type DisplayNode, Group, Label, List, Scroller, TextInput, tweenTargets } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { MainEntry } from '#game/MainEntry';
import { startGame } from '#tests/bench/game';
import { windows } from '#tests/bench/gameWindows';
import { below } from '#tests/players/below';
import { sampleOf } from '#tests/records/sampleOf';

const { SC_SYSTEM_OPEN_LIST } = ServerConst.MESSAGE_ID;
const TYPED = '0';

/** What can be seen of the node. */
function look(node: DisplayNode): string {
  const { alpha, name, scaleX, visible, x, y } = node;
  // Text nodes are compared by their text and lists by the chosen row, so a label that is written
  // again with the same words counts as unchanged.
  const more =
    node instanceof Label || node instanceof TextInput
      ? node.text
      : node instanceof List
        ? `chosen ${node.selectedIndex}`
        : '';
  const scroll = node instanceof Group ? [node.scrollX, node.scrollY] : [];
  // Places are rounded, so 10.2 and 10.4 pass as the same; scroll offsets are compared exactly.
  return [
    node.constructor.name,
    name,
    more,
    visible,
    alpha,
    scaleX,
    Math.round(x),
    Math.round(y),
    ...scroll,
  ].join(' ');
}

test.each(Object.keys(windows) as ViewId[])('%s stays as it is while nothing changes', async id => {
  const game = startGame({ windows, road: { LoginCtrl, GameCtrl }, frameTime: 100 });
  new MainEntry();
  // With the features reported open, windows that depend on them can be opened too.
  game.reply(SC_SYSTEM_OPEN_LIST, { ids: Object.values(SystemConst.FEATURE_ID) });
  const view = GameGlobal.viewer.open(id, ...sampleOf(id));
  if (!view) return;
  game.wait(2000);
  await game.loaded();
  for (const node of below(view)) {
    if (node instanceof TextInput && node.touchable) {
      node.emit('focus');
      node.type(TYPED);
    }
    // Scrolls by 10 at most and not at all where everything fits: content of 300 in a height of
    // 400 gives -100, which becomes 0.
    if (node instanceof Scroller && node.viewport)
      node.viewport.scrollY = Math.min(10, Math.max(0, node.viewport.contentHeight - node.height));
  }
  game.frames(2);
  // Taken after typing and scrolling, since focus, text and scroll position are what a careless
  // redraw would lose. Tweens are counted as well, because an animation that has just begun again
  // may not have moved anything yet.
  const before = [below(GameGlobal.stage).map(look), tweenTargets().length];
  changed();
  showChanged();
  expect([below(GameGlobal.stage).map(look), tweenTargets().length]).toEqual(before);
});
