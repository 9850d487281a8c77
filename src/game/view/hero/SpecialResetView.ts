/** Undoes the awakening of a hero in the line-up. The server says what would come back. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { heroCtrl } from '#core/features';
import { listen } from '#core/news';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { ItemIconRenderer2 } from '#game/view/common/cells/ItemIconRenderer2';
import { awakeningResetPrice } from './awakeningReset.ts';

/**
 * Opening it with a hero puts the price into the question, empties the list and asks the server
 * what the reset returns; the answer fills the list through onReturns. Confirming sends the reset
 * itself and closes the window. The hero kept from onOpen is what confirm works on, so without one
 * the window closes at once.
 */
const QUESTION = '花费 <font color="#a34a0e">{1}仙玉</font> 重置觉醒，并返还以下材料：';

export interface SpecialResetView extends Skin<'SpecialResetSkin'> {}
export class SpecialResetView extends BaseView {
  private hero: FightHeroData | null = null;

  constructor() {
    super();
    this.skinName = 'SpecialResetSkin';
    this.itemsGrp.itemList.itemRenderer = ItemIconRenderer2;
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    for (const button of [this.noBtn, this.closeBtn]) UIUtil.onTap(button, this.onMaskTap, this);
    listen(this, { [MessageConst.HERO_WAKE_RETURN_PREVIEW]: this.onReturns });
  }

  override onOpen(hero?: FightHeroData | null): void {
    this.hero = hero ?? null;
    if (!hero) {
      this.close();
      return;
    }
    // A hero without layers leaves this undefined, no price row matches, and the question shows 0.
    const [reached] = hero.awakeningLayers[0] ?? [];
    const price = awakeningResetPrice(reached) ?? 0;
    this.descLbl.elements = TextUtil.parseRichText(TextUtil.format(QUESTION, price));
    // Emptied before the request, so that the materials of an earlier hero do not stand there
    // until the answer comes.
    this.itemsGrp.itemList.items = [];
    heroCtrl().sendHeroReset(hero.id);
  }

  private onReturns(items: readonly ItemCount[]): void {
    this.itemsGrp.itemList.items = items;
  }

  /** The server checks the price. */
  private confirm(): void {
    const { hero } = this;
    // At stage 0 there is nothing to undo: the tap sends nothing and the window stays open.
    if (hero && hero.heroData.awakeningStage > 0)
      this.sendAndClose(() => heroCtrl().sendAwakeningReset(hero.id));
  }
}
