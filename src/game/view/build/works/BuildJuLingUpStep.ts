/** The spirit gathering: seven arts that all heroes gain by, and the building whose level they need. */
import { BaseView } from '#core/base/BaseView';
import { PlayRuleConst } from '#core/const/PlayRuleConst';
import { house, houseCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BuildConst } from '#data/const/BuildConst';
import { BuildingHead } from '../BuildingHead.ts';
import { BuildJuLingUpStepItemRendrere } from './BuildJuLingUpStepItemRendrere.ts';

/**
 * Lists the arts of the TECHNOLOGY building above the amount of resource 1022 that the player
 * holds. The list comes from house().dailyHouseList, which may not be there yet: opening then
 * requests it, and refreshSteps, which is also handed to keepFresh, does nothing until it has
 * arrived. The amount held does not depend on the list and is drawn at once.
 */
const { TECHNOLOGY } = BuildConst.BUILD_KIND;

export interface BuildJuLingUpStep extends Skin<'BuildJuLingSkin'> {}
export class BuildJuLingUpStep extends BaseView {
  private readonly head: BuildingHead;

  constructor() {
    super();
    this.skinName = 'BuildJuLingSkin';
    this.head = new BuildingHead(this, this.headGrp, TECHNOLOGY);
    this.list.itemRenderer = BuildJuLingUpStepItemRendrere;
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(PlayRuleConst.TYPE.TECHNOLOGY));
    keepFresh(this, this.refreshSteps, this.refreshCurrency);
  }

  override onOpen(): void {
    this.head.refresh();
    this.refreshCurrency();
    if (house().dailyHouseList) this.refreshSteps();
    else houseCtrl().requestDailyHouseData();
  }

  /** The red dots of the day have been seen. */
  override onExit(): void {
    // If the view is closed before the list has come, the player has seen nothing, and the notice
    // stays unseen.
    if (house().dailyHouseList) player().markBuildNoticeSeen();
  }

  private refreshCurrency(): void {
    this.heldLabel.text = getText('CURRENT_LINGQI', Util.formatDecimalUnits(player().resource1022));
  }

  private refreshSteps(): void {
    const { dailyHouseList } = house();
    if (dailyHouseList) this.list.items = dailyHouseList;
  }
}
