/** Whoever follows the hand or a dot comes first to what has been won, or is free. */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { battleCtrl, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { dotsIn, isDot } from '#core/utils/ui/redDot';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { battle } from '#data/messages/main/battle';
import { Button, type TabBar } from '#engine';
import { barrierToTask } from '#game/ctrl/jump/barrierToTask';
import { ActivityHub } from '#game/view/activities/ActivityHub';
import type { PanelTab, PanelTabs } from '#game/view/common/parts/PanelTabs';
import { startPlay } from '#tests/bench/play';
import { seenBelow } from '#tests/players/below';
import { DotWalk } from '#tests/players/DotWalk';
import { fingertip } from '#tests/players/fingertip';
import { startOnDay } from '#tests/players/newcomer';
import { blank } from '#tests/records/blank';
import { DEED } from '../../data/tables/activity/Deeds.ts';

/**
 * Plays the client and checks where its pointers lead: the task button, the hand and the red dots.
 * Two tests start a bare play and feed it replies or a made-up window; the last starts a whole day
 * and walks from dot to dot. Each gathers what it saw into one list and compares it at the end, so
 * a failure shows the whole course.
 */
const { SC_GET_GUAJI_INFO, SC_TASK_DATA } = ServerConst.MESSAGE_ID;
const { TASK_COUNT, TASK_STATE } = ActivityConst;

test('a finished task is paid in its turn, although nobody could do it any more today', () => {
  const game = startPlay();
  // Takes the key of the first row whose counts fit; a kind without a row gives NaN.
  const taskOf = (kind: number) =>
    Number(Object.entries(ConfigUtil.getTable('TASK_FIG') ?? {}).find(([, row]) => row.counts === kind)?.[0]);
  const [journeys, later] = [taskOf(TASK_COUNT.JOURNEYS), taskOf(TASK_COUNT.LEVEL)];
  game.reply(SC_GET_GUAJI_INFO, { ...blank(battle.SC_GET_GUAJI_INFO), quickIdleUsed: 4 });
  // Only the state of the middle task changes between calls, so any difference in the result comes
  // from it.
  const shownWhen = (taskState: number) => {
    const mainTasks = [
      { taskId: 1, taskState: TASK_STATE.TASK_NEXT, taskProgress: 0 },
      { taskId: journeys, taskState, taskProgress: 1 },
      { taskId: later, taskState: TASK_STATE.TASK_NEXT, taskProgress: 0 },
    ];
    game.reply(SC_TASK_DATA, { tasks: [], mainTasks });
    const screen = GameGlobal.viewer.getView('BATTLE_UI');
    // The button is refreshed by hand, so that the current task is chosen from the list just told.
    screen?.refreshTaskButton();
    return screen?.currentMainTask?.taskId;
  };
  // The barrier must exist, or passing the task over would prove nothing.
  expect(barrierToTask(journeys)).toBeDefined();
  // Unfinished, the barred task is skipped for the later one; finished, it is shown although its
  // barrier remains.
  expect([TASK_STATE.TASK_NEXT, TASK_STATE.TASK_COMPLETE].map(shownWhen)).toEqual([later, journeys]);
});

test('on the way out of a window the hand takes the prize along', () => {
  // The buttons are found by name and lie apart, one from 0 to 50 and the other from 100 to 150,
  // so a tap meets just one of them.
  class Prize extends BaseView {
    readonly claimBtn = this.addChild(new Button());
    constructor() {
      super();
      Object.assign(this.claimBtn, { name: 'claimBtn', label: '领取', width: 100, height: 50 });
      this.addChild(Object.assign(new Button(), { name: 'closeBtn', y: 100, width: 50, height: 50 }));
    }
  }
  const game = startPlay({ windows: { GUAJI_INFO_VIEW: Prize } });
  const { viewer } = GameGlobal;
  const prize = viewer.open('GUAJI_INFO_VIEW') as unknown as Prize;
  // Hidden before the hand sets out, so at first there is nothing to point at but the way out.
  prize.claimBtn.visible = false;
  jumpCtrl().queueMainSteps();
  const pointed = () => {
    game.wait(2000);
    return fingertip()?.parent?.name;
  };
  const before = pointed();
  // What a payment has brought is told by a window above.
  viewer.open('ALERT_UI', '');
  // The button appears while the alert lies above, so the hand has to choose anew once the alert
  // is gone.
  prize.claimBtn.visible = true;
  viewer.close('ALERT_UI', true);
  const won = pointed();
  // The prize vanishes with the tap, which leaves the way out as the next target.
  prize.claimBtn.once('tap', () => prize.claimBtn.removeFromParent());
  game.tap(prize.claimBtn);
  expect([before, won, pointed()]).toEqual(['closeBtn', 'claimBtn', 'closeBtn']);
});

test.each([
  ['a newcomer on the fourth day', 4, 100, 3],
  ['the veteran', 0, 0, 2],
])('hubs open for %s on a tab where something waits', async (_, day, stage, weekday) => {
  const world = await startOnDay(day, stage);
  world.switches.clock({ weekday });
  // Some only have something for whoever has spent jade.
  world.role.state.deeds[DEED.SPEND_JADE] = 1_000_000;
  battleCtrl().requestIdleInfo();
  const walk = new DotWalk(world);
  await walk.closeTo('');
  const { viewer } = GameGlobal;
  const strip = viewer.getView('BATTLE_UI')?.activityButtonLayer;
  // Gathered before the walk, as dots may go out on the way. Without a strip the list is empty,
  // and the check of hubs at the end fails.
  const buttons = strip
    ? dotsIn(strip).flatMap(({ parent }) => (parent instanceof Button ? parent : []))
    : [];
  const [hubs, wrong]: [string[], string[]] = [[], []];
  for (const button of buttons) {
    await walk.tap(button);
    await walk.answer();
    const hub = viewer.getView(viewer.topViewId() as never) as unknown;
    if (hub instanceof ActivityHub) {
      const { tabs, tabScroller } = hub as unknown as {
        tabs: PanelTabs;
        tabScroller: { tabBar: TabBar<PanelTab> };
      };
      // Read before any select, for this is the tab that the hub chose by itself.
      const chosen = tabs.current;
      const other = tabScroller.tabBar.items.find(tab => tab !== chosen && tab.hasRedDot?.());
      hubs.push(button.name);
      // Some show no dot on the tab that is chosen.
      if (other && !chosen?.hasRedDot?.()) tabs.select(other.key);
      // The till opens with its prices.
      const isTill = button.name === 'vipBtn';
      // The dot is asked for again after another tab was selected: a tab that hides its dot only
      // while chosen shows it now and is not blamed.
      if (other && !chosen?.hasRedDot?.() && !isTill) wrong.push(`${button.name} opens ${chosen?.name}`);
      // Behind each mark another one shows what to do.
      for (const { hasRedDot, key, name } of tabScroller.tabBar.items) {
        if (!hasRedDot?.()) continue;
        tabs.select(key);
        await world.settle();
        // A look may put the dot out, so it is asked once more after settling; only a dot that
        // stays needs a mark within the panel.
        if (hasRedDot() && tabs.panel && !seenBelow(tabs.panel).some(isDot))
          wrong.push(`${name} of ${button.name} shows no mark`);
      }
    }
    await walk.closeTo('');
  }
  // Without any hub the loop would find no faults either.
  expect(hubs).not.toEqual([]);
  expect(wrong).toEqual([]);
});
