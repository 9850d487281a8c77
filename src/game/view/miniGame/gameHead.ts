/** The upper edge of a mini game. */
import { miniGameCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { Button, Group } from '#engine';
import { moveBetweenBars } from '../main/barInsets.ts';

type Head = Group & { readonly leaveBtn: Button };

/** In restricted mode the game is all there is. */
export function setUpHead(head: Head): void {
  head.leaveBtn.visible = !GameGlobal.settings.restricted;
  UIUtil.onTap(head.leaveBtn, () => miniGameCtrl().closeMiniGameLayer());
}

/** Out of the way of a notch; what stands at the `foot` keeps clear of the bar for gestures. */
export function lowerHead(head: Group, ...foot: readonly Group[]): void {
  moveBetweenBars([head], foot);
}
