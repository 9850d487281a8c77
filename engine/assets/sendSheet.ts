/** The way of pictures to the graphics card: they go as they come, one by one, between frames. */
import { idle } from '../time/idle.ts';
import type { SheetSource } from './SheetSource.ts';

/** Milliseconds for which strips follow each other before frames and fingers have their turn, and those after which it ends. */
const [TURN, PATIENCE] = [3, 40];

type Card = (source: SheetSource) => void;

let card: Card | null = null;
let last: Promise<void> = Promise.resolve();
/** By the page's clock. */
let turnEnd = 0;

/** Engine: there is a card now. */
export function sendWith(way: Card): void {
  card = way;
}

/** Ends when all of it is there. Before there is a card it goes with the first drawing. */
export function sendSheet(source: SheetSource): Promise<void> {
  if (!card) return Promise.resolve();
  const introduce = card;
  const sent = last.then(() => source.send(introduce, rest));
  last = sent.catch(() => {});
  return sent;
}

async function rest(): Promise<void> {
  if (performance.now() < turnEnd) return;
  await idle(PATIENCE);
  turnEnd = performance.now() + TURN;
}
