/** A workshop's way to its next level: a term of study is bought, and what it will be able to make is shown. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { house, houseCtrl } from '#core/features';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ON_LIGHT } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { Button } from '#engine';
import type { ShugeInfoData } from '#game/model/build/ShugeInfoData';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { finishTerm, showTerm, workshopName } from './workshopTerm.ts';

/**
 * One window serves whichever workshop it is opened for. `onOpen` keeps just the type, and the
 * `workshop` getter looks the model up anew for each tick, tap and refresh, so none of them works
 * on a stale object. `refreshFromModel` fills the labels and then swaps two groups: the terms on
 * offer while the workshop is idle, the running term while it is busy. `buy` sends a request and
 * touches no label; the screen follows when UPDATE_SHUGE_INFO is heard.
 */
const VALUE = { textColor: ON_LIGHT.enough };

export interface BuildWorkshopUpgradeView extends Skin<'BuildWorkshopUpgradeSkin'> {}
export class BuildWorkshopUpgradeView extends BaseView {
  /** From 1. */
  private number = 0;

  constructor() {
    super();
    this.skinName = 'BuildWorkshopUpgradeSkin';
    this.nextList.itemRenderer = ItemIconRenderer;
    this.termGrp.costList.itemRenderer = CostItem2Renderer;
    for (const [i, part] of this.terms.entries()) {
      part.costList.itemRenderer = CostItem3Renderer;
      UIUtil.onTap(part.buyBtn, () => this.buy(i + 1, part.buyBtn));
      // No workshop is chosen yet while the constructor runs, so the cost is looked up inside the
      // function and not here.
      keepBarrier(part.buyBtn, () => barrierToSpend(this.workshop?.termOf(i + 1)?.cost));
    }
    UIUtil.onTap(this.termGrp.finishBtn, () => finishTerm(this.workshop));
    listen(this, { [MessageConst.UPDATE_SHUGE_INFO]: this.refreshFromModel });
  }

  private get terms() {
    // The order carries meaning: index + 1 is the kind of term that is shown, priced and bought,
    // so the short group has to stay first.
    return [this.buyGrp.shortGrp, this.buyGrp.longGrp];
  }

  private get workshop(): ShugeInfoData | undefined {
    return house().workshopByType(this.number);
  }

  override onOpen(workshop?: ShugeInfoData): void {
    this.number = workshop?.type ?? 0;
    this.refreshFromModel();
  }

  /** Nobody is led to pay for what comes by itself. */
  override findHandPart(): null | undefined {
    return this.workshop?.isBusy ? null : undefined;
  }

  override tick(): void {
    showTerm(this.termGrp, this.workshop);
  }

  private refreshFromModel(): void {
    const { workshop } = this;
    // A level gained while the window is open can end up here too: at the top there is no next
    // level to show.
    if (!workshop || workshop.isMax) {
      this.close();
      return;
    }
    const { exp, isBusy, level, neededExp, products, type } = workshop;
    this.titleLbl.text = `${workshopName(type)}潜修`;
    this.infoLbl.elements = [
      { text: `${workshopName(type)}　` },
      { text: `${level}级`, style: VALUE },
      { text: '　经验　' },
      { text: `${exp}/${neededExp}`, style: VALUE },
    ];
    // At level 3 this keeps the products whose row says exactly 4; those of level 5 wait for their
    // turn.
    const next = products.filter(([, row]) => row.level === level + 1);
    this.nextList.items = next.map(([, { productId }]) => [productId, 0]);
    this.emptyLbl.visible = next.length === 0;
    for (const [i, part] of this.terms.entries()) {
      const term = workshop.termOf(i + 1);
      part.infoLbl.text = term ? `经验+${term.exp}　${Util.formatRemaining(1000 * term.seconds)}` : '';
      part.costList.items = term ? [term.cost] : [];
    }
    setShown(this.buyGrp, !isBusy);
    // Called here as well as in `tick`, so that time and price are right at once and not a tick
    // later.
    showTerm(this.termGrp, workshop);
    setShown(this.termGrp, isBusy);
  }

  private buy(termKind: number, button: Button): void {
    ask(this, {
      send: () => houseCtrl().buyWorkshopTerm(this.number, termKind),
      answer: ServerConst.MESSAGE_ID.SC_SHUGELIST,
      button,
    });
  }
}
