/** Something that jade is exchanged for: coins, or a hero who comes once. */
import { miniGames } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import type { Exchange } from '#game/model/miniGame/GrowthState';
import { ItemIconRenderer } from '../common/cells/ItemIconRenderer.ts';
import { pay, purseItem, purseItems } from './purses.ts';

/**
 * A list row that shows one exchange and carries it out. `onData` draws the row from its record; a
 * tap reads the record again, charges the current game and grants the reward only if `pay`
 * succeeds.
 */
export interface MiniGameExchangeItem extends Skin<'MiniGameExchangeRowSkin'> {}
export class MiniGameExchangeItem extends ItemRenderer<Exchange> {
  constructor() {
    super();
    this.skinName = 'MiniGameExchangeRowSkin';
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.exchangeBtn, this.exchange, this);
  }

  protected override onData(): void {
    const { cost, getted, reward } = this.data;
    const [item, count] = reward[0] ?? [0, 0];
    // An id found in the HERO table makes this a hero's row, with name and battle bonus; anything
    // else is named as an item with its count. Only the first reward is looked at for this text.
    const hero = ConfigUtil.getRow('HERO', item);
    this.rewardList.items = purseItems(reward);
    this.rewardLbl.elements = hero
      ? [
          { text: hero.name },
          { text: `\n出战时${miniGames().heroQualityBonusText(item)}`, style: { size: 20, bold: false } },
        ]
      : [
          {
            text: `${ConfigUtil.getField('ITEM', purseItem(item), 'name', '')} ×${Util.formatDecimalUnits(count)}`,
          },
        ];
    // Shows the first cost only, which is also the one that `exchange` charges.
    this.costLbl.text = getted ? '已拥有' : String(cost[0]?.[1] ?? 0);
    UIUtil.setGray(this.exchangeBtn, getted, !getted);
  }

  private exchange(): void {
    const { cost, reward } = this.data;
    if (pay(miniGames().currentGameId, cost[0] ?? [0, 0])) miniGames().addRewards(reward);
  }
}
