/** A horcrux on its shelf; it stands in the dark until it is awake. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { HorcruxMember } from '#game/model/HorcruxModel';

/** Points that a name has. */
const ROOM = 160;
const DOT = [10, 20] as const;

export interface HorcruxItemRenderer extends Skin<'HorcruxItemSkin'> {}
export class HorcruxItemRenderer extends ItemRenderer<HorcruxMember> {
  constructor() {
    super();
    this.skinName = 'HorcruxItemSkin';
    UIUtil.onTap(this.tapGrp, () => GameGlobal.viewer.open('HORCRUX_INFO_VIEW', this.data));
  }

  protected override onData(): void {
    const { can_act: canWake, cfg, is_activate: isAwake, item_cfg: item } = this.data;
    const { iconImg, lightImg, nameLbl, sleepImg } = this.tapGrp;
    iconImg.source = cfg ? UIUtil.itemIconPath(item?.icon) : '';
    UIUtil.setGray(iconImg, !isAwake);
    nameLbl.text = cfg?.name ?? '';
    UIUtil.showQuality(nameLbl, item?.quality);
    fitWidth(nameLbl, ROOM);
    lightImg.visible = isAwake;
    sleepImg.visible = !isAwake;
    UIUtil.setRedDot(this.tapGrp, canWake, ...DOT);
  }
}
