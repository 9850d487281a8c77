/** Whoever has paid once and taken all that came of it has at most three times the price more than one who hasn't. */
import { beforeEach, expect, test } from 'vitest';
import { randomFrom } from '../../art/draw/random.ts';
import { Features } from '../../server/world/Features.ts';
import { MOMENTS, whatPaymentsBring } from '../../tools/economy/payers.ts';

const features = await Features.load();
const MOST = 3;

// The wheels among it give more to some: the same luck each time. A spy would remember millions of draws.
beforeEach(() => {
  Math.random = randomFrom(11);
});

test.each(MOMENTS)('$name', moment => {
  const outcomes = whatPaymentsBring(features, moment, text => expect.soft(text).toBe(''));
  const generous = outcomes.filter(({ share }) => share > MOST);
  expect(generous.map(({ parts, share, what }) => `${what}: ${share.toFixed(2)}, ${parts}`)).toEqual([]);
  // Nobody gets less than he has paid, either.
  expect(outcomes.filter(({ share }) => share < 1)).toEqual([]);
});
