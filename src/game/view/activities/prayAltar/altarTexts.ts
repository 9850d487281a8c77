/** What several windows of the pray altar say and do alike. */
import type { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { whenOver } from '../leaveWhenOver.ts';

export const OVER = '祈愿已结束';

export const altarTimeLeft = (): string => {
  const { endTime = 0 } = activities().getPrayAltar() ?? {};
  return endTime > 0 ? getText('TIME_LEFT_IS', Util.formatDuration(endTime)) : OVER;
};

/** What was prayed for can be looked at for a day after the end; all else closes at once. */
export const leaveWithAltar = (view: BaseView, canBeLookedAt = false): void =>
  whenOver(
    view,
    () => !activities().getPrayAltar() || (!canBeLookedAt && activities().isPrayAltarOver()),
    () => view.close(),
  );

/** The player wants to pray and has too little for it. */
export function offerIncense(then?: () => void): void {
  const name = ConfigUtil.getItem(ActivityConst.PRAY_ALTAR_ITEM.PRAY)?.name ?? '';
  GameGlobal.viewer.open('ALERT_UI', `${name}不足，是否前往获取？`, () => {
    GameGlobal.viewer.open('PRAY_ALTAR_RECHARGE_VIEW');
    then?.();
  });
}
