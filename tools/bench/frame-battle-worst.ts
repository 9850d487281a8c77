/** Players see a battle stand still. */
import type { Benchmark } from '../bench.ts';
import { fightOnPhone } from '../phoneBattle.ts';

export default {
  what: 'the longest time for which a battle of twelve stands still, on a cheap telephone',
  against: '100 ms',
  aim: 1,
  measure: async () => ({ ours: (await fightOnPhone()).tasks.at(-1) ?? 0, theirs: 100 }),
} satisfies Benchmark;
