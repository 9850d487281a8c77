/** The daily dungeons: a row for each kind of material. */

import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { CarbonConst } from '#data/const/CarbonConst';
import type { DisplayNode } from '#engine';
import { DungeonView } from '../common/bases/DungeonView.ts';
import { barrierToSweep } from './barrierToSweep.ts';
import { DailyMaterialItem } from './DailyMaterialItem.ts';

const DAILY_RULES = 221;

export interface CarbonDailyView extends Skin<'CarbonDailySkin'> {}
export class CarbonDailyView extends DungeonView {
  /** What the player has come for; 0 for anything. */
  private sought = 0;

  constructor() {
    super('CarbonDailySkin', DAILY_RULES);
    this.dungeonList.itemRenderer = DailyMaterialItem;
    keepFresh(this, this.refreshList);
  }

  override seek(item: number): void {
    this.sought = item;
  }

  override onOpen(): void {
    this.sought = 0;
    carbonCtrl().requestDailyInfo();
    this.refreshList();
  }

  /**
   * The first dungeon that the player may still go into today, and that has what he has come for; one tap takes all that it gives,
   * where he knows it well.
   */
  override findHandPart(): DisplayNode | null {
    const { dailyInfoA } = carbon();
    const { sought } = this;
    const next = Object.values(CarbonConst.MATERIAL_KIND).findIndex(kind => {
      const { currentDungeonId = 0, timesLeft = 0 } = dailyInfoA[kind] ?? {};
      const rewards = ConfigUtil.getRow('DAILY_FIGHT_FIG', currentDungeonId)?.dungeonRewards ?? [];
      const isMeant = !sought || rewards.some(([item]) => item === sought);
      return timesLeft > 0 && isMeant && carbon().isDailyOpen(kind);
    });
    const cell = this.dungeonList.cellAt(next);
    return cell instanceof DailyMaterialItem ? cell.quickestBtn : null;
  }

  private refreshList(): void {
    this.sweepLbl.text = barrierToSweep('daily')?.text ?? '';
    this.dungeonList.items = Object.values(CarbonConst.MATERIAL_KIND);
  }
}
