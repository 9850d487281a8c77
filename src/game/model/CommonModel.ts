/** Which features are open to the player, and how the main screen was left folded. */
import { BaseModel } from '../../core/base/BaseModel.ts';
import { type FeatureId, SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';

const { OPEN } = SystemConst.FEATURE_STATE;

export class CommonModel extends BaseModel {
  /** Open features only. */
  systemStates: Partial<Record<number, typeof OPEN>> = {};
  /** The activity buttons at the bottom of the main screen are unfolded, and those above them. */
  actGroupFoldA = false;
  actGroupFoldB = true;

  setOpenSystems(ids: readonly number[]): void {
    this.systemStates = {};
    this.addOpenedSystems(ids);
  }

  addOpenedSystems(ids: readonly number[]): void {
    for (const id of ids) this.systemStates[id] = OPEN;
  }

  /** Tells the player on demand what a closed feature waits for. */
  isSystemOpen(feature: FeatureId, tip = false): boolean {
    const isOpen = this.systemStates[feature] === OPEN;
    if (!isOpen && tip) GameGlobal.tips.tipFeatureLocked(feature);
    return isOpen;
  }
}
