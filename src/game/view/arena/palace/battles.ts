/** What the battles in the palace of silence do with the game around them. */

import { arena, battles as battlesModel } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlan, BattlePlans } from '#game/ctrl/battle/battlePlans';

const { PALACE_BOSS, PALACE_MON, PALACE_PVP } = BattleConst.BATTLE_TYPE;

const nameOf = (group: number) => ConfigUtil.getGroupBossRow(group)?.name ?? '';

/** The palace may have closed, or the player may have been led out, while he fought. */
const back: BattlePlan['back'] = () => {
  if (arena().isInPalace) return undefined;
  GameGlobal.tips.say(getText('DEVIL_PALACE_OVER'));
  return ['UNIVERSE_MAIN_WIN'];
};

const title = () => getText('DEVIL_PALACE_TABBAR');
const UNCOUNTED = '宫门已闭，此战不计积分';

/** Whoever is still fighting when the palace closes has come too late. */
const hint: BattlePlan['hint'] = ({ won, values: [points = 0] }) => {
  if (!arena().isInPalace) return UNCOUNTED;
  return won ? `获得积分 ${points}` : '';
};

export const battles = {
  [PALACE_MON]: {
    title,
    back,
    heading({ targetId }) {
      const monster = arena().palaceFloor?.monsters.find(({ id }) => id === targetId);
      return [monster ? nameOf(monster.monsterId) : '', ''];
    },
    hint,
  },
  [PALACE_BOSS]: {
    title,
    back,
    heading: ({ targetId }) => [nameOf(targetId), ''],
    boss: ({ targetId }) => ConfigUtil.getGroupBoss(targetId),
    hint: ({ values: [points = 0, damage = 0] }) =>
      arena().isInPalace ? `造成伤害 ${Util.formatDecimalUnits(damage)}，获得积分 ${points}` : UNCOUNTED,
  },
  [PALACE_PVP]: {
    title,
    back,
    heading: () => [battlesModel().lastBattleExtra, ''],
    hint,
    serverOf: roleId => arena().palaceUnitValue(roleId),
    windows: () => ['DEVIL_PALACE_UI'],
  },
} satisfies BattlePlans;
