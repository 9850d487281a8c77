/** Tells about an item: what it is, how many the player has, where it is found, and what the bag can do with it. */
import { BaseView } from '#core/base/BaseView';
import { itemCtrl, items, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { ValueOf } from '#data/const/ValueOf';
import type { ItemCount, ItemRow } from '#data/tables/Tables';
import type { DisplayNode } from '#engine';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { ownedOf } from '#game/view/common/cells/amounts';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { type Goods, ShopBuyNewView } from '#game/view/common/parts/ShopBuyNewView';
import { TypedCount } from '#game/view/common/parts/TypedCount';
import { ItemFromItemRenderer } from './ItemFromItemRenderer.ts';
import { MODE } from './ItemInfoPop.ts';
import { useThing } from './useThing.ts';

/** So many are made at once. */
const MOST = 99;

const OWNED = '已拥有：';
const OWNED_STYLE = { textColor: 0x54341c };
const AMOUNT_STYLE = { textColor: 0xff7e00, bold: true };

/** What the bag does with a thing: the first that fits. */
const ACTION = { COMPOSE: '合成', USE: '使用', SELL: '出售' } as const;
type Action = ValueOf<typeof ACTION>;

/** Of things that make up something together: pieces, and totems that still are in pieces. */
const PIECES = 52;
const TOTEM_TYPE = 201;
const TOTEM = 1;

function actionOf({ compose, price, subType, type, usable }: ItemRow): Action | undefined {
  if (compose && (subType === PIECES || (type === TOTEM_TYPE && subType === TOTEM))) return ACTION.COMPOSE;
  if (usable) return ACTION.USE;
  return price && ACTION.SELL;
}

export interface ItemFromPop extends Skin<'ItemFromSkin'> {}
export class ItemFromPop extends BaseView {
  /** The item, and how many are needed of it; 0 for whoever only asks where it is found. */
  sought: ItemCount = [0, 0];
  /** What the player has tapped in the bag; nothing for an item that some window tells about. */
  private record: BagPropItemData | null = null;
  private action: Action | undefined;
  private readonly times: TypedCount;
  private readonly shop: ShopBuyNewView;

  constructor() {
    super();
    this.skinName = 'ItemFromSkin';
    this.sourceGrp.sourceList.itemRenderer = ItemFromItemRenderer;
    this.shop = new ShopBuyNewView(this.buyGrp);
    const { composeGrp } = this;
    composeGrp.costList.itemRenderer = CostItem3Renderer;
    this.times = new TypedCount(composeGrp, {
      most: () => Math.min(MOST, this.affordable),
      refuse: count => {
        if (count <= this.affordable) GameGlobal.tips.refuse(`每次最多合成${MOST}份`);
      },
      changed: count => {
        composeGrp.costList.items = [[this.itemId, this.needed * count]];
      },
      fallback: 1,
    });
    UIUtil.onTap(this.targetBtn, this.showTarget, this);
    UIUtil.onTapScale(this.actionBtn, this.onAction, this);
    keepFresh(this, this.showOwned);
  }

  private get itemId(): number {
    return this.sought[0];
  }

  /** Shops bring along what they sell. */
  override onOpen(
    itemId: number,
    record: BagPropItemData | null = null,
    showSources = false,
    forSale = false,
    goods: Goods | null = null,
  ): void {
    this.sought = [itemId, 0];
    this.record = record;
    const row = ConfigUtil.getItem(itemId);
    this.frameImg.source = UIUtil.qualityFrame(row?.quality);
    this.iconImg.source = UIUtil.itemIconPath(row?.icon);
    this.nameLbl.text = row?.name ?? '';
    UIUtil.showQuality(this.nameLbl, row?.quality);
    this.noteLbl.text = row?.note ?? '';
    this.descLbl.elements = TextUtil.parseRichText(row?.description);
    this.showOwned();
    setShown(this.targetBtn, ConfigUtil.linkedItem(itemId));
    this.showSources(showSources && !GameGlobal.settings.restricted ? (row?.sources ?? []) : []);
    this.action = record && row ? actionOf(row) : undefined;
    this.actionBtn.label = this.action ?? '';
    setShown(this.actionBtn, this.action);
    setShown(this.composeGrp, this.action === ACTION.COMPOSE);
    this.times.choose(1);
    setShown(this.buyGrp, forSale && goods);
    if (forSale && goods) this.shop.init(goods);
  }

  /** For the hand: what the player can pay, or a way that brings more. */
  override findHandPart(): DisplayNode | null | undefined {
    const { buyGrp, itemId, sourceGrp } = this;
    if (buyGrp.visible) return this.shop.canPay ? buyGrp.confirmBtn : null;
    if (!sourceGrp.visible) return undefined;
    const { sourceList } = sourceGrp;
    const ways = sourceList.items.map((_, i) => sourceList.cellAt(i) as ItemFromItemRenderer | undefined);
    return ways.find(way => way?.leadsTo(itemId))?.goBtn ?? null;
  }

  override seek(item: number, needed: number): void {
    if (item === this.itemId) this.sought = [item, needed];
  }

  private showOwned(): void {
    this.ownedLbl.elements = [
      { text: OWNED, style: OWNED_STYLE },
      { text: Util.formatUnits(ownedOf(this.itemId)), style: AMOUNT_STYLE },
    ];
  }

  /** Where the player can go right away comes first. */
  private showSources(sources: readonly number[]): void {
    const open = sources.filter(id => jumpCtrl().canJumpById(id)).sort((a, b) => a - b);
    const closed = sources.filter(id => !open.includes(id));
    this.sourceGrp.sourceList.items = [...open, ...closed];
    setShown(this.sourceGrp, sources.length > 0);
  }

  /** Pieces for one. */
  private get needed(): number {
    return ConfigUtil.getItem(this.itemId)?.compose?.[1] ?? 1;
  }

  private get affordable(): number {
    return Math.floor(items().getItemCount(this.itemId) / this.needed);
  }

  private showTarget(): void {
    const [target] = ConfigUtil.getItem(this.itemId)?.compose ?? [];
    if (target) Util.showItemInfo(target);
  }

  // ---- what the bag does with it

  private onAction(): void {
    const { action, record } = this;
    this.close();
    if (!record) return;
    if (action === ACTION.COMPOSE) this.compose();
    else if (action === ACTION.USE) useThing(record);
    else GameGlobal.viewer.open('ITEM_INFO_POPUI', record, MODE.SELL);
  }

  private compose(): void {
    const { itemId, needed } = this;
    const { count } = this.times;
    if (count <= 0) GameGlobal.tips.refuseEntry('请选择合成数量');
    else itemCtrl().composeItems([{ uid: itemId, count: count * needed, pos: 0 }]);
  }
}
