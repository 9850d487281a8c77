/** Begins the next level of the way into the universe; `back` are the windows that come back after it. */

import type { ViewId } from '#core/const/ViewConst';
import { battleCtrl, battles, carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { type Barrier, unless } from '#game/model/common/Barrier';

const { CS_CARBON_FEISHENGBATTLE } = ServerConst.MESSAGE_ID;

/** Only the questions are left. */
export const hasWonAll = (): boolean => carbon().universeLevel >= carbon().universeLevelCount;

/** The heroes who fight for one stage after the other would be called away from it. */
export function barrierToAscend(): Barrier | undefined {
  const model = battles();
  if (hasWonAll()) return undefined;
  return model.barrierToBegin() ?? unless(!model.autoChallenge, model.whyBusy());
}

/** Tells whether it goes on. Whoever has won all levels, and then left the game, is asked the questions. */
export function challengeAscent(back: readonly ViewId[]): boolean {
  if (hasWonAll()) {
    GameGlobal.viewer.open('UNIVERSE_SELECT_ATTR_VIEW');
    return true;
  }
  // The battle screen keeps the bars of the main screen shut while it holds the player.
  return battleCtrl().challengeBy(
    CS_CARBON_FEISHENGBATTLE,
    { id: carbon().universeLevel + 1 },
    { back, opponent: '' },
  );
}
