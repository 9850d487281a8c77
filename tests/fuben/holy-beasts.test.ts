/** The forbidden land: taming holy beasts, driving off poachers, and what the land's levels bring. */
import { beforeEach, describe, expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { serveVeteran } from '#tests/server/serveVeteran';
import { holyBeasts as messages } from '../../data/messages/fuben/holyBeasts.ts';

const ID = ServerConst.MESSAGE_ID;
const { ShenShou_3: FIGHT } = BattleConst.BATTLE_TYPE;
const [JADE, HERB] = [1001, 202_321];
/** From the yellow edge to the red middle. */
const [YELLOW, RED] = [1, 3];

describe('on the server', async () => {
  const { server, player } = await serveVeteran();

  // The tests in this group share one player and build on each other: the level reached in the
  // first is used by the next two. The last one moves the clock from this Wednesday to a Monday.
  server.switches.clock({ weekday: 3, time: '10:00' });
  const land = () => player.state.holyBeasts;

  test('a beast grows fonder by the colour, and gives its rewards once it is tamed', async () => {
    const beast = { id: 5, progress: 20 };
    // Both values stand shortly before a threshold. Yellow adds 2, which makes 22 and 192. Red
    // then takes the beast from 22 to 30, where it is tamed, and the land comes to level 9 with
    // its exp back at 0.
    Object.assign(land(), { exp: 190, units: [beast, { id: 6, progress: 0 }] });
    await player.send(ID.CS_CARBON_HOLY_TRAIN, { id: beast.id, area: YELLOW });
    expect(await player.next(ID.SC_CARBON_HOLY_INFO_UPDATE)).toMatchObject({
      progress: 22,
      gain: 2,
      exp: 192,
    });

    // Counted before the training that tames the beast, so that the 35 herbs can be told from what
    // the bag held already.
    const herbs = player.state.bag[HERB] ?? 0;
    await player.send(ID.CS_CARBON_HOLY_TRAIN, { id: beast.id, area: RED });
    // The land has risen with it.
    expect(await player.next(ID.SC_CARBON_HOLY_INFO_UPDATE)).toMatchObject({
      progress: 30,
      level: 9,
      exp: 0,
    });
    expect([land().tamed, player.state.bag[HERB]]).toEqual([1, herbs + 35]);

    // The first is tamed already, and the other two name areas just outside the range from 1 to 5.
    for (const refused of [
      { id: beast.id, area: RED },
      { id: 6, area: 0 },
      { id: 6, area: 6 },
    ])
      expect(await player.refusal(ID.CS_CARBON_HOLY_TRAIN, refused)).toBeGreaterThan(0);
  });

  test('boxes and the reward for all beasts are given once', async () => {
    land().tamed = 4;
    // The count is taken from the first pair of item and count. The empty defaults turn an empty
    // answer into undefined, which then fails the comparison below instead of breaking the
    // destructuring.
    const [[, ofBox] = []] = await player.gains(ID.CS_CARBON_HOLY_BOX_REWARD, { boxId: 8 });
    const [[, ofBeasts] = []] = await player.gains(ID.CS_CARBON_HOLY_GET_REWARD, {});
    expect([ofBox, ofBeasts]).toEqual([120, 50]);
    // Box 8 has just been taken, box 10 lies above the land's level of 9, and there is no box 0.
    for (const boxId of [8, 10, 0])
      expect(await player.refusal(ID.CS_CARBON_HOLY_BOX_REWARD, { boxId })).toBeGreaterThan(0);
    expect(await player.refusal(ID.CS_CARBON_HOLY_GET_REWARD, {})).toBeGreaterThan(0);
  });

  test('poachers are fought once at each level, and swept from then on', async () => {
    const sweep = { dupType: FIGHT, id: 0, time: 0, param: 1 };
    expect(await player.refusal(ID.CS_CARBON_SWEEP_DUP, sweep)).toBeGreaterThan(0);
    // The fight's id follows the land's level: at level 9 it is 109. The id 101 belongs to another
    // level and is refused.
    const fight = { type: FIGHT, id: 100 + land().level, bossFlag: 0, autoFlag: 0 };
    expect(await player.refusal(ID.CS_BATTLE_CAMPAIGN, { ...fight, id: 101 })).toBeGreaterThan(0);
    await player.send(ID.CS_BATTLE_CAMPAIGN, fight);
    const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
    // The key from the battle data ties the result to the battle that was begun. Result 0 is a
    // win, and it raises the cleared level to that of the land, which opens the sweep.
    await player.send(ID.CS_BATTLE_END_RESULT, { battleKey, result: 0, round: 1, time: 1 });
    expect((await player.next(ID.SC_BATTLE_RESULT)).result).toBe(0);
    expect(land().cleared).toBe(land().level);
    expect(await player.gains(ID.CS_CARBON_SWEEP_DUP, sweep)).toContainEqual([1005, 130]);
    // The fight and the first sweep have used up the attempts, so here the exact code is checked
    // and not just that there is one.
    expect(await player.refusal(ID.CS_CARBON_SWEEP_DUP, sweep)).toBe(100);
  });

  test('further attempts cost more each time, and other beasts come for jade or with the week', async () => {
    const jade = player.state.bag[JADE] ?? 0;
    for (const times of [0, -1, 99])
      expect(await player.refusal(ID.CS_CARBON_HOLY_BUY_TIMES, { type: 2, times })).toBeGreaterThan(0);
    await player.send(ID.CS_CARBON_HOLY_BUY_TIMES, { type: 2, times: 2 });
    await player.send(ID.CS_CARBON_HOLY_REFRESH, {});
    // This claim is meant to be refused. Its error is waited for because it comes after the
    // answers to the purchase and the refresh, so jade and beasts are read when both are done.
    await player.send(ID.CS_CARBON_HOLY_GET_REWARD, {});
    await player.next(ID.SC_SYS_ERROR);
    // Two attempts cost 40 and then 60, and the refresh costs 100, which makes 200 in all.
    expect(player.state.bag[JADE]).toBe(jade - 40 - 60 - 100);
    expect(land().units.map(({ progress }) => progress)).toEqual([0, 0, 0, 0]);

    // Half-tamed beasts and an unpaid reward are what the new week has to deal with: it replaces
    // the beasts and sends the reward by mail, once.
    for (const unit of land().units) unit.progress = 9;
    land().tamed = 4;
    server.switches.clock({ weekday: 1, time: '00:01' });
    await player.next(ID.SC_CARBON_HOLY_TRAIN_EXIT);
    expect(land().units.map(({ progress }) => progress)).toEqual([0, 0, 0, 0]);
    expect(player.state.mail.all.filter(({ title }) => title === '驯服奖励')).toHaveLength(1);
  });
});

describe('in the windows', () => {
  let game: ReturnType<typeof startPlay>;
  const BEAST = { id: 1, progress: 3 };

  beforeEach(() => {
    game = startPlay({ role: { resource1001: 1000 } });
  });
  // Fields given by a test override these defaults, because they are spread last; blank supplies
  // the remaining ones.
  const tell = (record: Parameters<typeof blank<typeof messages.SC_CARBON_HOLY_DATA>>[1]) =>
    game.reply(
      ID.SC_CARBON_HOLY_DATA,
      blank(messages.SC_CARBON_HOLY_DATA, {
        level: 3,
        bossId: 103,
        trainAreaId: 1,
        trainTimesLeft: 2,
        units: [BEAST],
        ...record,
      }),
    );

  test.each([
    ['reached, and not taken yet', 3, 1, 2, true],
    ['still to be reached', 3, 3, 4, false],
    ['none', 20, 20, 0, false],
  ])('the next box is %s', (_, level, taken, box, isReached) => {
    // Boxes are taken from 1 upwards, so the next is one above the number taken. With one taken at
    // level 3, box 2 is due; with three taken, box 4 is still ahead; with twenty, none is left.
    tell({ level, claimedBoxes: Array.from({ length: taken }, (_, i) => i + 1) });
    const panel = game.open('HOLY_VIEW');
    expect([panel.boxBtn.visible, panel.boxBtn.label]).toEqual([box > 0, box > 0 ? `${box}级` : '']);
    if (box === 0) return;
    game.tap(panel.boxBtn);
    // A box that is due is claimed at once, without a window. One that is not just shows what it
    // will hold, and nothing is sent.
    expect(game.sent(ID.CS_CARBON_HOLY_BOX_REWARD)).toEqual(isReached ? [{ boxId: box }] : []);
    expect(GameGlobal.viewer.getView('CARBON_HOLY_REWARD_UI') !== undefined).toBe(!isReached);
  });

  test('a button that is tapped twice pays once', () => {
    // The cleared level equals the land's level, which allows a sweep, and two attempts are left.
    // A second tap could therefore be paid for, and it is the button that must hold it back.
    tell({ bossClearedLevel: 3, bossTimesLeft: 2, units: [] });
    const panel = game.open('HOLY_VIEW');
    for (let tap = 0; tap < 2; tap++) game.tap(panel.beastsGrp.resetBtn);
    expect(game.sent(ID.CS_CARBON_HOLY_REFRESH)).toHaveLength(1);
    game.tap(panel.tabBar.cellAt(1) as never);
    for (let tap = 0; tap < 2; tap++) game.tap(panel.poachersGrp.sweepBtn);
    expect(game.sent(ID.CS_CARBON_SWEEP_DUP)).toHaveLength(1);
    const changes = [{ id: PlayerConst.PROPERTY.PRO_WEST_FIGHT_TIMES, value: 1 }];
    game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes });
    // The change of this one attribute is enough to renew the label, without the whole record
    // being sent again.
    expect(panel.poachersGrp.fightGrp.leftLbl.text).toBe('1/2');
  });

  /** The areas are 22, 20, 16, 20 and 22 per cent wide; the pointer needs half a second for 528 of 536 points. */
  test.each([
    [50, 1],
    [250, 3],
    [480, 5],
  ])('a pointer stopped after %i ms stands in area %i', (time, area) => {
    tell({});
    const training = game.open('CARBON_HOLY_TRAIN_UI', BEAST.id);
    game.tap(training.startBtn);
    // The first 500 ms pass before the pointer sets off. At an even pace it then covers about 53,
    // 264 and 507 of the 536 points, or 10, 49 and 95 per cent. The areas end at 22, 42, 58, 78
    // and 100 per cent, which gives 1, 3 and 5.
    game.wait(500 + time);
    game.tap(training.stopBtn);
    game.wait(1000);
    expect(game.sent(ID.CS_CARBON_HOLY_TRAIN)).toEqual([{ id: BEAST.id, area }]);
  });

  test('after each answer the player can go on, and a tamed beast gives its rewards as the window closes', () => {
    tell({});
    const training = game.open('CARBON_HOLY_TRAIN_UI', BEAST.id);
    const train = () => {
      game.tap(training.startBtn);
      game.wait(700);
      game.tap(training.stopBtn);
      game.wait(1000);
      // The button stays locked until the server has answered, so a second training cannot start
      // while the first is undecided.
      expect(training.startBtn.enabled).toBe(false);
    };
    train();
    // The error names the request it refuses, by which the window knows that its own training has
    // failed and unlocks the button.
    game.reply(ID.SC_SYS_ERROR, { kind: 1, code: 5, request: ID.CS_CARBON_HOLY_TRAIN, args: [] });
    expect(training.startBtn.enabled).toBe(true);

    const answer = { id: BEAST.id, gain: 4, level: 3, exp: 9 };
    train();
    game.reply(ID.SC_CARBON_HOLY_INFO_UPDATE, { ...answer, progress: 7 });
    game.wait(1500);
    expect([training.startBtn.enabled, training.favourBar.value]).toEqual([true, 7]);

    train();
    const reason = CommonConst.ITEM_SOURCE.SOURCE_WEST_TEAST_REWARD;
    const items = [{ itemId: HERB, count: 20, isExtra: false }];
    // The items arrive before the progress that completes the taming. They are held back so that
    // the rewards do not cover the training window, and are shown once it has closed.
    game.reply(ID.SC_BAG_SHOW_GETTED_ITEMS, { reason, groups: [{ order: 0, items }] });
    expect(GameGlobal.viewer.getView('GET_REWARDS')).toBeUndefined();
    game.reply(ID.SC_CARBON_HOLY_INFO_UPDATE, { ...answer, progress: 20 });
    game.frames();
    // A display object without a stage has been taken off the screen. The window closes by itself
    // here, and still tells the server that the training is over.
    expect(training.stage).toBeNull();
    expect(GameGlobal.viewer.getView('GET_REWARDS')).toBeDefined();
    expect(game.sent(ID.CS_CARBON_HOLY_TRAIN_EXIT)).toHaveLength(1);
  });
});
