/** The relics beside the line-up, place by place: the player's own, to change them, or another's. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import type { RelicSlotEntry } from '#game/model/hero/companions/relics';
import { HeroRelicsUseRenderer } from './HeroRelicsUseRenderer.ts';

const OF_ANOTHER = '对方的遗物阵位';

export interface HeroRelicsUsePop extends Skin<'RelicPlacesSkin'> {}
export class HeroRelicsUsePop extends BaseView {
  private places: readonly RelicSlotEntry[] | null = null;

  constructor() {
    super();
    this.skinName = 'RelicPlacesSkin';
    this.placeList.itemRenderer = HeroRelicsUseRenderer;
    keepFresh(this, this.refresh);
  }

  /** Without places they are the own ones. */
  override onOpen(places: readonly RelicSlotEntry[] | null = null): void {
    this.places = places;
    if (places) this.titleLbl.text = OF_ANOTHER;
    this.refresh();
  }

  private refresh(): void {
    this.placeList.items = this.places
      ? this.places.filter(({ hero, id }) => hero && id).map(place => ({ ...place, readOnly: true }))
      : heroes().getRelicFormationSlots();
  }
}
