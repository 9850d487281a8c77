/** All guilds of the server by their ranks, for members of one. */
import { BaseView } from '#core/base/BaseView';
import { union } from '#core/features';
import { keepFresh } from '#core/fresh';
import { UnionListItemRenderer } from './UnionListItemRenderer.ts';

/**
 * Shows the guilds in the order that `sortedUnionList` gives; opening and `keepFresh` both go
 * through `refresh`, which replaces the items as a whole instead of changing single rows.
 */
export interface UnionListWin extends Skin<'UnionListSkin'> {}
export class UnionListWin extends BaseView {
  constructor() {
    super();
    this.skinName = 'UnionListSkin';
    this.unionList.itemRenderer = UnionListItemRenderer;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    this.unionList.items = union().sortedUnionList();
  }
}
