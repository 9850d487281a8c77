/** All that the player's prayers have brought. */
import { BaseView } from '#core/base/BaseView';
import { activityCtrl } from '#core/features';
import { ask } from '#core/network/ask';
import { setShown } from '#core/utils/ui/setShown';
import { ServerConst } from '#data/const/ServerConst';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';

/**
 * Asks the server at each opening for what the player has won and shows it as a list of icons, or
 * an empty state if there is nothing.
 */
export interface PrayAltarRecordView extends Skin<'PrayAltarRecordSkin'> {}
export class PrayAltarRecordView extends BaseView {
  constructor() {
    super();
    this.skinName = 'PrayAltarRecordSkin';
    this.prizeList.itemRenderer = ItemIconRenderer;
  }

  override onOpen(): void {
    ask(this, {
      send: () => activityCtrl().requestPrayAltarRecords(),
      answer: ServerConst.MESSAGE_ID.SC_PRAY_ALTAR_GET_REWARD_LOG,
      // List and empty state are set together and only here, so until the reply comes both stay as
      // they were.
      done: ({ items }) => {
        this.prizeList.items = items;
        setShown(this.emptyGrp, items.length === 0);
      },
    });
  }
}
