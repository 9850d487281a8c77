/** What the power of office is worth. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';

/** Parameters: what one point brings, and the power of all officials together. */
const [WORTH, ALL] = [1959, 1960] as const;

export interface AreanOffcialItemInfoView extends Skin<'OfficialInfoSkin'> {}
export class AreanOffcialItemInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'OfficialInfoSkin';
  }

  override onOpen(power: number): void {
    const share = (power / ConfigUtil.getParam(ALL, 0)) * 100;
    this.numberLbl.text = `当前官威：${power}`;
    this.textLbl.text = `三界官员共掌天下气运。你的官威占全部官威的${share.toFixed(2)}%，每次异界入侵平息后，可分得${power * ConfigUtil.getParam(WORTH, 0)}仙玉。`;
  }
}
