/** The game's one way to its host: what the host is, and whatever the game asks of it. */
import { assets } from '#engine';
import type { NoticeAnswer, ServerListAnswer, VersionAnswer } from '../../sdk/services.ts';
import { SingletonClass } from './base/SingletonClass.ts';
import { MessageConst } from './const/MessageConst.ts';
import { PlatformConst } from './const/PlatformConst.ts';
import { SceneConst } from './const/SceneConst.ts';
import { GameGlobal } from './GameGlobal.ts';
import { hostPage, type LoginResult, type PayOrder, type PayResult } from './HostPage.ts';
import { session } from './session.ts';
import { LogUtil } from './utils/LogUtil.ts';
import { ResUtil } from './utils/ResUtil.ts';
import { TextUtil } from './utils/TextUtil.ts';
import { awaited } from './utils/ui/showTaken.ts';

type Callback<Answer extends unknown[]> = ((...answer: Answer) => void) | undefined;

/** The systems of mini-game hosts on desks, which have neither a notch nor little memory. */
const DESK_SYSTEMS = ['windows', 'mac'];

/** Milliseconds. */
const LONGEST_LOGIN = 15_000;

const REFUSED_TEXT = '内容中含有敏感字词，请修改后再试';

export class GamePlatform extends SingletonClass {
  private name = '';

  init(): void {
    const { platform, autoRelease } = GameGlobal.settings;
    this.name = platform || PlatformConst.DEFAULT;
    if (autoRelease) ResUtil.setAutoRelease(true);
    if (this.isHostOnListedOs()) ResUtil.setAutoRelease(false);
    hostPage.restart = () => this.restart();
    LogUtil.info('GamePlatform', this.name);
  }

  /** Goes back to a fresh login; the code stays. Controllers of the game package are replaced by the next loading. */
  restart(): void {
    const { socket, messager, engine, director, settings } = GameGlobal;
    socket.close();
    socket.clear();
    assets.dropLoads();
    messager.clear();
    engine.initSystem();
    messager.dispatch(MessageConst.GAME_START);
    director.run(SceneConst.SCENE_ID.LOGIN);
    // Only now, since windows that leave may still write for their role, or begin something.
    settings.roleKey = undefined;
    session.end();
    GameGlobal.callSdk('notifyRestart', false);
    hostPage._page_?.reload();
  }

  /** Goes on, unless another build has been released: the page then opens that one, which enters the server by itself. */
  unlessOutdated(server: number, goOn: () => void): void {
    if (hostPage._page_) hostPage._page_.renew(server, goOn);
    else goOn();
  }

  // ---- what the host is

  /** Stays what it was at the start. */
  get platformName(): string {
    return this.name;
  }

  get pfId(): number | string | undefined {
    const ids: Record<string, number | string> = PlatformConst.PF_IDS;
    return ids[this.name] || GameGlobal.settings.pfId;
  }

  get channelId(): string {
    return GameGlobal.settings.channelId || '';
  }

  isDebug(): boolean {
    return Boolean(GameGlobal.settings.debug) && this.name === PlatformConst.DEFAULT;
  }

  isMiniGameHost(): boolean {
    return PlatformConst.MINI_GAME_HOSTS.includes(this.name) || this.isHostGroupA();
  }

  isHostGroupA(): boolean {
    return PlatformConst.HOST_GROUP_A.includes(this.name);
  }

  isHostGroupB(): boolean {
    return PlatformConst.HOST_GROUP_B.includes(this.name);
  }

  isHostOnListedOs(): boolean {
    const system = this.isMiniGameHost() && hostPage._mini_host_?.getSystemInfoSync()?.platform;
    return Boolean(system) && DESK_SYSTEMS.includes(system as string);
  }

  /** Hosts with limits of their own for paid activities and profiles. */
  hostTestA(): boolean {
    return this.isMiniGameHost();
  }

  /** Hosts with a side bar, and with buttons of their own over the game. */
  hostTestB(): boolean {
    return this.isHostGroupB();
  }

  get isRestrictedLevel(): boolean {
    const { restricted, restrictLevel = 0 } = GameGlobal.settings;
    return Boolean(restricted) && restrictLevel > 0;
  }

  /** The launch mini game opens however far the player has come. */
  get forceLaunchGame(): boolean {
    return Number(GameGlobal.settings.launchGameForce) === 1;
  }

  /** True once each time that the host sets the flag. */
  takeOnceFlag(): boolean {
    const { settings } = GameGlobal;
    const flag = Boolean(settings.onceFlag);
    if (flag) settings.onceFlag = false;
    return flag;
  }

  // ---- pictures, as addresses or resource names

  splashLogoUrl(): string | undefined {
    return GameGlobal.callSdk(this.hasHostPictures() ? 'getHostLogo' : 'getSplashLogo');
  }

  logoUrl(): string | undefined {
    return GameGlobal.callSdk(this.hasHostPictures() ? 'getHostLogo' : 'getGameLogo');
  }

  backgroundUrl(): string | undefined {
    return GameGlobal.callSdk(this.hasHostPictures() ? 'getHostBackground' : 'getBackground');
  }

  buttonImageUrl(): string | undefined {
    return GameGlobal.callSdk('buttonImageUrl');
  }

  shareImageUrl(): string {
    return GameGlobal.callSdk('getShareImage') || '';
  }

  serverListImageUrl(): string {
    return GameGlobal.callSdk('serverListImageUrl') || '';
  }

  private hasHostPictures(): boolean {
    return this.isMiniGameHost() || this.isHostGroupB();
  }

  // ---- requests; what the host does not offer is never answered

  login(callback?: Callback<[LoginResult?]>, receiver?: unknown): void {
    if (!GameGlobal.hasSdkFunction('login')) return;
    GameGlobal.callSdk('login', awaited(bound(callback, receiver), LONGEST_LOGIN));
  }

  /** Answers nothing when the list could not be had. */
  getServerList(userId: string, callback?: Callback<[ServerListAnswer?]>, receiver?: unknown): void {
    if (!userId || !GameGlobal.hasSdkFunction('getServerList')) return;
    GameGlobal.callSdk('getServerList', userId, awaited(bound(callback, receiver)));
  }

  getNoticeConfig(callback?: Callback<[NoticeAnswer?]>, receiver?: unknown): void {
    GameGlobal.callSdk('getNoticeConfig', bound(callback, receiver));
  }

  /** Some hosts answer the record as JSON text. */
  versionCheck(server: number, callback?: Callback<[(VersionAnswer | string)?]>, receiver?: unknown): void {
    if (!GameGlobal.hasSdkFunction('checkVersion')) return;
    GameGlobal.callSdk('checkVersion', server, awaited(bound(callback, receiver)));
  }

  /** Words to add to the client's own: a list or its JSON text. */
  getSensitiveWords(callback?: Callback<[unknown?]>, receiver?: unknown): void {
    GameGlobal.callSdk('getSensitive', bound(callback, receiver));
  }

  /** Calls back only when the text may be used. */
  checkText(text: string, callback?: Callback<[]>, receiver?: unknown): void {
    if (GameGlobal.hasSdkFunction('checkText')) {
      GameGlobal.callSdk('checkText', text, bound(callback, receiver));
    } else if (TextUtil.hasSensitive(text)) GameGlobal.tips.refuse(REFUSED_TEXT);
    else callback?.call(receiver);
  }

  /** False where nobody calls `closed`: the host doesn't tell when its question has closed, or asks none. */
  pay(order: PayOrder, closed: () => void): boolean {
    const { appMode, payOff } = GameGlobal.settings;
    return !(appMode && payOff) && GameGlobal.callSdk('pay', order, closed) === true;
  }

  /** Passes the server's word on a payment on to the host. */
  forwardToSdk(result: PayResult): void {
    GameGlobal.callSdk('payResult', result);
  }

  canShare(): boolean {
    const { restricted, shareOff } = GameGlobal.settings;
    return GameGlobal.hasSdkFunction('share') && !restricted && !shareOff;
  }

  /** Calls back after a share. */
  share(
    title: string,
    text: string,
    picture: string,
    callback?: Callback<unknown[]>,
    receiver?: unknown,
  ): void {
    GameGlobal.callSdk('share', title, text, picture, bound(callback, receiver));
  }

  // ---- news for the host

  reportBattleError(roleId: unknown, battleType: unknown, seed: unknown, text: unknown): void {
    GameGlobal.callSdk('reportBattleError', roleId, battleType, seed, text, GameGlobal.settings.version);
  }

  notifyGameReady(): void {
    GameGlobal.callSdk('notifyGameReady');
  }
}

function bound<Answer extends unknown[]>(
  callback: Callback<Answer>,
  receiver: unknown,
): (...answer: Answer) => void {
  return (...answer) => callback?.apply(receiver, answer);
}
