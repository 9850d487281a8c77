/*
 * Checks how texts are filled in, parsed as markup, searched for sensitive words and loaded by the
 * language service. Before each test the services are provided anew and the language is
 * initialised, so every test begins without a word list and with its own texts. Tests on sensitive
 * words assign `words`, which the config service hands on. The last test works on files put into
 * the `files` map.
 */
import { beforeEach, expect, test } from 'vitest';
import { GameGlobal, type ServiceClasses } from '#core/GameGlobal';
import { GameLanguage } from '#core/GameLanguage';
import { XXTEA } from '#core/utils/crypt/XXTEA';
import { TextUtil } from '#core/utils/TextUtil';
import { ResConst } from '#data/const/ResConst';
import { assets } from '#engine';
import { files, jsonBytes, serveFiles } from '#tests/bench/files';
import { provideServices } from '#tests/bench/services';

let words: string[] | null;

class Config {
  /**
   * Read at each access, so a test can set the list after the service has been made. Null is
   * passed on as null, while an empty list would still come as an object.
   */
  get sensitiveWords() {
    return words && { words };
  }
}

beforeEach(() => {
  words = null;
  serveFiles();
  provideServices({ config: Config as unknown as ServiceClasses['config'], language: GameLanguage });
  GameGlobal.language.init();
});

// Only the first of two equal placeholders is filled, 0 counts as a value, and a placeholder
// without an argument stays as it is. '$&$1' has to come out literally, although a replacement
// string given to `String.replace` would turn `$&` into the matched '{1}'.
test.each([
  ['{1}和{1}', ['甲'], '甲和{1}'],
  ['{1}{2}{3}', ['甲', 0], '甲0{3}'],
  ['{1}', [], '{1}'],
  ['欢迎{1}', ['$&$1'], '欢迎$&$1'],
  ['', ['甲'], ''],
])('"%s" with %j reads "%s"', (pattern, args, text) => {
  expect(TextUtil.format(pattern, ...args)).toBe(text);
  expect(TextUtil.formatArray(pattern, args)).toBe(text);
});

test('markup gives elements whose styles add up', () => {
  const markup = '获得<font color="#3aa148" size="24">铜贝<u>×5</u></font><a href="shop">商店</a>';
  // The inner <u> keeps the colour and size of the <font> around it and adds its underline. After
  // </font> nothing is left over, and the link brings an underline of its own.
  expect(TextUtil.parseRichText(markup)).toEqual([
    { text: '获得', style: {} },
    { text: '铜贝', style: { textColor: 0x3aa148, size: 24 } },
    { text: '×5', style: { textColor: 0x3aa148, size: 24, underline: true } },
    { text: '商店', style: { underline: true, href: 'shop' } },
  ]);
});

// One mistake voids the whole markup, the readable part included: a tag left open, one never
// opened, crossed tags, an unknown attribute, or no text.
test.each(['<font color="#ff0000">红', '红</font>', '<b><u>红</b></u>', '<b onclick="x">红</b>', null])(
  'markup that cannot be read gives no elements: %s',
  markup => {
    expect(TextUtil.parseRichText(markup)).toEqual([]);
  },
);

test.each(['</font>', '<a href="x">点我</a>', '3 < 5 & "7"', '&lt;'])(
  'a player called %s is shown by that name',
  name => {
    // Unescaped, '</font>' would close a tag that was never opened and empty the whole line.
    // '&lt;' has to come back as those four characters, so the ampersand itself needs escaping
    // too.
    const elements = TextUtil.parseRichText(`<b>${TextUtil.escape(name)}</b>上线了`);
    expect(elements.map(element => element.text).join('')).toBe(`${name}上线了`);
    expect(elements.some(element => element.style?.href)).toBe(false);
  },
);

test('a sign that begins no tag is text', () => {
  expect(TextUtil.parseRichText('战力<3')).toMatchObject([{ text: '战力' }, { text: '<' }, { text: '3' }]);
});

test('sensitive words are found behind spaces, full stops, capitals and wide letters', () => {
  // The empty entry occurs in any text and must be passed over, or '好人' would be found. The third
  // entry contains a space, which the searched text loses, so it finds nothing below.
  words = ['', 'BadWord', '坏 词', '***'];
  // `map` calls the function detached from TextUtil and with an index and an array besides, so it
  // may depend on neither `this` nor further arguments.
  expect(['b a.d word', 'ＢＡＤWORD', '好人'].map(TextUtil.hasSensitive)).toEqual([true, true, false]);
  expect(TextUtil.hasSensitive('坏 词')).toBe(false);
  expect(TextUtil.hasSensitive(undefined)).toBe(false);
});

test('every sensitive word is masked, letter by letter', () => {
  words = ['', '*', 'a*', 'bad'];
  // Masking is stricter than finding: 'b ad' stays, although `hasSensitive` looks past spaces.
  expect(TextUtil.maskSensitive('bad 和 bad，b ad')).toBe('*** 和 ***，b ad');
  // Taken literally, 'a*' occurs once, but each mask makes a new match to its left: aaa*, aa**,
  // a***, ****. The word '*' masks to itself, so repeating until no word is found would never end.
  expect(TextUtil.maskSensitive('aaa*')).toBe('****');
});

test('nothing is sensitive without a word list', () => {
  expect(TextUtil.hasSensitive('bad')).toBe(false);
  expect(TextUtil.maskSensitive('bad')).toBe('bad');
});

test('a later text file replaces the texts that it repeats and keeps the others', () => {
  const { language } = GameGlobal;
  expect(language.getText('GAME_NAME')).toBe('');
  language.merge({ GAME_NAME: '旧名', SERVER_ID: '{1}区' });
  // A merge takes an object or its JSON text. Keys are strings there, which is why the number 1234
  // finds "1234" below.
  language.merge('{"GAME_NAME":"新名","1234":"数字"}');
  expect(language.getText('GAME_NAME')).toBe('新名');
  expect(language.getText('SERVER_ID', 7)).toBe('7区');
  expect(language.getText(1234)).toBe('数字');
});

test('an enciphered text file is opened; a broken one is told of and changes nothing', async () => {
  GameGlobal.settings.isDecrypt = true;
  files.set('good.bin', XXTEA.encrypt(jsonBytes({ GAME_NAME: '云渡九霄' }), ResConst.CONFIG_KEY));
  // Plain JSON where enciphered bytes are expected. 'gone' below is a known asset whose file does
  // not exist.
  files.set('bad.bin', jsonBytes({ GAME_NAME: '明文' }));
  for (const name of ['good', 'bad', 'gone']) assets.add({ name, type: 'bytes', url: `${name}.bin` });
  const end = (name: string) =>
    new Promise<string>(resolve =>
      GameGlobal.language.load(
        name,
        () => resolve('done'),
        null,
        () => resolve('failed'),
      ),
    );
  // One after another, so the good texts are in place before the two failures could spoil them.
  expect([await end('good'), await end('bad'), await end('gone')]).toEqual(['done', 'failed', 'failed']);
  expect(GameGlobal.language.getText('GAME_NAME')).toBe('云渡九霄');
});
