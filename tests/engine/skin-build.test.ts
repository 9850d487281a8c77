/** The skin build: what a skin file becomes, and what it says about faults. */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { afterEach, expect, test } from 'vitest';
import { Component, onHandlerError, registerClass, type ThemeData, themes } from '#engine';
import { buildSkins } from '../../tools/skins/buildSkins.ts';
import { loadSkins } from '../../tools/skins/loadSkins.ts';

// Inside the house, so that the files find the skin elements.
const HOME = join('.generated', `skin-build-${process.pid}`);
// Removes sources and results alike, so the skins of one test do not turn up in the build of the
// next.
afterEach(() => rmSync(HOME, { recursive: true, force: true }));

/**
 * Writes the given files into a house of their own, runs the real build there and reads its
 * results back from disk. Without pictures the names of images go unchecked, as with gem_png in
 * the first test; an empty map makes every picture name unknown.
 */
async function build(files: Record<string, string>, pictures?: ReadonlyMap<string, 'start' | 'game'>) {
  // Made even when a test brings no classes, so that the house has a source folder in any case.
  mkdirSync(join(HOME, 'src'), { recursive: true });
  for (const [file, text] of Object.entries(files)) {
    mkdirSync(dirname(join(HOME, file)), { recursive: true });
    writeFileSync(join(HOME, file), text);
  }
  await buildSkins({ home: HOME, ...(pictures && { pictures }) });
  const read = (file: string) => readFileSync(join(HOME, '.generated', file), 'utf8');
  const theme = (name: string): ThemeData => JSON.parse(read(`themes/${name}.json`));
  // Runs of white space shrink to one space, so expected types can be written without regard to
  // line breaks.
  return { start: theme('start'), game: theme('game'), types: read('types/skins.d.ts').replace(/\s+/g, ' ') };
}

/**
 * root is the opening tag alone, since the closing one is added here. The skin is called ShopWin
 * whatever the file, so two files made this way clash.
 */
const skinOf = (parts: string, root = '<skin>') => `export const ShopWin = () => ${root}${parts}</skin>;`;

test('a skin becomes a tree of parts, with pieces written out in place', async () => {
  const { game } = await build({
    'skins/common/Price.tsx': `export const Price = (p: { id: string }) => (
      <row id={p.id} gap={6} paddingX={8}><image source="gem_png" /><label id="sumLbl" /></row>
    );`,
    'skins/shop/ShopWin.tsx': `import { Price } from '../common/Price.tsx';
      export const ShopWin = () => (
        <skin width={700} states={['plain', 'sale']}>
          <Price id="oldPrice" />
          <>
            {false && <label />}
            <label only="sale" states={{ sale: { text: '特惠' } }} />
          </>
        </skin>
      );`,
  });
  // Price, the fragment and the false branch leave no trace of their own in the tree. A row turns
  // into a group with a layout, paddingX into its left and right side, and a single name in only
  // into a list.
  expect(game).toEqual({
    ShopWin: {
      stateNames: ['plain', 'sale'],
      props: { width: 700 },
      children: [
        {
          kind: 'group',
          id: 'oldPrice',
          props: { layout: { kind: 'row', gap: 6, paddingLeft: 8, paddingRight: 8 } },
          children: [
            { kind: 'image', props: { source: 'gem_png' } },
            { kind: 'label', id: 'sumLbl' },
          ],
        },
        { kind: 'label', only: ['sale'], states: { sale: { text: '特惠' } } },
      ],
    },
  });
});

test('a state that changes the gap of a row keeps the rest of its layout', async () => {
  const { game } = await build({
    'skins/shop/ShopWin.tsx': skinOf(
      `<row gap={6} alignY="center" alpha={0.5} states={{ wide: { gap: 20 } }} />`,
      `<skin states={['wide']}>`,
    ),
  });
  // The layout is one property in the data, so a state has to carry it whole: with gap 20 alone,
  // the kind and alignY would be lost. alpha is not part of the layout and stays out.
  expect(game.ShopWin?.children?.[0]?.states).toEqual({
    wide: { layout: { kind: 'row', gap: 20, alignY: 'center' } },
  });
});

test('the login road gets its own windows and every skin that they wear', async () => {
  const { start, game } = await build({
    'skins/common/buttons.tsx': `export const GoButton = () => <skin />; export const BuyButton = () => <skin />;`,
    'skins/login/LoginUI.tsx': `export const LoginUI = () => (
      <skin><group><list itemSkin="ServerCell" /></group></skin>
    );`,
    'skins/server/ServerCell.tsx': `export const ServerCell = () => <skin><button skin="GoButton" /></skin>;`,
    'skins/shop/ShopWin.tsx': skinOf(''),
  });
  // LoginUI names ServerCell for its list, and ServerCell names GoButton, so both follow it into
  // the start theme. BuyButton stays in the game theme although it shares a file with GoButton:
  // the split goes by skin, not by file.
  expect(Object.keys(start).sort()).toEqual(['GoButton', 'LoginUI', 'ServerCell']);
  expect(Object.keys(game).sort()).toEqual(['BuyButton', 'ShopWin']);
});

test('the types follow the ids, the groups, the worn skins and the classes of the parts', async () => {
  const { types } = await build({
    'src/game/view/HeroFigure.ts': '',
    'skins/common/buttons.tsx': `export const GoButton = () => <skin><label id="textLbl" /></skin>;`,
    'skins/shop/ShopWin.tsx': skinOf(
      `<group><image id="bgImg" /></group>
       <group id="buyNum"><button id="plusBtn" skin="GoButton" /></group>
       <custom is="HeroFigure" id="hero" />`,
    ),
  });
  // bgImg belongs to the window because its group has no id, whereas plusBtn belongs to buyNum. A
  // part that wears a skin also gets the members of that skin.
  expect(types).toContain(
    `ShopWin: { bgImg: kit.Kinds['image']; ` +
      `buyNum: kit.Kinds['group'] & { plusBtn: kit.Kinds['button'] & Skins['GoButton'] }; ` +
      `hero: import('../../src/game/view/HeroFigure.ts').HeroFigure; }`,
  );
});

test.each([
  ['one id twice', `<label id="a" /><group><image id="a" /></group>`, 'two parts are called "a"'],
  ['an unknown state', `<label id="a" only="night" />`, '"a" speaks of the state "night"; the skin has day'],
  ['an unknown skin', `<button id="a" skin="NoButton" />`, '"a" wears "NoButton", which no skin is called'],
  [
    'an unknown picture',
    `<image source="nix_png" />`,
    'a <image> shows "nix_png", which no picture is called',
  ],
  ['a class without a name', `<custom id="a" />`, '"a" is of no class'],
  ['an error in the file', `{missing()}`, 'ShopWin fails: missing is not defined'],
])('%s is reported with the file', async (_, parts, message) => {
  // The empty map affects just the row with an image. The root declares the state day, so that
  // "night" is the one unknown name.
  const built = build({ 'skins/shop/ShopWin.tsx': skinOf(parts, `<skin states={['day']}>`) }, new Map());
  // One build serves both checks, as a rejected promise can be awaited again: the message must
  // hold the fault and the file.
  await expect(built).rejects.toThrow(message);
  await expect(built).rejects.toThrow('skins/shop/ShopWin.tsx');
});

test('the login road shows only pictures that come with it', async () => {
  // Each picture is listed with the package it comes in; as const keeps 'start' and 'game' from
  // widening to string.
  const pictures = new Map([
    ['seal_png', 'start'],
    ['gem_png', 'game'],
  ] as const);
  const skin = (picture: string) => `export const A = () => <skin><image source="${picture}" /></skin>;`;
  await build({ 'skins/shop/A.tsx': skin('gem_png') }, pictures);
  // Clears the shop version of A first, because two skins of one name in the house would be a
  // fault of their own. The last build needs no clearing, since it overwrites the same file.
  rmSync(HOME, { recursive: true });
  await build({ 'skins/login/A.tsx': skin('seal_png') }, pictures);
  await expect(build({ 'skins/login/A.tsx': skin('gem_png') }, pictures)).rejects.toThrow('too late');
});

test('one id may stand in two named groups', async () => {
  const parts = `<group id="left"><label id="a" /></group><group id="right"><label id="a" /></group>`;
  // Passes if the build does not reject. Ids must be unique within the nearest named group, unlike
  // in the row above where the group has no name.
  await build({ 'skins/shop/ShopWin.tsx': skinOf(parts) });
});

test('all faults are reported at once', async () => {
  const twice = { 'skins/a.tsx': skinOf('<label only="x" />'), 'skins/b.tsx': skinOf('') };
  // The pattern spans lines and wants both faults in one message, the doubled name first.
  await expect(build(twice)).rejects.toThrow(/called ShopWin in skins\/a\.tsx already[\s\S]*state "x"/);
});

test('every skin of the game can be worn', async () => {
  const faults: unknown[] = [];
  // Reads the real skins from the working directory, so the test must run from the root of the
  // project. Faults of loading and of wearing end up in the same list.
  const skins = await loadSkins('.', faults as string[]);
  onHandlerError(error => faults.push(error));
  // The whole set is added before any skin is worn, because skins refer to one another by name.
  themes.add(Object.fromEntries([...skins.values()].map(({ name, data }) => [name, data])));
  // Classes of the game make themselves known when it starts.
  for (const [, name = ''] of JSON.stringify([...skins.values()]).matchAll(/"is":"(\w+)"/g)) {
    // A plain Component is enough here, as the test asks whether the parts can be built and not
    // what the classes do.
    registerClass(name, Component);
  }
  // Setting skinName builds the parts at once; errors on the way go to the handler above instead
  // of being thrown.
  for (const name of skins.keys()) new Component().skinName = name;
  // The handler is global and is taken off before the check, which may throw.
  onHandlerError(null);
  expect(faults).toEqual([]);
});
