/** What the battles with the devils tell. */
import { BattleConst } from '#core/const/BattleConst';
import { arena } from '#core/features';
import { Util } from '#core/utils/Util';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';
import { nameOf } from './devils.ts';

export const battles = {
  [BattleConst.BATTLE_TYPE.DEVIL_COMES]: {
    title: () => '天魔来袭',
    heading({ targetId }) {
      const level = arena().devilComesInfo?.level ?? 1;
      return [`${level}级`, nameOf(targetId, level)];
    },
    hint: ({ values: [damage = 0] }) => `造成伤害 ${Util.formatDecimalUnits(damage)}`,
  },
} satisfies BattlePlans;
