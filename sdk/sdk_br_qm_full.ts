/** The second host script: fits the game to the native app around the web view, and sets what holds in that app. */
import type { GameSettings, HostPage, RoleReport, SdkFunctions } from '#core/HostPage';
import type {
  AppBridge,
  AppCommands,
  AppMessage,
  BridgedPage,
  PackageInfo,
  RoleRecord,
} from './AppBridge.ts';
import { addressOf } from './addressOf.ts';
import type { LoginAnswer, PayRecord, ReviewAnswer } from './services.ts';

const page: BridgedPage = globalThis as HostPage;
const settings = page._game_const_ as GameSettings;
const sdk = page._base_func_ as SdkFunctions;

// ---- the bridge

let app: AppBridge | undefined;

/** What is said before the app has connected is lost. */
function send(command: string, payload = ''): void {
  app?.callHandler('gameCommand', command, payload);
}

function tell<Name extends keyof AppCommands>(command: Name, payload: AppCommands[Name]): void {
  send(command, typeof payload === 'string' ? payload : JSON.stringify(payload));
}

page._app_command_ = { send };

page.connectApp = bridge => {
  app = bridge;
  bridge.registerHandler('appMessage', text => {
    const message = recordOf<AppMessage>(text);
    if (message) receive(String(message.command), String(message.payload ?? ''));
  });
  tell('getPackageInfo', '');
  tell('getBackground', '');
  tell('getLogo', '');
};

function receive(command: string, payload: string): void {
  if (command === 'packageInfo') takePackageInfo(payload);
  else if (command === 'loginResult') takeLogin(payload);
  else if (command === 'background') settings.backgroundUrl = payload || undefined;
  else if (command === 'logo') settings.logoUrl = payload || undefined;
  else if (command === 'payClosed') payClosed();
}

page._game_command_ = { receive };

page.loginScreenReady = () => tell('loginScreenReady', '');

/** `undefined` for a text that is no JSON. */
function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

function recordOf<Data>(text: string): Partial<Data> | undefined {
  const value = parsed(text);
  return typeof value === 'object' && value !== null ? value : undefined;
}

// ---- the app's package, and whether it is under review

function takePackageInfo(payload: string): void {
  if (parsed(payload) === undefined) return;
  const info = recordOf<PackageInfo>(payload);
  if (info) {
    settings.channelId = String(info.channelId ?? '');
    settings.packageKey = String(info.packageKey ?? '');
    if (info.device === 'pad') settings.deviceType = 'pad';
  }
  sdk.checkReview?.();
}

/** The login waits for the answer, so that a reviewer never sees the unrestricted game. Without one it goes on. */
function checkReview(done?: () => void): void {
  settings.holdLogin = true;
  sdk.request?.(addressOf(settings.gameUrl, 'review', {}), undefined, answer => {
    settings.holdLogin = false;
    console.log('review', JSON.stringify(answer));
    const { list } = (answer ?? {}) as Partial<ReviewAnswer>;
    const { packageKey = '' } = settings;
    // An app without a key is on no list, not even on an empty one.
    if (list !== undefined) {
      settings.restricted = packageKey !== '' && String(list).split(',').includes(packageKey);
    }
    done?.();
  });
}

// ---- the account

/** The app shows its own login, which may take as long as the player likes. */
function login(done: NonNullable<SdkFunctions['loginCallback']>): void {
  sdk.loginCallback = done;
  const { userId, token, loginTime: time } = settings;
  if (userId) done({ userId, token, time });
  else tell('login', '');
}

function takeLogin(payload: string): void {
  const result = recordOf<LoginAnswer>(payload);
  if (!result) return;
  const { token = '', time = 0 } = result;
  const userId = String(result.userId ?? '');
  Object.assign(settings, { userId, token, sign: token, loginTime: time });
  sdk.loginCallback?.({ userId, token, time: Math.trunc(Number(time)) || 0 });
}

// ---- money and roles

let payClosed = () => {};

const pay: SdkFunctions['pay'] = (order, closed) => {
  payClosed = closed;
  const { itemCfg } = order;
  const role = String(order.roleId ?? '');
  const params = order.params ?? '';
  const record: PayRecord = {
    uid: role,
    role_id: role,
    money: order.money || itemCfg?.price || 0,
    item_id: String(order.itemId ?? ''),
    params,
    name: order.name || itemCfg?.name || '',
    desc: order.desc || itemCfg?.name || '',
    order_id: params,
  };
  tell('pay', record);
  return true;
};

/** Times above are in milliseconds. */
const LAST_SECOND = 10_000_000_000;

/** What a report leaves out is empty for a name, and 0 for a number: it comes from a role just created. */
function roleRecord(role: RoleReport, type: number): RoleRecord {
  const { createTime = 0 } = role;
  return {
    type,
    server_id: String(role.serverId ?? ''),
    server_name: role.serverName ?? '',
    role_name: role.roleName ?? '',
    role_id: String(role.roleId ?? ''),
    level: String(role.level ?? 0),
    balance: String(role.balance ?? 0),
    vip: String(role.vipLevel ?? 0),
    party: role.guildName ?? '',
    party_id: String(role.guildId ?? 0),
    create_time: String(createTime > LAST_SECOND ? Math.floor(createTime / 1000) : createTime),
  };
}

// ---- the SDK as this app has it

Object.assign(sdk, {
  trim: text => text,
  checkReview,
  login,
  pay,
  payResult: ({ result = 0, money = 0 }) => tell('payResult', { result, money }),
  submitRoleInfo: (role, type) => tell('reportRole', roleRecord(role, type)),
  getShareImage: () => `${settings.staticImage}logo_png`,
  notifyGameReady: () => tell('notifyGameReady', ''),
  notifyRestart: () => tell('notifyRestart', 'game'),
  copyText: text => tell('copyText', text),
  reportError: report => tell('reportError', report),
  onScriptTimeout: address => tell('onScriptTimeout', address),
} satisfies SdkFunctions);

Object.assign(settings, {
  platform: 'br_qm',
  apiUrl: 'api/',
  // Where the list of packages under review lies.
  gameUrl: 'api/',
  resRoot: 'res/',
  assetBaseUrl: 'res/',
  restricted: false,
  appMode: true,
  versionCheck: true,
  showExtraEntries: true,
} satisfies GameSettings);

sdk.initSdk?.();
