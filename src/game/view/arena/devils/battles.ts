/** What the battles with the devils tell. */

import { arena } from '#core/features';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';
import { nameOf } from './devils.ts';

export const battles = {
  [BattleConst.BATTLE_TYPE.DEVIL_COMES]: {
    title: () => getText('DEVIL_COMES'),
    // The target is the boss, but its level is taken from the current info and not from the
    // battle. Without info level 1 is used for the number and the name alike.
    heading({ targetId }) {
      const level = arena().devilComesInfo?.level ?? 1;
      return [`${level}级`, nameOf(targetId, level)];
    },
    // The first value is the damage done; if it is missing, 0 is shown.
    hint: ({ values: [damage = 0] }) => getText('DAMAGE_DONE', Util.formatDecimalUnits(damage)),
  },
} satisfies BattlePlans;
