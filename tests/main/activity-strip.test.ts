/*
 * Brings a game to a chosen stage and checks what the strips of activity buttons on the battle
 * screen and the home base show and do. The tests start with play, then overwrite parts of the
 * live models or send server replies. Where a button has to notice an overwritten value, a message
 * sent with tell or a stretch of waiting follows. The outcome is read from the strip, mostly
 * through button, seen and hasDot, or from a spy on the viewer. The last test takes the battle
 * screen away and back to see that nothing piles up.
 */
import { expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { activities, battles, carbon, common, gameCtrl, player, recruit, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { ViewOf } from '#core/GameViewer';
import type { GameSettings } from '#core/HostPage';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { addDays } from '#data/const/time';
import { type Button, type DisplayNode, Group, type Label } from '#engine';
import type { SpecialGift } from '#game/model/activity/offers/SpecialGiftState';
import { DOT } from '#game/model/activity/RedDotState';
import { ZhanLingData } from '#game/model/activity/welfare/ZhanLingData';
import type { ActId } from '#game/view/main/act/actButtons';
import { leftSince, living } from '#tests/bench/leftovers';
import { type PlayOptions, startPlay } from '#tests/bench/play';
import { tell } from '#tests/bench/tell';
import { when } from '#tests/bench/when';
import { celebrationOf } from '#tests/records/celebrationOf';
import { luckyStarOf } from '#tests/records/luckyStarOf';
import { prayAltarOf } from '#tests/records/prayAltarOf';

const { SC_CARBON_FEISHENGINFO, SC_DUP_INFO_LIST, SC_SERVER_OPEN_TIME, SC_SERVER_TIME } =
  ServerConst.MESSAGE_ID;
const { FEATURE_ID } = SystemConst;

interface Progress extends PlayOptions {
  stage?: number;
  settings?: GameSettings;
}

/** The player stands before the battle screen. */
function play({ stage = 40, settings, ...options }: Progress = {}) {
  // The caller's settings come last, so they win: a test that passes only restricted still has
  // showExtraEntries on, unless it names that key too.
  const game = startPlay({ ...options, settings: { showExtraEntries: true, ...settings } });
  reach(game, stage);
  return game;
}
type Game = ReturnType<typeof play>;

function reach(game: Game, stage: number): void {
  const entries = [{ entryId: stage, progress: 0 }];
  game.reply(SC_DUP_INFO_LIST, { battleType: BattleConst.BATTLE_TYPE.Campaign, entries, finished: false });
}

/** The server's clock moves on; the next two seconds bring what is due. */
function setClock(game: Game, time: string, days = 0): void {
  // The message carries seconds, hence the division. The wait comes after the reply, so what looks
  // at the clock now and then has run when this returns.
  game.reply(SC_SERVER_TIME, { time: addDays(when(time), days) / 1000 });
  game.wait(2000);
}

function stripOf(id: 'BATTLE_UI' | 'BUILD_VIEW') {
  const view = GameGlobal.viewer.getView(id);
  if (!view) throw new Error(`${id} is not open`);
  return view.activityButtonLayer;
}
const battle = () => stripOf('BATTLE_UI');
const button = (id: ActId, strip = battle()) => strip.find(id) as Button;
const timeOf = (id: ActId) => (button(id) as Button & { timeLbl: Label }).timeLbl.text;
const hasDot = (node: Group) => node.children.some(({ name }) => name === 'redDot');

/**
 * A button keeps its own visible flag while the group around it is folded away, so its whole
 * lineage has to be asked.
 */
const isSeen = (node: Group): boolean => node.lineage().every(({ visible }) => visible);
/** Those that the player sees, from top to bottom. */
function seen(strip: Group): string[] {
  // A button in sight is taken by its name and not searched further. Other groups, such as frames,
  // are entered, so buttons count at whatever depth they sit.
  return strip.children
    .filter(child => child instanceof Group)
    .flatMap(child => (child.name.endsWith('Btn') && isSeen(child) ? [child.name] : seen(child)));
}

const RUNS = { actId: 7 };
const passOf = (actId: number) => Object.assign(new ZhanLingData(), { actId });

/** Everything that can run does. */
function startActivities(): void {
  const yes = () => true;
  Object.assign(activities(), {
    getLimitGiftTabs: () => [RUNS],
    getOpenActivitiesOfGroup: () => [{ act_id: RUNS.actId, cfg: {} }],
    getGroupTabsByShowType: () => [RUNS],
    getPrayAltar: () => RUNS,
    getSignDay8List: () => [{ canGet: true, getted: false }],
    hasWelfareRedDot: yes,
    hasServerOpenActivities: yes,
    isNewYearBuyRunning: yes,
    luckyStar: RUNS,
    relicSearch: RUNS,
    isRankRaceOn: yes,
    battlePasses: [passOf(RUNS.actId)],
    celebration: { ...RUNS, eggsLeft: 3 },
    prayTree: { endTime: Date.now() / 1000 + 3600, actionsLeft: 0 },
  });
  Object.assign(carbon(), { isBossEventActive: yes, isLevelFundsOpen: yes });
  // A constant, so the recruit event does not run out however long a test waits.
  recruit().eventMsLeft = () => 1000;
  union().battleData.battleActive = true;
  // Comes last: whoever listens must find the replacements above in place when it looks again.
  tell(MessageConst.ACT_SHOW_HIDE);
}

// ---- which buttons there are

const ROW = [
  'limitGift',
  'looking',
  'newServer',
  'holiday',
  'combined',
  'luckyStar',
  'relicSearch',
  'prayAltar',
];
const SIDE = ['invest', 'battlePass', 'dailyTask', 'monthCard', 'vip'];
const ALWAYS = ['openRank', 'recruit', 'prayTree', 'celebration', 'newYear'];
const EVENTS = ['boss', 'guildBattle'];

test.each<[string, Progress, 'BATTLE_UI' | 'BUILD_VIEW', string[]]>([
  [
    'the battle screen',
    {},
    'BATTLE_UI',
    [...ROW, ...SIDE, ...ALWAYS, 'signDay8', 'sevenDay', 'exploitCoin', 'firstRecharge', 'levelFunds']
      .concat(EVENTS)
      .concat('mail', 'miniBoss'),
  ],
  [
    'the home base',
    { stage: 60, sdk: { share() {} } },
    'BUILD_VIEW',
    [...ROW, ...SIDE, ...ALWAYS, 'signIn', 'share', 'firstRecharge', ...EVENTS, 'mail', 'help', 'miniBoss'],
  ],
  [
    'a new player, whom activities leave alone',
    { stage: 15 },
    'BATTLE_UI',
    ['looking', 'vip', 'recruit', 'signDay8', 'sevenDay', 'exploitCoin', 'firstRecharge', 'levelFunds']
      .concat(EVENTS)
      .concat('mail', 'miniBoss'),
  ],
  [
    'an app under review',
    { settings: { restricted: true, restrictBattleView: true } },
    'BATTLE_UI',
    ['vip', 'signDay8', 'prayTree', 'personal', 'miniBoss'],
  ],
  ['an app under stricter review', { settings: { restricted: true, restrictLevel: 1 } }, 'BATTLE_UI', []],
])('%s shows its buttons', (_, options, screen, expected) => {
  const open = [FEATURE_ID.LOOKING, FEATURE_ID.EXPLOIT, FEATURE_ID.BUILD] as FeatureId[];
  const game = play({ ...options, open });
  game.reply(SC_SERVER_OPEN_TIME, { openTime: Date.now() / 1000 - 3 * 86_400, mergeTime: 0 });
  startActivities();
  // The battle strip is there already and learns of the activities by the message. The home base
  // opens afterwards, so it has to read them as it opens, without being told.
  if (screen === 'BUILD_VIEW') game.open('BUILD_VIEW');
  // The lists leave out the ending Btn, so mail stands for mailBtn. Both sides are sorted, since
  // this test is about which buttons there are and not where they stand.
  expect(seen(stripOf(screen)).sort()).toEqual(expected.map(name => `${name}Btn`).sort());
});

test('buttons stand side by side, and can be folded away while there are any', () => {
  play();
  const { rowGrp, rowToggle } = battle().upperGrp.rowFrame;
  expect(rowToggle.visible).toBe(false);
  activities().luckyStar = luckyStarOf(RUNS);
  activities().prayAltar = prayAltarOf(RUNS);
  tell(MessageConst.LUCKY_STAR_UPDATE);
  tell(MessageConst.PRAY_ALTAR_DATA_UPDATE);
  // Each button takes 89 points: the first starts at 0, the second at 89, and the row is 2 × 89 =
  // 178 wide. When the first leaves, the other moves to 0 and the width shrinks to 89.
  expect([button('luckyStarBtn').x, button('prayAltarBtn').x, rowGrp.width]).toEqual([0, 89, 178]);
  expect(rowToggle.visible).toBe(true);
  activities().luckyStar = null;
  tell(MessageConst.LUCKY_STAR_UPDATE);
  expect([button('prayAltarBtn').x, rowGrp.width]).toEqual([0, 89]);
});

/** What the player sees of them, from edge to edge. */
const boxOf = (node: DisplayNode) => {
  const { x: left, y: top } = node.toStage(0, 0);
  const { x: right, y: bottom } = node.toStage(node.width, node.height);
  return { left, top, right, bottom };
};
/** Points by which two edges may touch. */
const TOUCH = 2;

/**
 * Each pair is compared once, since the slice leaves only later nodes. Two boxes collide when they
 * overlap by more than TOUCH both across and down: with edges 0 to 89 and 87 to 176 the overlap is
 * 89 - 87 = 2, which still passes.
 */
function collisions(nodes: readonly DisplayNode[]): string[] {
  const boxes = nodes.map(node => ({ name: node.name, ...boxOf(node) }));
  return boxes.flatMap((a, i) =>
    boxes
      .slice(i + 1)
      .filter(
        b =>
          Math.min(a.right, b.right) - Math.max(a.left, b.left) > TOUCH &&
          Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top) > TOUCH,
      )
      .map(b => `${a.name} and ${b.name}`),
  );
}

test.each([1334, 1624])('with everything on, nothing lies on anything on a screen of 750 × %i', height => {
  const features = [FEATURE_ID.LOOKING, FEATURE_ID.EXPLOIT, FEATURE_ID.BUILD];
  const game = play({ open: features, stage: 60, sdk: { share() {} } });
  // The height is set before the battle screen is opened again, so that its opening already finds
  // the size under test.
  game.stage.height = height;
  GameGlobal.viewer.close('BATTLE_UI');
  GameGlobal.viewer.open('BATTLE_UI');
  startActivities();
  common().actGroupFoldA = true;
  // None of these is in the lists above, even with the activities running, so they are forced into
  // view to get the fullest strip.
  const occasional: ActId[] = ['heroGiftBtn', 'equipGiftBtn', 'supportGiftBtn', 'alienBtn', 'devilComesBtn'];
  const stripParts = (strip: ReturnType<typeof battle>) => {
    for (const id of [...occasional, 'devilPalaceBtn'] as ActId[]) setShown(button(id, strip), true);
    const { rowFrame, sideFrame } = strip.upperGrp;
    const toggles = [rowFrame.rowToggle, sideFrame.sideToggle, strip.bottomFrame.bottomToggle];
    return [...seen(strip).map(name => button(name as ActId, strip)), ...toggles];
  };
  const chatButton = GameGlobal.viewer.getView('CHAT_BUTTON_VIEW')?.chatBtn as DisplayNode;

  const screen = GameGlobal.viewer.getView('BATTLE_UI') as ViewOf<'BATTLE_UI'>;
  const envelope = GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.envelopeButton as DisplayNode;
  const { mainTaskButton, stageTaskButton, stageLabelText, featurePreviewButton } = screen;
  // The button for the boss beats.
  const { idleBox, idleRateList, autoChallengeCheck, challengeButton } = screen;
  const aims = [mainTaskButton, stageTaskButton, stageLabelText, featurePreviewButton, envelope];
  // The challenge button is measured by its parent, whose box keeps still while the button beats.
  const work = [idleBox, idleRateList, autoChallengeCheck, challengeButton.parent as Group];
  for (const part of [...aims, ...work]) setShown(part, true);
  expect(collisions([...stripParts(battle()), chatButton, ...aims, ...work])).toEqual([]);

  game.open('BUILD_VIEW');
  const base = GameGlobal.viewer.getView('BUILD_VIEW') as ViewOf<'BUILD_VIEW'>;
  const { featureBtn, godsBtn, queue1, queue2 } = base.barsGrp;
  const { building6, building14, collectBtn } = base.mapScroller.mapGrp.siteGrp;
  for (const part of [featureBtn, godsBtn, collectBtn]) part.visible = true;
  const places = [building6, building14, featureBtn, godsBtn, queue1, queue2];
  expect(collisions([...stripParts(stripOf('BUILD_VIEW')), chatButton, ...places])).toEqual([]);
  expect(collisions([...stripParts(stripOf('BUILD_VIEW')), collectBtn])).toEqual([]);
});

// ---- folding

test('the player folds row and column together, and finds them so on the other screen', () => {
  const game = play({ open: [FEATURE_ID.BUILD, FEATURE_ID.LOOKING] });
  const { rowFrame, sideFrame } = battle().upperGrp;
  const folds = () =>
    [rowFrame.rowGrp, sideFrame.sideGrp, battle().bottomFrame.bottomGrp].map(({ visible }) => visible);
  expect(folds()).toEqual([true, true, false]);
  game.tap(battle().bottomFrame.bottomToggle);
  game.tap(sideFrame.sideToggle);
  // The side toggle folded the row as well, while the bottom group opened by its own toggle. The
  // arrow's scaleX is 1 when the row is folded and -1 when it is open.
  expect([folds(), rowFrame.rowToggle.arrow.scaleX]).toEqual([[false, false, true], 1]);

  game.open('BUILD_VIEW');
  const base = stripOf('BUILD_VIEW');
  // The home base has a strip of its own, yet it opens with the folds left on the battle screen,
  // so the state has to be kept outside the strips.
  expect([base.upperGrp.rowFrame.rowGrp.visible, base.bottomFrame.bottomGrp.visible]).toEqual([false, true]);
  game.tap(base.upperGrp.rowFrame.rowToggle);
  expect([base.upperGrp.sideFrame.sideGrp.visible, base.upperGrp.rowFrame.rowToggle.arrow.scaleX]).toEqual([
    true,
    -1,
  ]);
});

test('a toggle tells of what waits behind it', () => {
  const game = play();
  const toggle = battle().bottomFrame.bottomToggle;
  activities().hasTargetTaskReward = () => true;
  tell(MessageConst.TARGET_INFO_CHANGE);
  expect([hasDot(toggle), hasDot(button('taskBtn'))]).toEqual([true, true]);
  game.tap(toggle);
  expect(hasDot(toggle)).toBe(false);
  // Folded again first: an open group takes the dot off the toggle anyway, and the last check
  // would then say nothing about the reward.
  game.tap(toggle);
  activities().hasTargetTaskReward = () => false;
  tell(MessageConst.TARGET_INFO_CHANGE);
  expect(hasDot(toggle)).toBe(false);
});

// ---- what time brings

test.each<[ActId, FeatureId, string, string]>([
  ['alienBtn', FEATURE_ID.ALIEN_CROSS, '2024-05-21', '20:00:00'],
  ['devilComesBtn', FEATURE_ID.DEVIL_COMES, '2024-05-22', '20:00:00'],
  ['devilPalaceBtn', FEATURE_ID.DEVILPALACE, '2024-05-26', '19:00:00'],
])('%s is there on its days, from the first minute to the last', (id, feature, day, start) => {
  const game = play({ open: [feature] });
  const hour = Number(start.slice(0, 2));
  // Reads the button two seconds after the given time, as setClock waits that long. For a start at
  // 20:00, 19:59:57 is therefore read at 19:59:59 and gives false, while 19:59:59 is read at
  // 20:00:01 and gives true.
  const isThereAt = (time: string) => {
    setClock(game, `${day}T${time}`);
    return button(id).visible;
  };
  // Half past lies within the opening hour, but the button also waits for the server to report its
  // state.
  expect(isThereAt(`${hour}:30:00`)).toBe(false);
  game.reply(SC_CARBON_FEISHENGINFO, { state: 1 });
  expect(
    [`${hour - 1}:59:57`, `${hour - 1}:59:59`, `${hour}:59:50`, `${hour + 1}:00:00`].map(isThereAt),
  ).toEqual([false, true, true, false]);
  // The next day is none of its days, except for the palace, which has two.
  setClock(game, `${day}T${hour}:30:00`, 1);
  expect(button(id).visible).toBe(false);
});

test('a sign-in that waits opens once a day, above the home base and never over what the player is reading', () => {
  const game = play();
  game.reply(SC_SERVER_OPEN_TIME, { openTime: Date.now() / 1000 - 5 * 86_400, mergeTime: 0 });
  Object.assign(battles(), { idleInfo: { receivedAt: 1 } });
  activities().redDots[DOT.SIGN_IN] = true;
  const { viewer } = GameGlobal;
  viewer.open('ALERT_UI', '是否继续？');
  // Asked for once, while the alert is in the way. The request has to outlast the alert, since no
  // second call follows.
  activities().showDailySignPopup();
  game.wait(1000);
  expect(viewer.topViewId()).toBe('ALERT_UI');
  viewer.close('ALERT_UI', true);
  viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow('BUILD_VIEW');
  game.wait(1000);
  expect(viewer.topViewId()).toBe('SIGN_VIEW');
  viewer.close('SIGN_VIEW', true);
  game.wait(1000);
  expect(viewer.topViewId()).toBe('BUILD_VIEW');
});

test('rewards for the time online end with the first day of the server', () => {
  const game = play();
  game.reply(SC_SERVER_OPEN_TIME, { openTime: Date.now() / 1000, mergeTime: 0 });
  game.wait(1000);
  // The day of opening counts as day 1, not 0. The next midnight ends it, however few hours the
  // server has been open by then.
  expect([gameCtrl().model.daysSinceOpen, button('onlineRewardBtn').visible]).toEqual([1, true]);
  setClock(game, '2024-05-21T00:00:00');
  expect(button('onlineRewardBtn').visible).toBe(false);
});

test.each([
  [(2 * 24 + 3) * 3600, '2天3时'],
  [3 * 3600 + 5 * 60, '3时5分'],
  [59, '0分59秒'],
])('%i seconds of the recruit event read %s', (seconds, text) => {
  play();
  // The extra 400 ms must not show: 59,400 ms still reads as 59 seconds. Two units are written,
  // the largest that fit, so 11,100 seconds become 3 hours and 5 minutes.
  recruit().eventMsLeft = () => seconds * 1000 + 400;
  tell(MessageConst.RECRUIT_UPDATE);
  expect(timeOf('recruitBtn')).toBe(text);
});

test('the recruit event leaves when its time is up', () => {
  const game = play();
  const end = Date.now() + 2500;
  // Held at 0 so that the time left does not turn negative. After one second 1500 ms are left;
  // after three it is 0, and the button must leave although no message tells it to.
  recruit().eventMsLeft = () => Math.max(0, end - Date.now());
  game.wait(1000);
  expect(button('recruitBtn').visible).toBe(true);
  game.wait(2000);
  expect(button('recruitBtn').visible).toBe(false);
});

// ---- gifts

/** Gifts of the groups 1 to 3 by their ids, each with an hour to go. */
function offer(...gifts: Partial<SpecialGift>[]): void {
  // The last digit of the id gives the group: 1, 2 and 3 stand for themselves, and 13 % 10 = 3
  // puts gift 13 beside gift 3, so one group can hold two gifts.
  GameGlobal.config.merge({
    POPUP_GIFT_FIG: Object.fromEntries(
      [1, 2, 3, 13].map(id => [id, { group: id % 10, minutes: 60, rewards: [] }]),
    ),
  });
  const startTime = Date.now() / 1000;
  activities().specialGifts = gifts.map(gift => ({ giftId: 1, status: 1, startTime, count: 1, ...gift }));
  tell(MessageConst.SPECIAL_GIFT_INFO_CHANGE);
}

test('a gift counts down and goes, unless it was paid for', () => {
  const game = play();
  // Status 2 stands for the paid gift. It has a dot from the start, and when the hour is over its
  // button stays, with an empty time.
  offer({ giftId: 1 }, { giftId: 2, status: 2 });
  expect([timeOf('heroGiftBtn'), timeOf('equipGiftBtn')]).toEqual(['01:00:00', '01:00:00']);
  expect([hasDot(button('heroGiftBtn')), hasDot(button('equipGiftBtn'))]).toEqual([false, true]);
  // The hour ends at 13:00. After the two seconds that setClock waits, about eight are left, so
  // the last digit is not pinned down.
  setClock(game, '2024-05-20T12:59:50');
  expect(timeOf('heroGiftBtn')).toMatch(/^00:00:0\d$/);
  setClock(game, '2024-05-20T13:00:10');
  expect([button('heroGiftBtn').visible, button('equipGiftBtn').visible]).toEqual([false, true]);
  expect(timeOf('equipGiftBtn')).toBe('');
});

test('a gift of the third group offers itself once, 20 minutes before its end, and never during a battle', () => {
  const game = play();
  const open = vi.spyOn(GameGlobal.viewer, 'open');
  const offered = () => open.mock.calls.filter(([id]) => id === 'SPECIAL_GIFT_VIEW');
  // Started ten minutes early, gift 13 ends at 12:50 and has just under 20 minutes left when the
  // clock is set to 12:30:05. Gift 3 still has almost 30 then, and gift 2 belongs to another
  // group.
  const earlier = Date.now() / 1000 - 10 * 60;
  offer({ giftId: 2 }, { giftId: 3 }, { giftId: 13, startTime: earlier });
  game.wait(1000);
  expect(offered()).toEqual([]);

  battles().isIdleBattle = false;
  setClock(game, '2024-05-20T12:30:05');
  expect(offered()).toEqual([]);
  // The time had come already, so only the battle held the offer back. Twelve seconds leave room
  // for a second offer, which must not follow.
  battles().isIdleBattle = true;
  game.wait(12_000);
  expect(offered()).toEqual([['SPECIAL_GIFT_VIEW', 13]]);
  expect(activities().autoShownGiftIds).toEqual([13]);
});

// ---- taps

test.each<[ActId, readonly unknown[]]>([
  ['combinedBtn', ['HOLIDAY_MAIN_VIEW', ActivityConst.GROUP.COMBINED_ACTIVITY]],
  ['dailyTaskBtn', ['DAILY_TASK_UI', ActivityConst.TASK_KIND.DAILY_TASK]],
  ['battlePassBtn', ['GOD_TRIAL_VIEW', RUNS.actId]],
  ['monthCardBtn', ['MONTH_CARD_WIN']],
  ['mailBtn', ['MAIL_VIEW']],
])('%s leads to its window', (id, window) => {
  const game = play();
  startActivities();
  const open = vi.spyOn(GameGlobal.viewer, 'open').mockResolvedValue(null);
  game.tap(button(id));
  expect(open.mock.calls).toEqual([window]);
});

test('several battle passes have a hub', () => {
  const game = play();
  startActivities();
  // No message follows the push, so the choice between the pass's own window and the hub has to be
  // made at the tap, from the list as it is then.
  activities().battlePasses.push(passOf(8));
  const open = vi.spyOn(GameGlobal.viewer, 'open');
  game.tap(button('battlePassBtn'));
  expect(open.mock.calls).toEqual([['GOD_TRIAL_MAIN_VIEW']]);
});

test('the button of a closed feature is grey, and says what it waits for', () => {
  const game = play();
  game.tap(battle().bottomFrame.bottomToggle);
  expect(button('horcruxBtn').filters?.length).toBe(1);
  game.tap(button('horcruxBtn'));
  expect(game.tips()).toEqual(['角色达到38级开启']);
});

test.each<[number, ViewId]>([
  [0, 'UNION_WIN'],
  [5, 'UNION_NEW_VIEW'],
])('in a guild battle, a player of guild %i is brought to %s', (unionId, page) => {
  const game = play();
  startActivities();
  player().unionId = unionId;
  const bar = GameGlobal.viewer.getView('MAIN_BOTTOM_UI');
  const showPage = vi.spyOn(bar as NonNullable<typeof bar>, 'showMainWindow');
  game.tap(button('guildBattleBtn'));
  expect(showPage.mock.calls).toEqual([[page]]);
});

// ---- the celebration

test.each([
  [3, [], [0, 0, 0]],
  [2, [0, 1, 0], [0, 1, 0]],
  [2, [1, 1, 0], [1, 0, 0]],
  [1, [0, 1, 1], [0, 1, 1]],
  [1, [0, 1, 0], [1, 1, 0]],
  [0, [0, 1, 1], [1, 1, 1]],
])('with %i whole eggs, the marks %j become %j', (eggsLeft, before, after) => {
  play();
  // A mark of 1 is a smashed egg, and there must be 3 minus eggsLeft of them. With 2 whole eggs,
  // [1, 1, 0] has one too many and becomes [1, 0, 0]; with 1 whole egg, [0, 1, 0] lacks one and
  // becomes [1, 1, 0]. The marks must be stored before the message is sent.
  LocalDataUtil.setRoleValue('SMASH_EGGS', before);
  activities().celebration = celebrationOf({ eggsLeft });
  tell(MessageConst.ELF_INFO_UPDATE);
  expect(LocalDataUtil.getRoleValue('SMASH_EGGS')).toEqual(after);
});

// ---- coming and going

test('screens that come back hear every tap once, and leave nothing behind', () => {
  const game = play({ open: [FEATURE_ID.BUILD] });
  const view = GameGlobal.viewer.getView('BATTLE_UI');
  const layer = view?.parent;
  if (!view || !layer) throw new Error('The battle screen is not open');
  const place = layer.indexOf(view);
  const before = living();
  // Three rounds make leftovers pile up: a listener added on each return and not removed would
  // answer the single tap below several times.
  for (let round = 0; round < 3; round++) {
    layer.removeChild(view);
    layer.addChild(view, place);
  }
  const open = vi.spyOn(GameGlobal.viewer, 'open').mockResolvedValue(null);
  game.tap(button('mailBtn'));
  expect([open.mock.calls, leftSince(before).filter(line => !line.includes('node'))]).toEqual([
    [['MAIL_VIEW']],
    [],
  ]);
  expect(common().actGroupFoldB).toBe(true);
});
