/** Some hosts don't show this hero. */
import { GameGlobal } from '#core/GameGlobal';

const SHY_HERO = 55_011;

/** Whom this host doesn't show; 0 for nobody. */
export function hiddenHero(): number {
  const { hideActivities, restricted } = GameGlobal.settings;
  return hideActivities || restricted ? SHY_HERO : 0;
}
