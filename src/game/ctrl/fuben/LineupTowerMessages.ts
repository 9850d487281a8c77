/** The line-up tower: its maps, their levels and boards. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Asks for the state and the ranking of a map, starts fights or sweeps, and claims rewards. The
 * state goes into the carbon model, while the ranking is only passed on with its news. Fights and
 * sweeps share one message and differ in opType, but only a fight goes through battleCtrl.
 */
const { CS_GET_LINEUP_TOWER_INFO, SC_LINEUP_TOWER_INFO, CS_GET_LINEUP_TOWER_RWEARD } = ServerConst.MESSAGE_ID;
const { CS_GET_LINEUP_TOWER_RANK, SC_LINEUP_TOWER_RANK_INFO, CS_LINEUP_TOWER_BATTLE } =
  ServerConst.MESSAGE_ID;

const { LINEUP_TOWER } = BattleConst.BATTLE_TYPE;
const { SWEEP } = CarbonConst.LINEUP_TOWER_ACT;

export class LineupTowerMessages extends MessageFamily<CarbonModel> {
  onLineupTowerInfo = this.keep(
    SC_LINEUP_TOWER_INFO,
    this.model.onLineupTowerInfo,
    MessageConst.LINEUP_INFO_UPDATE,
    MessageConst.CARBON_CHECK_SHINE,
  );

  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(SC_LINEUP_TOWER_RANK_INFO, this.onLineupTowerRank, this);
  }

  requestLineupTowerInfo(mapType: number): void {
    GameGlobal.socket.send(CS_GET_LINEUP_TOWER_INFO, { mapType });
  }

  requestLineupTowerRank(mapType: number): void {
    GameGlobal.socket.send(CS_GET_LINEUP_TOWER_RANK, { mapType });
  }

  /** Fights for the next level of the map, or sweeps the last one. Tells whether it was asked for. */
  lineupChallenge(opType: ValueOf<typeof CarbonConst.LINEUP_TOWER_ACT>, mapType: number): boolean {
    const request = { opType, mapType };
    // A sweep shows no battle, so the request goes straight to the socket. Nothing can hold it
    // back here, hence the plain true.
    if (opType === SWEEP) {
      GameGlobal.socket.send(CS_LINEUP_TOWER_BATTLE, request);
      return true;
    }
    // The tower view is named among the places to return to only if the viewer has it when the
    // fight is asked for. Otherwise back is empty, and not even CARBON_WIN is named.
    const isWatched = GameGlobal.viewer.getView('LINEUP_TOWER_VIEW');
    const back = isWatched ? (['CARBON_WIN', 'LINEUP_TOWER_VIEW'] as const) : [];
    // The type is given along because the same message id also serves sweeps. The result is that
    // of challengeBy, so false is possible here.
    return battleCtrl().challengeBy(CS_LINEUP_TOWER_BATTLE, request, { back, type: LINEUP_TOWER });
  }

  /** For having come to that level. */
  claimLineupTowerReward(mapType: number, mapId: number): void {
    GameGlobal.socket.send(CS_GET_LINEUP_TOWER_RWEARD, { mapType, mapId });
  }

  onLineupTowerRank(board: Reply<'SC_LINEUP_TOWER_RANK_INFO'>): void {
    // The board is not stored, so whoever needs it later has to keep it when the news comes.
    tell(MessageConst.LINEUP_RANK_UPDATE, board);
  }
}
