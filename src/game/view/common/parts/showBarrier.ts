/** A button that would be refused doesn't look ready; a tap still tells why, and leads to what is lacking. */

import { setShown } from '#core/utils/ui/setShown';
import type { Button, DisplayNode, Label } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';

/** `place` is where the price stands: what the button waits for takes its place there (`Condition` in the skins). */
export function showBarrier(
  button: Button,
  barrier: Barrier | undefined,
  place?: { barrierLbl: Label; prices: DisplayNode },
): void {
  button.state = barrier ? 'disabled' : null;
  if (!place) return;
  place.barrierLbl.text = barrier?.text ?? '';
  setShown(place.barrierLbl, barrier);
  setShown(place.prices, !barrier);
}
