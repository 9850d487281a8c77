/** Hears how limited offers stand. What it keeps is read outside this code. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ActivityModel } from '#game/model/ActivityModel';

/**
 * Only takes messages in and sends none. The state of the groups has news of its own, while the
 * entries, whether as a set or one at a time, reach the model without any being named here.
 */
const { SC_LIMITEXCHANGE_GROUP, SC_TREASURE_INFO, SC_TREASURE_UPDATEINFO } = ServerConst.MESSAGE_ID;

export class LimitGiftMessages extends MessageFamily<ActivityModel> {
  onLimitGiftState = this.keep(
    SC_LIMITEXCHANGE_GROUP,
    this.model.setLimitGiftState,
    MessageConst.LIMIT_GROUP_CHANGE,
  );
  onEntriesById = this.keep(SC_TREASURE_INFO, this.model.setEntriesById);
  onEntryById = this.keep(SC_TREASURE_UPDATEINFO, this.model.updateEntryById);
}
