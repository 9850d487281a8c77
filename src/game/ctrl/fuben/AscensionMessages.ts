/** The trial through which the player ascends to the universe. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { battleCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { CarbonModel } from '../../model/CarbonModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { CarbonCtrl } from '../CarbonCtrl.ts';

/**
 * Carries the requests of the trial to the server and writes the answers into four fields of the
 * carbon model. The challenge goes through battleCtrl, since it leads to a battle, while the
 * answers to questions and the final step go straight to the socket. Two replies set one field
 * each through keep. The result of a challenge sets two fields and so has its own listener.
 */
const {
  CS_CARBON_FEISHENGATTRS,
  CS_CARBON_FEISHENGBATTLE,
  CS_CARBON_FEISHENGIMMORTAL,
  SC_CARBON_FEISHENGATTRSRESULT,
  SC_CARBON_FEISHENGINFO,
  SC_CARBON_FEISHENGRESULT,
} = ServerConst.MESSAGE_ID;

export class AscensionMessages extends MessageFamily<CarbonModel> {
  /**
   * Field initialisers run as soon as super returns, before the rest of the constructor, so keep
   * must already work by then. The arrow function looks up this.model only when it is called.
   */
  onUniverseState = this.keep(
    SC_CARBON_FEISHENGINFO,
    ({ state }) => (this.model.universeState = state),
    MessageConst.IMMORTAL,
  );
  onUniverseAttrStep = this.keep(
    SC_CARBON_FEISHENGATTRSRESULT,
    ({ step }) => (this.model.universeAttrStep = step),
    MessageConst.IMMORTAL_ATTRS_RESULT,
  );

  constructor(ctrl: CarbonCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(SC_CARBON_FEISHENGRESULT, this.onUniverseProgress, this);
  }

  challengeUniverseLevel(id: number, opponent?: string): void {
    // Without an opponent the option is passed as undefined.
    battleCtrl().followBy(CS_CARBON_FEISHENGBATTLE, { id }, { back: 'CARBON_WIN', opponent });
  }

  /** Answers the question of a step. */
  selectUniverseAttr(id: number, attr: number): void {
    GameGlobal.socket.send(CS_CARBON_FEISHENGATTRS, { id, attr });
  }

  finishUniverseAttrs(): void {
    GameGlobal.socket.send(CS_CARBON_FEISHENGIMMORTAL, {});
  }

  onUniverseProgress({ autoNext, level }: Reply<'SC_CARBON_FEISHENGRESULT'>): void {
    // Both fields are set before the news, so a listener reads a level and an autoNext that came
    // in the same reply.
    this.model.universeLevel = level;
    this.model.universeAutoNext = autoNext;
    tell(MessageConst.IMMORTAL_RESULT);
  }
}
