/**
 * A button that would be refused doesn't look ready, and a tap on it tells why, or leads to what is lacking. The same question is
 * asked for both, so the button's own handler runs only while nothing bars the way, and needs no condition of its own.
 */
import { changed, keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { Button, DisplayNode, Label } from '#engine';
import { type Barrier, isFree } from '#game/model/common/Barrier';
import { noteQuestion } from '#game/model/common/barredButtons';

/** `place` is where the price stands: what the button waits for besides takes its place there (`Condition` in the skins). */
export function showBarrier(
  button: Button,
  question: () => Barrier | undefined,
  place?: { barrierLbl: Label; prices: DisplayNode },
): void {
  const barrier = question();
  button.state = barrier ? 'disabled' : null;
  UIUtil.askFirst(button, () => isFree(question()));
  noteQuestion(button, question);
  if (!place) return;
  const condition = barrier?.item ? undefined : barrier;
  place.barrierLbl.text = condition?.text ?? '';
  setShown(place.barrierLbl, condition);
  setShown(place.prices, !condition);
}

/** Likewise for a button that looks after itself: once, in the constructor. */
export function keepBarrier(button: Button, question: () => Barrier | undefined): void {
  const show = () => showBarrier(button, question);
  button.on('added', () => {
    show();
    // Its window learns what it is about as it opens.
    changed();
  });
  keepFresh(button, show);
}
