/** What the battles of the arenas tell as they end. */

import { arena, arenaCtrl, battles as battlesModel } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';
import { pointsLine, rankLine } from '../battle/plans/scoreLines.ts';

/**
 * Gives the arena battles their texts and what follows a win, keyed by battle type. The hints are
 * functions, so they tell the state of the models at the time they are called.
 */
const { BATTLE_TYPE } = BattleConst;

export const battles: BattlePlans = {
  [BATTLE_TYPE.Arena]: { scoreLine: pointsLine },

  [BATTLE_TYPE.DuoQuan]: {
    isShort: ({ targetId }) => arena().crushedRival === targetId,
    scoreLine: rankLine,
    // A new place is told there.
    won: () => {
      // The new place is asked for only while the window that shows it exists.
      if (GameGlobal.viewer.getView('CARBON_ARENA_VIEW')) arenaCtrl().requestArenaInfo();
    },
    // A rank of 0 or below counts as unranked; 12 is written out as the twelfth place.
    hint: () => `当前排名 ${arena().arenaRank > 0 ? `第${arena().arenaRank}名` : getText('RANK_NO_INRANK')}`,
  },

  [BATTLE_TYPE.AncientBattle]: { hint: ({ values: [points = 0] }) => (points ? `阵营战功 +${points}` : '') },

  /** A game of others, seen again. */
  [BATTLE_TYPE.Arena_HuiFang]: {
    title: () => '对局回放',
    heading: () => [`${battlesModel().attackerName} 对阵 ${battlesModel().defenderName}`, ''],
    hint: () => `胜者 ${battlesModel().attackerName}`,
  },
};
