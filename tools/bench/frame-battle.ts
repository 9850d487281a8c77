/** How evenly a fight of two full line-ups runs: players see a frame that takes far longer than the others. */
import type { Browser } from 'playwright-core';
import type { GameGlobal } from '#core/GameGlobal';
import type { Benchmark } from '../bench.ts';
import { inBuiltGame } from '../builtGame.ts';

declare const Main: { services: typeof GameGlobal };

const SECONDS = 40;
/** Milliseconds: less is a beat of the display on which the game has no frame. */
const NO_FRAME = 0.2;

interface TraceEvent {
  readonly name: string;
  /** Microseconds that the thread itself was at work; what others do on this machine doesn't count. */
  readonly tdur?: number;
}

/** A processor that sleeps between frames takes twice as long for some as for others: so many fights keep it awake. */
const FIGHTS = 5;

export default {
  what: 'frame of a battle of twelve, the slowest of twenty',
  against: 'the middle one',
  aim: 1.8,
  measure: async () => {
    const fights = await Promise.all(Array.from({ length: FIGHTS }, fight));
    const shareOf = ({ ours, theirs }: Figures) => ours / theirs;
    return fights.sort((a, b) => shareOf(a) - shareOf(b))[Math.floor(FIGHTS / 2)] as Figures;
  },
} satisfies Benchmark;

interface Figures {
  readonly ours: number;
  readonly theirs: number;
}

const fight = () =>
  inBuiltGame({ query: 'user=veteran' }, async (game): Promise<Figures> => {
    await game.enter();
    await game.untilComplete('MAIN_UI');
    await game.tap('BATTLE_UI.challengeButton');
    await game.page.waitForFunction(() => Main.services.viewer.getView('BATTLE_UI')?.screenMode !== 'idle');
    const browser = game.page.context().browser() as Browser;
    await browser.startTracing(game.page, { categories: ['devtools.timeline'] });
    const isOver = () => Main.services.viewer.getView('BATTLE_UI')?.screenMode === 'idle';
    await game.page.waitForFunction(isOver, null, { timeout: SECONDS * 1000, polling: 500 }).catch(() => {});
    const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(String(await browser.stopTracing()));
    const times = traceEvents
      .filter(({ name }) => name === 'FireAnimationFrame')
      .map(({ tdur = 0 }) => tdur / 1000)
      .filter(time => time > NO_FRAME)
      .sort((a, b) => a - b);
    const at = (share: number) => times[Math.floor(times.length * share)] ?? 0;
    return { ours: at(0.95), theirs: at(0.5) };
  });
