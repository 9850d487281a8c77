/** What the battles against the waves of the invasion do with the game around them. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';

/**
 * Gives the battle code its heading, boss model, hint and score for one battle type, each worked
 * out from the arguments alone and the config table.
 */
export const battles: BattlePlans = {
  [BattleConst.BATTLE_TYPE.MoShenJianLin]: {
    // waveIndex counts from 0: with 10 battles, index 3 reads as wave 4, and index 10 is held at
    // 10.
    heading({ targetId, waveIndex }) {
      const { battleIds = [], name = '' } = ConfigUtil.getRow('BARBARIAN_INVASION_FIG', targetId) ?? {};
      return [name, `第${Math.min(waveIndex + 1, battleIds.length)}波，共 ${battleIds.length} 波`];
    },
    boss: ({ targetId }) => ConfigUtil.getField('BARBARIAN_INVASION_FIG', targetId, 'model', 0),
    hint: ({ values: [round = 0, time = 0] }) =>
      round > 0 ? `击退 ${round} 波，用时 ${Util.formatSpan(time)}` : '',
    score: ({ waveIndex, waveClearTime }) => ({ round: waveIndex, time: waveClearTime }),
  },
};
