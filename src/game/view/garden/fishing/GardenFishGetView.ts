/** What has just been caught. It is sold or kept: there is no third way. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { garden, gardenCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { GardenConst } from '#data/const/GardenConst';
import { tween } from '#engine';
import type { BowlFish, CatalogueEntry } from '#game/model/GardenModel';
import { type Catch, compareCatch } from './catches.ts';
import { attrsOnPaper, fishPicture, fishPrice, fishRow, showFacts } from './fishFacts.ts';

/** Rarer fish are sold only after a question. */
const RARE = 6;
const GLOW = { most: 1.6, time: 1000 };
const { FISHING_ACT } = GardenConst;

/** The one that would be missed least. */
function weakestOf(fish: readonly BowlFish[]): BowlFish | undefined {
  // Fish are compared by one attribute, the first that the first fish lists. This is a fair
  // measure because the caller passes fish of a single id. An empty list falls through to
  // undefined.
  const [attr = 0] = fish[0]?.cfg.attrs[0] ?? [];
  const worthOf = ({ id, weight }: BowlFish) => garden().fishAttrs(id, weight)[attr] ?? 0;
  return fish.reduce<BowlFish | undefined>(
    (weakest, one) => (weakest && worthOf(weakest) <= worthOf(one) ? weakest : one),
    undefined,
  );
}

export interface GardenFishGetView extends Skin<'GardenFishGetSkin'> {}
/**
 * onOpen() remembers the catch and draws it, and both buttons act on what was remembered. Selling
 * a common fish just sends the request, and the view goes when the garden's news shows that no
 * fish is on the hook. Keeping closes by way of sendAndClose(), unless the bowl is full.
 */
export class GardenFishGetView extends BaseView {
  /**
   * The catch has to be decided by one of the two buttons, so a tap beside the view must not
   * dismiss it.
   */
  override closeOnMask = false;

  private fish: Catch = { id: 0, weight: 0 };

  constructor() {
    super();
    this.skinName = 'GardenFishGetSkin';
    UIUtil.onTap(this.sellBtn, this.sell, this);
    UIUtil.onTap(this.keepBtn, this.keep, this);
    // The row is looked up at the tap, because no fish is known yet when the view is built.
    UIUtil.onTap(this.priceImg, () => Util.showItemInfo(fishRow(this.fish.id)?.price[0] ?? 0));
    listen(this, { [MessageConst.GARDEN_INFO_UPDATE]: this.onNews });
  }

  override onEnter(): void {
    const { glowImg } = this;
    tween(glowImg, { loop: true })
      .to({ scaleX: GLOW.most, scaleY: GLOW.most }, GLOW.time)
      .to({ scaleX: 1, scaleY: 1 }, GLOW.time);
  }

  /** `catalogue` is that from before the catch. */
  override onOpen(id: number, weight: number, catalogue: readonly CatalogueEntry[] = []): void {
    this.fish = { id, weight };
    // The comparison needs the older catalogue; in one that already held this catch, the fish
    // would be neither new nor heavier.
    const { isHeavier, isNew } = compareCatch(this.fish, catalogue);
    this.titleLbl.text = isNew ? '钓得新鱼' : '收竿';
    setShown(this.recordGrp, isNew || isHeavier);
    showFacts(this, id, weight);
    const row = fishRow(id);
    this.fishImg.source = fishPicture(row);
    if (row) {
      const [item, price] = fishPrice(row, weight);
      this.priceImg.source = UIUtil.iconById(item);
      this.priceLbl.text = Util.formatDecimalUnits(price);
    }
    // The weakest fish of the same id is shown for comparison, and the label is hidden if the
    // bowls hold none.
    const other = weakestOf(garden().bowlFishOf(id) ?? []);
    setShown(this.otherLbl, other);
    if (!other) return;
    const attrs = garden().fishAttrs(other.id, other.weight);
    this.otherLbl.elements = [{ text: '缸中最弱的一尾：' }, ...attrsOnPaper(attrs)];
  }

  private onNews(): void {
    // Garden news can come for other reasons, so the view stays as long as a fish is still on the
    // hook.
    if (!garden().hookedFish()) this.close();
  }

  private sell(): void {
    const { id, weight } = this.fish;
    // Quality 6 and above goes to the selling view, without a uid since this fish isn't in a bowl.
    // A fish without a row counts as 0 and is sold at once.
    if ((fishRow(id)?.quality ?? 0) >= RARE) GameGlobal.viewer.open('GARDEN_FISH_SELL_VIEW', id, weight);
    else gardenCtrl().fishingOp(FISHING_ACT.SELL);
  }

  private keep(): void {
    const { id, weight } = this.fish;
    // With no free place the choice passes to another view and nothing is sent; this one stays
    // open, as the fish is still undecided.
    if (garden().bowlFreeSlots(fishRow(id)?.bowl ?? 0) <= 0) {
      GameGlobal.viewer.open('GARDEN_FISH_OP_VIEW', id, weight);
      return;
    }
    this.sendAndClose(() => gardenCtrl().fishingOp(FISHING_ACT.KEEP));
  }
}
