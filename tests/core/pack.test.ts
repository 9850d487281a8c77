/*
 * Packs a small made-up house with the real `pack` and reads the result back through the client's
 * own loaders. `beforeAll` writes the house to a temporary folder and packs it as version 1.2.3;
 * `beforeEach` serves that folder and sets the loaders, services and settings up again. Tests go
 * through `loadLogin` and then `loadGame`, and look at `fetched` to see which addresses were asked
 * for. `home` and `out` are shared on disk, so the test that packs a second time has to come after
 * those that need the first pack.
 */
import { mkdirSync, mkdtempSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { createCanvas } from '@napi-rs/canvas';
import sharp from 'sharp';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { ThemeAdapter } from '#core/adapter/ThemeAdapter';
import { GameConfig } from '#core/GameConfig';
import { GameGlobal, type ServiceClasses } from '#core/GameGlobal';
import { GameResource } from '#core/GameResource';
import { GameResUpdate } from '#core/GameResUpdate';
import { takeData } from '#core/res/decipher';
import { EncryptImage } from '#core/res/EncryptImage';
import { EncryptJson } from '#core/res/EncryptJson';
import type { LoadEnd } from '#core/res/endLoad';
import { ResVersionController } from '#core/version/ResVersionController';
import { ResConst } from '#data/const/ResConst';
import { adapters, assets } from '#engine';
import { bytesOf, fetched, serveFiles } from '#tests/bench/files';
import { host, provideServices } from '#tests/bench/services';
import { gardenPlans, THINGS } from '../../data/tables/garden/GardenPlans.ts';
import { skins } from '../../engine/skin/registry.ts';
import { pack } from '../../tools/pack/pack.ts';

/**
 * Whatever the tests write lies below this folder, so removing it at the end clears the house and
 * both outputs.
 */
const place = mkdtempSync(join(tmpdir(), 'pack-'));
const home = join(place, 'home');
/**
 * The folder above, `site`, is what gets served, so addresses begin with `resource/` just as
 * `resRoot` says.
 */
const out = join(place, 'site/resource');
afterAll(() => rmSync(place, { recursive: true }));

/**
 * The picture is opaque from edge to edge. The atlas test relies on this: a transparent pixel
 * there can only come from the packing.
 */
function png(width: number, height: number): Buffer {
  const canvas = createCanvas(width, height);
  canvas.getContext('2d').fillRect(0, 0, width, height);
  return canvas.toBuffer('image/png');
}
/**
 * An entry of the art index. The file name has to match the keys under `.generated/art/` in HOUSE.
 * Without a scale, the spread adds no field.
 */
const art = (name: string, part: string, type: string, scale?: number) => ({
  name,
  package: part,
  type,
  file: `${name}.x`,
  ...(scale && { scale }),
});

/** The maps of the garden are made of these. */
const GARDEN = [
  ...Object.keys(THINGS).map(thing => `garden_${thing}_png`),
  ...Object.keys(gardenPlans).map(map => `garden_ground_${map}_png`),
];

/** A small house. */
const HOUSE: Record<string, string | Buffer> = {
  'data/tables/items.ts': `const count: number = 2;
    export const tables = { ITEM: Object.fromEntries([...Array(count).keys()].map(i => [i + 1, { name: '玉' + i }])) };`,
  'data/tables/shop.ts': `export const tables = { SHOP_FIG: { 7: { item: [1, 1], price: [1001, 50] } }, VIP_FIG: {} };`,
  'data/texts/login.ts': `export const texts = { GAME_NAME: '九霄' };`,
  'data/texts/shop.ts': `export const texts = { 1234: '购买{1}个' };`,
  'data/names.ts': `export const names = { shared: '听雨', male: '青衫', female: '红袖' };`,
  'data/words.ts': `export const words = ['客服'];`,
  '.generated/schemas/login.json': '{"send":{"1":[]}}',
  '.generated/schemas/game.json': '{"send":{"2":[]}}',
  '.generated/themes/start.json': '{"LoginUI":{"props":{"width":750}}}',
  '.generated/themes/game.json': '{"BagWin":{}}',
  '.generated/art/index.json': JSON.stringify({
    atlases: [
      {
        name: 'ui-game',
        package: 'game',
        file: 'ui-game.webp',
        scale: 2,
        pictures: {
          btn_go_png: { x: 0, y: 0, width: 80, height: 40, slice: [8, 8, 8, 8] },
          // The main screen shows it.
          btn_add_png: { x: 84, y: 4, width: 12, height: 20 },
        },
      },
    ],
    files: [
      art('bg_login_png', 'start', 'image', 2),
      art('hero_bones_json', 'game', 'json'),
      art('clip_tap_json', 'game', 'json'),
      ...GARDEN.map(name => art(name, 'game', 'image')),
    ],
  }),
  '.generated/art/ui-game.webp': png(100, 50),
  '.generated/art/bg_login_png.x': png(60, 90),
  '.generated/art/hero_bones_json.x': '{"bones":["头"]}',
  '.generated/art/clip_tap_json.x': '{"frames":[]}',
  ...Object.fromEntries(GARDEN.map(name => [`.generated/art/${name}.x`, png(2, 2)])),
};

/**
 * Writes over the files it is given and leaves the rest, so a later call changes part of the
 * house.
 */
function furnish(house: Record<string, string | Buffer>): void {
  for (const [file, content] of Object.entries(house)) {
    mkdirSync(dirname(join(home, file)), { recursive: true });
    writeFileSync(join(home, file), content);
  }
}

beforeAll(async () => {
  furnish(HOUSE);
  await pack(out, { home, version: '1.2.3' });
});

beforeEach(() => {
  serveFiles(join(place, 'site'));
  assets.setLoader(ResConst.ENCRYPTED_IMAGE, new EncryptImage());
  assets.setLoader(ResConst.ENCRYPTED_JSON, new EncryptJson());
  assets.setVersions(new ResVersionController());
  adapters.themes = new ThemeAdapter();
  provideServices({
    config: GameConfig,
    resource: GameResource,
    resUpdate: GameResUpdate,
    platform: class {
      isDebug = () => host.debug;
      getSensitiveWords(): void {}
    } as unknown as ServiceClasses['platform'],
  });
  for (const service of [GameGlobal.config, GameGlobal.resource, GameGlobal.resUpdate]) service.init();
  GameGlobal.resUpdate.versionCache.clear();
  // The version is part of a file name, `version/data-1.2.3.bin`, so it must be the one that
  // `pack` was given above.
  Object.assign(GameGlobal.settings, {
    resRoot: 'resource/',
    version: '1.2.3',
    isDecrypt: true,
    versionDataFile: `resource/${ResConst.VERSION_DATA}1.2.3${ResConst.ENCIPHERED}`,
    versionMapFile: `resource/${ResConst.VERSION_MAP}`,
  });
  // The registry belongs to its module and outlives a test. Without this, skins from the test
  // before would spoil the exact list of keys expected below.
  skins.clear();
});

/**
 * Turns a load that ends in callbacks into a promise: the first callback resolves it, the second
 * is left out and the third rejects it, which is how a failed load reaches `rejects`.
 */
const done = (load: (...end: LoadEnd) => void) =>
  new Promise<void>((resolve, reject) => load(resolve, undefined, reject));

/**
 * Each step waits for the one before it, and `addConfig` has to come before `loadConfigs`, which
 * takes no address itself.
 */
async function loadLogin(): Promise<void> {
  const { config, resource, resUpdate } = GameGlobal;
  resource.addConfig(ResConst.START_CONFIG, 'resource/');
  await done((...end) => resource.loadConfigs(...end));
  await done(end => resUpdate.loadLoginList(end));
  await done((...end) => resource.loadTheme(ResConst.START_THEME, 'resource/', ...end));
  await done((...end) => config.loadSensitiveWords(...end));
  await done((...end) => config.loadNameConfig(...end));
}

/**
 * Called after `loadLogin` throughout. The version data and the map are read before the game's own
 * config, theme and tables.
 */
async function loadGame(): Promise<void> {
  const { config, resource, resUpdate } = GameGlobal;
  await done(end => resUpdate.loadGameList(end));
  await done((...end) => config.loadVersionData(...end));
  await done((...end) => config.loadVersionMap(...end));
  resource.addConfig(ResConst.GAME_CONFIG, 'resource/');
  await done((...end) => resource.loadConfigs(...end));
  await done((...end) => resource.loadTheme(ResConst.GAME_THEME, 'resource/', ...end));
  await done((...end) => config.load(...end));
}

test('the client gets back what was packed, on the login road and then in the game', async () => {
  const { config } = GameGlobal;
  await loadLogin();
  expect([...skins.keys()]).toEqual(['LoginUI']);
  expect([config.sensitiveWords?.words, config.nameConfig?.female]).toEqual([['客服'], '红袖']);
  expect(await takeData(ResConst.START_TEXTS)).toBe('{"GAME_NAME":"九霄"}');
  // The schema is compared as text, so it has to come through packing without a change of even a
  // space.
  expect(await takeData(ResConst.START_SCHEMA)).toBe(HOUSE['.generated/schemas/login.json']);
  // Sizes are divided by the scale: 60 by 90 pixels at scale 2 are shown as 30 by 45.
  expect(assets.pictureInfo('bg_login_png')).toEqual({ width: 30, height: 45 });
  expect(await assets.load('bg_login_png')).toMatchObject({ width: 30, height: 45 });
  // This has to stand before `loadGame`: it proves that the login road asks for no file with
  // `game` or `tables` in its address.
  expect(fetched.filter(address => /game|tables/.test(address))).toEqual([]);

  await loadGame();
  expect([...skins.keys()]).toEqual(['LoginUI', 'BagWin']);
  expect(config.tables).toEqual({
    ITEM: { 1: { name: '玉0' }, 2: { name: '玉1' } },
    SHOP_FIG: { 7: { item: [1, 1], price: [1001, 50] } },
    VIP_FIG: {},
  });
  // The tables arrive in several parts, and the assertion above shows them joined again.
  expect(fetched.filter(address => address.includes('tables_')).length).toBeGreaterThanOrEqual(3);
  expect(await takeData(ResConst.GAME_TEXTS)).toBe('{"1234":"购买{1}个"}');
  expect(await takeData(ResConst.GAME_SCHEMA)).toBe(HOUSE['.generated/schemas/game.json']);
  expect(await assets.load('hero_bones_json')).toEqual({ bones: ['头'] });
  expect(await assets.load('clip_tap_json')).toEqual({ frames: [] });
  expect(await assets.loadGroup(ResConst.MAIN_GROUP)).toEqual([]);
  expect(assets.get('btn_add_png')).toMatchObject({ width: 6, height: 10 });
  // Both buttons come from one atlas of the house, but the pack has parted them: the main group
  // brings btn_add_png, and btn_go_png is not there until the next group has loaded.
  expect(assets.get('btn_go_png')).toBeUndefined();
  expect(await assets.loadGroup(ResConst.NEXT_GROUP)).toEqual([]);
  // The size is halved by the scale, from 80 by 40 to 40 by 20, while the slice keeps its numbers.
  expect(assets.get('btn_go_png')).toMatchObject({ width: 40, height: 20, slice: [8, 8, 8, 8] });
  // The version data is left on the global object as JSON text, so it has to be parsed first.
  expect(JSON.parse(Reflect.get(globalThis, ResConst.VERSION_DATA_GLOBAL))).toMatchObject({
    version: '1.2.3',
  });
});

test('a picture that lies in another atlas now no longer comes with its first one', async () => {
  const left = await sharp(join(out, 'art/left-ui-game.webp')).raw().toBuffer({ resolveWithObject: true });
  // Raw pixels lie row after row with four bytes each, and the fourth byte is the alpha.
  const alphaAt = (x: number, y: number) => left.data[(y * left.info.width + x) * 4 + 3];
  // Point (40, 20) lies within btn_go_png, which stays. Point (90, 14) lies within btn_add_png,
  // which spans 84 to 96 across and 4 to 24 down, and its place has been cleared.
  expect([alphaAt(40, 20), alphaAt(90, 14)]).toEqual([255, 0]);
});

test('every file is asked for with the version of its content', async () => {
  await loadLogin();
  await loadGame();
  // Asked for by name so that `fetched` holds its address; for a file that was not fetched,
  // `versionOf` gives undefined and the match fails.
  await assets.load('clip_tap_json');
  const versionOf = (part: string) => fetched.find(address => address.includes(part))?.split('v=')[1];
  for (const part of ['words', 'tables_1', 'game-config', 'game-theme', 'clip_tap']) {
    // These carry ten hexadecimal digits. The two start files below have thirteen decimal digits
    // in that place instead.
    expect(versionOf(part)).toMatch(/^[0-9a-f]{10}$/);
  }
  for (const part of ['start-config', 'start-theme']) expect(versionOf(part)).toMatch(/^\d{13}$/);
  // A new controller gives the same answer, so the versions are not kept in the controller that
  // made the request. Its paths leave out `resource/`.
  expect(versionOf('clip_tap')).toBe(new ResVersionController().versionOfPath('art/clip_tap_json.x'));
});

test('a broken file ends its load with a failure and a log line that names it', async () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  // Log lines reach the console on the debug platform alone, and the test needs to see one.
  host.debug = true;
  await loadLogin();
  const { fetch } = assets;
  // Just the part `tables_2` is replaced by bytes that cannot be deciphered; the other addresses
  // still go to the real files, so the failure can be pinned to one name.
  assets.fetch = address =>
    address.includes('tables_2') ? Promise.resolve(bytesOf('<html>')) : fetch(address);
  await expect(loadGame()).rejects.toThrow('tables_2');
  // Comparing the whole list of calls also proves that the failure is logged once and nothing else
  // is.
  expect(log.mock.calls).toEqual([
    ['GameConfig', expect.stringMatching('^tables_2 cannot be used: .*decipher')],
  ]);
  log.mockRestore();
});

test('a second run writes only what has changed, and takes away what is gone', async () => {
  // Maps each file below `out` to the time of its last change. A file that is written again gets a
  // new time even if its content is the same, so needless writing shows.
  const times = () =>
    new Map(
      readdirSync(out, { recursive: true, encoding: 'utf8' })
        .map(file => [file, statSync(join(out, file))] as const)
        .filter(([, stat]) => stat.isFile())
        .map(([file, stat]) => [file, stat.mtimeMs]),
    );
  const first = times();
  // The new text drops the letter 购, which the house uses nowhere else, and the new index drops
  // the atlas and the files that are not for the garden.
  furnish({
    'data/texts/shop.ts': `export const texts = { 1234: '买{1}个' };`,
    '.generated/art/index.json': JSON.stringify({
      atlases: [],
      files: GARDEN.map(name => art(name, 'game', 'image')),
    }),
  });
  await pack(out, { home, version: '1.2.3' });
  const second = times();
  // A new file has no earlier time and would count as changed. One that was removed is missing
  // from `second`, so the last assertion looks for those.
  const changed = [...second].filter(([file, time]) => first.get(file) !== time).map(([file]) => file);
  expect(changed.sort()).toEqual([
    '.packed.json',
    // A letter is no longer written anywhere.
    'art/font_next.letters',
    'art/font_next_bold.letters',
    'config/game-config.json',
    'config/texts_game.bin',
    'start-config.json',
    'version/data-1.2.3.bin',
    'version/game.zip',
    'version/login.zip',
    'version/map.json',
  ]);
  // In `art`, nothing but the garden pictures and the fonts may remain.
  expect([...second.keys()].filter(file => /^art.(?!garden_|font_)/.test(file))).toEqual([]);
});

test.each([
  [
    `export const tables = { ITEM: { 2: {} } };`,
    'data/tables/items.ts gives row 2 of ITEM, which another file gives already',
  ],
  [`export const table = {};`, 'data/tables/extra.ts exports no "tables"'],
])('data that cannot be right is refused: %s', async (content, problem) => {
  // The file is added to a house that stays complete: items.ts gives rows 1 and 2 of ITEM, so row
  // 2 here comes twice.
  furnish({ 'data/tables/extra.ts': content });
  // A separate output folder keeps the refused run away from `out`.
  await expect(pack(join(place, 'other'), { home, version: '1' })).rejects.toThrow(problem);
  rmSync(join(home, 'data/tables/extra.ts'));
});
