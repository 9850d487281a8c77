/** The way of pictures to the graphics card: they go as they come, one by one, between frames. */
import type { SheetSource } from './SheetSource.ts';

/** Milliseconds for which strips follow each other before frames and fingers have their turn. */
const TURN = { smooth: 3, quick: 24 };

type Card = (source: SheetSource) => void;

let card: Card | null = null;
let last: Promise<void> = Promise.resolve();
/** By the page's clock. */
let turnEnd = 0;
let turn = TURN.smooth;

/** Quick, while players only wait for pictures; else frames come first. */
export function sendQuickly(isQuick: boolean): void {
  turn = isQuick ? TURN.quick : TURN.smooth;
}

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

/**
 * Only lets others pass, as players wait for the picture, too. On a hidden page, where timers are slow and nothing is drawn, nobody
 * has to.
 */
async function rest(): Promise<void> {
  if (document.hidden || performance.now() < turnEnd) return;
  await new Promise(resolve => setTimeout(resolve));
  turnEnd = performance.now() + turn;
}
