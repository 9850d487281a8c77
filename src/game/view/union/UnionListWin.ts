/** All guilds of the server by their ranks, for members of one. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { union } from '#core/features';
import { listen } from '#core/news';
import { UnionListItemRenderer } from './UnionListItemRenderer.ts';

export interface UnionListWin extends Skin<'UnionListSkin'> {}
export class UnionListWin extends BaseView {
  constructor() {
    super();
    this.skinName = 'UnionListSkin';
    this.unionList.itemRenderer = UnionListItemRenderer;
    listen(this, { [MessageConst.UNION_LIST_INFO_CHANGE]: this.refresh });
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const unions = union().sortedUnionList();
    for (const [i, data] of unions.entries()) data.rank = i + 1;
    this.unionList.items = unions;
  }
}
