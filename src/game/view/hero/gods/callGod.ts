/** Calls a god, who is greeted on arrival. */

import { heroCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { ServerConst } from '#data/const/ServerConst';
import type { Button } from '#engine';
import type { GodsData } from '#game/model/hero/companions/GodsData';

/**
 * Sends the call through ask and, once it is done, opens the greeting with the same god object.
 */
export function callGod(from: Parameters<typeof ask>[0], god: GodsData, button: Button): void {
  ask(from, {
    send: () => heroCtrl().sendGodActivate(god.id),
    answer: ServerConst.MESSAGE_ID.SC_GODS_INFO,
    // Read afresh from the god: 0 while it is absent, 1 when owned, so an arrival shows as a rise.
    grows: () => Number(god.owned),
    button,
    done: () => GameGlobal.viewer.show('HERO_GODS_STAR_SUCCESS_VIEW', god),
  });
}
