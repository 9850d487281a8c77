/** The first host script: the settings, and an SDK that does with a browser and the publisher's HTTP services alone. */
import type { GameSettings, HostPage, SdkFunctions } from '#core/HostPage';
import type { BridgedPage } from './AppBridge.ts';
import { addressOf } from './addressOf.ts';
import type { HttpClient } from './http_client.ts';
import type { Questions } from './services.ts';

/** What the build knows; it puts these values in the place of `BUILD`. */
export interface Build {
  /** The game's. */
  name: string;
  version: string;
  versionMapFile: string;
  /** `{version}` stands for the client's version. */
  gameScripts: readonly string[];
}
declare const BUILD: Build;
declare const _http_: HttpClient;

type Done = (answer?: unknown) => void;

const page: BridgedPage = globalThis as HostPage;

const settings: GameSettings = {
  name: BUILD.name,
  version: BUILD.version,
  vercode: 0,
  userId: '',
  platform: '',
  gameUrl: '',
  apiUrl: '',
  // A picture of the game itself.
  logo: 'logo_png',
  resPath: '',
  staticPath: '',
  staticImage: '',
  isSSL: false,
  isDecrypt: true,
  isCharge: true,
  isSubpackage: true,
  updateFiles: [],

  versionMapFile: BUILD.versionMapFile,
  // A page that came safely may open only safe sockets.
  secureSocket: location.protocol === 'https:',
  localHost: '127.0.0.1',
  agreementBaseUrl: '',
  agreementPath: 'static/text/',
};

/** Without data, callers give their callback in its place. */
function request(address: string, data: unknown, done?: Done): void {
  if (typeof data === 'function') _http_.request(address, undefined, data as Done);
  else _http_.request(address, data, answer => done?.(answer));
}

/** A text, such as the login page of a public network, counts as a failure. */
function loadJson(address: string, data: unknown, done?: Done): void {
  const [sent, callback] = typeof data === 'function' ? [undefined, data as Done] : [data, done];
  request(address, sent, answer => callback?.(typeof answer === 'string' ? undefined : answer));
}

/** Signs may hold a plus, which would otherwise be read as a space. */
function getQuery(name: string): string | undefined {
  return new URLSearchParams(location.search.replaceAll('+', '%2B')).get(name) ?? undefined;
}

const logo = () => (settings.logo ? `${settings.staticPath}${settings.logo}` : '');

const sdk: SdkFunctions = {
  request,
  loadJson,
  loadScriptFile: (address, done) => page.loadSingleScript?.(address, done),
  getQuery,
  trim: text => text.trim(),
  // The files lie open here.
  signPath: () => '',

  initSdk() {
    settings.debug = settings.debugLayout = Boolean(getQuery('debug'));
    settings.localList = getQuery('localList');
    settings.remoteList = getQuery('remoteList');
    settings.forcedServerId = Number(getQuery('server')) || 0;
    settings.enteredServer = Number(getQuery('enter')) || 0;
    settings.launchGameId = Number(getQuery('game')) || 0;
    // Whoever asks for a game gets it, however far the role has come.
    settings.launchGameMaxLevel = Number.MAX_SAFE_INTEGER;
    settings.vercode = Number(getQuery('vercode')) || settings.vercode || 0;
    settings.platform = getQuery('platform') || settings.platform;
    settings.channelId = getQuery('channel') ?? '';
    settings.localServer = getQuery('localServer') ?? false;

    if (!settings.isSubpackage) return;
    const suffix = settings.vercode ? `?v=${settings.vercode}` : '';
    settings.versionScripts = BUILD.gameScripts.map(
      script => script.replace('{version}', settings.version ?? '') + suffix,
    );
  },

  login: done => done({ userId: '' }),
  getServerList(userId, done) {
    if ((settings.localServer || settings.localList) && !settings.remoteList) {
      const host = settings.localHost ?? '';
      const server = { id: 9999, state: 1, name: '本地服', host, port: 443, newRoles: 1 };
      done({ servers: [server], recent: [{ 9999: '' }] });
    } else loadJson(addressOf(settings.apiUrl, 'servers', { userId }), done);
  },
  getNoticeConfig: done => loadJson(addressOf(settings.apiUrl, 'notices', {}), done),
  getSensitive: done => request(addressOf(settings.apiUrl, 'words', {}), done),
  reportBattleError(role, type, seed, text, version) {
    const error = { role, seed, type, version, text } as Questions['battle-error']['ask'];
    request(addressOf(settings.apiUrl, 'battle-error', error), undefined);
  },

  getSplashLogo: logo,
  getGameLogo: logo,

  pay() {},
  payResult({ result = 0, money = 0 }) {
    console.log('payment', JSON.stringify({ result, money }));
  },
  submitRoleInfo() {},
  createRoleComplete: role => sdk.submitRoleInfo?.(role, 1),
  loginComplete: role => sdk.submitRoleInfo?.(role, 2),
  playerLevelUp: role => sdk.submitRoleInfo?.(role, 3),
  joinQQGroup() {},
  showMovie() {},
};

page._game_const_ = settings;
page._base_func_ = sdk;
/** For hosts that bring no script of their own. */
page._game_command_ = {
  receive(command, payload) {
    if (command === 'hostReady') settings.hostReady = true;
    else if (command === 'background') settings.backgroundUrl = payload;
    else if (command === 'logo') settings.logoUrl = payload;
  },
};
