/** The tower of trials: the records of its floors, and who wants them. Its floors are fought for as battles are. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { RankConst } from '#data/const/RankConst';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Listens for three server messages about the tower and sends two requests. A record notice may
 * raise a flag in the model and asks for the ranks; their answer replaces the list there and tells
 * whoever listens for rank changes. The player's own floor comes by a separate message and is told
 * the same way.
 */
const { CS_CARBON_TOWER_CHALLENGE, CS_CARBON_TOWER_RANK, SC_CARBON_TOWER_DATA } = ServerConst.MESSAGE_ID;
const { SC_CARBON_TOWER_DATA_UPDATE, SC_CARBON_TOWER_GET_BOSS_REWARD } = ServerConst.MESSAGE_ID;
const { TOWER } = RankConst.RANK_KIND;

export class TowerMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    // Methods handed over like this lose their `this`, so each goes with the object it belongs to.
    socket.addListener(SC_CARBON_TOWER_GET_BOSS_REWARD, this.onTowerRecord, this);
    socket.addListener(SC_CARBON_TOWER_DATA, this.onTowerRank, this);
    socket.addListener(SC_CARBON_TOWER_DATA_UPDATE, this.onTowerOwnRank, this);
  }

  requestTowerRank(): void {
    GameGlobal.socket.send(CS_CARBON_TOWER_RANK, { rankType: TOWER });
  }

  /** The player fights the holder of the floor's record, or takes it where it has none. */
  challengeTowerRankPos(challengePos: number, holder?: string): boolean {
    // An empty name counts as no holder too. With a holder, the result is whatever the battle side
    // answers; without one, `true` says only that the request was sent.
    if (holder)
      return battleCtrl().challengeBy(
        CS_CARBON_TOWER_CHALLENGE,
        { challengePos },
        { back: ['CARBON_WIN', 'TOWER_VIEW'], opponent: holder },
      );
    GameGlobal.socket.send(CS_CARBON_TOWER_CHALLENGE, { challengePos });
    return true;
  }

  onTowerRecord({ lost }: Reply<'SC_CARBON_TOWER_GET_BOSS_REWARD'>): void {
    // Once raised, the flag stays: after `lost` 2, a later 0 doesn't lower it.
    this.model.towerNoticeFlag ||= lost > 0;
    this.requestTowerRank();
  }

  onTowerRank({ records }: Reply<'SC_CARBON_TOWER_DATA'>): void {
    // Stored before it is told, so that listeners find the new list.
    this.model.towerRankList = records;
    tell(MessageConst.RANK_DATA_CHANGE, TOWER);
  }

  onTowerOwnRank({ floor }: Reply<'SC_CARBON_TOWER_DATA_UPDATE'>): void {
    this.model.ownTowerRecord = floor;
    tell(MessageConst.RANK_DATA_CHANGE, TOWER);
  }
}
