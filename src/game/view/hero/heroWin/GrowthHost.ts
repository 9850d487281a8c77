/**
 * What a window brings along so that heroes can grow in it: the parts of the shared sheet, the hero, and the way to the
 * server. The hero page does so for the line-up.
 */
import type { Button } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { GrowthField } from '#game/model/hero/HeroData';

type SheetPart = 'awakeningPage' | 'bonusBtn' | 'breakPage' | 'levelPage' | 'pageBar' | 'starPage';

export interface GrowthHost extends Pick<Skin<'HeroWinSkin'>, SheetPart> {
  readonly selectedHero: FightHeroData | undefined;
  /** What was bought unasked is there for the next tap; others go on by themselves when it has come. */
  readonly buysOnly?: boolean;
  /**
   * Asks for the step, and celebrates when the hero has taken it. `used` is the spare hero for a star, by its instance
   * id, and 1 for a break that uses one up.
   */
  grow(hero: FightHeroData, field: GrowthField, button: Button, used?: number): void;
  /** Asks whether the awakening shall begin anew. */
  resetAwakening(hero: FightHeroData): void;
}
