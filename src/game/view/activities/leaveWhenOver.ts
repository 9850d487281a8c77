/** What has ended does not stay open: its window says so, and goes when the player has read it. */
import type { BaseView } from '#core/base/BaseView';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';

const OVER = '活动已结束';

/** Once, in the window's constructor. */
export function leaveWhenOver(view: BaseView, isOver: () => boolean, text = OVER): void {
  let isTold = false;
  keepFresh(view, () => {
    if (isTold || !isOver()) return;
    isTold = true;
    GameGlobal.viewer.open('ALERT_UI', text, () => view.close(), null, null, true);
  });
}
