/** The windows of the game: on which layer each lies, by which rules it opens, and what it lets go when it closes. */
import type { ValueOf } from '#data/const/ValueOf';
import { VIEW_ID, type ViewId } from '#data/const/viewIds';

export type { ViewId } from '#data/const/viewIds';

/** A layer with a higher number lies above every layer with a lower one. */
const LAYER = {
  BOTTOM: 0,
  MIDDLE: 1,
  TOP: 2,
  TOPUP: 3,
  CHAT: 4,
  /** Of the guide alone: tips lie on `ROLE.TIP`, above everything. */
  TIP: 5,
  MINIGAME: 6,
  LOADING: 7,
  ERROR: 8,
  BATTLE_BUFF: 9,
} as const;

export type LayerId = ValueOf<typeof LAYER>;

/** What the window manager and the services around it keep on which layer. */
const ROLE = {
  /** Full-screen windows at the very back: the login road, later the battle screen. */
  DEFAULT: LAYER.BOTTOM,
  /** Pages between the two bars of the main screen, and the dialogs of the login road. */
  PAGE: LAYER.MIDDLE,
  /** Everything that covers both bars. Pop-ups of the day wait while one of these windows is open. */
  FEATURE: LAYER.TOPUP,
  /** Tips, marquee and guide hand are read above everything, also above mini games and alerts. */
  TIP: LAYER.BATTLE_BUFF,
  MINIGAME: LAYER.MINIGAME,
  LOADING: LAYER.LOADING,
  /** The touch masks, which block what lies below them, and the alert window. */
  MASK: LAYER.ERROR,
} as const satisfies Record<string, LayerId>;

/** Maps and halls that lie in the place of a page. */
const MAP_PAGES = [
  'UNIVERSE_MAIN_WIN',
  'UNIVERSE_WIN',
  'DEVIL_PALACE_UI',
  'DEVIL_COMES_MAIN',
  'ALIEN_INVASION_MAIN_VIEW',
  'PLANES_INVASION_MAP_VIEW',
] as const satisfies ViewId[];

/**
 * The windows that one tab of the bottom bar or one map switch puts in place of another. They lie below the
 * bottom bar, which shares their layer, and below the top bar, so their skins leave room for both.
 */
const MAIN_PAGES = [
  'HREO_WIN',
  'PACKAGE_WIEW',
  'BUILD_VIEW',
  'CARBON_WIN',
  'UNION_WIN',
  'UNION_NEW_VIEW',
  'TEAM_FUBEN_MAIN_WIN',
  ...MAP_PAGES,
] as const satisfies ViewId[];

/**
 * Pages that a main page opens above itself and above the bottom bar; the top bar stays in sight. They go when another page
 * comes, which would lie below them.
 */
const SUB_PAGES = [
  // dungeon hub
  'ARENA_CROSS_VIEW',
  'ARENA_CROSS_WAR_VIEW',
  'ARENA_MAIN_VIEW',
  'ARENA_SKY_VIEW',
  'BOAT_VIEW',
  'BOSS_VIEW',
  'CARBON_ARENA_VIEW',
  'CARBON_CLOUD_LEVEL',
  'CARBON_DAILY',
  'HOLY_VIEW',
  'INVASION_PANEL',
  'MEAT_PIGEON_MAIN_VIEW',
  'MEAT_PIGEON_PLAY_MAIN_VIEW',
  'MONSTER_VIEW',
  'RELIC_VIEW',
  'TOWER_VIEW',
  // home base
  'BUILD_GONGFA_UI',
  'BUILD_JULING_UP_STEP',
  'BUILD_MAIN_ALERT_UI',
  'BUILD_MAIN_MINE',
  'BUILD_MAIN_VIEW',
  'BUILD_WORKSHOP_VIEW',
  'FORMATION_VIEW',
  'SHANG_ZHEN_VIEW',
  'STONE_VIEW',
  // guild
  'UNION_BATTLE_VIEW',
  'UNION_BUILD_VIEW',
  'UNION_SKILL_VIEW',
] as const satisfies ViewId[];

/** Every window that is not listed lies on the feature layer. */
const LAYER_WINDOWS: [LayerId, readonly ViewId[]][] = [
  [
    ROLE.DEFAULT,
    [
      'SPLASH_UI',
      'LOGIN_UI',
      'SELECT_SERVER_UI',
      'CREATE_ROLE_UI',
      'CREATE_ROLE_2_UI',
      'CREATE_ROLE_3_UI',
      'CREATE_ROLE_4_UI',
      'CREATE_ROLE_5_UI',
      'CREATE_ROLE_6_UI',
      'BATTLE_UI',
    ],
  ],
  [ROLE.PAGE, ['SERVER_LIST_WIN', 'NOTICE_WIN', 'PRIVACY_UI', 'AGEWARN_WIN', 'CREATE_DIALOG_UI']],
  [ROLE.PAGE, ['MAIN_BOTTOM_UI', ...MAIN_PAGES]],
  [ROLE.PAGE, SUB_PAGES],
  // Over all pages, but not over what covers them.
  [LAYER.TOP, ['CHAT_BUTTON_VIEW']],
  // Stories go on when a jump closes the feature windows.
  [LAYER.CHAT, ['BATTLE_DIALOG_UI', 'DIALOG']],
  [LAYER.TIP, ['GUIDE_UTIL_UI']],
  [ROLE.MINIGAME, (Object.keys(VIEW_ID) as ViewId[]).filter(id => id.startsWith('MINI_'))],
  [ROLE.LOADING, ['LOADING_UI', 'CUSTOM_LOADING_VIEW']],
  [ROLE.MASK, ['ALERT_UI']],
  // Opened in battles whose touch masks block the lower part of the screen.
  [LAYER.BATTLE_BUFF, ['BATTLE_BUFF_VIEW', 'BATTLE_BUFF_INFO_VIEW']],
];

const VIEW_LAYER = Object.fromEntries(Object.keys(VIEW_ID).map(id => [id, ROLE.FEATURE])) as Record<
  ViewId,
  LayerId
>;
for (const [layer, ids] of LAYER_WINDOWS) for (const id of ids) VIEW_LAYER[id] = layer;

const VIEW_EVENT = { OPEN: 'OPEN', CLOSE: 'CLOSE', SHOW: 'SHOW', HIDE: 'HIDE' } as const;

const RULE_ACTION = {
  CLOSE_ALL: 'CLOSE_ALL',
  HIDE_ALL: 'HIDE_ALL',
  SHOW_ALL: 'SHOW_ALL',
  CLOSE_OTHER: 'CLOSE_OTHER',
  HIDE_OTHER: 'HIDE_OTHER',
  SHOW_OTHER: 'SHOW_OTHER',
  MOVE_TOP: 'MOVE_TOP',
  MOVE_BOTTOM: 'MOVE_BOTTOM',
} as const;

export type ViewEvent = keyof typeof VIEW_EVENT;
export type RuleAction = keyof typeof RULE_ACTION;
/** What happens to the windows when one opens, closes, shows or hides; several actions run in order. */
export type ViewRules = Partial<Record<ViewEvent, RuleAction | readonly RuleAction[]>>;

const belowBottomBar: ViewRules = { OPEN: 'MOVE_BOTTOM', SHOW: 'MOVE_BOTTOM' };

export const ViewConst = {
  LAYER,
  ROLE,
  VIEW_EVENT,
  RULE_ACTION,
  VIEW_ID,
  VIEW_LAYER: VIEW_LAYER as Readonly<Record<ViewId, LayerId>>,
  VIEW_RULES: Object.fromEntries(MAIN_PAGES.map(id => [id, belowBottomBar])) as Readonly<
    Partial<Record<ViewId, ViewRules>>
  >,

  /** A window may have a background picture of its own, called after it: `bg_shop_win`, plus the file type. */
  VIEW_RESOURCES: Object.fromEntries(
    Object.keys(VIEW_ID).map(id => [id, [`bg_${id.toLowerCase()}`]]),
  ) as Readonly<Partial<Record<ViewId, readonly string[]>>>,

  MAP_PAGES: MAP_PAGES as readonly ViewId[],
  SUB_PAGES,
  /** They belong to the screen: closing all windows spares them, and they never count as the top window. */
  NEVER_STACKED: ['MAIN_UI', 'MAIN_BOTTOM_UI', 'CHAT_BUTTON_VIEW'] as readonly ViewId[],
  /** Not brought back after a battle. */
  NO_HISTORY: [
    'LOGIN_UI',
    'SELECT_SERVER_UI',
    'SERVER_LIST_WIN',
    'LOADING_UI',
    'BATTLE_UI',
  ] as readonly ViewId[],
  /** Offers that do not exist in restricted mode. */
  NOT_IN_RESTRICTED: ['LIMIT_GIFT', 'SPECIAL_GIFT_VIEW'] as readonly ViewId[],
} as const;
