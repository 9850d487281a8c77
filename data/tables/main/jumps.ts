/** The places that items, tasks and the help centre send the player to. */
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { SHOP, type ShopId } from '#data/const/shops';
import type { Row, TableData } from '../Tables.ts';

const { TYPE } = JumpConst;
/** The workshop that makes elixirs, as items name it: the row of its type speaks of something else. */
export const ELIXIRS = 199;

interface JumpRow extends Row {
  name: string;
  /** Stands in place of the way there while that is closed. */
  description: string;
  type: JumpType;
  /** The shop. */
  param?: ShopId;
}

declare module '../Tables.ts' {
  interface Tables {
    JUMP: JumpRow;
  }
}

/** Those that go by their type. */
const names: Record<keyof typeof TYPE, string> = {
  HERO: '英雄',
  HERO_2: '英雄升级',
  TRAIN: '英雄修炼',
  HERO_ADVANCE: '英雄突破',
  HERO_UPSTAR: '英雄升星',
  HERO_SPECIALIZATION: '英雄专精',
  HERO_AWAKEN: '英雄通灵',
  HERO_EXCHANGE: '羁绊转换',
  EQUIP_UPGRADE: '装备强化',
  EQUIP_REFINE: '装备精炼',
  EQUIP_GEM: '宝石镶嵌',
  EQUIP_CAST: '装备升星',
  GOD_WEN: '仙魂',
  HERO_ORNAMENT: '法宝',
  SECRET: '命星',
  HERO_ARTIFACT: '神兵',
  AF_REFINE: '神兵精炼',
  HERO_MOUNT: '坐骑',
  HERO_REMAINS: '遗物',
  TOTEM: '图腾',

  BATTLE: '主线战斗',
  CAMPAIGN: '主线关卡',
  ENTER_BATTLE: '挑战关卡',
  CHAT: '聊天',
  BAG: '背包',
  RECHARGE: '充值',

  TOWER: '镇妖塔',
  WORLD_BOSS: '世界首领',
  WORLD_BOSS_2: '首领奖励',
  BOSS: '名将试炼',
  RELIC: '遗迹探索',
  DAILY: '日常副本',
  FUBEN: '迷雾仙境',
  MOUNT: '神兽禁地',
  BOAT: '云舟护送',
  GOLD_CHALLENGE: '魔神降临',
  CHAOTIC: '混沌战场',

  ARENA: '竞技场',
  ARENA_TOP: '天梯',
  TIANTI: '天梯奖励',
  CROSS_COMPTITION: '跨服争霸',
  CROSS_BATTLE: '上古战场',

  FLY: '天界',
  SKY_ORB: '飞升天界',
  DEVIL_PALACE: '寂灭宫',
  DEVIL_COMES: '天魔来袭',
  ALIEN_INVASION: '异界入侵',

  SHOP: '商店',
  SHOP_DIAMOND: '珍宝阁',
  SHOP_SKILL: '神秘商店',
  SHOP_XUNZHANGE: '竞技商店',
  SHOP_COIN: '铜贝商店',
  SHOP_BOAT: '云舟商店',
  SHOP_ARENA: '跨服商店',
  SHOP_SECRET: '命星商店',
  SHOP_DECORATION: '法宝商店',
  SHOP_ZHANLING: '虎符商店',
  SHOP_SHENWEN: '仙魂商店',
  DEVILPALACE_SHOP: '寂灭宫商店',
  SHOP_JINGPO: '首领商店',
  SHOP_DEVIL: '天魔商店',
  SHOP_INVASION: '异界商店',

  BUILD: '洞府',
  MAIN_UPGRADE: '洞府主殿',
  MINE: '灵矿',
  WORLD_BATTLE: '灵脉争夺',
  SKILL: '功法阁',
  TECHNOLOGY: '聚灵阵',
  TECHNOLOGY_2: '聚灵阵进阶',
  KAOGU: '阵法',
  HIRE: '驻守英雄',
  HIRE_2: '战阵',
  LIANJIN: '丹房',
  WORKSHOP: '器房',
  LIANJIN_MAKE: '丹房炼制',
  RECRUIT: '招募',
  RANK: '排行榜',
  PLAYER_RAKN: '战力排行',
  PET: '灵宠',
  PET_MAIN: '灵宠居',

  GUILD: '仙盟',
  GUILD_BUILD: '仙盟建设',
  ASSOCIATION_TACTICAL: '仙盟秘术',

  TREASURE: '寻宝',
  ORNAMENT_FIND: '法宝寻宝',
  ARTIFACT_FIND: '神兵寻宝',
  SECRET_FIND: '命星寻宝',
  MOUNT_FIND: '坐骑寻宝',
  WELFARE_HORCRUX: '魂器福利',
  ELITE_RECRUIT: '精英招募',
};

export const WITH_ACTIVITIES = 99;

/** Shops without a type of their own. */
const shops = {
  [SHOP.HERO]: '结缘商店',
  [SHOP.BOUND_JADE]: '绑玉商店',
  [SHOP.UNIVERSE]: '天界商店',
  [SHOP.GUILD]: '仙盟商店',
  [SHOP.TEAM]: '组队商店',
  [SHOP.CHAOTIC]: '混沌商店',
  [SHOP.LINEUP]: '列阵商店',
  [SHOP.CLOUD]: '仙境商店',
};

const row = (name: string, type: JumpType, param?: ShopId): JumpRow => ({
  name,
  type,
  description: '尚未开启',
  ...(param && { param }),
});

export const tables = {
  JUMP: {
    ...Object.fromEntries(
      Object.entries(names).map(([key, name]) => {
        const type = TYPE[key as keyof typeof TYPE];
        return [type, row(name, type)];
      }),
    ),
    /** For things that come and go with activities: the item window tells their name only. */
    [WITH_ACTIVITIES]: row('限时活动获得', TYPE.BATTLE),
    [ELIXIRS]: row(names.LIANJIN_MAKE, TYPE.LIANJIN_MAKE),
    ...Object.fromEntries(
      Object.entries(shops).map(([shop, name]) => [
        1000 + Number(shop),
        row(name, TYPE.SHOP, Number(shop) as ShopId),
      ]),
    ),
  },
} satisfies TableData;
