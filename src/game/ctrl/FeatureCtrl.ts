/** Claims the rewards for features that have opened. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { FeatureModel } from '../model/FeatureModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.FEATURE]: FeatureCtrl;
  }
}

const { SC_FEATURE_GET_STATUS, CS_FEATURE_GET_REWARD } = ServerConst.MESSAGE_ID;

export class FeatureCtrl extends BaseCtrl<FeatureModel> {
  /**
   * Replaces nothing at claim time: the model's list changes when this message arrives, and
   * `FEATURE_STATUS_CHANGE` is the news for it.
   */
  onClaimedList = this.keep(
    SC_FEATURE_GET_STATUS,
    reply => this.model.setClaimedList(reply),
    MessageConst.FEATURE_STATUS_CHANGE,
  );

  override init(): void {
    this.initModel(FeatureModel);
  }

  /** Of a preview. */
  claimFeatureReward(sysId: number): void {
    // An id of 0 sends nothing and gives the caller no sign of it, while 12 sends `{ sysId: 12 }`.
    // Whether the reward was already claimed is not checked here.
    if (sysId) GameGlobal.socket.send(CS_FEATURE_GET_REWARD, { sysId });
  }
}
