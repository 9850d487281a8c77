/** The sky arena. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';

const ID = ServerConst.MESSAGE_ID;

export class SkyArenaMessages extends MessageFamily<ArenaModel> {
  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_ARENA_PANELINFO, this.onSkyArenaInfo, this);
    socket.addListener(ID.SC_ARENA_CHALLENGERESULT, this.onSkyArenaNotice, this);
  }

  requestSkyArenaRefresh(): void {
    GameGlobal.socket.send(ID.CS_ARENA_REFRESHLIST, {});
  }

  /** Tells whether it was sent. */
  requestSkyArenaChallenge(id: number, name: string): boolean {
    const back = ['CARBON_WIN', 'ARENA_MAIN_VIEW', 'ARENA_SKY_VIEW'] as const;
    return battleCtrl().challengeBy(ID.CS_ARENA_CHALLENGE, { id }, { back, opponent: name });
  }

  requestSkyArenaBuyTimes(times: number): void {
    GameGlobal.socket.send(ID.CS_ARENA_BUYTIMES, { times });
  }

  onSkyArenaInfo(info: Reply<'SC_ARENA_PANELINFO'>): void {
    this.model.setSkyArenaInfo(info);
    tell(MessageConst.ARENA_PANELINFO);
  }

  /** The rank itself comes with the information. */
  onSkyArenaNotice(): void {
    tell(MessageConst.ARENA_CHALLENGERESULT);
  }
}
