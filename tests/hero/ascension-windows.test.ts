/** Windows for relics, gods, totems and other shapes: what they ask for, and what they refuse by themselves. */
import { beforeEach, expect, test } from 'vitest';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { DisplayNode, Group, List } from '#engine';
import { GodsData } from '#game/model/hero/companions/GodsData';
import { RELIC_OP } from '#rules/gains/relicGains';
import { startPlay } from '#tests/bench/play';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { newRelic } from '../../server/hero/relics.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';

/**
 * Opens the client's windows, taps in them and compares what they send with what they show. The
 * server's part is played by the test: own and the tell helpers reply with bags, relics, gods,
 * totems or shapes, and game.sent lists the requests that went out. A request changes nothing by
 * itself, so a test that needs its result has to tell it afterwards. Each test begins with a play
 * of its own.
 */
const ID = ServerConst.MESSAGE_ID;
const { TYPE_PROP } = PackageConst.BAG_KIND;
const { PRO_PLAYER_GOLD } = PlayerConst.PROPERTY;

/**
 * Replaced before each test; the helpers read it when they are called and so reach the present
 * play.
 */
let game: ReturnType<typeof startPlay>;
beforeEach(() => {
  // A high level and all features open, so that no window stays shut for another reason than the
  // one tested.
  game = startPlay({ role: { level: 200 }, open: Object.values(SystemConst.FEATURE_ID) });
  // Two heroes stand at places 1 and 2. Within this function the name hides the imported heroes().
  const heroes = [newHero(1, 52_011), newHero(2, 55_006)].map((hero, i) => lineupEntry(hero, i + 1));
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes });
});

/**
 * Tells the client of one bag of props, given as pairs of item and count. The records are built by
 * the server's own itemRecord, so they have the form that it would send.
 */
const own = (...things: readonly (readonly [item: number, count: number])[]) =>
  game.reply(ID.SC_BAG_DATA_LIST, {
    bags: [{ kind: TYPE_PROP, items: things.map(([item, count]) => itemRecord(item, count)) }],
  });

/**
 * Index counts from 0 and follows the order of the list, not the ids.
 */
const tapCell = (list: List<unknown>, index: number) => game.tap(list.cellAt(index) as DisplayNode);

// ---- relics

const [DEW, LOT, BOOK] = [361_101, 361_104, 361_003];
const tellRelics = (...relics: ReturnType<typeof newRelic>[]) =>
  game.reply(ID.SC_DEMON_WEAPON_DATA_UPDATE, { relics });

test('a relic that sleeps shows its description alone, and says why', () => {
  tellRelics(newRelic(1));
  const win = game.open('HERO_RELICS');
  // The page is opened for a relic that is awake, so that the change to a sleeping one has to
  // leave it again.
  tapCell(win.pageBar, 2);
  expect(win.pagesGrp.skillGrp.visible).toBe(true);
  tapCell(win.heroList, 2);
  expect([win.pagesGrp.infoGrp.visible, game.tips()]).toEqual([true, ['请先激活这件遗物']]);
  tapCell(win.pageBar, 2);
  // The bar has to go back as well, or it would mark a page that isn't shown.
  expect(win.pageBar.selectedIndex).toBe(0);
});

test('a refused step is not celebrated when another one comes', () => {
  own([DEW, 10]);
  tellRelics(newRelic(1));
  const win = game.open('HERO_RELICS');
  tapCell(win.pageBar, 1);
  const { goBtn } = win.pagesGrp.levelGrp.buttonsGrp;
  game.tap(goBtn);
  expect(game.sent(ID.CS_DEMON_WEAPON_LEVEL_UP)).toEqual([{ id: 1, type: RELIC_OP.LEVEL }]);
  // An effect is added to the group as a child, so a growing number tells of a celebration.
  const effects = () => win.relicGrp.children.length;
  const before = effects();
  // The refusal must end the waiting that the tap began. Otherwise the next update, wherever it
  // comes from, would be taken for its success.
  game.reply(ID.SC_SYS_ERROR, { kind: 1, code: 28, request: ID.CS_DEMON_WEAPON_LEVEL_UP, args: ['蕴灵露'] });
  tellRelics(newRelic(1, { level: 1 }));
  expect(effects()).toBe(before);
  game.tap(goBtn);
  tellRelics(newRelic(1, { level: 2 }));
  // The second tap was not refused, so its update brings exactly one effect.
  expect(effects()).toBe(before + 1);
});

test('the light runs once around and on to the place that was drawn, unless the player looks at another relic', () => {
  own([LOT, 10]);
  const slotStates = [1, 0, 0, 0, 0, 0];
  tellRelics(newRelic(1, { slotStates }), newRelic(4));
  const win = game.open('HERO_RELICS');
  tapCell(win.pageBar, 3);
  const { booksGrp } = win.pagesGrp;
  // Place 3 is drawn although it is still closed, as its state is 0.
  const drawn = () => tellRelics(newRelic(1, { slotStates, lockIndex: 3 }), newRelic(4));
  // Gives the number of the place that is lit, from 1 to 6, or 0 when none is.
  const lit = () =>
    [win.slot1, win.slot2, win.slot3, win.slot4, win.slot5, win.slot6].findIndex(
      ({ glowImg }) => glowImg.visible,
    ) + 1;
  game.tap(booksGrp.drawBtn);
  drawn();
  expect([lit(), booksGrp.slotBtn.visible]).toEqual([1, false]);
  // The light moves every 200 ms. After seven moves from place 1 it has been around the six places
  // and stands on 2; the 50 ms more keep clear of the moment of the change.
  game.wait(200 * 7 + 50);
  expect(lit()).toBe(2);
  game.wait(800);
  // The button comes back only when the light has arrived. Its label offers to open the place,
  // since that one was closed.
  expect([lit(), booksGrp.slotBtn.visible, booksGrp.slotBtn.label]).toEqual([3, true, '开启']);

  // The first draw is still unused, so another one has to be confirmed before it is sent.
  game.tap(booksGrp.drawBtn);
  game.tap((GameGlobal.viewer.getView('ALERT_UI') as unknown as Skin<'AlertSkin'>).confirmBtn);
  drawn();
  tapCell(win.heroList, 1);
  game.wait(5000);
  // Both draws were sent, but after the change to another relic no light is left running, even
  // after 5 seconds.
  expect([lit(), game.sent(ID.CS_DEMON_WEAPON_LEVEL_UP)]).toEqual([0, Array(2).fill({ id: 1, type: 4 })]);
});

test('the next place for books tells how many open it, unless it was drawn', () => {
  const slotStates = [1, 0, 0, 0, 0, 0];
  tellRelics(newRelic(1, { slotStates }));
  const win = game.open('HERO_RELICS');
  tapCell(win.pageBar, 3);
  // The number comes from the tables, so only the form of the sentence is tested.
  expect(win.slot2.nameLbl.text).toMatch(/^再放\d+本$/);
  tellRelics(newRelic(1, { slotStates, lockIndex: 2 }));
  expect(win.slot2.nameLbl.text).toBe('');
});

test('a book takes the place of another one only when the player agrees', () => {
  own([BOOK, 1]);
  // Place 1 is drawn and holds a book already, so whatever is put in would replace it.
  tellRelics(newRelic(1, { slotStates: [1, 0, 0, 0, 0, 0], slotBookIds: [1, 0, 0, 0, 0, 0], lockIndex: 1 }));
  const win = game.open('HERO_RELICS');
  tapCell(win.pageBar, 3);
  // The book is chosen in the model directly, without its own window; refresh then makes this
  // window take notice.
  heroes().selectedDemonBook = heroes().getFreeDemonWeapons()[0] ?? null;
  win.refresh();
  game.tap(win.pagesGrp.booksGrp.putBtn);
  // So far there is only the question; the request waits for the answer.
  expect(game.sent(ID.CS_DEMON_WEAPON_ENCHANT)).toEqual([]);
  game.tap(GameGlobal.viewer.getView('RELICS_REPLACE_UI')?.yesBtn as DisplayNode);
  game.frames();
  // The book goes out by its kind, 3, and not by its item id.
  expect(game.sent(ID.CS_DEMON_WEAPON_ENCHANT)).toEqual([{ id: 1, Enchant: 3 }]);
});

test('a relic is put beside the hero of the place, or taken away from there', () => {
  tellRelics(newRelic(1, { formationPos: 1 }), newRelic(4));
  // The button is found by its label, first for taking off, then for putting in. No reply comes
  // between, so the second opening still finds relic 1 where it was.
  for (const name of ['卸下', '上阵']) {
    const { pickList } = game.open('HERO_RELICS_SELECT', 2) as unknown as Skin<'RelicSelectSkin'>;
    const cells = pickList.children as unknown as Skin<'PickCellSkin'>[];
    game.tap(cells.find(({ pickBtn }) => pickBtn.label === name)?.pickBtn as DisplayNode);
  }
  // 0 takes a relic away, wherever it stands; 2 is the place that the window was opened for.
  expect(game.sent(ID.CS_DEMON_WEAPON_JOIN_OUT_TEAM)).toEqual([
    { id: 1, Formation: 0 },
    { id: 4, Formation: 2 },
  ]);
});

// ---- gods

const [TOKEN, INCENSE] = [362_001, 362_101];
/**
 * Without a fourth value the god stands at no place.
 */
const god = (id: number, level: number, star: number, templeSlot = 0) => ({ id, level, star, templeSlot });
const tellGods = (...gods: ReturnType<typeof god>[]) => game.reply(ID.SC_GODS_INFO, { gods });

test('a god that needs a star for its next level leads to its stars', () => {
  // Plenty of incense, so that only the missing stars can stop the level.
  own([INCENSE, 99]);
  tellGods(god(1, 10, 0));
  const win = game.open('HERO_GODS_CULTIVATE_VIEW', 1);
  tapCell(win.pageBar, 1);
  const { growthGrp, toStarBtn } = win.pagesGrp.levelGrp;
  expect([growthGrp.buttonsGrp.visible, growthGrp.noteLbl.text]).toEqual([false, '升到2星后可以继续升级']);
  game.tap(toStarBtn);
  // The button turns to the page of stars and sends no request for a level.
  expect([win.pagesGrp.starGrp.visible, game.sent(ID.CS_GODS_LV_UP)]).toEqual([true, []]);
});

test('a new star is celebrated with what it has changed', async () => {
  own([TOKEN, 9], [362_102, 99]);
  tellGods(god(1, 1, 2));
  const win = game.open('HERO_GODS_CULTIVATE_VIEW', 1);
  tapCell(win.pageBar, 2);
  game.tap(win.pagesGrp.starGrp.growthGrp.buttonsGrp.goBtn);
  expect(game.sent(ID.CS_GODS_STAR_UP)).toEqual([{ id: 1 }]);
  // The celebration is opened by this answer, which shows one star more than before, and not by
  // the tap.
  tellGods(god(1, 1, 3));
  const told = GameGlobal.viewer.getView('HERO_GODS_STAR_SUCCESS_VIEW');
  // Of three skills only the second is marked as new, as it came with the third star.
  expect(told?.stepsGrp.afterGrp.skillList.items).toMatchObject([
    { type: 1, isNew: false },
    { type: 2, isNew: true },
    { type: 3, isNew: false },
  ]);
  await game.loaded();
  // The parts fade in one after another; when the time is over, even the last skill must be fully
  // visible.
  game.wait(3000);
  expect([told?.stepsGrp.alpha, told?.stepsGrp.afterGrp.skillList.cellAt(2)?.alpha]).toEqual([1, 1]);
  game.tapAt(375, 667);
  expect(GameGlobal.viewer.getView('HERO_GODS_STAR_SUCCESS_VIEW')).toBeUndefined();
});

test('another god begins with what it is, and one that is absent shows how it would grow', () => {
  own([INCENSE, 99]);
  tellGods(god(1, 1, 1));
  const win = game.open('HERO_GODS_CULTIVATE_VIEW', 1);
  tapCell(win.pageBar, 1);
  tapCell(win.heroList, 1);
  // The choice of another god leads back to the first page, whichever was open.
  expect(win.pagesGrp.infoGrp.visible).toBe(true);
  tapCell(win.pageBar, 1);
  expect(win.pagesGrp.levelGrp.visible).toBe(true);
  game.tap(win.pagesGrp.levelGrp.growthGrp.buttonsGrp.goBtn);
  // The level page may be read for an absent god, but its button gives a tip and sends nothing.
  expect([game.tips(), game.sent(ID.CS_GODS_LV_UP)]).toEqual([['先请来这位神灵吧'], []]);
});

test.each([
  [1, false],
  [10, true],
])('when two gods have reached level %i, the second one can find a hero: %s', (level, isWaiting) => {
  tellGods(god(1, level, 1, 1), god(2, level, 0));
  // God 2 is free in both rows. At level 10 the two open a second place, at level 1 they don't,
  // and without a place there is nothing to wait for.
  expect(heroes().hasFreeGod()).toBe(isWaiting);
});

test('a god who stands by somebody else only leaves when the player means it', () => {
  // The gods hold places 1 and 3. The window is opened for place 3, so its own god can be taken
  // off there, while the other one would have to leave place 1.
  tellGods(god(1, 1, 1, 1), god(2, 1, 1, 3));
  game.tap(game.open('HERO_GODS_INFO_VIEW', heroes().gods[1], false, true).actionsGrp.replaceBtn);
  game.frames();
  const cells = GameGlobal.viewer.getView('HERO_GODS_REPLACE_VIEW')?.pickList.children ?? [];
  const [first, second] = cells as unknown as Skin<'GodPlaceItemSkin'>[];
  expect([first?.takeOffBtn.visible, second?.takeOffBtn.visible]).toEqual([false, true]);
  game.tap(first?.placeBtn as DisplayNode);
  expect(game.sent(ID.CS_GODS_WARE)).toEqual([]);
  // The list closes with the choice and leaves the question open, from which the request is sent.
  expect(GameGlobal.viewer.getView('HERO_GODS_REPLACE_VIEW')).toBeUndefined();
  game.tap(GameGlobal.viewer.getView('REPLACE_BEAST_INFO_VIEW')?.yesBtn as DisplayNode);
  game.frames();
  expect(game.sent(ID.CS_GODS_WARE)).toEqual([{ id: 1, pos: 3 }]);
});

test('a god that was seen before stands in the temple, too', async () => {
  tellGods(god(1, 1, 1));
  const win = game.open('HERO_GODS_CULTIVATE_VIEW', 1);
  await game.loaded();
  game.open('HERO_GODS_TEMPLE_VIEW');
  await game.loaded();
  const temple = GameGlobal.viewer.getView('HERO_GODS_TEMPLE_VIEW');
  const card = temple?.godList.cellAt(0) as unknown as Skin<'GodCardSkin'>;
  // Each figure sits in a holder of its own, so the children of the children are counted.
  const figuresIn = (part: typeof win.figureGrp) =>
    part.children.flatMap(figure => (figure as Group).children);
  // A node has a single parent. Were the figure shared between the windows, one of them would be
  // left with none.
  expect([figuresIn(win.figureGrp), figuresIn(card.figureGrp)].map(({ length }) => length)).toEqual([1, 1]);
});

test('whoever has raised a god is back in the temple, with the hall behind it', () => {
  tellGods(god(1, 1, 1));
  game.open('HERO_GODS_MAIN_VIEW');
  const temple = game.open('HERO_GODS_TEMPLE_VIEW');
  game.tap((temple.godList.cellAt(0) as unknown as Skin<'GodCardSkin'>).actBtn);
  const { viewer } = GameGlobal;
  // Both windows behind have made way, so it is the close button that must bring them back.
  expect([viewer.getView('HERO_GODS_TEMPLE_VIEW'), viewer.getView('HERO_GODS_MAIN_VIEW')]).toEqual([
    undefined,
    undefined,
  ]);
  game.tap(viewer.getView('HERO_GODS_CULTIVATE_VIEW')?.closeBtn as DisplayNode);
  const hall = viewer.getView('HERO_GODS_MAIN_VIEW') as NonNullable<unknown>;
  const order = viewer.getView('HERO_GODS_TEMPLE_VIEW')?.parent?.children as unknown[];
  // Later children lie above earlier ones: the hall is last but one, right below the temple.
  expect(order.indexOf(hall)).toBe(order.length - 2);
});

test('whoever is ticked to begin anew is let go of when the gods change', () => {
  own([1001, 500]);
  tellGods(god(1, 3, 1), god(2, 0, 0), god(3, 5, 1, 1));
  const temple = game.open('HERO_GODS_TEMPLE_VIEW');
  game.tap(temple.resetBtn);
  const cards = () => temple.godList.items as readonly { god: { id: number }; isPicking: boolean }[];
  // Only god 1 can be picked: god 2 has nothing to give back, and god 3 holds a place.
  expect(cards().flatMap(({ god, isPicking }) => (isPicking ? god.id : []))).toEqual([1]);
  const index = cards().findIndex(({ isPicking }) => isPicking);
  // The cell is fetched at each use, since the list may fill its cells anew when the gods change.
  const cell = () => temple.godList.cellAt(index) as unknown as Skin<'GodCardSkin'>;
  game.tap(cell().pickBox);
  expect(cell().pickBox.selected).toBe(true);
  // This tells of god 2 alone; god 1 stays as it was, yet its tick is gone, as the tip below
  // shows.
  tellGods(god(2, 1, 0));
  game.tap(temple.resetBtn);
  game.tap(temple.pickGrp.confirmBtn);
  expect(game.tips()).toEqual(['请先选择要重置的神灵']);
  game.tap(cell().pickBox);
  game.tap(temple.pickGrp.confirmBtn);
  // The jade is told before the last confirmation, so that the price can't hold the request back.
  game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes: [{ id: PRO_PLAYER_GOLD, value: 500 }] });
  game.tap(GameGlobal.viewer.getView('RETURN_DETAIL')?.yesBtn as DisplayNode);
  game.frames();
  expect(game.sent(ID.CS_GODS_REBIRTH)).toEqual([{ ids: [1] }]);
});

test('whoever loses the place with gods who begin anew is sent away from it', () => {
  game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes: [{ id: PRO_PLAYER_GOLD, value: 500 }] });
  // Two of level 10 open the second place.
  tellGods(god(1, 20, 3, 1), god(2, 5, 1, 2), god(3, 20, 3));
  const temple = game.open('HERO_GODS_TEMPLE_VIEW');
  game.tap(temple.resetBtn);
  const cards = temple.godList.items as readonly { god: { id: number } }[];
  const index = cards.findIndex(card => card.god.id === 3);
  const cell = temple.godList.cellAt(index) as unknown as Skin<'GodCardSkin'>;
  // The box may be ticked already, and a tap would then take the tick away.
  if (!cell.pickBox.selected) game.tap(cell.pickBox);
  game.tap(temple.pickGrp.confirmBtn);
  game.tap(GameGlobal.viewer.getView('RETURN_DETAIL')?.yesBtn as DisplayNode);
  game.frames();
  expect(game.sent(ID.CS_GODS_REBIRTH)).toEqual([{ ids: [3] }]);
  // Gods 1 and 3 kept the second place open. Once god 3 begins anew only one of level 10 is left,
  // so the client itself sends god 2 away from there.
  expect(game.sent(ID.CS_GODS_WARE)).toEqual([{ id: 2, pos: 0 }]);
});

test.each([
  [0, { image: 'star_png', showNum: 0 }],
  [5, { image: 'star_png', showNum: 5 }],
  [6, { image: 'star_great_png', showNum: 1 }],
  [30, { image: 'star_white_png', showNum: 5 }],
  [31, { image: '', showNum: 0 }],
])('%i stars of a god take colour and number', (star, band) => {
  // Each image serves five stars: 6 is the first of the second image, and 30 the fifth of the
  // last. Beyond that there is no image, and the number is 0.
  expect(new GodsData(1).starBand(star)).toEqual(band);
});

// ---- totems

const [TORTOISE, TIGER, TRAINING] = [2_000_001, 2_000_002, 2_001_001];
/**
 * Totems are given as id, stage and level. A negative bond means that none is tied yet, which is
 * not the same as a bond of level 0. The tortoise is told as the one in use throughout.
 */
const tellTotems = (totems: readonly (readonly [id: number, stage: number, level: number])[], bond = -1) =>
  game.reply(ID.SC_HERO_STAGE_INFO_CHANGE, {
    totems: totems.map(([id, stage, level]) => ({ id, stage, level, exp: 0 })),
    bonds: bond < 0 ? [] : [{ type: 1, level: bond }],
    selected: TORTOISE,
    trainLevel: 0,
  });

test('a totem that sleeps can only be woken, one in use is let go of', () => {
  own([TIGER, 1]);
  tellTotems([[TORTOISE, 1, 1]]);
  const win = game.open('HERO_TOTEM');
  const { infoGrp } = win.pagesGrp;
  game.tap(infoGrp.useBtn);
  // Tapping the button of the totem in use asks for id 0, which is none.
  expect(game.sent(ID.CS_HERO_STAGE_DRESS)).toEqual([{ jtId: 0 }]);
  tapCell(win.heroList, 1);
  tapCell(win.pageBar, 1);
  game.tap(win.trainBtn);
  // The page bar and the training button each bring the tip, hence two of them, and the first page
  // stays.
  expect([game.tips(), infoGrp.visible]).toEqual([Array(2).fill('请先激活这座图腾'), true]);
  game.tap(infoGrp.wakeGrp.wakeBtn);
  expect(game.sent(ID.CS_HERO_STAGE_ACTIVE)).toEqual([{ jtId: TIGER }]);
  tellTotems([
    [TORTOISE, 1, 1],
    [TIGER, 0, 1],
  ]);
  // Once awake, the tiger can be put to use, while the tortoise still is the one in use.
  expect([infoGrp.wakeGrp.visible, infoGrp.useBtn.label]).toEqual([false, '上阵']);
});

test.each<[string, stages: readonly number[], bond: number, tip?: string]>([
  ['needs both totems', [3], -1, '需要先激活玄武与白虎'],
  ['needs no stages at first', [0, 0], -1],
  ['stays below the lower stage', [3, 1], 1, '两座图腾的阶数都要高于羁绊等级'],
  ['rises below both stages', [3, 1], 0],
])('a bond %s', (_, stages, bond, tip) => {
  // The stages belong to the tortoise and the totem after it. With stages 3 and 1, a bond of 0 may
  // rise because the lower stage is above it; a bond of 1 may not.
  tellTotems(
    stages.map((stage, i) => [TORTOISE + i, stage, 1]),
    bond,
  );
  const cell = game.open('HERO_TOTEM_RESTRAIN').bondList.cellAt(0) as unknown as Skin<'TotemBondSkin'>;
  game.tap(bond === -1 ? cell.tieBtn : cell.raiseBtn);
  // A row taps one button, so the two lists can be joined without hiding which one was asked.
  const asked = [...game.sent(ID.CS_HERO_STAGE_JB_ACTIVE), ...game.sent(ID.CS_HERO_STAGE_JB_UPSTAR)];
  // Either there is a tip and no request, or a request and no tip.
  expect([game.tips(), asked]).toEqual(tip ? [[tip], []] : [[], [{ jibanType: 1 }]]);
});

test('all training is used at once', () => {
  own([TRAINING, 37]);
  tellTotems([[TORTOISE, 1, 1]]);
  const { growthGrp } = game.open('HERO_TOTEM_TRAIN_VIEW');
  game.tap(growthGrp.buttonsGrp.manyBtn);
  // One request carries the whole count, instead of 37 single ones.
  expect(game.sent(ID.CS_HERO_STAGE_USE_PROP)).toEqual([{ itemId: TRAINING, itemCount: 37 }]);
});

// ---- other shapes

const OP = HeroConst.HUASHEN_OP;
/**
 * current is the id of the shape that is worn, or 0 for none.
 */
const tellShapes = (current: number, ...transforms: { id: number; level: number; star: number }[]) =>
  game.reply(ID.SC_GET_HUASHEN_INFO, { transforms, current, suits: [] });

test('a shape that is worn is taken off before it can begin anew', () => {
  tellShapes(1, { id: 1, level: 3, star: 0 });
  const win = game.open('HUASHEN_INFO_VIEW', 1);
  const { resetBtn, wearBtn } = win.pagesGrp.totalGrp;
  game.tap(resetBtn);
  // Looked up at each use, as the question is opened a second time further down.
  const alert = () => GameGlobal.viewer.getView('ALERT_UI') as unknown as Skin<'AlertSkin'>;
  game.tap(alert().confirmBtn);
  expect(game.sent(ID.CS_HUASHEN_OP)).toEqual([]);
  game.tap(wearBtn);
  // Taking off is the same operation as wearing, with 0 for the id.
  expect(game.sent(ID.CS_HUASHEN_OP)).toEqual([{ id: 0, opType: OP.HUASHEN_SET }]);
  tellShapes(0, { id: 1, level: 3, star: 0 });
  // Exactly the price, so that 50 must be enough.
  game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes: [{ id: PRO_PLAYER_GOLD, value: 50 }] });
  game.tap(resetBtn);
  game.tap(alert().confirmBtn);
  game.frames();
  expect(game.sent(ID.CS_HUASHEN_OP).at(-1)).toEqual({ id: 1, opType: OP.HUASHEN_REBORN });
});

test('whoever can’t pay for a new beginning reads its price all the same', () => {
  tellShapes(0, { id: 1, level: 3, star: 0 });
  const { resetBtn } = game.open('HUASHEN_INFO_VIEW', 1).pagesGrp.totalGrp;
  game.tap(resetBtn);
  const alert = GameGlobal.viewer.getView('ALERT_UI') as unknown as Skin<'AlertSkin'>;
  // No jade has been told, so the price is shown to somebody who can't pay it; the confirmation
  // then sends nothing.
  expect(alert.contentLab.text).toContain('50仙玉');
  game.tap(alert.confirmBtn);
  expect(game.sent(ID.CS_HUASHEN_OP)).toEqual([]);
});

test.each([
  ['goBtn', OP.HUASHEN_LVL],
  ['manyBtn', OP.HUASHEN_ONEKEYLV],
] as const)('the %s of the level page asks for its own way to grow', (name, opType) => {
  // Enough pills for one level or many, so both buttons are free to ask.
  own([363_101, 99]);
  tellShapes(0, { id: 1, level: 1, star: 0 });
  const win = game.open('HUASHEN_INFO_VIEW', 1);
  tapCell(win.tabBar, 1);
  game.tap(win.pagesGrp.levelGrp.growthGrp.buttonsGrp[name]);
  expect(game.sent(ID.CS_HUASHEN_OP)).toEqual([{ id: 1, opType }]);
});

test.each([
  [30, '40级加成　双防+4%'],
  [100, '100级加成　攻击+10%'],
])('a shape of level %i tells of the level that brings more', (level, line) => {
  tellShapes(0, { id: 1, level, star: 0 });
  const win = game.open('HUASHEN_INFO_VIEW', 1);
  tapCell(win.tabBar, 1);
  // At level 30 the line names the next level with a bonus, 40; at 100 it names that very level.
  expect(win.pagesGrp.levelGrp.growthGrp.noteLbl.text).toBe(line);
});

test('only great shapes have stars, and a suit waits for both', () => {
  tellShapes(0, { id: 7, level: 0, star: 0 });
  expect(game.open('HUASHEN_INFO_VIEW', 7).tabBar.items).toHaveLength(2);
  expect(game.open('HUASHEN_INFO_VIEW', 8).tabBar.items).toHaveLength(2);
  // One answer for each of the four suits, in their order. Shapes 7 and 8 belong to the first,
  // which stays quiet while only 7 is there.
  const waits = () =>
    heroes()
      .getTransformSuits()
      .map(({ id }) => heroes().hasTransformSuitRedDot(id));
  expect(waits()).toEqual([false, false, false, false]);
  tellShapes(0, { id: 7, level: 0, star: 0 }, { id: 8, level: 0, star: 0 });
  expect(waits()).toEqual([true, false, false, false]);
});
