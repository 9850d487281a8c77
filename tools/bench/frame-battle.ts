/**
 * How evenly a fight of two full line-ups runs: players see a frame that takes far longer than the others. It needs a machine
 * that has nothing else to do.
 */
import type { GameGlobal } from '#core/GameGlobal';
import type { Benchmark } from '../bench.ts';
import { inBuiltGame } from '../builtGame.ts';

declare const Main: { services: typeof GameGlobal };

const SECONDS = 40;

export default {
  what: 'frame of a battle of twelve, the slowest of twenty',
  against: 'the middle one',
  aim: 1.8,
  measure: () =>
    inBuiltGame({ query: 'user=veteran' }, async game => {
      await game.enter();
      await game.untilComplete('MAIN_UI');
      await game.tap('BATTLE_UI.challengeButton');
      await game.page.waitForFunction(() => Main.services.viewer.getView('BATTLE_UI')?.screenMode !== 'idle');
      const times = await game.page.evaluate(async seconds => {
        const { stage, viewer } = Main.services;
        const frames: number[] = [];
        const run = stage.runFrame.bind(stage);
        stage.runFrame = () => {
          const start = performance.now();
          run();
          frames.push(performance.now() - start);
        };
        const end = performance.now() + seconds * 1000;
        while (performance.now() < end && viewer.getView('BATTLE_UI')?.screenMode !== 'idle')
          await new Promise(resolve => setTimeout(resolve, 100));
        return frames;
      }, SECONDS);
      const sorted = times.sort((a, b) => a - b);
      const at = (share: number) => sorted[Math.floor(sorted.length * share)] ?? 0;
      return { ours: at(0.95), theirs: at(0.5) };
    }),
} satisfies Benchmark;
