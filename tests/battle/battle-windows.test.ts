/** Windows beside the battle: the formation, what works on the fighters, what they have done, and what comes after. */
import { beforeEach, describe, expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { battles, carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { Image } from '#engine';
import type { GainedItem } from '#game/model/package/ShowGettedItemsData';
import { BattleRankUI } from '#game/view/battle/BattleRankUI';
import type { BattleBuffInfoRender } from '#game/view/battle/buffs/BattleBuffInfoRender';
import type { BuffInfoRender } from '#game/view/battle/buffs/BuffInfoRender';
import type { BuffRenderer } from '#game/view/battle/buffs/BuffRenderer';
import type { BattleInfoRenderer } from '#game/view/battle/result/BattleInfoRenderer';
import type { BuffEntry } from '#game/view/battle/screen/buffOverview';
import { battleOf, teamBattle } from '#tests/battles/teams';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { tell } from '#tests/bench/tell';
import { blank } from '#tests/records/blank';
import { bossStatus } from '../../data/messages/fuben/bosses.ts';
import { monsters } from '../../data/tables/fuben/monsters.ts';
import { tables } from '../../data/tables/main/dialogues.ts';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;

const OWN_CHARACTER = 52011;
const [GUARD, ARCHER, LEADER] = [61001, 61002, 61004];
const nameOf = (monster: number) => monsters.find(({ id }) => id === monster)?.name ?? '';

let game: ReturnType<typeof startPlay>;
beforeEach(() => {
  game = startPlay();
});

describe('the formation', () => {
  /** On the places 1 and 2. */
  function open(settings = {}, features: readonly FeatureId[] = [SystemConst.FEATURE_ID.CHAT]) {
    // Takes the place of the game from beforeEach, because settings and open features are given at
    // the start.
    game = startPlay({ settings, open: features });
    const heroes = [newHero(1, OWN_CHARACTER), newHero(2, 55005)];
    game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: heroes.map((hero, i) => lineupEntry(hero, i + 1)) });
    return game.open('BATTLE_FORMATION_UI');
  }
  type Editor = ReturnType<typeof open>;

  // Places count from 1 and slots from 0, so place 1 is slot0.
  const slotOf = ({ slotLayer }: Editor, place: number) =>
    slotLayer.find(`slot${place - 1}`) as Editor['slotLayer']['slot0'];

  // Touches the middle of the slot, moves and lets go. The target has to be in stage coordinates
  // already, which is why callers convert it with toStage.
  function drag(editor: Editor, from: number, to: { x: number; y: number }): void {
    const slot = slotOf(editor, from);
    const { x, y } = slot.toStage(slot.width / 2, slot.height / 2);
    game.stage.touches.begin(0, x, y);
    game.stage.touches.move(0, to.x, to.y);
    game.stage.touches.end(0, to.x, to.y);
  }
  // Pairs of hero and new place, as the server was asked for them.
  const moves = () => game.sent(ID.CS_HERO_SET_FORMATION).map(({ id, fmPosition }) => [id, fmPosition]);

  // The columns are the place where the drag starts, the place from whose slot the target is
  // measured, the offset within that slot, and the requests expected. Hero 1 stands on place 1 and
  // hero 2 on place 2, so [[2, 4]] means that hero 2 asks for place 4. An offset of -8 is outside
  // the slot but still hits it, while -60 does not.
  test.each<[string, number, number, readonly [number, number], number[][]]>([
    ['onto another place asks the server', 1, 5, [90, 150], [[1, 5]]],
    ['a little to the left of a place still hits it', 2, 4, [-8, 150], [[2, 4]]],
    ['a little below a place still hits it', 1, 6, [90, 308], [[1, 6]]],
    ['onto its own place changes nothing', 1, 1, [90, 150], []],
    ['beside all places changes nothing', 1, 1, [90, -60], []],
    ['from an empty place moves nobody', 3, 5, [90, 150], []],
  ])('a hero dragged %s', (_, from, to, [x, y], expected) => {
    const editor = open();
    drag(editor, from, slotOf(editor, to).toStage(x, y));
    expect(moves()).toEqual(expected);
    // The server has not answered, so the figure must be back at rest whatever the drag did:
    // unscaled, and at the same x as the figure of slot 6, from which no case drags.
    const { figureGrp } = slotOf(editor, from);
    expect([figureGrp.x, figureGrp.scaleX]).toEqual([slotOf(editor, 6).figureGrp.x, 1]);
  });

  test('a move shows when the server has made it', () => {
    const editor = open();
    const looks = () => [1, 2, 3].map(place => slotOf(editor, place).state);
    expect(looks()).toEqual(['hero', 'hero', 'empty']);
    // No drag comes before this. The server's update alone moves hero 2 from place 2 to place 3,
    // and the slots have to follow it.
    game.reply(ID.SC_HERO_FIGHT_UPDATE, { heroes: [lineupEntry(newHero(2, 55005), 2, 3)] });
    expect(looks()).toEqual(['hero', 'empty', 'hero']);
  });

  test('a formation can be shared every four seconds', () => {
    const editor = open();
    const shared = () => game.sent(ID.CS_CHAT).length;
    game.tap(editor.shareBtn);
    game.wait(3000);
    // This tap comes 3 seconds after the first and is refused. It must not start the wait anew:
    // the tap one second later, 4 seconds after the first, works again.
    game.tap(editor.shareBtn);
    expect([shared(), game.tips()]).toEqual([1, ['已分享到世界频道', '刚刚分享过，请稍后再试']]);
    game.wait(1000);
    game.tap(editor.shareBtn);
    expect(shared()).toBe(2);
  });

  test('whoever may not speak to the server yet is told so, and shares nothing', () => {
    // No feature is open here, not even the chat that open() grants by default. The button can
    // still be tapped, but it gives a tip instead of a message.
    const { shareBtn } = open({}, []);
    game.tap(shareBtn);
    expect([game.sent(ID.CS_CHAT), game.tips()]).toEqual([[], [expect.stringContaining('开启')]]);
  });

  test('players of the restricted edition share nothing', () => {
    expect(open({ restricted: true }).shareBtn.visible).toBe(false);
  });
});

/**
 * Enemies count as npcs unless more says otherwise; an enemy with isNpc false is a real player.
 */
const entry = (id: number, pos: number, isEnemy = false, more: Partial<BuffEntry> = {}): BuffEntry => ({
  heroData: { id, pos },
  isEnemy,
  isDie: false,
  isNpc: isEnemy,
  buff: [],
  ...more,
});

describe('what works on the fighters', () => {
  const [front, leader, other] = [entry(ARCHER, 2, true), entry(LEADER, 5, true), entry(GUARD, 1, true)];
  const player = entry(55005, 1, true, { isNpc: false });

  // The order of the entries must not decide: the leader gives the name although the archer comes
  // first in the list, and so does the archer after the guard. The guard alone gives none.
  test.each([
    ['their leader', [front, leader], nameOf(LEADER)],
    ['the one in front when nobody leads', [other, front], nameOf(ARCHER)],
    ['the player whom they follow', [player, leader], '云中君'],
    ['nobody when none of them stands out', [other], ''],
  ])('enemies are called after %s', (_, entries, name) => {
    // Set in each case, but the name may only show up where one of the enemies is a real player,
    // and there it goes before the leader's.
    battles().lastBattleExtra = '云中君';
    const view = game.open('BATTLE_BUFF_VIEW', entries);
    expect([view.ownNameLbl.text, view.enemyNameLbl.text]).toEqual(['叶凡', name]);
  });

  test('a recorded battle names its sides itself', () => {
    // With both names set, neither the player's own name nor the leader's is shown.
    Object.assign(battles(), { attackerName: '甲', defenderName: '乙' });
    const view = game.open('BATTLE_BUFF_VIEW', [leader]);
    expect([view.ownNameLbl.text, view.enemyNameLbl.text]).toEqual(['甲', '乙']);
  });

  test('tips are read above them, also when they have opened later', () => {
    // This tip is there before the window opens, so the window could come to lie on top of it.
    GameGlobal.tips.tip('一');
    const view = game.open('BATTLE_BUFF_VIEW', [leader]);
    GameGlobal.tips.tip('二');
    // A later child is drawn above an earlier one. The view must therefore not be the last child
    // of its parent, or it would cover the tips.
    expect(view.parent?.children.indexOf(view)).toBeLessThan((view.parent?.numChildren ?? 0) - 1);
  });

  const stun = { buffId: 101, count: 1 };
  const bleeding = { buffId: 105, count: 3 };

  test('both windows follow the battle', () => {
    const own = entry(OWN_CHARACTER, 1, false, { buff: [stun] });
    const view = game.open('BATTLE_BUFF_VIEW', [own, leader]);
    const row = (place: number) => view.rowList.cellAt(place - 1) as BattleBuffInfoRender;
    // One row stands for one place on both sides, and a half shows only where somebody stands: the
    // own hero on place 1, the enemy leader on place 5.
    const halves = [1, 5].map(place => [row(place).ownHalf.visible, row(place).enemyHalf.visible]);
    expect(halves).toEqual([
      [true, false],
      [false, true],
    ]);

    // The leader has no buffs, so a tap on him opens no detail window. The own hero has one, and
    // the same tap opens it.
    game.tap(row(5).enemyHalf);
    expect(GameGlobal.viewer.getView('BATTLE_BUFF_INFO_VIEW')).toBeUndefined();
    game.tap(row(1).ownHalf);
    const detail = GameGlobal.viewer.getView('BATTLE_BUFF_INFO_VIEW');
    // The entry is changed in place, and both windows were opened with this very object. The
    // message alone has to make them read it again, so each goes from one buff to two.
    own.buff.push(bleeding);
    tell(MessageConst.BUFF_UPDATE);
    expect([row(1).ownHalf.buffList.items.length, detail?.buffList.items.length]).toEqual([2, 2]);

    Object.assign(own, { isDie: true, buff: [] });
    // Opening the view again with new data has to clear what the rows showed before: the dead hero
    // gets the mark and one filter on his head, and his buff list is empty.
    view.onOpen([own, leader]);
    const { buffList, deadGrp, headImg } = row(1).ownHalf;
    expect([deadGrp.visible, headImg.filters?.length, buffList.items.length]).toEqual([true, 1, 0]);
  });

  // By default the clock of buff 105 on the enemy at place 2. It runs from 1000 to 7000 ms, so at
  // 2500 there are 4500 ms left.
  const clocks = (more: object) =>
    GameGlobal.messager.dispatch(MessageConst.BUFF_COUNT_DOWN, [
      {
        buffId: 105,
        heroPos: 2,
        isEnemy: true,
        startTime: 1000,
        totalTime: 6000,
        nowTime: 2500,
        ...more,
      },
    ]);

  test('the seconds left are those of this fighter', () => {
    const detail = game.open('BATTLE_BUFF_INFO_VIEW', entry(GUARD, 2, true, { buff: [bleeding] }));
    const { timeLbl } = detail.buffList.cellAt(0) as BuffInfoRender;
    // The same buff on the other side, then on another place: neither may touch the label of the
    // enemy on place 2.
    clocks({ isEnemy: false });
    clocks({ heroPos: 3 });
    expect(timeLbl.text).toBe('');
    clocks({});
    expect(timeLbl.text).toBe('剩余 5 秒');
    // Only 900 ms after the last change, so the label keeps its 5 although just 3600 ms are left.
    // At 3500 a full second has passed, and 3.5 seconds are shown as 4.
    clocks({ nowTime: 3400 });
    expect(timeLbl.text).toBe('剩余 5 秒');
    clocks({ nowTime: 3500 });
    expect(timeLbl.text).toBe('剩余 4 秒');
  });

  test('the ring around an icon shrinks once a second, and only for what ends', () => {
    const view = game.open('BATTLE_BUFF_VIEW', [entry(GUARD, 2, true, { buff: [stun, bleeding] })]);
    const { buffList } = (view.rowList.cellAt(1) as BattleBuffInfoRender).enemyHalf;
    const [lasting, ending] = [0, 1].map(place => (buffList.cellAt(place) as BuffRenderer).clockGrp);
    // A clock for place 3 must not bring out the ring of the fighter on place 2.
    clocks({ heroPos: 3 });
    expect(ending?.visible).toBe(false);
    // The share is what is left of 6000 ms. 1000 gives 1; 1900 comes less than a second later and
    // changes nothing; 2500 leaves 4500 / 6000 = 0.75; at 7000 nothing is left. The stun never
    // gets a clock, so its ring stays hidden.
    const shares = [1000, 1900, 2500, 7000].map(nowTime => {
      clocks({ nowTime });
      return ending?.ring.share;
    });
    expect(shares).toEqual([1, 1, 0.75, 0]);
    expect([ending?.visible, lasting?.visible]).toEqual([true, false]);
  });
});

describe('what the fighters have done', () => {
  // A side in which nobody has done anything yet. Fighters get their index as pos, counted from 0,
  // and mvp is such an index too.
  const side = (ids: readonly number[], more = {}) => ({
    heros: ids.map((id, pos) => ({ pos, id, damage: 0, injured: 0, cure: 0, die: false, star: 0 })),
    max_atk: 0,
    mvp: 0,
    totalDamage: 0,
    totalInjured: 0,
    totalCure: 0,
    result: 0,
    ...more,
  });
  // Gives the window just these two members of a battle, the own side first.
  const open = (own = side([OWN_CHARACTER]), enemy = side([GUARD])) =>
    game.open('BATTLE_INFO_VIEW', { sideStatistics: () => [own, enemy], enemyGroup: { heros: [] } });
  const rowOf = (view: ReturnType<typeof open>, index: number) =>
    view.rowList.cellAt(index) as BattleInfoRenderer;

  test('a battle of the game can be shown', () => {
    const battle = battleOf(teamBattle(3), true);
    battle.step();
    const view = game.open('BATTLE_INFO_VIEW', battle);
    expect(view.rowList.items).toHaveLength(6);
    // The first side is the own one, and result 0 means that it has won.
    expect(view.state).toBe(battle.sideStatistics()[0].result === 0 ? 'won' : 'lost');
  });

  test('the longer side decides how many rows there are, eight at most', () => {
    // Nine enemies against one own hero: the rows stop at eight, and from the second row on the
    // own half stays hidden.
    const view = open(side([OWN_CHARACTER]), side(Array(9).fill(GUARD)));
    expect(view.rowList.items).toHaveLength(8);
    expect([rowOf(view, 1).ownHalf.visible, rowOf(view, 1).enemyHalf.visible]).toEqual([false, true]);
  });

  test('bars are shares of the side, and nothing of nothing is nothing', () => {
    const own = side([OWN_CHARACTER, 55005], { totalDamage: 400, mvp: 1 });
    // The label cuts 100.7 down to 100, while the bar keeps the fraction: 100.7 / 400 of 168 is
    // about 42.3. The cure is 0 of 0 and must give a width of 0, not NaN. Seven stars fill the
    // five places once and the first two a second time, hence two great stars and three plain
    // ones.
    Object.assign(own.heros[1] ?? {}, { damage: 100.7, die: true, star: 7 });
    const view = open(own);
    const half = rowOf(view, 1).ownHalf;
    expect([half.damageBar.textLbl.text, half.cureBar.fillImg.width]).toEqual(['输出 100', 0]);
    expect(half.damageBar.fillImg.width).toBeCloseTo((100.7 / 400) * 168);
    expect([half.mvpGrp.visible, half.deadGrp.visible]).toEqual([true, true]);
    const stars = half.starGrp.children.map(star => (star as Image).source);
    expect(stars).toEqual(['star_great_png', 'star_great_png', 'star_png', 'star_png', 'star_png']);
    // The tables do not know how the player is called.
    expect(rowOf(view, 0).ownHalf.nameLbl.text).toBe('叶凡');
  });

  test('without a battle the window closes again', () => {
    GameGlobal.viewer.open('BATTLE_INFO_VIEW', null);
    expect(GameGlobal.viewer.getView('BATTLE_INFO_VIEW')).toBeUndefined();
  });
});

describe('who has hurt a boss most', () => {
  const BOSS = 5;
  const attacker = (rank: number) => ({
    rank,
    playerId: 100 + rank,
    name: `道友${rank}`,
    damage: 1000 / rank,
  });
  // Hides the imported tell within this block: here it is the server's answer with the ranking of
  // this one boss.
  const tell = (more: object) =>
    game.reply(ID.SC_BOSS_DAMAGE_RANK, { bosses: [blank(bossStatus, { bossId: BOSS, ...more })] });

  test('the ranking asks every two seconds while it is shown', () => {
    const asked = () => game.sent(ID.CS_BOSS_DAMAGE_RANK).length;
    const ranking = game.stage.addChild(new BattleRankUI(BOSS));
    game.wait(4000);
    // Asked at once, after 2 seconds and after 4. Once the ranking is off the stage its timer has
    // to stop, so 4 more seconds add nothing.
    expect(asked()).toBe(3);
    ranking.removeFromParent();
    game.wait(4000);
    expect(asked()).toBe(3);
  });

  // The expected values are rank, name and damage of the foot row, or null when it is hidden.
  // Somebody else who struck last takes the row from the player and shows neither rank nor damage;
  // if it was the player himself, his own entry stays. Damage of 99,999 is written out, 123,456 is
  // shortened.
  test.each([
    ['the player', { ownEntry: { rank: 28, damage: 123_456 } }, ['28', '叶凡', '12.3万']],
    ['a player with less', { ownEntry: { rank: 28, damage: 99_999 } }, ['28', '叶凡', '99999']],
    [
      'who struck last',
      { ownEntry: { rank: 28, damage: 5 }, lastAttacker: { playerId: 3, name: '云中君', damage: 9 } },
      ['', '最近攻击：云中君', ''],
    ],
    [
      'the player who struck last',
      { ownEntry: { rank: 28, damage: 5 }, lastAttacker: { playerId: OWN_ROLE, name: '叶凡', damage: 9 } },
      ['28', '叶凡', '5'],
    ],
    ['nobody who has done nothing', {}, null],
  ])('below the first three stands %s', (_, status, expected) => {
    const ranking = game.stage.addChild(new BattleRankUI(BOSS));
    // Four attackers are sent, so that the list has one to leave out.
    tell({ rankList: [1, 2, 3, 4].map(attacker), ...status });
    const { footRow, topList } = ranking;
    expect(topList.items).toHaveLength(3);
    const foot = [footRow.rankLbl.text, footRow.nameLbl.text, footRow.damageLbl.text];
    expect(footRow.visible ? foot : null).toEqual(expected);
  });

  test('while nobody has struck, it says so', () => {
    const ranking = game.stage.addChild(new BattleRankUI(BOSS));
    // The player has an entry of his own but the list is empty, and then the foot row stays hidden
    // as well.
    tell({ ownEntry: { rank: 1, damage: 5 } });
    expect([ranking.emptyLbl, ranking.topList, ranking.footRow].map(({ visible }) => visible)).toEqual([
      true,
      false,
      false,
    ]);
  });
});

describe('before the expedition', () => {
  let done = 0;
  function open(items: readonly GainedItem[] = []) {
    // Counts how often the window calls back when it is over; each opening starts from 0 again.
    done = 0;
    // Has to be set before the window opens, since this is where it takes the items from.
    carbon().gotItemsNotice = items;
    return game.open('BATTLE_TO_YUANZHENG_VIEW', () => done++);
  }
  // The first tap completes the text, the second one brings out the button that leads on.
  function hearStory({ panelGrp }: ReturnType<typeof open>): void {
    game.tap(panelGrp.storyGrp);
    game.tap(panelGrp.storyGrp);
  }

  test('the story comes letter by letter, and a tap tells the rest', () => {
    const { nextBtn, storyGrp } = open().panelGrp;
    // Taken before the first letter appears: the story has its full height from the start, so
    // nothing moves while the text grows.
    const { height } = storyGrp;
    // After 450 ms four letters are there, about one every 100 ms.
    game.wait(450);
    expect(storyGrp.textLbl.text).toHaveLength(4);
    game.tap(storyGrp);
    expect([storyGrp.textLbl.text, storyGrp.height]).toEqual([tables.DIALOG[4028].text, height]);
    expect(nextBtn.visible).toBe(false);
    game.tap(storyGrp);
    expect(nextBtn.visible).toBe(true);
  });

  test('then the player sees what there is to take along', () => {
    const view = open([{ itemId: 1001, count: 200, isExtra: false }]);
    hearStory(view);
    // A tap 300 ms after the story is ignored and the state stays 'told'; 100 ms later the same
    // tap works. This keeps a player who taps fast through the story from skipping what follows.
    game.wait(300);
    game.tap(view.panelGrp.nextBtn);
    expect(view.state).toBe('told');
    game.wait(100);
    game.tap(view.panelGrp.nextBtn);
    // The items need time to appear as well. Leaving is not reported before the window is closed.
    game.wait(400);
    expect([view.state, view.panelGrp.itemList.items.length, done]).toEqual(['items', 1, 0]);
    game.tap(view.panelGrp.closeBtn);
    expect(done).toBe(1);
  });

  test('without anything to take along it is over', () => {
    const view = open();
    hearStory(view);
    game.wait(400);
    // With nothing to show, the same button closes the window and reports the end at once.
    game.tap(view.panelGrp.nextBtn);
    expect([view.stage, done]).toEqual([null, 1]);
  });
});
