/** The rogue-like run: chapters, heroes found on the way, their bonds, talents and artifacts. */
import { beforeEach, describe, expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { RowOf } from '#data/tables/Tables';
import { keepLineup, keptLineup, standing } from '#game/view/fuben/meatPigeon/heroes/runHero';
import type { MeatPigeonShopSellItemRender } from '#game/view/fuben/meatPigeon/run/MeatPigeonShopSellItemRender';
import type { MeatPigeonShopView } from '#game/view/fuben/meatPigeon/run/MeatPigeonShopView';
import { talentOf } from '#game/view/fuben/meatPigeon/talents/talentRows';
import { bondBonus, bondCounts, runAttrs } from '#rules/run/runHeroes';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { serveVeteran } from '#tests/server/serveVeteran';
import { rogue as messages } from '../../data/messages/fuben/rogue.ts';

const ID = ServerConst.MESSAGE_ID;
const { ROUGE } = BattleConst.BATTLE_TYPE;
/**
 * These codes have a meaning only together with their message: 3 is ASK for heroes, SELL in the
 * shop, LEARN for talents and PICK for artifacts.
 */
const [BEGIN, TAKE, ASK, OFFERED] = [1, 2, 3, 5];
const [BUY, SELL, REFRESH] = [2, 3, 5];
const [FORGET, LEARN] = [2, 3];
const [DRAW, PICK, BLESS] = [2, 3, 4];
/** Healers of the people, with one star; their guard; and the artifact that counts as one of the people. */
const [HEALER, GUARD, TOKEN] = [1001, 1011, 10];

// The tests share one player and build on each other. The artifact test, for instance, works on
// the run that the shop test leaves open, and the talents need the run to have been given up
// before.
describe('on the server', async () => {
  const { player } = await serveVeteran();

  const own = () => player.state.rogue;
  // Reads the run anew at each call, since it is replaced when another begins and null in between.
  // Without one the test stops here with a clear message.
  const run = () => {
    const { run: current } = own();
    if (!current) throw new Error('There is no run');
    return current;
  };
  const chapterOp = async (opType: number, opParam: number, chapterId = 1) => {
    await player.send(ID.CS_MEAT_PIGEON_HERO_OP, { opType, opParam, chapterId });
    return player.next(ID.SC_MEAT_PIGEON_HERO_OP);
  };
  const shopOp = async (
    opType: number,
    opParam = 0,
    heroList: { heroId: number; heroNum: number }[] = [],
  ) => {
    await player.send(ID.CS_MEAT_PIGEON_SHOP_OP, { opType, opParam, heroList });
    return player.next(ID.SC_MEAT_PIGEON_SHOP_OP);
  };
  // The last digit of a hero id is its number of stars, the rest names the hero. Keyed by that
  // rest, the map keeps one id per hero, the later one: 1001, 1002 and 1011 give 1002 at position
  // 1 and 1011 at position 2. Six places are the limit.
  const lineup = () => {
    const bases = new Map(run().heroes.map(id => [Math.floor(id / 10), id]));
    return [...bases.values()].slice(0, 6).map((id, i) => ({ id, pos: i + 1 }));
  };
  // The client reports a victory (0) each time, even where a weak line-up loses, so the outcome
  // tested is the one the server has worked out. The target joins chapter and level: level 7 of
  // chapter 1 is 107.
  const fight = async (curLevel: number) => {
    await player.send(ID.CS_MEAT_PIGEON_CHALLENGE, { curChapter: 1, curLevel, heros: lineup() });
    const { battleKey, battleType, targetId } = await player.next(ID.SC_BATTLE_DATA);
    expect([battleType, targetId]).toEqual([ROUGE, 100 + curLevel]);
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
    return player.next(ID.SC_BATTLE_RESULT);
  };

  test('a run leads from its first hero through battles to the end of its chapter', async () => {
    for (const chapterId of [0, 8, 26])
      expect(
        await player.refusal(ID.CS_MEAT_PIGEON_HERO_OP, { opType: BEGIN, opParam: 0, chapterId }),
      ).toBeGreaterThan(0);
    const { options } = await chapterOp(BEGIN, 0);
    expect(options).toHaveLength(3);
    // The level is right and the hero is among those offered, but none has been taken yet, so no
    // battle may begin.
    const early = { curChapter: 1, curLevel: 1, heros: [{ id: options[0]?.heroId ?? 0, pos: 1 }] };
    expect(await player.refusal(ID.CS_MEAT_PIGEON_CHALLENGE, early)).toBeGreaterThan(0);
    const { heroes } = await chapterOp(TAKE, options[0]?.heroId ?? 0);
    expect(heroes.map(({ heroId }) => heroId)).toContain(options[0]?.heroId);

    // Strong ones, so that luck has no say.
    run().heroes = [1003, 1013, 1023, 1093, 1103, 1143];
    const first = await fight(1);
    expect(first).toMatchObject({ result: 0, extraValues: [3] });
    // Level 1 has just been passed and cannot be fought again within the run.
    const refused = { curChapter: 1, curLevel: 1, heros: lineup() };
    expect(await player.refusal(ID.CS_MEAT_PIGEON_CHALLENGE, refused)).toBeGreaterThan(0);
    // Level 2 is the one due, so what is refused is the line-up: nobody in it, the same hero
    // twice, a hero who is not in the run, and a position beyond the sixth.
    for (const heros of [
      [],
      [
        { id: 1003, pos: 1 },
        { id: 1003, pos: 2 },
      ],
      [{ id: 1151, pos: 1 }],
      [{ id: 1003, pos: 7 }],
    ])
      expect(
        await player.refusal(ID.CS_MEAT_PIGEON_CHALLENGE, { curChapter: 1, curLevel: 2, heros }),
      ).toBeGreaterThan(0);

    // The heroes are kept aside because the run, and its list with it, is gone after the last
    // battle.
    const { heroes: strong } = run();
    const grades = [3, 3, 3, 3, 3, 3, 3];
    // Seven levels passed make the eighth, the last of the chapter, the next one to fight.
    const last = { passed: 7, grades, artifacts: [1, 2, 7], chapter: 1, heroes: strong };
    // Earlier grades are cleared so that the coming victory counts as the first pass of the
    // chapter.
    own().grades = {};
    const points = own().talentPoints;
    Object.assign(own(), { isBlessed: false, blessings: 0 });
    // The second time brings nothing but talents.
    for (const [times, rewards] of [
      [1, 4],
      [2, 1],
    ] as const) {
      // The first time round the run from above is still going on; the second time a new one has
      // to begin.
      if (!own().run) await chapterOp(BEGIN, 1);
      // An open offer of heroes has to be answered before a battle is accepted.
      if (run().offers.length > 0) await chapterOp(TAKE, run().offers[0] ?? 0);
      Object.assign(run(), last);
      expect((await fight(8)).rewards).toHaveLength(rewards);
      // Each pass adds 25 talent points, so 25 are there after the first and 50 after the second.
      expect(own()).toMatchObject({ run: null, isBlessed: true, talentPoints: points + 25 * times });
    }
    // That of the first pass was not taken.
    expect(own().blessings).toBeGreaterThan(0);
  });

  test('a lost battle costs a third of the spirit, the last of it the run', async () => {
    await chapterOp(BEGIN, 0);
    await chapterOp(TAKE, run().offers[0] ?? 0);
    // A single healer with one star is too weak for level 7, which makes the defeat certain.
    Object.assign(run(), { passed: 6, gauge: 70, heroes: [HEALER] });
    await player.send(ID.CS_MEAT_PIGEON_CHALLENGE, { curChapter: 1, curLevel: 7, heros: lineup() });
    await player.next(ID.SC_BATTLE_DATA);
    // Whoever leaves in the middle has lost as well.
    await player.select(player.state.id);
    // The battle left unfinished costs 35 of the 70. The next defeat takes the other 35 and ends
    // the run.
    expect(run().gauge).toBe(35);
    const { talentPoints } = own();
    // The 0 among the extra values goes with the defeat; the first victory of the chapter had a 3
    // in that place.
    const { extraValues, rewards } = await fight(7);
    expect(extraValues).toEqual([0]);
    expect(own().run).toBeNull();
    // Six fights had been won.
    expect(rewards.map(({ count }) => count)).toEqual([12]);
    expect(own().talentPoints).toBe(talentPoints + 12);
  });

  test('heroes are bought and sold; two of a kind become one with another star', async () => {
    await chapterOp(BEGIN, 0);
    await chapterOp(TAKE, run().offers[0] ?? 0);
    const request = { opType: BUY, opParam: 1, heroList: [] };
    // The fresh run refuses this purchase. The very same request goes through once coins and goods
    // have been set below.
    expect(await player.refusal(ID.CS_MEAT_PIGEON_SHOP_OP, request)).toBeGreaterThan(0);
    Object.assign(run(), { gauge: 65, coins: 20, heroes: [HEALER], goods: [{ hero: HEALER, bought: 0 }] });
    // The hero costs 5 of the 20 coins.
    expect((await shopOp(BUY, 1)).shopCoin).toBe(15);
    // The bought 1001 joins the 1001 already there, and a single 1002 takes the place of both.
    expect(run().heroes).toEqual([HEALER + 1]);
    // Ten coins would still be left after paying, but goods sell once.
    expect(await player.refusal(ID.CS_MEAT_PIGEON_SHOP_OP, request)).toBeGreaterThan(0);
    const sale = (heroNum: number) => ({
      opType: SELL,
      opParam: 0,
      heroList: [{ heroId: HEALER + 1, heroNum }],
    });
    // One copy is held, so selling two is refused, and so are a count of zero and a negative one,
    // which must not turn a sale into something else.
    for (const count of [2, 0, -1])
      expect(await player.refusal(ID.CS_MEAT_PIGEON_SHOP_OP, sale(count))).toBeGreaterThan(0);
    // The sale brings 5 coins, from 15 back to 20.
    expect((await shopOp(SELL, 0, sale(1).heroList)).shopCoin).toBe(20);
    // With these two artifacts in hand a refresh of the goods costs 4 coins, from 20 down to 16.
    run().artifacts = [8, 9];
    expect((await shopOp(REFRESH)).shopCoin).toBe(16);
    // The goods are unsold again and 16 coins would pay for them, but a hero with three stars
    // takes no further copy.
    Object.assign(run(), { heroes: [HEALER + 2], goods: [{ hero: HEALER, bought: 0 }] });
    expect(await player.refusal(ID.CS_MEAT_PIGEON_SHOP_OP, request)).toBeGreaterThan(0);
  });

  test('an artifact on offer is taken once, and blessings bring others between runs', async () => {
    // Needs the run left open by the test before; without it run() throws.
    Object.assign(run(), { choices: [3, 4], artifacts: [] });
    // The parameter is a place in the offer, counted from 1, and not the id of an artifact. Place
    // 3 does not exist among two, although artifact 3 does, and place 2 brings artifact 4.
    const ask = { opType: PICK, opParam: 3 };
    expect(await player.refusal(ID.CS_MEAT_PIGEON_ZHUFU, ask)).toBeGreaterThan(0);
    await player.send(ID.CS_MEAT_PIGEON_ZHUFU, { opType: PICK, opParam: 2 });
    expect(await player.next(ID.SC_MEAT_PIGEON_ZHUFU)).toMatchObject({ artifact: 4, artifacts: [4] });
    // Taking one artifact closes the whole offer, so the other place is refused too.
    for (const opParam of [1, 2])
      expect(await player.refusal(ID.CS_MEAT_PIGEON_ZHUFU, { opType: PICK, opParam })).toBeGreaterThan(0);
    // Drawing with blessings is refused while a run is under way.
    expect(await player.refusal(ID.CS_MEAT_PIGEON_ZHUFU, { opType: DRAW, opParam: 0 })).toBeGreaterThan(0);

    await player.send(ID.CS_MEAT_PIGEON_GIVEUP, {});
    // From an empty store the blessing brings 22, and the draw then takes 10 of them, which leaves
    // 12.
    own().blessings = 0;
    own().isBlessed = true;
    await player.send(ID.CS_MEAT_PIGEON_ZHUFU, { opType: BLESS, opParam: 0 });
    expect((await player.next(ID.SC_MEAT_PIGEON_ZHUFU)).coin).toBe(22);
    await player.send(ID.CS_MEAT_PIGEON_ZHUFU, { opType: DRAW, opParam: 0 });
    const { artifact, coin } = await player.next(ID.SC_MEAT_PIGEON_ZHUFU);
    expect(coin).toBe(12);
    // The artifact drawn between runs is waiting in the next one as its sole artifact.
    expect((await chapterOp(BEGIN, 0)).artifacts).toEqual([artifact]);
    await player.send(ID.CS_MEAT_PIGEON_GIVEUP, {});
    // Asking without a run still has to get an answer; the test would not finish otherwise.
    await chapterOp(ASK, 0);
  });

  test('talents are learned level by level between runs, and forgotten without a loss', async () => {
    Object.assign(own(), { talents: [], talentPoints: 100 });
    const talent = async (opType: number, opParam: number) => {
      await player.send(ID.CS_MEAT_PIGEON_TIANFU, { opType, opParam });
      return player.next(ID.SC_MEAT_PIGEON_TIANFU);
    };
    // A talent id is made of the talent and its level. 102 lacks 101 before it, and 201 is
    // accepted further down, once 101 and 102 have been learned.
    for (const opParam of [102, 201, 999])
      expect(await player.refusal(ID.CS_MEAT_PIGEON_TIANFU, { opType: LEARN, opParam })).toBeGreaterThan(0);
    await talent(LEARN, 101);
    await talent(LEARN, 102);
    // A new level replaces the one before it in the list, so 102 stands there without 101. The
    // three steps have cost 50 points together, and forgetting gives all of them back.
    expect(await talent(LEARN, 201)).toEqual({ points: 50, talents: [102, 201] });
    expect(await talent(FORGET, 0)).toEqual({ points: 100, talents: [] });
  });
});

describe('in the windows', () => {
  let game: ReturnType<typeof startPlay>;
  const isOpen = (id: ViewId) => GameGlobal.viewer.getView(id) !== undefined;
  const tell = (record: Parameters<typeof blank<typeof messages.SC_MEAT_PIGEON_INFO>>[1]) =>
    game.reply(ID.SC_MEAT_PIGEON_INFO, blank(messages.SC_MEAT_PIGEON_INFO, record));
  // Stands in for the server's list of heroes in the run, one copy of each id.
  const have = (...heroes: number[]) =>
    game.reply(
      ID.SC_MEAT_PIGEON_HERO_OP,
      blank(messages.SC_MEAT_PIGEON_HERO_OP, { op: ASK, heroes: heroes.map(heroId => ({ heroId, num: 1 })) }),
    );

  beforeEach(() => {
    game = startPlay({ open: [SystemConst.FEATURE_ID.ROUGE] });
  });

  test('bonds count members and artifacts, and raise what heroes have', () => {
    const read = ConfigUtil.getRow;
    const counts = bondCounts(read, [HEALER, GUARD], [TOKEN]);
    // Bond 1 gets to 3 through the two heroes and the artifact, while bond 12 has one member.
    expect([counts.get(1), counts.get(12)]).toEqual([3, 1]);
    const hero = ConfigUtil.getRow('ROUGE_HERO_FIG', HEALER);
    if (!hero) throw new Error('There is no such hero');
    expect(bondBonus(read, hero, counts)).toEqual([[6, 2000]]);
    const attrs = [
      [1, 1000],
      [2, 999],
      [6, 2000],
    ] as const;
    // The expected 1430 is (1000 + 100) * 1.3: attribute 6 adds up to 2000 + 1000 = 3000
    // ten-thousandths, or 30 percent. In the result, 6 keeps the hero's own 2000 and attribute 2
    // does not appear.
    const bonus = [
      [1, 100],
      [6, 1000],
    ] as const;
    expect(runAttrs({ ...hero, attrs }, [], bonus)).toEqual([
      [1, 1430],
      [6, 2000],
    ]);
  });

  // Chapter 2 is the last one passed in each case. Chapter 1 may therefore be played again, while
  // chapter 4 still waits for chapter 3.
  test.each([
    ['none is under way', 0, 1, true, []],
    ['another one is under way', 2, 1, false, ['已有一场冒险正在进行']],
    ['the chapter before was not passed', 0, 4, false, ['先通关上一章']],
  ])('a chapter begins if %s', (_, currentChapterId, chapter, begins, tips) => {
    tell({ currentChapterId, maxPassedChapterId: 2 });
    const view = game.open('MEAT_PIGEON_MAIN_VIEW');
    // Cells count from 0, chapters from 1.
    const cell = view.chapterScroller.chapterList.cellAt(chapter - 1) as never as Skin<'RogueChapterSkin'>;
    game.tap(cell.mainBtn);
    // The windows may send other operations of the same message, so the requests to begin are
    // picked out.
    expect(game.sent(ID.CS_MEAT_PIGEON_HERO_OP).filter(({ opType }) => opType === BEGIN)).toEqual(
      begins ? [{ opType: BEGIN, opParam: 0, chapterId: chapter }] : [],
    );
    expect(game.tips()).toEqual(tips);
  });

  test('the line-up keeps its heroes, takes each once, and leads back to the shop', () => {
    tell({ currentChapterId: 1, gauge: 100 });
    have(HEALER, HEALER + 1, GUARD);
    game.open('MEAT_PIGEON_PLAY_MAIN_VIEW');
    const view = game.open('MEAT_PIGEON_TEAM_BATTLE_VIEW', true);
    expect(standing(keptLineup())).toEqual([]);
    // The strongest, each hero once, and who bears most in front.
    game.tap(view.fillBtn);
    // Of the two healers the one with two stars is taken, and the guard goes to the front.
    expect(standing(keptLineup())).toEqual([GUARD, HEALER + 1]);
    const { heroList } = view.heroScroller;
    const pick = (...places: number[]) => {
      for (const place of places) game.tap(heroList.cellAt(place) as never);
    };
    // The first two cells are the heroes who already stand in the line-up, so tapping them takes
    // both out. The fight button then answers with a tip instead of a battle.
    pick(0, 1);
    game.tap(view.fightBtn);
    expect(game.tips()).toHaveLength(1);
    // Now the first two return in the order of the taps, which gives them positions 1 and 2. The
    // third cell is the healer with fewer stars, whose place is already filled by the stronger
    // copy: a second tip.
    pick(0, 1, 2);
    expect(game.tips()).toHaveLength(2);
    game.tap(view.fightBtn);
    expect(game.sent(ID.CS_MEAT_PIGEON_CHALLENGE)).toEqual([
      {
        curChapter: 1,
        curLevel: 1,
        heros: [
          { id: HEALER + 1, pos: 1 },
          { id: GUARD, pos: 2 },
        ],
      },
    ]);
    // The window has closed for the battle.
    GameGlobal.viewer.close('MEAT_PIGEON_PLAY_MAIN_VIEW', true);
    tell({ currentChapterId: 1, passedLevels: 1, gauge: 100 });
    const run = game.open('MEAT_PIGEON_PLAY_MAIN_VIEW');
    // The tab changes a moment after the window has opened, not at once.
    game.wait(100);
    expect(run.tabBar.selectedIndex).toBe(1);
  });

  test('whoever left before choosing the first hero chooses when going on', () => {
    // The run exists but has no heroes yet, and the options arrive before any window is open. The
    // main button has to turn to the choice instead of the run itself.
    tell({ currentChapterId: 1, gauge: 100 });
    const options = [{ heroId: HEALER }, { heroId: GUARD }];
    const reply = blank(messages.SC_MEAT_PIGEON_HERO_OP, { op: ASK, chapterId: 1, options });
    game.reply(ID.SC_MEAT_PIGEON_HERO_OP, reply);
    const view = game.open('MEAT_PIGEON_MAIN_VIEW');
    (view.chapterScroller.chapterList.cellAt(0) as unknown as { onMainButton(): void }).onMainButton();
    const choice = GameGlobal.viewer.getView('MEAT_PIGEON_INIT_CHOOSE_VIEW');
    expect(choice?.optionList.items).toEqual(options.map(({ heroId }) => ({ heroId, chapterId: 1 })));
  });

  test('behind the last chapter of a difficulty stand those of the next one', () => {
    tell({ maxPassedChapterId: 4 });
    const { chapterList } = game.open('MEAT_PIGEON_MAIN_VIEW').chapterScroller;
    // A function, because the list is filled anew when the second message arrives.
    const listed = () =>
      chapterList.items
        .map(one => one as RowOf<'ROUGE_REWARDS_SHOW_FIG'>)
        .map(({ difficulty, index }) => [difficulty, index]);
    // Difficulty 1 has five chapters. With four passed its fifth ends the list; with five passed
    // the list starts at the first chapter of difficulty 2.
    expect(listed().at(-1)).toEqual([1, 5]);
    tell({ maxPassedChapterId: 5 });
    expect(listed()[0]).toEqual([2, 1]);
  });

  test('a talent is learned level by level, and heroes of the run show what it gives', () => {
    const learned = (...talents: number[]) => game.reply(ID.SC_MEAT_PIGEON_TIANFU, { points: 100, talents });
    tell({ maxPassedChapterId: 1 });
    learned(101);
    const talent = talentOf(1);
    if (!talent) throw new Error('There is no such talent');
    const view = game.open('MEAT_TALENT_INFO_VIEW', talent);
    game.tap(view.learnBtn);
    // The window was opened on talent 1 with level 1 learned, so the button asks for level 2,
    // which is 102.
    expect(game.sent(ID.CS_MEAT_PIGEON_TIANFU)).toEqual([{ opType: LEARN, opParam: 102 }]);
    learned(102);
    expect(view.levelLbl.text).toBe('2/5');
    view.close();

    // The talents arrive while the window is open, so the attributes read here are those after an
    // update. The first entry of the list holds the attack.
    const attackOf = (isOwn: boolean) => {
      const hero = game.open('MEAT_PIGEON_HERO_INFO_VIEW', HEALER, isOwn);
      learned(102);
      const [[, attack]] = hero.attrList.items as [[number, number]];
      hero.close();
      return attack;
    };
    // A hero of the run gets the 8 percent of talent level 102, rounded down, while the one shown
    // on its own terms goes without.
    expect(attackOf(true)).toBe(Math.floor(attackOf(false) * 1.08));
  });

  test('a hero leaves the line-up with its last copy', () => {
    tell({ currentChapterId: 1, passedLevels: 1, gauge: 100 });
    have(HEALER, GUARD);
    // The index is the place and null leaves it empty; standing() lists just the heroes, without
    // the gaps.
    keepLineup([null, HEALER, GUARD]);
    const run = game.open('MEAT_PIGEON_PLAY_MAIN_VIEW');
    run.tabBar.selectedIndex = 1;
    // The change is emitted by hand after setting the index, as a tap of the player would do, so
    // that the shop is put into the group.
    run.tabBar.emit('change');
    const shop = run.contentGrp.children.at(-1) as MeatPigeonShopView;
    game.tap(shop.sellBtn);
    expect(game.tips()).toEqual(['请先选择要出售的英雄']);
    const { sellList } = shop.sellScroller;
    const ticks = [0, 1].map(i => sellList.cellAt(i) as MeatPigeonShopSellItemRender);
    for (const cell of ticks) game.tap(cell);
    // A second tick does not clear the first: several heroes can be sold in one go.
    expect(ticks.map(({ chosenImg }) => chosenImg.visible)).toEqual([true, true]);
    // The new list of heroes comes before the answer of the shop. Once both are in, the healer is
    // no longer held and has left the line-up.
    have(GUARD);
    game.reply(ID.SC_MEAT_PIGEON_SHOP_OP, blank(messages.SC_MEAT_PIGEON_SHOP_OP, { op: SELL }));
    expect(standing(keptLineup())).toEqual([GUARD]);
  });

  test('a hero who has gained a star keeps its place in the line-up', () => {
    tell({ currentChapterId: 1, passedLevels: 1, gauge: 100 });
    have(HEALER, GUARD);
    keepLineup([null, HEALER, GUARD]);
    game.open('MEAT_PIGEON_PLAY_MAIN_VIEW').tabBar.selectedIndex = 1;
    GameGlobal.viewer.getView('MEAT_PIGEON_PLAY_MAIN_VIEW')?.tabBar.emit('change');
    // The id in the line-up, 1001, is no longer in the run. Its successor 1002 is recognised as
    // the same hero and takes over the place in front of the guard.
    have(HEALER + 1, GUARD);
    game.reply(ID.SC_MEAT_PIGEON_SHOP_OP, blank(messages.SC_MEAT_PIGEON_SHOP_OP, { op: BUY }));
    expect(standing(keptLineup())).toEqual([HEALER + 1, GUARD]);
  });

  test('artifacts on offer wait until the run is on the screen again', () => {
    tell({ currentChapterId: 1, passedLevels: 3, gauge: 100 });
    game.reply(
      ID.SC_MEAT_PIGEON_HERO_OP,
      blank(messages.SC_MEAT_PIGEON_HERO_OP, { op: OFFERED, choices: [1, 2] }),
    );
    // The play window is closed, so the offer is remembered and not shown.
    expect(isOpen('MEAT_PIGEON_FIGHT_ARTIFACT_VIEW')).toBe(false);
    game.open('MEAT_PIGEON_PLAY_MAIN_VIEW');
    game.wait(100);
    const offer = GameGlobal.viewer.getView('MEAT_PIGEON_FIGHT_ARTIFACT_VIEW');
    const second = offer?.offerList.cellAt(1) as unknown as { chooseBtn: never };
    game.tap(second.chooseBtn);
    // The second cell has index 1, but places in the request count from 1, hence 2.
    expect(game.sent(ID.CS_MEAT_PIGEON_ZHUFU).at(-1)).toEqual({ opType: PICK, opParam: 2 });
    // Nothing is left waiting, so the offer would not come up again with the next opening.
    expect(carbon().pendingRogueCallback).toBeNull();
  });
});
