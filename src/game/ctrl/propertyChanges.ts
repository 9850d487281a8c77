/** What becomes of each property of the player that the server changes: who keeps it, and who hears of it. */
import { CarbonConst } from '../../core/const/CarbonConst.ts';
import { type EventName, MessageConst } from '../../core/const/MessageConst.ts';
import { PlayerConst, type PropertyId } from '../../core/const/PlayerConst.ts';
import { SystemConst } from '../../core/const/SystemConst.ts';
import { UnionConst } from '../../core/const/UnionConst.ts';
import { GameGlobal } from '../../core/GameGlobal.ts';
import { Util } from '../../core/utils/Util.ts';
import type { ArenaModel } from '../model/ArenaModel.ts';
import type { HolyData } from '../model/Carbon/HolyData.ts';
import type { CarbonModel } from '../model/CarbonModel.ts';
import type { PlayerModel } from '../model/PlayerModel.ts';

/** Settings and names come as texts. */
type Value = number | string;
/**
 * One shape for all handlers, so the table below can mix them. The value may come as a number or
 * as text, and each handler converts it as its field needs. The id matters only to handlers that
 * serve several properties or look up an item or field by it.
 */
type Change = (value: Value, id: number) => void;

/** Names of the fields that hold numbers. */
type NumbersOf<Model> = { [Name in keyof Model]: Model[Name] extends number ? Name : never }[keyof Model] &
  string;

const { PROPERTY: P } = PlayerConst;
const { ARENA, CARBON, HERO, HOUSE, PLAYER, UNION } = SystemConst.SYSTEM_ID;
const { PLAYER_DATA_CHANGE, SHOW_GET_TIPS, UNION_BASE_INFO_CHNAGE, WEST_TRAIN_TIMES_CHANGE } = MessageConst;
const { BOSS_BUY_TIMS_CHANGE, CARBON_RELIC_TIMES_CHANGE } = MessageConst;

/** What the home base shows as the gain of item 1021. */
const BASE_SPIRIT = 200918;
/** Properties from here on belong to the dungeons. */
const FIRST_OF_DUNGEONS = 6001;

/**
 * The model is fetched at each call and not once at loading: the handlers in the table are built
 * when the module loads, and reach for their models only when a change arrives.
 */
const player = () => GameGlobal.system.getModel(PLAYER);
const dungeons = () => GameGlobal.system.getModel(CARBON);
/**
 * Handlers call this after they have written to the model, so that a listener which reads the
 * model finds the new value there.
 */
const tell = (event: EventName, ...values: unknown[]) => GameGlobal.messager.dispatch(event, ...values);

/** Writes a number and gives what it has grown by. */
function write<Field extends string>(keeper: Record<Field, number>, field: Field, value: Value): number {
  // The old value must be read before the next line overwrites it. A field that is not set yet
  // counts as 0: from 100 to "130" the growth is 30, from nothing to "130" it is 130, and from 130
  // to 100 it is -30.
  const growth = Number(value) - (keeper[field] ?? 0);
  keeper[field] = Number(value);
  return growth;
}

/**
 * Stays silent for losses, for a value that came again unchanged, and for properties that have no
 * item to show.
 */
function tipGain(id: number, growth: number): void {
  const item = Util.propertyItemId(id);
  if (item && growth > 0) GameGlobal.tips.tipGain(item, growth);
}

// ---- kinds of changes

const ignored: Change = () => {};

/** Money: open windows hear of the difference, and the player of every gain. */
const money =
  (field: NumbersOf<PlayerModel>): Change =>
  (value, id) => {
    const growth = write(player(), field, value);
    // The growth goes out even when it is zero or negative; only the tip filters it. From 500 to
    // 380 listeners get -120, and no tip appears.
    tell(PLAYER_DATA_CHANGE, id, growth);
    tipGain(id, growth);
  };

/**
 * Listeners get the id without a growth, and no gain is shown. The special events go out first, in
 * the order given, and the general one last.
 */
const counter =
  (field: NumbersOf<PlayerModel>, ...news: EventName[]): Change =>
  (value, id) => {
    write(player(), field, value);
    for (const event of news) tell(event);
    tell(PLAYER_DATA_CHANGE, id);
  };

/**
 * Dispatches nothing, so an open window does not learn of the change from here. `void` drops the
 * growth, which a Change does not return.
 */
const quiet =
  (field: NumbersOf<PlayerModel>): Change =>
  value =>
    void write(player(), field, value);

/** In the home base a gain is told above the building. */
const baseResource =
  (field: NumbersOf<PlayerModel>, news: EventName, gained: number): Change =>
  value => {
    // `gained` is the item shown in the tip and need not match the field: resource1021 is shown as
    // 200918, resource1022 as 1022. The event carries the growth even when it is negative, while
    // the tip needs a real gain and an open BUILD_VIEW.
    const growth = write(player(), field, value);
    tell(news, growth);
    if (growth > 0 && GameGlobal.viewer.getView('BUILD_VIEW')) tell(SHOW_GET_TIPS, gained, growth);
  };

const inArena =
  (field: NumbersOf<ArenaModel>, news: EventName): Change =>
  value => {
    write(GameGlobal.system.getModel(ARENA), field, value);
    tell(news);
  };

/**
 * The events go out whether or not the number differs from the old one.
 */
const inDungeons =
  (field: NumbersOf<CarbonModel>, ...news: EventName[]): Change =>
  value => {
    write(dungeons(), field, value);
    for (const event of news) tell(event);
  };

const ofHolyBeast =
  (field: NumbersOf<HolyData>, news?: EventName): Change =>
  value => {
    const { holyData } = dungeons();
    // Without holyData the value is dropped and not kept for later, yet the event below is still
    // sent.
    if (holyData) write(holyData, field, value);
    if (news) tell(news);
  };

/** Nothing changes for players without a guild. */
const ofUnion =
  (field: 'exp' | 'level', withTip = false): Change =>
  (value, id) => {
    const { ownUnion } = GameGlobal.system.getModel(UNION);
    // Leaves before anything is written, so neither a tip nor an event follows. `withTip` is set
    // for the experience but not for the level.
    if (!ownUnion) return;
    const growth = write(ownUnion, field, value);
    if (withTip) tipGain(id, growth);
    tell(UNION_BASE_INFO_CHNAGE);
  };

/** Whatever else the player model has a field for. */
const other: Change = (value, id) => {
  const field = Util.propertyField(id);
  if (!field) return;
  // The value is stored as it came, without the conversion that write does. The event names no
  // property, so listeners cannot tell from it which field has changed.
  Object.assign(player(), { [field]: value });
  tell(PLAYER_DATA_CHANGE);
};

// ---- changes of their own

const renamed: Change = (value, id) => {
  player().roleName = String(value);
  // The hero model keeps the name too and must have it before the event goes out, or listeners
  // could see two different names.
  GameGlobal.system.getModel(HERO).onPlayerRenamed(String(value));
  tell(PLAYER_DATA_CHANGE, id);
};

const baseSpirit: Change = (value, id) => {
  // The shared handler sends its own event and the tip in the home base; the general event with
  // the id is added here because baseResource does not send it.
  baseResource('resource1021', MessageConst.PLAYER_LINGYE_DATA_CHANGE, BASE_SPIRIT)(value, id);
  tell(PLAYER_DATA_CHANGE, id);
};

const stamina: Change = (value, id) => {
  const growth = write(player(), 'resource1018', value);
  // The gain is told by event wherever the player is, unlike that of baseResource, which needs the
  // home base to be open.
  if (growth > 0) tell(SHOW_GET_TIPS, Util.propertyItemId(id), growth);
  tell(PLAYER_DATA_CHANGE, id, growth);
  tell(MessageConst.CARBON_CHECK_SHINE);
};

const formation: Change = value => {
  const { formation } = GameGlobal.system.getModel(HOUSE);
  // Without formation data the choice is dropped, but the event is still sent.
  if (formation) formation.activeId = Number(value);
  tell(MessageConst.FORMATION_DATA_CHANGE, false);
};

const relicBonus: Change = value => {
  write(dungeons(), 'relicOccupyBonus', value);
  tell(CARBON_RELIC_TIMES_CHANGE);
  tell(MessageConst.TARGET_INFO_CHANGE, CarbonConst.DUNGEON_KIND.RELIC);
};

const unionMoney: Change = (value, id) => {
  const union = GameGlobal.system.getModel(UNION);
  // The currency lies on the union model and not on ownUnion, yet it is left untouched while the
  // player has no guild.
  if (!union.ownUnion) return;
  // The inner call runs first, so the new amount is already stored when the tip appears.
  tipGain(id, write(union, 'personalUnionCurrency', value));
  tell(UNION_BASE_INFO_CHNAGE);
};

/** The members vote because their captain was away; whoever is elected is there. */
const unionElection: Change = value => {
  const { ownUnion, members } = GameGlobal.system.getModel(UNION);
  if (!ownUnion) return;
  ownUnion.electionFlag = Number(value);
  // Runs for whatever value arrives, and touches only members in the captain's position. Both
  // events wait until the flag and the members are written.
  for (const member of members) {
    if (member.position === UnionConst.POSITION.LEGION_CAPTAIN) member.lastOnlineTime = 0;
  }
  tell(UNION_BASE_INFO_CHNAGE);
  tell(MessageConst.UNION_MEMBER_INFO_CHANGE);
};

const holyBoss: Change = (value, id) => {
  ofHolyBeast('bossId')(value, id);
  // 0 stands for no boss, so no unit is added. The id is written first, and without holyData both
  // steps do nothing.
  if (Number(value) !== 0) dungeons().holyData?.addBossUnit();
  tell(MessageConst.WEST_TRAIN_UPDATE, false);
};

/**
 * Cuts off fractions and whatever follows the digits: "12.9" gives 12. Empty or unreadable text
 * gives NaN, which `|| 0` turns into 0.
 */
const wholeNumber = (value: Value) => Number.parseInt(String(value), 10) || 0;

const heroFlag: Change = value => {
  // The text "0" would count as true by itself, so it is made a number first: "0" and "" give
  // false, "1" gives true.
  GameGlobal.system.getModel(HERO).heroFlag = wholeNumber(value) !== 0;
};

const heroSetting: Change = value => {
  // Empty text means that nothing was set and must be caught first, since wholeNumber would turn
  // it into 0, which is a setting of its own: "" gives -1, "0" gives 0, "3" gives 3.
  GameGlobal.system.getModel(HERO).heroSetting = value === '' ? -1 : wholeNumber(value);
};

const shared: Change = value => {
  // The model keeps the time multiplied by 1000: "90" becomes 90000.
  player().shareClaimTime = wholeNumber(value) * 1000;
  tell(MessageConst.SHARE_DATA_CHANGE);
};

const paid: Change = value => {
  write(player(), 'rechargeTotal', value);
  tell(MessageConst.RECHARG_CHANGE);
};

/**
 * Sends its own event only; listeners of PLAYER_DATA_CHANGE do not hear of this money.
 */
const crossMoney: Change = value => {
  write(player(), 'resource1012', value);
  tell(MessageConst.RECRUIT_HERO_INTEGRAL_CHANGE);
};

/**
 * Needs no guild, unlike its neighbours, as the field lies on the union model itself.
 */
const unionLeft: Change = value => void write(GameGlobal.system.getModel(UNION), 'lastQuitTime', value);

/**
 * The Record type asks for an entry for each PropertyId, so a new property does not compile until
 * somebody decides here what becomes of it. `ignored` is written out because an id without an
 * entry would fall to `other`, which may store it.
 */
const changes: Readonly<Record<PropertyId, Change>> = {
  // money and what counts like it
  [P.PRO_PLAYER_GOLD]: money('resource1001'),
  [P.PRO_PLAYER_GOLD_INNER]: money('resource1003'),
  [P.PRO_PLAYER_COIN]: money('resource1002'),
  [P.PRO_INTEGRAL]: money('resource1013'),
  [P.PRO_HERO_EXP]: money('resource1004'),
  [P.PRO_PLAYER_GUAJIBI]: money('resource210238'),
  [P.PRO_PLAYER_STARDUST]: counter('resource1017'),
  [P.RPO_ARROW]: counter('resource1011'),
  [P.PRO_EQUIP_IRON]: counter('resource1010'),
  [P.PRO_PRESTIGE]: counter('resource1009', MessageConst.PLAYER_SKILLPOINT_DATA_CHANGE),
  [P.PRO_HERO_SOUL]: counter('resource1008'),
  [P.PRO_PLAYER_HONOR]: counter('resource210235'),
  [P.PRO_PLAYER_WARORDER]: counter('resource210236'),
  [P.PRO_CROSS_CUR]: crossMoney,
  [P.PRO_PLAYER_LINGYE]: baseSpirit,
  [P.PRO_PLAYER_LINGLI]: baseResource('resource1022', MessageConst.PLAYER_LINGLI_DATA_CHANGE, 1022),
  [P.PRO_FORAGE]: stamina,
  [P.PRO_FORAGE_MAX]: counter('resource1018Cap'),
  [P.PRO_PLAYER_FEATS]: other,
  [P.PRO_CLOUD_COIN]: other,

  // who the player is
  [P.PRO_PLAYER_LEV]: counter('level'),
  [P.PRO_PLAYER_NAME]: renamed,
  [P.PRO_PLAYER_FIGHT]: quiet('profileValue'),
  [P.PRO_PLAYER_TITLE]: quiet('profileValue2'),
  [P.PRO_OFFICIAL_LEV]: other,
  [P.PRO_SEX]: other,
  [P.PRO_VIP]: quiet('vipLevel'),
  [P.PRO_PAY_TOTAL]: paid,
  [P.PRO_LOGIN_DAY]: quiet('loginDays'),
  [P.PRO_PLAYER_SHARE_REWARD]: shared,
  [P.PRO_HERO_SELECT_RATE]: heroFlag,
  [P.PRO_HERO_SET_RATE]: heroSetting,
  [P.PRO_TACTICAL_USE_ID]: formation,

  // the guild
  [P.PRO_LEGION_ID]: other,
  [P.PRO_LEGION_EXP]: ofUnion('exp', true),
  [P.PRO_LEGION_LEVEL]: ofUnion('level'),
  [P.PRO_GUILD_CONTRIBUTE]: unionMoney,
  [P.PRO_LEGION_IMPEACH_TIME]: unionElection,
  [P.PRO_QUIT_LEGION_TIME]: unionLeft,

  // arenas and dungeons
  [P.PRO_ARENA_CHALLENGE_TIMES]: inArena('skyChallengesLeft', MessageConst.ARENA_CHALLENGE_TIMES),
  [P.PRO_BUY_ARENA_TIMES]: inArena('skyBoughtTimes', MessageConst.ARENA_BUY_TIMES),
  [P.PRO_LODE_BUY_TIMES]: relicBonus,
  [P.PRO_LODE_COLLECT_TIMES]: inDungeons('relicOccupyUsed', CARBON_RELIC_TIMES_CHANGE),
  [P.PRO_LODE_STEAL_TIMES]: inDungeons('relicAttacksUsed', CARBON_RELIC_TIMES_CHANGE),
  [P.PRO_LODE_RESET_TIME]: inDungeons('relicTimeStamp', MessageConst.CARBON_RELIC_STEAL_TIME_CHANGE),
  [P.PRO_LODE_FOUND_ID]: inDungeons('relicSearchResult', MessageConst.CARBON_RELIC_OWNER_UPDATE),
  [P.PRO_BOSS_BATTLE_NUM]: inDungeons('bossTimesLeft', BOSS_BUY_TIMS_CHANGE),
  [P.PRO_BOSS_INSPIRE_NUM]: inDungeons('bossInspireCount', BOSS_BUY_TIMS_CHANGE),
  [P.PRO_BOSS_BUY_NUM]: inDungeons('bossTimesBought', BOSS_BUY_TIMS_CHANGE),
  [P.PRO_WEST_TRAIN_TEASE_TIMES]: ofHolyBeast('trainTimesLeft', WEST_TRAIN_TIMES_CHANGE),
  [P.PRO_WEST_TRAIN_BUY_TIMES]: ofHolyBeast('trainTimesBought', WEST_TRAIN_TIMES_CHANGE),
  [P.PRO_WEST_FIGHT_TIMES]: ofHolyBeast('bossTimesLeft', WEST_TRAIN_TIMES_CHANGE),
  [P.PRO_WEST_FIGHT_BUY_TIMES]: ofHolyBeast('bossTimesBought', WEST_TRAIN_TIMES_CHANGE),
  [P.PRO_WEST_POACHAR_ID]: holyBoss,
  [P.PRO_WEST_TRAIN_REFRESH_TIME]: ofHolyBeast('endTime', MessageConst.WEST_TRAIN_TIME_CHANGE),
  [P.PRO_WEST_TRAIN_COLOR_ID]: ofHolyBeast('trainAreaId'),

  // nothing in the client shows them
  [P.PRO_AVATAR]: ignored,
  [P.PRO_GUILID_ID]: ignored,
  [P.PRO_GUILD_NAME]: ignored,
  [P.PRO_PAY_TODAY]: ignored,
  [P.PRO_OFFICIAL_REWARD_STATUS]: ignored,
  [P.PRO_HERBS_BUY_TIMES]: ignored,
  [P.PRO_HERBS_COLLECT_TIMES]: ignored,
  [P.PRO_HERBS_STEAL_TIMES]: ignored,
  [P.PRO_ARENA_GRADE_UP]: ignored,
  [P.PRO_SIGN_MAX_ID]: ignored,
  [P.PRO_ACC_ONLINE_TIM]: ignored,
  [P.PRO_VIP_EXP_EX]: ignored,
  [P.PRO_ARTIFACT_POWER]: ignored,
  [P.PRO_TACTICAL_POWER]: ignored,
  [P.PRO_HERBS_RESET_TIME]: ignored,
  [P.PRO_VIP_RECHARGE]: ignored,
  [P.PRO_LEGION_DUP_RANK]: ignored,
  [P.PRO_PLAYER_WANBA_FLAG]: ignored,
  [P.PRO_RED_POINT]: ignored,
  [P.PRO_ACC_RECHARGE]: ignored,
  [P.PRO_ZHENGQI]: ignored,
  [P.PRO_XIEQI]: ignored,
  [P.PRO_MERITS]: ignored,
  [P.PRO_CLIENT_STATUS]: ignored,
  [P.PRO_REWARD_BACK_STATUS]: ignored,
  [P.PRO_PLAYER_LIFE_SCORE]: ignored,
  [P.PRO_PLAYER_WANBA_VIP_GIFT]: ignored,
  [P.PRO_PLAYER_WANBA_VIP_PRE]: ignored,
  [P.PRO_PLAYER_WANBA_FR_INTER]: ignored,
  [P.PRO_PLAYER_WANBA_SCORE_GIFT]: ignored,
  [P.PRO_ADVENTURE_BUY_TIMES]: ignored,
  [P.PRO_ADVENTURE_ACTION]: ignored,
  [P.PRO_ADVENTURE_RECOVER_TIME]: ignored,
  [P.PRO_ADVENTURE_TRAP_TIME]: ignored,
  [P.PRO_WANBA_APP_REWARD]: ignored,
  [P.PRO_BEAT_BUY_TIMES]: ignored,
  [P.PRO_BEAT_HAVE_TIMES]: ignored,
  [P.PRO_EAST_HAS_TIMES]: ignored,
  [P.PRO_EAST_BUY_TIMES]: ignored,
  [P.PRO_FRIEND_MAX_ACTION]: ignored,
  [P.PRO_CHANGE_SHENSHOU_UP_ID]: ignored,
  [P.PRO_DIAGRAMS_REST_TIMES]: ignored,
  [P.PRO_DIAGRAMS_BUY_TIMES]: ignored,
  [P.PRO_SHENHAI_RECHARGE]: ignored,
  [P.PRO_CELEBRTY_COUNT]: ignored,
  [P.PRO_KESTRIN_REWARD]: ignored,
  [P.PRO_KESTRIN_SHARE]: ignored,
  [P.PRO_FESTIVAL_AIR_VALUE]: ignored,
  [P.PRO_FESTIVAL_RESET_TIME_UPDATE]: ignored,
  [P.SCHEME_UPDATE_MELT_VALUE]: ignored,
  [P.SCHEME_UPDATE_ALL_MELT_VALUE]: ignored,
  [P.PRO_PLAYER_GUIDE]: ignored,
  [P.PRO_HERO_LEV]: ignored,
  [P.PRO_HERO_STAR]: ignored,
  [P.PRO_HERO_STEP]: ignored,
  [P.PRO_HERO_FIGHT]: ignored,
  [P.PRO_HERO_LUCK]: ignored,
  [P.PRO_HERO_SHENGE]: ignored,
  [P.PRO_HERO_AWARK]: ignored,
  [P.PRO_HERO_WAKE_LEV]: ignored,
};

export function applyPropertyChange(id: number, value: Value): void {
  // This test comes before the table, so an entry there for 6001 or above would not be reached.
  // Such values are kept by id as whole numbers, and no event is sent.
  if (id >= FIRST_OF_DUNGEONS) dungeons().propertyMap[id] = wholeNumber(value);
  else (changes[id as PropertyId] ?? other)(value, id);
}
