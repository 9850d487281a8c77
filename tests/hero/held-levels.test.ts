/** Levels that the heroes' experience pays for need no tap each. */
import { expect, test } from 'vitest';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { NEWCOMER } from '#tests/players/newcomer';
import { earn } from '../../server/shop/bag.ts';

/**
 * A hero gets more experience than a few levels cost, and one press of the level button is then
 * held until no further level can be paid. That single press must bring more than three levels,
 * with no other window on top at the end, whether or not the line has a delay.
 */
const HERO_EXP = 1004;
const SOURCE = 1;

test.each([0, 600])(
  'on a line of %i ms, a held button leads from level to level, as far as the experience goes',
  async delay => {
    const { game, role, settle, switches } = await startInWorld({
      windows,
      delay,
      role: world => world.createRole(NEWCOMER),
    });
    switches.progress({ level: 30, stage: 40 });
    earn(role, [[HERO_EXP, 20_000]], SOURCE);
    await settle();
    const page = GameGlobal.viewer.open('HREO_WIN');
    await settle();
    while (GameGlobal.viewer.getView('FEATURE_UNLOCK')) {
      GameGlobal.viewer.close('FEATURE_UNLOCK', true);
      await settle();
    }
    GameGlobal.viewer.guard.settle();
    const hero = () => heroes().lineupHeroMap[0];
    const before = hero()?.heroData.level ?? 0;
    const button = page?.levelPage.growthGrp.levelBtn;
    const { x = 0, y = 0 } = button?.toStage(button.width / 2, button.height / 2) ?? {};
    game.stage.touches.begin(0, x, y);
    // Sixty rounds at most, so levels that stop coming fail the expectations below instead of
    // hanging the test.
    for (let i = 0; i < 60 && hero()?.canLevelUp(); i++) {
      game.wait(300);
      await settle();
    }
    // Counted before the finger lifts: neither the release nor the second after it may bring a
    // tip.
    const tips = game.tips().length;
    game.stage.touches.end(0, x, y);
    game.wait(1000);
    expect(hero()?.heroData.level).toBeGreaterThan(before + 3);
    expect([hero()?.canLevelUp(), game.tips().length, GameGlobal.viewer.topViewId()]).toEqual([
      false,
      tips,
      'HREO_WIN',
    ]);
  },
);
