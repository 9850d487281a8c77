/** A reward for buying one product. Some can be changed for another before they are claimed. */
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { clock } from '#engine';
import type { SingleRechargeRow } from '#game/model/activity/offers/SingleRechargeState';
import { claimState } from '../../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../../common/rows/RewardRow.ts';

/** Until the window stands, in milliseconds. */
const OPENING = 100;
const PRICE = 0xb0381f;

export interface SingleRechargeItemRender extends Skin<'SingleRechargeRowSkin'> {}
export class SingleRechargeItemRender extends RewardRow<SingleRechargeRow> {
  constructor() {
    super('SingleRechargeRowSkin');
    // The row is read at the tap, not here: in the constructor there is no `data` yet, and it may
    // change later.
    UIUtil.onTap(this.changeBtn, () => activityCtrl().claimSingleRechargeFree(this.data.rewardId));
  }

  protected describe({ canGet, des, getted, need, rewards }: SingleRechargeRow): RewardRecord {
    // The amount gets its own colour between the two halves. `Buy {1} once` with a `need` of 30
    // gives `Buy `, `30` and ` once`; without the mark the amount follows the whole text.
    const [before = '', after = ''] = des.split('{1}');
    const title = [{ text: before }, { text: `${need}`, style: { textColor: PRICE } }, { text: after }];
    return { title, rewards, state: claimState(canGet, getted) };
  }

  protected override onData(): void {
    super.onData();
    // Once the reward is claimed there is nothing left to change.
    setShown(this.changeBtn, !this.data.getted && activities().hasOtherRewards(this.data));
  }

  protected claim({ actId, rewardId }: SingleRechargeRow): void {
    activityCtrl().claimSingleRecharge(actId, rewardId);
  }

  /** Points at what has to be bought. */
  protected override go({ id }: SingleRechargeRow): void {
    const { viewer } = GameGlobal;
    viewer.open('CHARGE_WIN');
    // The view is looked up only after the wait, and if it is gone by then, nothing is pointed at.
    clock.after(OPENING, () => viewer.getView('CHARGE_WIN')?.pointAtProduct(id));
  }
}
