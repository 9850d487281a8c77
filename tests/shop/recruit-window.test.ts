/** The windows of recruiting: what draws cost, when they are refused, and how heroes are shown. */
import { beforeEach, expect, test } from 'vitest';
import { recruit } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import { RecruitConst } from '#data/const/RecruitConst';
import { ServerConst } from '#data/const/ServerConst';
import { hero } from '#data/messages/Records';
import type { DisplayNode } from '#engine';
import type { AlertUI } from '#game/view/alert/AlertUI';
import { windows as dialogs } from '#game/view/common/windows';
import { RecruitCardItem } from '#game/view/recruit/RecruitCardItem';
import { windows } from '#game/view/recruit/windows';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';

const ID = ServerConst.MESSAGE_ID;
const { DRAW, UPDATE } = RecruitConst;
/** The longest that a show keeps the player waiting, and a moment more. */
const LIMIT = 5200;

let game: ReturnType<typeof startPlay>;
/**
 * Ten minutes are left until the next free draw, and 4 draws of a cycle of 30 are made, which
 * leaves 26.
 */
const progress = { freeSeconds: 600, cycleDraws: 4, freeDrawsUsed: 1, wishProgress: 0, wishList: [] };

/**
 * The options come last and replace whole entries: a test that gives its own `role` loses the jade
 * set here. A test may call this again to trade the game of `beforeEach` for one with other
 * settings.
 */
function play(options: Parameters<typeof startPlay>[0] = {}): void {
  game = startPlay({ windows: { ...dialogs, ...windows }, role: { resource1001: 9999 }, ...options });
  game.reply(ID.SC_HERO_RECRUIT_INFO, progress);
}
beforeEach(() => play());

const isOpen = (id: 'RECRUIT_GET_HERO_CARD_UI' | 'RECRUIT_HERO_FULL') =>
  GameGlobal.viewer.getView(id) !== undefined;

test('the free draw runs out, and two taps at once draw only once', () => {
  const win = game.open('RECRUIT_VIEW');
  // A moment may have passed since the 600 seconds were told, so the last digit is left open.
  expect(win.freeLbl.text).toMatch(/^00:09:5\d后免费$/);
  expect(win.cycleLbl.text).toContain('26');
  const { drawBtn } = win.drawGrp.oneGrp;
  // The second tap comes before the server has answered, and must not send a second request.
  game.tap(drawBtn);
  game.tap(drawBtn);
  expect(game.sent(ID.CS_HERO_RECRUIT)).toEqual([{ type: DRAW.ONE }]);
  // The kind of update decides what is taken from it. One about wishes leaves the count of draws
  // alone, though it carries a 9; the same numbers in one about draws give 30 - 9 = 21.
  game.reply(ID.SC_HERO_RECRUIT_UPDATE, { type: UPDATE.WISHES, ...progress, cycleDraws: 9 });
  expect(recruit().cycleDrawsLeft).toBe(26);
  game.reply(ID.SC_HERO_RECRUIT_UPDATE, { type: UPDATE.DRAWS, ...progress, cycleDraws: 9 });
  expect(win.cycleLbl.text).toContain('21');
  // Paid draws leave the clock of the free one alone.
  game.reply(ID.SC_HERO_RECRUIT_UPDATE, { type: UPDATE.DRAWS, ...progress, freeSeconds: 0 });
  expect(recruit().isDrawFree).toBe(false);
});

test('the last draws of the day are made one by one', () => {
  // Of 10,000 draws a day 5 are left: too few for ten at once, which is refused with a tip, but
  // enough for a single one.
  recruit().dailyDrawCount = 9995;
  const { oneGrp, tenGrp } = game.open('RECRUIT_VIEW').drawGrp;
  game.tap(tenGrp.drawBtn);
  expect(game.tips()).toEqual(['今日招募次数已用完']);
  game.wait(LIMIT);
  game.tap(oneGrp.drawBtn);
  expect(game.sent(ID.CS_HERO_RECRUIT)).toEqual([{ type: DRAW.ONE }]);
});

test('hosts without activities take tickets only, and so many draws a day', () => {
  play({ settings: { hideActivities: true } });
  // The count is kept on the device together with its time. 9990 leave 10 draws, and the ten that
  // the server then brings use them up. A count that is a day old, 86,400,000 milliseconds, no
  // longer holds, and the full 10,000 are back.
  LocalDataUtil.setRoleValue('RECRUIT_LIMIT', { time: Util.serverNow(), num: 9990 });
  expect(recruit().dailyDrawsLeft).toBe(10);
  game.reply(ID.SC_HERO_RECRUIT_GET, { type: DRAW.TEN, heroes: Array(10).fill(53_001) });
  expect(recruit().dailyDrawsLeft).toBe(0);
  LocalDataUtil.setRoleValue('RECRUIT_LIMIT', { time: Util.serverNow() - 86_400_000, num: 9990 });
  expect(recruit().dailyDrawsLeft).toBe(10_000);
  expect(
    recruit()
      .poolPreview(3)
      .map(({ id }) => id),
  ).toEqual([54_007, 54_017]);
});

test.each([
  ['without the recruiting window', false, false],
  ['when the player skips the summoning', true, true],
])('cards turn up at once %s', (_, isShown, skips) => {
  // The summoning plays in the recruiting window. Without that window, or with the skip set, the
  // cards open as soon as the reply has come.
  if (isShown) game.open('RECRUIT_VIEW');
  recruit().skipAnimation = skips;
  game.reply(ID.SC_HERO_RECRUIT_GET, { type: DRAW.ONE, heroes: [53_001] });
  expect(isOpen('RECRUIT_GET_HERO_CARD_UI')).toBe(true);
});

test('above a single card the title stands clear of the sign of the hall', () => {
  const sign = game.open('RECRUIT_VIEW').find('titleLbl') as DisplayNode;
  const { titleGrp } = game.open('RECRUIT_GET_HERO_CARD_UI', [53_001]);
  game.wait(100);
  // The sign is measured at its lower edge, and y grows downwards, so the title has to begin
  // beneath it.
  expect(titleGrp.toStage().y).toBeGreaterThan(sign.toStage(0, sign.height).y);
});

test('the summoning comes first, and a lost picture does not keep the heroes back', () => {
  const win = game.open('RECRUIT_VIEW');
  game.reply(ID.SC_HERO_RECRUIT_GET, { type: DRAW.TEN, heroes: [53_001, 55_006] });
  // The reply alone does not open the cards; the summoning runs first. The wait is its upper
  // limit, so the cards must be there by then even if something could not be loaded.
  expect(isOpen('RECRUIT_GET_HERO_CARD_UI')).toBe(false);
  // Of several, nobody stands on the terrace before the cards are gone.
  const { guestGrp } = win;
  expect(guestGrp.visible).toBe(false);
  game.wait(LIMIT);
  expect(isOpen('RECRUIT_GET_HERO_CARD_UI')).toBe(true);
  // The recruiting window stays on the stage beneath the cards, and its guest appears once they
  // are closed.
  expect(win.stage).toBeTruthy();
  GameGlobal.viewer.close('RECRUIT_GET_HERO_CARD_UI');
  expect([guestGrp.visible, guestGrp.titleGrp.visible]).toEqual([true, true]);
});

test('great heroes tremble before they turn, and are then presented one by one', async () => {
  // Four heroes are drawn but only two are presented in full, one after the other; the others just
  // turn their cards.
  const heroes = [53_001, 55_006, 54_002, 55_021];
  game.open('RECRUIT_GET_HERO_CARD_UI', heroes);
  // After half a second the cards are still trembling, and 1.7 seconds after the opening the first
  // great hero stands there. A tap right then is ignored. Once the limit has passed, a tap leads
  // to the next hero, and after the last one back to the cards.
  game.wait(500);
  expect(isOpen('RECRUIT_HERO_FULL')).toBe(false);
  game.wait(1200);
  const full = GameGlobal.viewer.getView('RECRUIT_HERO_FULL');
  expect(full?.bannerGrp.nameLbl.text).toBe('红绫');
  // Taps count when the hero has come, or should have.
  game.tapAt(375, 60);
  expect(full?.bannerGrp.nameLbl.text).toBe('红绫');
  game.wait(LIMIT);
  game.tapAt(375, 60);
  expect(full?.bannerGrp.nameLbl.text).toBe('金乌');
  game.wait(LIMIT);
  game.tapAt(375, 60);
  expect(isOpen('RECRUIT_HERO_FULL')).toBe(false);
  // On the first card.
  game.tapAt(375, 234);
  expect(isOpen('RECRUIT_GET_HERO_CARD_UI')).toBe(false);
});

test('a hero whom the player meets for the first time walks in, and his likes do not', () => {
  const GIVEN = 54_002;
  // The heroes are told before the reward is shown, so the roster already includes the new one.
  // One copy therefore means that he is new, and two that the player had him before.
  const give = (copies: number) => {
    const heroes = Array.from({ length: copies }, (_, i) => i + 1).map(instanceId =>
      blank(hero, { instanceId, configId: GIVEN }),
    );
    game.reply(ID.SC_HERO_DATA_LIST, { heroes });
    const rewards = game.open('GET_REWARDS', [[GIVEN, 1]]);
    const hasCome = isOpen('RECRUIT_HERO_FULL');
    // The presentation is closed by hand, or the next call would still find it open.
    GameGlobal.viewer.close('RECRUIT_HERO_FULL', true);
    rewards.close();
    return hasCome;
  };
  expect([give(1), give(2)]).toEqual([true, false]);
});

test('wishes are saved when all four are made', () => {
  game.reply(ID.SC_HERO_RECRUIT_INFO, { ...progress, wishProgress: 20 });
  const win = game.open('RECRUIT_WISH_VIEW', 0);
  // A tap chooses the place to fill, and the hero picked next goes there; the order of the two
  // matters.
  for (const [slot, hero] of [
    [win.slotGrp1, 54_002],
    [win.slotGrp2, 54_007],
    [win.slotGrp3, 54_017],
  ] as const) {
    game.tap(slot);
    win.chooseHero(hero);
  }
  game.tap(win.slotGrp4);
  expect(win.heroList.items).toContain(55_006);
  win.chooseHero(55_006);
  // Choices stay in the window at first. They are sent in one message, after the player closes it
  // and confirms.
  expect(recruit().wishList).toEqual([]);
  game.tap(win.closeBtn);
  game.tap((GameGlobal.viewer.getView('ALERT_UI') as AlertUI).confirmBtn);
  expect(game.sent(ID.CS_HERO_RECRUIT_SET_WISH)).toEqual([
    { lowList: [54_002, 54_007, 54_017], highHero: 55_006 },
  ]);
});

test('a hero is chosen for bonds, as often as the shop allows', () => {
  const hero = 8002;
  // This role replaces the default one, so it brings the currency of the exchange itself.
  play({ role: { resource1012: 9999, vipLevel: 9 } });
  game.reply(ID.SC_SHOP_DATA, { bought: [], changing: [], refreshTime: 0 });
  const { heroList } = game.open('EXCHANGE_HERO_UI').heroScroller;
  // The hero is looked up by his number, so the test does not depend on the order of the shop.
  const place = heroList.items.findIndex(goods => (goods as { id: number }).id === hero);
  const { exchangeBtn } = heroList.cellAt(place) as never as Skin<'ExchangeHeroCellSkin'>;
  game.tap(exchangeBtn);
  game.tap((GameGlobal.viewer.getView('ALERT_UI') as AlertUI).confirmBtn);
  expect(game.sent(ID.CS_SHOP_BUY)).toEqual([{ id: hero, num: 1, extra: 0 }]);
  // The button locks when the server reports the purchase: one is all that the shop allows of this
  // hero.
  game.reply(ID.SC_SHOP_BUYDATAUPDATE, { id: hero, num: 1 });
  expect(exchangeBtn.enabled).toBe(false);
});

test('a card that lies face down turns when it is tapped', () => {
  const card = game.stage.addChild(new RecruitCardItem());
  // The card is put straight on the stage without a window; the tap at 350, 450 lands 50 inside
  // its corner both ways.
  Object.assign(card, { x: 300, y: 400 });
  card.setHero(53_001);
  expect([card.isRevealed, card.bodyGrp.nameGrp.visible]).toEqual([false, false]);
  game.tapAt(350, 450);
  expect([card.isRevealed, card.bodyGrp.nameGrp.visible]).toEqual([true, true]);
});
