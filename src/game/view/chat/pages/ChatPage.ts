/** What a tab of the chat shows: lines below each other, the newest at the end and in sight. */
import { setShown } from '#core/utils/ui/setShown';
import { Component, type List } from '#engine';
import { FollowNewest } from '../../common/parts/FollowNewest.ts';

export interface ChatPage extends Skin<'ChatLinesSkin'> {}
export abstract class ChatPage<Line = unknown> extends Component {
  private readonly follower: FollowNewest;

  /** `empty` says that there are no lines. */
  constructor(cell: List['itemRenderer'], empty: string) {
    super();
    this.skinName = 'ChatLinesSkin';
    this.linesScr.lineList.itemRenderer = cell;
    this.emptyGrp.emptyLbl.text = empty;
    setShown(this.emptyGrp.joinBtn, false);
    this.follower = new FollowNewest(this.linesScr);
  }

  protected abstract get lines(): readonly Line[];

  /** Whenever its tab is chosen. */
  open(): void {
    this.refresh();
  }

  refresh(): void {
    const { lines } = this;
    this.linesScr.lineList.items = lines;
    this.emptyGrp.visible = lines.length === 0;
  }

  scrollToNewest(): void {
    this.follower.showNewest();
  }
}
