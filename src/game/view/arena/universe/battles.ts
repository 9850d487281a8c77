/** What the battles of the universe's maps do with the game around them. */

import { arena, battleCtrl, battles as battlesModel } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlan, BattlePlans } from '#game/ctrl/battle/battlePlans';
import { trialMonster } from './ascent/UniverseTrialView.ts';
import { openMap } from './openMap.ts';
import { realmName } from './realms.ts';

const { UNIVERSE_TRIAL, Universe } = BattleConst.BATTLE_TYPE;

/** Players have ids above it. */
const LAST_MAP_MONSTER = 20_000;
const MAP_IS_GONE = '此地已不可停留，返回天界';

const monsterName = (target: number): string | undefined => {
  const monster = ConfigUtil.getRow('SHIKONG_MONSTER', target)?.modelId ?? 0;
  return ConfigUtil.getRow('MONSTER_FIG', monster)?.name;
};

/** Whose place on the map has gone meanwhile begins again at the map's gate. */
const back: BattlePlan['back'] = () => {
  if (arena().isInInvasion || arena().mapInfo?.mapId !== 0) return undefined;
  GameGlobal.tips.say(MAP_IS_GONE);
  return ['UNIVERSE_MAIN_WIN'];
};

export const battles = {
  [Universe]: {
    title: () => realmName(arena().mapInfo?.mapId ?? 0),
    heading: ({ targetId }) => [monsterName(targetId) ?? battlesModel().lastBattleExtra, ''],
    enemyName: monsterName,
    ground: () => (arena().mapInfo?.mapId ? `map_${arena().mapInfo?.mapId}` : undefined),
    serverOf: roleId => (roleId > LAST_MAP_MONSTER ? arena().mapUnitValue(roleId) : undefined),
    /** The map, and a window above it that has begun the fight. */
    windows() {
      const map = openMap();
      const asked = battleCtrl().reopenWindows ?? [];
      return map && (asked.includes(map) ? asked : [map]);
    },
    back,
  },
  [UNIVERSE_TRIAL]: {
    title: () => getText('ASCENT_TRIAL'),
    heading: ({ targetId }) => [
      ConfigUtil.getField('UNIVERSE_TRIAL', targetId, 'name', ''),
      trialMonster(targetId)?.name ?? '',
    ],
  },
} satisfies BattlePlans;
