/**
 * Stands in for the publisher's app when the game runs in a browser against the local server: connects the bridge and
 * answers what the game asks of an app. `user=NAME` in the page's address chooses the account (an empty name asks for
 * it), `package=KEY` the app's package, `pictures` lets the app bring its own background and logo, and with `quiet` no window
 * opens by itself.
 */
import type { GameSettings, HostPage, SdkFunctions } from '#core/HostPage';
import type { AppBridge, AppCommands, BridgedPage, GameCommands } from './AppBridge.ts';
import { addressOf } from './addressOf.ts';
import { ask, toast } from './app/dialogs.ts';
import type { Orders, PayRecord, Questions } from './services.ts';

const page: BridgedPage = globalThis as HostPage;
const settings = page._game_const_ as GameSettings;
const sdk = page._base_func_ as Required<SdkFunctions>;

settings.isQuiet = sdk.getQuery('quiet') !== undefined;

// ---- the publisher's services

type Answer<Type> = Promise<Type | undefined>;

function question<Name extends keyof Questions>(
  name: Name,
  asked: Questions[Name]['ask'],
): Answer<Questions[Name]['answer']> {
  return new Promise(done =>
    sdk.loadJson(addressOf(settings.apiUrl, name, asked), undefined, done as () => void),
  );
}

function order<Name extends keyof Orders>(
  name: Name,
  asked: Orders[Name]['ask'],
): Answer<Orders[Name]['answer']> {
  return new Promise(done => sdk.loadJson(settings.apiUrl + name, asked, done as () => void));
}

// ---- the account

/** Where a device remembers its account. */
const ACCOUNT = 'appAccount';

/** Names that the publisher takes. */
const NAME = /^\P{C}{1,64}$/u;

/** Browsers may forbid storage, have no room or damage what is there: the next visit is then that of a new device. */
function remembered(): string | null {
  try {
    const name = localStorage.getItem(ACCOUNT);
    return name && NAME.test(name) ? name : null;
  } catch {
    return null;
  }
}

function remember(name: string): void {
  try {
    localStorage.setItem(ACCOUNT, name);
  } catch {}
}

/** `null` for a new device, which gets an account of its own; empty when the player has to name one. */
let account = sdk.getQuery('user') ?? remembered();

async function login(): Promise<void> {
  if (account === '') {
    const text = '请输入账号，没有的话会为你创建';
    // Whoever has played on without naming one has never read what his account is called.
    const proposal = remembered() ?? '';
    const name = await ask({ title: '账号登录', text, prompt: '账号', proposal, yes: '登录', no: '取消' });
    if (!name) return;
    account = name;
  }
  const result = await order('login', account === null ? {} : { userId: account });
  if (!result) {
    toast('登录失败，请稍后再试');
    return;
  }
  account = result.userId;
  remember(account);
  tell('loginResult', result);
}

function logout(): void {
  Object.assign(settings, { userId: '', token: '', sign: '' });
  account = '';
}

/** The debug platform has an account box in the place of the app's login, so its accounts are signed here. */
function signDebugAccounts(): void {
  const { getServerList } = sdk;
  sdk.getServerList = async (userId, done) => {
    if (settings.debug) settings.sign = (await order('login', { userId }))?.token;
    getServerList(userId, done);
  };
}

// ---- the bridge

let hear: (message: string) => void = () => {};

function tell<Name extends keyof GameCommands>(command: Name, payload: GameCommands[Name]): void {
  hear(JSON.stringify({ command, payload: typeof payload === 'string' ? payload : JSON.stringify(payload) }));
}

async function sendPicture(command: 'background' | 'logo'): Promise<void> {
  if (sdk.getQuery('pictures') === undefined) return tell(command, '');
  const file = await (await fetch(`app/${command}.webp`)).blob();
  const reader = new FileReader();
  reader.onload = () => tell(command, reader.result as string);
  reader.readAsDataURL(file);
}

async function pay(record: PayRecord): Promise<void> {
  const wanted = await ask({ title: record.name, text: `支付 ${record.money} 元`, yes: '支付', no: '取消' });
  if (wanted !== null && !(await order('pay', record))?.paid) toast('支付失败');
  tell('payClosed', '');
}

const answers: { [Name in keyof AppCommands]: (payload: string) => unknown } = {
  getPackageInfo: () =>
    tell('packageInfo', { channelId: 'local', packageKey: sdk.getQuery('package') ?? 'local' }),
  getBackground: () => sendPicture('background'),
  getLogo: () => sendPicture('logo'),
  login,
  pay: payload => pay(JSON.parse(payload)),
  payResult: payload => toast(JSON.parse(payload).result ? '支付成功' : '支付失败'),
  reportRole: payload => console.info('role', payload),
  loginScreenReady: () => {},
  notifyGameReady: () => {},
  notifyRestart: () => {},
  copyText: text => navigator.clipboard.writeText(text).then(() => toast('已复制')),
  reportError: report => order('error', { report }),
  onScriptTimeout: () => toast('网络较慢，请耐心等待'),
};

const bridge: AppBridge = {
  registerHandler(_name, handler) {
    hear = handler;
  },
  // Real apps answer later, too.
  callHandler: (_name, command, payload) =>
    setTimeout(() => answers[command as keyof AppCommands]?.(payload)),
};

// ---- what apps add to the SDK

async function showDocument(title: string, file: string): Promise<void> {
  const { data } = await (await fetch(`static/text/${file}.json`)).json();
  const text = data.map((entry: { content: string }) => entry.content).join('\n\n');
  await ask({ title, text, yes: '我知道了' });
}

Object.assign(sdk, {
  logout,
  checkVersion: (server, done) => question('version', { server: String(server) }).then(done),
  showAgreement: () => showDocument('用户协议', 'agreement_quick'),
  showPrivacy: () => showDocument('隐私政策', 'privacy_quick'),
  // The player pastes the number of the group where he likes.
  onIdTap: digits => sdk.copyText(digits),
  async share(_title, _text, _picture, done) {
    const answer = await ask({ title: '分享', text: '把游戏分享给好友？', yes: '分享', no: '取消' });
    if (answer !== null) done();
  },
  async openSideBar() {
    const text = '从侧边栏进入游戏，可领取每日奖励';
    const answer = await ask({ title: '侧边栏', text, yes: '进入游戏', no: '取消' });
    if (answer !== null) settings.fromSidebar = true;
  },
} satisfies SdkFunctions);

signDebugAccounts();
page.connectApp?.(bridge);
