/** The sky arena. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';

/**
 * Stores the sky arena's information in the model, tells of challenge results and sends the
 * requests for new opponents, attempts and fights. Fights go through the battle controller, the
 * rest to the socket.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

export class SkyArenaMessages extends MessageFamily<ArenaModel> {
  onSkyArenaInfo = this.keep(ID.SC_ARENA_PANELINFO, this.model.setSkyArenaInfo, M.ARENA_PANELINFO);

  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    // A plain listener is enough, since the notice leaves nothing to store.
    socket.addListener(ID.SC_ARENA_CHALLENGERESULT, this.onSkyArenaNotice, this);
  }

  requestSkyArenaRefresh(): void {
    GameGlobal.socket.send(ID.CS_ARENA_REFRESHLIST, {});
  }

  /** Tells whether it was sent. */
  requestSkyArenaChallenge(id: number, name?: string): boolean {
    const back = ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'ARENA_SKY_VIEW'] as const;
    // The result is handed back unchanged, and the model is not touched, unlike in the classic
    // arena. Without a name `opponent` is left out altogether.
    return battleCtrl().challengeBy(ID.CS_ARENA_CHALLENGE, { id }, { back, ...(name && { opponent: name }) });
  }

  requestSkyArenaBuyTimes(times: number): void {
    GameGlobal.socket.send(ID.CS_ARENA_BUYTIMES, { times });
  }

  /** The rank itself comes with the information. */
  onSkyArenaNotice(): void {
    // The reply's content is not passed on, so a listener that needs figures has to read them from
    // what `onSkyArenaInfo` stored.
    tell(M.ARENA_CHALLENGERESULT);
  }
}
