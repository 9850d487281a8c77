/** What the player owns, and what of it is news. */
import { BaseModel } from '#core/base/BaseModel';
import { joinFamilies } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { heroes, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { PackageConst } from '#data/const/PackageConst';
import { families } from '#families/ItemModel';
import type { ItemCtrl } from '../ctrl/ItemCtrl.ts';
import { wornAt } from './hero/worn/wornPlace.ts';
import { BagDataUpdateData } from './package/BagDataUpdateData.ts';
import type { BagPropItemData } from './package/BagPropItemData.ts';
import type { Gain } from './package/gainRoutes.ts';
import { featureOfNews } from './package/notableItems.ts';
import { ShowGettedItemsData } from './package/ShowGettedItemsData.ts';
import type { Reply } from './Reply.ts';

const { TYPE_EQUIP, TYPE_PROP } = PackageConst.BAG_KIND;

/** From this level on, new looks are worth a red dot. */
const LOOKS_LEVEL = 30;
/** Subtype of what unlocks them. */
const LOOK = 112;
/** Type of whatever belongs to totems, and one of its subtypes. */
const TOTEMS = 201;
const TRAINING = 4;

export class ItemModel extends BaseModel<ItemCtrl> {
  /** Equipment and heroes that the player has ever had; none until the server has told. */
  ownedEquipIds: readonly number[] | null = null;
  /** What the last work at the forge has brought. */
  noticeIds: readonly number[] = [];

  // gains that a window tells of, once it has played its show
  pendingGainedItems: readonly BagPropItemData[] = [];
  heldGainedList: readonly Gain[] = [];
  heldGainedListB: readonly Gain[] = [];
  heldGainedListC: readonly Gain[] = [];
  heldGainedListD: readonly Gain[] = [];
  heldGainedListE: readonly Gain[] = [];
  /** They come before the gains that they belong to. */
  pendingExtraGains: readonly Gain[] = [];

  constructor(ctrl: ItemCtrl) {
    super(ctrl);
    joinFamilies(this, families);
  }

  onBagDelta(delta: Reply<'SC_BAG_DATA_UPDATE'>): void {
    new BagDataUpdateData(this).parseRecord(delta);
  }

  onGainedItems(gains: Reply<'SC_BAG_SHOW_GETTED_ITEMS'>): void {
    new ShowGettedItemsData().parseRecord(gains);
  }

  onOwnedEquipIds({ ids }: Reply<'SC_BAG_HISTROY_GETTED_ITEMS'>): void {
    this.ownedEquipIds = ids;
  }

  onNoticeIdList({ ids }: Reply<'SC_FORGE_AWARD_RETURN'>): void {
    this.noticeIds = ids;
  }

  // ---- news

  /** Where the piece would be of use: 100 × the hero's place in the line-up + slot, or -1. */
  bestSlotForEquip(item: BagPropItemData, mustBeInBag = true): number {
    if (mustBeInBag && !this.itemsOf(TYPE_EQUIP).includes(item)) return -1;
    const keys = heroes().lineupHeroMap.map(({ lineupPosition }) => wornAt(lineupPosition, item.equipSlot));
    const isBetter = (key: number) => item.quality > (heroes().getEquipSlotData(key)?.propInfo.quality ?? 0);
    return keys.find(isBetter) ?? -1;
  }

  /** Of gains for which a window has played something first. */
  tellPendingGains(): void {
    for (const { count, itemId } of this.pendingGainedItems) GameGlobal.tips.tipGain(itemId, count);
    this.pickNotableNewItem([...this.pendingGainedItems]);
  }

  /** Tells of the last item that deserves it, and takes it out of the list. */
  pickNotableNewItem(news: BagPropItemData[]): void {
    for (let i = news.length - 1; i >= 0; i--) {
      const item = news[i] as BagPropItemData;
      const feature = featureOfNews(item);
      if (feature === undefined) continue;
      GameGlobal.messager.dispatch(MessageConst.SHOW_GETTED_ITEM_RECIEVE, item.itemId, feature);
      news.splice(i, 1);
      return;
    }
  }

  // ---- red dots

  /** The bag holds what unlocks a new look. */
  hasSubtype112RedDot(): boolean {
    if (player().level < LOOKS_LEVEL) return false;
    return this.itemsOf(TYPE_PROP).some(({ itemId, itemConfig }) => {
      const look = itemConfig?.subType === LOOK && heroes().getLookOfItem(itemId);
      return look && !heroes().hasLook(...look);
    });
  }

  /** The bag holds a new totem, or training for the totems that there are. */
  hasType201RedDot(): boolean {
    return this.itemsOf(TYPE_PROP).some(({ itemId, itemConfig, count }) => {
      if (itemConfig?.type !== TOTEMS || count <= 0) return false;
      const totem = heroes().getTotemOfItem(itemId, itemConfig.subType ?? 0);
      if (totem) return heroes().getTotemState(totem, 1) === 0;
      return itemConfig.subType === TRAINING && heroes().totemData.totems.length > 0;
    });
  }
}
