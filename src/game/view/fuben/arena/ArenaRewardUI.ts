/** What the places of the arena are worth, in the rows of other contests. */
import { CommonRewardItem } from '../../common/cells/CommonRewardItem.ts';
import { NewArenaRewardView } from './NewArenaRewardView.ts';

export class ArenaRewardUI extends NewArenaRewardView {
  constructor() {
    super();
    this.rankList.itemRenderer = CommonRewardItem;
  }
}
