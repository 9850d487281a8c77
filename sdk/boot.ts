/** The page's own script: runs the scripts of the manifest, opens the game, and shows how far it is until it can be seen. */
import type { HostPage, PageScreen } from '#core/HostPage';
import { bring, fetchFile, LostOnLine } from '../engine/net/download.ts';
import { checksum } from './checksum.ts';
import { teachLists } from './youngMethods.ts';

/** Addresses of modules, in the order in which they run. */
export interface Manifest {
  /** The engine and what else the main package shares with the game package. */
  initial: string[];
  /** The main package. */
  game: string[];
  /** What the scripts of the game package import. */
  package: string[];
  /** The checksum of each script. */
  sums: Record<string, number>;
}

const page = globalThis as HostPage;

const find = <Found extends Element>(selector: string) => document.querySelector(selector) as Found;
const curtain = find<HTMLElement>('#curtain');
const bar = find<HTMLProgressElement>('#curtain progress');
const message = find('#curtain p');
const button = find<HTMLButtonElement>('#curtain button');

const WAITING = '正在进入…';
const OFFLINE = '网络不给力，文件没有加载成功';
const BROKEN = '游戏无法启动，请更新浏览器后重试';

/** So often the page comes anew by itself before it asks the player. */
const MOST_TRIES = 5;

/** On this way into the game. */
let wasRenewed = Boolean(page._game_const_?.enteredServer);

/** Of the scripts that run. */
let running: Manifest | undefined;

const screen: PageScreen = {
  progress(share) {
    curtain.hidden = false;
    bar.value = share;
  },
  fail(text, retry) {
    const { hidden } = curtain;
    const show = (failed: boolean) => {
      curtain.hidden = !failed && hidden;
      message.textContent = failed ? text : WAITING;
      bar.hidden = failed;
      button.hidden = !failed;
    };
    show(true);
    button.onclick = () => {
      show(false);
      retry();
    };
  },
  close() {
    curtain.hidden = true;
    // The game package comes while the player reads. What fails is asked for again when its turn comes.
    for (const [file, sum] of Object.entries(running?.sums ?? {})) {
      fetchOnce(file, sum).then(
        () => compile(file),
        () => {},
      );
    }
  },
  reload() {
    whenNewer(() => location.reload());
  },
  renew(server, goOn) {
    // Once is enough, should the publisher's servers disagree.
    if (!wasRenewed) whenNewer(() => location.replace(addressFor(String(server))), goOn);
    else {
      wasRenewed = false;
      goOn();
    }
  },
};

/** The publisher may have released another build since the page was opened. */
function whenNewer(renew: () => void, goOn?: () => void): void {
  readManifest(manifest => {
    if (manifest && JSON.stringify(manifest) !== JSON.stringify(running)) renew();
    else goOn?.();
  });
}

/** This page, on the way into a server or not. */
function addressFor(server: string | null): string {
  const address = new URL(location.href);
  if (server) address.searchParams.set('enter', server);
  else address.searchParams.delete('enter');
  return address.href;
}

function readManifest(done: (manifest?: Manifest) => void): void {
  page._base_func_?.loadJson?.(`./manifest.json?v=${Math.random()}`, undefined, answer =>
    done(answer as Manifest),
  );
}

function loadSingleScript(address: string, done: () => void): void {
  const { game = [], initial = [], package: parts = [], sums = {} } = running ?? {};
  const isFirst = initial.includes(address) || game.includes(address);
  const files = isFirst ? [address] : [address, ...parts];
  Promise.all(files.map(file => fetchOnce(file, sums[file])))
    .then(() => runScript(address))
    .then(done, () => onScriptLost(address, done));
}

/** A release may just have taken it away. */
function onScriptLost(address: string, done: () => void): void {
  const ask = () => screen.fail(OFFLINE, () => loadSingleScript(address, done));
  whenNewer(() => location.reload(), ask);
}

const fetched = new Map<string, Promise<void>>();

function fetchOnce(address: string, sum: number | undefined): Promise<void> {
  if (sum === undefined) return Promise.resolve();
  const known = fetched.get(address) ?? bring(fresh => fetchWhole(address, sum, fresh));
  fetched.set(address, known);
  known.catch(() => fetched.delete(address));
  return known;
}

/** Brings a script into the browser's cache, and throws when it is damaged, since modules run without a word. */
async function fetchWhole(address: string, sum: number, fresh: boolean): Promise<void> {
  const script = await fetchFile(address, { cache: fresh ? 'reload' : 'default' });
  if (checksum(script) !== sum) throw new Error(`${address} is damaged`);
}

/** The browser keeps the script ready to run. */
function compile(address: string): void {
  const link = document.createElement('link');
  link.rel = 'modulepreload';
  link.href = address;
  document.head.append(link);
}

/**
 * Of one without a checksum, the file comes only now. Some browsers never ask again for a module that they have lost once: each further
 * try has an address of its own, except for what other scripts import by its name.
 */
function runScript(address: string): Promise<void> {
  const isShared = running?.initial.includes(address);
  let isFirst = true;
  return bring(async () => {
    const script = document.createElement('script');
    script.type = 'module';
    script.src = isFirst || isShared ? address : `${address}?t=${Date.now()}`;
    isFirst = false;
    await new Promise((done, fail) => {
      script.onload = done;
      script.onerror = () => fail(new LostOnLine(`${address} does not come`));
      document.head.append(script);
    }).finally(() => script.remove());
  });
}

function start(): void {
  readManifest(async manifest => {
    if (!manifest) {
      screen.fail(OFFLINE, start);
      return;
    }
    running = manifest;
    const scripts = [...manifest.initial, ...manifest.game];
    // They come side by side, but run one after the other. What fails is asked for again when its turn comes.
    for (const address of scripts) fetchOnce(address, manifest.sums[address]).catch(() => {});
    // The bar takes as long to get there as the scripts do on a slow line.
    screen.progress(0.5);
    for (const address of scripts) await new Promise<void>(done => loadSingleScript(address, done));
    void openGame();
  });
}

async function openGame(): Promise<void> {
  const player = find<HTMLElement>('#container');
  try {
    const entry = page[player.dataset.entryClass as 'Main'];
    if (!entry) throw new Error('The main package has not run');
    // Phones tell in style sheets only, and the curtain keeps clear of it.
    const { paddingBottom, paddingTop } = getComputedStyle(curtain);
    page.pageSafeArea = { top: Number.parseFloat(paddingTop), bottom: Number.parseFloat(paddingBottom) };
    await entry.open(player);
  } catch (error) {
    console.error(error);
    screen.fail(BROKEN, () => location.reload());
  }
}

/** One of the page's own scripts is missing, and only the page anew brings it. It remembers how often it has come. */
function openAnew(): void {
  const tries = Number(history.state);
  const ask = () => screen.fail(OFFLINE, () => location.reload());
  history.replaceState(tries < MOST_TRIES ? tries + 1 : 0, '');
  if (tries < MOST_TRIES) bring(() => fetchFile(location.href)).then(() => location.reload(), ask);
  else ask();
}

teachLists();
// Whoever opens the page again by hand wants to choose.
if (wasRenewed) history.replaceState(null, '', addressFor(null));
Object.assign(page, { _page_: screen, loadSingleScript } satisfies HostPage);
// The last of the host scripts names the resource root.
if ('_http_' in page && page._game_const_?.resRoot) start();
else openAnew();
