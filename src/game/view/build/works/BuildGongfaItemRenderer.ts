/** A technique: what it gives, and the two ways to make it stronger: levels, and copies of its book. */

import { house, houseCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BuildConst } from '#data/const/BuildConst';
import { ON_LIGHT, ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import { type Button, ItemRenderer } from '#engine';
import { barrierToStudy, canLearn } from '#game/model/build/barrierToLearn';
import type { GongfaDetailData } from '#game/model/build/GongfaDetailData';
import { barrierToStep } from '#game/model/common/barrierToSpend';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { mostCopies } from '#rules/conditions/techniques';
import { attrsOf } from '#rules/growth/attrValues';

/**
 * Draws one technique and offers the two ways to raise it. Both buttons end in grow, which sends
 * the request and celebrates on the icon when it is done. A level-up is sent at once, while
 * studying a book first asks the player to confirm. The two requests are answered by different
 * messages, so each tap hands grow the id it has to wait for.
 */
const { SC_DONGFU_DATA, SC_GONGFA_UPSTEP } = ServerConst.MESSAGE_ID;

const COUNT = { textColor: ON_PAPER.soft, size: 22 };

export interface BuildGongfaItemRenderer extends Skin<'BuildGongfaItemSkin'> {}
export class BuildGongfaItemRenderer extends ItemRenderer<GongfaDetailData> {
  constructor() {
    super();
    this.skinName = 'BuildGongfaItemSkin';
    this.upgradeGroup.costList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.upgradeGroup.upgradeButton, this.onLevelUpTap, this);
    UIUtil.onTap(this.useButton, this.onUseTap, this);
    UIUtil.onTap(this.icon, () => Util.showItemInfo(this.data.itemId, true));
  }

  protected override onData(): void {
    const { attrs, count, itemId, level, nextAttrs, row } = this.data;
    const item = ConfigUtil.getItem(itemId);
    // Without its item or its table row there is nothing to draw, and the cell keeps what it
    // showed before.
    if (!item || !row) return;
    this.icon.frameImg.source = UIUtil.qualityFrame(item.quality);
    this.icon.iconImg.source = UIUtil.itemIconPath(item.icon);
    const most = mostCopies(house().levelOf(BuildConst.BUILD_KIND.ACADEMY));
    // A technique at level 12 with 3 of 10 copies studied reads as its name, 12级 and 研习3/10本. The
    // last part is left out while no copy has been studied. The upper number follows from the
    // hall's level.
    this.titleLabel.elements = [
      { text: item.name, style: UIUtil.qualityStyle(item.quality) },
      { text: `　${level}级` },
      ...(count > 0 ? [{ text: `　研习${count}/${most}本`, style: COUNT }] : []),
    ];
    const next = nextAttrs && attrsOf(nextAttrs);
    this.attrLabel.elements = Util.attrSteps(attrsOf(attrs), next, ON_LIGHT.enough);
    const canGrow = canLearn(this.data);
    // The group is hidden in two cases. If the technique cannot be learnt yet, infoLabel names the
    // hall level it needs; if the row has no upgradeCost, there is no further level to buy and
    // infoLabel stays empty.
    this.upgradeGroup.visible = canGrow && row.upgradeCost !== undefined;
    this.upgradeGroup.costList.items = row.upgradeCost?.slice(0, 1) ?? [];
    showBarrier(this.upgradeGroup.upgradeButton, () => barrierToStep(row.upgradeCost));
    this.infoLabel.text = canGrow ? '' : `功法阁${row.needLevel}级`;
    // Shown only while the player holds a copy. Whether that copy may be studied is a separate
    // question, which barrierToStudy answers.
    this.useButton.visible = items().getItemCount(itemId) > 0;
    showBarrier(this.useButton, () => barrierToStudy(this.data));
  }

  private onLevelUpTap(): void {
    const { itemId, type } = this.data;
    this.grow(SC_GONGFA_UPSTEP, this.upgradeGroup.upgradeButton, () =>
      houseCtrl().levelUpTechnique(type, itemId),
    );
  }

  private onUseTap(): void {
    // Read before the question opens: the cell may be given another technique while the question
    // stands, and the request has to name the one that the player was asked about.
    const { itemId, type } = this.data;
    const { viewer } = GameGlobal;
    const question = getText('GONGFA_BREAK_TIPS', ConfigUtil.getItem(itemId)?.name ?? '');
    viewer.open('ALERT_UI', question, () =>
      this.grow(SC_DONGFU_DATA, this.useButton, () => houseCtrl().useTechniqueItem(type, itemId)),
    );
  }

  private grow(
    answer: typeof SC_DONGFU_DATA | typeof SC_GONGFA_UPSTEP,
    button: Button,
    send: () => void,
  ): void {
    ask(this, { send, answer, button, done: () => UIUtil.celebrate(this.icon) });
  }
}
