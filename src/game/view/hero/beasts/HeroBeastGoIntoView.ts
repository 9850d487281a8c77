/** The beasts that could guard a hero. It stays open, so that the player sees where they stand now. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import { BeastGoIntoRender } from './BeastGoIntoRender.ts';

const byQuality = (a: GuardMonsterData, b: GuardMonsterData) => b.quality - a.quality || b.id - a.id;

export interface HeroBeastGoIntoView extends Skin<'BeastPlaceSkin'> {}
export class HeroBeastGoIntoView extends BaseView {
  /** In the line-up. */
  private place = 0;

  constructor() {
    super();
    this.skinName = 'BeastPlaceSkin';
    this.pickList.itemRenderer = BeastGoIntoRender;
    keepFresh(this, this.refresh);
  }

  override onOpen(place = 0): void {
    this.place = place;
    this.refresh();
  }

  private refresh(): void {
    const owned = this.place ? heroes().guardMonsters.filter(beast => beast.owned) : [];
    this.pickList.items = owned.sort(byQuality).map(beastData => ({ beastData, pos: this.place }));
    this.emptyGrp.visible = owned.length === 0;
  }
}
