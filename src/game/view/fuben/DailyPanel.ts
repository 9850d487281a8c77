/** The daily dungeons inside of another window. */
import { MessageConst } from '#core/const/MessageConst';
import { carbonCtrl } from '#core/features';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { CarbonConst } from '#data/const/CarbonConst';
import { Component } from '#engine';
import { barrierToSweep } from './barrierToSweep.ts';
import { DAILY_RULES } from './CarbonDailyView.ts';
import { DailyMaterialItem } from './DailyMaterialItem.ts';

/** Points from which the rows come, and milliseconds between them. */
const [FROM, STEP] = [720, 80];

export interface DailyPanel extends Skin<'CarbonDailySkin'> {}
export class DailyPanel extends Component {
  constructor() {
    super();
    this.skinName = 'CarbonDailySkin';
    this.dungeonList.itemRenderer = DailyMaterialItem;
    this.sweepLbl.text = barrierToSweep('daily')?.text ?? '';
    setShown(this.closeBtn, false);
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(DAILY_RULES, this.titleLbl.text));
    listen(this, { [MessageConst.DAILY_DUP_DATA_CHANGE]: this.build });
    this.on('added', () => carbonCtrl().requestDailyInfo());
  }

  /** Once: from then on the rows look after themselves. */
  private build(): void {
    const { dungeonList: list } = this;
    const isNew = list.items.length === 0;
    list.items = Object.values(CarbonConst.MATERIAL_KIND);
    if (isNew) UIUtil.slideIn(list, { fromX: FROM, step: STEP });
  }
}
