/** An exchange: what is given, and what comes for it. */
import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { type Group, type Image, ItemRenderer, type RichLabel } from '#engine';
import { type Barrier, isFree, unless } from '#game/model/common/Barrier';
import type { HeroPick } from '#game/model/hero/RosterState';
import { ownedOf } from '#game/view/common/cells/amounts';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { type BondExchangeEntry, entryOf, THINGS } from './bondTrades.ts';

/**
 * Shows one exchange as a cost and a gain, lets the player change which hero is given, and opens
 * the dialog whose callback sends the request. The type decides what a tap on the cost does: for
 * THINGS it shows the item, for the others it opens the choice of heroes. A picked hero rewrites
 * the entry, and a later tap on the exchange button works from the new values.
 */
const SHORT = { textColor: 0xee3f3f };
/** What the server calls an exchange. */
const EXCHANGE = 6;
/** What the exchange dialog is told that it takes. */
const TAKES = { HEROES: 1, THINGS: 2 } as const;

type Slot = Group & { readonly frameImg: Image; readonly iconImg: Image; readonly countLbl: RichLabel };

export interface BoundExchangeItem extends Skin<'BoundExchangeItemSkin'> {}
export class BoundExchangeItem extends ItemRenderer<BondExchangeEntry> {
  constructor() {
    super();
    this.skinName = 'BoundExchangeItemSkin';
    UIUtil.onTap(this.costGrp, this.onCostTap, this);
    UIUtil.onTap(this.gainGrp, () => Util.showItemInfo(this.data.itemData2[0]));
    UIUtil.onTap(this.switchBtn, this.switchHero, this);
    UIUtil.onTap(this.exchangeBtn, this.exchange, this);
  }

  protected override onData(): void {
    const { itemData1, itemData2, type } = this.data;
    const [item, needed] = itemData1;
    const owned = ownedOf(item);
    const takesHero = type !== THINGS;
    drawItem(this.costGrp, item);
    drawItem(this.gainGrp, itemData2[0]);
    // Spreading false adds no properties, so the style is present only while the stock falls
    // short: 3/5 gets it, 5/5 does not.
    this.costGrp.countLbl.elements = [
      { text: `${owned}/${needed}`, ...(owned < needed && { style: SHORT }) },
    ];
    this.gainGrp.countLbl.text = String(itemData2[1]);
    this.switchBtn.visible = takesHero;
    showBarrier(this.exchangeBtn, () => this.barrier);
    // A hero of whom none is owned gives way to the empty picture, while things keep their icon
    // even at 0. This condition and the next are exact opposites, so one of the two images is
    // visible at a time.
    this.costGrp.emptyImg.visible = takesHero && owned <= 0;
    this.costGrp.iconImg.visible = !takesHero || owned > 0;
  }

  private onCostTap(): void {
    if (this.data.type === THINGS) Util.showItemInfo(this.data.itemData1[0]);
    else this.switchHero();
  }

  private get candidates(): HeroPick[] {
    return heroes().getExchangeCandidates(this.data.otherList, '选择');
  }

  /**
   * Things pass without a look at the heroes; other types need at least one candidate. The
   * exchange button and switchHero share this rule, so the choice is not opened when there is
   * nobody to choose.
   */
  private get barrier(): Barrier | undefined {
    return unless(this.data.type === THINGS || this.candidates.length > 0, '没有可以兑换的英雄');
  }

  private switchHero(): void {
    if (isFree(this.barrier))
      GameGlobal.viewer.open('HERO_SELECT_SCROLLER', this.candidates, this.onPicked, this);
  }

  private onPicked({ data }: HeroPick): void {
    const { otherList } = this.data;
    // A hero is matched to a trade by the first item of its cost. If several rows ask for the same
    // hero, the last one wins; if none does, the entry stays as it is.
    const trade = otherList.findLast(({ cost }) => cost[0]?.[0] === data.configId);
    // The panel keeps the entry, and with it the player's choice.
    if (trade) this.data = Object.assign(this.data, entryOf(trade, otherList));
  }

  private exchange(): void {
    // Read before the dialog opens, so its callback sends the configId of this moment even if the
    // entry is rewritten in the meantime.
    const { configId, itemData1, itemData2, type } = this.data;
    const takes = type === THINGS ? TAKES.THINGS : TAKES.HEROES;
    GameGlobal.viewer.open(
      'COMMON_EXCHANGE_VIEW',
      itemData2,
      itemData1,
      takes,
      getText('BOND_EXCHANGE'),
      null,
      (count: number) => heroCtrl().sendBondExchange(EXCHANGE, configId, count),
    );
  }
}

function drawItem({ frameImg, iconImg }: Slot, id: number): void {
  const item = ConfigUtil.getItem(id);
  frameImg.source = UIUtil.qualityValue4(item?.quality);
  iconImg.source = UIUtil.itemIconPath(item?.icon);
}
