/** The coming of the devils: waves to withstand, ranks by waves and time, and what was won once more without a fight. */
import { beforeEach, describe, expect, test } from 'vitest';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { coinsIn } from '#tests/records/coinsIn';
import { serveVeteran } from '#tests/server/serveVeteran';
import { stagedInvasion as messages } from '../../data/messages/fuben/stagedInvasion.ts';

const ID = ServerConst.MESSAGE_ID;
const { MoShenJianLin: FIGHT } = BattleConst.BATTLE_TYPE;
const JADE = 1001;
const WAVES = 6;
const NONE_LEFT = 100;

// The player is shared by these tests: the victory on stage 5 in the first is what the second
// collects the reward for.
describe('on the server', async () => {
  const { server, player } = await serveVeteran();

  server.switches.clock({ time: '10:00' });

  test('waves and time are those of the fight, whatever the client reports, and open the next stage', async () => {
    const fight = (id: number) => ({ type: FIGHT, id, bossFlag: 0, autoFlag: 0 });
    // Stage 6 stays shut until stage 5 has been cleared.
    expect(await player.refusal(ID.CS_BATTLE_CAMPAIGN, fight(6))).toBeGreaterThan(0);
    await player.send(ID.CS_BATTLE_CAMPAIGN, fight(5));
    const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
    // The report claims 99 waves within one second. The answer has to show the 6 waves of the
    // stage and a longer time, and the stored run has to match the answer.
    await player.send(ID.CS_BATTLE_END_RESULT, { battleKey, result: 0, round: 99, time: 1 });
    const { extraValues, result } = await player.next(ID.SC_BATTLE_RESULT);
    const [round, time = 0] = extraValues;
    expect([result, round]).toEqual([0, WAVES]);
    expect(time).toBeGreaterThan(1);
    const { cleared, runs } = player.state.stagedInvasion;
    expect([cleared, runs[5]]).toEqual([5, { round, time }]);
  });

  test('the first victory is rewarded once, and a quick clear brings what the best run has', async () => {
    const first = await player.gains(ID.CS_CARBON_INVASION_FIRST, { dupId: 5 });
    expect(first).toContainEqual([JADE, 160]);
    // Stage 5 has been paid out already, stage 6 is not cleared, and 0 is not a stage.
    for (const dupId of [5, 6, 0])
      expect(await player.refusal(ID.CS_CARBON_INVASION_FIRST, { dupId })).toBeGreaterThan(0);

    // Counted after the first reward, so that its 160 jade do not hide the price of the quick
    // clear.
    const jade = player.state.bag[JADE] ?? 0;
    // A best run of 2 waves instead of 6 shows that the rewards follow the run and not the full
    // stage.
    player.state.stagedInvasion.runs[4] = { round: 2, time: 30 };
    const swept = await player.gains(ID.CS_CARBON_INVASION_QUICK, { id: 4 });
    expect(swept).toEqual([
      [1002, coinsIn(player, 48)],
      [1005, 70],
    ]);
    expect(player.state.bag[JADE]).toBe(jade - 10);
    expect(await player.refusal(ID.CS_CARBON_INVASION_QUICK, { id: 9 })).toBeGreaterThan(0);
  });

  test('attempts are bought one by one at rising prices, up to those of a day', async () => {
    // The exact code is checked here, so a refusal for some other reason does not pass.
    for (const buyNum of [0, -1, 3])
      expect(await player.refusal(ID.CS_BUY_MYZZ_TIME, { buyNum })).toBe(NONE_LEFT);
    const jade = player.state.bag[JADE] ?? 0;
    await player.send(ID.CS_BUY_MYZZ_TIME, { buyNum: 2 });
    await player.gains(ID.CS_CARBON_INVASION_QUICK, { id: 4 });
    // Both attempts cost 50 each and the quick clear after them 10, which makes 110 in all.
    expect(player.state.bag[JADE]).toBe(jade - 50 - 50 - 10);
  });
});

describe('in the windows', () => {
  let game: ReturnType<typeof startPlay>;
  beforeEach(() => {
    game = startPlay({ role: { resource1001: 1000 } });
  });

  /** So many stages are open. */
  const tell = (open: number, times = { timesLeft: 3, timesBought: 0 }) =>
    game.reply(ID.SC_CARBON_INVASION_DATA, {
      ...times,
      levels: Array.from({ length: 10 }, (_, i) => ({
        id: i + 1,
        isClose: i >= open,
        isQuick: true,
        firstRewardState: 0,
      })),
    });
  // A best run over all six waves; the fields that do not matter here are filled in by blank().
  const tellBest = (id: number, time: number) =>
    game.reply(ID.SC_CARBON_INVASION_RANK_MY, {
      records: [
        { id, runs: [blank(messages.SC_CARBON_INVASION_RANK_MY.records[0].runs[0], { round: 6, time })] },
      ],
    });
  const alert = () => GameGlobal.viewer.getView('ALERT_UI');

  test('a stage that has opened is chosen, unless the one behind was open before', () => {
    // With three stages open the panel chooses the third, the furthest one.
    tell(3);
    const panel = game.open('INVASION_PANEL');
    expect(panel.nameLbl.text).toBe('赤壁');
    game.tap(panel.challengeBtn);
    // After the fight on stage 3 the fourth has opened, so the choice moves on to it.
    tell(4);
    expect(panel.nameLbl.text).toBe('雷泽');
    game.tap(panel.tabScroller.tabList.cellAt(1) as never);
    expect(panel.nameLbl.text).toBe('寒渊');
    // Stage 2 is fought again, but stage 3 behind it was open before. The data that follows the
    // fight leaves the choice on stage 2.
    game.tap(panel.challengeBtn);
    tell(4);
    expect(panel.nameLbl.text).toBe('寒渊');
    // The choice is kept for one message after a fight. This second one comes without a fight, and
    // the furthest open stage is chosen again.
    tell(4);
    expect(panel.nameLbl.text).toBe('雷泽');
    expect(game.sent(ID.CS_BATTLE_CAMPAIGN).map(({ id }) => id)).toEqual([3, 2]);
  });

  // 125 seconds are 2 * 60 + 5 and are shown with minutes; 45 are less than a minute, so the
  // minutes are left out.
  test.each([
    [125, '用时2分5秒'],
    [45, '用时45秒'],
  ])('before a quick clear the player reads of a best run of %i seconds', (time, text) => {
    tell(3);
    tellBest(3, time);
    const panel = game.open('INVASION_PANEL');
    game.tap(panel.sweepGrp.sweepBtn);
    expect(alert()?.contentLab.text).toContain(text);
    const confirmBtn = alert()?.confirmBtn;
    if (confirmBtn) game.tap(confirmBtn);
    expect(game.sent(ID.CS_CARBON_INVASION_QUICK)).toEqual([{ id: 3 }]);
  });

  test('each further attempt of a day has its own price', () => {
    // Two attempts have been bought, so the window offers the third, at 100 jade. One attempt left
    // keeps the player below the limit of three, where buying is refused.
    tell(3, { timesLeft: 1, timesBought: 2 });
    game.tap(game.open('INVASION_PANEL').timesGrp.addBtn);
    expect(GameGlobal.viewer.getView('COMMON_BUY_2_UI')?.costList.items).toEqual([[1001, 100]]);
  });

  // The numbers are attempts left and attempts bought. Three left are the most one can have, and
  // five bought are the most for a day; the last case has one left, so that there is room and the
  // day's limit alone decides.
  test.each([
    ['no attempt is left to fight', 0, 0, 'challengeBtn', '今日次数已用完'],
    ['there is no room for more attempts', 3, 0, 'addBtn', '剩余次数已满，无需购买'],
    ['no more are for sale', 1, 5, 'addBtn', '今日购买次数已用完'],
  ] as const)('%s', (_, timesLeft, timesBought, button, tip) => {
    tell(3, { timesLeft, timesBought });
    const panel = game.open('INVASION_PANEL');
    game.tap(button === 'addBtn' ? panel.timesGrp.addBtn : panel.challengeBtn);
    expect(game.tips()).toEqual([tip]);
  });
});
