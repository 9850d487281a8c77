/** Stars: the number behind a hero's name. */
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { showSteps } from '#game/view/common/parts/showSteps';
import { qualityKeyOf, starRow } from '#rules/growth/heroGrowth';
import { bonusesUpTo, listBonuses, nextBonus } from './bonuses.ts';
import type { GrowthHost } from './GrowthHost.ts';
import { mainAttrs, pairsFor } from './GrowthPage.ts';
import { type Material, MaterialPage } from './MaterialPage.ts';

const UNIT = '星';
const WARNING = { textColor: ON_PAPER.short };
const USE_UP = '升星材料';

/**
 * One row holds the bonuses of all qualities, each under its own key, so the hero's quality picks
 * the column. Without a config the limit is -1, below the first star.
 */
function bonusesOf({ heroData: { config } }: FightHeroData) {
  return bonusesUpTo(config ? ConfigUtil.maxHeroStar : -1, star => {
    const row = config && starRow(ConfigUtil.getRow, config, star);
    return [row?.bonusLabel, row?.[`${qualityKeyOf(config?.quality ?? 0)}Bonus`]];
  });
}

export class StarPage extends MaterialPage {
  /**
   * Set only after the constructor of MaterialPage is done, which therefore must not read it; its
   * tap handlers and barriers do so later.
   */
  protected readonly noSpares = 26;

  constructor(host: GrowthHost) {
    super(host, host.starPage);
  }

  canGrow(hero: FightHeroData): boolean {
    return hero.canStarUp();
  }

  urgency({ heroData }: FightHeroData): number {
    return heroData.star;
  }

  /**
   * Leaves out copies, so the box counts 0 while nobody and nothing is there: for a count of 2 it
   * shows 0/2, and 2/2 once a spare hero or the items are found.
   */
  protected materialOf(hero: FightHeroData): Material | null {
    if (!hero.starNeedsMaterial) return null;
    const { quality } = hero.heroData;
    return {
      count: hero.starMaterialCount,
      item: Util.starItemOf(quality) ?? 0,
      hasItems: hero.hasStarMaterial(),
      spares: heroes().getSpareHeroesByQuality(quality, USE_UP),
    };
  }

  show(hero: FightHeroData): void {
    const { isMaxStar, nextStarAttrs, starAttrs, starCost, starCost2 } = hero;
    const { star } = hero.heroData;
    const attrs = mainAttrs(hero);
    const next = isMaxStar ? null : { name: `${star + 1}${UNIT}`, attrs: pairsFor(attrs, nextStarAttrs) };
    showSteps(
      this.part,
      { name: `${star}${UNIT}`, attrs: pairsFor(attrs, starAttrs), of: hero.heroData.instanceId },
      next,
    );
    this.part.priceGrp.visible = next !== null;
    // The star is passed as the step, so a spare hero chosen for one star is dropped as soon as
    // the hero has the next.
    if (next) this.showPrice(hero, star, starCost ? [starCost] : [], starCost2);
    this.part.bonusLbl.elements = nextBonus(bonusesOf(hero), star, UNIT);
  }

  protected grow(hero: FightHeroData): void {
    const { materialHero } = this;
    // Without a chosen spare hero nothing irreplaceable is lost, so there is no question.
    if (!hero.starNeedsMaterial || !materialHero) {
      this.starUp(hero);
      return;
    }
    // Taken before the question is asked: the answer then applies to the hero named in it, even if
    // materialHero changes while the window is open.
    const { instanceId, name, quality } = materialHero;
    const question = [
      { text: '将消耗英雄' },
      { text: name, style: UIUtil.qualityStyle(quality) },
      ...(heroes().isWantedForBreak(materialHero)
        ? [{ text: `，而阵中的${name}突破时也用得上`, style: WARNING }]
        : []),
      { text: '，确定升星吗？' },
    ];
    GameGlobal.viewer.open('ALERT_UI', question, () => this.starUp(hero, instanceId));
  }

  /**
   * A spare of 0 means that no hero is used up.
   */
  private starUp(hero: FightHeroData, spare = 0): void {
    this.host.grow(hero, 'star', this.button, spare);
  }

  showBonuses(hero: FightHeroData): void {
    listBonuses(bonusesOf(hero), hero.heroData.star, UNIT, '升星加成');
  }
}
