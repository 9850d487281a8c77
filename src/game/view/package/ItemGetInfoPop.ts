/** Lists the features that give an item. */
import { BaseView } from '#core/base/BaseView';
import type { FeatureId } from '#core/const/SystemConst';
import { UIUtil } from '#core/utils/UIUtil';
import { GetItemRenderer } from './GetItemRenderer.ts';

export interface ItemWays {
  readonly id: number;
  readonly name: string;
  readonly quality: number;
  readonly getList: readonly FeatureId[];
}

const SUFFIX = '可由以下途径获得';

export interface ItemGetInfoPop extends Skin<'ItemGetInfoSkin'> {}
export class ItemGetInfoPop extends BaseView {
  constructor() {
    super();
    this.skinName = 'ItemGetInfoSkin';
    this.featureList.itemRenderer = GetItemRenderer;
  }

  override onOpen({ getList, name, quality }: ItemWays): void {
    this.nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }, { text: SUFFIX }];
    this.featureList.items = getList;
  }
}
