/** Some hosts don't show this hero. */
import { GameGlobal } from '#core/GameGlobal';
import { HERO } from '#data/const/heroes';

const SHY_HERO = HERO.MEIYING;

/** Whom this host doesn't show; 0 for nobody. */
export function hiddenHero(): number {
  const { hideActivities, restricted } = GameGlobal.settings;
  return hideActivities || restricted ? SHY_HERO : 0;
}
