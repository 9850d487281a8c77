/** Hears which activities run. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#core/const/ServerConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import type { ActivityModel } from '../../model/ActivityModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ActivityCtrl } from '../ActivityCtrl.ts';

export class OpenActivityMessages extends MessageFamily<ActivityModel> {
  constructor(ctrl: ActivityCtrl) {
    super(ctrl);
    GameGlobal.socket.addListener(ServerConst.MESSAGE_ID.SC_ALL_ACT_STATUS, this.onOpenActivities, this);
  }

  onOpenActivities(reply: Reply<'SC_ALL_ACT_STATUS'>): void {
    this.model.setOpenActivities(reply);
    tell(MessageConst.ONLINE_UPDATE);
    tell(MessageConst.ACT_SHOW_HIDE);
  }
}
