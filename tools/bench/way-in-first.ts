/** What a new player waits on a cheap telephone. */
import type { Benchmark } from '../bench.ts';
import { measureWayIn } from '../wayIn.ts';

const SECONDS = 12;

export default {
  what: 'a new player waits for the login window and for the main screen, on a cheap telephone',
  against: process.env.BEFORE ? 'half of the time before' : `${SECONDS} seconds`,
  aim: 1,
  measure: () => measureWayIn('first', SECONDS),
} satisfies Benchmark;
