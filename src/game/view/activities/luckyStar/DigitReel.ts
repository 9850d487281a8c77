/** One of the five digits of a draw. Its strip holds a star and then the digits twice over. */
import { ease, ItemRenderer, tween } from '#engine';

const HEIGHT = 120;
const DIGITS = 10;
/** The larger the digit, the longer it turns; 0 comes after 9. */
const TURN = { least: 550, more: 133, zero: 1320 };

export interface DigitReel extends Skin<'DigitReelSkin'> {}
export class DigitReel extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'DigitReelSkin';
  }

  rest(): void {
    this.stripGrp.y = 0;
  }

  showDigit(digit: number): void {
    this.stripGrp.y = -HEIGHT * (1 + digit);
  }

  spin(digit: number, done: () => void): void {
    this.rest();
    const time = digit === 0 ? TURN.zero : TURN.least + TURN.more * (digit - 1);
    tween(this.stripGrp)
      .to({ y: -HEIGHT * (1 + DIGITS + digit) }, time, ease.quadOut)
      .call(done);
  }
}
