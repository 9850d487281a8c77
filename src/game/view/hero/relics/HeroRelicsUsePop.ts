/** The relics beside the line-up, place by place: the player's own, to change them, or another's. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { heroes } from '#core/features';
import { listen } from '#core/news';
import type { RelicPlace } from '#game/model/hero/relics';
import { HeroRelicsUseRenderer } from './HeroRelicsUseRenderer.ts';

const OF_ANOTHER = '对方的遗物阵位';

export interface HeroRelicsUsePop extends Skin<'RelicPlacesSkin'> {}
export class HeroRelicsUsePop extends BaseView {
  private places: readonly RelicPlace[] | null = null;

  constructor() {
    super();
    this.skinName = 'RelicPlacesSkin';
    this.placeList.itemRenderer = HeroRelicsUseRenderer;
    listen(this, { [MessageConst.DEMON_WEAPON_UPDATE_INFO]: this.refresh });
  }

  /** Without places they are the own ones. */
  override onOpen(places: readonly RelicPlace[] | null = null): void {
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
