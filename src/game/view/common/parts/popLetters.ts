/** A title whose letters come in one after the other, each of them large at first. */
import { ease, type Group, stopTweens, tween } from '#engine';

export interface Popping {
  /** How large they are at first. */
  readonly from: number;
  /** Milliseconds from one letter to the next; the first two begin together. */
  readonly step: number;
  /** Milliseconds that each takes. */
  readonly time: number;
}

export function popLetters(title: Group, { from, step, time }: Popping): void {
  title.children.forEach((letter, i) => {
    stopTweens(letter);
    letter.visible = false;
    letter.scaleX = from;
    letter.scaleY = from;
    tween(letter)
      .wait(Math.max(0, step * (i - 1)))
      .set({ visible: true })
      .to({ scaleX: 1, scaleY: 1 }, time, ease.backOut);
  });
}
