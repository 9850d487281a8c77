/** The window that ends a battle: what it shows, how it closes, and what follows then. */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { type EventName, MessageConst } from '#core/const/MessageConst';
import { activities, arena, battles, carbon, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { BattleConst } from '#data/const/BattleConst';
import { JumpConst } from '#data/const/JumpConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { hero, lineupHero } from '#data/messages/Records';
import { Label } from '#engine';
import { setBattlePlans } from '#game/ctrl/battle/battlePlans';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';

const { Arena, Campaign, DEVIL_COMES, DuoQuan } = BattleConst.BATTLE_TYPE;
const { LEVEL_FUNDS } = SystemConst.FEATURE_ID;
const [WON, LOST] = [0, 1];
const REWARDS = [{ itemId: 1002, count: 50 }];

let game: ReturnType<typeof startPlay>;
/**
 * The reply puts the player at the given stage of the campaign. That is the stage still to be won,
 * so play(41) stands for a player who has just passed 40.
 */
const play = (stage: number, options: Parameters<typeof startPlay>[0] = {}) => {
  game = startPlay(options);
  const entries = [{ entryId: stage, progress: 0 }];
  game.reply(ServerConst.MESSAGE_ID.SC_DUP_INFO_LIST, { battleType: Campaign, entries, finished: false });
};
beforeEach(() => play(40));
afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * One mock serves all tests and is cleared before each, since several of them count its calls from
 * zero.
 */
const onClosed = vi.fn();
beforeEach(() => onClosed.mockClear());

interface Options {
  type?: number;
  countdown?: number;
  record?: { lostCount: number } | null;
}
/**
 * The window takes its arguments by position. The owner is the battle screen, which later has to
 * be the `this` of onClosed; type, countdown and record are what the tests vary.
 */
function open(code: number, { type = Campaign, countdown = 3, record = { lostCount: 0 } }: Options = {}) {
  const owner = GameGlobal.viewer.getView('BATTLE_UI');
  return game.open(
    'CAMP_RESULT_UI',
    code,
    onClosed,
    owner,
    REWARDS,
    false,
    type,
    countdown,
    null,
    record,
    null,
  );
}
const isOpen = () => GameGlobal.viewer.getView('CAMP_RESULT_UI') !== undefined;
/**
 * Hears only what is sent after this call, so it has to come after play() and before the step
 * under test.
 */
const hear = (event: EventName) => {
  const heard = vi.fn();
  GameGlobal.messager.addListener(event, heard, {});
  return heard;
};

test('it counts down, closes and lets the game go on, once', () => {
  const window = open(WON);
  // Each turn reads the label before its second passes, which gives 3, 2, 1. The 100 ms after the
  // loop leave room for the closing itself.
  const shown = [3, 2, 1].map(() => {
    game.frames();
    const text = window.countdownLbl.text;
    game.wait(1000);
    return Number.parseInt(text, 10);
  });
  game.wait(100);
  expect([shown, isOpen(), onClosed.mock.calls]).toEqual([[3, 2, 1], false, [[WON, false, Campaign]]]);
  expect(onClosed.mock.contexts).toEqual([GameGlobal.viewer.getView('BATTLE_UI')]);
});

test('another battle takes it away, and nothing follows on the last one', () => {
  open(WON).closeWithoutCallback();
  expect([isOpen(), onClosed.mock.calls]).toEqual([false, []]);
});

test('who asks for help is helped, and the game goes on', () => {
  game.tap(open(LOST).adviceGrp.helpBtn);
  expect([isOpen(), GameGlobal.viewer.getView('HELP_WIN') !== undefined]).toEqual([false, true]);
  expect(onClosed).toHaveBeenCalledOnce();
});

test('a defeat names the hero whose next step brings most, and leads there', () => {
  // Starts the game anew, because the one from beforeEach has neither the feature open nor the
  // resource that a level costs.
  play(40, { open: [SystemConst.FEATURE_ID.HERO_LEVEL_UP], role: { resource1004: 1e6 } });
  const levels = [30, 12, 4];
  const heroes = levels.map((level, i) =>
    blank(lineupHero, {
      lineupPosition: i + 1,
      heroData: blank(hero, { configId: [52_011, 53_001, 54_002][i] ?? 0, instanceId: i + 1, level }),
    }),
  );
  game.reply(ServerConst.MESSAGE_ID.SC_HERO_FIGHT_LIST, { heroes });
  // The jump is recorded and reported as done, so the test sees where it would lead without any
  // other window opening.
  const led = vi.spyOn(jumpCtrl(), 'leadToSystem').mockReturnValue(true);
  const { adviceLbl, helpBtn, wayBtn } = open(LOST).adviceGrp;
  // Of the levels 30, 12 and 4 the advice names the hero with 4.
  expect([adviceLbl.text, wayBtn.visible, helpBtn.visible]).toEqual([
    '燕赤霞（4级）现在就能升级',
    true,
    true,
  ]);
  game.tap(wayBtn);
  expect([isOpen(), onClosed.mock.calls.length, led.mock.calls]).toEqual([
    false,
    1,
    [[JumpConst.TYPE.TRAIN, 2, ['nextStep']]],
  ]);
});

// A defeat hides the rewards, except against the devil, where a lost fight still shows them.
test.each([
  ['a victory', WON, Campaign, true],
  ['a defeat', LOST, Campaign, false],
  ['a defeat by the devil', LOST, DEVIL_COMES, true],
])('the rewards of %s', (_, result, type, isShown) => {
  expect(open(result, { type }).rewardGrp.visible).toBe(isShown);
});

test.each([
  ['a victory without losses', WON, { lostCount: 0 }, ''],
  ['a victory with losses', WON, { lostCount: 2 }, '阵亡 2 人'],
  ['a defeat', LOST, { lostCount: 6 }, ''],
])('those who have fallen: %s', (_, result, record, text) => {
  const { fallenLbl } = open(result, { record });
  // A hidden label counts as empty text, so the table needs one column for both. The 6 who fell in
  // a defeat are not mentioned.
  expect(fallenLbl.visible ? fallenLbl.text : '').toBe(text);
});

test.each([
  [DuoQuan, 12, '当前排名 第12名'],
  [DuoQuan, 0, '当前排名 未上榜'],
  [Arena, 12, ''],
])('after a battle of type %i, rank %i reads "%s"', (type, rank, text) => {
  // The window takes the rank from the arena model when it opens, so it must be set first. A rank
  // of 0 reads as not being on the list, and Arena shows no rank at all.
  arena().arenaRank = rank;
  const { hintLbl } = open(WON, { type });
  expect(hintLbl.visible ? hintLbl.text : '').toBe(text);
});

test.each([
  ['as a rule', Campaign, {}, { lostCount: 0 }, true],
  ['not without a record', Campaign, {}, null, false],
  ['not of a fight that nobody has seen', Campaign, { instantMode: true }, { lostCount: 0 }, false],
  ['not of world bosses', DEVIL_COMES, {}, { lostCount: 0 }, false],
])('there are statistics %s', (_, type, flags, record, shown) => {
  // The model has to know the type as well, not just the window, and instantMode is also looked up
  // there.
  Object.assign(battles(), { battleType: type, ...flags });
  expect(open(WON, { type, record }).statsBtn.visible).toBe(shown);
});

test('a feature shows what its values tell, and goes on once the game has', () => {
  const told: unknown[] = [];
  const values = new Label();
  // Two sets of plans speak for the same battle type: the first gives the hint, the second the
  // panel and what follows. Both must take effect, so neither may replace the other.
  setBattlePlans([
    { [BattleConst.BATTLE_TYPE.ROUGE]: { hint: ({ values: [progress] }) => `进度 ${progress}%` } },
    {
      [BattleConst.BATTLE_TYPE.ROUGE]: {
        panel: () => values,
        // The number of onClosed calls is noted to prove the order: 1 means that the game had
        // already gone on when `lost` was called.
        lost: ({ target }) => told.push(['lost', target, onClosed.mock.calls.length]),
        closed: ({ won }) => told.push(['closed', won]),
      },
    },
  ]);
  const type = BattleConst.BATTLE_TYPE.ROUGE;
  const window = game.open('CAMP_RESULT_UI', LOST, onClosed, null, REWARDS, false, type, 3, null, null, [40]);
  expect([window.hintLbl.text, window.panelGrp.children, window.adviceGrp.visible]).toEqual([
    '进度 40%',
    [values],
    false,
  ]);
  // The plan's panel takes the place of the advice, but the rewards stay in sight even after this
  // defeat.
  expect(window.rewardGrp.visible).toBe(true);
  window.close();
  // `closed` comes before `lost`, and 0 is the target that the window was given no value for.
  expect(told).toEqual([
    ['closed', false],
    ['lost', 0, 1],
  ]);
});

test('a won stage tells how far it is to the next reward', () => {
  // The player still fights for stage 1 and has passed none, so all 10 stages that the reward
  // needs are left to go.
  vi.spyOn(ConfigUtil, 'progressRewards').mockReturnValue([{ id: '3', tid: 2, needNum: 10 }]);
  vi.spyOn(carbon(), 'getCurrentStageId').mockReturnValue(1);
  expect(open(WON).hintLbl.text).toBe('再通关 10 关可得 招贤令');
  expect(open(LOST).hintLbl.visible).toBe(false);
});

describe('what follows', () => {
  const { PASS_LEVEL } = ActivityConst.UNLOCK_RULE;

  /** The stage is the one that the player fights for now. */
  function follow(stage: number, result = WON, type: number = Campaign, options = {}) {
    // A new game replaces the one from beforeEach. Listeners and spies have to be set after it, or
    // they would belong to the game before.
    play(stage, options);

    const offer = hear(MessageConst.AUTO_FIRST_RECHARGE);
    const popup = vi.spyOn(activities(), 'firePopupOnProgress');
    const gift = vi.spyOn(activities(), 'popPendingGift');
    // Closing by hand saves the countdown; what follows is the same step that the countdown would
    // lead to.
    open(result, { type }).close();
    const hasStory = GameGlobal.viewer.getView('DIALOG') !== undefined;
    return [hasStory, offer.mock.calls.length, popup.mock.calls, gift.mock.calls.length];
  }

  // Expected are, in order: whether a story opened, how many first offers came, what the progress
  // popup was asked, and how often a pending gift was called for. The popup gets the stage just
  // passed, 1 for a player at 2 and 40 for one at 41.
  test.each<[string, Parameters<typeof follow>, unknown[]]>([
    ['the first stage: the story goes on', [2], [true, 0, [[PASS_LEVEL, 1]], 0]],
    ['a later stage: what opens with it', [41], [false, 0, [[PASS_LEVEL, 40]], 0]],
    ['stage 15: the first offer, and nothing else', [16], [false, 1, [], 0]],
    [
      'nothing is offered in the restricted edition',
      [16, WON, Campaign, { settings: { restricted: true } }],
      [false, 0, [], 0],
    ],
    ['another battle', [16, WON, Arena], [false, 0, [], 0]],
    ['a defeat: the same story, and gifts that help', [2, LOST], [true, 0, [], 1]],
  ])('%s', (_, how, expected) => {
    expect(follow(...how)).toEqual(expected);
  });

  test.each([
    [20, 1],
    [21, 0],
  ])('the level fund that opens with stage 20 comes up after stage %i: %i', (won, times) => {
    play(won + 1);
    // Taken before the spy is set; otherwise the fallback below would call the spy again without
    // end.
    const { getField } = ConfigUtil;
    // Only the question about LEVEL_FUNDS gets a made-up answer, with 20 as the stage. Every other
    // field comes from the real table, which the window needs to open.
    vi.spyOn(ConfigUtil, 'getField').mockImplementation((...asked: unknown[]) =>
      asked[1] === LEVEL_FUNDS ? [[2, 20]] : Reflect.apply(getField, ConfigUtil, asked),
    );
    vi.spyOn(carbon(), 'isLevelFundsOpen').mockReturnValue(true);
    // The progress popup answers that it has shown nothing, which leaves the way free for the
    // level fund.
    vi.spyOn(activities(), 'firePopupOnProgress').mockReturnValue(false);
    const popup = hear(MessageConst.AUTO_POPUP_FUNC);
    open(WON).close();
    expect(popup).toHaveBeenCalledTimes(times);
  });
});
