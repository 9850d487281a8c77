/** The tree of prayers: while it stands, its state is asked for again and again. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { clock } from '#engine';
import type { ActivityModel } from '../../model/ActivityModel.ts';
import type { ActivityCtrl } from '../ActivityCtrl.ts';

const { CS_PRAY_TREE_INFO } = ServerConst.MESSAGE_ID;
/** Milliseconds. */
const PAUSE = 90_000;

export class PrayTreeMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.messager.addListener(MessageConst.PRAY_TREE_INFO_UPDATE, this.schedulePrayTreeRefresh, this);
  }

  requestPrayTree(): void {
    GameGlobal.socket.send(CS_PRAY_TREE_INFO, {});
  }

  /** The answer tells news again, and so it goes on. */
  private schedulePrayTreeRefresh(): void {
    const { model } = this;
    clock.cancel(model.prayTreeRefreshTimer);
    model.prayTreeRefreshTimer = 0;
    const stands = Util.remainingMs(model.prayTree?.endTime ?? 0) > 0;
    if (stands && carbon().hasAnyDungeonNotice())
      model.prayTreeRefreshTimer = clock.after(PAUSE, () => this.requestPrayTree());
  }
}
