/** The player's own role: who it is, and what it has of every currency. */
import { BaseModel } from '#core/base/BaseModel';
import { MessageConst } from '#core/const/MessageConst';
import {
  activities,
  carbon,
  common,
  game,
  heroes,
  house,
  houseCtrl,
  items,
  login,
  shop,
  union,
} from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { RoleReport } from '#core/HostPage';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { deviceStorage } from '#core/utils/deviceStorage';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { LogUtil } from '#core/utils/LogUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import { BuildConst } from '#data/const/BuildConst';
import { PARAMETER } from '#data/const/parameters';
import type { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Milliseconds } from '#data/const/time';
import type { Replies } from '#data/messages/Messages';
import type { RowOf } from '#data/tables/Tables';
import { clock, type Image, type Label } from '#engine';
import type { PlayerCtrl } from '../ctrl/PlayerCtrl.ts';
import type { HeroAnim } from '../view/hero/HeroAnim.ts';
import { dayText, localKey, PENDING } from './player/localKey.ts';

type RoleInfo = Replies[typeof ServerConst.MESSAGE_ID.SC_PLAYER_BASE_DATA];
type LevelUp = Replies[typeof ServerConst.MESSAGE_ID.SC_PLAYER_LEVEL_UP];
type LikeInfo = Replies[typeof ServerConst.MESSAGE_ID.SC_UPVOTE_SELF];
type Offers = Replies[typeof ServerConst.MESSAGE_ID.SC_AUTO_WINDOW];
/** What a role looks like, and how many like it. */
export type RoleCard = Replies[typeof ServerConst.MESSAGE_ID.SC_PLAYER_SPECIA_BACK];

const { FEATURE_ID } = SystemConst;

/** Stamina that one fight in the clouds takes. */
const CLOUD_STAMINA = 25;
/** Milliseconds until what was asked for is asked for again. */
const PATIENCE = 10_000;

/** By kind and class; their figures show the player wherever no other look is worn. */
const FIGURES: readonly (readonly number[])[] = [
  [52011, 52021, 52031, 52041],
  [52111, 52121, 52131, 52141],
];

/** Where it is shown who somebody is. */
interface RoleParts {
  /** Above the head. */
  readonly title?: Image | null | undefined;
  /** On the card. */
  readonly halo?: Image | null | undefined;
  readonly figure?: HeroAnim | null | undefined;
  readonly likes?: Label | null | undefined;
}

const MANY_LIKES = 100_000;
const SMALL_TEXT = 20;

export interface PlayerModel extends RoleInfo {}
type Allowance = Exclude<keyof RowOf<'PRIVILEGE_FIG'>, 'id' | 'recharged' | 'brings'>;

export class PlayerModel extends BaseModel<PlayerCtrl> {
  /** The role as the server told it last; without it the player owns nothing. */
  roleInfo: RoleInfo | null = null;
  resource1018Cap = 0;
  chargeListIds: number[] = [];

  /** Milliseconds. */
  shareClaimTime: Milliseconds = 0;
  /** Whether offers open by themselves; the top bar sets both back once they have. */
  showExtraEntries = 0;
  firstChargeNotice = 0;
  /** The gift that was offered last. */
  specialGiftId = 0;

  likeCount = 0;
  /** How often the player may still like others today. */
  likeTimes = 0;
  /** By role id. */
  readonly roleCards: Partial<Record<number, Partial<RoleCard>>> = {};
  /** The heroes are on their way across the battle screen. */
  idleMapMoving = false;

  override init(): void {
    this.roleId = 0;
    this.roleName = '';
    this.level = 0;
    this.vipLevel = 0;
    this.unionId = 0;
    this.figureKind = 1;
    this.figureClass = 0;
    this.purchasedChargeIds = [];
  }

  fillFromRoleInfo(info: RoleInfo): void {
    this.roleInfo = info;
    Object.assign(this, info);
    this.figureKind = info.figureKind || 1;
    this.resource1018Cap = ConfigUtil.getParam(PARAMETER.MOST_STAMINA, 0);
    this.roleCards[info.roleId] = { ...this.roleCards[info.roleId], rid: info.roleId };
    this.clearNotices();
    GameGlobal.settings.roleKey = info.roleId;
    // The player may have gone on in another page, and comes back to this one.
    LocalDataUtil.read();

    const { lookState } = heroes();
    if (lookState) heroes().setLookState(lookState);
  }

  /** Who has played on this device today has seen the notices; they show again the next day. */
  private clearNotices(): void {
    const role = `${this.roleName}${game().daysSinceOpen}`;
    const last = deviceStorage.get(localKey.lastRole);
    if (!last || last === role) {
      for (const model of [house(), carbon(), shop()]) model.clearNotices();
    }
    deviceStorage.set(localKey.lastRole, role);
  }

  onLevelChanged({ level, maxExp }: LevelUp): void {
    this.level = level;
    this.maxExp = maxExp;
    const { messager } = GameGlobal;

    // The level decides on the bosses that can be fought.
    if (carbon().bossRecords) messager.dispatch(MessageConst.BOSS_BATTLE_DATA_CHANGE);
    this.reportRole('playerLevelUp');
    activities().firePopupOnProgress(ActivityConst.UNLOCK_RULE.HERO_LEVEL, level);
  }

  // ---- what the player owns

  /** Of any item: nearly every price and counter of the game is compared with it. */
  getResourceAmount(item: number): number {
    return this.roleInfo ? items().getItemCount(item) : 0;
  }

  hasCloudNotice(): boolean {
    return this.resource1018 >= CLOUD_STAMINA && common().isSystemOpen(FEATURE_ID.NORTHERN_EXPEDITION);
  }

  // ---- who the player is

  /** The publisher's statistics are no reason to stop the game, whatever becomes of them. */
  reportRole(event: 'loginComplete' | 'playerLevelUp'): void {
    try {
      GameGlobal.callSdk(event, this.buildRoleReport());
    } catch (error) {
      LogUtil.warn('PlayerModel', event, error);
    }
  }

  buildRoleReport(): RoleReport {
    const { roleId, roleName, level, vipLevel } = this;
    const guild = union().ownUnion;
    const server = login().getSelectedServer();
    return {
      roleId,
      roleName,
      level,
      vipLevel,
      balance: this.resource1001,
      boundBalance: this.resource1003,
      ...(guild.id > 0 && { guildId: guild.id, guildName: guild.name }),
      ...(server && { serverId: server.id, serverName: server.name }),
    };
  }

  /** The player's own figure, whatever look is worn; 0 for one that the game does not have. */
  mainHeroFigureId(): number {
    return FIGURES[this.figureKind - 1]?.[this.figureClass - 1] ?? 0;
  }

  // ---- notices

  isShareRewardClaimed(): boolean {
    return Util.isToday(this.shareClaimTime);
  }

  applyFirstChargeNotice({ showExtraEntries, firstChargeNotice }: Offers): void {
    this.showExtraEntries = showExtraEntries;
    this.firstChargeNotice = firstChargeNotice;
    this.checkFirstChargeNotice();
  }

  /** The offer comes only to those who have seen something of the game. */
  checkFirstChargeNotice(): void {
    const { messager, settings } = GameGlobal;
    if (settings.restricted || this.firstChargeNotice <= 0) return;
    if (carbon().getCurrentStageId() <= ActivityConst.PROGRESS_GATE) return;
    messager.dispatch(MessageConst.AUTO_MONTH_CARD);
  }

  /** Whoever has looked at the steps of the spirit gathering hears no more of them on that day. */
  isBuildNoticeSeen(): boolean {
    return deviceStorage.get(localKey.buildNoticeDate) === dayText();
  }

  markBuildNoticeSeen(): void {
    if (deviceStorage.get(localKey.buildNoticeFlag) !== PENDING) return;
    deviceStorage.set(localKey.buildNoticeFlag, '');
    deviceStorage.set(localKey.buildNoticeDate, dayText());
  }

  /** When the steps of the spirit gathering were asked for. */
  private stepsAskedAt = Number.NEGATIVE_INFINITY;

  /** Once a day: a step of the spirit gathering can be paid for. */
  checkDailyBuildNotice(): boolean {
    const { dailyHouseList } = house();
    if (!dailyHouseList) {
      // Dots look often, and the answer is on its way.
      if (clock.now - this.stepsAskedAt < PATIENCE) return false;
      this.stepsAskedAt = clock.now;
      houseCtrl().requestDailyHouseData();
      return false;
    }
    if (this.isBuildNoticeSeen()) return false;
    if (!common().isSystemOpen(FEATURE_ID.BUILD_TECH)) return false;
    const gathering = house().findBuildingByType(BuildConst.BUILD_KIND.TECHNOLOGY)?.level ?? 0;
    const isWaiting = dailyHouseList.some(({ type, level }) => {
      const step = ConfigUtil.getRow('DONGFU_JULINGCHI_STUDY_FIG', `${type}_${level}`);
      const [price] = step?.cost ?? [];
      return price && this.resource1022 >= price[1] && gathering >= (step?.buildingLevel ?? 0);
    });
    if (isWaiting) deviceStorage.set(localKey.buildNoticeFlag, PENDING);
    return isWaiting;
  }

  /** So much of something the player's guest level allows in a day: free attempts, or further ones to buy. */
  allowance(of: Allowance): number {
    return ConfigUtil.getField('PRIVILEGE_FIG', this.vipLevel, of, 0);
  }

  // ---- likes and role cards

  applyLikeInfo({ likeCount, likeTimes }: LikeInfo): void {
    this.likeCount = likeCount;
    this.likeTimes = likeTimes;
    this.roleCards[this.roleId] = { ...this.roleCards[this.roleId], like_count: likeCount };
  }

  storeRoleCard(card: RoleCard): void {
    this.roleCards[card.rid] = card;
  }

  /** It comes with `PLAYER_SPECIA_UPDATE`, at once if it is known. */
  requestRoleCard(role: number, server: number): void {
    const card = this.roleCards[role];
    if (card) GameGlobal.messager.dispatch(MessageConst.PLAYER_SPECIA_UPDATE, card);
    else this.ctrl.fetchRoleCard(role, server);
  }

  /** `showRole` for those who work on the game elsewhere, and know the places. */
  fillRoleBadges(
    role: number,
    title?: Image | null,
    halo?: Image | null,
    figure?: HeroAnim | null,
    likes?: Label | null,
  ): void {
    this.showRole(role, { title, halo, figure, likes });
  }

  /** Shows what is known of a role in the parts that are given. */
  showRole(role: number, { figure, halo, likes, title }: RoleParts): void {
    const card = this.roleCards[role];
    if (!card) return;
    const {
      ch_model_id: titleId = 0,
      bk_model_id: haloId = 0,
      face_model_id: figureId = 0,
      like_count = 0,
    } = card;
    if (title) {
      const config = heroes().getLookConfig(titleId);
      title.visible = Boolean(config);
      if (config) {
        title.source = config.image ?? null;
        title.scaleX = config.scale ?? 1;
        title.scaleY = config.scale ?? 1;
      }
    }
    if (halo) {
      halo.visible = haloId > 0;
      if (haloId) halo.source = `title_${haloId}${ArtConst.IMAGE}`;
    }
    if (figure) {
      figure.visible = figureId > 0;
      if (figureId) figure.playFigure(figureId);
    }
    if (likes) {
      likes.text = Util.formatDecimalUnits(like_count);
      if (like_count > MANY_LIKES) likes.size = SMALL_TEXT;
    }
  }
}
