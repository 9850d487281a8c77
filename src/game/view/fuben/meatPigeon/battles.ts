/** What the battles of the rogue-like run do with the game around them. */

import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';
import { chapterId } from '#game/model/fuben/RogueState';

/** As on the signs of the map. */
const GRADES = ['', '可', '良', '优'];

const nodeOf = (target: number) => ConfigUtil.getRow('ROUGE_FIG', target);

export const battles: BattlePlans = {
  [BattleConst.BATTLE_TYPE.ROUGE]: {
    title({ targetId }) {
      const { chapter = 0, difficulty = 0 } = nodeOf(targetId) ?? {};
      return ConfigUtil.getField('ROUGE_REWARDS_SHOW_FIG', chapterId(difficulty, chapter), 'name', '');
    },
    heading({ targetId }) {
      const { difficulty = 0, level = 0 } = nodeOf(targetId) ?? {};
      return [`第${level}关`, CarbonConst.DIFFICULTY_NAME[difficulty] ?? ''];
    },
    boss({ targetId }) {
      const { group = 0, kind } = nodeOf(targetId) ?? {};
      return kind === CarbonConst.STAGE_KIND.BOSS ? ConfigUtil.getGroupBoss(group) : 0;
    },
    /** Where heroes fight for coins, nothing can be lost. */
    canSkip: ({ targetId }) => nodeOf(targetId)?.kind === CarbonConst.STAGE_KIND.COIN,
    hint({ values: [value = 0], won }) {
      if (won) return `评价：${GRADES[value] ?? ''}`;
      return value > 0 ? `斗志剩余 ${value}/100，耗尽时冒险结束` : '斗志耗尽，本次冒险结束';
    },
    /** The run is over: its window does not come back. */
    back: () => (carbon().rogueRun?.currentChapterId ? undefined : ['CARBON_WIN', 'MEAT_PIGEON_MAIN_VIEW']),
  },
};
