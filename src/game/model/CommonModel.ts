/** Which features are open to the player, and how the main screen was left folded. */
import { BaseModel } from '#core/base/BaseModel';
import { MessageConst } from '#core/const/MessageConst';
import { carbonCtrl, features } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ResConst } from '#data/const/ResConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { type Barrier, isFree, unless } from './common/Barrier.ts';
import { StrategyData } from './common/StrategyData.ts';
import type { Reply } from './Reply.ts';

const { FEATURE_ID } = SystemConst;
const { OPEN } = SystemConst.FEATURE_STATE;

export class CommonModel extends BaseModel {
  /** Open features only. */
  systemStates: Partial<Record<number, typeof OPEN>> = {};
  readonly strategies = new StrategyData();
  /** Nothing in the game shows it. */
  auxList: Reply<'SC_OFFLINE_AWARD'>['items'] = [];
  /** The activity buttons at the bottom of the main screen are unfolded, and those above them. */
  actGroupFoldA = false;
  actGroupFoldB = true;

  setStrategyList(reply: Reply<'SC_STRATEGY_INFO'>): void {
    this.strategies.update(reply);
  }

  setStrategyFlag(reply: Reply<'SC_VERSION_TRAILER'>): void {
    this.strategies.setFlag(reply);
  }

  setAuxList({ items }: Reply<'SC_OFFLINE_AWARD'>): void {
    this.auxList = items;
  }

  /** Everything that is open, at every entry into the game. */
  setOpenSystems({ ids }: Reply<'SC_SYSTEM_OPEN_LIST'>): void {
    this.systemStates = {};
    for (const id of ids) this.systemStates[id] = OPEN;
    this.buildUnlockTexts();
    if (this.isSystemOpen(FEATURE_ID.SGZC)) carbonCtrl().requestCrossWarInfo();
  }

  /** What has just opened. */
  addOpenedSystems({ ids }: Reply<'SC_SYSTEM_OPEN_LIST_UPDATE'>): void {
    const { messager, resource } = GameGlobal;
    const looking = this.systemStates[FEATURE_ID.LOOKING];
    for (const id of ids) {
      this.systemStates[id] = OPEN;
      if (id === FEATURE_ID.PVE_DUP) carbonCtrl().requestDailyInfo();
      if (id === FEATURE_ID.MAIN_CITY) resource.preloadGroup(ResConst.DUNGEONS_GROUP);
    }
    if (this.systemStates[FEATURE_ID.LOOKING] !== looking) messager.dispatch(MessageConst.LOOKING_CHANGE);
    features().announceOpenedSystems(ids);
  }

  barrierTo(feature: FeatureId): Barrier | undefined {
    return unless(this.systemStates[feature] === OPEN, ConfigUtil.featureLockText[feature] ?? '');
  }

  /** Tells the player on demand what a closed feature waits for. */
  isSystemOpen(feature: FeatureId, tip = false): boolean {
    return isFree(this.barrierTo(feature), tip);
  }

  private buildUnlockTexts(): void {
    ConfigUtil.featureLockText = Object.fromEntries(
      Object.entries(ConfigUtil.getTable('SYSTEM_OPEN_FIG') ?? {}).map(([id, row]) => [id, row.unlockText]),
    );
  }
}
