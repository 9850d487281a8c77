/** The daily dungeons: a row for each kind of material. */

import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { CarbonConst } from '#data/const/CarbonConst';
import type { DisplayNode } from '#engine';
import { DungeonView } from '../common/bases/DungeonView.ts';
import { barrierToSweep } from './barrierToSweep.ts';
import { DailyMaterialItem } from './DailyMaterialItem.ts';

const RULES = 221;

export interface CarbonDailyView extends Skin<'CarbonDailySkin'> {}
export class CarbonDailyView extends DungeonView {
  constructor() {
    super('CarbonDailySkin', RULES);
    this.dungeonList.itemRenderer = DailyMaterialItem;
    keepFresh(this, this.refreshList);
  }

  override onOpen(): void {
    carbonCtrl().requestDailyInfo();
    this.refreshList();
  }

  /** The first dungeon that the player may still go into today; one tap takes all that it gives, where he knows it well. */
  override findHandPart(): DisplayNode | null {
    const { dailyInfoA } = carbon();
    const next = Object.values(CarbonConst.MATERIAL_KIND).findIndex(
      kind => (dailyInfoA[kind]?.timesLeft ?? 0) > 0 && carbon().isDailyOpen(kind),
    );
    const cell = this.dungeonList.cellAt(next);
    return cell instanceof DailyMaterialItem ? cell.quickestBtn : null;
  }

  private refreshList(): void {
    this.sweepLbl.text = barrierToSweep('daily')?.text ?? '';
    this.dungeonList.items = Object.values(CarbonConst.MATERIAL_KIND);
  }
}
