/** What the page around the game defines for it: the settings object and the SDK's functions. */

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
  sign?: string;
  /** Seconds. */
  loginTime?: number;
  versionCheck?: boolean;
  forcedServerId?: number;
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
  balance?: number;
  createTime?: number;
  guildId?: number;
  guildName?: string;
  serverId?: number;
  serverName?: string;
}

type Done<Answer = unknown> = (answer?: Answer) => void;

/** Every function may be missing; `GameGlobal.callSdk` then does nothing. */
export interface SdkFunctions {
  // requests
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
  getServerList?(userId: string, done: Done): void;
  getNoticeConfig?(done: Done): void;
  getSensitive?(done: Done): void;
  checkVersion?(server: number, done: Done): void;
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
  pay?(order: object): void;
  payResult?(result: object): void;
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
  uploadLog?(first: unknown, second: unknown, log: unknown): void;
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

/** The page's global names that the game reads. */
export interface HostPage {
  /** Set by hosts that run the client as a mini game; those of the second group set the other one. */
  _mini_host_?: MiniGameHost;
  _mini_host_b_?: MiniGameHost;
  _game_const_?: GameSettings;
  _base_func_?: SdkFunctions;
  /** How pictures from other hosts are asked for. */
  _cross_origin_?: string;
  /** Some apps tell the page how much of its top they cover, in stage points. */
  pageHasTopInset?: boolean;
  pageTopInset?: number;
}

export const hostPage = globalThis as HostPage;
