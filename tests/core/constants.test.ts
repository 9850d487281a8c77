/*
 * Compares tables of constants with one another and with the texts on disk. The tests look for
 * names that are lost or share a value by mistake, for views that lie on the wrong layer, and for
 * text keys without a usable text. No game is started: the tables are read directly, and
 * `readData` supplies the texts of the start and of the game. The expected counts and lists belong
 * to the tables and have to change along with them.
 */
import { expect, test } from 'vitest';
import { LanguageConst } from '#core/const/LanguageConst';
import { MessageConst } from '#core/const/MessageConst';
import { PlatformConst } from '#core/const/PlatformConst';
import { ViewConst, type ViewId } from '#core/const/ViewConst';
import { TextUtil } from '#core/utils/TextUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { ConfigNameConst } from '#data/const/ConfigNameConst';
import { LoginConst } from '#data/const/LoginConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { readData } from '../../tools/pack/readData.ts';

/** How many names there are at least, and how many of them have the value of another one. */
test.each([
  ['messages', ServerConst.MESSAGE_ID, 851, 2],
  ['events', MessageConst, 483, 7],
  ['windows', ViewConst.VIEW_ID, 464, 0],
  ['tables', ConfigNameConst.TABLE_NAME, 308, 0],
  ['texts', LanguageConst.TEXT_KEY, 918, 0],
  ['features', SystemConst.FEATURE_ID, 249, 0],
  ['systems', SystemConst.SYSTEM_ID, 26, 0],
  ['platforms', PlatformConst.PLATFORM, 33, 0],
  ['activity kinds', ActivityConst.KIND, 49, 0],
])('of the %s none is lost, and as many share a value as are meant to', (_, table, least, twins) => {
  const names = Object.keys(table).length;
  // A lower bound lets a table grow without touching this test, while a shrinking one fails.
  expect(names).toBeGreaterThanOrEqual(least);
  // Names less distinct values gives the surplus: three names with the values 1, 1 and 2 give 3 -
  // 2 = 1. With 0 expected, a new entry that reuses a value fails here.
  expect(names - new Set(Object.values(table)).size).toBe(twins);
});

test('events with two names reach the listeners of both', () => {
  const twins = [
    ['ACT_TASK_LIST_CHANGE', 'CUSTOM_GIFT_DATA_CHANGE'],
    ['HERO_DRAW_INFO', 'DECORATE_INFO'],
    ['DONGBU_BUILD_MAIN_ALERT', 'TIME_CHANGE'],
    ['ARENA_CHALLENGE_TIMES', 'UNIVERSE_DATA_UPDATE'],
    ['ARENA_BUY_TIMES', 'UNIVERSE_JOB_UPDATE'],
    ['GARDEN_INFO_UPDATE', 'GARDEN_FISH_INFO_UPDATE'],
  ] as const;
  // One value under two names is what lets an event sent by one name reach those who listen to the
  // other.
  for (const [one, other] of twins) expect(MessageConst[one]).toBe(MessageConst[other]);
});

const layerOf = (id: ViewId) => ViewConst.VIEW_LAYER[id];

test('what must be reached or read lies above what it interrupts', () => {
  // Listed from the lowest to the highest, so the position in this list is the rule being tested.
  const order: ViewId[] = [
    'BATTLE_UI',
    'MAIN_BOTTOM_UI',
    'CHAT_BUTTON_VIEW',
    'MAIN_UI',
    'DIALOG',
    'GUIDE_UTIL_UI',
    'MINI_GAME_BOSS_MAIN',
    'LOADING_UI',
    'ALERT_UI',
  ];
  expect(order.map(layerOf)).toEqual(order.map(layerOf).toSorted((a, b) => a - b));
  // Sorting alone would let equal layers pass, so they are ruled out here: each view needs a layer
  // of its own.
  expect(new Set(order.map(layerOf)).size).toBe(order.length);
  expect(ViewConst.ROLE.TIP).toBeGreaterThan(layerOf('ALERT_UI'));
});

test('choosing a tab closes what lies above its page, up to the top bar, and nothing that belongs to the screen', () => {
  const pages: ViewId[] = [
    'HREO_WIN',
    'PACKAGE_WIEW',
    'BUILD_VIEW',
    'CARBON_WIN',
    'UNION_WIN',
    'UNION_NEW_VIEW',
  ];
  for (const page of pages) {
    // The pages share the layer of the bottom bar, which the order above puts below `MAIN_UI`.
    // What opens on a higher layer can thus be closed without touching the page.
    expect(layerOf(page)).toBe(layerOf('MAIN_BOTTOM_UI'));
    expect(ViewConst.VIEW_RULES[page]).toEqual({ OPEN: 'MOVE_BOTTOM', SHOW: 'MOVE_BOTTOM' });
  }
  expect(layerOf('ITEM_FROM')).toBe(layerOf('MAIN_UI'));
  expect(ViewConst.NEVER_STACKED).toEqual(['MAIN_UI', 'MAIN_BOTTOM_UI', 'CHAT_BUTTON_VIEW']);
});

test('mini games lie on their own layer, whose end is theirs', () => {
  const ids = Object.keys(ViewConst.VIEW_ID) as ViewId[];
  const games = ids.filter(id => layerOf(id) === ViewConst.LAYER.MINIGAME);
  // An exact count, so a view that joins or leaves this layer has to be counted here on purpose.
  expect(games).toHaveLength(25);
  expect(games.every(id => id.startsWith('MINI_'))).toBe(true);
});

test('every text key has its text, with several places named and markup that can be read', async () => {
  const { startTexts, gameTexts } = await readData('.');
  // Where both sets have a key, the text of the game wins.
  const texts: Record<string, string> = { ...startTexts, ...gameTexts };
  // An empty text counts as a missing one.
  expect(Object.keys(LanguageConst.TEXT_KEY).filter(key => !texts[key])).toEqual([]);
  for (const text of Object.values(texts)) {
    // Collects the names in braces. A text with several places needs names without digits, such as
    // `{name}` and `{count}`; `{1}` and `{2}` together fail. A single place has to be `{1}`.
    const places = [...text.matchAll(/\{(\w+)\}/g)].map(([, place]) => place);
    // Of numbers, nobody would notice two that are swapped.
    if (places.length > 1) expect(places.filter(place => /\d/.test(place ?? ''))).toEqual([]);
    else expect(places.filter(place => place !== '1')).toEqual([]);
    expect(TextUtil.parseRichText(text)).not.toEqual([]);
  }
});

test('the login road finds its texts before the game is loaded', async () => {
  const { startTexts } = await readData('.');
  const needed = [
    ...Object.values(LoginConst.LOGIN_RESULT_TEXT),
    ...Object.values(LoginConst.CREATE_RESULT_TEXT),
    ...Object.values(ServerConst.SERVER_STATE_TEXT),
  ];
  // Only the start texts are searched, since a key found in the game texts alone would have no
  // text yet during login.
  expect(needed.filter(key => !startTexts[key])).toEqual([]);
});
