/** Shows how far a building has come, in its own window, and lets it grow; on a part that is made of `BuildingHead`. */

import { house } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_DARK } from '#data/const/colours';
import type { DisplayNode } from '#engine';
import { barrierToWork } from '#game/model/build/barrierToBuild';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { upgradeWaits } from './baseNotices.ts';
import { levelEffect } from './levelEffects.ts';
import { openSpeedUp, startUpgrade } from './upgradePath.ts';
import { countWork } from './workshop/countWork.ts';

/**
 * Ties one kind of building to one skin part. The constructor wires the two buttons and hands
 * `refresh` to `keepFresh`; `refresh` then looks the building up in the house model by its kind
 * and rewrites the part from what it finds. The building itself is not stored here, so a tap
 * passes on the kind and a redraw starts from the model's current state.
 */
const NEXT = { textColor: ON_DARK.enough };

export class BuildingHead {
  private readonly part: Skin<'BuildGongfaSkin'>['headGrp'];
  private readonly kind: number;

  constructor(owner: DisplayNode, part: BuildingHead['part'], kind: number) {
    this.part = part;
    this.kind = kind;
    part.costList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(part.upgradeButton, () => startUpgrade(kind));
    UIUtil.onTap(part.speedButton, () => openSpeedUp(kind));
    keepFresh(owner, () => this.refresh());
  }

  /**
   * While the model has no building of this kind, the part keeps what it showed before.
   */
  refresh(): void {
    const building = house().findBuildingByType(this.kind);
    if (!building) return;
    const { costList, effectLabel, levelLabel, maxLabel, speedButton, timeLabel, upgradeButton } = this.part;
    const { isMax, isUpgrading, level, row } = building;
    levelLabel.text = `${house().buildingNames[this.kind]}　${level}级`;
    const current = levelEffect(this.kind, level);
    const next = levelEffect(this.kind, level + 1);
    // The next level is told when its second entry differs from the current one. If both are
    // equal, or `levelEffect` gives nothing for `level + 1`, the current effect stands alone.
    effectLabel.elements = [
      { text: current?.join('') ?? '' },
      // Not every level brings something.
      ...(next && next[1] !== current?.[1] ? [{ text: '　下一级' }, { text: next[1], style: NEXT }] : []),
    ];
    maxLabel.visible = isMax;
    speedButton.visible = timeLabel.visible = isUpgrading;
    // Price and button give way to the timer during work, and to `maxLabel` at the top level.
    upgradeButton.visible = costList.visible = !isMax && !isUpgrading;
    costList.items = row?.cost ?? [];
    showBarrier(upgradeButton, () => barrierToWork(building));
    UIUtil.setRedDot(upgradeButton, upgradeWaits(this.kind));
    if (isUpgrading) countWork(timeLabel, building, { text: getText('UPGRADING') });
  }
}
