/** Kinds of places that jumps lead to: how the player gets there, and what each asks of the player first. */

import { MessageConst } from '#core/const/MessageConst';
import { ViewConst, type ViewId } from '#core/const/ViewConst';
import { arena, carbon, house, player, shop as shops } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { OpenArguments } from '#core/GameViewer';
import { getText } from '#core/getText';
import { BuildConst, type BuildKind } from '#data/const/BuildConst';
import type { JumpType } from '#data/const/JumpConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { ShopId } from '#data/const/shops';
import type { FindKind } from '#game/model/activity/events/LookingState';
import { type Barrier, unless } from '#game/model/common/Barrier';
import type { PageType } from '#game/model/hero/tabs';
import { MainScene } from '#game/scene/MainScene';
import type { Tab } from '#game/scene/tabs';
import { call } from './windowCalls.ts';

export interface Jump {
  type: JumpType;
  /** What the caller gave along: mostly a place in the line-up, from 0. */
  param?: number | string | undefined;
  shop?: ShopId | undefined;
}

export interface JumpTarget {
  /** The window in which the player arrives. */
  window: ViewId;
  /** Where whoever is not let in yet arrives instead. */
  gate?: () => ViewId | undefined;
  /** The page of the main screen below it. */
  tab?: keyof typeof Tab;
  /** All of them must be open, and the tab. The player hears what the first closed one waits for. */
  features?: readonly FeatureId[];
  /** What else there may be in the way. */
  barrier?: (shop?: ShopId) => Barrier | undefined;
  /** Why an item that is found there isn't there today. */
  barrierToItem?: (item: number, shop?: ShopId) => Barrier | undefined;
  /** Whether the player gets the item there for what he has; any that is found there without it. */
  gives?: (item: number, shop?: ShopId) => boolean;
  /** Where the hand leads whoever cannot do anything there yet. */
  first?: () => JumpType | undefined;
  /** Runs when the tab is chosen. */
  go?: (jump: Jump) => unknown;
  /** The control of the window's pages, and the page that guided steps lead to. */
  page?: { view: ViewId; item: string; param: number };
}

const { FEATURE_ID: FEATURE } = SystemConst;
const { MAIN, TECHNOLOGY, WORKSHOP } = BuildConst.BUILD_KIND;

// ---- kinds of targets

export const open = <Id extends ViewId>(
  window: Id,
  more: Partial<JumpTarget> = {},
  ...args: OpenArguments<Id>
): JumpTarget => ({
  window,
  go: () => GameGlobal.viewer.open(window, ...args),
  ...more,
});

/** Leaves a window that is open as it is. */
export const show = <Id extends ViewId>(
  window: Id,
  more: Partial<JumpTarget> = {},
  ...args: OpenArguments<Id>
): JumpTarget => ({
  window,
  go: () => GameGlobal.viewer.show(window, ...args),
  ...more,
});

export const dungeon = (window: ViewId, feature: FeatureId): JumpTarget =>
  open(window, { tab: 'EXPERIENCE', features: [feature] });

export const arenaPage = (window: ViewId, feature: FeatureId, withBackground = true): JumpTarget => ({
  window,
  tab: 'EXPERIENCE',
  features: [feature],
  go() {
    GameGlobal.viewer.open('ARENA_MAIN_VIEW');
    GameGlobal.viewer.open(window);
    if (withBackground) MainScene.setBackground(0);
  },
});

/** The shop that the caller names, or always the same. */
export const shop = (own?: ShopId): JumpTarget => ({
  window: 'SHOP_WIN',
  barrier: (id = own) => (id === undefined ? undefined : shops().barrierTo(id)),
  barrierToItem: (item, id = own) => unless(shops().offers(item, id), '今日未上架'),
  gives: (item, id = own) => shops().sells(item, 1, id),
  go: ({ shop: id = own }) => GameGlobal.viewer.open('SHOP_WIN', id),
});

export const treasure = (kind: FindKind, feature: FeatureId): JumpTarget =>
  show('LOOKING_VIEW', { features: [FEATURE.LOOKING, feature] }, kind);

export const battleScreen: JumpTarget = {
  window: 'BATTLE_UI',
  tab: 'BATTLE',
  go: () => GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow('BATTLE_UI', true),
};

// ---- in the hero window

const indexOf = ({ param = 0 }: Jump): number => Number(param);

function selectHero({ param }: Jump): void {
  if (param !== undefined) call('HREO_WIN', 'selectHeroAt', Number(param));
}

/** The hero window itself, with the hero chosen that the caller names. */
export const heroWindow: JumpTarget = { window: 'HREO_WIN', tab: 'HERO', go: selectHero };

type HeroOperation =
  | 'openSoulWindowAt'
  | 'openTalismanPageAt'
  | 'openFateStarPageAt'
  | 'openAwakeningWindowAt'
  | 'openMountWindowAt';

/** What the hero window opens for a hero of the line-up. */
export const ofHero = (window: ViewId, operation: HeroOperation, feature: FeatureId): JumpTarget => ({
  window,
  tab: 'HERO',
  features: [feature],
  go: jump => call('HREO_WIN', operation, indexOf(jump)),
});

/** Shows the hero that the caller names, else the one at `index`, or whichever was chosen. */
export const heroPage = (page: PageType, index?: number): JumpTarget => ({
  ...heroWindow,
  go({ param = index, type }) {
    selectHero({ param, type });
    call('HREO_WIN', 'selectPage', page);
  },
  page: { view: 'HREO_WIN', item: 'pageBar', param: page },
});

export const equipPage = (page: number, selects = false): JumpTarget => ({
  window: 'HERO_EQUIP',
  tab: 'HERO',
  go(jump) {
    if (selects) selectHero(jump);
    call('HREO_WIN', 'openEquipWindow', indexOf(jump) + 1, null, page);
  },
  page: { view: 'HERO_EQUIP', item: 'pageBar', param: page },
});

/** A window about the whole line-up that opens above a chosen hero. */
export const aboveHero = (window: ViewId, feature: FeatureId): JumpTarget => ({
  window,
  tab: 'HERO',
  features: [feature],
  go(jump) {
    call('HREO_WIN', 'selectHeroAt', indexOf(jump));
    GameGlobal.viewer.open(window);
  },
});

export const artifact = (tab?: number): JumpTarget => ({
  window: 'HERO_EQUIP_EX',
  tab: 'HERO',
  features: [FEATURE.SHENGBING],
  go: jump => call('HREO_WIN', 'openArtifactWindowAt', indexOf(jump), tab),
});

// ---- in the home base

/** Of a building that may still be locked. */
export const inBuilding = (kind: BuildKind): Pick<JumpTarget, 'barrier' | 'tab'> => ({
  tab: 'ABODE',
  barrier: () => house().barrierTo(kind),
});

export const openBuilding = (kind: BuildKind, window: ViewId): JumpTarget => ({
  ...inBuilding(kind),
  window,
  go: () => call('BUILD_VIEW', 'enterBuilding', kind),
});

export const spiritGathering: JumpTarget = {
  ...inBuilding(TECHNOLOGY),
  window: 'BUILD_JULING_UP_STEP',
  go() {
    call('BUILD_VIEW', 'enterBuilding', MAIN);
    call('BUILD_VIEW', 'enterBuilding', TECHNOLOGY);
  },
};

export const workshop = (operation: 'openUpgradeWindow' | 'openMakeWindow', number: number): JumpTarget => ({
  ...inBuilding(WORKSHOP),
  window: operation === 'openMakeWindow' ? 'BUILD_WORKSHOP_MAKE_VIEW' : 'BUILD_WORKSHOP_UPGRADE_VIEW',
  gives: item => house().canMake(number, item),
  go() {
    GameGlobal.viewer.show('BUILD_WORKSHOP_VIEW');
    call('BUILD_WORKSHOP_VIEW', operation, number);
  },
});

// ---- in the guild

export const isInGuild = () => player().unionId > 0;

// ---- in the universe

const hasWorldMap = () => Boolean(arena().mapInfo?.mapId);

export const universeEvent = (feature: FeatureId, needsMap = false): JumpTarget => ({
  window: 'UNIVERSE_MAIN_WIN',
  tab: 'EXPERIENCE',
  features: [feature],
  barrier: () => unless(!needsMap || hasWorldMap(), getText('ARENA_UNIVERSE_JUMP_TIP')),
  go({ type }) {
    call('CARBON_WIN', 'openUniverseEntry');
    call('UNIVERSE_MAIN_WIN', 'jumpTo', type);
  },
});

export const universe = (go: JumpTarget['go']): JumpTarget => ({
  window: 'UNIVERSE_MAIN_WIN',
  gate: () => (carbon().universeState === 1 ? undefined : 'UNIVERSE_OPEN_VIEW'),
  tab: 'EXPERIENCE',
  features: [FEATURE.UNIVERSE],
  go,
});

export function enterUniverse(): void {
  const { messager, viewer } = GameGlobal;
  if (carbon().universeState !== 1) viewer.open('UNIVERSE_OPEN_VIEW');
  else messager.dispatch(MessageConst.CHANGE_MODULE, hasWorldMap() ? 'UNIVERSE_WIN' : 'UNIVERSE_MAIN_WIN');
}

/** Offers open on an empty screen. */
export const offer = (window: ViewId, tab: number, more: Partial<JumpTarget> = {}): JumpTarget => ({
  window,
  go() {
    GameGlobal.viewer.closeAll(ViewConst.ROLE.FEATURE);
    GameGlobal.viewer.open(window, tab);
  },
  ...more,
});
