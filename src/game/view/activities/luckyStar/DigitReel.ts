/** One of the five digits of a draw. Digits come down behind its window, ever more slowly at the end. */
import { ItemRenderer, tween } from '#engine';

const HEIGHT = 120;
const DIGITS = 10;
/** Two stars, the digits from 2 to 9, and all once more. The first one lies lowest. */
const LAST = 19;

/** Milliseconds for each sign on the way to a digit: the last ones pass in pairs, each slower than the one before. */
function pacesTo(digit: number): number[] {
  const [steps, slow] = [DIGITS + digit, digit === 0 ? DIGITS - 1 : digit + 1];
  return Array.from({ length: steps }, (_, step) => {
    const passed = slow - (steps - step);
    return passed < 2 ? 50 : 30 * (DIGITS - slow + passed - (passed % 2));
  });
}

export interface DigitReel extends Skin<'DigitReelSkin'> {}
export class DigitReel extends ItemRenderer<number> {
  constructor() {
    super();
    this.skinName = 'DigitReelSkin';
  }

  rest(): void {
    this.showSign(0);
  }

  showDigit(digit: number): void {
    this.showSign(DIGITS + digit);
  }

  spin(digit: number, done: () => void): void {
    this.rest();
    const way = tween(this.stripGrp);
    for (const [i, time] of pacesTo(digit).entries()) way.to({ y: yOf(i + 1) }, time);
    way.call(done);
  }

  private showSign(place: number): void {
    this.stripGrp.y = yOf(place);
  }
}

const yOf = (place: number): number => (place - LAST) * HEIGHT;
