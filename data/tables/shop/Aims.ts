/** What tasks ask for: to be so far with something, or to have done something so often. */
import { ActivityConst } from '#data/const/ActivityConst';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import type { ValueOf } from '#data/const/ValueOf';
import { CLAIM, type Deed, deeds, TRAVEL } from '../activity/Deeds.ts';

/**
 * Builds the part of a task's row that tells players what to do and where to go for it. The
 * constants of TASK_COUNT key a table of wordings and destinations; reach reads it for a state to
 * be attained, while act reads the imported deeds for something to be done a number of times. Both
 * fill the number into the wording and copy the destination unchanged, so an aim carries either
 * its counter or its deed beside the target.
 */
const { TYPE } = JumpConst;
const {
  ARENA,
  ARRAYED,
  BREAKS,
  CAST,
  EARNINGS,
  EQUIPMENT,
  FATE_STARS,
  FORMATIONS,
  GARRISON,
  GEMS,
  HALL,
  HERO_LEVEL,
  JOURNEYS,
  LEVEL,
  MOUNTS,
  PLACED,
  PLACED_LEVELS,
  POSTED,
  PREVIEWS,
  REFINED,
  SOULS,
  STAGE,
  STARS,
  TALISMANS,
  TECHNIQUES,
  TOWER,
  WEAPONS,
} = ActivityConst.TASK_COUNT;

/**
 * Where these values are literal types, the Record below won't compile until a newly added counter
 * has its wording.
 */
export type TaskCount = ValueOf<typeof ActivityConst.TASK_COUNT>;

/** The part of a task's row that says what is to be done, and where. */
export interface Aim {
  /**
   * The finished sentence; its number can differ from target, as with stages and arena places.
   */
  text: string;
  /**
   * On the counter's own scale: a stage target of 6 means that stage 5 is won.
   */
  target: number;
  jump?: JumpType;
  /**
   * A sequence and not a set: the garrison's names the same button twice.
   */
  parts?: readonly string[];
  /**
   * Filled in by reach; act sets deed instead.
   */
  counts?: TaskCount;
  deed?: Deed;
}

const aims: Record<TaskCount, Pick<Aim, 'jump' | 'parts'> & { text: (target: number) => string }> = {
  [LEVEL]: { text: target => `角色达到${target}级`, jump: TYPE.BATTLE },
  [HERO_LEVEL]: { text: target => `任一英雄升至${target}级`, jump: TYPE.HERO_2 },
  /** Who fights for the fourth stage has won three. */
  [STAGE]: { text: target => `通关第${target - 1}关`, jump: TYPE.BATTLE },
  [EARNINGS]: { text: () => '领取游历收益', jump: TYPE.BATTLE, parts: CLAIM },
  [JOURNEYS]: {
    text: target => `快速游历${target}次`,
    jump: TYPE.BATTLE,
    parts: TRAVEL,
  },
  [PREVIEWS]: {
    text: target => `领取${target}份功能预告奖励`,
    jump: TYPE.BATTLE,
    parts: ['featurePreviewButton'],
  },
  [TOWER]: { text: target => `通关镇妖塔第${target}层`, jump: TYPE.TOWER },
  [HALL]: { text: target => `洞府主殿升至${target}级`, jump: TYPE.MAIN_UPGRADE },
  [EQUIPMENT]: { text: target => `任一装备强化至${target}级`, jump: TYPE.EQUIP_UPGRADE },
  /** Places before it count. */
  [ARENA]: {
    // Target 2 reads as first place and target 11 as the top 10; a target of 1 would read as the
    // top 0.
    text: target => (target === 2 ? '竞技场夺得第1名' : `竞技场进入前${target - 1}名`),
    jump: TYPE.ARENA,
  },
  [PLACED]: { text: target => `上阵${target}名英雄`, jump: TYPE.HERO, parts: ['freePlace'] },
  [PLACED_LEVELS]: {
    text: target => `上阵英雄总等级达到${target}级`,
    jump: TYPE.HERO_2,
    parts: ['growth'],
  },
  [STARS]: { text: target => `任一上阵英雄升至${target}星`, jump: TYPE.HERO_UPSTAR, parts: ['growth'] },
  [BREAKS]: { text: target => `任一上阵英雄突破${target}次`, jump: TYPE.HERO_ADVANCE, parts: ['growth'] },
  [REFINED]: { text: target => `任一装备精炼至${target}级`, jump: TYPE.EQUIP_REFINE },
  [CAST]: { text: target => `任一装备升至${target}星`, jump: TYPE.EQUIP_CAST },
  [GEMS]: { text: target => `任一宝石升至${target}级`, jump: TYPE.EQUIP_GEM },
  [TECHNIQUES]: { text: target => `研习${target}门功法`, jump: TYPE.SKILL },
  [FORMATIONS]: { text: target => `任一阵法升至${target}级`, jump: TYPE.KAOGU },
  [FATE_STARS]: { text: target => `佩戴${target}颗命星`, jump: TYPE.SECRET },
  [TALISMANS]: { text: target => `佩戴${target}件法宝`, jump: TYPE.HERO_ORNAMENT },
  [SOULS]: { text: target => `佩戴${target}个仙魂`, jump: TYPE.GOD_WEN },
  [WEAPONS]: { text: target => `任一神兵升至${target}级`, jump: TYPE.HERO_ARTIFACT },
  [POSTED]: { text: target => `战阵驻守${target}名英雄`, jump: TYPE.HIRE_2 },
  [GARRISON]: {
    text: target => `战阵升至${target}级`,
    jump: TYPE.HIRE_2,
    parts: ['upgradeButton', 'upgradeButton'],
  },
  [ARRAYED]: { text: () => '启用一种阵法', jump: TYPE.KAOGU, parts: ['useBtn'] },
  [MOUNTS]: { text: target => `任一坐骑升至${target}级`, jump: TYPE.HERO_MOUNT },
};

/**
 * Takes the wording function out before the spread, so that the row gets a string and not a
 * function. The parts array is shared by all aims of the same counter.
 */
export function reach(counts: TaskCount, target: number): Aim {
  const { text, ...place } = aims[counts];
  return { ...place, text: text(target), target, counts };
}

/**
 * Adds the one that the STAGE wording takes off: won(3) has target 4 and reads stage 3.
 */
export const won = (stage: number): Aim => reach(STAGE, stage + 1);

export function act(deed: Deed, times = 1): Aim {
  const { text, ...place } = deeds[deed];
  return { ...place, text: text(times), target: times, deed };
}
