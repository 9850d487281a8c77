/** Players see a battle stand still. */
import type { Benchmark } from '../bench.ts';
import { fightOnPhone } from '../phoneBattle.ts';

const { BEFORE } = process.env;
const LONGEST = 50;

/**
 * Takes the last entry of `tasks`, so this is the longest only while `fightOnPhone` returns them
 * in ascending order; a fight without tasks counts as 0.
 */
const worstOf = async (root?: string) => (await fightOnPhone(root)).tasks.at(-1) ?? 0;

export default {
  what: 'the longest time for which a battle of twelve stands still while letters come, on a cheap telephone',
  against: BEFORE ? 'the same before' : `${LONGEST} ms`,
  aim: 1,
  measure: async () => ({ ours: await worstOf(), theirs: BEFORE ? await worstOf(BEFORE) : LONGEST }),
} satisfies Benchmark;
