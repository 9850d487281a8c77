/** Hears of the player's own role and looks others up; opens the main screen when the role's data have come. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { SceneConst } from '#core/const/SceneConst';
import { arena, battleCtrl, carbon, game, heroes, login, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { CONNECTION_ENDS } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import { CommonConst } from '#data/const/CommonConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Replies } from '#data/messages/Messages';
import { PlayerModel } from '../model/PlayerModel.ts';
import { OtherPlayerData } from '../model/player/OtherPlayerData.ts';
import { Interruption } from './login/Interruption.ts';
import { standWhereOthersSeeYou } from './login/whereabouts.ts';
import { applyPropertyChange } from './property/propertyChanges.ts';

/**
 * Gives the `PLAYER` entry of `Controllers` this class as its type; at run time it does nothing.
 */
declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.PLAYER]: PlayerCtrl;
  }
}

/**
 * Two messages share one handler, which reads just the reason and the list of changes that both
 * carry.
 */
type Changes = Replies[typeof SC_PLAYER_ATTR] | Replies[typeof SC_STR_PLAYER_ATTR];

/** How lists name a player whom the client has met. */
interface KnownRole {
  name: string;
  sex: number;
  level: number;
  /** With the server before it, as in `S8.青禾`. */
  alisName: string;
}

const { SC_PLAYER_BASE_DATA, SC_PLAYER_BASE_DATA_END, CS_ENTER_GAME_SUCCESS } = ServerConst.MESSAGE_ID;
const { SC_PLAYER_ATTR, SC_STR_PLAYER_ATTR, SC_PLAYER_LEVEL_UP } = ServerConst.MESSAGE_ID;
const { CS_LOOK_OTHER_PLAYER, SC_OTHER_PLAYER, SC_IOS_RECHARGE_LEVEL } = ServerConst.MESSAGE_ID;
const { SC_AUTO_WINDOW, SC_UPWINDOWGIFT_AUTO, CS_GET_SHARE_REWARD } = ServerConst.MESSAGE_ID;
const { CS_PLAYER_SPECIAL_INFO, SC_PLAYER_SPECIA_BACK } = ServerConst.MESSAGE_ID;
const { CS_SEND_UPVOTE, SC_UPVOTE_BACK, SC_UPVOTE_SELF } = ServerConst.MESSAGE_ID;

/** What red packets from the sky have held. */
const { SOURCE_PACKET, SOURCE_RED_RAIN } = CommonConst.ITEM_SOURCE;
/**
 * Typed as plain numbers so that `includes` accepts whatever reason a message brings.
 */
const PICKUPS: readonly number[] = [SOURCE_PACKET, SOURCE_RED_RAIN];

const ALIAS_MARK = 'S';
const ALIAS_SEPARATOR = '.';
/** Servers of one region count up to here. */
const REGION = 10_000;

export class PlayerCtrl extends BaseCtrl<PlayerModel> {
  /**
   * Other players by role id. The own role is kept out: its profile is built from the live models
   * instead.
   */
  private readonly profiles = new Map<number, OtherPlayerData>();
  /**
   * Also by role id, but filled by `cacheRoleName` and independent of the profiles above.
   */
  private readonly names = new Map<number, KnownRole>();
  /**
   * Set when a running game loses its connection and taken away by the next finished login. Null
   * at that point means a first login and not a return.
   */
  private interruption: Interruption | null = null;

  override init(): void {
    this.initModel(PlayerModel);
    const { messager, socket } = GameGlobal;
    const { model } = this;
    // Several of these events may follow one loss, so the handler has to bear being called again.
    for (const event of CONNECTION_ENDS) messager.addListener(event, this.onConnectionLost, this);
    socket.addListener(SC_PLAYER_BASE_DATA, model.fillFromRoleInfo, model);
    socket.addListener(SC_PLAYER_BASE_DATA_END, this.onLoginDone, this);
    socket.addListener(SC_PLAYER_ATTR, this.onAttributeChanges, this);
    socket.addListener(SC_STR_PLAYER_ATTR, this.onAttributeChanges, this);
    socket.addListener(SC_OTHER_PLAYER, this.onOtherPlayer, this);
    socket.addListener(SC_PLAYER_LEVEL_UP, this.onLevelUp, this);
    this.keep(
      SC_IOS_RECHARGE_LEVEL,
      ({ level }) => (GameGlobal.settings.roleLevel = level),
      MessageConst.IOS_RECHARGE_LEVEL_CHANGE,
    );
    socket.addListener(SC_AUTO_WINDOW, model.applyFirstChargeNotice, model);
    socket.addListener(SC_UPWINDOWGIFT_AUTO, this.onSpecialGift, this);
    // The reply is passed on without being stored here, whereas the player's own likes, below, go
    // into the model.
    socket.addListener(
      SC_UPVOTE_BACK,
      like => messager.dispatch(MessageConst.PLAYER_LIKE_UPDATE, like),
      this,
    );
    socket.addListener(SC_PLAYER_SPECIA_BACK, this.onRoleCard, this);
    this.keep(SC_UPVOTE_SELF, info => this.model.applyLikeInfo(info), MessageConst.SELF_LIKE_UPDATE);
  }

  // ---- the own role

  /** Also after every reconnect. */
  private onLoginDone(): void {
    GameGlobal.socket.send(CS_ENTER_GAME_SUCCESS, {});
    this.model.reportRole('loginComplete');
    GameGlobal.director.run(SceneConst.SCENE_ID.MAIN);
    // From here on a lost connection counts as an interruption; before it, `onConnectionLost`
    // records nothing.
    game().inGame = true;
    game().reconnectOnLoss = true;
    const { interruption } = this;
    // Cleared before the rest runs, so a new loss gets a record of its own instead of joining the
    // one being ended.
    this.interruption = null;
    interruption?.end();
    game().isInDoubt = false;
    standWhereOthersSeeYou(interruption?.places);
    // Without an interruption, `looksAway` is undefined and this passes true. After one it passes
    // false if `looksAway` was set, and true otherwise.
    battleCtrl().onReturn(!interruption?.looksAway);
  }

  private onConnectionLost(): void {
    // `??=` keeps the record made at the first sign of loss; later events before the next login do
    // not replace it.
    if (game().inGame) this.interruption ??= new Interruption();
  }

  private onAttributeChanges({ reason, changes }: Changes): void {
    for (const { id, value } of changes) {
      // Must come before the change is applied, because the gain is worked out from the value the
      // model still holds. The other way round it would come to 0.
      if (PICKUPS.includes(reason)) this.tellPickup(id, Number(value));
      applyPropertyChange(id, value);
    }
  }

  private tellPickup(property: number, value: number): void {
    const fields = this.model as unknown as Partial<Record<string, number>>;
    // A field at 100 with a change to 130 is told as 30. Where no field or value is found, 0
    // stands in and the whole new value is told.
    const before = fields[Util.propertyField(property) ?? ''] ?? 0;
    const item = PlayerConst.propertyItemId(property);
    GameGlobal.messager.dispatch(MessageConst.GET_PACKET_GOLD, item, value - before);
  }

  private onLevelUp(record: Replies[typeof SC_PLAYER_LEVEL_UP]): void {
    // The model learns the level first, so listeners to both messages below can read it there.
    this.model.onLevelChanged(record);
    GameGlobal.messager.dispatch(MessageConst.PLAYER_DATA_CHANGE, PlayerConst.PROPERTY.PRO_PLAYER_LEV);
    GameGlobal.messager.dispatch(MessageConst.PLAYER_LEVEL_CHANGE);
  }

  private onSpecialGift({ giftId }: Replies[typeof SC_UPWINDOWGIFT_AUTO]): void {
    this.model.specialGiftId = giftId;
    // A gift id of 0 is stored like any other, replacing the last one, but is not announced.
    if (giftId) GameGlobal.messager.dispatch(MessageConst.AUTO_SPECIAL_GIFT);
  }

  claimShareReward(): void {
    GameGlobal.socket.send(CS_GET_SHARE_REWARD, { reward_id: 0 });
  }

  // ---- likes and role cards; `sid` is the role's server

  fetchRoleCard(rid: number, sid: number): void {
    GameGlobal.socket.send(CS_PLAYER_SPECIAL_INFO, { rid, sid });
  }

  likeRole(rid: number, sid: number): void {
    GameGlobal.socket.send(CS_SEND_UPVOTE, { rid, sid });
  }

  private onRoleCard(card: Replies[typeof SC_PLAYER_SPECIA_BACK]): void {
    // Stored before it is told, so a listener may use either the model or the card it is handed.
    this.model.storeRoleCard(card);
    GameGlobal.messager.dispatch(MessageConst.PLAYER_SPECIA_UPDATE, card);
  }

  // ---- profiles

  /**
   * What is known of a player, if anything. On demand the server is asked for what is missing or no longer fresh; the
   * answer comes with `PLAYER_CACHE_DATA_CHANGE`.
   */
  getOtherPlayer(playerId: number, server = 0, request = false): OtherPlayerData | undefined {
    // The own role is answered from the live models, with no request and no freshness check.
    if (playerId === this.model.roleId) return this.getOwnProfile();
    const profile = this.profiles.get(playerId);
    // True both for a player not met yet and for a profile that has gone stale. Without `request`
    // nothing is sent in either case.
    if (request && !profile?.isFresh()) {
      // Server 0 means that the caller named none, so the server of the current login is used.
      const serverId = server || (login().getServerId() ?? 0);
      GameGlobal.socket.send(CS_LOOK_OTHER_PLAYER, { playerId, serverId });
    }
    // This is what was known before the request: perhaps a stale profile, perhaps undefined.
    // Callers have to read again once the answer is in.
    return profile;
  }

  private onOtherPlayer({ profile }: Replies[typeof SC_OTHER_PLAYER]): void {
    // A reply about the own role is not stored, yet both messages below still go out for it.
    if (profile.roleId !== this.model.roleId) {
      // Each reply makes a new object, so a profile handed out earlier does not change under its
      // holder.
      const data = new OtherPlayerData();
      data.fillFromReply(profile);
      this.profiles.set(profile.roleId, data);
    }
    // The first message carries just the role id, for those who read the stored profile; the
    // second carries the reply itself.
    GameGlobal.messager.dispatch(MessageConst.PLAYER_CACHE_DATA_CHANGE, profile.roleId);
    GameGlobal.messager.dispatch(MessageConst.GET_PLAYER_INFO, profile);
  }

  /** Remembers how a player is called. Sex and level 0 are not known; the alias begins with the player's server. */
  cacheRoleName(role: number, name: string, sex = 0, level = 0, alias?: string): KnownRole | OtherPlayerData {
    // Nothing is stored for the own role. This branch is why the return type has two members.
    if (role === this.model.roleId) return this.getOwnProfile();
    const known = this.names.get(role);
    // Name and alias are taken from this call, while sex and level fall back to what was known:
    // level 0 after an earlier 80 leaves 80, and 81 replaces it.
    const entry = {
      name,
      alisName: alias ? shortAlias(alias) : this.aliasOf(name),
      sex: sex || (known?.sex ?? 0),
      level: level || (known?.level ?? 0),
    };
    if (known) return filled(known, entry);
    this.names.set(role, entry);
    return entry;
  }

  private aliasOf(name: string): string {
    // Without an alias the player is taken to be from our own server. On server 10008, `青禾`
    // becomes `S8.青禾`; with no server id the number is 0.
    const server = login().getServerId() ?? 0;
    return ALIAS_MARK + (server % REGION) + ALIAS_SEPARATOR + name;
  }

  /** Made anew at each call. */
  getOwnProfile(): OtherPlayerData {
    const { model } = this;
    const team = heroes();
    const { ownUnion, ownPosition } = union();
    const { roleId, sex, roleName, level, vipLevel, figureKind, figureClass } = model;
    // Gathers the own role from several features into the shape used for other players, so callers
    // of `getOtherPlayer` need not tell them apart. Outside a union the position is given as 0,
    // and gods and guard monsters are limited to owned ones.
    const profile = filled(new OtherPlayerData(), {
      roleId,
      sex,
      roleName,
      level,
      vipLevel,
      figureKind,
      figureClass,
      power: model.profileValue,
      unionName: ownUnion.name,
      unionPosition: ownUnion.id > 0 ? ownPosition : 0,
      arenaRank: arena().arenaRank,
      towerRecord: String(carbon().ownTowerRecord),
      universeState: carbon().universeState,

      heroes: team.lineupHeroMap,
      equipment: team.wornEquipment,
      artifacts: team.artifacts,
      fateStars: team.fateStars,
      talismans: team.wornTalismans,
      mounts: team.mounts,
      souls: team.xianHun,
      modelPair: [team.chModelId, team.bkModelId],
      faceModelId: team.faceModelId,
      lookPartId: team.lookPartId,
      relics: Object.values(team.relicById),
      gods: team.gods.filter(({ owned }) => owned),
      guardMonsters: team.guardMonsters.filter(({ owned }) => owned),
      activeIds: ConfigUtil.activeListsByType()
        .flat()
        .filter(({ active }) => active)
        .map(({ id }) => id),
    });
    // These two take no arguments and so have to follow the filling above, which gives the profile
    // its heroes, equipment and artifacts.
    profile.dressHeroes();
    profile.buildArtifactSummary();
    return profile;
  }
}

/** Other regions count their servers on from ours. */
function shortAlias(alias: string): string {
  // The first separator ends the server number, so further dots in the name are left as they are.
  const end = alias.indexOf(ALIAS_SEPARATOR);
  const server = Number(alias.slice(ALIAS_MARK.length, end));
  // An alias that does not start with the mark, has no separator, or has no number other than 0
  // between them is returned unchanged.
  if (!alias.startsWith(ALIAS_MARK) || end < 0 || !server) return alias;
  // `S10008.青禾` gives 10008, then 8, and so `S8.青禾`. The slice starts at the separator and brings
  // it along.
  return ALIAS_MARK + (server % REGION) + alias.slice(end);
}
