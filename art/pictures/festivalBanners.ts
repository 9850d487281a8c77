/** The paintings and signs of festivals: each festival has colours of its own, each kind of activity its things. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import type { GlyphName } from '../draw/glyph.ts';
import type { Picture, Pictures } from '../Picture.ts';
import { titles } from '../titles.ts';
import { type Banner, painted } from './activityBanners.ts';
import { ringed } from './signs.ts';

/**
 * Crosses the festivals in THEMES with the activities in KINDS and paints a banner for each pair
 * that has a title. A theme brings the sky and the colours, a kind brings the stage, the signs and
 * one host per theme; paintings merges the two and hands them to painted. The signs on the tabs
 * depend on the kind or the treasure alone, so the festivals share them. A third theme would need
 * a third host in each entry of KINDS.
 */
const { KIND, TREASURE_KIND } = ActivityConst;

/**
 * A kind without a title relies on titles, looked up by theme and kind. The hosts stay apart from
 * what Banner asks for, because just one of the two goes into a painting.
 */
type Things = Pick<Banner, 'title' | 'signs' | 'stage'> & {
  /** Who stands there, in the order of the festivals. */
  hosts: readonly [number, number];
};

/** The first sign also stands on the tab. */
const KINDS: Record<number, Things> = {
  [KIND.RECHARGE_TYPE]: {
    stage: 'treasury',
    hosts: [57103, 54001],
    signs: ['open-treasure-chest', 'cut-diamond', 'crown-coin'],
  },
  [KIND.TURN_RECHARGE]: {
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
    stage: 'treasury',
    hosts: [54002, 54016],
    signs: ['receive-money', 'cut-diamond', 'coins'],
  },
  [KIND.SELF_CHOOSE_TURN_TYPE]: {
    stage: 'heights',
    hosts: [57223, 55003],
    signs: ['star-cycle', 'present', 'star-swirl'],
  },
  [KIND.DOUBLE_REWARD_TYPE]: {
    stage: 'blossom',
    hosts: [57124, 55009],
    signs: ['two-coins', 'scroll-unfurled', 'coins'],
  },
  [KIND.CUSTOM_GIFT_TYPE]: {
    stage: 'feast',
    hosts: [55011, 55004],
    signs: ['present', 'swap-bag', 'cut-diamond'],
  },
  [KIND.DAILY_TOAL_RECHARGE_TYPE]: {
    title: '连充有礼',
    stage: 'sea',
    hosts: [57023, 55010],
    signs: ['calendar', 'coins', 'cut-diamond'],
  },
  [KIND.SELF_CHOOSE_TURN2_TYPE]: {
    stage: 'sea',
    hosts: [54007, 54006],
    signs: ['ship-wheel', 'star-swirl', 'present'],
  },
  [KIND.RECHARGE_RANK_TYPE]: {
    stage: 'palace',
    hosts: [55021, 55012],
    signs: ['trophy-cup', 'laurel-crown', 'crown-coin'],
  },
  [KIND.COMBINED_BOSS_TYPE]: {
    stage: 'feast',
    hosts: [63004, 63004],
    signs: ['double-dragon', 'crossed-swords', 'locked-chest'],
  },
  [KIND.SEVEN_LOGIN_TYPE]: {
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
    stage: 'feast',
    hosts: [55005, 55013],
    signs: ['locked-chest', 'asian-lantern', 'cut-diamond'],
  },
  [KIND.ELITE_RECRUIT_TYPE]: {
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

/** Of those activities that the festival has. */
const paintings = Object.entries(THEMES).flatMap(([theme, look], i) =>
  Object.entries(KINDS).flatMap(([kind, { hosts, ...things }]): [string, Picture][] => {
    // Serves as the key in titles and as part of the picture's name: the theme, an underscore and
    // the number of the kind.
    const name = `${theme}_${kind}`;
    // An empty list makes flatMap drop the pair. A title given in KINDS holds for both themes, so
    // those kinds are painted for each; the others need an entry in titles under this name.
    if (!(things.title ?? titles[name])) return [];
    // The place of the theme picks the host and enters the last number: 700 plus the kind for the
    // first theme, 731 plus the kind for the second. Changing the order of THEMES changes both.
    const picture = painted(name, { ...look, ...things, host: hosts[i] }, 700 + 31 * i + Number(kind));
    // The double brackets are needed: flatMap takes off one level, and Object.fromEntries still
    // needs the pair.
    return [[ArtConst.ACTIVITY_BANNER + name + ArtConst.IMAGE, picture]];
  }),
);

/**
 * Every kind gets its sign here, even if no festival had a title for it. The treasures add a
 * second number to the name, found in TREASURE_KIND by the same word that PLACES uses. PLACES must
 * have a sign for each key of TREASURE_ITEM, or the types don't match.
 */
export const pictures: Pictures = {
  ...Object.fromEntries(paintings),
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
