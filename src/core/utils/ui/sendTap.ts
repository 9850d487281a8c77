/** Taps a control in the player's place. */
import type { DisplayNode } from '#engine';

export function sendTap(node: DisplayNode | undefined): void {
  if (!node) return;
  const { x, y } = node.toStage(node.width / 2, node.height / 2);
  node.bubble('tap', { id: 0, stageX: x, stageY: y });
}
