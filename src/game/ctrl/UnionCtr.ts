/** Speaks with the server of guilds. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { ServerConst } from '#core/const/ServerConst';
import type { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { UnionModel } from '../model/UnionModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.UNION]: UnionCtr;
  }
}

const { CS_REQUEST_ASK_INFO, CS_REQUEST_UNION_INFO, CS_REQUEST_SKILL_INFO, CS_REQUEST_REBEL_INFO } =
  ServerConst.MESSAGE_ID;
const { CS_REQUEST_JOIN_UNION } = ServerConst.MESSAGE_ID;

export class UnionCtr extends BaseCtrl<UnionModel> {
  override init(): void {
    this.initModel(UnionModel);
  }

  /** Who asks to join. */
  requestOwnUnionState(): void {
    GameGlobal.socket.send(CS_REQUEST_ASK_INFO, {});
  }

  applyToUnions(unionList: number[]): void {
    GameGlobal.socket.send(CS_REQUEST_JOIN_UNION, { unionList });
  }

  requestUnionDetails(): void {
    for (const id of [CS_REQUEST_UNION_INFO, CS_REQUEST_SKILL_INFO, CS_REQUEST_REBEL_INFO] as const) {
      GameGlobal.socket.send(id, {});
    }
  }
}
