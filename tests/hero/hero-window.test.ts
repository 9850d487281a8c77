/** The hero page: who is chosen, what is shown of that hero, and what the player can do for it. */
import { beforeEach, describe, expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { heroes, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { JumpConst } from '#data/const/JumpConst';
import { PackageConst } from '#data/const/PackageConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { DisplayNode, Group, ItemRenderer, Label } from '#engine';
import type { HeroWin } from '#game/view/hero/HeroWin';
import { leftSince, living } from '#tests/bench/leftovers';
import { startPlay } from '#tests/bench/play';
import { newBeast } from '../../server/hero/beasts.ts';
import { type HeroRecord, lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const FEATURE = SystemConst.FEATURE_ID;
/**
 * The default for play(), so that a lock gets in the way only of the tests that ask for one.
 */
const EVERYTHING = Object.values(FEATURE) as FeatureId[];
const { TYPE_EQUIP, TYPE_PROP } = PackageConst.BAG_KIND;

/** The own character, and heroes of orange, red and gold quality. */
const [OWN, SWORDSMAN, THUNDER, SUN] = [52011, 54002, 55005, 55021];
const [STAR_PILL, BREAK_PILL, LOTUS, ORDER, STAR_STONE, BREAK_STONE] = [
  200802, 200803, 200804, 200801, 340003, 350003,
];
const [SWORD, NECKLACE, GOLDEN_SWORD] = [300061, 300062, 300071];

/** What windows were opened with that are not built yet, or are tested elsewhere. */
let opened: unknown[][] = [];
class Elsewhere extends BaseView {
  /**
   * The view id comes first and the arguments follow, so one look at an entry shows which window
   * was opened and with what.
   */
  override onOpen(...args: unknown[]): void {
    opened.push([this.viewId, ...args]);
  }
}
const ELSEWHERE: readonly ViewId[] = [
  'HERO_AWAKING',
  'HERO_EQUIP',
  'HERO_FATE',
  'HERO_SPECIAL_RESET',
  'SET_RATE',
];

let game: ReturnType<typeof startPlay>;

/**
 * Starts the game from nothing. Tests that need closed features or an empty purse call it a second
 * time, before they send any heroes, and role overrides the defaults because it is spread last.
 */
function play(open = EVERYTHING, role = {}): void {
  game = startPlay({
    role: { level: 30, resource1002: 9999, resource1004: 99_999_999, ...role },
    open,
    windows: Object.fromEntries(ELSEWHERE.map(id => [id, class extends Elsewhere {}])),
  });
  // A new array instead of an emptied one. The windows read the variable when they open, so they
  // write into the new one.
  opened = [];
}
// The arrow keeps the test context, which Vitest hands to its hooks, from arriving as the list of
// open features.
beforeEach(() => play());

/**
 * The instance id, the hero's id in the tables, and whatever differs from a new hero.
 */
type Entry = [id: number, hero: number, state?: Partial<HeroRecord>];

/** In the order of their places. */
function lineUp(...entries: Entry[]): void {
  // The places follow from the order and begin with 1, so the entry at index 1 stands at place 2.
  // The message holds the whole line-up: whoever is not named has left it.
  const lineup = entries.map((entry, i) => lineupEntry(newHero(...entry), i + 1));
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: lineup });
}
/**
 * Replaces all heroes beside the line-up, so a second call also takes away those of the first.
 */
const spare = (...entries: Entry[]) =>
  game.reply(ID.SC_HERO_DATA_LIST, { heroes: entries.map(entry => newHero(...entry)) });

function own(items: Record<number, number>, equipment: readonly number[] = []): void {
  // Both bags are sent each time, and own({}) empties them. Pieces of equipment get the uids 1, 2
  // and so on in the order given, which the requests for putting on and taking off refer to.
  const heaps = Object.entries(items).map(([id, count]) => itemRecord(Number(id), count));
  const pieces = equipment.map((id, i) => itemRecord(id, 1, {}, i + 1));
  game.reply(ID.SC_BAG_DATA_LIST, {
    bags: [
      { kind: TYPE_PROP, items: heaps },
      { kind: TYPE_EQUIP, items: pieces },
    ],
  });
}

/** The page as the tab of the bottom bar shows it. */
function openPage(): HeroWin {
  const win = game.open('HREO_WIN');
  game.frames(2);
  return win;
}

const cell = (win: HeroWin, index: number) => win.heroList.cellAt(index) as ItemRenderer;
/**
 * Looks among the direct children only. A node that never had a dot counts the same as one whose
 * dot was taken away.
 */
const hasDot = (node: DisplayNode | undefined) =>
  (node as Group).children.some(({ name }) => name === 'redDot');
const tabNames = ({ pageBar }: HeroWin) => pageBar.items.map(item => (item as { name: string }).name);
const lastTip = () => game.tips().at(-1);

/**
 * The index counts tabs: 0 for levels, 1 for stars, 2 for breaks, and 3 for awakening with those
 * heroes who have that page.
 */
function showPage(win: HeroWin, index: number): void {
  game.tap(win.pageBar.cellAt(index) as ItemRenderer);
  game.frames();
}

// ---- the line-up

describe('the line-up', () => {
  test('has a free place behind its heroes until there are six', () => {
    lineUp([1, OWN], [12, SUN]);
    const win = openPage();
    // Two heroes and one free place make three cells. With six heroes there is no place left to
    // offer, so the number of cells stays at six.
    expect(win.heroList.items).toHaveLength(3);
    lineUp([1, OWN], [12, SUN], [13, THUNDER], [14, SWORDSMAN], [15, 54007], [16, 54010]);
    expect(win.heroList.items).toHaveLength(6);
  });

  test('keeps the choice while that hero stays, and falls back to the first one', () => {
    lineUp([1, OWN], [12, SUN], [13, THUNDER]);
    const win = openPage();
    game.tap(cell(win, 2));
    lineUp([1, OWN], [13, THUNDER], [12, SUN]);
    // The choice follows the instance id and not the place. Hero 13 has moved from index 2 to
    // index 1, and the selection goes along; once 13 has left, hero 1 at index 0 takes over.
    expect([win.selectedHeroId, win.heroList.selectedIndex]).toEqual([13, 1]);
    lineUp([1, OWN], [12, SUN]);
    expect([win.selectedHeroId, win.heroList.selectedIndex]).toEqual([1, 0]);
  });

  test('shows the hand whoever gains the next level for least, then the button', () => {
    lineUp([1, OWN, { level: 20 }], [12, SUN, { level: 5 }], [13, THUNDER, { level: 30 }]);
    const win = openPage();
    // SUN at level 5 has the cheapest next level of the three. The hand points at its cell until
    // it is chosen, and then at what to press there.
    expect(win.growth).toBe(cell(win, 1));
    game.tap(cell(win, 1));
    expect(win.growth).toBe(win.levelPage.growthGrp.levelBtn);
  });

  test('tells guided steps of another choice only', () => {
    lineUp([1, OWN], [12, SUN]);
    const win = openPage();
    const told: unknown[] = [];
    GameGlobal.messager.addListener(MessageConst.JUMP_GUIDE, view => told.push(view), told);
    // The first hero is chosen already, so this tap changes nothing and must not count as a step.
    // Only the second one does.
    game.tap(cell(win, 0));
    game.tap(cell(win, 1));
    expect(told).toEqual(['HREO_WIN']);
  });

  test('a picked hero takes the free place, and is chosen once it stands there', () => {
    lineUp([1, OWN], [12, SUN]);
    spare([17, SWORDSMAN], [18, THUNDER]);
    const win = openPage();
    game.tap(cell(win, 2));
    game.frames();
    const picker = GameGlobal.viewer.getView('HERO_SELECT_SCROLLER');
    // THUNDER was sent after SWORDSMAN but comes first among the candidates, so hero 18 is the one
    // picked for the free place 3.
    picker?.pick(heroes().getLineupCandidates()[0]);
    expect(game.sent(ID.CS_HERO_OUTFIGHT)).toEqual([{ id: 18, position: 3 }]);
    expect(GameGlobal.viewer.getView('HERO_SELECT_SCROLLER')).toBeUndefined();
    // A line-up without hero 18 must neither change the choice nor make the page forget whom it
    // waits for. Only the list that has 18 in it ends the wait.
    lineUp([1, OWN], [12, SUN]);
    expect(win.selectedHeroId).toBe(1);
    lineUp([1, OWN], [12, SUN], [18, THUNDER]);
    expect(win.selectedHeroId).toBe(18);
  });

  test.each<[string, FeatureId[], Entry[], () => string | undefined]>([
    ['nobody is there', EVERYTHING, [], () => '没有可以上阵的英雄，招募可得'],
    ['its place is closed', [], [[17, SWORDSMAN]], () => ConfigUtil.featureLockText[FEATURE.OPEN_HERO_3]],
  ])('offers nobody while %s', (_, open, others, tip) => {
    // Has to come before the heroes are sent, as the new game knows none of those given to the old
    // one. The rows hold their texts as functions because the table is built before any game has
    // started.
    play(open);
    lineUp([1, OWN], [12, SUN]);
    spare(...others);
    const win = openPage();
    game.tap(cell(win, 2));
    expect([GameGlobal.viewer.getView('HERO_SELECT_SCROLLER'), lastTip()]).toEqual([undefined, tip()]);
    // A tap on the free place would select it. Since nobody can stand there, the choice has to
    // return to a real hero.
    expect(win.heroList.selectedIndex).toBe(0);
  });
});

// ---- the chosen hero

test.each([
  [0, 0, 0],
  [3, 3, 0],
  [7, 5, 2],
  [10, 5, 5],
])('break level %i shows %i stars, %i of them great', (breakLevel, shown, great) => {
  // The five stars are used twice. Up to level 5 each level shows one more; beyond that, each
  // level turns one of them great, so level 7 shows five stars with 7 - 5 = 2 great ones.
  lineUp([1, OWN], [12, SUN, { breakLevel }]);
  const win = openPage();
  game.tap(cell(win, 1));
  // The page and the cell in the list both have a starGrp and must agree; the cast only gives the
  // cell that field.
  for (const { starGrp } of [win, cell(win, 1) as unknown as HeroWin]) {
    // A hidden group shows nothing even if its children are still marked visible, so both have to
    // be checked.
    const stars = starGrp.children.filter(({ visible }) => starGrp.visible && visible);
    expect(stars).toHaveLength(shown);
    expect(stars.filter(star => (star as { source?: string }).source === 'break_great_png')).toHaveLength(
      great,
    );
  }
});

test('who can be replaced, take other shapes, or awaken', () => {
  lineUp([1, OWN], [12, SWORDSMAN], [13, THUNDER]);
  spare([17, SUN]);
  const win = openPage();
  // Gives, in this order: replaceable, with a red dot for it, other shapes, awakening. The own
  // character can only take other shapes, the others can be replaced by the spare SUN, and of them
  // only THUNDER can awaken.
  const look = (index: number) => {
    win.selectHeroAt(index);
    const { awakeningBtn, replaceBtn, transformBtn } = win;
    return [replaceBtn.visible, hasDot(replaceBtn), transformBtn.visible, awakeningBtn.visible];
  };
  expect([look(0), look(1), look(2)]).toEqual([
    [false, false, true, false],
    [true, true, false, false],
    [true, true, false, true],
  ]);
  win.selectHeroAt(1);
  game.tap(win.replaceBtn);
  // Those in the line-up are no candidates for a place in it, so SUN is the only one.
  expect(GameGlobal.viewer.getView('HERO_SELECT_SCROLLER')?.pickList.items).toHaveLength(1);
});

test('closed features have a lock until they open, and tell what they wait for', () => {
  play([FEATURE.FATE_STAR]);
  lineUp([1, OWN]);
  const win = openPage();
  expect([win.fateStarBtn.lockImg.visible, win.soulBtn.lockImg.visible]).toEqual([false, true]);
  game.tap(win.soulBtn);
  expect(lastTip()).toBe(ConfigUtil.featureLockText[FEATURE.SOUL]);
  game.tap(win.fateStarBtn);
  // The window gets the hero itself and not just an id; lineupHeroMap counts from 0.
  expect(opened).toEqual([['HERO_FATE', heroes().lineupHeroMap[0], 1]]);
  const { artifactSlot, beastSlot, godSlot, mountSlot, soulBtn } = win;
  const locks = () =>
    [artifactSlot, beastSlot, godSlot, mountSlot, soulBtn].map(({ lockImg }) => lockImg.visible);
  // As a set, five equal answers become a single value, so one slot that differs would show up as
  // a second entry.
  expect(new Set(locks())).toEqual(new Set([true]));
  // Nothing is opened again here: the page that is already on screen has to take its locks away
  // when the news comes.
  game.reply(ID.SC_SYSTEM_OPEN_LIST, { ids: EVERYTHING });
  game.frames();
  expect(new Set(locks())).toEqual(new Set([false]));
});

test('the page makes way for the window of the awakening nodes', () => {
  lineUp([1, OWN], [12, THUNDER]);
  const win = openPage();
  win.openAwakeningWindowAt(1);
  // The page is only hidden, not closed, while the other window is up.
  expect([opened[0]?.[0], win.visible]).toEqual(['HERO_AWAKING', false]);
});

test('what the player has done for a hero is celebrated once it has grown', () => {
  lineUp([1, OWN], [12, SUN]);
  const win = openPage();
  // The celebration is a clip added beside the figure, so counting the children of that group
  // shows whether it plays.
  const clips = () => win.figureGrp.numChildren;
  const tell = (id: number, level: number) =>
    game.reply(ID.SC_HERO_UPDATE_ATTR, {
      id,
      power: 1,
      attributes: [],
      changes: [{ field: 'breakLevel', value: level }],
    });
  const before = clips();
  // The hero grows, but the player has not asked for it on this page, so there is no clip.
  tell(1, 1);
  expect(clips()).toBe(before);
  showPage(win, 2);
  // Without the pills the button would send no request, and then there would be nothing to
  // celebrate.
  own({ [BREAK_PILL]: 99 });
  game.tap(win.breakPage.priceGrp.goBtn);
  // None of these fits the request: the first is about another id, and the second repeats level 1,
  // which the hero has already. The step to 2 does fit and plays one clip. It also uses up the
  // request, so the step to 3 adds none.
  tell(2, 5);
  tell(1, 1);
  expect(clips()).toBe(before);
  tell(1, 2);
  tell(1, 3);
  expect(clips()).toBe(before + 1);
});

test('the page takes its lights and figures along', async () => {
  GameGlobal.tips.tip('…');
  lineUp([1, OWN], [12, SUN]);
  const equipment = [{ lineupPosition: 101, propInfo: itemRecord(GOLDEN_SWORD, 1, {}, 9) }];
  game.reply(ID.SC_HERO_EQUIPLIST, { equipment });
  // The heroes also walk on the battle screen, whose country comes after two seconds; below another page they rest.
  game.wait(3000);
  await game.loaded();
  GameGlobal.viewer.hide('BATTLE_UI');
  // Whatever the battle screen left running has to end before the count is taken, or things that
  // vanish by themselves would blur the comparison.
  game.wait(30_000);
  const before = living();
  const win = openPage();
  await game.loaded();
  // Makes sure that the golden piece really has its light. If no light had been made, the
  // comparison at the end would prove nothing about it.
  expect(win.equipSlot1.effectGrp.numChildren).toBe(1);
  game.wait(6000);
  win.close();
  // What closes with an animation or a timer gets time to finish, so that only things nobody will
  // remove any more count as left over.
  game.wait(30_000);
  expect(leftSince(before)).toEqual([]);
});

// ---- pages

test('great heroes have a page more, and the page stays when another hero is chosen', () => {
  lineUp([1, OWN], [12, THUNDER], [13, SUN]);
  const win = openPage();
  // The own character has three tabs and THUNDER a fourth. Page 3 therefore survives the change to
  // SUN, who has it too, but not the change to the own character, where the page falls back to 0.
  expect(tabNames(win)).toEqual(['升级', '升星', '突破']);
  game.tap(cell(win, 1));
  showPage(win, 3);
  game.tap(cell(win, 2));
  expect([win.pageBar.selectedIndex, win.awakeningPage.visible]).toEqual([3, true]);
  game.tap(cell(win, 0));
  expect([win.pageBar.selectedIndex, win.awakeningPage.visible, win.levelPage.visible]).toEqual([
    0,
    false,
    true,
  ]);
});

test('the page that shows has its red dot on the button alone', () => {
  lineUp([1, OWN]);
  own({ [STAR_PILL]: 99, [BREAK_PILL]: 99 });
  const win = openPage();
  const dots = () => [0, 1, 2].map(i => hasDot(win.pageBar.cellAt(i)));
  // Levels, stars and breaks are all possible. The chosen tab still shows no dot, since its button
  // on the page has one; changing the tab gives the dot back to the first and takes it from the
  // second.
  expect([dots(), hasDot(win.levelPage.growthGrp.levelBtn)]).toEqual([[false, true, true], true]);
  showPage(win, 1);
  expect([dots(), hasDot(win.starPage.priceGrp.goBtn)]).toEqual([[true, false, true], true]);
});

test('the hand of a guided step points at the tab, and goes when that is chosen', () => {
  lineUp([1, OWN]);
  const win = openPage();
  const jump = jumpCtrl();
  jump.startGuidedJump(JumpConst.TYPE.HERO_ADVANCE, undefined, 'BATTLE_UI');
  // The page was open before the jump began, so the jump is told of it by hand.
  jump.onViewOpened('HREO_WIN');
  game.wait(600);
  const tab = win.pageBar.cellAt(2) as Group | undefined;
  // The hand is recognised as a child that is visible but lets touches through. Other parts of the
  // tab may be like that too, so the test compares two counts and does not expect zero.
  const hands = () => tab?.children.filter(({ touchable, visible }) => visible && !touchable).length ?? 0;
  const pointed = hands();
  showPage(win, 2);
  expect(pointed).toBeGreaterThan(hands());
});

test('a guided step goes on at its page', () => {
  lineUp([1, OWN]);
  const win = openPage();
  // The step counts pages from 1 and the bar from 0, so param 3 means the tab at index 2. The tab
  // at index 1 is another page and must not move the guide on.
  jumpCtrl().hand.way.taken = { view: 'HREO_WIN', item: 'pageBar', param: 3 };
  const told: unknown[] = [];
  GameGlobal.messager.addListener(MessageConst.JUMP_GUIDE, view => told.push(view), told);
  showPage(win, 1);
  expect(told).toEqual([]);
  showPage(win, 2);
  expect(told).toEqual(['HREO_WIN']);
});

test('the hand finds what makes stronger on whichever page it is', () => {
  play(EVERYTHING, { resource1004: 0 });
  lineUp([1, OWN]);
  own({ [BREAK_PILL]: 99 });
  const win = openPage();
  // Without experience no level can be had, so the only growth lies on another page and the hand
  // points at its tab. Once there, it points at what the page itself proposes.
  expect(win.nextStep).toBe(win.pageBar.cellAt(2));
  showPage(win, 2);
  expect(win.nextStep).toBe(win.growth);
  // This takes the pills away and brings a sword. With no growth left to buy, the better piece is
  // the next thing that makes stronger.
  own({}, [SWORD]);
  expect(win.nextStep).toBe(win.oneKeyBtn);
});

// ---- levels

describe('a level', () => {
  const press = (win: HeroWin) => {
    game.tap(win.levelPage.growthGrp.levelBtn);
    game.wait(300);
  };
  // Level requests first, purchases second. A press should lead to one of them or to neither.
  const requests = () => [game.sent(ID.CS_HERO_LEVELUP).length, game.sent(ID.CS_SHOP_BUY).length];

  test('comes with one request, however often the button is pressed meanwhile', () => {
    lineUp([1, OWN], [12, SUN]);
    const win = openPage();
    game.tap(cell(win, 1));
    // No answer comes from the server here, so the second press meets a request that is still open
    // and must not send another.
    game.tap(win.levelPage.growthGrp.levelBtn);
    press(win);
    expect(game.sent(ID.CS_HERO_LEVELUP)).toEqual([{ id: 12, type: 1 }]);
  });

  test('takes material for a better chance while that is ticked, which the server remembers', () => {
    lineUp([1, OWN]);
    const { materialBox } = openPage().levelPage.growthGrp;
    game.tap(materialBox);
    // The tick counts at once, without waiting for the server. The request only makes it last,
    // with type 1 for the switch itself.
    expect([materialBox.selected, heroes().heroFlag]).toEqual([true, true]);
    expect(game.sent(ID.CS_SET_HERO_UPGRADE_RATE)).toEqual([{ type: 1, value: 1 }]);
  });

  test('is not asked for without the experience, and can be had once that has come', () => {
    play(EVERYTHING, { resource1004: 1 });
    lineUp([1, OWN]);
    const win = openPage();
    // One point of experience is too little, so the page says so by itself and sends neither a
    // level request nor a purchase.
    press(win);
    expect([lastTip(), requests()]).toEqual(['修为不足，游历可得', [0, 0]]);
    const changes = [{ id: PlayerConst.PROPERTY.PRO_HERO_EXP, value: 9999 }];
    // The missing experience arrives while the page is open, and the button has to wake up without
    // the page being opened again.
    game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes });
    game.frames();
    expect(hasDot(win.levelPage.growthGrp.levelBtn)).toBe(true);
  });

  /** The way into the next realm succeeds in 90 of 100 cases; an item adds 5. */
  test.each([
    ['does not count while the tick is off', false, 100, 0, 30, [1, 0]],
    ['that is reached takes nothing', true, 90, 0, 30, [1, 0]],
    ['takes what the player has', true, 100, 2, 30, [1, 0]],
    ['makes the player buy what is missing', true, 100, 1, 30, [0, 1]],
  ])('a wanted chance %s', (_, flag, wanted, owned, level, expected) => {
    lineUp([1, OWN, { level }]);
    own({ [ORDER]: owned });
    // Set directly, so that each row decides about the tick and the wanted chance without going
    // through the windows for them.
    Object.assign(heroes(), { heroFlag: flag, heroSetting: wanted, autoBuyLevelMaterial: true });
    press(openPage());
    expect(requests()).toEqual(expected);
    // From 90 to the wanted 100 two items of 5 each are needed. A player who owns one buys 2 - 1 =
    // 1, and the level waits: the row expects no level request beside the purchase.
    expect(game.sent(ID.CS_SHOP_BUY).map(({ num }) => num)).toEqual(expected[1] ? [2 - owned] : []);
  });

  test('goes on once when its material was bought; from level 71 on the player is always asked', () => {
    lineUp([1, OWN, { level: 90 }]);
    Object.assign(heroes(), { heroFlag: true, heroSetting: 100, autoBuyLevelMaterial: true });
    press(openPage());
    const shop = GameGlobal.viewer.getView('COMMON_BUY_NEED');
    // Buying by itself is switched on, but at level 90 it does not apply: the window opens,
    // nothing is sent, and the box that would agree for all times is not offered.
    expect([requests(), shop?.autoBox.visible]).toEqual([[0, 0], false]);
    // Tells of the finished purchase. The level goes on from this message alone, without a second
    // press.
    GameGlobal.messager.dispatch(MessageConst.AUTO_BUY_JIN_SHENG_LING);
    expect(requests()).toEqual([1, 0]);
  });
});

// ---- stars and breaks

describe('spare heroes', () => {
  /** The fifth star and the second break take one. */
  const GROWN = { star: 4, breakLevel: 1 };
  // The text reads as what is there, a slash, and what is needed, such as 1/1.
  const amount = (win: HeroWin, page: 'starPage' | 'breakPage') =>
    win[page].priceGrp.materialBox.countLbl.text;

  beforeEach(() => {
    // Runs after the outer hook, which has started the new game; the other way round the heroes
    // would be lost with the old one.
    lineUp([1, OWN, GROWN], [12, SWORDSMAN, GROWN]);
  });

  function openFor(page: number): HeroWin {
    const win = openPage();
    // Chooses SWORDSMAN, since the own character takes no heroes for its steps and would show none
    // of this.
    game.tap(cell(win, 1));
    showPage(win, page);
    return win;
  }

  test('stay while items stand in for them', () => {
    own({ [STAR_PILL]: 99, [STAR_STONE]: 1 });
    spare([7, 54007]);
    const win = openFor(1);
    // The box counts the stone and not the hero beside it. The request then names 0, which tells
    // the server to take the stone.
    expect(amount(win, 'starPage')).toBe('1/1');
    game.tap(win.starPage.priceGrp.goBtn);
    expect(game.sent(ID.CS_HERO_STARUP)).toEqual([{ id: 12, destroyId: 0 }]);
  });

  test('go for a star after a question; those that are kept are never proposed', () => {
    own({ [STAR_PILL]: 99 });
    // Hero 17 comes first and would do as well, but carries the mark of those to be kept, so 18 is
    // proposed.
    spare([17, 54007, { reserveFlag: 1 }], [18, 54010]);
    const win = openFor(1);
    game.tap(win.starPage.priceGrp.goBtn);
    const alert = GameGlobal.viewer.getView('ALERT_UI') as unknown as {
      contentLab: Label;
      onConfirmTap(): void;
    };
    // The question is up and nothing has been sent yet. The hero is lost for good with the
    // request, so it may leave only after the player has confirmed.
    expect([alert.contentLab.text, game.sent(ID.CS_HERO_STARUP)]).toEqual([
      '将消耗英雄白泽，确定升星吗？',
      [],
    ]);
    alert.onConfirmTap();
    expect(game.sent(ID.CS_HERO_STARUP)).toEqual([{ id: 12, destroyId: 18 }]);
  });

  test('are no copies that a break waits for, as long as there are others; and then the question says so', () => {
    own({ [STAR_PILL]: 99 });
    const question = () => {
      const win = openFor(1);
      game.tap(win.starPage.priceGrp.goBtn);
      return GameGlobal.viewer.getView('ALERT_UI')?.contentLab.text;
    };
    // Hero 17 has the same id in the tables as the chosen hero and could serve for its next break,
    // so the other one goes first. When 17 is the only one left it is proposed after all, with a
    // warning.
    spare([17, SWORDSMAN], [18, 54010]);
    expect(question()).toBe('将消耗英雄白泽，确定升星吗？');
    // The old question has to go, or the second look would find its text again.
    GameGlobal.viewer.close('ALERT_UI', true);
    spare([17, SWORDSMAN]);
    expect(question()).toContain('突破时也用得上');
  });

  test('a choice survives what comes in meanwhile, and ends with the step', () => {
    // With stones at hand the page proposes those, so the icon can only show a hero because the
    // player has picked one.
    own({ [BREAK_PILL]: 99, [BREAK_STONE]: 2 });
    spare([17, SWORDSMAN], [18, SWORDSMAN]);
    const win = openFor(2);
    const icon = () => win.breakPage.priceGrp.materialBox.iconImg.source;
    const ofItem = icon();
    game.tap(win.breakPage.priceGrp.materialBox);
    GameGlobal.viewer.getView('HERO_SELECT_SCROLLER')?.pick(heroes().getSpareHeroesById(SWORDSMAN)[0]);
    // News about the bag redraws the price, and must not put the stone back in place of the picked
    // hero.
    own({ [BREAK_PILL]: 98, [BREAK_STONE]: 2 });
    expect(icon()).toBe(`icon_${SWORDSMAN}_png`);
    game.tap(win.breakPage.priceGrp.goBtn);
    // Type 1 pays with copies; stones would have been type 0.
    expect(game.sent(ID.CS_HERO_STEPUP)).toEqual([{ id: 12, type: 1 }]);
    // Only every second break takes material. At level 3 the next step does so again, which means
    // that the box has an icon to look at, and it is the stone once more.
    const news = lineupEntry(newHero(12, SWORDSMAN, { ...GROWN, breakLevel: 3 }), 2);
    game.reply(ID.SC_HERO_FIGHT_UPDATE, { heroes: [news] });
    expect(icon()).toBe(ofItem);
  });

  test.each([
    [1, 'starPage', '同品质英雄不足，招募可得'],
    [2, 'breakPage', '缺少同名英雄，也可用突破石代替'],
  ] as const)('without any, page %i sends nothing', (index, page, tip) => {
    // There are pills enough, so the missing hero is the only thing that can stop the step.
    own({ [STAR_PILL]: 99, [BREAK_PILL]: 99 });
    const win = openFor(index);
    expect(amount(win, page)).toBe('0/1');
    // The box would open the pick list, but with nobody to pick it gives the same advice as the
    // button.
    for (const part of [win[page].priceGrp.goBtn, win[page].priceGrp.materialBox]) {
      game.tap(part);
      expect(lastTip()).toBe(tip);
    }
    expect([game.sent(ID.CS_HERO_STARUP), game.sent(ID.CS_HERO_STEPUP)]).toEqual([[], []]);
  });

  test('are not enough without the pills: the player reads so, and where to find them', () => {
    // The other way round: there is a hero to give, but no pills.
    spare([18, 54010]);
    game.tap(openFor(1).starPage.priceGrp.goBtn);
    expect(lastTip()).toContain('不足');
    expect(GameGlobal.viewer.getView('ITEM_FROM')).toBeDefined();
  });

  test('the own character needs nobody', () => {
    const win = openFor(2);
    game.tap(cell(win, 0));
    expect(win.breakPage.priceGrp.materialBox.visible).toBe(false);
  });
});

test('at the end of a way there is no next step, and the last bonus stays', () => {
  lineUp([1, OWN, { star: ConfigUtil.maxHeroStar }]);
  const win = openPage();
  showPage(win, 1);
  const { bonusLbl, maxLbl, priceGrp, stepsGrp } = win.starPage;
  // With no step left there is nothing to pay, so a label takes the place of the price.
  expect([stepsGrp.nextGrp.visible, priceGrp.visible, maxLbl.visible]).toEqual([false, false, true]);
  expect(bonusLbl.text).toContain(`${ConfigUtil.maxHeroStar}星`);
});

test('whoever is fully awake has no next bonus, nor that of the hero who stood there before', () => {
  lineUp([1, OWN], [12, THUNDER, { awakeningStage: 3 }]);
  const win = openPage();
  game.tap(cell(win, 1));
  showPage(win, 3);
  const { bonusLbl } = win.awakeningPage;
  // Checked first, because an empty text later on proves something only if there was one before.
  expect(bonusLbl.text).not.toBe('');
  // The same hero at the same place is now at the last stage. The page stays where it is, and the
  // old bonus has to be cleared from it.
  lineUp([1, OWN], [12, THUNDER, { awakeningStage: ConfigUtil.maxHeroAwaken }]);
  expect([win.pageBar.selectedIndex, bonusLbl.text]).toEqual([3, '']);
});

// ---- awakening

test('only the first awakening asks, and stars may have to come first', () => {
  lineUp([1, OWN], [12, THUNDER, { star: 5 }], [13, SUN, { star: 5, awakeningStage: 3 }], [14, 55006]);
  own({ [LOTUS]: 99 });
  const win = openPage();
  const awaken = (index: number) => {
    game.tap(cell(win, index));
    showPage(win, 3);
    game.tap(win.awakeningPage.priceGrp.goBtn);
  };
  // SUN has awakened three times already, so the request leaves at once. The new hero at index 3
  // lacks the stars and gets a tip. THUNDER would awaken for the first time: a question appears,
  // and the number of requests stays at 1.
  awaken(2);
  expect(game.sent(ID.CS_HERO_WAKE)).toEqual([{ id: 13 }]);
  awaken(3);
  expect(lastTip()).toBe('英雄需要达到5星');
  awaken(1);
  expect([GameGlobal.viewer.getView('ALERT_UI') !== undefined, game.sent(ID.CS_HERO_WAKE).length]).toEqual([
    true,
    1,
  ]);
});

// ---- what the hero wears

test('one tap puts on what is better, and takes off everything when nothing is', () => {
  lineUp([1, OWN], [12, SUN]);
  own({}, [SWORD, NECKLACE]);
  const win = openPage();
  game.tap(cell(win, 1));
  expect([win.oneKeyBtn.label, hasDot(win.oneKeyBtn)]).toEqual(['一键装备', true]);
  game.tap(win.oneKeyBtn);
  const [wear] = game.sent(ID.CS_AUTO_DRESS_BEST_EQUIP);
  // The chosen hero stands at place 2, so the sword goes to slot 201 and the necklace to 202.
  expect(wear?.items.map(({ pos }) => pos)).toEqual([201, 202]);

  const worn = [SWORD, NECKLACE].map((id, i) => ({
    lineupPosition: 201 + i,
    propInfo: itemRecord(id, 1, {}, 1 + i),
  }));
  // Plays the server's part: the pieces leave the bag and come back as worn, under the same uids 1
  // and 2.
  own({});
  game.wait(200);
  game.reply(ID.SC_HERO_EQUIPLIST, { equipment: worn });
  expect(win.oneKeyBtn.label).toBe('一键卸下');
  // The second tap of a hasty finger.
  const { x, y } = win.oneKeyBtn.toStage(50, 20);
  // The touch goes to the stage directly, 200 milliseconds after the tap that dressed the hero.
  // The button already means the opposite by now, and a double tap would undress the hero again.
  game.stage.touches.begin(0, x, y);
  game.stage.touches.end(0, x, y);
  expect(game.sent(ID.CS_TAKEOFF_ALL_EQUIP)).toEqual([]);
  game.tap(win.oneKeyBtn);
  expect(game.sent(ID.CS_TAKEOFF_ALL_EQUIP)).toEqual([{ ids: [1, 2] }]);

  // Jumps lead to the first piece that the hero wears.
  win.openEquipWindow(2, null, 3);
  expect(opened).toEqual([['HERO_EQUIP', heroes().lineupHeroMap[1], 1, 3]]);
});

test('beasts and gods have their places some days after the server has opened', () => {
  // The opening time counts in seconds, and a day has 86,400 of them. Each call starts a new game,
  // as the page decides by that time what it shows; a slot without a stage is not on the page at
  // all.
  const place = (days: number) => {
    play();
    game.reply(ID.SC_SERVER_OPEN_TIME, {
      openTime: Math.floor(Date.now() / 1000) - days * 86_400,
      mergeTime: 0,
    });
    lineUp([1, OWN]);
    return openPage().beastSlot.stage !== null;
  };
  expect([place(1), place(2)]).toEqual([false, true]);
});

test('whoever comes to stand by the chosen hero shows there', () => {
  // An opening time of 1 lies so far back that both slots are there.
  game.reply(ID.SC_SERVER_OPEN_TIME, { openTime: 1, mergeTime: 0 });
  lineUp([1, OWN]);
  const { beastSlot, godSlot } = openPage();
  // The god and the beast are both assigned to place 1, where the chosen hero stands. The messages
  // come after the page has opened, so it has to follow them.
  game.reply(ID.SC_GODS_INFO, { gods: [{ id: 1, level: 1, star: 1, templeSlot: 1 }] });
  game.reply(ID.SC_PROTECTOR_BEAST_INFO, { guardMonsters: [newBeast(1, { position: 1 })] });
  expect([godSlot.nameLbl.text, beastSlot.nameLbl.text]).toEqual(['风伯', '青龙']);
});

test('who has no beast is shown once where they are found', () => {
  game.reply(ID.SC_SERVER_OPEN_TIME, { openTime: 1, mergeTime: 0 });
  lineUp([1, OWN]);
  const win = openPage();
  const hands = () => win.beastBtn.children.filter(({ touchable, visible }) => visible && !touchable).length;
  const before = hands();
  game.tap(win.beastSlot);
  game.tap(win.beastSlot);
  // Each tap gives its tip, and the hand at the button shows the way.
  expect([game.tips().length, hands() > before]).toEqual([2, true]);
  game.wait(3100);
  // The count is back to what it was, so two taps have not left a second hand behind.
  expect(hands()).toBe(before);
});

// ---- the pick list

describe('the pick list', () => {
  const open = (...more: unknown[]) => {
    spare([17, SWORDSMAN], [18, SUN]);
    const entries = heroes().getLineupCandidates();
    const picked: unknown[][] = [];
    const receiver = {};
    // Everything after the receiver is passed on to the callback. The callback is a plain
    // function, because an arrow could not show which this it was called with.
    const list = game.open(
      'HERO_SELECT_SCROLLER',
      entries,
      function (this: unknown, ...args) {
        picked.push([this === receiver, ...args]);
      },
      receiver,
      ...more,
    );
    return { entries, list, picked };
  };

  test.each<[string, unknown[], unknown[]]>([
    ['whatever it was opened with', [3, 'x'], [3, 'x']],
    ['the place among the options', [{ pos: 5, showAttr: true }, 'x'], [5]],
  ])('hands back the hero with %s', (_, more, expected) => {
    const { entries, list, picked } = open(...more);
    game.tap((list.pickList.cellAt(0) as unknown as { pickBtn: DisplayNode }).pickBtn);
    // The extras arrive as one array behind the hero. Options are not handed back as they are: of
    // { pos: 5, showAttr: true } and 'x' only the place remains, as [5].
    expect(picked).toEqual([[true, entries[0], expected]]);
    expect(GameGlobal.viewer.getView('HERO_SELECT_SCROLLER')).toBeUndefined();
  });
});
