/** Plays as somebody new does: taps where the hand points, closes what has come up, and else goes on with the main task. */
import { ArtConst } from '#core/const/ArtConst';
import type { GameGlobal } from '#core/GameGlobal';
import type { DisplayNode, Group } from '#engine';
import type { GamePage } from './GamePage.ts';

declare const Main: { services: typeof GameGlobal };

/** Milliseconds between two taps. */
const HASTE = 1200;

export async function playOn(game: GamePage, minutes: number): Promise<void> {
  for (let end = Date.now() + minutes * 60_000; Date.now() < end; await game.page.waitForTimeout(HASTE)) {
    const { x, y } = await game.page.evaluate(nextTap, ArtConst.GUIDE_HAND);
    await game.page.touchscreen.tap(x, y);
  }
}

/** Runs in the page, and answers in its pixels. */
function nextTap(picture: string): { x: number; y: number } {
  const { stage, viewer } = Main.services;
  // This player looks before each tap.
  viewer.guard.expect();
  const middleOf = (node: DisplayNode) => node.toStage(node.width / 2, node.height / 2);
  const pointed = (group: Group): DisplayNode | undefined => {
    for (const node of group.children) {
      if ('source' in node && node.source === picture) return node.isShown ? group : undefined;
      const found = 'children' in node ? pointed(node as Group) : undefined;
      if (found) return found;
    }
    return undefined;
  };
  const choices = (node: DisplayNode): DisplayNode[] => {
    const answers = 'itemIndex' in node || node.gameListeners().some(({ type }) => type === 'tap');
    return node.visible ? [...(answers ? [node] : []), ...node.nodes.flatMap(choices)] : [];
  };
  const hand = pointed(stage);
  const tip = hand?.toStage();
  // A story may lie over what it points at.
  const isFree =
    tip &&
    stage
      .nodeAt(tip.x, tip.y)
      ?.lineage()
      .includes(hand?.parent as Group);
  const top = viewer.topViewId();
  const view = top === '' || top === 'BATTLE_UI' ? undefined : viewer.getView(top);
  const open = view ? choices(view) : [];
  // Stories go on with an answer, a reward or a tap anywhere.
  const part = view
    ? (view.find('closeBtn') ?? open[Math.floor(Math.random() * open.length)])
    : viewer.getView('BATTLE_UI')?.mainTaskButton;
  const foot = { x: stage.width / 2, y: stage.height - 10 };
  const point = isFree ? tip : part?.isShown ? middleOf(part) : foot;
  const box = document.querySelector('canvas')?.getBoundingClientRect() ?? { left: 0, top: 0, width: 0 };
  const scale = box.width / stage.width;
  return { x: box.left + point.x * scale, y: box.top + point.y * scale };
}
