/**
 * New players without money go where the hand points, through the chapters of the first day: nothing is refused to them twice,
 * and nobody asks whether they want to pay.
 */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { type DisplayNode, TextInput } from '#engine';
import { TARGETS, Tab } from '#game/view/main/tabs';
import { fingertip } from '#tests/fingertip';
import { windows } from '#tests/gameWindows';
import { startInWorld } from '#tests/inWorld';

const LAST_CHAPTER = 5;
const MOST_STEPS = 900;
/** Milliseconds in which a fight goes on. */
const FIGHT = 10_000;
/** Steps without a hand after which players look around by themselves. */
const PATIENCE = 4;

const viewAt = (node: DisplayNode | null | undefined) => node?.lineage().find(one => one instanceof BaseView);

type Play = Awaited<ReturnType<typeof startInWorld>>;

/** What lies under the hand, unless another window covers it. */
function handOf({ game }: Play): DisplayNode | undefined {
  const hand = fingertip();
  const place = hand?.toStage();
  const hit = place && game.stage.nodeAt(place.x, place.y);
  const isTutorial = GameGlobal.viewer.topViewId() === 'GUIDE_UTIL_UI';
  return isTutorial || viewAt(hit) === viewAt(hand) ? hand : undefined;
}

/** False while nothing shows what to do. */
function goOn(play: Play): boolean {
  const { game } = play;
  const { viewer } = GameGlobal;
  const [battle, story] = [viewer.getView('BATTLE_UI'), viewer.getView('DIALOG')];
  const top = viewer.topViewId();
  const hand = handOf(play)?.toStage();
  if (top === 'BATTLE_UI' && battle?.screenMode !== 'idle') game.wait(FIGHT);
  else if (story && top === 'DIALOG') {
    if (story.rewardGrp.visible) game.tap(story.rewardGrp.claimBtn);
    else if (story.answerList.visible) game.tap(story.answerList.cellAt(0) as DisplayNode);
    else game.tapAt(375, 1000);
  } else if (top === 'GET_REWARDS') game.tapAt(375, 1250);
  else if (hand) {
    const hit = game.stage.nodeAt(hand.x, hand.y);
    if (hit instanceof TextInput) {
      hit.text = '诸位道友好';
      hit.emit('change');
    } else game.tapAt(hand.x, hand.y);
  } else if (top === 'BATTLE_UI') game.tap(battle?.mainTaskButton as DisplayNode);
  else return false;
  return true;
}

function leave(): void {
  const { viewer } = GameGlobal;
  const top = viewer.topViewId();
  if (TARGETS.some(({ window }) => window === top)) viewer.getView('MAIN_BOTTOM_UI')?.selectTab(Tab.BATTLE);
  else if (top) viewer.close(top, true);
}

test.each([1, 2, 3, 4])('a newcomer of camp %i', async camp => {
  const play = await startInWorld({
    windows,
    frameTime: 250,
    role: world => {
      world.clock.set({ day: 1 });
      // Others have other luck.
      for (let i = 0; i < camp; i++) Math.random();
      return world.createRole({ account: 'new', server: 24, name: '初来乍到', sex: 1, camp, faction: 1 });
    },
  });
  const { game, role, settle } = play;
  const { viewer } = GameGlobal;
  let idle = 0;
  for (let i = 0; i < MOST_STEPS && role.state.tasks.chapter <= LAST_CHAPTER; i++) {
    await settle();
    expect(viewer.topViewId()).not.toBe('CHARGE_WIN');
    expect(viewer.getView('ALERT_UI')?.contentLab.text).not.toBe(getText('NO_JADE_RECHARGE'));
    idle = goOn(play) ? 0 : idle + 1;
    if (idle) game.wait(1000);
    if (idle > PATIENCE) leave();
  }
  const refusals = game.tips().filter(tip => !tip.startsWith('渡劫失败'));
  expect(refusals.filter((tip, i) => refusals.indexOf(tip) < i)).toEqual([]);
  expect(role.state.tasks.chapter).toBeGreaterThanOrEqual(LAST_CHAPTER);
});
