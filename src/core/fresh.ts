/** What the screen says is true now: windows, panels and cells say once how they show things, and are shown anew by this. */

import { MINUTE } from '#data/const/time';
import { clock, type DisplayNode, reportError } from '#engine';
import { gameCtrl } from './features.ts';
import { GameGlobal } from './GameGlobal.ts';

interface Shown {
  readonly node: DisplayNode;
  readonly show: () => void;
  hasAsked: boolean;
}

/** Those on the stage, in the order in which they came. */
const shown = new Set<Shown>();

let isStale = false;
let isShowing = false;
/** When time alone will change something, on the server's clock. */
let nextMoment = Number.POSITIVE_INFINITY;
let timer = 0;

/**
 * Once, in the constructor:
 *
 *     keepFresh(this, this.refresh);
 *
 * From then on `refresh` runs in the next frame after anything has changed that it might have read, for as long as the node
 * is on the stage and can be seen. It reads and draws: it asks the server for nothing, and what the player has chosen,
 * typed or scrolled stays.
 */
export function keepFresh(node: DisplayNode, ...ways: readonly (() => void)[]): void {
  const show = () => {
    for (const way of ways) way.call(node);
  };
  const entry: Shown = { node, show, hasAsked: false };
  const begin = () => {
    shown.add(entry);
    changesAt(nextMinute());
  };
  node.kit.add('added', begin);
  node.kit.add('removed', () => {
    shown.delete(entry);
    if (shown.size === 0) forgetMoment();
  });
  if (node.stage) begin();
}

/**
 * The game may know something else than a moment ago. Messages of the server, news, taps, typing and what is kept on the device
 * say so by themselves, and so does the time.
 */
export function changed(): void {
  // Whoever shows things changes none.
  if (!isShowing) isStale = true;
}

/** Somebody has asked how long it is until then, in milliseconds of the server's time: the answer changes at that moment. */
export function changesAt(moment: number): void {
  if (moment >= nextMoment || shown.size === 0) return;
  nextMoment = moment;
  clock.cancel(timer);
  timer = clock.after(Math.max(1, moment - gameCtrl().serverTime()), changed);
}

/** Every frame, after timers and tweens and before the layout. */
export function showChanged(): void {
  if (!isStale) return;
  isStale = false;
  isShowing = true;
  // The server's clock may have been set. Who is shown asks anew.
  forgetMoment();
  if (shown.size > 0) changesAt(nextMinute());
  // Those that come meanwhile have just been drawn.
  for (const entry of [...shown]) {
    if (entry.node.stage !== GameGlobal.stage) shown.delete(entry);
    else if (entry.node.isShown) showOne(entry);
  }
  isShowing = false;
}

function showOne(entry: Shown): void {
  const { hasAsked, node, show } = entry;
  try {
    const requests = GameGlobal.socket.requestsOf(show);
    entry.hasAsked = requests.length > 0;
    // Once it may be a page that has just come. Twice in a row, answers and questions would follow each other without end.
    if (hasAsked && entry.hasAsked)
      throw new Error(`${node.constructor.name} asks whenever it shows: ${requests}`);
  } catch (error) {
    reportError(error);
  }
}

/** For tests, of which each has a screen of its own. */
export function forgetShown(): void {
  shown.clear();
  forgetMoment();
}

const nextMinute = () => (Math.floor(gameCtrl().serverTime() / MINUTE) + 1) * MINUTE;

function forgetMoment(): void {
  clock.cancel(timer);
  nextMoment = Number.POSITIVE_INFINITY;
}
