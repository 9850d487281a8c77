/** The gifts of one kind that are offered to the player. Each is bought, and then taken. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, chargeCtrl } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { ON_PAPER } from '#data/const/colours';
import { endOfGift, isPaidFor, type SpecialGift } from '#game/model/activity/offers/SpecialGiftState';
import { moneyPrice } from '#game/model/common/realMoney';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { HeroAnim } from '../../hero/HeroAnim.ts';

/** A hero comes with its gifts. */
const SUPPORT = 3;
/**
 * The index is the group, so the order matters: group 1 is `HERO_GIFTS`. Being a function, it
 * looks the texts up at each opening and not when the module loads.
 */
const titles = () =>
  (['LIMITED_GIFTS', 'HERO_GIFTS', 'WEAPON_GIFTS', 'FATE_GIFTS'] as const).map(key => getText(key));
/** Of the tabs: how many are in sight, and their width and gap. */
const [IN_SIGHT, WIDTH, GAP] = [4, 72, 10];
const GREEN = ON_PAPER.enough;

const rowOf = (gift: number) => ConfigUtil.getRow('POPUP_GIFT_FIG', gift);

export interface SpecialGiftView extends Skin<'SpecialGiftSkin'> {}
/**
 * `onGiftsChanged` rebuilds the gifts and their tabs, and `refresh` fills the rest for the chosen
 * tab. The chosen gift is found by the index of its tab alone, so both lists must keep the same
 * order.
 */
export class SpecialGiftView extends BaseView {
  override closeOnMask = false;
  private group = 0;
  private gifts: readonly SpecialGift[] = [];
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'SpecialGiftSkin';
    this.figureGrp.addChild(this.figure);
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onChange(this.tabScroller.tabBar, this.refresh, this);
    UIUtil.onTap(this.prevBtn, () => this.turn(-1));
    UIUtil.onTap(this.nextBtn, () => this.turn(1));
    UIUtil.onTap(this.buyBtn, this.buy, this);
    listen(this, { [MessageConst.SPECIAL_GIFT_INFO_CHANGE]: this.onGiftsChanged });
  }

  /** One gift with those of its group, or a group. */
  override onOpen(gift = 0, group = 0): void {
    // The row of the gift decides the group; the second argument counts only when there is no such
    // row.
    this.group = rowOf(gift)?.group ?? group;
    this.titleLbl.text = titles()[this.group] ?? '';
    this.bannerImg.source = `${ArtConst.ACTIVITY_BANNER}special_gift_${this.group}${ArtConst.IMAGE}`;
    // Must come before `onGiftsChanged`: an index left from an earlier opening could lie beyond
    // the new list, and `refresh` would then close the view.
    this.tabScroller.tabBar.selectedIndex = 0;
    this.onGiftsChanged();
    const place = this.gifts.findIndex(({ giftId }) => giftId === gift);
    // Place 0 is already chosen, and -1 means that the gift is not on offer, which leaves the
    // first tab. Since the index is 0 here, turning by `place` ends at `place`.
    if (place > 0) this.turn(place);
  }

  override onExit(): void {
    this.figure.release();
  }

  override tick(): void {
    const { selectedGift } = this;
    if (!selectedGift) return;
    this.timeLbl.elements = [
      { text: Util.formatDuration(endOfGift(selectedGift)), style: { textColor: GREEN } },
      { text: getText('ENDS_AFTER') },
    ];
  }

  private get selectedGift(): SpecialGift | undefined {
    // Undefined when the index lies outside the list, which callers have to check.
    return this.gifts[this.tabScroller.tabBar.selectedIndex];
  }

  private onGiftsChanged(): void {
    this.gifts = activities().specialGifts.filter(({ giftId }) => rowOf(giftId)?.group === this.group);
    const { tabBar } = this.tabScroller;
    tabBar.items = this.gifts.map((_, place) => ({ name: `${place + 1}` }));
    const shown = Math.min(IN_SIGHT, this.gifts.length);
    // 3 gifts give 3 × 72 + 2 × 10 = 236 points. From 4 gifts on the width stays at 4 × 72 + 3 ×
    // 10 = 318, and further tabs are reached by scrolling.
    this.tabScroller.width = shown * WIDTH + (shown - 1) * GAP;
    this.refresh();
  }

  private refresh(): void {
    const { selectedGift, gifts } = this;
    const row = selectedGift && rowOf(selectedGift.giftId);
    // With no gift at the chosen place, as when the last one has gone, there is nothing to show
    // and the view closes.
    if (!selectedGift || !row) {
      this.close();
      return;
    }
    const { tabBar } = this.tabScroller;
    const place = tabBar.selectedIndex;
    setShown(this.prevBtn, place > 0);
    setShown(this.nextBtn, place < gifts.length - 1);
    // Marks the tabs whose gift is paid for and waits to be taken, so it is noticed from any other
    // tab.
    for (const [i, gift] of gifts.entries()) UIUtil.setRedDot(tabBar.cellAt(i), isPaidFor(gift));
    this.nameLbl.text = row.name;
    this.noteLbl.text = row.description ?? '';
    this.worthLbl.text = `${row.worth}%超值`;
    this.countLbl.text = `可购次数：${selectedGift.count}`;
    this.rewardList.items = row.rewards;
    // Products are found by the id of the gift. Without one the button has no price, and a tap on
    // it does nothing unless the gift is already paid for.
    const product = ConfigUtil.getChargeTable()?.[selectedGift.giftId];
    const isBought = isPaidFor(selectedGift);
    setShown(this.newGrp, !isBought && activities().isGiftNew(selectedGift.giftId));
    this.buyBtn.label = isBought ? '领取' : product ? moneyPrice(product) : '';
    UIUtil.setRedDot(this.buyBtn, isBought);
    this.showHero(row.rewards[0]?.[0] ?? 0);
    this.tick();
  }

  private showHero(item: number): void {
    // In this group the first reward's id also serves as the key of the hero's row. Other groups
    // leave `hero` undefined, which hides the figure.
    const hero = this.group === SUPPORT ? ConfigUtil.getRow('HERO', item) : undefined;
    setShown(this.figureGrp, hero);
    if (hero) this.figure.playFigure(hero.model, null, true);
  }

  /**
   * The index is not checked here. The arrows are hidden at the ends, and `onOpen` passes only a
   * place that it has found.
   */
  private turn(steps: number): void {
    const { tabBar } = this.tabScroller;
    tabBar.selectedIndex += steps;
    // Aims two tabs before the chosen one: for index 5 at index 3, so that of the 4 tabs in sight,
    // 3 to 6, the chosen one has neighbours on both sides.
    UIUtil.scrollToIndex(tabBar, tabBar.selectedIndex - 2, 0, GAP);
    this.refresh();
  }

  private buy(): void {
    const { selectedGift } = this;
    if (!selectedGift) return;
    const product = ConfigUtil.getChargeTable()?.[selectedGift.giftId];
    // The same button pays first and takes later. Whether the gift is paid for must be asked
    // first, or a tap meant to take it would start another payment.
    if (isPaidFor(selectedGift)) activityCtrl().buySpecialGift(selectedGift.giftId);
    else if (product) chargeCtrl().pay(product);
  }
}
