/** A friend with whom the player talks. */
import { MessageConst } from '#core/const/MessageConst';
import { chat } from '#core/features';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';

/** The record is the friend's id. */
export interface ChatFriendHeadTab extends Skin<'ChatFriendTabSkin'> {}
/**
 * Holds just an id and looks the friend up again at each drawing, so a changed name or head
 * appears once the row is drawn anew.
 */
export class ChatFriendHeadTab extends ItemRenderer<number> {
  private readonly head: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'ChatFriendTabSkin';
    this.head = new HeadCircleItem(this.headGrp);
    UIUtil.onTap(this.closeBtn, event => {
      // It does not choose the tab that it takes away.
      event.stopPropagation();
      // The tab does not remove itself: ChatFriendView hears this, drops the id from the tabs and
      // chooses another.
      tell(MessageConst.CLOSE_FRIEND_ONE, this.data);
    });
  }

  protected override onData(): void {
    const friend = chat().getFriend(this.data);
    // For an id that is no friend any more the row stays as it was.
    if (!friend) return;
    this.nameLbl.text = friend.name;
    this.head.setHeadFrom(friend.head, friend.figureKind, friend.figureClass, friend.headFrame);
    // The chosen tab gets no dot, since its lines are on the screen.
    this.setUnread(!this.selected && chat().getNewPrivateIds().includes(friend.id));
  }

  setUnread(on: boolean): void {
    UIUtil.setRedDot(this.headGrp, on);
  }
}
