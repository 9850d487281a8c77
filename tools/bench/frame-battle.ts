/** How evenly a fight of two full line-ups runs on a cheap telephone. */
import type { Benchmark } from '../bench.ts';
import { PHONE_FRAME } from '../phone.ts';
import { fightOnPhone } from '../phoneBattle.ts';

export default {
  what: '99 of 100 frames of a battle of twelve, on a cheap telephone',
  against: 'the time that it has for a frame',
  aim: 1,
  async measure() {
    const { frames } = await fightOnPhone();
    return { ours: frames[Math.floor(frames.length * 0.99)] ?? 0, theirs: PHONE_FRAME };
  },
} satisfies Benchmark;
