/** A suit of horcruxes. */
import { ItemRenderer } from '#engine';
import type { HorcruxSuit } from '#game/model/HorcruxModel';
import { HorcruxItemRenderer } from './HorcruxItemRenderer.ts';

export interface HorcruxSuitRenderer extends Skin<'HorcruxSuitSkin'> {}
export class HorcruxSuitRenderer extends ItemRenderer<HorcruxSuit> {
  constructor() {
    super();
    this.skinName = 'HorcruxSuitSkin';
    this.memberList.itemRenderer = HorcruxItemRenderer;
  }

  protected override onData(): void {
    this.nameLbl.text = this.data.suit_cfg.name;
    this.memberList.items = this.data.list;
  }
}
