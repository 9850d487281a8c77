/** What the next level of the formation building, the garrison or a mine brings and takes; the player starts it here. */

import { BaseView } from '#core/base/BaseView';
import { house, houseCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BuildConst, type BuildKind } from '#data/const/BuildConst';
import { ON_LIGHT } from '#data/const/colours';
import type { ItemCount } from '#data/tables/Tables';
import { onlyTold } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { ownedOfNeeded } from '#game/view/common/cells/amounts';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { buildingRow, isMine } from '#rules/baseBuildings';
import { BuildItem } from './BuildItem.ts';
import { levelEffect } from './levelEffects.ts';

const VALUE = { textColor: ON_LIGHT.enough, bold: true };

export interface BuildUpgradeInfoView extends Skin<'BuildUpgradeInfoSkin'> {}
export class BuildUpgradeInfoView extends BaseView {
  private buildKind = 0;
  private costs: readonly ItemCount[] = [];
  private callback: (() => void) | undefined;
  private buildItem: BuildItem | null = null;

  constructor() {
    super();
    this.skinName = 'BuildUpgradeInfoSkin';
    UIUtil.onTap(this.upgradeButton, this.onUpgradeTap, this);
    keepFresh(this, this.showPrice);
  }

  override onOpen(kind: number, level: number, callback?: () => void): void {
    const current = levelEffect(kind, level);
    const next = levelEffect(kind, level + 1);
    const row = buildingRow(ConfigUtil.getRow, kind, level);
    if (!row?.cost || !current || !next) {
      this.close();
      return;
    }
    this.buildKind = kind;
    this.costs = row.cost;
    this.callback = callback;
    const picture = isMine(kind) ? BuildConst.BUILD_KIND.RES_1 : kind;
    this.buildItem ??= new BuildItem(this.pictureGroup, picture as BuildKind);
    this.titleLbl.text = house().buildingNames[kind] ?? '';
    this.currentLabel.elements = [{ text: `${level}级　` }, { text: current.join('') }];
    this.nextLabel.elements = [{ text: `${level + 1}级　` }, { text: next.join(''), style: VALUE }];
    this.timeLabel.elements = [
      { text: '用时　' },
      { text: Util.formatRemaining(1000 * row.duration), style: VALUE },
    ];
    this.showPrice();
  }

  private showPrice(): void {
    const [cost] = this.costs;
    this.costLabel.elements = cost
      ? [{ text: `${ConfigUtil.getItem(cost[0])?.name ?? ''}　` }, ...ownedOfNeeded(...cost, ON_LIGHT)]
      : [];
    showBarrier(
      this.upgradeButton,
      () => house().barrierToBuild() ?? onlyTold(barrierToSpend(...this.costs)),
    );
  }

  override onExit(): void {
    this.buildItem?.destroy();
    this.buildItem = null;
  }

  private onUpgradeTap(): void {
    const { buildKind, callback } = this;
    this.sendAndClose(() => {
      houseCtrl().upgradeBuilding(buildKind);
      callback?.();
    });
  }
}
