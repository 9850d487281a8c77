/** Leads the player from the login into the game, and brings lost connections back. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import type { TextKey } from '#core/const/LanguageConst';
import { LocalDataConst } from '#core/const/LocalDataConst';
import { MessageConst } from '#core/const/MessageConst';
import { SceneConst } from '#core/const/SceneConst';
import { game, gameCtrl, loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import type { LoginResult } from '#core/HostPage';
import { CONNECTION_ENDS } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { LogUtil } from '#core/utils/LogUtil';
import { ToolUtil } from '#core/utils/ToolUtil';
import { Util } from '#core/utils/Util';
import { showWork } from '#core/utils/ui/showTaken';
import { showWaitingSign } from '#core/utils/ui/showWaitingSign';
import { LoginConst } from '#data/const/LoginConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Replies } from '#data/messages/Messages';
import { clock, device, type FrameClip } from '#engine';
import type { NoticeAnswer, ServerListAnswer, VersionAnswer } from '../../../sdk/services.ts';
import type { GameModel } from '../model/GameModel.ts';
import { LoginModel } from '../model/LoginModel.ts';
import type { ServerEntry } from '../model/ServerEntry.ts';
import { readVersionAnswer, useVersion } from './login/versionAnswer.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.LOGIN]: LoginCtrl;
  }
}

const { CS_LOGIN, CS_QUERY_ROLE_LIST, CS_CREATE_ROLE, CS_SELECT_ROLE } = ServerConst.MESSAGE_ID;
const { SC_LOGIN, SC_ROLE_LIST, SC_CREATE_ROLE } = ServerConst.MESSAGE_ID;
const { LOGIN_RESULT, LOGIN_RESULT_TEXT, CREATE_RESULT, CREATE_RESULT_TEXT } = LoginConst;

/** The same login would be refused for ever. */
const STALE: readonly number[] = [LOGIN_RESULT.FAIL, LOGIN_RESULT.LOGIN_TIMEOUT];

const RECONNECT_PAUSE = 5000;
const MOST_TRIES = 10;
/** Milliseconds that the server may take to open a connection and answer the login. */
const PATIENCE = 10_000;
/** Whoever has his line back waits so long for the page to look for a newer build. */
const LONGEST_LOOK = 3000;

const NO_SERVER_LIST = '服务器列表获取失败，请检查网络。\n「确定」重试，「取消」重新登录。';
const NO_NEW_ROLES = '这里不再接纳新角色，请选择其他服务器';
const LOGIN_EXPIRED = '登录已过期，需要重新登录';
const CONNECTION_LOST = '与服务器的连接已断开';
const connectAgain = (reason: string) => `${reason}。\n「确定」重新连接，「取消」返回登录。`;
const STILL_LOST = '多次重连未能成功，请检查网络。\n「确定」返回登录，「取消」继续尝试。';
const newVersion = (version: string) => `发现新版本 ${version}。\n「确定」更新，「取消」直接进入。`;

export class LoginCtrl extends BaseCtrl<LoginModel> {
  /** Roles are created without the player, with random names. */
  autoCreateRole = false;

  private socketUrl = '';
  /** Number of the version check that counts: an impatient player may start several. */
  private lastCheck = 0;
  /** A server was accepted: lists that arrive late change nothing any more. */
  private isEntering = false;
  /** The game server has let the player in before. */
  private hadSession = false;
  /** That is in the game, or comes back to it. */
  private playedRole = 0;
  /** The server no longer believes the publisher's login. */
  private isLoginStale = false;

  private reconnectTimer = 0;
  private reconnectTries = 0;
  private connectingClip: FrameClip | null = null;
  private patienceTimer = 0;
  /** Ends the sign that the player waits for the game server. */
  private stopWaiting = () => {};
  /** The list of servers is on its way: one of them doesn't answer. */
  private isLooking = false;

  override init(): void {
    this.initModel(LoginModel);
    const { messager, socket } = GameGlobal;
    messager.addListener(MessageConst.SOCKET_OPEN, this.onOpen, this);
    for (const event of CONNECTION_ENDS) messager.addListener(event, this.onClose, this);
    socket.addListener(SC_LOGIN, this.onLoginReply, this);
    socket.addListener(SC_ROLE_LIST, this.onRoleList, this);
    socket.addListener(SC_CREATE_ROLE, this.onCreateRoleReply, this);
  }

  override onReplaced(): void {
    this.stopReconnect();
    this.endWaiting();
  }

  // ---- the account and its servers

  sdkLogin(): void {
    GameGlobal.platform.login(this.unlessReplaced(this.onSdkLogin));
  }

  private onSdkLogin(result?: LoginResult): void {
    if (!result) return;
    this.model.setLoginResult(result);
    const { userId } = this.model;
    // The rest of the result is secret.
    LogUtil.info('LoginCtrl', 'The account is', userId);
    LocalDataUtil.setGlobalValue(LocalDataConst.GLOBAL.LAST_USER, userId);
    this.fetchServerList();
  }

  fetchNotices(): void {
    GameGlobal.platform.getNoticeConfig(this.unlessReplaced(this.onNotices));
  }

  private onNotices(answer?: NoticeAnswer): void {
    this.model.setNotices(answer);
    if (answer) GameGlobal.messager.dispatch(MessageConst.GET_NOTICE_DATA);
  }

  /** The server window asks again and again, for the state of the servers. */
  fetchServerList(): void {
    if (this.isEntering) return;
    GameGlobal.platform.getServerList(this.model.userId, this.unlessReplaced(this.onServerList));
  }

  private onServerList(answer?: ServerListAnswer): void {
    if (this.isEntering) return;
    const { model } = this;
    const { viewer, messager } = GameGlobal;
    model.parseServerList(answer);
    const isChoosing = viewer.getView('SELECT_SERVER_UI');
    if (!answer || !(isChoosing || model.defaultServer)) {
      this.ask(NO_SERVER_LIST, this.fetchServerList, this.restart);
    } else if (isChoosing) messager.dispatch(MessageConst.GET_SERVER_LIST);
    else {
      const { settings } = GameGlobal;
      const { enteredServer } = settings;
      settings.enteredServer = 0;
      if (enteredServer && this.selectServer(enteredServer)) return;
      if (model.noRecentServer) this.fetchNotices();
      // New players need not choose, unless their server does not take them.
      if (model.noRecentServer && this.selectServer(model.defaultServer)) return;
      viewer.open('SELECT_SERVER_UI');
      messager.dispatch(MessageConst.GET_SERVER_LIST);
    }
  }

  /** Takes the player to the server of that number. False when the server is closed to this account. */
  selectServer(number: number): boolean {
    const { model } = this;
    model.selectedServer = number;
    const server = model.getSelectedServer();
    if (this.isMaintenance() || !server) return false;
    if (!this.admitsAccount(server)) {
      GameGlobal.tips.refuse(NO_NEW_ROLES);
      return false;
    }
    this.socketUrl = server.socketUrl;
    this.isEntering = true;
    // The player need not wait until the last choice has been tried often enough.
    this.stopReconnect();
    this.checkVersionThenConnect();
    return true;
  }

  private admitsAccount(server: ServerEntry): boolean {
    const { platform, settings } = GameGlobal;
    if (server.newRoles !== 0 || this.model.hasRoleOn(server)) return true;
    // Only testers come to a closed server.
    const isClosed = server.state === ServerConst.SERVER_STATE.CLOSE;
    return isClosed || Boolean(settings.allowFullServers) || platform.isDebug();
  }

  /** Tells the player when the chosen server is closed. Testers enter it all the same. */
  private isMaintenance(): boolean {
    const { userId, whitelistUsers, notices } = this.model;
    const isClosed = this.model.getSelectedServer()?.state === ServerConst.SERVER_STATE.CLOSE;
    if (!isClosed || GameGlobal.platform.isDebug() || whitelistUsers.includes(userId)) return false;
    this.stopReconnect();
    const notice = notices[0]?.closeNotice;
    const text = getText('LOGIN_SERVER_MAINTAIN');
    // Whoever is in the game can do nothing there any more.
    const leave = this.hadSession ? this.restart.bind(this) : null;
    GameGlobal.viewer.open('ALERT_UI', notice?.length ? notice : text, leave, leave);
    return true;
  }

  // ---- the client's version

  checkVersionThenConnect(): void {
    const { platform, settings } = GameGlobal;
    if (this.isLoginStale) {
      this.renewLogin();
      return;
    }
    if (!settings.versionCheck || !GameGlobal.hasSdkFunction('checkVersion')) {
      this.connect();
      return;
    }
    const check = ++this.lastCheck;
    const onAnswer = this.unlessReplaced((answer?: VersionAnswer | string) => {
      if (check === this.lastCheck) this.onVersionCheck(answer);
    });
    // A new player is on his way without a tap, and may tap meanwhile.
    this.beginWaiting();
    platform.versionCheck(this.model.selectedServer, onAnswer);
  }

  /** Failing publishers may say nothing at all. The app's own dialog may take longer, and its answer counts all the same. */
  private renewLogin(): void {
    clock.cancel(this.patienceTimer);
    this.patienceTimer = clock.after(PATIENCE, this.askToRenew, this);
    GameGlobal.platform.login(this.unlessReplaced(this.onLoginRenewed));
  }

  private askToRenew(): void {
    this.ask(connectAgain(LOGIN_EXPIRED), this.checkVersionThenConnect, this.restart);
  }

  private onLoginRenewed(result?: LoginResult): void {
    if (!this.isLoginStale) return;
    clock.cancel(this.patienceTimer);
    if (!result) {
      this.askToRenew();
      return;
    }
    GameGlobal.viewer.close('ALERT_UI', true);
    // What is open belongs to the account of before.
    if (this.hadSession && result.userId && String(result.userId) !== String(this.model.userId)) {
      this.restart();
      return;
    }
    this.isLoginStale = false;
    this.model.setLoginResult(result);
    this.checkVersionThenConnect();
  }

  /** The publisher is asked for another one, also after a restart. */
  private dropLogin(): void {
    this.isLoginStale = true;
    Object.assign(GameGlobal.settings, { userId: '', token: '', sign: '' });
  }

  private onVersionCheck(answer?: VersionAnswer | string): void {
    const { settings } = GameGlobal;
    const { version, threshold, battleLog, resRoot } = readVersionAnswer(answer);
    if (threshold) settings.versionThreshold = threshold;
    ToolUtil.battleLogSwitch = Number(battleLog) === 1;
    if (version && resRoot) useVersion(version, resRoot);
    else if (version && this.isNewerVersion(settings.version ?? '', version)) {
      this.endWaiting();
      this.ask(newVersion(version), this.restart, this.connect);
      return;
    }
    this.connect();
  }

  private isNewerVersion(current: string, candidate: string): boolean {
    const old = current.split('.').map(Number);
    const different = candidate.split('.').map((part, i) => Number(part) - (old[i] ?? 0));
    return (different.find(difference => difference !== 0) ?? 0) > 0;
  }

  // ---- the login to the game server

  private connect(): void {
    if (this.isMaintenance()) {
      this.endWaiting();
      return;
    }
    this.expectAnswer();
    this.beginWaiting();
    GameGlobal.socket.connect(this.socketUrl);
  }

  /** A server that says nothing counts as lost, which ends in a question. */
  private expectAnswer(): void {
    clock.cancel(this.patienceTimer);
    this.patienceTimer = clock.after(PATIENCE, () => GameGlobal.socket.lose());
  }

  private beginWaiting(): void {
    const { stopWaiting } = this;
    this.stopWaiting = showWork();
    stopWaiting();
  }

  private endWaiting(): void {
    clock.cancel(this.patienceTimer);
    this.stopWaiting();
  }

  private onOpen(): void {
    LogUtil.info('LoginCtrl', 'The connection is open');
    this.game.reconnectOnLoss = false;
    this.game.kickText = '';
    this.stopReconnect();
    this.sendLogin();
  }

  private sendLogin(): void {
    if (this.isMaintenance()) return;
    const { model } = this;
    const { platform, settings, socket } = GameGlobal;
    socket.send(CS_LOGIN, {
      userId: model.userId,
      serverId: model.getServerId() ?? 0,
      pfId: String(platform.pfId ?? ''),
      // biome-ignore lint/plugin: no server has told its time yet
      timestamp: model.loginTime || Math.floor(Date.now() / 1000),
      sign: settings.sign || GameGlobal.callSdk('getQuery', 'sign') || '',
      channelId: platform.channelId,
      logServerId: 1,
      clientIp: '',
      platform: deviceKind(),
    });
  }

  private onLoginReply({ code, userId }: Replies[typeof SC_LOGIN]): void {
    clock.cancel(this.patienceTimer);
    if (code === LOGIN_RESULT.SUCC) {
      this.hadSession = true;
      this.model.roleId = userId;
      this.requestRoleList();
      gameCtrl().sendHeartbeat();
      return;
    }
    this.endWaiting();
    if (STALE.includes(code)) this.dropLogin();
    const texts: Partial<Record<number, TextKey>> = LOGIN_RESULT_TEXT;
    const reason = getText(texts[code] ?? 'LOGIN_FAIL');
    // The windows of a session that has ended lead nowhere.
    if (this.hadSession) this.ask(connectAgain(reason), this.checkVersionThenConnect, this.restart);
    else {
      this.isEntering = false;
      GameGlobal.tips.warn(reason);
    }
  }

  // ---- the role

  private requestRoleList(): void {
    GameGlobal.socket.send(CS_QUERY_ROLE_LIST, {});
  }

  /** The server also sends the list by itself, once a role has been created. */
  private onRoleList({ roles: [role] }: Replies[typeof SC_ROLE_LIST]): void {
    // Who has tapped again on a slow line is in by now: another connection would begin the way anew.
    this.lastCheck++;
    this.endWaiting();
    if (!role) {
      this.askForRole();
      return;
    }
    this.model.roleId = role.roleId;
    const { director } = GameGlobal;
    const isPlaying = director.currentScene?.sceneId === String(SceneConst.SCENE_ID.MAIN);
    // Nothing of another role stays, in no window and no model.
    if (isPlaying && this.playedRole && this.playedRole !== role.roleId) this.restart();
    else if (isPlaying) this.comeBack();
    else director.run(SceneConst.SCENE_ID.LOADING);
  }

  /** What the server says after an update, only its own build understands. */
  private comeBack(): void {
    const check = ++this.lastCheck;
    const enter = this.unlessReplaced(() => {
      // The line may be lost again meanwhile.
      if (check !== this.lastCheck) return;
      this.lastCheck++;
      this.endWaiting();
      this.enterGame();
    });
    this.beginWaiting();
    GameGlobal.platform.unlessOutdated(this.model.selectedServer, enter);
    clock.after(LONGEST_LOOK, enter);
  }

  private askForRole(): void {
    const { platform, settings, viewer } = GameGlobal;
    if (platform.takeOnceFlag()) return;
    if (settings.emptyRoleMode) {
      const view = this.openCreateRole();
      if (this.autoCreateRole) view?.hide();
    } else viewer.open('CREATE_DIALOG_UI', () => this.openCreateRole());
  }

  private openCreateRole() {
    return GameGlobal.viewer.open('CREATE_ROLE_6_UI');
  }

  createRole(name: string, sex: number, camp: number, zhenying: number): void {
    this.model.roleName = name;
    GameGlobal.socket.send(CS_CREATE_ROLE, { name, sex, camp, zhenying });
  }

  private onCreateRoleReply({ code }: Replies[typeof SC_CREATE_ROLE]): void {
    const { messager, settings, tips } = GameGlobal;
    console.log('The new role has its answer');
    const isCreated = code === CREATE_RESULT.SUCCESS;
    const texts: Partial<Record<number, TextKey>> = CREATE_RESULT_TEXT;
    const key = texts[code];
    if (isCreated) this.reportNewRole();
    else if (key && !settings.restricted) tips.warn(getText(key));
    messager.dispatch(MessageConst.CREATE_ROLE_RESULT, isCreated, code);
  }

  private reportNewRole(): void {
    const { model } = this;
    const { roleId, roleName } = model;
    const server = model.getSelectedServer();
    model.roleCreated = true;
    const report = server && { roleId, roleName, level: 1, serverId: server.id, serverName: server.name };
    GameGlobal.callSdk('createRoleComplete', report ?? {});
  }

  enterGame(roleId = this.model.roleId): void {
    this.playedRole = roleId;
    GameGlobal.socket.send(CS_SELECT_ROLE, { roleId });
  }

  // ---- lost connections

  private onClose(): void {
    LogUtil.info('LoginCtrl', 'The connection is lost');
    this.endWaiting();
    const { kickText, reconnectOnLoss } = this.game;
    if (!reconnectOnLoss) {
      this.ask(connectAgain(kickText || CONNECTION_LOST), this.checkVersionThenConnect, this.restart);
    } else if (!this.reconnectTimer) {
      this.game.isInDoubt = GameGlobal.socket.awaitsServer;
      this.reconnect();
    }
  }

  /** Tries at once, and again and again until a connection opens or the tries run out. */
  private reconnect(): void {
    if (this.isMaintenance()) return;
    this.reconnectTries++;
    if (this.reconnectTries > MOST_TRIES) {
      this.stopReconnect();
      // The last try may still be waiting for an answer; its end would start the next round.
      GameGlobal.socket.close();
      this.ask(STILL_LOST, this.restart, this.checkVersionThenConnect);
      return;
    }
    this.showConnecting();
    clock.cancel(this.reconnectTimer);
    this.reconnectTimer = clock.after(RECONNECT_PAUSE, this.reconnect, this);
    this.expectAnswer();
    GameGlobal.socket.reconnect();
    // A short hole ends by itself.
    if (this.reconnectTries > 1) this.lookAtServers();
  }

  /** The list is that of the login: a server that doesn't answer may have been closed meanwhile. */
  private lookAtServers(): void {
    if (this.isLooking) return;
    this.isLooking = true;
    const onAnswer = this.unlessReplaced((answer?: ServerListAnswer) => {
      this.isLooking = false;
      if (!answer) return;
      this.model.takeServers(answer);
      if (this.reconnectTimer && this.isMaintenance()) GameGlobal.socket.close();
    });
    GameGlobal.platform.getServerList(this.model.userId, onAnswer);
  }

  private stopReconnect(): void {
    clock.cancel(this.reconnectTimer);
    this.reconnectTimer = 0;
    this.reconnectTries = 0;
    this.hideConnecting();
  }

  private showConnecting(): void {
    this.connectingClip ??= showWaitingSign();
  }

  private hideConnecting(): void {
    this.connectingClip = Util.removeMovieClip(this.connectingClip);
  }

  // ---- helpers

  private get game(): GameModel {
    return game();
  }

  private restart(): void {
    GameGlobal.callSdk('beforeRestart');
    GameGlobal.platform.restart();
  }

  private ask(question: string, yes: () => void, no: () => void): void {
    this.endWaiting();
    GameGlobal.viewer.open('ALERT_UI', question, yes.bind(this), no.bind(this));
  }

  /** What is answered after a restart must not reach the new game. */
  private unlessReplaced<Answer>(handler: (answer?: Answer) => void): (answer?: Answer) => void {
    return answer => {
      if (loginCtrl() === this) handler.call(this, answer);
    };
  }
}

/** As the game server counts devices. */
function deviceKind(): number {
  if (!device.mobile) return 0;
  return device.system === 'iOS' ? 2 : 1;
}
