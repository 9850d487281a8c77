/** What the battles of festivals do with the game around them. */

import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';

/**
 * Describes the combined boss battle by functions that read the battle's own data: the target's id
 * gives both title and boss, and the first of `values` is the damage done, 0 if absent.
 */
export const battles: BattlePlans = {
  [BattleConst.BATTLE_TYPE.COMBINED_BOSS]: {
    title: ({ targetId }) => ConfigUtil.getField('MONSTER_FIG', targetId, 'name', ''),
    boss: ({ targetId }) => targetId,
    hint: ({ values: [damage = 0] }) => getText('DAMAGE_DONE', Util.formatDecimalUnits(damage)),
  },
};
