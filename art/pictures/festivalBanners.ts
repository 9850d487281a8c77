/** The paintings and signs of festivals: each festival has colours of its own, each kind of activity its things. */
import { ActivityConst } from '#core/const/ActivityConst';
import { ArtConst } from '#core/const/ArtConst';
import type { Pictures } from '../Picture.ts';
import { type Banner, painted } from './activityBanners.ts';
import { ringed } from './signs.ts';

const { KIND } = ActivityConst;

/** The first sign also stands on the tab. */
const KINDS: Record<number, Pick<Banner, 'title' | 'signs' | 'stage' | 'host'>> = {
  [KIND.RECHARGE_TYPE]: {
    title: '累充豪礼',
    stage: 'treasury',
    host: 57103,
    signs: ['open-treasure-chest', 'cut-diamond', 'crown-coin'],
  },
  [KIND.TURN_RECHARGE]: {
    title: '充值转盘',
    stage: 'palace',
    host: 55019,
    signs: ['cartwheel', 'cut-diamond', 'coins'],
  },
  [KIND.CONSUMPTION_TYPE]: {
    title: '消费有礼',
    stage: 'feast',
    host: 57022,
    signs: ['coins-pile', 'coins', 'present'],
  },
  [KIND.RECHARGE_REBATE_TYPE]: {
    title: '充值返利',
    stage: 'treasury',
    host: 54002,
    signs: ['receive-money', 'cut-diamond', 'coins'],
  },
  [KIND.SELF_CHOOSE_TURN_TYPE]: {
    title: '如意转盘',
    stage: 'heights',
    host: 57223,
    signs: ['star-cycle', 'present', 'star-swirl'],
  },
  [KIND.DOUBLE_REWARD_TYPE]: {
    title: '双倍收益',
    stage: 'blossom',
    host: 57124,
    signs: ['two-coins', 'scroll-unfurled', 'coins'],
  },
  [KIND.CUSTOM_GIFT_TYPE]: {
    title: '自选礼包',
    stage: 'feast',
    host: 55011,
    signs: ['present', 'swap-bag', 'cut-diamond'],
  },
  [KIND.DAILY_TOAL_RECHARGE_TYPE]: {
    title: '连日充值',
    stage: 'sea',
    host: 57023,
    signs: ['calendar', 'coins', 'cut-diamond'],
  },
  [KIND.SELF_CHOOSE_TURN2_TYPE]: {
    title: '福运转盘',
    stage: 'sea',
    host: 54007,
    signs: ['ship-wheel', 'star-swirl', 'present'],
  },
  [KIND.RECHARGE_RANK_TYPE]: {
    title: '充值排行',
    stage: 'palace',
    host: 55021,
    signs: ['trophy-cup', 'laurel-crown', 'crown-coin'],
  },
  [KIND.COMBINED_BOSS_TYPE]: {
    title: '年兽来袭',
    stage: 'feast',
    host: 63004,
    signs: ['double-dragon', 'crossed-swords', 'locked-chest'],
  },
  [KIND.SEVEN_LOGIN_TYPE]: {
    title: '登录有礼',
    stage: 'feast',
    host: 57222,
    signs: ['asian-lantern', 'calendar', 'present'],
  },
  [KIND.TREASURE_MJ]: {
    title: '节庆寻宝',
    stage: 'treasury',
    host: 54010,
    signs: ['treasure-map', 'locked-chest', 'cut-diamond'],
  },
  [KIND.ELITE_RECRUIT_TYPE]: {
    title: '群英荟萃',
    stage: 'heights',
    host: 55006,
    signs: ['laurel-crown', 'scroll-unfurled', 'star-swirl'],
  },
};

/** Those of its activities; lanterns at night, and a feast in the morning above the clouds. */
const THEMES = {
  theme_1: {
    sky: ['#1c1646', '#6a234f', '#f08a43'],
    ink: '#2f1338',
    colours: ['#e8503a', '#f7d36a', '#f0a03a'],
  },
  theme_2: {
    sky: ['#2463a0', '#7fb8cf', '#fde6b4'],
    ink: '#2b5a7c',
    colours: ['#e9b43a', '#58b8e8', '#e87a9a'],
  },
} as const;

export const pictures: Pictures = {
  ...Object.fromEntries(
    Object.entries(THEMES).flatMap(([theme, look], i) =>
      Object.entries(KINDS).map(([kind, things]) => [
        `${ArtConst.ACTIVITY_BANNER}${theme}_${kind}${ArtConst.IMAGE}`,
        painted({ ...look, ...things }, 700 + 31 * i + Number(kind)),
      ]),
    ),
  ),
  ...Object.fromEntries(
    Object.entries(KINDS).map(([kind, { signs }]) => [
      `${ArtConst.ACTIVITY}holiday_${kind}${ArtConst.IMAGE}`,
      ringed(signs[0]),
    ]),
  ),
};
