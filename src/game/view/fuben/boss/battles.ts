/** What the fights with the bosses that players fight together do with the game around them. */

import { carbonCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';

const { SERVER_BOSS, WORLD_BOSS } = CarbonConst.BOSS_TYPE;

export const battles: BattlePlans = {
  [BattleConst.BATTLE_TYPE.Boss]: {
    title({ targetId }) {
      const kind = ConfigUtil.getField('BOSS_FIG', targetId, 'kind', 0);
      if (kind === SERVER_BOSS) return getText('BATTLE_TITLE_BOSS_LIAN');
      return kind === WORLD_BOSS ? getText('BATTLE_TITLE_BOSS_XI') : undefined;
    },
    /** At each level another monster, which stands alone. */
    boss: ({ enemySide }) => enemySide.waves[0]?.heros[0]?.id ?? 0,
    hint: ({ values: [damage = 0] }) =>
      damage > 0 ? getText('DAMAGE_DONE', Util.formatDecimalUnits(damage)) : '',
    closed: () => carbonCtrl().requestBossStatus(),
  },
};
