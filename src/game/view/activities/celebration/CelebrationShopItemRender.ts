/** A level of the shop, and what it sells. */
import { activities } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import type { CelebrationLevel } from '#game/model/activity/events/CelebrationState';
import { CelebrationShopRewardRender } from './CelebrationShopRewardRender.ts';

/**
 * Draws one level of the shop as a head with its name and the goods below it. In onData the step
 * serves both as the name and as the key by which the goods are fetched. A closed level has its
 * head greyed, but its goods are listed all the same.
 */
const [OPEN, LOCKED] = [0xffffff, 0xfe9f66];
/** Beyond them, levels are written in digits. */
const NAMED = 15;

/**
 * Level 15 still goes through numeralText, while 16 is written as 16.
 */
export const levelName = (level: number): string => `${level > NAMED ? level : Util.numeralText(level)}级`;

export interface CelebrationShopItemRender extends Skin<'GoodsTierSkin'> {}
export class CelebrationShopItemRender extends ItemRenderer<CelebrationLevel> {
  constructor() {
    super();
    this.skinName = 'GoodsTierSkin';
    this.goodsList.itemRenderer = CelebrationShopRewardRender;
  }

  protected override onData(): void {
    const { isOpen, step } = this.data;
    const { nameLbl } = this.headGrp;
    nameLbl.text = levelName(step);
    nameLbl.color = isOpen ? OPEN : LOCKED;
    UIUtil.setGray(this.headGrp, !isOpen);
    this.goodsList.items = activities().getCelebrationShopRows(step);
  }
}
