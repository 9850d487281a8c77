/** The battle formation of a player: who stands where. */
import { BaseView } from '#core/base/BaseView';
import { heroes, player } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { figureOf } from './figureOf.ts';

const EMPTY = '空位';

export interface PersonalBuZhenView extends Skin<'PersonalBuZhenSkin'> {}
export class PersonalBuZhenView extends BaseView {
  private figures: HeroAnim[] = [];
  /** In the order of the formation's slots. */
  private readonly places;

  constructor() {
    super();
    this.skinName = 'PersonalBuZhenSkin';
    this.places = [
      { holder: this.figureGrp1, label: this.nameLbl1 },
      { holder: this.figureGrp2, label: this.nameLbl2 },
      { holder: this.figureGrp3, label: this.nameLbl3 },
      { holder: this.figureGrp4, label: this.nameLbl4 },
      { holder: this.figureGrp5, label: this.nameLbl5 },
      { holder: this.figureGrp6, label: this.nameLbl6 },
    ];
  }

  override onExit(): void {
    this.clear();
  }

  /**
   * Of another player: the slot of each hero, 1 to 6 or 0 for none, the heroes and the kind of the player's figure.
   * Without them it is the own formation.
   */
  override onOpen(slots?: readonly number[], others: readonly FightHeroData[] = [], figureKind = 1): void {
    this.clear();
    if (slots) {
      for (const [i, slot] of slots.entries()) this.place(slot, others[i], figureKind);
      return;
    }
    for (let slot = 1; slot <= this.places.length; slot++) {
      this.place(slot, heroes().getFormationHeroAt(slot), player().figureKind);
    }
  }

  private place(slot: number, hero: FightHeroData | undefined, figureKind: number): void {
    const spot = this.places[slot - 1];
    if (!spot || !hero) return;
    const { name, quality } = hero.heroData;
    spot.label.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }];
    const figure = spot.holder.addChild(new HeroAnim());
    figure.playFigure(figureOf(hero.heroData, figureKind));
    this.figures.push(figure);
  }

  private clear(): void {
    for (const figure of this.figures) {
      HeroAnim.disposeOf(figure);
      figure.removeFromParent();
    }
    this.figures = [];
    for (const { label } of this.places) label.text = EMPTY;
  }
}
