/** The places that a player is led to for more heroes and better things for them. */

import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { SHOP } from '#data/const/shops';
import { MainScene } from '#game/scene/MainScene';

const FEATURE = SystemConst.FEATURE_ID;

/** Says what it takes while the feature is closed. */
function inside(feature: FeatureId, go: () => void): void {
  if (common().isSystemOpen(feature, true)) go();
}

/** By number. The last one only tells of its feature. */
export const HERO_SOURCES: Partial<Record<number, () => void>> = {
  1: () => inside(FEATURE.SHOP, () => GameGlobal.viewer.open('SHOP_WIN', SHOP.TALISMAN)),
  2: () => GameGlobal.viewer.show('RECRUIT_VIEW'),
  3: () => {
    GameGlobal.viewer.show('RECRUIT_VIEW');
    GameGlobal.viewer.open('EXCHANGE_HERO_UI');
  },
  4: () => GameGlobal.viewer.open('FIRST_CHARGE_WIN'),
  5: () => GameGlobal.viewer.open('GOD_TRIAL_VIEW'),
  6: () => GameGlobal.viewer.open('TASK_AWARD_WIN'),
  7: () =>
    inside(FEATURE.GUILD, () => {
      GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow('UNION_WIN');
      MainScene.setBackground(0);
    }),
  8: () => inside(FEATURE.LOOKING, () => {}),
};
