/** Tells a tap from a long press: the first chooses something, the second tells more about it. */
import { UIUtil } from '#core/utils/UIUtil';
import { type Component, clock, type NodeEvent, type Touch } from '#engine';

const HOLD_TIME = 1000;
/** Points that a finger may tremble. */
const TREMBLE = 5;

export function onTapOrHold(node: Component, tap: () => void, hold: () => void): void {
  let timer = 0;
  let wasHeld = false;
  let start = { x: 0, y: 0 };
  const end = () => clock.cancel(timer);
  node.on('touchBegin', ({ data: { stageX: x, stageY: y } }: NodeEvent<Touch>) => {
    end();
    wasHeld = false;
    start = { x, y };
    timer = clock.after(HOLD_TIME, () => {
      wasHeld = true;
      hold();
    });
  });
  node.on('touchMove', ({ data: { stageX, stageY } }: NodeEvent<Touch>) => {
    if (Math.abs(stageX - start.x) >= TREMBLE || Math.abs(stageY - start.y) >= TREMBLE) end();
  });
  for (const type of ['touchEnd', 'touchCancel', 'releaseOutside', 'removed'] as const) node.on(type, end);
  UIUtil.onTap(node, () => {
    if (!wasHeld) tap();
  });
}
