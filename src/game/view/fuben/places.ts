/** The places on the map of the dungeon hub, by kind: what they wait for, and where they lead. */

import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { arena, carbon, garden, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { CarbonConst } from '#data/const/CarbonConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';

/**
 * Maps each kind of dungeon to its feature, a test for something waiting there, and the way in.
 * The tests and entrances are functions, so the model is read when they are called and not when
 * the table is built. Some kinds also have a step that clears a notice flag in the model once the
 * player goes there. The list of kinds at the end is derived from the table's keys.
 */
const { DUNGEON_KIND: KIND } = CarbonConst;
const { FEATURE_ID: FEATURE } = SystemConst;

type Kinds = typeof KIND;
/**
 * MAX is among the constants but has no place, so it is taken out of the type.
 */
export type DungeonKind = Exclude<Kinds[keyof Kinds], Kinds['MAX']>;

interface Place {
  readonly feature: FeatureId;
  /** Something there waits for the player. */
  readonly waits: () => boolean;
  readonly enter: () => void;
  /** Notices that the player takes note of by going there. */
  readonly seen?: () => void;
}

/**
 * Returns a function, so the viewer is looked up at the moment of entering and not while this
 * module loads.
 */
const open = (window: ViewId) => () => GameGlobal.viewer.open(window);
/** Leaves a window that is open as it is. */
const show = (window: ViewId) => () => GameGlobal.viewer.show(window);

/**
 * The Record type demands an entry for each kind, so a kind added to the constants without a place
 * here won't compile. Integer keys are listed in ascending order, so dungeonKinds follows their
 * numbers and not the order written here.
 */
export const places: Readonly<Record<DungeonKind, Place>> = {
  [KIND.DAILY]: {
    feature: FEATURE.PVE_DUP,
    waits: () => carbon().hasDailyRedDot(),
    enter: open('CARBON_DAILY'),
  },
  [KIND.CLOUD]: {
    feature: FEATURE.NORTHERN_EXPEDITION,
    waits: () => player().hasCloudNotice(),
    enter: open('CARBON_CLOUD_LEVEL'),
  },
  [KIND.BOSS]: {
    feature: FEATURE.WORLD_BOSS,
    waits: () => carbon().isBossEventActive(),
    enter: open('BOSS_VIEW'),
  },
  [KIND.MONSTER]: {
    feature: FEATURE.KILL_HERO,
    waits: () => carbon().hasMonsterRedDot(),
    enter: open('MONSTER_VIEW'),
  },
  [KIND.PVP]: {
    feature: FEATURE.ARENA,
    waits: () => arena().hasAnyArenaRedDot(),
    enter: open('ARENA_MAIN_VIEW'),
  },
  [KIND.TOWER]: {
    feature: FEATURE.TOWER,
    // Either source is enough. Going there clears the flag, but a red dot of the tower can still
    // keep the notice.
    waits: () => carbon().towerNoticeFlag || carbon().hasTowerRedDot(),
    enter: open('TOWER_VIEW'),
    seen: () => (carbon().towerNoticeFlag = false),
  },
  [KIND.RELIC]: {
    feature: FEATURE.ORE,
    waits: () => carbon().hasRelicRedDot(),
    enter: open('RELIC_VIEW'),
    seen: () => (carbon().hubFlagA = false),
  },
  [KIND.INVASION]: {
    feature: FEATURE.INVASION,
    waits: () => carbon().hasInvasionRedDot(),
    enter: open('INVASION_PANEL'),
  },
  [KIND.BOAT]: {
    feature: FEATURE.BOAT,
    waits: () => carbon().hasBoatRedDot(),
    enter: open('BOAT_VIEW'),
    seen: () => (carbon().hubFlagB = false),
  },
  [KIND.MOUNT]: {
    feature: FEATURE.WEST_TRAIN,
    waits: () => carbon().hasHolyRedDot(),
    enter: open('HOLY_VIEW'),
  },
  [KIND.FLY]: {
    feature: FEATURE.UNIVERSE,
    // This place never announces anything.
    waits: () => false,
    enter() {
      // In state 1 a message asks for a change of module; in any other state a window opens
      // instead.
      if (carbon().universeState === 1) tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
      else GameGlobal.viewer.open('UNIVERSE_OPEN_VIEW');
    },
  },
  [KIND.CHAOTIC]: {
    feature: FEATURE.CHAOTIC_BATTLE,
    waits: () => carbon().dungeonNoticeA(),
    // Without chaoticData the tap does nothing. The void drops the result of the && expression, as
    // enter returns none.
    enter: () => void (carbon().chaoticData && GameGlobal.viewer.open('CHAOTIC_BATTLE_MAIN_VIEW')),
  },
  [KIND.LINEUP_TOWER]: {
    feature: FEATURE.LINEUP_TOWER,
    waits: () => carbon().dungeonNoticeB(),
    enter: show('LINEUP_TOWER_VIEW'),
  },
  [KIND.MEAT_PIGEON]: {
    feature: FEATURE.ROUGE,
    waits: () => carbon().dungeonNoticeC(),
    enter: show('MEAT_PIGEON_MAIN_VIEW'),
  },
  [KIND.GARDEN]: {
    feature: FEATURE.GARDEN,
    waits: () => garden().hasEntryRedDot(),
    enter: open('GARDEN_MAIN_VIEW'),
  },
};

/** All kinds, in their order. */
export const dungeonKinds = Object.keys(places).map(Number) as DungeonKind[];
