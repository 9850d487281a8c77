/** What both kinds of cells of the pick list can do: hand their hero to it. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { HeroPick } from '#game/model/hero/RosterState';

/** In the home base heroes are worth their energy, which its lists bring along. */
export type PickEntry = HeroPick & { energy?: number };

export abstract class HeroPickCell extends ItemRenderer<PickEntry> {
  declare pickBtn: Skin<'HeroListItemSkin'>['pickBtn'];

  constructor(skin: 'HeroListItemSkin' | 'HeroListItemAttrSkin') {
    super();
    this.skinName = skin;
    UIUtil.onTap(this.pickBtn, this.pick, this);
  }

  private pick(): void {
    GameGlobal.viewer.getView('HERO_SELECT_SCROLLER')?.pick(this.data);
  }
}
