/** The totem that a player uses. */

import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import type { Totem } from '#rules/gains/totemGains';
import { totemPicture } from '../hero/totems/HeroTotemItemRenderer.ts';
import { showGrowth } from './showStars.ts';

export interface TotemEntry {
  id: number;
  cfg: RowOf<'JT_FIG'>;
  /** 2: it is in use. */
  status: 2;
  /** Of the own totem: it can get another star, it can get another level. */
  upstar: 0 | 1;
  uplevel: boolean;
  item: Totem;
  /** The own player has something to train it with. */
  train: boolean;
  /** How far all of the player's totems are trained. */
  dan: number;
}

export interface PersonalTotemItemRenderer extends Skin<'PersonalTotemItemSkin'> {}
export class PersonalTotemItemRenderer extends ItemRenderer<TotemEntry | null> {
  constructor() {
    super();
    this.skinName = 'PersonalTotemItemSkin';
    UIUtil.onTap(this, this.showTotem, this);
  }

  protected override onData(): void {
    const { data } = this;
    const quality = data && ConfigUtil.getItem(data.id)?.quality;
    this.frameImg.source = quality ? UIUtil.qualityFrame(quality) : '';
    this.iconImg.source = data ? totemPicture(data.id) : '';
    this.nameLbl.text = data?.cfg.name ?? '';
    showGrowth(this, data?.item.stage, data?.item.level);
  }

  private showTotem(): void {
    if (this.data) GameGlobal.viewer.open('TOTEM_POP_VIEW', this.data);
  }
}
