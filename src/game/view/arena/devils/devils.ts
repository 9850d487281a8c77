/** What the windows of the devils' coming know of the devils and of the five sides. */
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';

const SIDES = ['沧海', '金乌', '紫霄', '青木', '朱明'];

export const RULES = 237;

export const settings = () => ConfigUtil.getRow('XUKONG_BOSS_FIG', 1);

/** Sides are counted from 1. */
export const sideName = (side: number): string => SIDES[side - 1] ?? '';
export const sidePicture = (side: number): string => `devil_side_${side}_png`;

const monsterOf = (boss: number, level: number) =>
  ConfigUtil.getGroupBossRow(ConfigUtil.getField('BOSS_LEV_FIG', `${boss}_${level}`, 'battleId', 0));

/** The figure of a boss, which changes with its level. */
export const figureOf = (boss: number, level: number): number => monsterOf(boss, level)?.model ?? 0;

export const nameOf = (boss: number, level: number): string => monsterOf(boss, level)?.name ?? '';

/** Of the boards, and of what their places bring. */
export const boardTabs = () =>
  [getText('TOTAL_DAMAGE'), getText('SINGLE_DAMAGE'), '仙盟'].map(name => ({ name }));
