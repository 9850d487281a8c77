/** What a player who comes back waits on a cheap telephone. */
import type { Benchmark } from '../bench.ts';
import { measureWayIn } from '../wayIn.ts';

const SECONDS = 8;

export default {
  what: 'a player who comes back waits for the login window and for the main screen, on a cheap telephone',
  against: process.env.BEFORE ? 'half of the time before' : `${SECONDS} seconds`,
  aim: 1,
  measure: () => measureWayIn('next', SECONDS),
} satisfies Benchmark;
