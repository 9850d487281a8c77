/** The hand that shows the way, where the player can see it. It hangs on what it points at. */

import { GameGlobal } from '#core/GameGlobal';
import { ArtConst } from '#data/const/ArtConst';
import { type DisplayNode, Group, Image } from '#engine';

export function fingertip(group: Group = GameGlobal.stage): DisplayNode | undefined {
  for (const node of group.children) {
    if (node instanceof Image && node.source === ArtConst.GUIDE_HAND) return node.isShown ? group : undefined;
    const found = node instanceof Group ? fingertip(node) : undefined;
    if (found) return found;
  }
  return undefined;
}
