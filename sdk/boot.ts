/** The page's own script: runs the scripts of the manifest, opens the game, and shows how far it is until it can be seen. */
import type { HostPage, PageScreen } from '#core/HostPage';

/** Addresses of modules, in the order in which they run. */
export interface Manifest {
  /** The engine and what else the main package shares with the game package. */
  initial: string[];
  /** The main package. */
  game: string[];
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

/** The manifest of the scripts that run, as JSON. */
let running = '';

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
  },
  reload() {
    readManifest(manifest => {
      if (manifest && JSON.stringify(manifest) !== running) location.reload();
    });
  },
};

function readManifest(done: (manifest?: Manifest) => void): void {
  page._base_func_?.loadJson?.(`./manifest.json?v=${Math.random()}`, undefined, answer =>
    done(answer as Manifest),
  );
}

function loadSingleScript(address: string, done: () => void): void {
  const script = document.createElement('script');
  script.type = 'module';
  script.src = address;
  script.onload = () => done();
  script.onerror = () => {
    script.remove();
    screen.fail(OFFLINE, () => loadSingleScript(address, done));
  };
  document.head.append(script);
}

function start(): void {
  readManifest(async manifest => {
    if (!manifest) {
      screen.fail(OFFLINE, start);
      return;
    }
    running = JSON.stringify(manifest);
    const scripts = [...manifest.initial, ...manifest.game];
    for (const address of scripts) {
      // They come side by side, but run one after the other.
      document.head.append(
        Object.assign(document.createElement('link'), { rel: 'modulepreload', href: address }),
      );
    }
    // The bar takes as long to get there as the scripts do on a slow line.
    screen.progress(0.5);
    for (const address of scripts) await new Promise<void>(done => loadSingleScript(address, done));
    openGame();
  });
}

async function openGame(): Promise<void> {
  const player = find<HTMLElement>('#container');
  try {
    const entry = page[player.dataset.entryClass as 'Main'];
    if (!entry) throw new Error('The main package has not run');
    await entry.open(player);
  } catch (error) {
    console.error(error);
    screen.fail(BROKEN, () => location.reload());
  }
}

Object.assign(page, { _page_: screen, loadSingleScript } satisfies HostPage);
// The last of the host scripts names the resource root.
if ('_http_' in page && page._game_const_?.resRoot) start();
else screen.fail(OFFLINE, () => location.reload());
