/** When the features of the game open. */
import { SystemConst } from '#data/const/SystemConst';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import type { FeatureRow, TableData, UnlockCondition } from '../Tables.ts';

type FeatureName = keyof typeof SystemConst.FEATURE_ID;

const level = (value: number): UnlockCondition => [1, value];
const stage = (value: number): UnlockCondition => [2, value];
const day = (value: number): UnlockCondition => [4, value];

/** Who has won so many stages has played for an hour. Nothing is offered for money before. */
export const STAGES_OF_AN_HOUR = 60;

/** From the beginning of the game to its end. */
const features: Partial<Record<FeatureName, [name: string, ...conditions: UnlockCondition[]]>> = {
  FIGHT: ['战斗'],
  PACKAGE: ['背包'],
  HERO: ['英雄'],
  HERO_LEVEL_UP: ['英雄升级'],
  // Shop and recruiting stand in it.
  BUILD: ['洞府', stage(2)],
  SHOP: ['商店', stage(2)],
  EMAIL: ['邮件'],
  RECRUIT: ['招募', stage(3)],
  EQUIP: ['装备', stage(4)],
  EQUIP_STRENGTH: ['装备强化', stage(5)],
  FORMATION: ['布阵', stage(5)],
  OPEN_HERO_3: ['第三名英雄', stage(6)],
  CHAT: ['聊天', level(5)],
  CHAT_NEW: ['聊天', level(5)],
  DAILY_TASK: ['每日任务', stage(6)],
  FRIEND: ['好友', level(8)],
  HERO_STEP_UP: ['英雄突破', stage(8)],
  BATTLE_SPEED_2: ['二倍速', stage(10)],
  AUTO_FIGHT: ['自动挑战', stage(10)],
  OPEN_HERO_4: ['第四名英雄', stage(11)],
  // The tab of the dungeons, and the first that stands there.
  MAIN_CITY: ['副本', stage(12)],
  TOWER: ['镇妖塔', stage(12)],
  EXPLOIT: ['点玉成贝', level(30)],
  RANK: ['排行榜', stage(12)],
  ARENA: ['竞技场', stage(16)],
  LEVEL_FUNDS: ['冲关基金', stage(75)],
  HERO_UP_STAR: ['英雄升星', stage(18)],
  GUILD: ['仙盟', level(15)],
  RED_BAG: ['红包', level(15)],
  OPEN_HERO_5: ['第五名英雄', stage(19)],
  FORGE: ['熔炼', stage(20)],
  EQUIP_REFINE: ['装备精炼', stage(40)],
  PVE_DUP: ['日常副本', stage(24)],
  BATTLE_SKIP: ['跳过战斗', stage(25)],
  CHAT_CROSS: ['跨服聊天', level(20)],
  ORE: ['遗迹探索', level(22)],
  NORTHERN_EXPEDITION: ['迷雾仙境', level(23)],
  OPEN_HERO_6: ['第六名英雄', stage(28)],
  FIRST_CHARGE: ['首充', stage(STAGES_OF_AN_HOUR)],
  // Talismans are worn from then on; they are told of, sold and collected under an id of their own.
  EQUIP_GEM: ['佩戴法宝', stage(62)],
  TALISMAN: ['法宝', stage(62)],
  WORLD_BOSS: ['世界首领', level(25)],
  KILL_HERO: ['名将试炼', level(28)],
  BUILD_TECH: ['聚灵阵', stage(66)],
  KAOGU: ['阵法', stage(70)],
  // On the second day, when its morning has been met.
  ACTIVITY: ['限时活动', stage(72)],
  FATE_STAR: ['命星', stage(86)],
  BOAT: ['云舟护送', level(28)],
  WEST_TRAIN: ['神兽禁地', level(31)],
  ARENA_TIANTI: ['天梯', level(32)],
  BATTLE_FIELD: ['灵脉争夺', level(34)],
  SHENGBING: ['神兵', stage(94)],
  RIDES: ['坐骑', stage(100)],
  EQUIP_STAR: ['装备升星', stage(82)],
  INVASION: ['魔神降临', level(36)],
  HORCRUX: ['魂器', level(38)],
  LOOKING: ['寻宝', level(40)],
  LOOKING_SP: ['法宝寻宝', level(40)],
  LOOKING_MD: ['命星寻宝', level(40)],
  BATTLE_SPEED_3: ['三倍速', stage(90)],
  SOUL: ['仙魂', stage(112)],
  ADAVANCE: ['英雄觉醒', stage(104)],
  JIE_XIAN: ['英雄通灵', stage(108)],
  JIE_XIAN_CHANGE: ['羁绊转换', stage(128)],
  JIE_XIAN_EXCHANGE: ['羁绊兑换', stage(128)],
  WUDAO: ['悟道', stage(124)],
  LOOKING_SQ: ['神兵寻宝', level(46)],
  LOOKING_ZQ: ['坐骑寻宝', level(46)],
  REMAINS: ['遗物', stage(146)],
  PET: ['灵宠', level(45)],
  GARDEN: ['仙园', level(48)],
  CROSS_ARENA: ['跨服争霸', day(7)],
  SGZC: ['上古战场', day(10)],
  CHAOTIC_BATTLE: ['混沌战场', day(12)],
  LINEUP_TOWER: ['列阵塔', day(13)],
  // The heroes have no place for beasts and gods before that day.
  MODEL_SHOUHU: ['守护神兽', stage(150), '&', day(3)],
  DECORATE: ['装扮', stage(168)],
  JIANGTAI: ['图腾', stage(174)],
  HUASHEN: ['化身', stage(182)],
  SHEN_GE: ['神格', stage(188)],
  MODEL_SHENLING: ['神灵', stage(196), '&', day(3)],
  UNIVERSE: ['天界', day(14)],
  // The way there leads through the universe.
  TEAM_FUBEN: ['组队副本', day(14)],
  CHAT_UNIVERSE: ['天界聊天', day(14)],
  UNIVER_DJ: ['飞升求助', day(14)],
  UNIVER_ZD: ['飞升寻友', day(14)],
  DEVILPALACE: ['寂灭宫', day(21)],
  // The chapters beyond the tenth.
  TEAM_FUBEN_UP: ['组队高阶章节', day(21)],
  DEVIL_COMES: ['天魔来袭', day(22)],
  ALIEN_CROSS: ['异界入侵', day(28)],
  ROUGE: ['幻境历险', stage(206)],
  // They take red equipment, which is found from a little before on.
  EQUIP_IDENTIFY: ['装备鉴定', stage(272)],
  EQUIP_FUMO: ['装备附魔', stage(278)],
};

/** Of those that items are found by. */
const icons: Partial<Record<FeatureName, ItemIcon>> = {
  SHOP: 'purse',
  TOWER: 'pagoda',
  ARENA: 'arena_medal',
  WORLD_BOSS: 'halberd',
};

const JOINTS = { '&': '，', '|': '或' } as const;
const told: Partial<Record<number, (value: number) => string>> = {
  1: value => `角色达到${value}级开启`,
  2: value => `通关第${value}关开启`,
  4: value => `开服第${value}天开启`,
};

function featureRow([name, ...conditions]: [name: string, ...conditions: UnlockCondition[]]): FeatureRow {
  if (conditions.length === 0) return { name, unlockText: '' };
  const texts = conditions.map(condition =>
    typeof condition === 'string' ? JOINTS[condition] : (told[condition[0]]?.(condition[1]) ?? ''),
  );
  return { name, unlockText: texts.join(''), conditions };
}

export const tables = {
  SYSTEM_OPEN_FIG: Object.fromEntries(
    Object.entries(features).map(([name, feature]) => [
      SystemConst.FEATURE_ID[name as FeatureName],
      { ...featureRow(feature), icon: icons[name as FeatureName] },
    ]),
  ),
} satisfies TableData;
