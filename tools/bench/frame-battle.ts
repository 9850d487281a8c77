/** How evenly a fight of two full line-ups runs on a cheap telephone. */
import type { Benchmark } from '../bench.ts';
import { PHONE_FRAME } from '../phone.ts';
import { fightOnPhone } from '../phoneBattle.ts';

const { BEFORE } = process.env;

async function frameOf(root?: string): Promise<number> {
  const { frames } = await fightOnPhone(root);
  return frames[Math.floor(frames.length * 0.99)] ?? 0;
}

export default {
  what: '99 of 100 frames of a battle of twelve, on a cheap telephone',
  against: BEFORE ? 'the same before' : 'the time that it has for a frame',
  aim: 1,
  measure: async () => ({ ours: await frameOf(), theirs: BEFORE ? await frameOf(BEFORE) : PHONE_FRAME }),
} satisfies Benchmark;
