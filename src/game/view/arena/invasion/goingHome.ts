/** The wounded may give up and go home. */

import { arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ArenaConst } from '#data/const/ArenaConst';

const { LEAVE } = ArenaConst.MAP_SWITCH;
const NOWHERE = 0;

/** From the map to the hub of the centre, and from there home: two steps. */
export function confirmGoingHome(done?: () => void): void {
  GameGlobal.viewer.open('ALERT_UI', '确定要离开这个位面吗？再次攻入需要重新支付铜贝。', () => {
    arenaCtrl().requestInvasionMapSwitch(NOWHERE, LEAVE);
    arenaCtrl().requestInvasionMapSwitch(NOWHERE, LEAVE);
    done?.();
  });
}
