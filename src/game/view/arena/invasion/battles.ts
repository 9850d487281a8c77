/** What the battles of the invasion do with the game around them. */

import { arena, battles as battlesModel } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlan, BattlePlans } from '#game/ctrl/battle/battlePlans';
import { openMap } from '../universe/openMap.ts';
import { centreName } from './centres.ts';

/**
 * Describes the two kinds of invasion battle for the code that runs battles: titles, headings, and
 * where the player comes out afterwards. The entries are looked up by battle type, and both share
 * the same way back.
 */
const { ALIEN_INVASION, ALIEN_PLANES } = BattleConst.BATTLE_TYPE;

/** Whoever has been led home meanwhile is at home. */
const back: BattlePlan['back'] = () =>
  arena().isInInvasion || arena().mapInfo?.mapId ? undefined : ['UNIVERSE_MAIN_WIN'];

/**
 * An unknown target falls through to monster 0. If that has no row either the result is undefined,
 * and the heading uses lastBattleExtra instead.
 */
const monsterName = (target: number): string | undefined => {
  const monster = ConfigUtil.getRow('CROSS_INVADE_MONSTER_FIG', target)?.monsterId ?? 0;
  return ConfigUtil.getRow('MONSTER_FIG', monster)?.name;
};

export const battles = {
  [ALIEN_PLANES]: {
    title: () => getText('ALIEN_INVASION'),
    // In this type the target is a centre, in the other one a monster.
    heading: ({ targetId }) => [`${centreName(targetId)}之核`, ''],
    hint: ({ values: [damage = 0] }) => getText('DAMAGE_DONE', Util.formatDecimalUnits(damage)),
    back,
  },
  [ALIEN_INVASION]: {
    title: () => getText('ALIEN_INVASION'),
    heading: ({ targetId }) => [monsterName(targetId) ?? battlesModel().lastBattleExtra, ''],
    enemyName: monsterName,
    // Turns a 0 or an empty value into undefined, so that it doesn't pass for a server.
    serverOf: roleId => arena().mapUnitValue(roleId) || undefined,
    windows() {
      const map = openMap();
      return map ? [map] : [];
    },
    back,
  },
} satisfies BattlePlans;
