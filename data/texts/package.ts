/** The bag, its tabs, and the cards that change a name or a class. */
import { classSkill } from '../tables/hero/skills.ts';
import type { TextData } from './TextData.ts';

/** One for each number of a class: which class it stands for is another one for men than for women. */
const PRESENT_CLASS = '当前职业：{1}';

export const texts = {
  PACKAGE_EQUIP_CHAIN: '精炼共鸣',
  CAMP_TYPE_DESC_REN: '剑修',
  CAMP_TYPE_DESC_XIAN: '灵修',
  CAMP_TYPE_DESC_MO: '符修',
  CAMP_TYPE_DESC_YAO: '体修',
  CAMP_TYPE_SKILL_DESC1_REN: '以剑破敌，攻势凌厉',
  CAMP_TYPE_SKILL_DESC2_REN: classSkill('fighter'),
  CAMP_TYPE_SKILL_DESC1_XIAN: '引灵泉疗伤，护佑同伴',
  CAMP_TYPE_SKILL_DESC2_XIAN: classSkill('healer'),
  CAMP_TYPE_SKILL_DESC1_MO: '画符为阵，束缚强敌',
  CAMP_TYPE_SKILL_DESC2_MO: classSkill('helper'),
  CAMP_TYPE_SKILL_DESC1_YAO: '身如磐石，挡在众人之前',
  CAMP_TYPE_SKILL_DESC2_YAO: classSkill('guard'),

  CHANGE_NAME_CARD: '改名卡：{1}',
  CHANGE_NAME_TIPS1: '改名卡不足',
  CHANGE_NAME_TIPS2: '名字最多五个字',
  CHANGE_NAME_TIPS3: '名字中含有敏感字词',
  INPUT_TIPS: '请输入名字',

  LEVEL_JIE_JI_STR: '{tier}阶{level}级',
  LEVEL_JI_STR: '{1}级',
  CHU_SHOU_STR: '出售',
  SHI_YONG_STR: '使用',
  JJ_JL_SX: '强化、精炼与升星',
  OPEN_BOX_TIPS: '请输入开启数量',
  CHONG_SHENG_TIPS: '重置后返还全部培养材料，是否重置？',

  PACKAGE_TAB_PROP: '道具',
  PACKAGE_TAB_EQUIP: '装备',
  PACKAGE_TAB_HERO: '英雄',
  PACKAGE_TAB_TALISMAN: '法宝',
  PACKAGE_TAB_FATE_STAR: '命星',
  PACKAGE_TAB_SHENBING: '神兵',
  PACKAGE_TAB_MOUNT: '坐骑',
  PACKAGE_TAB_SOUL: '仙魂',

  // The title of the class window, by the present class.
  6005: PRESENT_CLASS,
  6006: PRESENT_CLASS,
  6007: PRESENT_CLASS,
  6008: PRESENT_CLASS,
} as const satisfies TextData;
