/** All levels of the main building, and what each allows. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { MainPreviewItemRender } from './MainPreviewItemRender.ts';

export interface BuildMainPreviewUI extends Skin<'BuildMainPreviewSkin'> {}
export class BuildMainPreviewUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'BuildMainPreviewSkin';
    this.list.itemRenderer = MainPreviewItemRender;
  }

  override onOpen(): void {
    this.list.items = Object.values(ConfigUtil.getTable('DONGFU_RENMAI_FIG') ?? {});
  }
}
