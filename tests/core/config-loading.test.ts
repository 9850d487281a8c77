/*
 * Runs the loading of tables, word lists, version lists, resources, themes and animation files
 * against a served map of files instead of a network. A test puts bytes into `files`, registers
 * resources with `assets`, starts a load on one of the `GameGlobal` services and then compares the
 * state of that service with `fetched`, the addresses asked for so far. `ending` turns the
 * callbacks of such a load into one promise, so that success and failure are checked alike. The
 * settings, the host and `assets` are shared, so `beforeEach` provides the services anew and sets
 * the values that the tests start from.
 */
import { zipSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ThemeAdapter } from '#core/adapter/ThemeAdapter';
import { GameConfig } from '#core/GameConfig';
import { GameGlobal, type ServiceClasses } from '#core/GameGlobal';
import { GameResource } from '#core/GameResource';
import { GameResUpdate } from '#core/GameResUpdate';
import { EncryptImage } from '#core/res/EncryptImage';
import { EncryptJson } from '#core/res/EncryptJson';
import { unzipText } from '#core/res/unzipText';
import { XXTEA } from '#core/utils/crypt/XXTEA';
import { ResUtil } from '#core/utils/ResUtil';
import { ResVersionController } from '#core/version/ResVersionController';
import { ArtConst } from '#data/const/ArtConst';
import { ResConst } from '#data/const/ResConst';
import { adapters, assets, type ThemeData, ThemeFinder } from '#engine';
import { bytesOf, fetched, files, jsonBytes, serveFiles } from '#tests/bench/files';
import { host, provideServices } from '#tests/bench/services';
import { skins } from '../../engine/skin/registry.ts';

/** The publisher's extra words, given when a test says so. */
let answerWords: (words: unknown) => void;

/**
 * Keeps the callback instead of calling it, so that a test decides when, how often and with what
 * the publisher answers. `isDebug` reads `host.debug` at each call, so a test can still switch it
 * after the services are set up.
 */
class Platform {
  isDebug = () => host.debug;
  getSensitiveWords(done: (words: unknown) => void, receiver: unknown): void {
    answerWords = words => done.call(receiver, words);
  }
}

/**
 * The archive holds one entry, and its name matters: a loader looks for a particular one and fails
 * if the archive has only others.
 */
const zip = (name: string, content: unknown) => zipSync({ [name]: jsonBytes(content) });
/**
 * Content is zipped first and enciphered afterwards, so loaders have to decipher before they
 * unzip.
 */
const secret = (bytes: Uint8Array) => XXTEA.encrypt(bytes, ResConst.CONFIG_KEY);

/** Waits for a load of a core service and tells how it ended. */
const ending = (load: (done: () => void, receiver: unknown, failed: (error: Error) => void) => void) =>
  new Promise<string>(end =>
    load(
      () => end('done'),
      null,
      error => end(error.message),
    ),
  );

// The files are served and the services provided before `init`, and only then are the settings
// given the values the tests rely on. `1.2.0` is the version expected below wherever no list names
// one.
beforeEach(() => {
  serveFiles();
  provideServices({
    config: GameConfig,
    resource: GameResource,
    resUpdate: GameResUpdate,
    platform: Platform as unknown as ServiceClasses['platform'],
  });
  for (const service of [GameGlobal.config, GameGlobal.resource, GameGlobal.resUpdate]) service.init();
  // An address keeps the first version it was given, so an entry left from another test would
  // decide the result here.
  GameGlobal.resUpdate.versionCache.clear();
  Object.assign(GameGlobal.settings, { resRoot: 'res/', version: '1.2.0', isDecrypt: true });
});

// Runs after a failed test too, so that a faked clock cannot stall the waits of the tests that
// follow.
afterEach(() => {
  vi.useRealTimers();
});

/** Declares table parts and lets their files hold these tables. */
function declareParts(parts: Record<number, object>): void {
  // Part 1 becomes the resource `tables_1_zip` with the address `tables_1`, and its archive holds
  // the entry `tables_1.json`. The suffix belongs to the resource name only, so the file is stored
  // without it.
  for (const [number, tables] of Object.entries(parts)) {
    const name = `${ResConst.TABLES}${number}`;
    assets.add({ name: name + ResConst.TABLES_SUFFIX, type: 'bytes', url: name });
    files.set(name, secret(zip(`${name}.json`, tables)));
  }
}

// Part 3 is not declared, so part 4 is never asked for and its `SHOP_FIG` stays out. `ITEM` of
// part 2 takes the place of the whole `ITEM` of part 1: row 2 is gone, not merged. `SHOP_FIG` is
// only in part 1 and stays.
test('table parts load up to the first gap, and a later table replaces an earlier one whole', async () => {
  declareParts({
    1: { ITEM: { 1: { name: '铜钱' }, 2: { name: '玉' } }, SHOP_FIG: {} },
    2: { ITEM: { 1: { name: '金' } } },
    4: { SHOP_FIG: { 9: {} } },
  });
  const { config } = GameGlobal;
  expect(await ending((...end) => config.load(...end))).toBe('done');
  expect(config.tables).toEqual({ ITEM: { 1: { name: '金' } }, SHOP_FIG: {} });
  expect([config.partIndex, fetched]).toEqual([1, ['tables_1', 'tables_2']]);
  // The archive is dropped once its tables are taken, which is why the second load below fetches
  // both parts again: 2 + 2 = 4 requests.
  expect(assets.get('tables_1_zip')).toBeUndefined();
  expect(await ending((...end) => config.load(...end))).toBe('done');
  expect(fetched).toHaveLength(4);
});

// Each case breaks another step: fetching, deciphering, unzipping and finding the entry. The cases
// are functions because `files` has to be changed after `declareParts` has filled it, not while
// this list is built.
test.each([
  ['missing', () => files.delete('tables_2')],
  ['enciphered with another key', () => files.set('tables_2', XXTEA.encrypt('text', 'another'))],
  ['no archive', () => files.set('tables_2', secret(bytesOf('{}')))],
  ['an archive of something else', () => files.set('tables_2', secret(zip('other.json', {})))],
])('a table part that is %s ends the load with a failure, and the next try starts anew', async (_, spoil) => {
  declareParts({ 1: { ITEM: {} }, 2: { SHOP_FIG: {} } });
  const good = files.get('tables_2') as Uint8Array;
  spoil();
  const { config } = GameGlobal;
  // Whatever the cause, the message begins with the name of the part, so that the failing file can
  // be told from the others.
  expect(await ending((...end) => config.load(...end))).toMatch(/^tables_2 cannot be used: /);
  // Only the file is put back. That the next load succeeds shows that the failed run left nothing
  // behind that blocks or skips a part.
  files.set('tables_2', good);
  expect(await ending((...end) => config.load(...end))).toBe('done');
  expect(config.getTable('SHOP_FIG')).toEqual({});
});

test('live tables replace those of the parts later, as far as there are any', async () => {
  host.debug = true;
  GameGlobal.settings.liveTables = true;
  declareParts({ 1: { ITEM: { 1: { name: 'part' } }, SHOP_FIG: { 1: { name: 'part' } } } });
  // The former `fetch` is kept so that the replacement answers for one live table and passes other
  // addresses on. The live file of `SHOP_FIG` is not served, which is the case of a table without
  // a live one.
  const { fetch } = assets;
  assets.fetch = async address =>
    address.startsWith('res/config/live/ITEM.json?t=') ? jsonBytes({ 1: { name: 'live' } }) : fetch(address);
  const { config } = GameGlobal;
  // The tables are copied inside the callback, because the live ones may replace them before the
  // awaiting test goes on.
  const seen = await new Promise(done => config.load(() => done(structuredClone(config.tables))));
  expect(seen).toMatchObject({ ITEM: { 1: { name: 'part' } } });
  // The load is done before the live tables arrive and no callback tells of them, so the test has
  // to poll.
  await vi.waitFor(() => expect(config.tables).toMatchObject({ ITEM: { 1: { name: 'live' } } }));
  expect(config.tables).toMatchObject({ SHOP_FIG: { 1: { name: 'part' } } });
});

test.each([
  ['as it is', false, () => jsonBytes({ a: 1 }), { a: 1 }],
  ['enciphered and zipped', true, () => secret(zip(ResConst.VERSION_DATA_ENTRY, { a: 1 })), '{"a":1}'],
])('the data of a version is kept under a global name: %s', async (_, isDecrypt, file, kept) => {
  const { config, settings } = GameGlobal;
  // With no `versionDataFile` set there is nothing to load, and that counts as success. Once a
  // file is named, its absence is a failure, and a later try can still succeed.
  expect(await ending((...end) => config.loadVersionData(...end))).toBe('done');
  Object.assign(settings, { versionDataFile: 'data', isDecrypt });
  expect(await ending((...end) => config.loadVersionData(...end))).toContain('no such file');
  files.set('data', file());
  expect(await ending((...end) => config.loadVersionData(...end))).toBe('done');
  // The two forms differ in what is kept: the plain file ends up as a parsed object, the
  // enciphered one as the JSON text of its entry.
  expect((globalThis as Record<string, unknown>)[ResConst.VERSION_DATA_GLOBAL]).toEqual(kept);
});

test('the publisher adds sensitive words whenever it answers, if its answer is a list', async () => {
  assets.add({ name: ResConst.WORDS, type: 'bytes', url: 'words' });
  const { config, sdk } = GameGlobal;
  sdk.trim = text => text.trim();
  files.set('words', secret(bytesOf('\uFEFF {"words":["a","b"]}\n')));
  expect(await ending((...end) => config.loadSensitiveWords(...end))).toBe('done');
  // The load ended without waiting for the publisher, so these answers come afterwards. None of
  // them is a list, neither directly nor as JSON text, and the words stay `a` and `b`.
  for (const answer of [undefined, '', 'no JSON', { words: 1 }]) answerWords(answer);
  expect(config.sensitiveWords?.words).toEqual(['a', 'b']);
  answerWords('["b","c"]');
  answerWords(['d']);
  // A list counts both as JSON text and as an array, and a second answer adds to the first.
  // Duplicates are kept, hence `b` twice.
  expect(config.sensitiveWords?.words).toEqual(['a', 'b', 'b', 'c', 'd']);
});

test('names come as plain JSON where nothing is enciphered', async () => {
  GameGlobal.settings.isDecrypt = false;
  assets.add({ name: ResConst.NAMES, type: 'json', url: 'names' });
  files.set('names', jsonBytes({ shared: '听雨', male: '', female: '' }));
  const { config } = GameGlobal;
  // Until the load is done the value is `null`, not an empty object, so readers have to allow for
  // that.
  expect(config.nameConfig).toBeNull();
  await ending((...end) => config.loadNameConfig(...end));
  expect(config.nameConfig?.shared).toBe('听雨');
});

// ---- versions

test.each([
  ['res/art/ui/bg.webp', 7],
  ['http://cdn/res/art/config/x', 9],
  ['res/art/ui/other.webp', '1.2.0'],
  ['res/art/ui/empty.webp', '1.2.0'],
  ['res/art2/ui/bg.webp', '1.2.0'],
  ['res/smart/ui/bg.webp', '1.2.0'],
])('the version of %s is %s', async (address, version) => {
  const { resUpdate } = GameGlobal;
  // The outer key is a folder and the inner one the path below it: `res/art/ui/bg.webp` leads to
  // `art`, then `ui/bg.webp`, then 7. `art/config/x` gives 9 and not 10, so the `config` further
  // inside does not count. `art2` and `smart` must not match `art`, and an empty version falls
  // back to that of the settings.
  const list = { art: { 'ui/bg.webp': 7, 'ui/empty.webp': '', 'config/x': 9 }, config: { x: 10 } };
  assets.fetch = async asked => {
    // The list itself is asked for with a changing number, since it has no version of its own that
    // could tell a new one from an old one.
    expect(asked).toMatch(/^res\/version\/game\.zip\?t=\d+$/);
    return zip('game.json', list);
  };
  await new Promise<void>(done => resUpdate.loadGameList(done));
  expect(resUpdate.getVersion(address)).toBe(version);
});

test('a lost or broken list leaves the one before, and an address keeps its first version', async () => {
  const { resUpdate, settings } = GameGlobal;
  resUpdate.setList('{"art":{"a":1,"b":1}}');
  // This question matters for the end of the test: it fixes the version of `a`, while `c` is left
  // unasked.
  expect(resUpdate.getVersion('res/art/a')).toBe(1);
  // Nothing at all, bytes that are no archive, and an archive without `game.json`. `done` is
  // called in each case, so a lost list does not hold up the start.
  for (const file of [undefined, bytesOf('no zip'), zip('login.json', {})]) {
    assets.fetch = async () => file as Uint8Array;
    await new Promise<void>(done => resUpdate.loadGameList(done));
  }
  expect(resUpdate.getVersion('res/art/b')).toBe(1);
  settings.versionListUrl = 'http://lists/';
  assets.fetch = async address => {
    expect(address).toMatch(/^http:\/\/lists\/login\.zip/);
    return zip('login.json', { art: { a: 2, b: 2, c: 2 } });
  };
  await new Promise<void>(done => resUpdate.loadLoginList(done));
  // `a` and `b` were asked for under the first list and keep 1, although the new list says 2. `c`
  // is asked for the first time here and gets 2.
  expect(['a', 'b', 'c'].map(file => resUpdate.getVersion(`res/art/${file}`))).toEqual([1, 1, 2]);
});

test('the data that a list names come side by side, and wait for their turn', async () => {
  const { config, resUpdate } = GameGlobal;
  // Addresses only get their `?v=` through this controller, so the files below have to be stored
  // under the full address with the version.
  assets.setVersions(new ResVersionController());
  const parts = { 'config/tables_1': { ITEM: {} }, 'config/tables_2': { SHOP_FIG: {} } };
  // The outer `entries()` counts from 0, so `i + 1` gives the names `tables_1_zip` and
  // `tables_2_zip`.
  for (const [i, [url, tables]] of Object.entries(parts).entries()) {
    assets.add({ name: `tables_${i + 1}_zip`, type: 'bytes', url, root: 'res/' });
    files.set(`res/${url}?v=7`, secret(zip(`tables_${i + 1}.json`, tables)));
  }
  const { fetch } = assets;
  const list = zip('game.json', { config: { tables_1: 7, tables_2: 7 }, art: { 'bg.webp': 7 } });
  // The list is answered here without the former `fetch`, so it does not show up in `fetched`,
  // which then holds the table files only.
  assets.fetch = address => (address.includes('game.zip') ? Promise.resolve(list) : fetch(address));
  await new Promise<void>(done => resUpdate.loadGameList(done));
  const ahead = ['res/config/tables_1?v=7', 'res/config/tables_2?v=7'];
  // Both tables are already asked for when the list is done and before `config.load` has been
  // called. The picture that the list also names is not.
  expect(fetched).toEqual(ahead);
  expect(await ending((...end) => config.load(...end))).toBe('done');
  // `fetched` is unchanged after the load: it took over the requests under way instead of sending
  // its own.
  expect([fetched, config.tables]).toEqual([ahead, { ITEM: {}, SHOP_FIG: {} }]);
});

test('who goes on soon from the first window finds list and tables, and later asks for a new list', async () => {
  const { config, resUpdate } = GameGlobal;
  assets.setVersions(new ResVersionController());
  assets.add({ name: 'tables_1_zip', type: 'bytes', url: 'config/tables_1.bin', root: 'res/' });
  const { fetch } = assets;
  const asked: string[] = [];
  files.set('res/config/tables_1.bin?v=7', secret(zip('tables_1.json', { ITEM: {} })));
  assets.fetch = address => {
    // The changing `t` is cut off so that addresses can be compared, while `v` stays, because the
    // table has to be asked for with the version from the list.
    asked.push(address.replace(/\?t=.*/, ''));
    const isList = address.includes('game.zip');
    return isList ? Promise.resolve(zip('game.json', { config: { 'tables_1.bin': 7 } })) : fetch(address);
  };
  resUpdate.fetchGameAhead();
  // Two requests mean the list and the table it names. Waiting for both makes sure that the calls
  // below meet requests that were already made.
  await vi.waitFor(() => expect(asked).toHaveLength(2));
  await new Promise<void>(done => resUpdate.loadGameList(done));
  expect(await ending((...end) => config.load(...end))).toBe('done');
  const once = ['res/version/game.zip', 'res/config/tables_1.bin?v=7'];
  expect([asked, config.tables]).toEqual([once, { ITEM: {} }]);
  // The list fetched ahead serves one call only. This second call asks for the list again, but not
  // for the table.
  await new Promise<void>(done => resUpdate.loadGameList(done));
  expect(asked).toEqual([...once, 'res/version/game.zip']);
});

test.each([
  ['packed', 'deflate-raw', 6],
  ['packed, in an old browser', 'none', 6],
  ['stored', 'deflate-raw', 0],
] as const)('an archive opens, its files %s', async (_, known, level) => {
  // Taken before the global is replaced, because the replacement extends the real class.
  const Known = DecompressionStream;
  vi.stubGlobal(
    'DecompressionStream',
    class extends Known {
      constructor(format: CompressionFormat) {
        // With `none` no real format matches, so each attempt throws as in a browser that lacks
        // it, and the text has to be unpacked without this class.
        if (format !== known) throw new TypeError('unknown format');
        super(format);
      }
    },
  );
  // The wanted entry is the second one, so it has to be found by name. The repeated text gives
  // level 6 something to compress, and level 0 stores the bytes as they are.
  const archive = zipSync({ other: bytesOf('other'), 'names.json': bytesOf('青衫'.repeat(9)) }, { level });
  expect(await unzipText(archive, 'names.json')).toBe('青衫'.repeat(9));
  vi.unstubAllGlobals();
});

test('addresses get their version; what the login needs first is fresh in every run', () => {
  const versions = new ResVersionController();
  // With the clock held at 5000, the version made from the time can be compared exactly.
  vi.useFakeTimers({ now: 5000 });
  expect(versions.getVirtualUrl(`res/${ResConst.START_CONFIG}`)).toBe(`res/${ResConst.START_CONFIG}?v=5000`);
  expect(versions.getVirtualUrl('res/start-theme.bin')).toBe('res/start-theme.bin?v=5000');
  // An address that already has a query gets its version with `&`, not with a second `?`.
  expect(versions.getVirtualUrl('x.json?t=1')).toBe('x.json?t=1&v=1.2.0');
  host.debug = true;
  GameGlobal.settings.isDecrypt = false;
  // With debug on and deciphering off, the start configuration gets the version of the settings
  // like other files, not the time.
  expect(versions.getVirtualUrl(`res/${ResConst.START_CONFIG}`)).toBe(`res/${ResConst.START_CONFIG}?v=1.2.0`);
});

test.each([
  ['a/b.png', 'whole path'],
  ['ui/bg.png', 4],
  ['ui/', 'standard'],
  ['ui/zero.png', 'standard'],
  ['ui/bg.png/more', 'standard'],
  ['file/', 3],
  ['constructor', 'standard'],
])('the version map gives %s the version %s', (path, version) => {
  const versions = new ResVersionController();
  // Before a map is set the answer is `undefined`, which differs from `standard`, the map's own
  // default for unknown paths.
  expect(versions.versionOfPath(path)).toBeUndefined();
  // A key with the whole path wins over the nested way, so `a/b.png` is not 1. `ui/` ends at a
  // folder and `ui/bg.png/more` goes on past a version, so both get the default, as does a version
  // of 0. `file/` still finds 3 despite its slash. `constructor` must not find what objects
  // inherit.
  GameGlobal.config.setVersionMap({
    default: 'standard',
    'a/b.png': 'whole path',
    a: { 'b.png': 1 },
    file: 3,
    ui: { 'bg.png': 4, 'zero.png': 0 },
  });
  expect(versions.versionOfPath(path)).toBe(version);
});

// ---- resources

test('configurations load in their order, and restricted mode replaces pictures after each', async () => {
  const { resource, settings } = GameGlobal;
  const picture = (name: string) => ({ name, type: 'picture', url: name });
  const first = [picture('img_common_tc1_png'), picture('img_common_tc1_alt_png')];
  files.set('res/one.json', jsonBytes({ resources: first }));
  files.set('res/two.json', jsonBytes({ resources: [picture('img_common_tc1_png')] }));
  Object.assign(settings, { restricted: true, altTextures: true });
  let empty = false;
  // With nothing queued the callback runs before `loadConfigs` returns, which is why the flag can
  // be checked without waiting.
  resource.loadConfigs(() => {
    empty = true;
  });
  expect(empty).toBe(true);
  resource.addConfig('one.json', 'res/');
  resource.addConfig('two.json', 'res/');
  expect(await ending((...end) => resource.loadConfigs(...end))).toBe('done');
  expect(fetched).toEqual(['res/one.json', 'res/two.json']);
  // No picture is served, so the load fails. Only the address it asked for is of interest.
  await assets.load('img_common_tc1_png').catch(() => {});
  // The second configuration declares the picture again with its plain address. Had the
  // replacement been made only after the first one, the plain address would be asked for here.
  expect(fetched.at(-1)).toBe('res/img_common_tc1_alt_png');
});

test('a configuration that fails ends the run, and the scene can queue its files again', async () => {
  const { resource } = GameGlobal;
  for (const file of ['lost.json', 'after.json']) resource.addConfig(file, 'res/');
  expect(await ending((...end) => resource.loadConfigs(...end))).toContain('no such file');
  // `after.json` is not asked for once `lost.json` has failed, and it does not stay in the queue
  // either. The scene therefore has to add both again, and doing so gives no duplicates.
  expect([fetched, resource.configQueue]).toEqual([['res/lost.json'], []]);
});

test('a group completes for its last caller only, also when a file of it is missing', async () => {
  const { resource } = GameGlobal;
  for (const name of ['a', 'lost']) assets.add({ name, type: 'text', url: name });
  files.set('a', bytesOf('a'));
  const calls: unknown[] = [];
  // `lost` has no file, yet the progress reaches 2 of 2 and the group completes.
  resource.createGroup('ab', ['a', 'lost']);
  resource.loadGroup('ab', () => calls.push('first'));
  await new Promise<void>(done => {
    const receiver = { name: 'second', done };
    resource.loadGroup(
      'ab',
      function (this: typeof receiver) {
        calls.push(this.name);
        this.done();
      },
      (...progress) => calls.push(progress),
      receiver,
    );
  });
  // Gives callbacks that are still waiting a turn, so that a late `first` would show up in the
  // list.
  await new Promise(setImmediate);
  expect(calls).toEqual([[1, 2], [1, 2], [2, 2], [2, 2], 'second']);
});

test('enciphered pictures and JSON resources are deciphered by their type', async () => {
  assets.setLoader(ResConst.ENCRYPTED_IMAGE, new EncryptImage());
  assets.setLoader(ResConst.ENCRYPTED_JSON, new EncryptJson());
  assets.setVersions(new ResVersionController());
  // A PNG keeps its width in the four bytes from 16 on and its height in the next four, highest
  // byte first, so 24 bytes are enough for a picture of 30 by 20.
  const png = new Uint8Array(24);
  new DataView(png.buffer).setUint32(0, 0x89504e47);
  png.set([0, 0, 0, 30, 0, 0, 0, 20], 16);
  files.set('res/face', XXTEA.encrypt(png, ResConst.RESOURCE_KEY));
  files.set('res/data?v=1.2.0', XXTEA.encrypt('{"名":1}', ResConst.RESOURCE_KEY));
  // Enciphered with the key of the configurations instead of that of the resources, so the load
  // has to be refused and must not yield garbage.
  files.set('res/wrong?v=1.2.0', secret(jsonBytes({})));
  const add = (name: string, type: string) => assets.add({ name, type, url: name, root: 'res/' });
  add('face', ResConst.ENCRYPTED_IMAGE);
  add('data', ResConst.ENCRYPTED_JSON);
  add('wrong', ResConst.ENCRYPTED_JSON);
  expect(await assets.load('face')).toMatchObject({ width: 30, height: 20 });
  expect(await assets.load('data')).toEqual({ 名: 1 });
  await expect(assets.load('wrong')).rejects.toThrow('decipher');
});

test.each([
  ['as they are', false, ['res/start-theme.json', 'res/config/game-theme.json']],
  ['enciphered', true, ['res/start-theme.bin', 'res/config/game-theme.bin']],
])('the start theme and the game theme load each for itself, %s', async (_, isDecrypt, [start, game]) => {
  adapters.themes = new ThemeAdapter();
  GameGlobal.settings.isDecrypt = isDecrypt;
  const { resource } = GameGlobal;
  const pack = (name: string, theme: ThemeData) =>
    isDecrypt ? secret(zip(`${name}.json`, theme)) : jsonBytes(theme);
  files.set(start as string, pack('start-theme', { LoginUI: { states: {} } }));
  // The registry of skins is shared, so skins registered earlier would spoil the comparison of its
  // keys.
  skins.clear();
  const load = (path: string) => ending((...end) => resource.loadTheme(path, 'res/', ...end));
  expect(await load(ResConst.START_THEME)).toBe('done');
  expect([[...skins.keys()], fetched]).toEqual([['LoginUI'], [start]]);
  // The file of the game theme is not there yet. The failure leaves the start theme in place, and
  // the next load of the same theme asks again.
  expect(await load(ResConst.GAME_THEME)).toContain('no such file');
  files.set(game as string, pack('game-theme', { BagWin: {} }));
  expect(await load(ResConst.GAME_THEME)).toBe('done');
  expect([...skins.keys()]).toEqual(['LoginUI', 'BagWin']);
  // The adapter is shared as well, so the usual finder is put back for whatever runs next.
  adapters.themes = new ThemeFinder();
});

test('files of animations go when nobody counts on them any more', async () => {
  const group = `${ResConst.ANIMATION_GROUP}hero`;
  for (const name of ['hero_json', 'spark_json', ArtConst.RED_DOT]) {
    assets.add({ name, type: 'json', url: name });
    files.set(name, jsonBytes(name));
    await assets.load(name);
  }
  assets.setGroup(group, ['hero_json']);
  const loaded = () => ['hero_json', 'spark_json', ArtConst.RED_DOT].filter(name => assets.get(name));
  // The group is counted twice. The empty name and the unknown one leave no entry in the counts.
  for (const name of [group, group, ArtConst.RED_DOT, '', 'unheard of']) ResUtil.addRef(name);
  for (const name of [group, 'spark_json', ArtConst.RED_DOT, ArtConst.RED_DOT]) ResUtil.release(name);
  // 2 - 1 = 1 for the group and 0 - 1 = -1 for `spark_json`, which was never added. The red dot
  // stays at 1 although it was released twice: it is not counted down.
  expect(Object.fromEntries(ResUtil.counts)).toEqual({ [group]: 1, spark_json: -1, [ArtConst.RED_DOT]: 1 });
  // While automatic release is off, `gc` leaves even files that nobody counts on.
  ResUtil.setAutoRelease(false);
  ResUtil.gc();
  expect(loaded()).toHaveLength(3);
  ResUtil.setAutoRelease(true);
  ResUtil.gc();
  // `spark_json` goes because its count is not above zero. `hero_json` has no count of its own and
  // is held by that of its group.
  expect(loaded()).toEqual(['hero_json', ArtConst.RED_DOT]);
  ResUtil.release(group);
  ResUtil.gc();
  expect(loaded()).toEqual([ArtConst.RED_DOT]);
  // The entries of what was removed go too, so the counts do not grow with names that are no
  // longer loaded.
  expect([...ResUtil.counts.keys()]).toEqual([ArtConst.RED_DOT]);
});
