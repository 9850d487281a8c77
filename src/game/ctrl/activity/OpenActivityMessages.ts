/** Hears which activities run. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '../../model/ActivityModel.ts';

/**
 * Hands SC_ALL_ACT_STATUS to the model's `setOpenActivities`, with ONLINE_UPDATE as the news for
 * it; it sends no request of its own.
 */
export class OpenActivityMessages extends MessageFamily<ActivityModel> {
  onOpenActivities = this.keep(
    ServerConst.MESSAGE_ID.SC_ALL_ACT_STATUS,
    this.model.setOpenActivities,
    MessageConst.ONLINE_UPDATE,
  );
}
