/** The trial through which the player ascends to the universe. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Sends the player's challenge and takes in two replies, which arrive through the socket listeners
 * and not as a result of the call. Both handlers write plain fields of the shared model; the state
 * is also announced as IMMORTAL, after it has been stored.
 */
const { CS_CARBON_FEISHENGBATTLE, SC_CARBON_FEISHENGINFO, SC_CARBON_FEISHENGRESULT } = ServerConst.MESSAGE_ID;

export class AscensionMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_CARBON_FEISHENGINFO, this.onUniverseState, this);
    GameGlobal.socket.addListener(SC_CARBON_FEISHENGRESULT, this.onUniverseProgress, this);
  }

  challengeUniverseLevel(id: number): void {
    GameGlobal.socket.send(CS_CARBON_FEISHENGBATTLE, { id });
  }

  onUniverseState({ state }: Reply<'SC_CARBON_FEISHENGINFO'>): void {
    this.model.universeState = state;
    tell(MessageConst.IMMORTAL);
  }

  /**
   * No news goes out from here: the level and `autoNext` lie in the model until something reads
   * them.
   */
  onUniverseProgress({ autoNext, level }: Reply<'SC_CARBON_FEISHENGRESULT'>): void {
    this.model.universeLevel = level;
    this.model.universeAutoNext = autoNext;
  }
}
