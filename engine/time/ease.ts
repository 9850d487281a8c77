/** How a motion gathers and loses speed: each curve turns the share of time that has passed into a share of the way. */

export type Ease = (time: number) => number;

const power =
  (exponent: number): Ease =>
  t =>
    t ** exponent;

/** How far `back` swings past the end, as a factor that gives a tenth of the way. */
const OVERSHOOT = 1.70158;

const circle: Ease = t => 1 - Math.sqrt(1 - t * t);
const sine: Ease = t => 1 - Math.cos((t * Math.PI) / 2);
const back: Ease = t => t * t * ((OVERSHOOT + 1) * t - OVERSHOOT);
const elastic: Ease = t =>
  t === 0 || t === 1 ? t : -(2 ** (10 * t - 10)) * Math.sin(((t * 10 - 10.75) * 2 * Math.PI) / 3);

const bounceOut: Ease = t => {
  const strength = 7.5625;
  const fall = (start: number, height: number) => strength * (t - start / 2.75) ** 2 + height;
  if (t < 1 / 2.75) return fall(0, 0);
  if (t < 2 / 2.75) return fall(1.5, 0.75);
  if (t < 2.5 / 2.75) return fall(2.25, 0.9375);
  return fall(2.625, 0.984375);
};

/** The same curve, run backwards from the end. */
const out =
  (curve: Ease): Ease =>
  t =>
    1 - curve(1 - t);

/** The curve on the first half of the way, mirrored on the second. */
const inOut =
  (curve: Ease): Ease =>
  t =>
    t < 0.5 ? curve(2 * t) / 2 : 1 - curve(2 - 2 * t) / 2;

export const ease = {
  linear: power(1),
  quadIn: power(2),
  quadOut: out(power(2)),
  quadInOut: inOut(power(2)),
  cubicIn: power(3),
  cubicOut: out(power(3)),
  cubicInOut: inOut(power(3)),
  quartOut: out(power(4)),
  sineIn: sine,
  sineOut: out(sine),
  sineInOut: inOut(sine),
  circleIn: circle,
  circleOut: out(circle),
  backIn: back,
  backOut: out(back),
  backInOut: inOut(back),
  elasticOut: out(elastic),
  bounceOut,
} as const satisfies Record<string, Ease>;

export type EaseName = keyof typeof ease;
