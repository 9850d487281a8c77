/** Calls of other players open by themselves, but not where the player's finger is at work. */

import { ViewConst } from '#core/const/ViewConst';
import { battles } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';

const { MINIGAME } = ViewConst.ROLE;

/**
 * Why a window opens: it tells what the player has just reached; it reminds him of what waits; or it has something to sell.
 */
export type Occasion = 'news' | 'reminder' | 'offer';

export class SelfOpening {
  /** They end within a minute, so they may come wherever the player looks on. */
  get mayCall(): boolean {
    const { stage, viewer } = GameGlobal;
    const plays =
      viewer.listViews().some(({ isHandsOn }) => isHandsOn) || viewer.listViews(MINIGAME).length > 0;
    return battles().isIdleBattle && !plays && !stage.touches.isPressed;
  }
}
