/** One of the days on which a beast comes, and which one it is. */

import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { ItemRenderer } from '#engine';
import type { HolidayBossDay } from '#game/model/activity/festival/HolidayBossState';

/**
 * Draws one day's boss with head, frame and name, and marks the day by its status: a past one is
 * greyed, today's carries a sign, and a later one has a lock. A tap goes to `tell`, which answers
 * only for a later day.
 */
export interface HolidayBossItemRenderer extends Skin<'HolidayBossDaySkin'>, ItemRenderer<HolidayBossDay> {}
export class HolidayBossItemRenderer extends ItemRenderer<HolidayBossDay> {
  constructor() {
    super();
    this.skinName = 'HolidayBossDaySkin';
    UIUtil.onTap(this, this.tell, this);
  }

  protected override onData(): void {
    const { boss, name, status } = this.data;
    // A boss without a row gets model 0 and no quality, and both are handed on to the helpers like
    // that.
    const { model = 0, quality } = ConfigUtil.getRow('MONSTER_FIG', boss) ?? {};
    this.frameImg.source = UIUtil.qualityFrame(quality);
    this.headImg.source = UIUtil.headIconPath(model);
    UIUtil.setGray(this.headImg, status === ActivityConst.BOSS_DAY.PAST);
    // Indexes start at 0 and days at 1, so the first cell reads 第1天; `tell` counts the same way.
    this.dayLbl.text = `第${this.itemIndex + 1}天`;
    this.nameLbl.text = name;
    this.todayImg.visible = status === ActivityConst.BOSS_DAY.TODAY;
    setShown(this.lockImg, status === ActivityConst.BOSS_DAY.LATER);
  }

  private tell(): void {
    if (this.data.status === ActivityConst.BOSS_DAY.LATER)
      GameGlobal.tips.refuse(`灯会第${this.itemIndex + 1}天现身`);
  }
}
