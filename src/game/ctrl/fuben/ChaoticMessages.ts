/** The chaotic battle: its two teams, and what their stars bring. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import type { Requests } from '#data/messages/Messages';
import type { CarbonModel } from '../../model/CarbonModel.ts';

const { CS_CHAOTIC_SEND_BATTLE, CS_CHAOTIC_GET_STAR_REW, CS_CHAOTIC_GET_REWARD, SC_CHAOTIC_INFO } =
  ServerConst.MESSAGE_ID;

export type ChaoticTeam = Requests[typeof CS_CHAOTIC_SEND_BATTLE]['heros1'];

const BACK = ['CARBON_WIN', 'CHAOTIC_BATTLE_MAIN_VIEW', 'CHAOTIC_TEAM_CHOOSE_VIEW'] as const;

export class ChaoticMessages extends MessageFamily<CarbonModel> {
  onChaoticData = this.keep(
    SC_CHAOTIC_INFO,
    this.model.updateChaoticData,
    MessageConst.CHAOTIC_DATA_UPDATE,
    MessageConst.CARBON_CHECK_SHINE,
  );

  /** Begins a chapter, and without one lets its second team follow. Tells whether it was asked for. */
  saveChaoticTeams(chapter = 0, first: ChaoticTeam = [], second: ChaoticTeam = []): boolean {
    const request = { chapter_id: chapter, heros1: first, heros2: second };
    return battleCtrl().challengeBy(CS_CHAOTIC_SEND_BATTLE, request, { back: BACK });
  }

  /** For a challenge of the chapter, or with chapter 0 for all stars. */
  claimChaoticStarReward(chapter: number, index: number): void {
    GameGlobal.socket.send(CS_CHAOTIC_GET_STAR_REW, { chapter_id: chapter, index });
  }

  openChaoticBox(): void {
    GameGlobal.socket.send(CS_CHAOTIC_GET_REWARD, {});
  }
}
