/** The paintings and signs of festivals: each festival has colours of its own, each kind of activity its things. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import type { GlyphName } from '../draw/glyph.ts';
import type { Pictures } from '../Picture.ts';
import { type Banner, painted } from './activityBanners.ts';
import { ringed } from './signs.ts';

const { KIND, TREASURE_KIND } = ActivityConst;

type Things = Pick<Banner, 'title' | 'signs' | 'stage'> & {
  /** Who stands there, in the order of the festivals. */
  hosts: readonly [number, number];
};

/** The first sign also stands on the tab. */
const KINDS: Record<number, Things> = {
  [KIND.RECHARGE_TYPE]: {
    title: '累充豪礼',
    stage: 'treasury',
    hosts: [57103, 54001],
    signs: ['open-treasure-chest', 'cut-diamond', 'crown-coin'],
  },
  [KIND.TURN_RECHARGE]: {
    title: '充值转盘',
    stage: 'palace',
    hosts: [55019, 55002],
    signs: ['cartwheel', 'cut-diamond', 'coins'],
  },
  [KIND.CONSUMPTION_TYPE]: {
    title: '消费有礼',
    stage: 'feast',
    hosts: [57022, 55024],
    signs: ['coins-pile', 'coins', 'present'],
  },
  [KIND.RECHARGE_REBATE_TYPE]: {
    title: '充值返利',
    stage: 'treasury',
    hosts: [54002, 54016],
    signs: ['receive-money', 'cut-diamond', 'coins'],
  },
  [KIND.SELF_CHOOSE_TURN_TYPE]: {
    title: '如意转盘',
    stage: 'heights',
    hosts: [57223, 55003],
    signs: ['star-cycle', 'present', 'star-swirl'],
  },
  [KIND.DOUBLE_REWARD_TYPE]: {
    title: '双倍收益',
    stage: 'blossom',
    hosts: [57124, 55009],
    signs: ['two-coins', 'scroll-unfurled', 'coins'],
  },
  [KIND.CUSTOM_GIFT_TYPE]: {
    title: '自选礼包',
    stage: 'feast',
    hosts: [55011, 55004],
    signs: ['present', 'swap-bag', 'cut-diamond'],
  },
  [KIND.DAILY_TOAL_RECHARGE_TYPE]: {
    title: '连日充值',
    stage: 'sea',
    hosts: [57023, 55010],
    signs: ['calendar', 'coins', 'cut-diamond'],
  },
  [KIND.SELF_CHOOSE_TURN2_TYPE]: {
    title: '福运转盘',
    stage: 'sea',
    hosts: [54007, 54006],
    signs: ['ship-wheel', 'star-swirl', 'present'],
  },
  [KIND.RECHARGE_RANK_TYPE]: {
    title: '充值排行',
    stage: 'palace',
    hosts: [55021, 55012],
    signs: ['trophy-cup', 'laurel-crown', 'crown-coin'],
  },
  [KIND.COMBINED_BOSS_TYPE]: {
    title: '年兽来袭',
    stage: 'feast',
    hosts: [63004, 63004],
    signs: ['double-dragon', 'crossed-swords', 'locked-chest'],
  },
  [KIND.SEVEN_LOGIN_TYPE]: {
    title: '登录有礼',
    stage: 'feast',
    hosts: [57222, 55014],
    signs: ['asian-lantern', 'calendar', 'present'],
  },
  [KIND.TREASURE_MJ]: {
    title: '节庆寻宝',
    stage: 'treasury',
    hosts: [54010, 54011],
    signs: ['treasure-map', 'locked-chest', 'cut-diamond'],
  },
  [KIND.SKY_LIGHT_TYPE]: {
    title: '百宝灯阵',
    stage: 'feast',
    hosts: [55005, 55013],
    signs: ['locked-chest', 'asian-lantern', 'cut-diamond'],
  },
  [KIND.ELITE_RECRUIT_TYPE]: {
    title: '精英招募',
    stage: 'heights',
    hosts: [55006, 55017],
    signs: ['laurel-crown', 'scroll-unfurled', 'star-swirl'],
  },
};

/** On the tabs of the places of treasures: what is found there. */
const PLACES: Record<keyof typeof ActivityConst.TREASURE_ITEM, GlyphName> = {
  SHIPIN: 'gem-pendant',
  SHENWEN: 'soul',
  YIWU: 'amphora',
  MIDIAN: 'star-swirl',
  TUTENG: 'totem',
  ZUOQI: 'horseshoe',
  SHENQI: 'crossed-swords',
  KEYIN: 'scroll-unfurled',
  HUASHEN: 'duality-mask',
  SHOUHU: 'tiger-head',
  SHENLING: 'lotus-flower',
};

/** Two festivals may call an activity of one kind by different names. */
const OWN_TITLES: Record<string, string> = { [`theme_2_${KIND.ELITE_RECRUIT_TYPE}`]: '英雄归来' };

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
      Object.entries(KINDS).map(([kind, { hosts, title, ...things }]) => [
        `${ArtConst.ACTIVITY_BANNER}${theme}_${kind}${ArtConst.IMAGE}`,
        painted(
          { ...look, ...things, title: OWN_TITLES[`${theme}_${kind}`] ?? title, host: hosts[i] },
          700 + 31 * i + Number(kind),
        ),
      ]),
    ),
  ),
  ...Object.fromEntries(
    Object.entries(KINDS).map(([kind, { signs }]) => [
      `${ArtConst.ACTIVITY}holiday_${kind}${ArtConst.IMAGE}`,
      ringed(signs[0]),
    ]),
  ),
  ...Object.fromEntries(
    Object.entries(PLACES).map(([place, sign]) => [
      `${ArtConst.ACTIVITY}holiday_${KIND.TREASURE_MJ}_${TREASURE_KIND[place as keyof typeof PLACES]}${ArtConst.IMAGE}`,
      ringed(sign),
    ]),
  ),
};
