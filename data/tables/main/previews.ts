/** The features that players are told of beforehand, with a small reward for each once it is open. */
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { SystemConst } from '#data/const/SystemConst';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import type { FeaturePreviewRow, TableData } from '../Tables.ts';
import { tables as opening } from './features.ts';

declare module '../Tables.ts' {
  /** `type` is the feature. */
  interface FeaturePreviewRow {
    /** A window of its own tells that it has opened. */
    announce?: 1;
    icon: ItemIcon;
    rewards: readonly ItemCount[];
    description: string;
    /** What the player waits for. */
    condition: string;
    /** Where the player can go right away, and what the hand shows there; otherwise what there is to do. */
    jump?: JumpType;
    parts?: readonly string[];
  }
}

type FeatureName = keyof typeof SystemConst.FEATURE_ID;
const { TYPE } = JumpConst;

/** Players use them before their rewards can be claimed, so nothing opens for them. */
const IN_USE: readonly FeatureName[] = ['FORMATION'];

/** In the order in which they open. Roles know by its `id` which one was paid. */
const previews: readonly (readonly [id: number, FeatureName, ItemIcon, JumpType, string, part?: string])[] = [
  [1, 'RECRUIT', 'recruit_token', TYPE.RECRUIT, '广招天下英雄，组成自己的队伍'],
  [2, 'EQUIP', 'sword', TYPE.HERO, '为英雄穿上兵刃与衣甲，战力大增', 'oneKeyBtn'],
  [3, 'FORMATION', 'compass', TYPE.HERO, '排兵布阵，让每位英雄各得其所', 'lineupBtn'],
  [4, 'BUILD', 'cauldron', TYPE.BUILD, '在自己的洞府里修炼、炼丹、采集灵液'],
  [5, 'TOWER', 'pagoda', TYPE.TOWER, '逐层挑战镇妖塔，登得越高奖励越好'],
  [6, 'ARENA', 'arena_medal', TYPE.ARENA, '与各路修士切磋，争夺竞技场排名'],
  [7, 'GUILD', 'guild_merit', TYPE.GUILD, '加入仙盟，与盟友一起修炼'],
  [8, 'PVE_DUP', 'scroll', TYPE.DAILY, '每日挑战副本，获得修炼材料'],
  [9, 'TALISMAN', 'mirror', TYPE.HERO_ORNAMENT, '祭炼法宝，获得独特的技能'],
  [10, 'ORE', 'pickaxe', TYPE.RELIC, '探索上古遗迹，占领宝地'],
  [11, 'WORLD_BOSS', 'halberd', TYPE.WORLD_BOSS, '与全服修士一起讨伐世界首领'],
  [12, 'BOAT', 'map', TYPE.BOAT, '护送自己的云舟，也可以去劫别人的'],
  [13, 'SHENGBING', 'sword_jade', TYPE.HERO_ARTIFACT, '为英雄寻得一件神兵'],
  [14, 'RIDES', 'horse', TYPE.HERO_MOUNT, '驾驭坐骑，驰骋九霄'],
  [15, 'WEST_TRAIN', 'tortoise', TYPE.MOUNT, '进入禁地，驯养神兽'],
  [16, 'SOUL', 'soul', TYPE.GOD_WEN, '炼化仙魂，觉醒潜能'],
  [17, 'INVASION', 'lantern', TYPE.GOLD_CHALLENGE, '抵御一波又一波的魔神'],
  [18, 'CROSS_ARENA', 'crown', TYPE.CROSS_COMPTITION, '与其他服务器的高手一较高下'],
  [19, 'PET', 'fox', TYPE.PET_MAIN, '照料灵宠，它会为你带来礼物'],
  [20, 'UNIVERSE', 'wings', TYPE.FLY, '飞升天界，开启新的征程'],
];

const row = (
  [, name, icon, jump, description, part]: (typeof previews)[number],
  rank: number,
): FeaturePreviewRow => {
  const type = SystemConst.FEATURE_ID[name];
  return {
    type,
    rank,
    ...(!IN_USE.includes(name) && { announce: 1 }),
    icon,
    jump,
    ...(part && { parts: [part] }),
    description,
    condition: opening.SYSTEM_OPEN_FIG[type]?.unlockText ?? '',
    rewards: [
      [1001, 20],
      [1002, 15_000 * rank],
    ],
  };
};

export const tables = {
  FEATURE_PREVIEW: Object.fromEntries(previews.map((preview, i) => [preview[0], row(preview, i + 1)])),
} satisfies TableData;
