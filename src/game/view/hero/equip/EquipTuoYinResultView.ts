/** Shows the camp that was drawn for a piece of equipment; the player may want to see no more of that today. */
import { BaseView } from '#core/base/BaseView';
import { deviceStorage } from '#core/utils/deviceStorage';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { CommonConst } from '#data/const/CommonConst';
import { GameConst } from '#data/const/GameConst';

export interface EquipTuoYinResultView extends Skin<'EquipTuoYinResultSkin'> {}
export class EquipTuoYinResultView extends BaseView {
  constructor() {
    super();
    this.skinName = 'EquipTuoYinResultSkin';
    UIUtil.onTap(this.yesBtn, this.onConfirm, this);
  }

  override onOpen(camp: number): void {
    this.campImg.source = ArtConst.CAMP_SEAL + camp + ArtConst.IMAGE;
    this.campLbl.text = `${CommonConst.SLOT_COLUMN_B[camp] ?? ''}之印`;
  }

  onConfirm(): void {
    if (this.hideBox.selected)
      deviceStorage.set(GameConst.STORAGE_KEY.EQUIP_TY_RESULT, String(Util.serverNow()));
    this.close();
  }
}
