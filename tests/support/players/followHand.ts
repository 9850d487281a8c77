/** Players who go where the hand points, and what they may bring along. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { type DisplayNode, TextInput } from '#engine';
import { TARGETS, Tab } from '#game/scene/tabs';
import { newPiece } from '../../../server/shop/BagChange.ts';
import type { startInWorld } from '../bench/inWorld.ts';
import { fingertip } from './fingertip.ts';

export type Play = Awaited<ReturnType<typeof startInWorld>>;

/** Wherever that is. */
export const GONE_WITH_A_TAP: readonly unknown[] = [
  'GET_REWARDS',
  'RECRUIT_GET_HERO_CARD_UI',
  'RECRUIT_HERO_FULL',
];
/** Milliseconds in which a fight goes on. */
const FIGHT = 10_000;

const viewAt = (node: DisplayNode | null | undefined) => node?.lineage().find(one => one instanceof BaseView);

/** What lies under the hand, unless another window covers it. */
export function handOf({ game }: Play): DisplayNode | undefined {
  const hand = fingertip();
  const place = hand?.toStage();
  const hit = place && game.stage.nodeAt(place.x, place.y);
  const isTutorial = GameGlobal.viewer.topViewId() === 'GUIDE_UTIL_UI';
  return isTutorial || viewAt(hit) === viewAt(hand) ? hand : undefined;
}

/** False while nothing shows what to do. */
export function goOn(play: Play): boolean {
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
  } else if (GONE_WITH_A_TAP.includes(top)) game.tapAt(375, 1250);
  else if (hand) {
    const hit = game.stage.nodeAt(hand.x, hand.y);
    if (hit instanceof TextInput) {
      hit.text = '诸位道友好';
      hit.emit('change');
    } else game.tapAt(hand.x, hand.y);
  } else if (top === 'BATTLE_UI' && battle?.mainTaskButton.visible) game.tap(battle.mainTaskButton);
  else return false;
  return true;
}

/** Where nothing shows the way, players look around by themselves. */
export function leave(): void {
  const { viewer } = GameGlobal;
  const top = viewer.topViewId();
  if (TARGETS.some(({ window }) => window === top)) viewer.getView('MAIN_BOTTOM_UI')?.selectTab(Tab.BATTLE);
  else if (top) viewer.close(top, true);
}

interface Way {
  readonly steps: number;
  /** Looks without a hand after which the player gives up. */
  readonly patience: number;
  readonly isThere: () => boolean;
  /** Takes what was tapped. */
  readonly way: string[];
}

export async function followHand(play: Play, { isThere, patience, steps, way }: Way): Promise<void> {
  const { game, settle } = play;
  let idle = 0;
  for (let i = 0; i < steps && idle < patience; i++) {
    await settle();
    if (isThere()) return;
    // On the road, the heroes fight until the boss shows himself.
    for (let look = 0; look < 4 && GameGlobal.viewer.topViewId() === 'BATTLE_UI' && !handOf(play); look++)
      await settle();
    way.push(`${GameGlobal.viewer.topViewId()}:${handOf(play)?.parent?.name ?? '-'}`);
    idle = goOn(play) ? 0 : idle + 1;
    if (idle) game.wait(1000);
  }
}

const FIRST_PIECE = 10_000_001;
export const COMPANIONS = [55_021, 55_006, 55_013, 55_019, 55_005];
const SLOTS = [1, 2, 3, 4];
const SWORD = 300_031;

/** On each hero so many pieces that have grown as far as the heroes. */
export const dressed = (level: number) => ({
  worn: Object.fromEntries(
    [0, ...COMPANIONS].flatMap((_, i) =>
      SLOTS.map(slot => {
        const piece = newPiece(SWORD + slot - 1, FIRST_PIECE + 10 * i + slot);
        return [100 * (i + 1) + slot, { ...piece, info: { ...piece.info, level } }];
      }),
    ),
  ),
});
