/** Kinds of changes that the server tells of the player: who keeps the new value, and who hears of it. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, carbon, heroes, house, player, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { EventTelling, PlainEvent } from '#core/GameMessager';
import { tell } from '#core/news';
import { Util } from '#core/utils/Util';
import { CarbonConst } from '#data/const/CarbonConst';
import { UnionConst } from '#data/const/UnionConst';
import type { ArenaModel } from '#game/model/ArenaModel';
import type { CarbonModel } from '#game/model/CarbonModel';
import type { HolyData } from '#game/model/fuben/HolyData';
import type { PlayerModel } from '#game/model/PlayerModel';

/** Settings and names come as texts. */
export type Value = number | string;
/**
 * `id` names the property that changed. Kinds whose news and tips don't depend on it leave the
 * parameter out.
 */
export type Change = (value: Value, id: number) => void;

/** Names of the fields that hold numbers. */
type NumbersOf<Model> = { [Name in keyof Model]: Model[Name] extends number ? Name : never }[keyof Model] &
  string;

const { PLAYER_DATA_CHANGE, SHOW_GET_TIPS, UNION_BASE_INFO_CHNAGE } = MessageConst;

/** Writes a number and gives what it has grown by. */
function write<Field extends string>(keeper: Record<Field, number>, field: Field, value: Value): number {
  // The growth is taken before the field is overwritten, and a field not yet set counts as 0. With
  // 120 held, the text "150" gives 30 and "100" gives -20.
  const growth = Number(value) - (keeper[field] ?? 0);
  keeper[field] = Number(value);
  return growth;
}

/**
 * Stays silent for losses, for unchanged values, and for properties that no item stands for.
 */
function tipGain(id: number, growth: number): void {
  const item = Util.propertyItemId(id);
  if (item && growth > 0) GameGlobal.tips.tipGain(item, growth);
}

// ---- kinds of changes

export const ignored: Change = () => {};

/** Money: open windows hear of the difference, and the player of every gain. */
export const money =
  (field: NumbersOf<PlayerModel>): Change =>
  (value, id) => {
    // Written before anything is told, so that whoever hears the news already reads the new value.
    // A loss is told as a negative growth, but brings no tip.
    const growth = write(player(), field, value);
    tell(PLAYER_DATA_CHANGE, id, growth);
    tipGain(id, growth);
  };

/**
 * Unlike money, neither the growth nor a tip is passed on. The special news goes out first, in the
 * order given, then the general one.
 */
export const counter =
  (field: NumbersOf<PlayerModel>, ...news: PlainEvent[]): Change =>
  (value, id) => {
    write(player(), field, value);
    for (const event of news) tell(event);
    tell(PLAYER_DATA_CHANGE, id);
  };

/**
 * For values that nobody has to hear of. `void` drops the growth, which a change doesn't return.
 */
export const quiet =
  (field: NumbersOf<PlayerModel>): Change =>
  value =>
    void write(player(), field, value);

/** In the home base a gain is told above the building. What is shown as money elsewhere is told of as such, too. */
export const baseResource =
  (
    field: NumbersOf<PlayerModel>,
    news: EventTelling<[growth: number]>,
    gained: number,
    isMoney = false,
  ): Change =>
  (value, id) => {
    const growth = write(player(), field, value);
    tell(news, growth);
    if (isMoney) tell(PLAYER_DATA_CHANGE, id);
    // `gained` takes the place where `stamina` passes an item id. Without the building view the
    // gain still counts, but brings no such tip.
    if (growth > 0 && GameGlobal.viewer.getView('BUILD_VIEW')) tell(SHOW_GET_TIPS, gained, growth);
  };

export const inArena =
  (field: NumbersOf<ArenaModel>, news: PlainEvent): Change =>
  value => {
    write(arena(), field, value);
    tell(news);
  };

export const inDungeons =
  (field: NumbersOf<CarbonModel>, ...news: PlainEvent[]): Change =>
  value => {
    write(carbon(), field, value);
    for (const event of news) tell(event);
  };

export const ofHolyBeast =
  (field: NumbersOf<HolyData>, news?: PlainEvent): Change =>
  value => {
    const { holyData } = carbon();
    // Without holy data the value is dropped, yet the news still goes out.
    if (holyData) write(holyData, field, value);
    if (news) tell(news);
  };

/** Nothing changes for players without a guild. */
const inUnion =
  (change: Change): Change =>
  (value, id) => {
    // Asked anew with each change, not once when the kind is made, so joining or leaving a guild
    // takes effect with the next value.
    if (union().ownUnion.id > 0) change(value, id);
  };

export const ofUnion = (field: 'exp' | 'level', withTip = false): Change =>
  inUnion((value, id) => {
    const growth = write(union().ownUnion, field, value);
    if (withTip) tipGain(id, growth);
    tell(UNION_BASE_INFO_CHNAGE);
  });

/** Whatever else the player model has a field for. */
export const other: Change = (value, id) => {
  // An id without a field is passed over. The value is stored as it came, so a text stays a text,
  // and the news names no property.
  const field = Util.propertyField(id);
  if (!field) return;
  Object.assign(player(), { [field]: value });
  tell(PLAYER_DATA_CHANGE);
};

// ---- changes of their own

export const renamed: Change = (value, id) => {
  player().roleName = String(value);
  heroes().onPlayerRenamed(String(value));
  tell(PLAYER_DATA_CHANGE, id);
  GameGlobal.tips.say(`改名成功，今后便以「${value}」行走九霄`);
};

export const stamina: Change = (value, id) => {
  const growth = write(player(), 'resource1018', value);
  // Told whichever windows are open, with 0 in place of an item that isn't found.
  if (growth > 0) tell(SHOW_GET_TIPS, Util.propertyItemId(id) ?? 0, growth);
  tell(PLAYER_DATA_CHANGE, id, growth);
  tell(MessageConst.CARBON_CHECK_SHINE);
};

export const formation: Change = value => {
  const { formation } = house();
  if (formation) formation.activeId = Number(value);
  tell(MessageConst.FORMATION_DATA_CHANGE, false);
};

export const relicBonus: Change = value => {
  write(carbon(), 'relicOccupyBonus', value);
  tell(MessageConst.CARBON_RELIC_TIMES_CHANGE);
  tell(MessageConst.TARGET_INFO_CHANGE, CarbonConst.DUNGEON_KIND.RELIC);
};

export const unionMoney: Change = inUnion((value, id) => {
  // The argument is worked out first, so the new sum is stored before the tip appears.
  tipGain(id, write(union(), 'personalUnionCurrency', value));
  tell(UNION_BASE_INFO_CHNAGE);
});

/** The members vote because their captain was away; whoever is elected is there. */
export const unionElection: Change = inUnion(value => {
  const { ownUnion, members } = union();
  ownUnion.electionFlag = Number(value);
  for (const member of members) {
    if (member.position === UnionConst.POSITION.LEGION_CAPTAIN) member.lastOnlineTime = 0;
  }
  tell(UNION_BASE_INFO_CHNAGE);
  tell(MessageConst.UNION_MEMBER_INFO_CHANGE);
});

export const holyBoss: Change = (value, id) => {
  // Builds the change without news of its own and runs it at once, so that the update below is
  // told after the write.
  ofHolyBeast('bossId')(value, id);
  tell(MessageConst.WEST_TRAIN_UPDATE, false);
};

/**
 * Cuts off fractions and turns what is no number into 0: "12.7" gives 12, "abc" gives 0.
 */
export const wholeNumber = (value: Value) => Number.parseInt(String(value), 10) || 0;

export const heroFlag: Change = value => {
  heroes().heroFlag = wholeNumber(value) !== 0;
};

export const heroSetting: Change = value => {
  heroes().heroSetting = value === '' ? -1 : wholeNumber(value);
};

export const shared: Change = value => {
  // Kept a thousandfold: "90" becomes 90000.
  player().shareClaimTime = wholeNumber(value) * 1000;
  tell(MessageConst.SHARE_DATA_CHANGE);
};

export const paid: Change = value => {
  write(player(), 'rechargeTotal', value);
  tell(MessageConst.RECHARG_CHANGE);
};

export const crossMoney: Change = value => {
  write(player(), 'resource1012', value);
  tell(MessageConst.RECRUIT_HERO_INTEGRAL_CHANGE);
};

export const unionLeft: Change = value => {
  // Not bound to membership, as the other guild changes are, so it is also kept for a player who
  // has no guild.
  union().lastQuitTime = Number(value);
};
