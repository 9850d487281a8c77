/** Fights that follow one another by themselves disturb nobody who does something else, and make way for what he begins. */
import { expect, test } from 'vitest';
import { battles, carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { MINUTE, SECOND } from '#data/const/time';
import type { DisplayNode } from '#engine';
import { Tab } from '#game/scene/tabs';
import type { DailyMaterialItem } from '#game/view/fuben/DailyMaterialItem';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { startOnDay } from '#tests/players/newcomer';

const { CaiLiao, Campaign, LINEUP_TOWER, Tower } = BattleConst.BATTLE_TYPE;
const { CS_BATTLE_CAMPAIGN } = ServerConst.MESSAGE_ID;

type Play = Awaited<ReturnType<typeof startInWorld>>;

/** Milliseconds in which each series comes to its next fight. */
const NEXT_FIGHT = 20_000;

async function waitFor({ game, settle }: Play, isThere: () => boolean, longest = NEXT_FIGHT): Promise<void> {
  for (let waited = 0; waited < longest && !isThere(); waited += 200) {
    game.wait(200);
    await settle();
  }
}

/** Whatever greets the player. */
function closeAll(): void {
  const { viewer } = GameGlobal;
  for (let top = viewer.topViewId(); top && top !== 'BATTLE_UI'; top = viewer.topViewId())
    viewer.close(top, true);
}

const SERIES: readonly (readonly [type: number, begin: (play: Play) => void, runs: () => boolean])[] = [
  [
    Campaign,
    ({ game }) => game.tap(GameGlobal.viewer.getView('BATTLE_UI')?.autoChallengeCheck as DisplayNode),
    () => battles().autoChallenge,
  ],
  [
    Tower,
    ({ game }) => game.tap(GameGlobal.viewer.open('TOWER_VIEW')?.autoGrp.autoBox as DisplayNode),
    () => battles().towerAutoContinue,
  ],
  [
    LINEUP_TOWER,
    ({ game }) => game.tap(GameGlobal.viewer.open('LINEUP_TOWER_VIEW')?.autoGrp.autoBox as DisplayNode),
    () => carbon().lineupAutoChallenge,
  ],
];

test.each([0, 700].flatMap(delay => SERIES.map(([type, ...series]) => [type, delay, ...series] as const)))(
  'series of type %i on a line of %i ms',
  async (type, delay, begin, runs) => {
    const play = await startInWorld({ windows, delay, holes: delay > 0 });
    const { game, settle } = play;
    const { viewer } = GameGlobal;
    closeAll();
    begin(play);
    viewer.getView('MAIN_BOTTOM_UI')?.selectTab(Tab.ABODE);
    await waitFor(play, () => battles().isSeriesFight);
    expect([runs(), battles().battleType]).toEqual([true, type]);

    // Its results cover nothing.
    const shown = new Set<string | undefined>();
    await waitFor(
      play,
      () => {
        // The day's gift comes by itself.
        viewer.close('SIGN_VIEW', true);
        shown.add(viewer.topViewId());
        return battles().isIdleBattle;
      },
      120_000,
    );
    expect([...shown]).toEqual(['BUILD_VIEW']);

    // While the next one goes on, the player fights elsewhere.
    await waitFor(play, () => !battles().isIdleBattle);
    expect(battles().battleType).toBe(type);
    const dungeon = viewer.open('CARBON_DAILY')?.dungeonList.cellAt(0) as DailyMaterialItem;
    game.tap(dungeon.challengeBtn);
    await settle();
    expect([runs(), battles().battleType, battles().isSeriesFight]).toEqual([false, CaiLiao, false]);
  },
);

test('the guild battle suspends the challenges of bosses, and afterwards they go on', async () => {
  const play = await startInWorld({ windows });
  closeAll();
  play.game.tap(GameGlobal.viewer.getView('BATTLE_UI')?.autoChallengeCheck as DisplayNode);
  play.switches.clock({ time: '21:00' });
  await play.settle();
  expect(play.game.tips()).toContain('仙盟争霸期间，关卡自动挑战暂停，结束后继续');
  expect(battles().autoChallenge).toBe(false);
  play.switches.clock({ time: '21:30' });
  await play.settle();
  closeAll();
  await waitFor(play, () => battles().isSeriesFight && battles().battleType === Campaign, 60_000);
  expect([battles().autoChallenge, battles().isSeriesFight]).toEqual([true, true]);
});

test('heroes who lose on the way meet the next ones when the road brings them', async () => {
  const { game, settle } = await startOnDay(1, 60);
  closeAll();
  battles().autoChallenge = true;
  for (let passed = 0; passed < 2 * MINUTE; passed += 2 * SECOND) {
    game.wait(2 * SECOND);
    await settle();
    closeAll();
  }
  const fights = game.sent(CS_BATTLE_CAMPAIGN).length;
  expect([battles().autoChallenge, fights > 5, fights < 12]).toEqual([true, true, true]);
});
