/** Lists the features that give an item. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { FeatureId } from '#data/const/SystemConst';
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
