/** The player's own role: who it is, and what it has of every currency. */
import type { Replies } from '#data/messages/Messages';
import { BaseModel } from '../../core/base/BaseModel.ts';
import { MessageConst } from '../../core/const/MessageConst.ts';
import type { ServerConst } from '../../core/const/ServerConst.ts';
import { SystemConst } from '../../core/const/SystemConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import type { RoleReport } from '../../core/HostPage.ts';
import { Util } from '../../core/utils/Util.ts';

type RoleInfo = Replies[typeof ServerConst.MESSAGE_ID.SC_PLAYER_BASE_DATA];

/** Stamina that one fight in the clouds takes. */
const CLOUD_STAMINA = 25;

export interface PlayerModel extends RoleInfo {}
export class PlayerModel extends BaseModel {
  /** Milliseconds. */
  shareClaimTime = 0;
  /** Whether offers open by themselves; the top bar sets both back once they have. */
  showExtraEntries = 0;
  firstChargeNotice = 0;
  /** The gift that was offered last. */
  specialGiftId = 0;

  override init(): void {
    Object.assign(this, { roleName: '', level: 0, unionId: 0, figureKind: 1, figureClass: 0 });
  }

  fillFromRoleInfo(info: RoleInfo): void {
    Object.assign(this, info, { figureKind: info.figureKind || 1 });
    GameGlobal.settings.roleKey = info.roleId;
  }

  getResourceAmount(item: number): number {
    if (item === 1006) return GameGlobal.system.getModel(SystemConst.SYSTEM_ID.UNION).personalUnionCurrency;
    return (this as unknown as Record<string, number | undefined>)[`resource${item}`] ?? 0;
  }

  buildRoleReport(): RoleReport {
    const { roleId, roleName, level, vipLevel } = this;
    return { roleId, roleName, level, vipLevel, balance: this.resource1001 };
  }

  hasCloudNotice(): boolean {
    return this.resource1018 >= CLOUD_STAMINA;
  }

  isShareRewardClaimed(): boolean {
    return Util.isToday(this.shareClaimTime);
  }

  checkFirstChargeNotice(): void {
    if (this.firstChargeNotice > 0) GameGlobal.messager.dispatch(MessageConst.AUTO_MONTH_CARD);
  }
}
