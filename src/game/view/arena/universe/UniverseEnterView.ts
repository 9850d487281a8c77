/** The gate of a world map: what it is like there, what one must own, and what it costs to go. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArenaConst } from '#data/const/ArenaConst';
import { GameConst } from '#data/const/GameConst';
import type { ItemCount } from '#data/tables/Tables';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { mapPicture, realmName, realmOf } from './realms.ts';

const { ENTER } = ArenaConst.MAP_SWITCH;
const { MO_JIE } = GameConst.REALM;
/**
 * Stands for "no demand" and "no price" alike. Its count of 0 is what empties the labels in
 * `showPrices` and lets `lacks` pass.
 */
const NOTHING: ItemCount = [0, 0];

const nameOf = (item: number): string => ConfigUtil.getItem(item)?.name ?? '';

export interface UniverseEnterView extends Skin<'UniverseEnterSkin'> {}
/**
 * `onOpen` settles for one map what must be held and what must be paid; `showPrices` writes both
 * out, and `barrier` judges by the same two pairs, so the labels and the button cannot disagree.
 */
export class UniverseEnterView extends BaseView {
  private mapId = 0;
  private ticket = NOTHING;
  private joinCost = NOTHING;

  constructor() {
    super();
    this.skinName = 'UniverseEnterSkin';
    UIUtil.onTap(this.enterBtn, this.onEnterTap, this);
    keepFresh(this, this.showPrices);
  }

  override onOpen(mapId: number): void {
    const row = ConfigUtil.getRow('UNIVERSE_CONDITION_FIG', mapId);
    this.mapId = mapId;
    this.ticket = row?.holding ?? NOTHING;
    // Whoever has already paid for this very map is not charged again; having paid for another map
    // does not help.
    const isPaid = this.isInvader || arena().mapInfo?.paidMapId === mapId;
    // Falls back to NOTHING when it is paid for, and also when the row or its cost is missing. It
    // is worked out at opening only: keepFresh repeats `showPrices`, which rereads what the player
    // owns but not this price.
    this.joinCost = (!isPaid && row?.cost) || NOTHING;
    this.titleLbl.text = realmName(mapId);
    this.textLbl.text = ConfigUtil.getField('DIALOG', realmOf(mapId)?.words ?? 0, 'text', '');
    this.mapImg.source = mapPicture(mapId, 'small');
    // Has to come after `ticket` and `joinCost` are set, since it reads both.
    this.showPrices();
  }

  /** Whoever invades other centres goes there for nothing. */
  private get isInvader(): boolean {
    return arena().isInInvasion;
  }

  private showPrices(): void {
    const [item, needed] = this.ticket;
    const owned = player().getResourceAmount(item);
    const need = getText('ARENA_UNIVERSE_CONDITION', {
      item: nameOf(item),
      count: Util.formatUnitsB(needed),
    });
    // An empty list wipes what an earlier map left in the label; the same goes for the cost below.
    this.needLbl.elements =
      needed > 0 ? TextUtil.parseRichText(`${need}（现有${Util.formatDecimalUnits(owned)}）`) : [];
    const [costItem, cost] = this.joinCost;
    const price = getText('ARENA_UNIVERSE_ENTER_COST', {
      item: nameOf(costItem),
      count: Util.formatUnitsB(cost),
    });
    this.costLbl.elements = cost > 0 ? [{ text: price }] : [];
    // Handed over as a function, so each call works the barrier out anew from what the player owns
    // and how long he still has to wait.
    showBarrier(this.enterBtn, () => this.barrier);
  }

  private onEnterTap(): void {
    // Nothing needs to be asked of the server here: the player is on this map already and just
    // goes back to its window.
    if (this.isThere) {
      this.close();
      tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_WIN');
      return;
    }
    // Invaders and ordinary visitors change maps by different requests, though both carry the same
    // map and ENTER.
    this.sendAndClose(() => {
      if (this.isInvader) arenaCtrl().requestInvasionMapSwitch(this.mapId, ENTER);
      else arenaCtrl().requestMapSwitch(this.mapId, ENTER);
    });
  }

  private get isThere(): boolean {
    return arena().currentMapId === this.mapId;
  }

  /**
   * The first reason that holds is the one shown: being on another map, then lacking what must be
   * held, then lacking the price, then the wait.
   */
  private get barrier(): Barrier | undefined {
    const { mapId = 0, reentryUntil: until = 0 } = arena().mapInfo ?? {};
    // Has to come before the check of `mapId`, or somebody on this very map would be told to leave
    // it first.
    if (this.isThere) return undefined;
    if (mapId) return { text: `你正在${realmName(mapId)}，请先离开` };
    const needs = `进入${realmName(this.mapId)}需要`;
    // A count of 0 is never lacking. With 5 needed, 3 owned are too few and 5 are enough.
    const lacks = ([item, count]: ItemCount) => count > 0 && player().getResourceAmount(item) < count;
    const [ticket, count] = this.ticket;
    if (lacks(this.ticket)) return { text: `${needs}${nameOf(ticket)}×${Util.formatUnitsB(count)}` };
    const [currency, cost] = this.joinCost;
    if (lacks(this.joinCost)) return { text: `${needs}${Util.formatUnitsB(cost)}${nameOf(currency)}` };
    // MO_JIE knows no waiting time, and neither do invaders; for the rest it lasts until
    // `reentryUntil`.
    const mustWait = this.mapId !== MO_JIE && !this.isInvader && !Util.isPast(until);
    return unless(!mustWait, `刚刚离开，${Util.formatDuration(until)}后才能再次进入`);
  }
}
