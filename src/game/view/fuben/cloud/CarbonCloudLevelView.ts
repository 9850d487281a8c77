/** The layers of the cloud dungeon: those that are done can be swept, the next one waits. */
import { MessageConst } from '#core/const/MessageConst';
import { carbon } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ifNew, listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { Gain } from '#game/model/package/gainRoutes';
import { DungeonView } from '#game/view/common/bases/DungeonView';
import { CloudItem } from './CloudItem.ts';
import { buyStamina, showStamina } from './stamina.ts';

export const CLOUD_RULES = 110;
/** Layers that stay in sight before the one that waits, and points: between them, and above the first that is seen. */
const BEFORE = 2;
const [GAP, MARGIN] = [14, 15];

export interface CarbonCloudLevelView extends Skin<'CarbonCloudLevelSkin'> {}
export class CarbonCloudLevelView extends DungeonView {
  constructor() {
    super('CarbonCloudLevelSkin', CLOUD_RULES);
    this.layerList.itemRenderer = CloudItem;
    UIUtil.onTap(this.buyBtn, () => buyStamina());
    keepFresh(this, this.refreshStamina, this.refreshList);
    listen(this, {
      [MessageConst.CARBON_CLOUD_DATA_UPDATE]: ifNew(this.showNext),
      [MessageConst.NORTH_EVENT_REWARD]: this.onCloudRewards,
    });
  }

  override onOpen(): void {
    this.refreshStamina();
    this.refreshList();
    this.showNext();
  }

  private refreshStamina(): void {
    showStamina(this.staminaLbl);
  }

  private refreshList(): void {
    this.layerList.items = Object.keys(ConfigUtil.getTable('NORTHING_DUP_FIG') ?? {}).map(Number);
  }

  private showNext(): void {
    UIUtil.scrollDownTo(this.layerList, Math.max(0, carbon().cloudTopLayer - BEFORE), GAP, MARGIN);
  }

  /** What is found on the way is told there. */
  private onCloudRewards(rewards: readonly Gain[]): void {
    if (!GameGlobal.viewer.getView('FUBEN_WIN')) tell(MessageConst.SHOW_GET_REWARDS, rewards);
  }
}
