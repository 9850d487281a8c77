/** How evenly a fight of two full line-ups runs on a cheap telephone: for benchmarks. */
import type { Browser } from 'playwright-core';
import type { GameGlobal } from '#core/GameGlobal';
import { inBuiltGame } from './builtGame.ts';
import { PHONE } from './phone.ts';

declare const Main: { services: typeof GameGlobal };

/** Milliseconds: the longest fight, and how long the player then looks at the road. */
const LONGEST = 90_000;
const LOOK = 1000;
/** Files with letters that come once the main screen stands: here they come so many milliseconds after the fight has begun. */
const LETTERS = /\/font_next/;
const LATE = 4000;
/** Milliseconds: less is a beat of the display on which the game has no frame. */
const NO_FRAME = 0.2;

interface TraceEvent {
  readonly name: string;
  readonly args?: { readonly data?: { readonly message?: string } };
  /** When it began, in microseconds. */
  readonly ts: number;
  /** Microseconds that the thread itself was at work; what others do on this machine doesn't count. */
  readonly tdur?: number;
}

/** Milliseconds of the page's thread, the longest last. */
interface BattleTimes {
  /** Of the fight. On the road there are half as many, with twice the time for each. */
  readonly frames: readonly number[];
  /** Frames, and whatever else holds them up, from the tap that begins the fight until the heroes are on their way again. */
  readonly tasks: readonly number[];
}

/** What the page notes in its trace. */
const BEGINS = 'the fight begins';

/** `root` holds another build. */
export function fightOnPhone(root?: string): Promise<BattleTimes> {
  return inBuiltGame({ query: 'user=veteran', ...PHONE, root }, async game => {
    let bringLetters = () => {};
    const late = new Promise<void>(done => (bringLetters = done));
    await game.page.route(LETTERS, async route => {
      await late;
      await route.continue();
    });
    await game.enter();
    await game.untilComplete('MAIN_UI');
    const browser = game.page.context().browser() as Browser;
    await browser.startTracing(game.page, {
      categories: ['devtools.timeline', 'disabled-by-default-devtools.timeline'],
    });
    await game.tap('BATTLE_UI.challengeButton');
    await game.page.waitForFunction(note => {
      const hasBegun = Main.services.viewer.getView('BATTLE_UI')?.screenMode !== 'idle';
      if (hasBegun) console.timeStamp(note);
      return hasBegun;
    }, BEGINS);
    setTimeout(bringLetters, LATE);
    const isOver = () => Main.services.viewer.getView('BATTLE_UI')?.screenMode === 'idle';
    await game.page.waitForFunction(isOver, null, { timeout: LONGEST, polling: 500 });
    await game.page.waitForTimeout(LOOK);
    const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(String(await browser.stopTracing()));
    const begin = traceEvents.find(({ args }) => args?.data?.message === BEGINS)?.ts;
    if (begin === undefined) throw new Error('the trace does not tell when the fight has begun');
    const timesOf = (event: string, from = 0) =>
      traceEvents
        .filter(({ name, ts }) => name === event && ts >= from)
        .map(({ tdur = 0 }) => tdur / 1000)
        .filter(time => time > NO_FRAME)
        .sort((a, b) => a - b);
    return { frames: timesOf('FireAnimationFrame', begin), tasks: timesOf('RunTask') };
  });
}
