/** Lists the features that give an item. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { FeatureId } from '#data/const/SystemConst';
import { GetItemRenderer } from './GetItemRenderer.ts';

export interface ItemWays {
  readonly id: number;
  readonly name: string;
  readonly quality: number;
  /** Of some items it holds several lists, of which the first counts. */
  readonly getList: readonly FeatureId[] | readonly (readonly FeatureId[])[];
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
    const [first] = getList;
    this.featureList.items = Array.isArray(first) ? first : getList;
  }
}
