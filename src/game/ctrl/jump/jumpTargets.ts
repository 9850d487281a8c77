/** Where each jump leads. */

import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { SystemConst } from '#data/const/SystemConst';
import { SHOP } from '#data/const/shops';
import { UnionConst } from '#data/const/UnionConst';
import { unless } from '#game/model/common/Barrier';
import { tabs as HERO_PAGE } from '#game/model/hero/tabs';
import { MainScene } from '#game/scene/MainScene';
import {
  aboveHero,
  arenaPage,
  artifact,
  battleScreen,
  dungeon,
  enterUniverse,
  equipPage,
  heroPage,
  heroWindow,
  inBuilding,
  isInGuild,
  type JumpTarget,
  offer,
  ofHero,
  open,
  openBuilding,
  shop,
  show,
  spiritGathering,
  treasure,
  universe,
  universeEvent,
  workshop,
} from './targetKinds.ts';
import { call } from './windowCalls.ts';

/**
 * Describes for each type of jump the window where it ends and what has to hold before: the tab of
 * the bottom bar, the features it needs, a barrier of its own or another jump that comes first.
 * The guide steps build the pointer's way from tab, page, gate and window, while barrierToTask
 * asks for first and falls back to the jump itself. Most entries come from the builders of
 * targetKinds; those written out here need a go or a check that differs. Builders run once while
 * the module loads, but the functions inside the entries read the game's state when they are
 * called.
 */
const { TYPE } = JumpConst;
const { FEATURE_ID: FEATURE } = SystemConst;
/**
 * KIND tells the treasure hunts apart, while VIP_TAB and TAB name what offer is to show in two
 * different windows.
 */
const { KIND, TAB, VIP_TAB } = ActivityConst;
const { ACADEMY, HIRE, MAIN, RES_1 } = BuildConst.BUILD_KIND;

/**
 * The record is complete, not partial: a new jump type doesn't compile until it has an entry, so
 * callers index it without a check. Types may share one target, as BATTLE and CAMPAIGN do, so a
 * change to battleScreen reaches both. Where an entry spreads a builder's result, the fields
 * written after the spread win; keep them behind it.
 */
export const jumpTargets: Readonly<Record<JumpType, JumpTarget>> = {
  // the main screen
  [TYPE.BATTLE]: battleScreen,
  [TYPE.CAMPAIGN]: battleScreen,
  [TYPE.ENTER_BATTLE]: { window: 'BATTLE_UI', tab: 'BATTLE', go: () => call('BATTLE_UI', 'onChallengeTap') },
  [TYPE.CHAT]: show('CHAT_WIN', { tab: 'BATTLE', features: [FEATURE.CHAT] }),
  [TYPE.BAG]: {
    window: 'PACKAGE_WIEW',
    go() {
      // The bag is shown through the bottom bar instead of being opened by the viewer. If the bar
      // isn't there, this step is skipped, but the background is still set.
      GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow('PACKAGE_WIEW');
      MainScene.setBackground(0);
    },
  },
  [TYPE.RECHARGE]: show('CHARGE_WIN'),

  // dungeons
  [TYPE.TOWER]: dungeon('TOWER_VIEW', FEATURE.TOWER),
  [TYPE.WORLD_BOSS]: dungeon('BOSS_VIEW', FEATURE.WORLD_BOSS),
  [TYPE.WORLD_BOSS_2]: dungeon('BOSS_VIEW', FEATURE.WORLD_BOSS),
  [TYPE.BOSS]: dungeon('MONSTER_VIEW', FEATURE.KILL_HERO),
  [TYPE.RELIC]: dungeon('RELIC_VIEW', FEATURE.ORE),
  [TYPE.DAILY]: dungeon('CARBON_DAILY', FEATURE.PVE_DUP),
  [TYPE.FUBEN]: dungeon('CARBON_CLOUD_LEVEL', FEATURE.NORTHERN_EXPEDITION),
  [TYPE.MOUNT]: dungeon('HOLY_VIEW', FEATURE.WEST_TRAIN),
  [TYPE.BOAT]: dungeon('BOAT_VIEW', FEATURE.BOAT),
  [TYPE.GOLD_CHALLENGE]: dungeon('INVASION_PANEL', FEATURE.INVASION),
  [TYPE.CHAOTIC]: {
    window: 'CHAOTIC_BATTLE_MAIN_VIEW',
    tab: 'EXPERIENCE',
    features: [FEATURE.CHAOTIC_BATTLE],
    // The call goes to CARBON_WIN, the window that holds the entry, while `window` names the one
    // where the way ends and where the guide puts its last step.
    go: () => call('CARBON_WIN', 'openChaoticEntry'),
  },

  // arenas
  [TYPE.ARENA]: arenaPage('CARBON_ARENA_VIEW', FEATURE.ARENA, false),
  [TYPE.ARENA_TOP]: arenaPage('ARENA_SKY_VIEW', FEATURE.ARENA_TIANTI, false),
  [TYPE.TIANTI]: arenaPage('ARENA_SKY_VIEW', FEATURE.ARENA_TIANTI),
  [TYPE.CROSS_COMPTITION]: arenaPage('ARENA_CROSS_VIEW', FEATURE.CROSS_ARENA),
  [TYPE.CROSS_BATTLE]: arenaPage('ARENA_CROSS_WAR_VIEW', FEATURE.SGZC),

  // the universe
  [TYPE.FLY]: universe(() => call('CARBON_WIN', 'openUniverseEntry')),
  [TYPE.SKY_ORB]: universe(enterUniverse),
  [TYPE.DEVIL_PALACE]: universeEvent(FEATURE.DEVILPALACE),
  [TYPE.DEVIL_COMES]: universeEvent(FEATURE.DEVIL_COMES, true),
  [TYPE.ALIEN_INVASION]: universeEvent(FEATURE.ALIEN_CROSS),

  // shops
  [TYPE.SHOP]: { ...shop(), features: [FEATURE.SHOP] },
  [TYPE.SHOP_DIAMOND]: shop(SHOP.TREASURE),
  [TYPE.SHOP_SKILL]: shop(SHOP.CHANGING),
  [TYPE.SHOP_XUNZHANGE]: shop(SHOP.ARENA),
  [TYPE.SHOP_COIN]: shop(SHOP.COIN),
  [TYPE.SHOP_BOAT]: shop(SHOP.BOAT),
  [TYPE.SHOP_ARENA]: shop(SHOP.CROSS_ARENA),
  [TYPE.SHOP_SECRET]: shop(SHOP.FATE_STAR),
  [TYPE.SHOP_DECORATION]: shop(SHOP.TALISMAN),
  [TYPE.SHOP_ZHANLING]: shop(SHOP.WAR),
  [TYPE.SHOP_SHENWEN]: shop(SHOP.SOUL),
  [TYPE.DEVILPALACE_SHOP]: shop(SHOP.PALACE),
  [TYPE.SHOP_JINGPO]: shop(SHOP.BOSS),
  [TYPE.SHOP_DEVIL]: shop(SHOP.DEVIL),
  [TYPE.SHOP_INVASION]: shop(SHOP.INVASION),

  // the home base
  [TYPE.BUILD]: { window: 'BUILD_VIEW', tab: 'ABODE' },
  [TYPE.MAIN_UPGRADE]: open('BUILD_MAIN_ALERT_UI', inBuilding(MAIN)),
  [TYPE.MINE]: show('BUILD_MAIN_MINE', inBuilding(RES_1)),
  [TYPE.WORLD_BATTLE]: show('STONE_VIEW', { tab: 'ABODE', features: [FEATURE.BATTLE_FIELD] }),
  [TYPE.SKILL]: show('BUILD_GONGFA_UI', inBuilding(ACADEMY)),
  [TYPE.TECHNOLOGY]: spiritGathering,
  [TYPE.TECHNOLOGY_2]: spiritGathering,
  [TYPE.KAOGU]: open('FORMATION_VIEW', { tab: 'ABODE', features: [FEATURE.KAOGU] }),
  [TYPE.HIRE]: openBuilding(HIRE, 'SHANG_ZHEN_VIEW'),
  [TYPE.HIRE_2]: show('SHANG_ZHEN_VIEW', inBuilding(HIRE)),
  [TYPE.LIANJIN]: workshop('openUpgradeWindow', 1),
  [TYPE.WORKSHOP]: workshop('openUpgradeWindow', 2),
  [TYPE.LIANJIN_MAKE]: workshop('openMakeWindow', 1),
  [TYPE.RECRUIT]: show('RECRUIT_VIEW', { tab: 'ABODE' }),
  [TYPE.RANK]: open('RANK_UI', { tab: 'ABODE', features: [FEATURE.RANK] }),
  [TYPE.PLAYER_RAKN]: open('RANK_UI', { tab: 'ABODE', features: [FEATURE.RANK] }),
  [TYPE.PET]: open('PET_MAIN_VIEW', { features: [FEATURE.PET] }),
  [TYPE.PET_MAIN]: open('PET_MAIN_VIEW', { tab: 'ABODE', features: [FEATURE.PET] }),

  // heroes and what they wear
  [TYPE.HERO]: heroWindow,
  [TYPE.HERO_2]: heroPage(HERO_PAGE.UPGRADE),
  [TYPE.TRAIN]: heroWindow,
  // What jumps call advance and upstar, breaks and stars, the pages call the other way round.
  [TYPE.HERO_ADVANCE]: heroPage(HERO_PAGE.UPSTAR),
  [TYPE.HERO_UPSTAR]: heroPage(HERO_PAGE.ADVANCE),
  [TYPE.HERO_SPECIALIZATION]: heroPage(HERO_PAGE.ADVANCE, 0),
  [TYPE.HERO_AWAKEN]: {
    ...ofHero('HERO_AWAKING', 'openAwakeningWindowAt', FEATURE.JIE_XIAN),
    // One hero with hasTrueForm in the lineup is enough, whatever the others are; an empty lineup
    // gets the text too, since some() is false there. This comes on top of the feature that ofHero
    // is given, and the lineup is read anew each time, so a swapped hero counts at once.
    barrier: () =>
      unless(
        heroes().lineupHeroMap.some(({ hasTrueForm }) => hasTrueForm),
        '上阵红色品质的英雄后可通灵',
      ),
  },
  [TYPE.HERO_EXCHANGE]: {
    window: 'HERO_BOUND_UI',
    tab: 'HERO',
    features: [FEATURE.JIE_XIAN_EXCHANGE],
    go() {
      // Opened by the viewer directly, with 2 as an argument for the window, unlike the bag, which
      // goes through the bottom bar.
      GameGlobal.viewer.open('HERO_BOUND_UI', 2);
      // The background takes two more arguments here than for the bag, so the two calls can't be
      // swapped for each other.
      MainScene.setBackground(0, false, true);
    },
  },
  [TYPE.EQUIP_UPGRADE]: equipPage(1, true),
  [TYPE.EQUIP_REFINE]: equipPage(2, true),
  [TYPE.EQUIP_GEM]: equipPage(3),
  [TYPE.EQUIP_CAST]: equipPage(4),
  [TYPE.GOD_WEN]: ofHero('HERO_WEN', 'openSoulWindowAt', FEATURE.SOUL),
  [TYPE.HERO_ORNAMENT]: ofHero('HERO_FATE', 'openTalismanPageAt', FEATURE.EQUIP_GEM),
  [TYPE.SECRET]: ofHero('HERO_FATE', 'openFateStarPageAt', FEATURE.FATE_STAR),
  [TYPE.HERO_ARTIFACT]: artifact(),
  [TYPE.AF_REFINE]: artifact(2),
  [TYPE.HERO_MOUNT]: ofHero('HERO_EQUIP_EX', 'openMountWindowAt', FEATURE.RIDES),
  [TYPE.HERO_REMAINS]: aboveHero('HERO_RELICS', FEATURE.REMAINS),
  [TYPE.TOTEM]: aboveHero('HERO_TOTEM', FEATURE.JIANGTAI),

  // the guild
  [TYPE.GUILD]: { window: 'UNION_WIN', tab: 'FAIRY_AU', features: [FEATURE.GUILD] },
  [TYPE.GUILD_BUILD]: {
    window: 'UNION_BUILD_VIEW',
    tab: 'FAIRY_AU',
    features: [FEATURE.GUILD],
    // Outside a guild the way turns to the jump GUILD, and barrierToTask then asks what bars that
    // one instead. Inside, undefined means that no detour is needed and the jump stands for
    // itself.
    first: () => (isInGuild() ? undefined : TYPE.GUILD),
    go() {
      // Membership is asked again at the moment of the jump, because `first` only names the
      // detour. Without a guild nothing is called.
      if (isInGuild()) call('UNION_NEW_VIEW', 'openBuildView');
    },
  },
  [TYPE.ASSOCIATION_TACTICAL]: {
    window: 'UNION_SKILL_VIEW',
    tab: 'FAIRY_AU',
    // Here a player without a guild is told so in a text, whereas GUILD_BUILD leads the same
    // player to the guild first. The text is looked up on every call, even if unless then drops
    // it.
    barrier: () => unless(isInGuild(), codeText(UnionConst.RESULT.LANG_LEGION_NOT_LEGION_TO_REQ)),
    // The question of membership stands in `barrier` alone; go doesn't repeat it.
    go: () => call('UNION_NEW_VIEW', 'openSkillView'),
  },

  // activities
  [TYPE.TREASURE]: open('LOOKING_VIEW', { features: [FEATURE.LOOKING] }),
  [TYPE.ORNAMENT_FIND]: treasure(KIND.LOOKING_SHIPIN, FEATURE.LOOKING_SP),
  [TYPE.ARTIFACT_FIND]: treasure(KIND.LOOKING_SHENQI, FEATURE.LOOKING_SQ),
  [TYPE.SECRET_FIND]: treasure(KIND.LOOKING_MIDIAN, FEATURE.LOOKING_MD),
  [TYPE.MOUNT_FIND]: treasure(KIND.LOOKING_ZUOQI, FEATURE.LOOKING_ZQ),
  [TYPE.WELFARE_HORCRUX]: offer('RECHARGE_VIP_VIEW', VIP_TAB.HORCRUX, {
    features: [FEATURE.HORCRUX],
  }),
  [TYPE.ELITE_RECRUIT]: offer('LIMIT_GIFT', TAB.ZHAOMU),
};
