/** Breaks: the stars under a hero's name. They boost what the hero has. */
import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { showSteps } from '#game/view/common/parts/showSteps';
import { BOOST, qualityKeyOf } from '#rules/growth/heroGrowth';
import { bonusesUpTo, listBonuses, nextBonus } from './bonuses.ts';
import type { GrowthHost } from './GrowthHost.ts';
import { mainAttrs, pairsFor } from './GrowthPage.ts';
import { type Material, MaterialPage } from './MaterialPage.ts';

/**
 * Fills the break page with the boosts before and after the step, the price and the next bonus,
 * all worked out from the hero in show. materialOf describes the copies or items that a break uses
 * up, in the form that MaterialPage works with, and grow sends the step through the host.
 * bonusesOf feeds both the line on the page and the full list, so the two agree.
 */
const UNIT = '阶';
const USE_UP = '突破材料';

/**
 * Shifts each main attribute by BOOST, since the break values are looked up under the ids of the
 * boosts, not of the attributes themselves.
 */
const boosts = (hero: FightHeroData) => mainAttrs(hero).map(attr => attr + BOOST);

/**
 * The label is shared by all qualities, while the bonus comes from the column of the hero's own
 * quality.
 */
function bonusesOf({ heroData: { quality } }: FightHeroData) {
  return bonusesUpTo(ConfigUtil.maxHeroBreak, level => {
    const row = ConfigUtil.getRow('HERO_STEPUP_FIG', level);
    return [row?.bonusLabel, row?.[`${qualityKeyOf(quality)}Bonus`]];
  });
}

export class BreakPage extends MaterialPage {
  protected readonly noSpares = 1206;

  constructor(host: GrowthHost) {
    super(host, host.breakPage);
  }

  canGrow(hero: FightHeroData): boolean {
    return hero.canBreak();
  }

  urgency({ heroData }: FightHeroData): number {
    return heroData.breakLevel;
  }

  /** The player's own character needs nobody. */
  protected materialOf(hero: FightHeroData): Material | null {
    if (hero.isMainHero || hero.breakMaterialCount === 0) return null;
    const { configId, quality } = hero.heroData;
    const copies = heroes().getSpareHeroesById(configId, USE_UP);
    // Spares are all or nothing: with 2 needed and 1 copy there, spares is empty while copies
    // still says 1.
    return {
      count: hero.breakMaterialCount,
      item: Util.breakItemOf(quality) ?? 0,
      hasItems: hero.hasBreakMaterial(),
      spares: copies.length < hero.breakMaterialCount ? [] : copies,
      copies: copies.length,
    };
  }

  show(hero: FightHeroData): void {
    const { breakAttrs, breakCost, isMaxBreak, nextBreakAttrs } = hero;
    const { breakLevel } = hero.heroData;
    const attrs = boosts(hero);
    const next = isMaxBreak
      ? null
      : { name: `${breakLevel + 1}${UNIT}`, attrs: pairsFor(attrs, nextBreakAttrs) };
    showSteps(
      this.part,
      { name: `${breakLevel}${UNIT}`, attrs: pairsFor(attrs, breakAttrs), of: hero.heroData.instanceId },
      next,
    );
    this.part.priceGrp.visible = next !== null;
    if (next) this.showPrice(hero, breakLevel, breakCost ? [breakCost] : []);
    this.part.bonusLbl.elements = nextBonus(bonusesOf(hero), breakLevel, UNIT);
  }

  protected grow(hero: FightHeroData): void {
    // Tells only whether a hero is used up, as 1 or 0, and not which one.
    this.host.grow(hero, 'breakLevel', this.button, this.materialHero ? 1 : 0);
  }

  showBonuses(hero: FightHeroData): void {
    listBonuses(bonusesOf(hero), hero.heroData.breakLevel, UNIT, '突破加成');
  }
}
