/**
 * Stars and breaks: steps that may use up spare heroes besides their price, or items that stand in for them. Items go
 * first; without them a spare hero is proposed, and the player can pick another one.
 */

import { heroes, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ON_DARK } from '#data/const/colours';
import type { ItemCount } from '#data/tables/Tables';
import { type Barrier, offering, tellBarrier, warnUnless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroData } from '#game/model/hero/HeroData';
import { purchaseForAll } from '#game/model/hero/shopping';
import { ownedOfNeeded } from '#game/view/common/cells/amounts';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import type { PickEntry } from '../picks/HeroPickCell.ts';
import type { GrowthHost } from './GrowthHost.ts';
import { GrowthPage } from './GrowthPage.ts';

/** What a step takes besides its price. */
export interface Material {
  count: number;
  /** That stands in for a spare hero. */
  item: number;
  hasItems: boolean;
  /** Whom it can use up; nobody while there are too few. */
  spares: readonly PickEntry[];
  /** How many there are of those that it takes together. */
  copies?: number;
}

export abstract class MaterialPage extends GrowthPage {
  readonly part: GrowthHost['starPage'];
  readonly button: GrowthHost['starPage']['priceGrp']['goBtn'];
  /** The spare hero to use up. */
  protected materialHero: HeroData | null = null;
  /** For whom it was chosen, and for which step. */
  private chosenFor = '';

  constructor(host: GrowthHost, part: GrowthHost['starPage']) {
    super(host);
    this.part = part;
    this.button = part.priceGrp.goBtn;
    part.priceGrp.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.button, this.onGo, this);
    UIUtil.onTap(part.priceGrp.materialBox, this.pickMaterialHero, this);
  }

  /** The code that tells of nobody to use up. */
  protected abstract readonly noSpares: number;
  /** None for steps that take nobody. */
  protected abstract materialOf(hero: FightHeroData): Material | null;
  protected abstract grow(hero: FightHeroData): void;

  /** A choice holds while the same step waits and the spare hero is still there: gains come in at any time. */
  protected showPrice(
    hero: FightHeroData,
    step: number,
    costs: readonly ItemCount[],
    second?: ItemCount,
  ): void {
    const { costList, materialBox } = this.part.priceGrp;
    const { spareHeroes } = heroes();
    const material = this.materialOf(hero);
    const chosenFor = `${hero.id}_${step}`;
    const isGone = !this.materialHero || !spareHeroes.includes(this.materialHero);
    if (isGone || chosenFor !== this.chosenFor) this.materialHero = null;
    this.chosenFor = chosenFor;
    if (material && !material.hasItems) {
      this.materialHero ??= material.spares.find(({ data }) => data.reserveFlag === 0)?.data ?? null;
    }
    costList.items = costs;
    showBarrier(this.button, () => this.barrierToGrow(hero, second ? [...costs, second] : costs));
    setShown(materialBox, material ?? second);
    if (material) this.showMaterial(material);
    else if (second) {
      const [item, count] = second;
      materialBox.iconImg.source = UIUtil.iconById(item);
      materialBox.countLbl.elements = ownedOfNeeded(item, count, ON_DARK);
    }
  }

  private barrierToGrow(hero: FightHeroData, costs: readonly ItemCount[]): Barrier | undefined {
    const material = this.materialOf(hero);
    const isThere = !material || material.hasItems || this.materialHero !== null;
    const lack = barrierToSpend(...costs);
    if (!lack?.item) return warnUnless(isThere, codeText(this.noSpares));
    // Whoever is led to all that makes stronger goes to the shop once for all heroes.
    const forAll = jumpCtrl().seeksStrength ? purchaseForAll(lack.item).needed : 0;
    const toBuy = { ...lack, needed: Math.max(lack.needed ?? 0, forAll) };
    return offering(toBuy, () => {
      GameGlobal.tips.refuse(lack.text);
      tellBarrier(toBuy);
    });
  }

  private showMaterial({ copies = 0, count, hasItems, item }: Material): void {
    const { countLbl, iconImg } = this.part.priceGrp.materialBox;
    const { materialHero } = this;
    const isThere = materialHero !== null || hasItems;
    iconImg.source = materialHero
      ? UIUtil.itemIconPath(materialHero.iconPath)
      : hasItems
        ? UIUtil.iconById(item)
        : '';
    countLbl.elements = [
      { text: `${isThere ? count : copies}`, style: { textColor: isThere ? ON_DARK.enough : ON_DARK.short } },
      { text: `/${count}` },
    ];
  }

  private pickMaterialHero(): void {
    const hero = this.host.selectedHero;
    const material = hero && this.materialOf(hero);
    if (!material) return;
    const { tips, viewer } = GameGlobal;
    if (material.spares.length === 0) tips.warn(codeText(this.noSpares));
    else viewer.open('HERO_SELECT_SCROLLER', material.spares, this.onMaterialPicked, this);
  }

  private onMaterialPicked({ data }: PickEntry): void {
    this.materialHero = data;
    const hero = this.host.selectedHero;
    if (hero) this.show(hero);
  }

  private onGo(): void {
    const hero = this.host.selectedHero;
    if (hero) this.grow(hero);
  }
}
