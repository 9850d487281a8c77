/** What the page around the game defines for it: the settings object and the SDK's functions. */
import type { NoticeAnswer, ServerListAnswer, VersionAnswer } from '../../sdk/services.ts';

export interface GameSettings {
  // the build
  name?: string;
  /** Three numbers with dots between them. */
  version?: string;
  vercode?: number;
  gameUrl?: string;
  apiUrl?: string;
  logo?: string;
  resPath?: string;
  staticPath?: string;
  staticImage?: string;
  isSSL?: boolean;
  isCharge?: boolean;
  isSubpackage?: boolean;
  updateFiles?: string[];
  /** Texts, schemas, themes and word lists arrive enciphered. */
  isDecrypt?: boolean;

  // the host
  /** A name of `PlatformConst.PLATFORM`. */
  platform?: string;
  pfId?: number | string;
  channelId?: string;
  /** Names the app's package in the publisher's list of packages under review. */
  packageKey?: string;
  debug?: boolean;
  /** The client runs inside the publisher's app. */
  appMode?: boolean;
  language?: string;
  deviceType?: string;
  screenValue?: number;
  /** A mini-game host has finished its own start. */
  hostReady?: boolean;
  /** The login scene waits while this is set. */
  holdLogin?: boolean;
  payOff?: boolean;
  shareOff?: boolean;
  fromSidebar?: boolean;

  // files
  resRoot?: string;
  keepResRoot?: boolean;
  /** Replaces `resRoot` for the version lists. */
  versionListUrl?: string;
  versionDataFile?: string;
  versionMapFile?: string;
  /** The scripts that bring the game package. */
  versionScripts?: string[];
  versionThreshold?: number;
  /** Frees pictures and animations that nothing uses when a window closes. */
  autoRelease?: boolean;
  /** On the debug platform the tables are fetched again one by one, unpacked. */
  liveTables?: boolean;
  altTextures?: boolean;
  assetBaseUrl?: string;
  /** Key of the enciphered data files; without one, that of `ResConst`. */
  configKey?: string;
  /** Key of enciphered pictures and JSON resources; without one, that of `ResConst`. */
  resourceKey?: string;

  // account and server
  userId?: string;
  /** What the publisher answered to the login; the game server checks it as the sign of the login request. */
  token?: string;
  sign?: string;
  /** Seconds. */
  loginTime?: number;
  versionCheck?: boolean;
  forcedServerId?: number;
  /** The page was loaded anew on the way into the server of that number, and goes on by itself. */
  enteredServer?: number;
  serverId?: number;
  serverName?: string;
  secureSocket?: boolean;
  allowFullServers?: boolean;
  emptyRoleMode?: boolean;
  onceFlag?: boolean;
  autoCreate?: boolean;
  createRoleArtKey?: string;
  localServer?: string | boolean;
  localList?: string | boolean;
  remoteList?: string | boolean;
  localHost?: string;
  /** The current role's id; local data is kept under it, and not at all while it is empty. */
  roleKey?: number | string;
  roleLevel?: number;

  // the socket
  protocol?: string;
  protoParam1?: unknown;
  protoParam2?: unknown;
  logMessages?: boolean;
  logRecording?: boolean;

  // login windows
  requireAgreement?: boolean;
  agreementBaseUrl?: string;
  agreementPath?: string;
  fixedAgreementUrl?: boolean;
  altLoginText?: boolean;
  noticeExtraText?: string;
  footerText?: string;
  /** An address or Base64 data. */
  logoUrl?: string;
  backgroundUrl?: string;
  contactText?: string;

  // restricted mode and what goes with it
  restricted?: boolean;
  restrictLevel?: number;
  restrictLoginFlag?: boolean;
  restrictBattleView?: boolean;
  altArt?: boolean;
  altPriceFields?: boolean;
  simpleMode?: boolean;
  hideActivities?: boolean;
  hideActEntry?: boolean;
  hideHelp?: boolean;
  hideMainButton?: boolean;
  hideMainNotice?: boolean;
  showExtraEntries?: boolean;
  skipBattleDialog?: boolean;
  /** No window opens by itself, for whoever plays by a program. */
  isQuiet?: boolean;
  battleEndFlag?: boolean;
  debugLayout?: boolean;

  // the mini game that a link starts
  launchGameForce?: number | string | boolean;
  launchGameId?: number;
  launchGameMaxLevel?: number;
  launchGameFirst?: unknown;
}

export interface LoginResult {
  userId?: string;
  token?: string;
  /** Seconds. */
  time?: number;
}

/** The role as reported to the publisher; a role just created is reported with its id, name, level and server. */
export interface RoleReport {
  roleId?: number | string;
  roleName?: string;
  level?: number;
  vipLevel?: number;
  /** Jade, and jade that is bound to the role. */
  balance?: number;
  boundBalance?: number;
  createTime?: number;
  guildId?: number;
  guildName?: string;
  serverId?: number;
  serverName?: string;
}

/** A payment, from the game server's order: what is bought and by whom. */
export interface PayOrder extends RoleReport {
  /** Row key of the charge-product table, and the row. */
  itemId?: number | string;
  itemCfg?: { price?: number; name?: string };
  /** These go before those of the row. */
  money?: number;
  name?: string;
  desc?: string;
  /** The order's number, by which the publisher tells the game server that it was paid. */
  params?: string;
}

export interface PayResult {
  /** 1 when it was paid. */
  result?: number;
  money?: number;
}

/** Requests that fail answer nothing. */
type Done<Answer = unknown> = (answer?: Answer) => void;

/** Every function may be missing; `GameGlobal.callSdk` then does nothing. */
export interface SdkFunctions {
  // requests; without data, `done` takes its place
  request?(address: string, data: unknown, done?: Done): void;
  loadJson?(address: string, data: unknown, done?: Done): void;
  loadScriptFile?(address: string, done: () => void): void;
  getQuery?(name: string): string | undefined;
  trim?(text: string): string;
  signPath?(path: string): string;

  // the login road
  initSdk?(): void;
  checkReview?(done?: () => void): void;
  login?(done: Done<LoginResult>): void;
  loginCallback?: Done<LoginResult>;
  /** Forgets the account, so that the next login may take another one. */
  logout?(): void;
  getServerList?(userId: string, done: Done<ServerListAnswer>): void;
  getNoticeConfig?(done: Done<NoticeAnswer>): void;
  getSensitive?(done: Done): void;
  checkVersion?(server: number, done: Done<VersionAnswer | string>): void;
  checkText?(text: string, done: () => void): void;
  beforeRestart?(): void;
  notifyRestart?(flag: boolean): void;
  notifyGameReady?(): void;
  showAgreement?(): void;
  showPrivacy?(): void;
  onCreateDialogOpen?(): void;
  onServerScreenShown?(): void;
  serverScreenAction?(): void;

  // pictures, as addresses
  getSplashLogo?(): string;
  getGameLogo?(): string;
  getHostLogo?(): string;
  getHostBackground?(): string;
  getBackground?(): string;
  buttonImageUrl?(): string;
  getShareImage?(): string;
  serverListImageUrl?(): string;

  // money, roles, sharing
  /** True: the host calls `closed` when the player has answered its question. */
  pay?(order: PayOrder, closed: () => void): unknown;
  payResult?(result: PayResult): void;
  submitRoleInfo?(role: RoleReport, type: number): void;
  createRoleComplete?(role: RoleReport): void;
  loginComplete?(role: RoleReport): void;
  playerLevelUp?(role: RoleReport): void;
  share?(title: string, text: string, picture: string, done: Done): void;
  joinQQGroup?(): void;
  showMovie?(): void;
  openSideBar?(): void;
  placeHostButton?(show: boolean, x: number, y: number): void;
  onIdTap?(digits: string): void;
  copyText?(text: string): void;

  // reports
  reportError?(report: string): void;
  reportBattleError?(...values: unknown[]): void;
  uploadRecord?(first: unknown, second: unknown, log: unknown): void;
  onScriptTimeout?(address: string): void;
}

/** A socket of a mini-game host. Each received message holds whole frames. */
export interface HostSocket {
  binaryType?: string;
  onOpen(listener: () => void): void;
  onMessage(listener: (message: { data: ArrayBuffer }) => void): void;
  onClose(listener: () => void): void;
  onError(listener: () => void): void;
  send(message: { data: ArrayBuffer }): void;
  close(): void;
}

/** What a mini-game host tells of the device; lengths are points of the host. */
export interface HostSystemInfo {
  platform?: string;
  screenWidth: number;
  screenHeight: number;
  statusBarHeight?: number;
  safeArea?: { top: number };
}

/** The interface of a mini-game host. */
export interface MiniGameHost {
  connectSocket(target: { url: string }): HostSocket;
  getSystemInfo(request: { success: (info: HostSystemInfo) => void }): void;
  getSystemInfoSync(): HostSystemInfo;
  /** The place of the host's own menu button over the game. */
  getMenuButtonRect?(): { top: number; height: number };
}

/** The page's own curtain before the first window, and what only the page can do. */
export interface PageScreen {
  /** Shows the bar at this share, 0 to 1; the page's own scripts bring it to one half. */
  progress(share: number): void;
  /** Tells the player what went wrong and offers to try again. */
  fail(text: string, retry: () => void): void;
  close(): void;
  /** After a restart of the game: loads the page anew if there are newer scripts than those that run. */
  reload(): void;
  /**
   * Before the game package runs, which fits only the scripts that it was built with, and before a player comes back after a
   * lost line: goes on, or loads the page anew, which then leads into the server of that number by itself.
   */
  renew(server: number, goOn: () => void): void;
}

/** The page's global names, for the game, the page's scripts and the app. */
export interface HostPage {
  /** Set by hosts that run the client as a mini game; those of the second group set the other one. */
  _mini_host_?: MiniGameHost;
  _mini_host_b_?: MiniGameHost;
  _game_const_?: GameSettings;
  _base_func_?: SdkFunctions;
  _page_?: PageScreen;
  /** Opens the game in the page's player element. */
  Main?: { open(player: HTMLElement): Promise<void> };
  /** The game package's entry, there as soon as its scripts have run. */
  MainEntry?: new () => unknown;
  /** Runs a module; one that has run does not run again. A failure is the page's business: `done` means done. */
  loadSingleScript?: (address: string, done: () => void) => void;
  /** The first window stands, with the background that the host has brought for it, if any. */
  loginScreenReady?: () => void;
  restart?: () => void;
  /** How pictures from other hosts are asked for. */
  _cross_origin_?: string;
  /** Some apps tell the page how much of its top they cover, in stage points. */
  pageHasTopInset?: boolean;
  pageTopInset?: number;
  /** What the phone covers of the page, in its pixels. */
  pageSafeArea?: { top: number; bottom: number };
}

export const hostPage = globalThis as HostPage;
