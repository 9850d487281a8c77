/** The main screen, where heroes walk and numbers count: what its minutes cost the graphics card's line. */
import type { GameGlobal } from '#core/GameGlobal';
import type { Benchmark } from '../bench.ts';
import { inBuiltGame } from '../builtGame.ts';
import { cardCounts } from '../CardCounter.ts';
import type { GamePage } from '../GamePage.ts';

declare const Main: { services: typeof GameGlobal };

const MINUTE = 60;
/** Seconds in which the heroes have walked all of their road, and met those who wait there. */
const FIRST_ROUND = 180;

export default {
  what: 'pictures sent to the graphics card in a minute of the main screen',
  against: '10 MB',
  aim: 1,
  unit: 'MB',
  measure: () =>
    inBuiltGame({ query: 'user=veteran', framesPerSecond: 20 }, async game => {
      await game.enter();
      await game.untilComplete('MAIN_UI');
      await pass(game, FIRST_ROUND);
      const before = await cardCounts(game.page);
      await pass(game, MINUTE);
      return { ours: ((await cardCounts(game.page)).sent - before.sent) / 1e6, theirs: 10 };
    }),
} satisfies Benchmark;

/** Lets the game live through so many seconds, frame by frame, as fast as the machine can. */
function pass({ page }: GamePage, seconds: number): Promise<void> {
  return page.evaluate(async seconds => {
    /** Of a calm main screen, in a second; and real milliseconds in which files come meanwhile. */
    const [FRAMES, BREATH] = [30, 60];
    const now = performance.now.bind(performance);
    let ahead = 0;
    performance.now = () => now() + ahead;
    for (let frame = 0; frame < seconds * FRAMES; frame++) {
      ahead += 1000 / FRAMES;
      Main.services.stage.runFrame();
      if (frame % FRAMES === 0) await new Promise(resolve => setTimeout(resolve, BREATH));
    }
  }, seconds);
}
