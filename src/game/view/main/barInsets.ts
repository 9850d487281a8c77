/** How far the bars of the main screen stand away from the edges of this phone. */
import { GameGlobal } from '#core/GameGlobal';
import type { DisplayNode } from '#engine';

/** Phones with a notch have round corners below as well. */
const ROUND_CORNERS = 20;

/** For what stands between the bars: points from the top and from the bottom. */
export function barInsets(): { top: number; bottom: number } {
  const { bottomInset, hasBottomInset, hasTopInset, topInset } = GameGlobal;
  const corners = hasTopInset ? ROUND_CORNERS : 0;
  return {
    top: hasTopInset ? topInset : 0,
    bottom: hasBottomInset && bottomInset > 0 ? bottomInset : corners,
  };
}

/** Moves in what hangs on the upper edge and what stands on the lower one, each from where it is: once is enough. */
export function moveBetweenBars(
  hanging: readonly (DisplayNode | undefined)[],
  standing: readonly DisplayNode[],
): void {
  const { bottom, top } = barInsets();
  for (const part of hanging) if (part) part.top = (part.top ?? 0) + top;
  for (const part of standing) part.bottom = (part.bottom ?? 0) + bottom;
}

export function standBetweenBars(part: DisplayNode): void {
  const { bottom, top } = barInsets();
  part.top = top;
  part.bottom = bottom;
}
