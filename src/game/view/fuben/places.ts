/** The places on the map of the dungeon hub, by kind: what they wait for, and where they lead. */
import { CarbonConst } from '#core/const/CarbonConst';
import { JumpConst } from '#core/const/JumpConst';
import { MessageConst } from '#core/const/MessageConst';
import { type FeatureId, SystemConst } from '#core/const/SystemConst';
import type { ViewId } from '#core/const/ViewConst';
import { arena, carbon, garden, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';

const { DUNGEON_KIND: KIND } = CarbonConst;
const { FEATURE_ID: FEATURE } = SystemConst;
const { GUIDE_TASK: TASK } = JumpConst;

type Kinds = typeof KIND;
export type DungeonKind = Exclude<Kinds[keyof Kinds], Kinds['MAX']>;

interface Place {
  readonly feature: FeatureId;
  /** Something there waits for the player. */
  readonly waits: () => boolean;
  readonly enter: () => void;
  /** Notices that the player takes note of by going there. */
  readonly seen?: () => void;
  /** Guided tasks that lead there; some go on in the window. */
  readonly guides?: { readonly tasks: readonly number[]; readonly goOn?: true };
}

const open = (window: ViewId) => () => GameGlobal.viewer.open(window);
/** Leaves a window that is open as it is. */
const show = (window: ViewId) => () => GameGlobal.viewer.show(window);

export const places: Readonly<Record<DungeonKind, Place>> = {
  [KIND.DAILY]: {
    feature: FEATURE.PVE_DUP,
    waits: () => carbon().hasDailyRedDot(),
    enter: open('CARBON_DAILY'),
    guides: { tasks: [TASK.PASS_COIN] },
  },
  [KIND.CLOUD]: {
    feature: FEATURE.NORTHERN_EXPEDITION,
    waits: () => player().hasCloudNotice(),
    enter: open('CARBON_CLOUD_LEVEL'),
    guides: { tasks: [TASK.PASS_ONE] },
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
    guides: { tasks: [TASK.CHALLENGE_AMP, TASK.CHALLENGE_ARENA], goOn: true },
  },
  [KIND.TOWER]: {
    feature: FEATURE.TOWER,
    waits: () => carbon().towerNoticeFlag || carbon().hasTowerRedDot(),
    enter: open('TOWER_VIEW'),
    seen: () => (carbon().towerNoticeFlag = false),
    guides: { tasks: [TASK.PASS_TOWER] },
  },
  [KIND.RELIC]: {
    feature: FEATURE.ORE,
    waits: () => carbon().hasRelicRedDot(),
    enter: open('RELIC_VIEW'),
    seen: () => (carbon().hubFlagA = false),
    guides: { tasks: [TASK.RELIC_ONCE], goOn: true },
  },
  [KIND.INVASION]: {
    feature: FEATURE.INVASION,
    waits: () => carbon().hasInvasionRedDot(),
    enter: open('INVASION_PANEL'),
    guides: { tasks: [TASK.GOLD_CHALLENGE_ONCE] },
  },
  [KIND.BOAT]: {
    feature: FEATURE.BOAT,
    waits: () => carbon().hasBoatRedDot(),
    enter: open('BOAT_VIEW'),
    seen: () => (carbon().hubFlagB = false),
    guides: { tasks: [TASK.BOAT_ONCE] },
  },
  [KIND.MOUNT]: {
    feature: FEATURE.WEST_TRAIN,
    waits: () => carbon().hasHolyRedDot(),
    enter: open('HOLY_VIEW'),
  },
  [KIND.FLY]: {
    feature: FEATURE.UNIVERSE,
    waits: () => false,
    enter() {
      if (carbon().universeState === 1) tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
      else GameGlobal.viewer.open('UNIVERSE_OPEN_VIEW');
    },
  },
  [KIND.CHAOTIC]: {
    feature: FEATURE.CHAOTIC_BATTLE,
    waits: () => carbon().dungeonNoticeA(),
    enter: open('CHAOTIC_BATTLE_MAIN_VIEW'),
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

/** Where a guided task leads. */
export const kindOfTask = (task: number): DungeonKind | undefined =>
  dungeonKinds.find(kind => places[kind].guides?.tasks.includes(task));
