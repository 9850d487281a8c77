/*
 * Takes the loading scene from its first file to the entry into the game, then tests the progress
 * bar by itself. Files come from a record that tests can shorten, and scripts wait in a list until
 * a test calls their done, so each stage can be held, lost or delayed. With the files and scripts
 * there, the MainEntry stub counts that the game package has come up, and CS_SELECT_ROLE goes out.
 * Failures show as an alert, read through question. The bar's tests open the view with made-up
 * steps and call nextStep themselves.
 */
import { expect, test, vi } from 'vitest';
import { SceneConst } from '#core/const/SceneConst';
import { login, loginCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { type GameSettings, hostPage } from '#core/HostPage';
import { LoginConst } from '#data/const/LoginConst';
import { ServerConst } from '#data/const/ServerConst';
import { assets } from '#engine';
import { GameCtrl } from '#game/ctrl/GameCtrl';
import { LoginCtrl } from '#game/ctrl/LoginCtrl';
import { LoadingScene } from '#game/scene/LoadingScene';
import { AlertUI } from '#game/view/alert/AlertUI';
import type { LoadingStep } from '#game/view/loading/LoadingUI';
import { windows } from '#game/view/loading/windows';
import { jsonBytes } from '#tests/bench/files';
import { startGame } from '#tests/bench/game';
import { FakeWebSocket } from '#tests/bench/sockets';

const { CS_SELECT_ROLE, SC_LOGIN, SC_ROLE_LIST } = ServerConst.MESSAGE_ID;

/** What the publisher keeps for the game; tests take files away. */
let files: Record<string, unknown>;
/**
 * Scripts asked for and not yet reported as loaded, oldest first.
 */
let scripts: { address: string; done: () => void }[];
/** How often the game package has come up. */
let entries: number;

function start(settings: GameSettings = {}) {
  const game = startGame({
    road: { LoadingScene, LoginCtrl, GameCtrl, AlertUI },
    settings: { versionScripts: ['game.js', 'entry.js'], ...settings },
    sdk: { loadScriptFile: (address, done) => scripts.push({ address, done }) },
  });
  const resources = ['schema_game', 'texts_game'].map(name => ({ name, type: 'json', url: name }));
  files = {
    'config/game-config.json': { resources },
    'config/game-theme.json': {},
    schema_game: { send: {}, receive: {} },
    texts_game: {},
  };
  scripts = [];
  entries = 0;
  // Takes the place of the class that the scripts would define; making an instance counts as an
  // entry.
  vi.stubGlobal(
    'MainEntry',
    class {
      constructor() {
        entries++;
      }
    },
  );
  const { fetch } = assets;
  // The query is cut off, so an address with a version still finds its file. The record is looked
  // up at each call: a name deleted from it goes on to the earlier fetch, and one put back is
  // served again.
  assets.fetch = async address => {
    const name = address.replace(/\?.*/, '');
    return name in files ? jsonBytes(files[name]) : fetch(address);
  };
  // The role that CS_SELECT_ROLE must name later.
  login().roleId = 7;
  return game;
}
type Game = ReturnType<typeof start>;

async function load(game: Game) {
  GameGlobal.director.run(SceneConst.SCENE_ID.LOADING);
  await game.loaded();
  const view = GameGlobal.viewer.getView('LOADING_UI');
  // Fails at once with a clear reason, and lets callers use the view without checking it.
  if (!view) throw new Error('Nothing is being loaded');
  return view;
}

async function runScripts(game: Game): Promise<void> {
  while (scripts.length > 0) {
    // Taken off the list before done is called, because done may add the next script. The loop
    // ends when nothing more is asked for.
    scripts.shift()?.done();
    await game.loaded();
  }
}

const question = () => GameGlobal.viewer.getView('ALERT_UI');

test('the scripts come one after the other, and after the last load the game is asked for', async () => {
  const game = start();
  const view = await load(game);
  expect(scripts.map(({ address }) => address)).toEqual(['game.js']);
  scripts.shift()?.done();
  // No await in between: the next script is asked for within the done of the one before.
  expect(scripts.map(({ address }) => address)).toEqual(['entry.js']);
  expect([entries, game.sent(CS_SELECT_ROLE)]).toEqual([0, []]);
  await runScripts(game);
  expect([entries, game.sent(CS_SELECT_ROLE)]).toEqual([1, [{ roleId: 7 }]]);
  // Loading must not use up the list in the settings.
  expect(GameGlobal.settings.versionScripts).toEqual(['game.js', 'entry.js']);
  // The server gives no answer here. The bar then stays at 99% for a full minute, and no alert
  // opens.
  game.wait(60_000);
  expect([view.bottomUI.percentLbl.text, question()]).toEqual(['99%', undefined]);
});

test.each([
  ['config/game-config.json', {}],
  ['config/game-theme.json', {}],
  ['schema_game', {}],
  ['texts_game', {}],
  ['version.json', { versionDataFile: 'version.json' }],
  ['map.json', { versionMapFile: 'map.json' }],
])('a lost file can be asked for again: %s', async (name, settings) => {
  const game = start(settings);
  // The two files named in the settings are not in the record to begin with. They fail the first
  // time all the same, and are served as {} on the second try.
  const content = files[name] ?? {};
  delete files[name];
  await load(game);
  // The scripts do load, yet with a file lost the game package must not come up.
  await runScripts(game);
  expect([question()?.contentLab.text, entries]).toEqual([expect.stringContaining('没有加载成功'), 0]);
  // Put back before the tap, since confirming starts the second try.
  files[name] = content;
  game.tap(question()?.confirmBtn as never);
  await game.loaded();
  await runScripts(game);
  expect([question(), entries]).toEqual([undefined, 1]);
  // The failures have been logged.
  game.errors();
});

test('the publisher hears of scripts that do not come in time, and only of those', async () => {
  const late = vi.fn();
  const game = start();
  Object.assign(hostPage._base_func_ ?? {}, { onScriptTimeout: late });
  await load(game);
  // 30 seconds pass in all, but 15 for each script: the time is measured anew for every one. The
  // last wait exceeds the limit for entry.js, which is reported once although the waiting goes on.
  game.wait(15_000);
  scripts.shift()?.done();
  game.wait(15_000);
  expect(late).not.toHaveBeenCalled();
  game.wait(60_000);
  expect(late.mock.calls).toEqual([['entry.js']]);
});

test('files and connection lost at once: both questions are answered, and the game is entered', async () => {
  const game = start();
  const server = { id: 1, host: 'game.test', port: 80, state: ServerConst.SERVER_STATE.NEW };
  loginCtrl().model.parseServerList({ servers: [server] });
  loginCtrl().selectServer(1);
  // An open connection is needed first, so that there is one to lose.
  FakeWebSocket.last.open();
  const texts = files.texts_game;
  delete files.texts_game;
  await load(game);
  await runScripts(game);
  // The question about the files is already open. The one about the connection goes in front of
  // it, and the first must come back once this is answered.
  FakeWebSocket.last.end();
  expect(question()?.contentLab.text).toContain('连接已断开');
  files.texts_game = texts;
  game.tap(question()?.confirmBtn as never);
  expect(question()?.contentLab.text).toContain('没有加载成功');
  game.tap(question()?.confirmBtn as never);
  // Confirming has led to a new connection, which goes through login and role list again before
  // the role can be selected.
  FakeWebSocket.last.open();
  game.reply(SC_LOGIN, { code: LoginConst.LOGIN_RESULT.SUCC, userId: 7 });
  game.reply(SC_ROLE_LIST, { roles: [{ roleId: 7, name: '云中君', level: 1, sex: 1 }] });
  await game.loaded();
  await runScripts(game);
  // The last request counts, as a role may have been asked for on the way.
  expect([question(), game.sent(CS_SELECT_ROLE).at(-1)]).toEqual([undefined, { roleId: 7 }]);
  game.errors();
});

test('without the game package the player is asked, not left waiting', async () => {
  const game = start({ versionScripts: [] });
  // Must follow start, which puts a working class there.
  vi.stubGlobal('MainEntry', undefined);
  await load(game);
  const restart = vi.spyOn(GameGlobal.platform, 'restart');
  game.tap(question()?.cancelBtn as never);
  expect(restart).toHaveBeenCalledOnce();
});

test('the way back to the login is there at once, but not for a second tap on what has led here', async () => {
  const game = start();
  const { restartLbl } = (await load(game)).bottomUI.restartGrp;
  const restart = vi.spyOn(GameGlobal.platform, 'restart');
  // A point on the label's line, 20 from its right end, turned into stage coordinates because
  // tapAt goes by position.
  const { x, y } = restartLbl.toStage(restartLbl.width - 20, restartLbl.height / 2);
  game.tapAt(x, y);
  expect(restart).not.toHaveBeenCalled();
  // The first tap comes right after the view has opened and is ignored; 1.1 seconds later the same
  // point works.
  game.wait(1100);
  game.tapAt(x, y);
  expect(restart).toHaveBeenCalledOnce();
});

test('what still loads when the player goes back to the login begins nothing any more', async () => {
  const game = start();
  const view = await load(game);
  // Keeps the unfinished script and empties the list, so whatever appears in it afterwards has
  // been asked for anew.
  const [late] = scripts.splice(0);
  view.bottomUI.restartGrp.restartLbl.emit('link', 'restart');
  late?.done();
  // Would carry the loading through to the entry, had the late script set it going again.
  await runScripts(game);
  expect([GameGlobal.viewer.getView('LOADING_UI'), entries]).toEqual([undefined, 0]);
});

// ---- the bar

const step = (from: number, to: number, time: number, tips = ''): LoadingStep => ({
  // Does nothing, so a step ends when the test calls nextStep.
  callback: () => {},
  obj: null,
  from,
  to,
  time,
  tips,
});

function showBar(...steps: LoadingStep[]) {
  const game = startGame({ windows, frameTime: 10 });
  const view = game.open('LOADING_UI', steps);
  const { barImg, percentLbl, stepLbl, tipLbl } = view.bottomUI;
  return { game, view, barImg, percentLbl, stepLbl, tipLbl };
}

// A step moves the bar from where it stands, or from its own start if that is further on, to its
// end in the given time. The second step is meant to start at 0 but finds the bar at 10, so half
// of its 4 seconds lead to 30%, not 25%. The third ends at 45, below the 50 already reached, and
// moves nothing. The fourth jumps to 90 at once. An empty text leaves the previous one standing.
test('the bar goes as fast as a step usually takes, waits there, and never goes back', () => {
  const { game, view, percentLbl, stepLbl } = showBar(
    step(0, 10, 1000, '一'),
    step(0, 50, 4000, ''),
    step(40, 45, 1000, '二'),
    step(90, 98, 1000, '三'),
  );
  const after = (time: number) => {
    game.wait(time);
    return [percentLbl.text, stepLbl.text];
  };
  expect(after(500)).toEqual(['5%', '一']);
  expect(after(5000)).toEqual(['10%', '一']);
  view.nextStep();
  expect(after(2000)).toEqual(['30%', '一']);
  expect(after(9000)).toEqual(['50%', '一']);
  view.nextStep();
  expect(after(5000)).toEqual(['50%', '二']);
  view.nextStep();
  expect([percentLbl.text, stepLbl.text]).toEqual(['90%', '三']);
  expect(after(5000)).toEqual(['98%', '三']);
});

test.each([
  [0, 50, '0%'],
  [50.9, 300.5, '50%'],
  [100, 551, '100%'],
  [130, 551, '100%'],
])('at %s percent the bar is %s points long', (progress, width, text) => {
  const { view, barImg, percentLbl } = showBar();
  // The fraction is dropped and the value held at 100 before the length is worked out: 50 points
  // at 0%, plus 501 for the whole way. So 50.9 gives 50 + 501 * 0.5 = 300.5.
  view.setProgress(progress);
  expect([barImg.width, percentLbl.text]).toEqual([width, text]);
});

test('there is always something else to read', () => {
  const { game, tipLbl } = showBar();
  const read = new Set<string>();
  const greeting = tipLbl.text;
  // The first text stays for at least 2.4 seconds.
  game.wait(2400);
  expect(tipLbl.text).toBe(greeting);
  // A hundred readings are far more than there are tips; the set drops the repeats and must end
  // with twelve.
  for (let tip = 0; tip < 100; tip++) {
    game.wait(2500);
    read.add(tipLbl.text);
  }
  expect(read.size).toBe(12);
  expect(read).not.toContain('');
});
