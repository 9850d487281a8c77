/** The tree of prayers: while it stands, its state is asked for again and again. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { session } from '#core/session';
import { ServerConst } from '#data/const/ServerConst';
import { clock } from '#engine';
import type { ActivityModel } from '#game/model/ActivityModel';
import type { ActivityCtrl } from '../../ActivityCtrl.ts';

const { CS_GET_PRAY_TREE_REWARD, CS_PRAY_TREE_INFO, CS_PRAY_TREE_SEND, SC_PRAY_TREE_INFO } =
  ServerConst.MESSAGE_ID;
/** Milliseconds. */
const PAUSE = 90_000;

export class PrayTreeMessages extends MessageFamily<ActivityModel> {
  onPrayTree = this.keep(SC_PRAY_TREE_INFO, this.model.setPrayTree, MessageConst.PRAY_TREE_INFO_UPDATE);

  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.messager.addListener(MessageConst.PRAY_TREE_INFO_UPDATE, this.schedulePrayTreeRefresh, this);
  }

  requestPrayTree(): void {
    GameGlobal.socket.send(CS_PRAY_TREE_INFO, {});
  }

  prayTreeAction(): void {
    GameGlobal.socket.send(CS_PRAY_TREE_SEND, {});
  }

  /** `step` is a row of the tree's rewards. */
  claimPrayTreeStep(step: number): void {
    GameGlobal.socket.send(CS_GET_PRAY_TREE_REWARD, { stepId: step });
  }

  /** The answer tells news again, and so it goes on. */
  private schedulePrayTreeRefresh(): void {
    const { model } = this;
    clock.cancel(model.prayTreeRefreshTimer);
    model.prayTreeRefreshTimer = 0;
    if (model.isPrayTreeUp() && carbon().hasAnyDungeonNotice())
      model.prayTreeRefreshTimer = session.after(PAUSE, () => this.requestPrayTree());
  }
}
