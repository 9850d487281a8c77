/** What the power of office is worth. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';

/** Parameters: what one point brings, and the power of all officials together. */
const [WORTH, ALL] = [1959, 1960];

const parameter = (id: number): number =>
  Number(ConfigUtil.getField('SYSTEM_PARAM_FIG', id, 'value', [])[0] ?? 0);

export interface AreanOffcialItemInfoView extends Skin<'OfficialInfoSkin'> {}
export class AreanOffcialItemInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'OfficialInfoSkin';
  }

  override onOpen(power: number): void {
    const share = (power / parameter(ALL)) * 100;
    this.numberLbl.text = `当前官威：${power}`;
    this.textLbl.text = `三界官员共掌天下气运。您的官威占全部官威的${share.toFixed(2)}%，异界入侵期间，每日可分得${power * parameter(WORTH)}仙玉。`;
  }
}
