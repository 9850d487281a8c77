/** Battles of the chaotic battle: the second team follows the first, and the tasks of each stand in its result. */
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl, battles, carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ServerConst } from '#data/const/ServerConst';
import type { BattlePlan } from '#game/ctrl/battle/battlePlans';
import { ChaoticResult } from './ChaoticResult.ts';

const { SC_BATTLE_DATA } = ServerConst.MESSAGE_ID;

/** Where it does not come to that, the player is back at the teams. */
function sendSecondTeam(): void {
  const screen = GameGlobal.viewer.getView('BATTLE_UI');
  if (!screen) return;
  ask(screen, {
    send: () => void carbonCtrl().saveChaoticTeams(),
    answer: SC_BATTLE_DATA,
    failed() {
      battleCtrl().requestNextIdleBattle();
      GameGlobal.viewer.show('CHAOTIC_TEAM_CHOOSE_VIEW');
    },
  });
}

export const chaoticBattle: BattlePlan = {
  heading({ targetId }) {
    const name = carbon().chaoticData?.findChapter(targetId)?.cfg.name;
    return [name ? `${name}·${battles().chaoticSecondPhase ? '次队' : '首队'}` : '', ''];
  },
  boss({ targetId }) {
    const groups = carbon().chaoticData?.findChapter(targetId)?.cfg.groups ?? [];
    const group = groups[battles().chaoticSecondPhase ? 1 : 0] ?? 0;
    return ConfigUtil.getGroupBoss(group);
  },
  /** Only a team that has won here before. */
  canSkip({ targetId }) {
    const record = carbon().chaoticData?.chapterRecords.find(({ chapter }) => chapter === targetId);
    return (battles().chaoticSecondPhase ? record?.cleared2 : record?.cleared1) === 1;
  },

  panel: result => (result.won && result.values.length > 0 ? new ChaoticResult(result) : null),
  countdown: (seconds, { values: [, team = 0] }) => (team === 0 ? undefined : `${seconds} 秒后返回`),

  /** By now the server has told that the second team is next; nothing is to flash up between the two battles. */
  back: () => (battles().chaoticSecondPhase ? [] : undefined),
  next: () => battles().chaoticSecondPhase,
  closed({ won, values: [chapter = 0, team] }) {
    if (team === 0) sendSecondTeam();
    else if (team === 1) tell(MessageConst.CHAOTIC_BATTLE_WIN, chapter, won);
  },
};
