/** The tabs of the bottom bar: where they lead, and which windows stand in each other's place there. */

import { ViewConst, type ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { AudioConst, type MusicId } from '#data/const/AudioConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { ValueOf } from '#data/const/ValueOf';

/** The last one has no button yet. */
export const Tab = {
  BATTLE: 0,
  HERO: 1,
  BAG: 2,
  ABODE: 3,
  EXPERIENCE: 4,
  FAIRY_AU: 5,
  WELFARE: 6,
} as const;
export type TabNumber = ValueOf<typeof Tab>;
export type TabWithButton = Exclude<TabNumber, typeof Tab.WELFARE>;

interface TabTarget {
  tab: TabWithButton;
  window: ViewId;
  feature?: FeatureId;
  music?: MusicId;
}

const { FEATURE_ID } = SystemConst;
const { MUSIC_ID } = AudioConst;

/** By number. The battle screen chooses its music itself. */
export const TARGETS: readonly TabTarget[] = [
  { tab: Tab.BATTLE, window: 'BATTLE_UI' },
  { tab: Tab.HERO, window: 'HREO_WIN' },
  { tab: Tab.BAG, window: 'PACKAGE_WIEW' },
  { tab: Tab.ABODE, window: 'BUILD_VIEW', feature: FEATURE_ID.BUILD, music: MUSIC_ID.COMMON },
  { tab: Tab.EXPERIENCE, window: 'CARBON_WIN', feature: FEATURE_ID.MAIN_CITY, music: MUSIC_ID.LILIAN },
  { tab: Tab.FAIRY_AU, window: 'UNION_WIN', feature: FEATURE_ID.GUILD, music: MUSIC_ID.GONGHUI },
];

/** The guild tab shows it to members. */
export const GUILD_HALL: ViewId = 'UNION_NEW_VIEW';

/** From where the page is reached, if from any. */
export function tabOf(page: ViewId): TabWithButton | undefined {
  const isPlace = ViewConst.MAP_PAGES.includes(page);
  const first = page === GUILD_HALL ? 'UNION_WIN' : isPlace ? 'CARBON_WIN' : page;
  return TARGETS.find(({ window }) => window === first)?.tab;
}

/** One of them at a time is the page between the two bars; a battle that covers it brings it back. */
export const MAIN_WINDOWS: readonly ViewId[] = [
  ...TARGETS.map(({ window }) => window),
  'SHOP_WIN',
  GUILD_HALL,
  ...ViewConst.MAP_PAGES,
];

/** Pages of the main screen leave its tabs free; the shop, which is one, lies above them. */
export function isAboveTabs(view: ViewId): boolean {
  const { viewer } = GameGlobal;
  const [layer = 0, tabs = 0] = [viewer.getViewLayer(view), viewer.getViewLayer('MAIN_BOTTOM_UI')];
  return layer > tabs || !MAIN_WINDOWS.includes(view);
}

/** They close when another page comes. */
export const SWITCHED_WINDOWS: readonly ViewId[] = [
  'SHOP_WIN',
  'HREO_WIN',
  'HERO_EQUIP',
  'SEVEN_TASK_UI',
  'LIMIT_GIFT',
  'PROP_SELECT_POP',
  'SERVICE_OPEN_VIEW',
  'UNION_NEW_VIEW',
  'UNION_WIN',
  'TEAM_FUBEN_MAIN_WIN',
  'HERO_BEAST_VIEW',
  'HERO_GODS_CULTIVATE_VIEW',
  'HERO_GODS_MAIN_VIEW',
  'HERO_GODS_TEMPLE_VIEW',
  'HERO_EQUIP_DS',
  'BUILD_WORKSHOP_UPGRADE_VIEW',
  'BUILD_WORKSHOP_MAKE_VIEW',
  'CELEBRATION_MAIN_VIEW',
  ...ViewConst.MAP_PAGES,
  ...ViewConst.SUB_PAGES,
];
