/** Plays as somebody new does: follows stories and the hand, fights, and else goes on with the main task. */

import type { GameGlobal } from '#core/GameGlobal';
import { ArtConst } from '#data/const/ArtConst';
import type { DisplayNode, Group } from '#engine';
import type { GamePage } from './GamePage.ts';

declare const Main: { services: typeof GameGlobal };

/** Milliseconds between two taps. */
const HASTE = 1000;
/** Looks that show nothing to do, after which players leave the window. */
const PATIENCE = 3;

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Or until the player has come far enough. */
export async function playOn(game: GamePage, minutes: number, isThere = async () => false): Promise<void> {
  let idle = 0;
  for (let end = Date.now() + minutes * 60_000; Date.now() < end; await game.page.waitForTimeout(HASTE)) {
    if (await isThere()) return;
    const point = await game.page.evaluate(nextTap, ArtConst.GUIDE_HAND);
    idle = point ? 0 : idle + 1;
    if (point) await game.touch(point);
    else if (idle > PATIENCE) await game.page.evaluate(leave);
    // Where the hand asks for words, the tap has opened the page's own input.
    if (await game.page.locator('input:focus').count()) await game.page.keyboard.type('你好');
  }
}

/** Runs in the page, and answers in its pixels; nothing while there is only to look on. */
function nextTap(picture: string): Point | null {
  const { stage, viewer } = Main.services;
  // This player looks before each tap.
  viewer.guard.expect();
  const pointed = (group: Group): Group | undefined => {
    for (const node of group.children) {
      if ('source' in node && node.source === picture) return node.isShown ? group : undefined;
      const found = 'children' in node ? pointed(node as Group) : undefined;
      if (found) return found;
    }
    return undefined;
  };
  const middleOf = (node: DisplayNode | null | undefined): Point | null =>
    node?.isShown ? node.toStage(node.width / 2, node.height / 2) : null;
  /** Of what the hand points at, unless another window lies over it. */
  const underHand = (): Point | null => {
    const hand = pointed(stage);
    const tip = hand?.toStage();
    if (!hand || !tip) return null;
    const isFree = stage
      .nodeAt(tip.x, tip.y)
      ?.lineage()
      .includes(hand.parent as Group);
    return isFree || viewer.topViewId() === 'GUIDE_UTIL_UI' ? tip : null;
  };
  const next = (): Point | null => {
    const top = viewer.topViewId();
    const [battle, story] = [viewer.getView('BATTLE_UI'), viewer.getView('DIALOG')];
    const beside = { x: stage.width / 2, y: stage.height - 80 };
    if (story && top === 'DIALOG') {
      if (story.rewardGrp.visible) return middleOf(story.rewardGrp.claimBtn);
      return story.answerList.visible ? middleOf(story.answerList.cellAt(0)) : beside;
    }
    if (top === 'GET_REWARDS') return beside;
    if (top === 'BATTLE_UI' && battle?.screenMode !== 'idle') return null;
    return underHand() ?? (top === 'BATTLE_UI' ? middleOf(battle?.mainTaskButton) : null);
  };
  const point = next();
  const box = document.querySelector('canvas')?.getBoundingClientRect();
  if (!point || !box) return null;
  const scale = box.width / stage.width;
  return { x: box.left + point.x * scale, y: box.top + point.y * scale };
}

/** Runs in the page: back to the main screen, unless a fight goes on there. */
function leave(): void {
  const { viewer } = Main.services;
  const top = viewer.topViewId();
  if (top && top !== 'BATTLE_UI') viewer.close(top, true);
}
