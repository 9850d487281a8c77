/** Battles on the screen: how they begin, go on and end, and what the player sees of the fighters. */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { type EventName, MessageConst } from '#core/const/MessageConst';
import { ViewConst } from '#core/const/ViewConst';
import {
  activities,
  arena,
  battleCtrl,
  carbon,
  heroes,
  house,
  items,
  jumpCtrl,
  player,
  recruit,
  tasks,
  union,
} from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { JumpConst } from '#data/const/JumpConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { battle as messages } from '#data/messages/main/battle';
import { Armature, assets, Button, type DisplayNode, Group, Image } from '#engine';
import type { BuildInfoData } from '#game/model/build/BuildInfoData';
import { BattleHeroUI } from '#game/view/battle/BattleHeroUI';
import type { Battle } from '#rules/battle/Battle';
import type { FrameEvent } from '#rules/battle/BattleFrame';
import type { BattleReply } from '#rules/battle/buildBattleRecord';
import { FloatFlag, FloatSign, FloatWord } from '#rules/battle/floatTexts';
import { fighter } from '#tests/battles/battles';
import { seeField } from '#tests/battles/seeField';
import { leftSince, living } from '#tests/bench/leftovers';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { LAST_STAGE } from '../../data/tables/fuben/campaign.ts';

const ID = ServerConst.MESSAGE_ID;
const { BATTLE_TYPE, BUFF, EVENT } = BattleConst;
const { Arena, Boss, Campaign, DEVIL_COMES, DuoQuan, MoShenJianLin } = BATTLE_TYPE;
const { ATTR } = HeroConst;
const { AUTO_FIGHT, BATTLE_SKIP, BATTLE_SPEED_2 } = SystemConst.FEATURE_ID;
const HERO = 53001;
const MONSTER = 61004;
/** Its bosses wait at once, and the server does not hear of fights on the way. */
const EASY_STAGE = 5;
const STAGE = 40;

let game: ReturnType<typeof startPlay>;
/**
 * Three features are open unless the options name others, as the options are spread last. Progress
 * 3 lets the boss be challenged at once; with 0 the way has to be fought first.
 */
const play = (options: Parameters<typeof startPlay>[0] = {}, stage = STAGE, progress = 3) => {
  game = startPlay({ open: [BATTLE_SPEED_2, BATTLE_SKIP, AUTO_FIGHT], ...options });
  const entries = [{ entryId: stage, progress }];
  game.reply(ID.SC_DUP_INFO_LIST, { battleType: Campaign, entries, finished: false });
};
// The field and both figures are loaded before each test, because a battle on ground not yet
// loaded does not begin until it has come.
beforeEach(async () => {
  play();
  await seeField(HERO, MONSTER);
});

/**
 * Looked up anew at each call, since a test may start a second game and the old screen would then
 * belong to the first. It throws at once rather than letting a test go on with undefined.
 */
const screen = () => {
  const view = GameGlobal.viewer.getView('BATTLE_UI');
  if (!view) throw new Error('The battle screen is not open');
  return view;
};
const hear = (event: EventName) => {
  const heard = vi.fn();
  GameGlobal.messager.addListener(event, heard, {});
  return heard;
};
const reports = () => game.sent(ID.CS_BATTLE_END_RESULT);
/**
 * Pairs of stage and boss flag: 1 asks for the boss, 0 for a fight on the way.
 */
const requests = () => game.sent(ID.CS_BATTLE_CAMPAIGN).map(({ id, bossFlag }) => [id, bossFlag]);

/** Its attack decides how long they fight: 10,000 fells a monster with one blow. */
const hero = (pos: number, id: number, attack: number, health = 2000) =>
  blank(messages.SC_BATTLE_DATA.attacker.waves[0].heros[0], {
    pos,
    id,
    normalSkillId: id * 10 + 1,
    energySkillId: id * 10 + 2,
    attrs: [
      { type: ATTR.ATT_P, value: attack },
      { type: ATTR.HP, value: health },
      { type: ATTR.HIT_RATE, value: 10_000 },
      { type: ATTR.SPEED, value: 100 },
    ],
  });
/**
 * Type 1 goes with a role id and stands for the team of a player, type 2 for monsters. A rival in
 * the arena therefore has type 1, although he defends.
 */
const side = (type: number, heros: ReturnType<typeof hero>[], roleId = 0) =>
  blank(messages.SC_BATTLE_DATA.attacker, { type, roleId, waves: [{ heros, standbys: [] }] });

interface Fight extends Partial<BattleReply> {
  attack?: number;
}
/**
 * One hero against one monster who does hardly any harm. Whatever a test passes replaces the
 * defaults, as it is spread last. The seed is fixed, so chance does not change the course between
 * runs, and battleKey 8 comes back in the report.
 */
function begin(battleType: number, { attack = 10_000, ...more }: Fight = {}): void {
  const attacker = side(1, [hero(1, HERO, attack)], OWN_ROLE);
  const defender = side(2, [hero(2, MONSTER, 1)]);
  const data = {
    battleType,
    targetId: STAGE,
    seed: 1,
    battleKey: 8,
    bossFlag: 1,
    attacker,
    defender,
    ...more,
  };
  game.reply(ID.SC_BATTLE_DATA, blank(messages.SC_BATTLE_DATA, data));
}
/**
 * Code 0 is a victory and 1 a defeat. The boss flag is set here as in begin(), so a test of a
 * fight on the way has to clear it in both.
 */
const result = (type: number, code = 0, more = {}) =>
  game.reply(
    ID.SC_BATTLE_RESULT,
    blank(messages.SC_BATTLE_RESULT, { type, result: code, bossFlag: 1, ...more }),
  );

/** Until the screen has seen the end. */
function fightOut(): void {
  // At most 400 steps of 100 ms, which is 40 seconds of game time. A battle that does not end
  // fails at the check after the loop instead of running on for good.
  for (let i = 0; i < 400 && !screen().battleData?.isFinished; i++) game.wait(100);
  expect(screen().battleData?.isFinished).toBe(true);
}

// ---- the course of a battle

test('the player challenges the boss, watches the battle, sees what it has brought, and goes on', () => {
  // The tap only sends a request. The battle itself starts with the reply that begin() gives in
  // place of the server.
  game.tap(screen().challengeButton);
  expect(requests().at(-1)).toEqual([STAGE, 1]);
  begin(Campaign);
  expect([screen().state, screen().challengeButton.isShown]).toEqual(['battle', false]);
  fightOut();
  // The end is seen before it is told: at this moment nothing has been sent, and 700 ms later
  // exactly one report has.
  expect(reports()).toEqual([]);
  game.wait(700);
  expect(reports()).toEqual([{ result: 0, battleKey: 8, round: 0, time: 0 }]);

  result(Campaign, 0, { rewards: [{ itemId: 1002, count: 50 }] });
  game.wait(600);
  const window = GameGlobal.viewer.getView('CAMP_RESULT_UI');
  expect([window?.state, window?.rewardGrp.rewardList.items]).toEqual(['won', [{ itemId: 1002, count: 50 }]]);
  // Counted here so that the last check sees just the requests made after the window has closed.
  const before = requests().length;
  game.wait(3500);
  expect(GameGlobal.viewer.getView('CAMP_RESULT_UI')).toBeUndefined();
  expect([screen().state, screen().battleData]).toEqual(['idle', null]);
  // The window closes by itself within 3.5 seconds, and the next request has flag 0: after the
  // boss, the heroes walk on.
  expect(requests().slice(before)).toEqual([[STAGE, 0]]);
});

test('whoever taps for the boss again and again opens nothing over the fight', () => {
  const { challengeButton } = screen();
  // The middle of the button is taken while it is still shown, because that is where a player who
  // keeps tapping would hit.
  const { x, y } = challengeButton.toStage(challengeButton.width / 2, challengeButton.height / 2);
  // With an attack of 10 the monster outlives the three seconds, so the tap would fall into a
  // running fight.
  begin(Campaign, { attack: 10 });
  game.wait(3000);
  // Looks through the node at that point and those around it. A button anywhere in this line would
  // catch the tap and open something.
  const hit = game.stage.nodeAt(x, y)?.lineage() ?? [];
  expect([screen().state, hit.find(node => node instanceof Button)]).toEqual(['battle', undefined]);
});

test('whoever does something else meanwhile is not called away for the result of a boss', () => {
  // An empty window is enough for MAIL_VIEW; what counts is that it lies on top when the result
  // comes.
  play({ windows: { MAIL_VIEW: class extends BaseView {} } });
  begin(Campaign);
  const mail = GameGlobal.viewer.open('MAIL_VIEW');
  fightOut();
  result(Campaign);
  game.wait(600);
  const { viewer } = GameGlobal;
  const told = () => viewer.getView('CAMP_RESULT_UI');
  expect([viewer.topViewId(), mail?.stage !== null]).toEqual(['MAIL_VIEW', true]);
  // The result window exists but is hidden behind the mail. It still counts down there, so four
  // seconds later it is gone and the screen is idle without the player having done anything.
  expect([told()?.visible, screen().state]).toEqual([false, 'battle']);
  game.wait(4000);
  expect([told(), screen().state, screen().battleData]).toEqual([undefined, 'idle', null]);
});

test('a victory leaves the count of rounds as it was', () => {
  // 700 is too little for one blow, so the battle needs a second round. The text must still show
  // that round after the victory, from 2 to 9.
  begin(Campaign, { attack: 700 });
  fightOut();
  expect(screen().roundTotalText.text).toMatch(/^回合 [2-9] /);
});

test('who loses with heroes standing reads how much time was left, and that it was over', () => {
  // An attack of 1 leaves both sides standing until the limit of 6 is reached, so time alone
  // decides.
  begin(Campaign, { attack: 1, timeLimit: 6 });
  game.wait(4000);
  expect(screen().roundTotalText.text).toMatch(/剩余 [1-6] 秒$/);
  fightOut();
  game.wait(700);
  result(Campaign, 1);
  game.wait(600);
  const window = GameGlobal.viewer.getView('CAMP_RESULT_UI');
  // The hint depends on how the battle ended on the screen: the heroes stood, but the time was
  // over.
  expect([window?.state, window?.hintLbl.text]).toEqual(['lost', '时限已到，未能击败全部敌人']);
});

test('a fight on ground that nobody has seen yet leaves the road in sight until it has come', async () => {
  // Drops what beforeEach has loaded, so that the battle finds its ground missing.
  assets.destroy('seen');
  begin(Arena);
  game.wait(1000);
  // A second has passed, yet the battle stands at time 0: it does not run unseen while its files
  // load.
  expect([screen().state, screen().battleData?.time]).toEqual(['idle', 0]);
  // Each turn waits for files that are on their way, and the bound of 50 keeps a load that does
  // not end from hanging the test.
  for (let i = 0; i < 50 && screen().state === 'idle'; i++) await game.loaded();
  const { source } = screen().backdropImage;
  // The change to 'battle' must not come before the picture behind the fighters is there, or the
  // player would look at an empty field.
  expect([screen().state, assets.get(source ?? '') !== undefined]).toEqual(['battle', true]);
  fightOut();
});

test('on a phone that works a whole frame for each fighter, the road stays in sight until all stand in their places', () => {
  // The original is kept before the spy takes its place, as the spy calls it to do the real work.
  const { setup } = BattleHeroUI.prototype;
  const work = vi.spyOn(BattleHeroUI.prototype, 'setup').mockImplementation(function (
    this: BattleHeroUI,
    ...fighter
  ) {
    setup.apply(this, fighter);
    // Moves the clock on by 20 ms for each fighter, longer than a frame at 60 per second, so that
    // each setup seems to use up its frame.
    vi.advanceTimersByTime(20);
  });
  const three = (id: number) => [1, 2, 3].map(pos => hero(pos, id, 1));
  begin(Campaign, { attacker: side(1, three(HERO), OWN_ROLE), defender: side(2, three(MONSTER)) });
  const { combatantLayer } = screen();
  // Taken right after begin(): the first fighter is already placed, the others follow frame by
  // frame.
  const standing = [combatantLayer.numChildren];
  while (screen().state === 'idle') {
    game.frames();
    standing.push(combatantLayer.numChildren);
  }
  work.mockRestore();
  // The set drops frames in which nobody was added. Six steps from 1 to 6 mean that no frame had
  // to bear two fighters.
  expect([...new Set(standing)]).toEqual([1, 2, 3, 4, 5, 6]);
  // Nobody is seen before he comes.
  expect(combatantLayer.children.map(({ alpha }) => alpha)).toEqual([0, 0, 0, 0, 0, 0]);
  game.wait(1500);
  expect(combatantLayer.children.map(({ alpha }) => alpha)).toEqual([1, 1, 1, 1, 1, 1]);
  // Compared as sets, since the order in the layer may differ from that of the list.
  expect(new Set(screen().heroViews)).toEqual(new Set(combatantLayer.children));
});

test('whoever stands below in the arena is beaten at once', async () => {
  const reportsAfter = async (crushedRival: number) => {
    // Loaded for each call, because the first battle of this test is still around when the second
    // one begins.
    await seeField(HERO, MONSTER);
    // begin() fights against target 40, so a crushed rival of 40 is the one in this battle, and 0
    // is nobody.
    Object.assign(arena(), { crushedRival });
    begin(DuoQuan, { attack: 700 });
    game.wait(2500);
    return reports().length;
  };
  // With 700 attack the fight is not over after 2.5 seconds, and nothing is reported. The same
  // fight against the crushed rival has its report by then.
  expect(await reportsAfter(0)).toBe(0);
  expect(await reportsAfter(STAGE)).toBe(1);
});

test.each([
  ['on an easy stage the server does not hear of it', EASY_STAGE, 0, 0],
  ['later it counts, and the next one comes a minute after the result', STAGE, 1, 1],
])('a fight on the way shows nobody; %s', (_, targetId, told, next) => {
  const before = requests().length;
  begin(Campaign, { bossFlag: 0, targetId });
  // A fight on the way runs behind the road: the battle data is there and moves on, but neither
  // the screen nor the model counts it as a battle.
  expect([screen().state, battleCtrl().model.inBattle]).toEqual(['idle', false]);
  fightOut();
  // No extra 700 ms here: without a boss, the report is sent as soon as the end is reached. Stage
  // 5 sends none, stage 40 one.
  expect([reports().length, screen().ownHeroViews]).toEqual([told, []]);
  if (told) result(Campaign, 0, { bossFlag: 0 });
  game.wait(59_000);
  // 59 seconds after the result nothing may have been asked; two seconds later the minute is over
  // and one request is due. On the easy stage, where no result came, there is none.
  expect(requests().length - before).toBe(0);
  game.wait(2000);
  expect(requests().length - before).toBe(next);
});

test('both sides look at each other before most battles', () => {
  begin(Arena, { bossFlag: 0 });
  game.wait(750);
  // Phase 0 shows no fighters yet. Phase 3 is the one in which they fight, and other tests here
  // wait for it before they measure anything.
  expect([screen().phase, screen().ownHeroViews.length]).toEqual([0, 0]);
  game.wait(1500);
  expect(screen().phase).toBe(3);
});

// The last column is how many frames the battle should have moved on while the game was hidden.
// Infinity stands for a battle that has run to its end.
test.each([
  ['a short absence is caught up', 5000, {}, 290],
  ['a long one ends the battle', 31_000, {}, Number.POSITIVE_INFINITY],
  ['a pause lasts as long as it lasts', 31_000, 'paused', 0],
  ['nothing is fought while developers have stopped it', 31_000, { simulationEnabled: false }, 0],
])('%s', (_, absence, flags, frames) => {
  begin(Campaign, { attack: 1 });
  // Frames are compared from here on, so the fight has to be running; before phase 3 the count
  // would also hold the time of the entrance.
  while (screen().phase < 3) game.wait(50);
  // The hold goes through the model's own method, as the game does it. The other flags are plain
  // values and are set directly.
  if (flags === 'paused') battleCtrl().model.hold('test');
  else Object.assign(battleCtrl().model, flags);
  const { battleData: battle } = screen();
  const start = battle?.frameNumber ?? 0;
  game.setHidden(true);
  game.wait(absence);
  game.setHidden(false);
  // One frame after the return is needed, for that is when the screen makes up for the time it has
  // missed.
  game.frames();
  const passed = (battle?.frameNumber ?? 0) - start;
  if (frames === Number.POSITIVE_INFINITY) expect(battle?.isFinished).toBe(true);
  else expect(Math.abs(passed - frames)).toBeLessThan(10);
});

test('a new wave comes when the last has fallen, and the own heroes stay', () => {
  // The two waves differ in the place of their monster, 1 and 2, so the place alone tells which
  // wave is on the field.
  const waves = [1, 2].map(pos => ({ heros: [hero(pos, MONSTER, 1)], standbys: [] }));
  const defender = blank(messages.SC_BATTLE_DATA.attacker, { type: 2, waves });
  begin(Campaign, { defender });
  while (screen().enemyHeroViews.length === 0) game.wait(20);
  const [own] = screen().ownHeroViews;
  while (screen().enemyHeroViews[0]?.pos !== 2) game.wait(20);
  // The second wave has replaced the first and not joined it, so there is one enemy, while the own
  // hero is the one from before.
  expect([screen().ownHeroViews, screen().enemyHeroViews.length]).toEqual([[own], 1]);
  fightOut();
});

test.each([
  ['before each wave', Campaign, 4],
  ['once, if the waves are those of the devils', MoShenJianLin, 2],
])('whoever takes another shape does so %s', (_, type, changes) => {
  // The spy only counts, and the real change still runs. One hero and one monster in each of two
  // waves make 4 changes; where it happens once, there are 2.
  const change = vi.spyOn(BattleHeroUI.prototype, 'playTransform');
  const waves = [1, 2].map(pos => ({ heros: [hero(pos, MONSTER, 1)], standbys: [] }));
  begin(type, { defender: blank(messages.SC_BATTLE_DATA.attacker, { type: 2, waves }) });
  fightOut();
  expect(change).toHaveBeenCalledTimes(changes);
  change.mockRestore();
});

test('the battle of the story is joined by both sides as it goes on', () => {
  // Type 0 is the battle of the story. The reply holds one fighter on each side, and with an
  // attack of 1 nobody falls before the others come.
  begin(0, { attack: 1 });
  const fighters = () => [screen().ownHeroViews.length, screen().enemyHeroViews.length];
  const seen = [1000, 4500, 4500].map(time => {
    game.wait(time);
    return fighters();
  });
  // Own heroes and enemies after 1, 5.5 and 10 seconds: first two heroes join, then a second
  // enemy.
  expect(seen).toEqual([
    [1, 1],
    [3, 1],
    [3, 2],
  ]);
});

// ---- what the player can do

test('skipping waits a moment, and the server then hears of the end at once', () => {
  begin(Campaign, { attack: 1 });
  game.wait(1000);
  game.tap(screen().skipButton);
  // One second has passed of the three that a skip has to wait, so the tip says two, and the
  // battle goes on.
  expect([game.tips().at(-1), screen().battleData?.isFinished]).toEqual(['2秒后可跳过', false]);
  game.wait(2100);
  game.tap(screen().skipButton);
  // Checked right after the tap: a skipped battle does not wait the 700 ms that a battle watched
  // to its end takes.
  expect(reports()).toHaveLength(1);
  // The server has seen another end, which is no wonder.
  const reported = vi.spyOn(GameGlobal.platform, 'reportBattleError');
  result(Campaign, 0);
  game.wait(600);
  // The result counts as it came from the server, and a difference after a skip is not reported to
  // the platform.
  expect([GameGlobal.viewer.getView('CAMP_RESULT_UI')?.state, reported.mock.calls]).toEqual(['won', []]);
});

test('the speed reaches all who fight; players who have not come far enough are told so', async () => {
  begin(Campaign, { attack: 1 });
  game.wait(500);
  game.tap(screen().speedButton);
  // Calls screen() each time, so it also reads the fighters of the second game further down.
  const speeds = () =>
    [...screen().ownHeroViews, ...screen().enemyHeroViews].map(({ playerSpeed }) => playerSpeed);
  expect([screen().speedButton.label, speeds()]).toEqual(['倍速 ×2', [2, 2]]);
  // A game without open features, where the button must give a tip and leave the speed at 1.
  play({ open: [] });
  await seeField(HERO, MONSTER);
  begin(Campaign, { attack: 1 });
  game.wait(500);
  game.tap(screen().speedButton);
  expect([game.tips().at(-1), speeds()]).toEqual(['通关第10关开启', [1, 1]]);
});

test('weapon, spark and number meet before the one who is hit', async () => {
  // Two figures that strike at close range, so the striker has to leave his place to reach the
  // other.
  const [swordsman, guard] = [53005, 61001];
  /** Of the drawn movement: when the weapon has come down, and when it is taken back. */
  const [touches, leaves] = [230, 600];
  await seeField(swordsman, guard);
  begin(Campaign, {
    attacker: side(1, [hero(1, swordsman, 300)], OWN_ROLE),
    defender: side(2, [hero(2, guard, 100)]),
  });
  game.wait(500);
  const distances: number[] = [];
  const sparks: (readonly [weapon: number, numbers: number])[] = [];
  // The original is called first, and the state is measured after it, when the spark is on the
  // stage.
  const { showHitEffect } = BattleHeroUI.prototype;
  vi.spyOn(BattleHeroUI.prototype, 'showHitEffect').mockImplementation(function (this: BattleHeroUI, event) {
    showHitEffect.call(this, event);
    const [striker] = this.isEnemy ? screen().ownHeroViews : screen().enemyHeroViews;
    const doll = striker?.figure.children.find(part => part instanceof Armature);
    // If the striker is not in the movement of his attack, the time counts as 0. That lies below
    // 230, so such a spark fails the check at the end.
    const weapon = doll?.animation === ArtConst.ACTION.ATTACK ? doll.time : 0;
    // A line counts once its first child is fully opaque; one that is still fading in would not be
    // read together with the spark.
    const isSeen = (line: DisplayNode) => line instanceof Group && line.childAt(0)?.alpha === 1;
    const numbers = screen().floatTextLayer.children.filter(isSeen);
    sparks.push([weapon, numbers.length]);
  });
  GameGlobal.messager.addListener(
    MessageConst.SHOW_DAMAGE_TEXT,
    ({ isEnemy }: BattleHeroUI) => {
      const [striker] = isEnemy ? screen().ownHeroViews : screen().enemyHeroViews;
      // How far the striker has come from his own place at the moment the number is sent out.
      if (striker) distances.push(Math.abs(striker.x - striker.homeX));
    },
    {},
  );
  game.wait(8000);
  // Without enough blows the next check would mean nothing, because the smallest of no numbers is
  // Infinity, which is also more than 100.
  expect(distances.length).toBeGreaterThan(5);
  expect(Math.min(...distances)).toBeGreaterThan(100);
  expect(sparks.length).toBeGreaterThan(5);
  // Lists the sparks that came too early, too late or without a number. Comparing with an empty
  // list shows the bad values when the test fails.
  expect(sparks.filter(([weapon, numbers]) => weapon < touches || weapon > leaves || numbers === 0)).toEqual(
    [],
  );
});

test('bosses that are challenged by themselves: the player has three seconds to stop that', () => {
  // Progress is 3 from the start, so the boss is ready and only the time to stop the challenge
  // holds it back.
  game.tap(screen().autoChallengeCheck);
  const before = requests().length;
  game.wait(3500);
  expect(requests().slice(before)).toEqual([]);
  game.wait(1000);
  // Nothing after 3.5 seconds and one request a second later: the challenge asks for the boss by
  // itself, and just once.
  expect(requests().slice(before)).toEqual([[STAGE, 1]]);
});

test.each([
  ['not enough was fought on the way', () => play({}, STAGE, 0), '先击退一波妖兽，首领才会现身'],
  [
    'another battle goes on',
    () => Object.assign(battleCtrl().model, { isIdleBattle: false }),
    '战斗进行中，请稍后再试',
  ],
  ['there is no further stage', () => play({}, LAST_STAGE), '远征之路已全部走完'],
])('no boss can be challenged while %s', (_, prepare, tip) => {
  // Comes before the count, because two of the cases start a new game, whose requests are counted
  // from the beginning.
  prepare();
  const before = requests().length;
  game.tap(screen().challengeButton);
  expect([game.tips().at(-1), requests().length]).toEqual([tip, before]);
});

test('until the boss is there, his button tells how many of those before him are beaten', () => {
  play({}, STAGE, 0);
  // 250 needs several blows for each monster, which gives the label time to pass through more than
  // three values.
  begin(Campaign, { attack: 250, bossFlag: 0 });
  const told = new Set<number>();
  while (!screen().battleData?.isFinished) {
    game.wait(1000);
    // Takes the first number in the label. A label without one counts as 0, since Number(null) is
    // 0.
    told.add(Number(screen().challengeButton.label.match(/\d+/)));
  }
  // A set keeps the order in which values came first, so being equal to its sorted copy means that
  // the number did not fall to a new lower value on the way.
  expect([...told]).toEqual([...told].sort((a, b) => a - b));
  expect([told.size > 3, told.has(100)]).toEqual([true, true]);
});

test('behind the last stage, the button does not look as if somebody waited there', () => {
  play({}, LAST_STAGE);
  const { label, state } = screen().challengeButton;
  // Disabled, and with a text that says the way is done, instead of the progress towards a boss.
  expect([label, state]).toEqual(['已通关', 'disabled']);
});

// ---- how battles end

test.each([
  ['of this battle', Campaign, true],
  ['of another one', Arena, false],
])('a result %s counts', (_, type, counts) => {
  begin(Campaign);
  fightOut();
  // The fight is a campaign battle, so a late result of Arena must not open the window for it.
  result(type);
  game.wait(600);
  expect(GameGlobal.viewer.getView('CAMP_RESULT_UI') !== undefined).toBe(counts);
});

test('when server and client differ, the server counts and the publisher hears of it', () => {
  const reported = vi.spyOn(GameGlobal.platform, 'reportBattleError');
  begin(Campaign);
  fightOut();
  // The screen has seen a victory with 10,000 attack, and the server says 1, a defeat.
  result(Campaign, 1);
  expect(game.tips().at(-1)).toBe('战斗结果异常，请重新挑战');
  // Told are the player, the type, the result of the server and the target, here "id:40".
  expect(reported).toHaveBeenCalledWith(OWN_ROLE, Campaign, 1, `id:${STAGE}`);
  game.wait(600);
  // The window follows the server and shows the defeat, whatever the screen has seen.
  expect(GameGlobal.viewer.getView('CAMP_RESULT_UI')?.state).toBe('lost');
});

test('a battle goes on when whoever holds it has forgotten it', () => {
  begin(Campaign, { attack: 1 });
  while (screen().phase < 3) game.wait(50);
  // Nobody releases this hold. It must run out by itself, after 19 seconds at the earliest and 21
  // at the latest.
  battleCtrl().model.hold('a god who never comes');
  const frame = screen().battleData?.frameNumber ?? 0;
  game.wait(19_000);
  expect(screen().battleData?.frameNumber).toBe(frame);
  game.wait(2000);
  expect(screen().battleData?.frameNumber).toBeGreaterThan(frame);
});

test('without any result, the heroes go on their way after a while', () => {
  begin(Campaign);
  fightOut();
  game.wait(19_000);
  // Up to here the screen still waits for the server. Two seconds later it gives up, clears the
  // battle and asks for a fight on the way.
  expect(screen().state).toBe('battle');
  game.wait(2000);
  expect([screen().state, battleCtrl().model.isIdleBattle]).toEqual(['idle', true]);
  expect(requests().at(-1)).toEqual([STAGE, 0]);
});

test('a world boss looks like one at each of its levels, and its result waits for the end on the screen', () => {
  // The target is 1 and not a stage: for this type it is the level of the boss, and his figure
  // must be found by it.
  begin(Boss, { attack: 400, bossFlag: 0, targetId: 1 });
  game.wait(2500);
  expect(screen().enemyHeroViews[0]?.isBossFigure).toBe(true);
  // Sent while the fight still runs. The window may not open before the end is seen, or it would
  // give the outcome away.
  result(Boss, 1, { rewards: [{ itemId: 1002, count: 7 }] });
  game.wait(600);
  expect(GameGlobal.viewer.getView('CAMP_RESULT_UI')).toBeUndefined();
  fightOut();
  game.wait(1300);
  expect(GameGlobal.viewer.getView('CAMP_RESULT_UI')?.state).toBe('lost');
});

test('a fight with a world boss that the player skips shows what the server has told long ago', () => {
  begin(Boss, { attack: 1, bossFlag: 0, targetId: 1 });
  result(Boss, 0, { rewards: [{ itemId: 1002, count: 7 }] });
  // Just past the three seconds before which a skip is refused.
  game.wait(3100);
  game.tap(screen().skipButton);
  game.wait(1300);
  // On the screen an attack of 1 could hardly have won. The state comes from the result received
  // earlier, and no report is sent for it.
  expect([GameGlobal.viewer.getView('CAMP_RESULT_UI')?.state, reports()]).toEqual(['won', []]);
});

test('some battles hold the player, who hears why, until they are over', () => {
  // Looked up within the function, so the tap that has to fail runs inside expect(). The cast gets
  // past a view that may be undefined.
  const tapBar = () => game.tap(GameGlobal.viewer.getView('MAIN_BOTTOM_UI')?.tabBtn1 as never);
  begin(BATTLE_TYPE.PALACE_MON, { bossFlag: 0 });
  const masks = () =>
    GameGlobal.viewer.getLayer(ViewConst.ROLE.MASK)?.children.filter(({ visible }) => visible);
  // Two masks lie over the rest of the game, so that a tap on the bar cannot go through.
  expect(masks()?.length).toBe(2);
  expect(tapBar).toThrow();
  fightOut();
  game.wait(700);
  result(BATTLE_TYPE.PALACE_MON);
  game.wait(900);
  // Both masks must be gone after the result, or the player could not leave the screen.
  expect(masks()).toEqual([]);
});

// The third column names the flag of the arena model that keeps the tabs locked. Planes and
// invaders share one.
test.each([
  ['the devils', DEVIL_COMES, 'inMapBattle'],
  ['the planes', BATTLE_TYPE.ALIEN_PLANES, 'inInvasionBattle'],
  ['invaders', BATTLE_TYPE.ALIEN_INVASION, 'inInvasionBattle'],
] as const)('a battle with %s locks the tabs, and its result frees them', (_, type, flag) => {
  begin(type, { bossFlag: 0 });
  expect(arena()[flag]).toBe(true);
  fightOut();
  result(type);
  game.wait(600);
  // Freed by the result. If the flag stayed set, the tabs would remain locked after the battle.
  expect(arena()[flag]).toBe(false);
});

test('whoever skips a battle that only the screen decides sees who would have won', () => {
  // No result is sent in this test: the skip itself has to work out the rest of the fight, and
  // with 2000 attack the own side wins it.
  begin(BATTLE_TYPE.Arena_HuiFang, { attack: 2000, bossFlag: 0 });
  game.wait(4000);
  game.tap(screen().skipButton);
  game.wait(600);
  expect([GameGlobal.viewer.getView('CAMP_RESULT_UI')?.state, reports()]).toEqual(['won', []]);
});

test('the heroes of another player bear their names and looks, and nobody else does', () => {
  const RIVAL = 200_900;
  const CHOSEN = 55_006;
  // A player on the other side, hence type 1 and a role id. The replies below find the fighters by
  // that id and their place.
  begin(Arena, { bossFlag: 0, defender: side(1, [hero(1, HERO, 1), hero(2, HERO, 1)], RIVAL) });
  while (screen().enemyHeroViews.length === 0) game.wait(50);
  const names = () => screen().heroViews.map(({ nameText }) => nameText.text);
  // The names come as own hero, first rival, second rival. The middle one is left out, as it is
  // the one to change.
  const [own, , second] = names();
  const [first, other] = screen().enemyHeroViews.map(view => vi.spyOn(view, 'showFigure'));
  // Only the hero at place 1 has a chosen look in `extra`; for the other it is 0.
  const entry = (roleId: number, pos: number, name: string) => ({
    roleId,
    pos,
    name,
    id: HERO,
    extra: pos === 1 ? CHOSEN : 0,
    appearanceId: 0,
  });
  // Role 1 takes no part in this battle, so this entry must change nobody, although its place and
  // hero would fit.
  game.reply(ID.SC_BATTLE_DEF_HERO, { list: [entry(1, 1, '8服 陌路人')] });
  game.reply(ID.SC_BATTLE_DEF_HERO, { list: [entry(RIVAL, 1, '8服 云中君'), entry(RIVAL, 2, '8服 云中君')] });
  // The hero with a chosen look bears the player's name, without the server in front of it. The
  // second, whose `extra` is 0, keeps his own name and figure.
  expect(names()).toEqual([own, '云中君', second]);
  expect([first?.mock.calls, other?.mock.calls]).toEqual([[[CHOSEN]], []]);
});

test('a boss that has fallen to others falls here, too', () => {
  begin(DEVIL_COMES, { attack: 1, bossFlag: 0, targetId: 3 });
  game.wait(2500);
  // News of boss 4 must leave the fight against boss 3 alone. The second message names the right
  // one and ends the battle as a victory, code 0.
  GameGlobal.messager.dispatch(MessageConst.DEVIL_COMES_BATTLE_END, 4);
  game.wait(100);
  expect(screen().battleData?.isFinished).toBe(false);
  GameGlobal.messager.dispatch(MessageConst.DEVIL_COMES_BATTLE_END, 3);
  game.wait(100);
  expect(screen().battleData?.resultCode()).toBe(0);
});

test("a boss's name glows as each round begins", () => {
  begin(DEVIL_COMES, { attack: 1, bossFlag: 0, targetId: 3 });
  game.wait(2500);
  const [boss] = screen().enemyHeroViews;
  if (!boss) throw new Error('Nobody is there');
  expect(boss.bossFight).toBe(true);
  const round = () => screen().battleData?.round ?? 0;
  const before = round();
  const glows: number[] = [];
  // Notes the round in which the name glows instead of playing it, so a glow that came twice in a
  // round would show up in the list.
  vi.spyOn(boss, 'glowName').mockImplementation(() => glows.push(round()));
  // With an attack of 1 the boss lives through both rounds. The bound of 400 steps keeps the loop
  // from hanging if the rounds do not go on.
  for (let i = 0; i < 400 && round() < before + 2; i++) game.wait(100);
  expect(glows).toEqual([before + 1, before + 2]);
});

test('bosses are challenged one after the other, each once the fight on its way is won', () => {
  const first = 11;
  // `answered` and `fought` count how many requests and reports have been dealt with, so each turn
  // sees just the new ones.
  let [stage, progress, answered, fought] = [first, 0, 0, 0];
  play({}, stage, progress);
  battleCtrl().model.autoChallenge = true;
  // The test plays the server, which counts the fights that the screen reports.
  for (let second = 0; second < 120 && stage < first + 2; second++) {
    game.wait(1000);
    const [asked, ended] = [requests().slice(answered), reports().slice(fought)];
    answered += asked.length;
    fought += ended.length;
    // Read before the replies below, while the screen still holds the battle that the report is
    // about.
    const isBoss = screen().battleData?.bossChallenge ?? false;
    for (const { battleKey } of ended) {
      // Each battle gets the number of the request it answers as its key. A report with another
      // key belongs to a battle that has been replaced, and does not count.
      if (battleKey !== answered) continue;
      // A beaten boss leads to the next stage with its way still to be fought; a won fight on the
      // way gives progress 1, which lets its boss appear.
      [stage, progress] = isBoss ? [stage + 1, 0] : [stage, 1];
      const entries = [{ entryId: stage, progress }];
      // The new stage has to be known before the result arrives, because the screen decides by it
      // what to ask for next.
      game.reply(ID.SC_DUP_INFO_LIST, { battleType: Campaign, entries, finished: false });
      result(Campaign, 0, { bossFlag: isBoss ? 1 : 0 });
    }
    // If several requests came within the second, the last one is answered. Without any, the zeros
    // are not used, since the next step checks for that.
    const [id = 0, bossFlag = 0] = asked.at(-1) ?? [];
    // On the way they fight for longer than the player has to stop the challenge.
    if (asked.length > 0)
      begin(Campaign, { targetId: id, bossFlag, battleKey: answered, attack: bossFlag ? 10_000 : 250 });
  }
  // Two bosses beaten, from stage 11 to 13, within the 120 seconds that the loop allows.
  expect(stage).toBe(first + 2);
});

test('lost battles in a row end the series of challenges', () => {
  const { model } = battleCtrl();
  model.autoChallenge = true;
  // Runs once more than the limit: the series survives as many losses as the limit says, and the
  // next one ends it.
  for (let loss = 0; loss <= model.autoContinueLimit; loss++) {
    expect(model.autoChallenge).toBe(true);
    begin(Campaign);
    fightOut();
    // Ends the playback as a defeat directly, without the report, the result and the window in
    // between.
    screen().finishPlayback(1, false, Campaign);
  }
  // The box on the screen has to follow the model, or it would promise challenges that do not
  // come.
  expect([model.autoChallenge, screen().autoChallengeCheck.selected]).toEqual([false, false]);
  expect(game.tips()).toContain('战败，关卡自动挑战已停止');
});

const { BATTLE, BUILD, DAILY, GUILD_BUILD, HERO: HEROES, RECRUIT } = JumpConst.TYPE;
/**
 * The order in which the goals are tried. The test relies on it to decide what is done and what is
 * left.
 */
const ALL = ['won', 'journeys', 'growth', 'rewards', 'harvest', 'dungeons', 'donations'] as const;
test.each([
  ['what waits along the campaign', 'won', BATTLE],
  ['a journey', 'journeys', BATTLE],
  ['the heroes while they can grow', 'growth', HEROES],
  ['the experience of the day', 'rewards', 'DAILY_TASK_UI'],
  ['the harvest of the mines', 'harvest', BUILD],
  ['the dungeons of the day', 'dungeons', DAILY],
  ['the guild', 'donations', GUILD_BUILD],
  ['new comrades', undefined, RECRUIT],
] as const)('who has lost twice is led to %s', (_, first, goal) => {
  // What comes before it is done.
  const isLeft = (thing: (typeof ALL)[number]) =>
    first !== undefined && ALL.indexOf(thing) >= ALL.indexOf(first);
  vi.spyOn(tasks(), 'hasClaimable').mockReturnValue(isLeft('won'));
  vi.spyOn(heroes(), 'canGrow').mockReturnValue(isLeft('growth'));
  vi.spyOn(heroes(), 'canTakeMore').mockReturnValue(isLeft('growth'));
  vi.spyOn(activities(), 'hasBattlePassTaskReward').mockReturnValue(isLeft('rewards'));
  vi.spyOn(carbon(), 'hasDailyRedDot').mockReturnValue(isLeft('dungeons'));
  // Only hasOutput is given, so the cast stands for the rest of the building. Without a harvest
  // there is no building at all.
  const mine = isLeft('harvest') ? ({ hasOutput: true } as BuildInfoData) : undefined;
  vi.spyOn(house(), 'findBuildingByType').mockReturnValue(mine);
  // Donations need a guild, so the player has to be in one.
  player().unionId = 1;
  // 0 leaves the plain donation open, and -1 means that there is none to make.
  vi.spyOn(union(), 'plainDonation', 'get').mockReturnValue(isLeft('donations') ? 0 : -1);
  // Costs are kept out of the question: whatever is asked for is there, and a draw costs nothing.
  vi.spyOn(items(), 'hasAllCosts').mockReturnValue(true);
  vi.spyOn(recruit(), 'drawCost').mockReturnValue([]);
  // These are free.
  const quickIdleUsed = isLeft('journeys') ? 0 : 2;
  game.reply(ID.SC_GET_GUAJI_INFO, blank(messages.SC_GET_GUAJI_INFO, { quickIdleUsed }));
  const goals: unknown[] = [];
  // Nothing bars the way to any goal, so the choice rests on what is left to do.
  vi.spyOn(jumpCtrl(), 'barrierToLead').mockReturnValue(undefined);
  // Both ways of leading write to the same list, one with the jump type, the other with the name
  // of the view. `push` returns the new length, so the comparison gives true, a jump that has
  // worked.
  vi.spyOn(jumpCtrl(), 'startGuidedJump').mockImplementation(type => goals.push(type) > 0);
  vi.spyOn(jumpCtrl(), 'openAndPoint').mockImplementation(view => void goals.push(view));
  // Hands the screen just the two fields of a battle that matter here, with code 1 for a defeat
  // against a boss.
  const lose = () => screen().onPlaybackFinished({ battleType: Campaign, bossChallenge: true } as Battle, 1);
  lose();
  // One defeat leads nowhere; the second in a row does.
  expect(goals).toEqual([]);
  lose();
  expect(goals).toEqual([goal]);
});

test('a lost connection takes the battle along, and the way goes on with the next one', () => {
  begin(Campaign, { attack: 1 });
  game.wait(1000);
  // Counted before the break, so that the check at the end finds the one request made after the
  // return.
  const before = requests().length;
  GameGlobal.socket.close();
  // Closing the socket and telling the game are two steps here; the screen clears its battle on
  // the message.
  GameGlobal.messager.dispatch(MessageConst.SOCKET_CLOSE);
  expect([screen().battleData, screen().state, battleCtrl().model.isIdleBattle]).toEqual([
    null,
    'idle',
    true,
  ]);
  // The player reads it with the result, once he is back.
  expect(game.tips()).toEqual([]);
  game.connect();
  // Opening the battle screen again is what asks for the next fight, not the connection alone.
  GameGlobal.viewer.open('BATTLE_UI');
  expect(requests().length).toBe(before + 1);
});

test('windows that open by themselves wait for the end of the battle', () => {
  const open = vi.fn();
  begin(Campaign);
  // The message carries the function that would open the window. It is kept while the battle runs
  // and not dropped.
  GameGlobal.messager.dispatch(MessageConst.AUTO_POPUP_FUNC, open);
  expect(open).not.toHaveBeenCalled();
  fightOut();
  screen().finishPlayback(0, false, Campaign);
  // The end of the battle alone is not what the test relies on: a closed window gives the game an
  // occasion to look at what waits.
  GameGlobal.messager.dispatch(MessageConst.GAME_UI_CLOSE, 'TASK_AWARD_WIN');
  expect(open).toHaveBeenCalledOnce();
});

test('a red packet falls over the free main screen only', () => {
  const { viewer } = GameGlobal;
  // Gives the visibility of each packet, so "none there" is an empty list and "there but hidden"
  // is [false].
  const packets = () =>
    (viewer.getLayer(ViewConst.ROLE.TIP)?.children ?? [])
      .filter(child => child instanceof Image)
      .map(({ visible }) => visible);
  viewer.open('MAIL_VIEW');
  game.reply(ID.SC_RANDOM_RED_PACKET, {});
  game.wait(3000);
  // The packet was announced three seconds ago, but it waits as long as the mail covers the main
  // screen.
  expect(packets()).toEqual([]);
  viewer.close('MAIL_VIEW');
  game.wait(1100);
  expect(packets()).toEqual([true]);
  viewer.open('MAIL_VIEW');
  game.frames(1);
  // Already falling, it is hidden and not removed when a window opens over it.
  expect(packets()).toEqual([false]);
});

test('news of a battle open no window before its end was seen, and show after its result', () => {
  begin(Campaign);
  fightOut();
  // Comes between the end of the fight and its result, when a window of its own would cover what
  // the player is waiting for.
  game.reply(ID.SC_SYSTEM_OPEN_LIST_UPDATE, { ids: [SystemConst.FEATURE_ID.GUILD] });
  game.wait(700);
  result(Campaign);
  game.wait(1000);
  // Counts the windows that are in sight. The news may exist behind the result, so getView alone
  // would not tell them apart.
  const seen = () =>
    (['CAMP_RESULT_UI', 'FEATURE_UNLOCK'] as const).filter(id => !GameGlobal.viewer.isHidden(id));
  expect(GameGlobal.viewer.getView('FEATURE_UNLOCK')).toBeDefined();
  expect(seen()).toEqual(['CAMP_RESULT_UI']);
  game.wait(6000);
  // By now the result has counted down and closed, and the news takes its turn.
  expect(seen()).toEqual(['FEATURE_UNLOCK']);
});

describe('the way into the universe', () => {
  const { Immortal } = BATTLE_TYPE;
  const levels = () => game.sent(ID.CS_CARBON_FEISHENGBATTLE);
  // The result of the server is sent before the fight is over, and the screen has to keep it until
  // then. `autoNext` says whether another level follows.
  const win = (level: number, autoNext = true) => {
    begin(Immortal);
    game.reply(ID.SC_CARBON_FEISHENGRESULT, { level, autoNext });
    fightOut();
    game.wait(2500);
  };
  const story = () => GameGlobal.viewer.getView('BATTLE_DIALOG_UI');

  test('leads through a story to the next level, and ends where that does not begin', () => {
    win(1);
    game.wait(1500);
    expect(story()?.frameGrp.textLbl.text).not.toBe('');
    // A tap anywhere on the dialog ends the story, and the request for level 2 follows. The screen
    // stays in 'battle' between the levels.
    game.tapAt(375, 600);
    game.wait(700);
    expect([levels(), story(), screen().state]).toEqual([[{ id: 2 }], undefined, 'battle']);
    // The server refuses the request, so no battle data will come. The screen must not wait for it
    // and goes back to the road.
    game.reply(ID.SC_SYS_ERROR, { kind: 0, code: 1, request: ID.CS_CARBON_FEISHENGBATTLE, args: [] });
    expect([screen().state, battleCtrl().model.isIdleBattle]).toEqual(['idle', true]);
  });

  test.each([
    ['after a defeat', 3, 'lost'],
    ['after its last level', undefined, 'won'],
  ])('shows how far it went %s', (_, level, state) => {
    // The fight on the screen is won in both cases; the level in the result decides. Level 3
    // without a next one reads as lost, the highest level as won.
    win(level ?? carbon().universeLevelCount, false);
    expect(GameGlobal.viewer.getView('CAMP_RESULT_UI')?.state).toBe(state);
    game.wait(7000);
    // No further level was asked for, and the battle is gone after the window has closed.
    expect([levels(), screen().battleData]).toEqual([[], null]);
  });
});

test('a battle leaves nothing behind', () => {
  // Until all that moves beside the road has come.
  game.wait(3000);
  // The picture of what is alive has to be taken after the three seconds, or scenery that came
  // later would look like something left behind.
  const then = living();
  begin(Campaign, { attack: 700 });
  fightOut();
  result(Campaign);
  game.wait(5000);
  // Figures are held until their files have come, which nobody waits for here.
  expect(leftSince(then).filter(line => !/^(animation|timeout) /.test(line))).toEqual([]);
});

// ---- the fighters

/** A fighter on the stage, as the screen puts it there. */
function show(isEnemy = false, place = 0, boss = 0, more = {}): BattleHeroUI {
  // Own heroes get side 1 and the player's role, enemies side 2 and role 0. `boss` is the id of
  // the fighter who counts as the boss, and `more` replaces values of the record.
  const record = fighter({ id: isEnemy ? MONSTER : HERO, ...more }, place);
  const view = battleCtrl().acquireHeroView(record, isEnemy ? 2 : 1, isEnemy, boss, isEnemy ? 0 : OWN_ROLE);
  return screen().combatantLayer.addChild(view);
}
/**
 * A frame in which nothing but the events happens: health is the view's own, so the bar does not
 * move unless an event says so.
 */
const tell = (view: BattleHeroUI, ...events: FrameEvent[]) =>
  view.update({
    x: 0,
    y: 0,
    maxEnergy: 0,
    energy: 0,
    state: 0,
    scaleX: 1,
    id: view.configId,
    currHp: view.hp,
    events,
  });
const text = (words: string, flag: number = FloatFlag.ENEMY_HURT): FrameEvent => ({
  type: EVENT.DAMAGE,
  text: words,
  flag,
});

describe('a fighter', () => {
  // The sides mirror each other: the front ones stand at 260 and 500, those at the back at 100 and
  // 660, and both pairs add up to 760.
  test.each([
    [false, 0, 260, 130],
    [false, 5, 100, 560],
    [true, 1, 500, 370],
    [true, 3, 660, 80],
  ])('of the enemies: %s, at place %s, stands at %s, %s', (isEnemy, place, x, y) => {
    const view = show(isEnemy, place);
    expect([view.x, view.y, view.facing]).toEqual([x, y, isEnemy ? -1 : 1]);
  });

  test('names its skill where the whole name can be read, wherever it stands', () => {
    const { width } = screen().combatantLayer;
    // Set before the fighters are made, since only in a boss battle does the last of them get the
    // place and size of a boss.
    battleCtrl().model.battleType = Boss;
    for (const view of [show(false, 5), show(false, 0), show(true, 3), show(true, 0, MONSTER)]) {
      view.showSkillName('一剑霜寒');
      const { x = 0, width: wide = 0 } = view.skillBanner ?? {};
      // Turns both edges of the banner into positions on the field. The scale matters for the
      // boss, who is 1.5 times as large and his banner with him.
      const [left, right] = [x, x + wide].map(edge => view.x + edge * view.scaleX) as [number, number];
      // The width must be above 0 as well; without a banner the zeros would pass the first two
      // checks.
      expect([left >= 0, right <= width, wide > 0]).toEqual([true, true, true]);
    }
  });

  test('that is the boss stands in the middle, larger than others, in boss battles only', () => {
    // Made with the same arguments as the boss below, but before the battle type is set, which
    // shows that the type makes the difference.
    const ordinary = show(true, 0, MONSTER);
    battleCtrl().model.battleType = Boss;
    const boss = show(true, 0, MONSTER);
    expect([ordinary, boss].map(({ x, y, scaleX }) => [x, y, scaleX])).toEqual([
      [500, 130, 1],
      [580, 370, 1.5],
    ]);
  });

  test('leaves nothing for the next one who gets its view', () => {
    const frost = buffOf(BUFF.FROZEN, { icon: 'frost' });
    const view = show(true, 0, 0, { hp: 500 });
    // Fills the view with all that could stay: a frozen pose, a buff with its effect, a flash from
    // the blow and, next, a shield.
    tell(view, { type: EVENT.ADD_BUFF, id: frost, buff: BUFF.FROZEN }, text('-50'));
    tell(view, { type: EVENT.DUN_UPDATE, value: 300 });
    view.removeFromParent();
    const next = show(false, 2);
    // Must be the very same view. Otherwise the checks that follow would look at a new one and
    // prove nothing.
    expect(next).toBe(view);
    expect([next.buffItems.size, next.effects.size, next.shieldTotalStrip.width]).toEqual([0, 0, 0]);
    expect([next.hp, next.scaleX, next.isFrozenPose, next.x]).toEqual([1000, 1, false, 260]);
    // What was to be shown of the last one does not come any more.
    game.wait(1000);
    expect([next.nameText.filters ?? [], next.lifeBar.filters]).toEqual([[], []]);
  });

  test('shows what comes before its death, and nothing that comes after it', () => {
    const view = show(true);
    const shown = hear(MessageConst.SHOW_DAMAGE_TEXT);
    // All three events come in one frame, so their order within it decides: -5 is before the death
    // and shown, -7 after it and dropped.
    tell(view, text('-5'), { type: EVENT.DIE }, text('-7'));
    expect(shown.mock.calls.map(([, words]) => words)).toEqual(['-5']);
    game.wait(1100);
    expect(view.visible).toBe(false);
  });

  test('stays as a ghost, and comes back to life', () => {
    const view = show(false);
    // Flag 1 on the death keeps the figure in sight with its mark, where an ordinary one is
    // invisible after the same 1.1 seconds.
    tell(view, { type: EVENT.DIE, flag: 1 });
    game.wait(1100);
    expect([view.visible, view.ghostMark.visible]).toEqual([true, true]);
    tell(view, { type: EVENT.ALIVE });
    expect(view.deadFlag).toBe(false);
  });

  test('waits with what it has to show while the battle is held', () => {
    const view = show(true);
    const shown = hear(MessageConst.SHOW_DAMAGE_TEXT);
    battleCtrl().model.hold('test');
    // The event arrives during the hold and has to be kept: it is shown once after the release,
    // neither lost nor doubled.
    tell(view, text('-5'));
    game.wait(300);
    expect(shown).not.toHaveBeenCalled();
    battleCtrl().model.release('test');
    game.wait(50);
    expect(shown).toHaveBeenCalledOnce();
  });

  // The sign in the text decides as well as the flag: +50 and -50 energy share a colour, but only
  // the loss moves the fighter. A miss has the flag and colour of healing, and still moves him.
  test.each([
    ['a heavy blow', `${FloatSign.CRITICAL}-99`, FloatFlag.ENEMY_HURT, 6, true],
    ['a blow', '-99', FloatFlag.ENEMY_HURT, 5, true],
    ['healing', '+99', FloatFlag.WORD, 3, false],
    ['energy that comes', `${FloatSign.ENERGY}+50`, FloatFlag.ENERGY, 1, false],
    ['energy that goes', `${FloatSign.ENERGY}-50`, FloatFlag.ENERGY, 1, true],
    ['a blow that misses', FloatWord.DODGE, FloatFlag.WORD, 3, true],
  ])('%s flashes in its own colour, and knocks it back or not', (_, words, flag, color, knocks) => {
    const view = show(true);
    const flash = vi.spyOn(view, 'hitFlash');
    tell(view, text(words, flag));
    game.wait(60);
    // Looked at after 60 ms, while the fighter is still away from his place.
    expect([flash.mock.calls[0]?.[0], view.x !== view.homeX]).toEqual([color, knocks]);
  });

  test('shields show as a share of its health, half of it at most', () => {
    const view = show();
    const widths = [300, 500, 900].map(value => {
      tell(view, { type: EVENT.DUN_UPDATE, value });
      return view.shieldTotalStrip.width / view.barGroup.width;
    });
    // With 1000 health, a shield of 300 takes 0.3 of the bar, 500 takes half, and 900 is cut to
    // half.
    expect(widths).toEqual([0.3, 0.5, 0.5]);
  });
});

// ---- buffs

/** A row of the buff table with that effect; gives its id. */
function buffOf(code: number, more = {}): number {
  const table = GameGlobal.config.getTable('BUFF_FIG') as Record<number, object>;
  // The number of rows grows with each one added, so every call gets a new id. Fields in `more`
  // replace the defaults, such as the icon.
  const id = 900_000 + Object.keys(table).length;
  table[id] = { param: [[code]], icon: 'shield', ...more };
  return id;
}

test('buffs that add up share an icon; others come once', () => {
  const view = show();
  const added = hear(MessageConst.BATTLE_ADD_HERO_BUFF);
  const [stacking, single] = [buffOf(BUFF.BLEED, { maxStack: 3 }), buffOf(BUFF.FIRING)];
  for (const id of [stacking, single])
    for (let i = 0; i < 4; i++) tell(view, { type: EVENT.ADD_BUFF, id, buff: BUFF.BLEED });
  // Four times each: the stacking one counts 1, 2, 3 and stays at its maximum of 3, but is
  // announced each time. The single one is announced once, and the repeats are silent.
  expect(added.mock.calls.map(([id, count]) => [id, count])).toEqual([
    ...[1, 2, 3, 3].map(count => [stacking, count]),
    [single, 1],
  ]);
  expect(view.buffRow.numChildren).toBe(2);
});

test('what surrounds a fighter goes with the last of its causes', () => {
  const view = show();
  // Two rows with the same effect, so that one picture around the fighter has two causes.
  const both = [buffOf(BUFF.BLEED), buffOf(BUFF.BLEED)];
  for (const id of both) tell(view, { type: EVENT.ADD_BUFF, id, buff: BUFF.BLEED });
  const left = both.map(buffId => {
    tell(view, { type: EVENT.REMOVE_BUFF_BY_ID, buffId, num: 1 });
    return view.effects.size;
  });
  // Taking the first buff away leaves the effect, as the second still needs it; only with that one
  // does it go.
  expect(left).toEqual([1, 0]);
});

test('the overview knows who stands where and what works on each', () => {
  begin(Campaign, { attack: 1 });
  game.wait(1500);
  const [enemy] = screen().enemyHeroViews;
  if (!enemy) throw new Error('Nobody has come');
  const id = buffOf(BUFF.BLEED);
  tell(enemy, { type: EVENT.ADD_BUFF, id, buff: BUFF.BLEED });
  // Read anew each time, as the second check needs the state after the death.
  const entry = () => screen().buffEntries.find(({ isEnemy }) => isEnemy);
  expect(entry()).toMatchObject({
    heroData: { id: MONSTER, pos: 2 },
    isNpc: true,
    buff: [{ buffId: id, count: 1 }],
  });
  tell(enemy, { type: EVENT.DIE });
  // The dead stay in the list and are marked as such, but nothing works on them any more.
  expect(entry()).toMatchObject({ isDie: true, buff: [] });
});

// ---- gods

test('gods come together, and the fight begins after the first', () => {
  // True says that the entrance plays, though nothing does. Its end therefore has to be told by
  // the test, through the message below.
  const come = vi.spyOn(BattleHeroUI.prototype, 'playDeityEntrance').mockReturnValue(true);
  const two = [4, 5].map(pos => hero(pos, HERO, 1));
  begin(Campaign, { attacker: side(1, two, OWN_ROLE) });
  const steps: [gods: number, phase: number][] = [];
  const look = () => steps.push([come.mock.calls.length, screen().phase]);
  // After three seconds all three entrances have begun, two of the own side and one of the enemy,
  // and phase 2 waits for them.
  game.wait(3000);
  look();
  for (let god = 0; god < 3; god++) {
    GameGlobal.messager.dispatch(MessageConst.BATTLE_GOD_INIT_BUFF_END);
    look();
  }
  // The first end already leads to phase 3. The other two must not start the fight again or push
  // the phase further.
  expect(steps).toEqual([
    [3, 2],
    [3, 3],
    [3, 3],
    [3, 3],
  ]);
  come.mockRestore();
});

describe('a god that casts its skill', () => {
  const call: FrameEvent = { type: EVENT.USE_GOD_SKILL, godId: 1, skillId: 1, battleId: 8 };

  test('stops the battle, and what else has happened is shown after it', async () => {
    begin(Campaign, { attack: 1 });
    while (screen().phase < 3) game.wait(50);
    // The call names skill 1, which this god has as its action skill; a fighter without a god has
    // nothing to show, as the test below proves.
    const god = { id: 1, attack: 0, defence: 0, support: 0, startSkillId: 0, actionSkillId: 1 };
    const view = show(false, 4, 0, { god });
    const shown = hear(MessageConst.SHOW_DAMAGE_TEXT);
    // The number stands before the call in the same frame and still has to wait until the skill is
    // over.
    tell(view, text('-5'), call);
    const { model } = battleCtrl();
    expect([model.paused, model.skillPause, shown.mock.calls.length]).toEqual([true, true, 0]);
    // Files and time take turns: the skill may need to load first and then play, and neither goes
    // on without the other. That makes up to six seconds of game time.
    for (let i = 0; i < 60; i++) {
      await game.loaded();
      game.wait(100);
    }
    // The battle has gone on, so others have been hurt, too.
    const own = shown.mock.calls.filter(([who]) => who === view);
    expect([model.skillPause, view.deityBusy, own.length]).toEqual([false, false, 1]);
  });

  test('holds nobody up where it cannot be shown', () => {
    const view = show();
    const shown = hear(MessageConst.SHOW_DAMAGE_TEXT);
    // This fighter has no god, so the call is passed over. Neither a pause nor a delay may remain,
    // or the battle would stand still.
    tell(view, call, text('-5'));
    expect([battleCtrl().model.skillPause, shown.mock.calls.length]).toEqual([false, 1]);
  });
});

test('texts that rise from one fighter make room for each other', () => {
  const view = show(true);
  tell(view, text('-1'));
  game.wait(50);
  tell(view, text('-2'));
  const [first, second] = screen().floatTextLayer.children;
  // The second text comes 50 ms after the first, too early for it to have left, and is set 30
  // apart from it.
  expect((second?.y ?? 0) - (first?.y ?? 0)).toBe(30);
  game.wait(900);
  // Those that are gone stay for the next ones.
  tell(view, text('-3'), text('-4'));
  // Two new texts and still the same two children: the lines that have faded are used again
  // instead of piling up in the layer.
  expect(screen().floatTextLayer.children).toEqual([first, second]);
});
