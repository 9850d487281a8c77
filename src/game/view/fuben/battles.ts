/** What the battles of the dungeons do with the game around them. */

import type { ViewId } from '#core/const/ViewConst';
import { battles as battlesModel, carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';
import { lineupRow } from '#game/model/fuben/LineupTowerState';
import { lineupLevelOf } from '#rules/lineupLevels';
import { chaoticBattle } from './chaotic/chaoticBattle.ts';

/**
 * Gives the battle screens what they need for a type of battle: a heading in two parts, the boss,
 * and in some plans what follows or which windows stay. A battle knows its target only as a
 * number, so small helpers turn that number into a cell, a level or a row of a table. Where such a
 * row is missing, the plans written here fall back to empty texts and 0. The two `next` methods
 * keep an automatic run going and return whether it does.
 */
const { BATTLE_TYPE } = BattleConst;
/** They lead to the room of a team, and know its level. */
const LEVELS: readonly ViewId[] = ['TEAM_FUBEN_MAIN_WIN', 'TEAM_FUBEN_WIN'];

/** The target is column and line of the cell. */
const cloudUnit = (target: number) => carbon().cloudCell({ x: Math.floor(target / 10), y: target % 10 });

const lineupLevel = (target: number) => {
  const { map, level } = lineupLevelOf(target);
  return lineupRow(map, level);
};

/** The team may stand before the next one already. */
const teamLevelOf = (target: number) => [Math.floor(target / 100), target % 100] as const;
/**
 * Target 1203 is chapter 12, level 3, and so the row `12_3`.
 */
const teamLevelRow = (target: number) => ConfigUtil.getRow('TEAM_BASE_FIG', teamLevelOf(target).join('_'));

export const battles: BattlePlans = {
  [BATTLE_TYPE.CaiLiao]: {
    heading: ({ targetId }) => {
      const row = ConfigUtil.getRow('DAILY_FIGHT_FIG', targetId);
      // Without a row the second part stays empty too, as there is no difficulty to put into it.
      return [row?.dungeonName ?? '', row ? `难度 ${row.difficulty}` : ''];
    },
    boss({ targetId }) {
      // Of several groups the last one supplies the boss; an empty list leads to group 0.
      const groups = ConfigUtil.getField('DAILY_FIGHT_FIG', targetId, 'battleIds', []);
      return ConfigUtil.getGroupBoss(groups.at(-1) ?? 0);
    },
  },

  [BATTLE_TYPE.ShenShou_3]: {
    heading({ targetId }) {
      const { level = 0, name = '' } = ConfigUtil.getRow('WEST_TOTAL_FIG', targetId) ?? {};
      return [name, `${level}级`];
    },
    boss: ({ targetId }) =>
      ConfigUtil.getGroupBoss(ConfigUtil.getField('WEST_TOTAL_FIG', targetId, 'battleId', 0) ?? 0),
  },

  [BATTLE_TYPE.North]: {
    // Target 47 is the cell at x 4, y 7.
    heading: ({ targetId }) => [cloudUnit(targetId)?.name ?? '', ''],
    boss: ({ targetId }) => cloudUnit(targetId)?.battleRow?.boss ?? 0,
  },

  [BATTLE_TYPE.Tower]: {
    heading: ({ targetId }) => [`第${targetId}层`, ''],
    boss: ({ targetId }) => ConfigUtil.getGroupBoss(ConfigUtil.getField('TOWER_FIG', targetId, 'group', 0)),
    /** Up the next floor. */
    next(won) {
      // The flag gets its new value before the model schedules anything, and scheduling is called
      // even if the run has just ended. The return value reads the flag once more, so a change
      // made while scheduling counts.
      const model = battlesModel();
      if (!model.towerAutoContinue) return false;
      model.towerAutoContinue = model.mayContinue(won);
      model.scheduleTowerContinue();
      return model.towerAutoContinue;
    },
  },

  [BATTLE_TYPE.CHAOTIC_BATTLE]: chaoticBattle,

  [BATTLE_TYPE.TEAM_FUBEN]: {
    heading({ targetId }) {
      const [chapter, level] = teamLevelOf(targetId);
      return [ConfigUtil.getField('TEAM_CHAPTER_FIG', chapter, 'name', ''), `第${level}关`];
    },
    boss: ({ targetId }) => ConfigUtil.getGroupBoss(teamLevelRow(targetId)?.group ?? 0),
    enemyName: target => ConfigUtil.getGroupBossRow(teamLevelRow(target)?.group ?? 0)?.name ?? '',
    // Nobody in that place, or no room at all, gives undefined.
    fighterName: place => carbon().teamRoom?.heroes.find(({ slot }) => slot === place)?.name,
    /** The leader begins it, whatever the others look at. A profile or a question would not know any more what it was about. */
    windows() {
      const { viewer } = GameGlobal;
      // A window is closed if its `about` holds anything, unless it is one of the two in `LEVELS`.
      // One without a view stays in the history.
      const isLost = (id: ViewId) => !LEVELS.includes(id) && viewer.getView(id)?.about.length;
      // `filter` has finished its own list before the first window closes, so closing can't upset
      // the loop.
      for (const id of viewer.history().filter(isLost)) viewer.close(id, true);
      // Asked for again after the closing; the copy belongs to the caller.
      return [...viewer.history()];
    },
  },

  [BATTLE_TYPE.LINEUP_TOWER]: {
    heading: ({ targetId }) => [lineupLevel(targetId)?.name ?? '', ''],
    boss: ({ targetId }) => ConfigUtil.getGroupBoss(lineupLevel(targetId)?.group ?? 0),
    next(won) {
      if (!carbon().lineupAutoChallenge) return false;
      // Starting or stopping may change the flag, which is why the return reads it again instead
      // of reusing `mayContinue`.
      if (battlesModel().mayContinue(won)) carbon().startLineupAutoChallenge();
      else carbon().stopLineupAutoChallenge();
      return carbon().lineupAutoChallenge;
    },
  },
};
