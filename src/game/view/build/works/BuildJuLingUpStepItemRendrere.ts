/** An art of the spirit gathering with its next step. */

import { house, houseCtrl, player } from '#core/features';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BuildConst } from '#data/const/BuildConst';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import { ItemRenderer } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { rowAt } from '#game/model/package/rowAt';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { attrsOf } from '#rules/growth/attrValues';

/**
 * Draws one art with its present and next values, and lets the player buy the next step. The list
 * hands it only a type and a level; everything else is looked up in the study table from these
 * two. onData puts the cell in one of three states: open to upgrade, waiting for a building level,
 * or finished. A tap sends the request through ask, and its completion marks the day's notice as
 * seen.
 */
export interface BuildJuLingUpStepItemRendrere extends Skin<'BuildJuLingStepSkin'> {}
export class BuildJuLingUpStepItemRendrere extends ItemRenderer<{ type: number; level: number }> {
  constructor() {
    super();
    this.skinName = 'BuildJuLingStepSkin';
    this.upgradeGroup.costList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.upgradeGroup.stepButton, this.onStepTap, this);
  }

  private get row() {
    return this.rowAfter(0);
  }

  /**
   * An offset from the present level: at level 4, 0 gives the row of level 4 and 1 that of level
   * 5. The cost of a step stands in the row of the level it starts from.
   */
  private rowAfter(steps: number) {
    return rowAt('DONGFU_JULINGCHI_STUDY_FIG', this.data.type, this.data.level + steps);
  }

  protected override onData(): void {
    const { row } = this;
    if (!row) return;
    const { level, type } = this.data;
    const { costList, stepButton } = this.upgradeGroup;
    const next = this.rowAfter(1);
    // A row without a cost is the last one: maxMark then takes the place of the upgrade group and
    // of the hint.
    const hasNext = row.cost !== undefined;
    const isOpen = house().levelOf(BuildConst.BUILD_KIND.TECHNOLOGY) >= row.buildingLevel;
    this.titleLabel.text = house().spiritStepNames[type] ?? '';
    this.rowNameLabel.text = row.name;
    this.levelLabel.text = `${level}级`;
    UIUtil.showQuality(this.rowNameLabel, row.quality);
    const [[attr] = []] = row.attrs;
    this.icon.source = attr ? UIUtil.attrIconPath(attr) : '';
    this.valueLabel.elements = Util.attrSteps(
      attrsOf(row.attrs),
      next && attrsOf(next.attrs),
      ON_PAPER.enough,
    );
    this.upgradeGroup.visible = hasNext && isOpen;
    // If the row asks for building level 5 and the building is at 3, the upgrade group is hidden
    // and this reads 聚灵阵5级.
    this.infoLabel.text = hasNext && !isOpen ? `聚灵阵${row.buildingLevel}级` : '';
    this.maxMark.visible = !hasNext;
    costList.items = row.cost ?? [];
    showBarrier(stepButton, () => this.barrier);
    const canPay = hasNext && isOpen && !this.barrier;
    UIUtil.setRedDot(stepButton, canPay && !player().isBuildNoticeSeen());
  }

  /**
   * A row without a cost gives a price of 0 and so no barrier. That is why onData and onStepTap
   * test for the cost themselves.
   */
  private get barrier(): Barrier | undefined {
    const [[, price] = [0, 0]] = this.row?.cost ?? [];
    return unless(player().resource1022 >= price, getText('LACK_LINGQI'));
  }

  private onStepTap(): void {
    if (!this.row?.cost) return;
    ask(this, {
      send: () => houseCtrl().upgradeSpiritStep(this.data.type),
      answer: ServerConst.MESSAGE_ID.SC_JULINGCHI_UPSTEP,
      button: this.upgradeGroup.stepButton,
      done: () => {
        // The flag is not kept by art: once one step is taken, the other cells show no red dot
        // either when they are next drawn.
        player().markBuildNoticeSeen();
        UIUtil.celebrate(this.icon);
      },
    });
  }
}
