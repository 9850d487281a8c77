/** One of the first eight days, with the best of what it brings. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import type { SignDay8 } from '#game/model/activity/welfare/WelfareState';

/**
 * Draws one day from its record: its texts, the icon, frame and count of its first reward, and the
 * marks for taken or claimable.
 */
export interface SignDay8Renderer extends Skin<'SignDay8ItemSkin'> {}
export class SignDay8Renderer extends ItemRenderer<SignDay8> {
  constructor() {
    super();
    this.skinName = 'SignDay8ItemSkin';
  }

  protected override onData(): void {
    const { canGet, cfg, getted, id, rewards } = this.data;
    // Without rewards both fall back to 0. The count is written from 2 upwards, so 1 stays blank.
    const [item = 0, count = 0] = rewards[0] ?? [];
    const row = ConfigUtil.getItem(item);
    this.dayLbl.text = `第${id}天`;
    this.nameLbl.text = cfg.text;
    this.iconImg.source = UIUtil.itemIconPath(row?.icon);
    this.frameImg.source = UIUtil.qualityFrame(row?.quality);
    this.countLbl.text = count > 1 ? `${count}` : '';
    setShown(this.takenGrp, getted);
    UIUtil.setRedDot(this, canGet && !getted);
    // The renderer may have glowed for earlier data, so that is stopped first; otherwise a day
    // just claimed would go on glowing.
    Util.stopEffect(this.groundImg);
    if (canGet && !getted) Util.glowEffect2(this.groundImg, true);
  }
}
