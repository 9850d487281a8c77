/** The trial through which the player ascends to the universe. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

const { SC_CARBON_FEISHENGINFO } = ServerConst.MESSAGE_ID;

export class AscensionMessages extends MessageFamily<CarbonModel> {
  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_CARBON_FEISHENGINFO, this.onUniverseState, this);
  }

  onUniverseState({ state }: Reply<'SC_CARBON_FEISHENGINFO'>): void {
    this.model.universeState = state;
    tell(MessageConst.IMMORTAL);
  }
}
