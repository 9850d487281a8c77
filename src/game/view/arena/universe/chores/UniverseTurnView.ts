/** The prize draw of the universe, paid with tickets. */

import { BaseView } from '#core/base/BaseView';
import { arena, arenaCtrl, items, shop } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArenaConst } from '#data/const/ArenaConst';
import { ArtConst } from '#data/const/ArtConst';
import { clock, FrameClip, tween } from '#engine';
import { onlyTold } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';

/**
 * Runs the prize draw: it shows the first prizes, the tickets owned and the price of one or ten
 * draws, and plays a run of flashes before it sends the request. Everything on display hangs on
 * the draw id in the arena state, which selects the config row with the costs. A tap starts a
 * timer that counts flashes, and only the tick after the last flash asks the server. The clip and
 * the timer belong to the time the window is on stage: onEnter makes the clip, onExit cancels the
 * timer and removes the clip.
 */
const { MAP_DRAW } = ArenaConst;
const [ONE, TEN] = [1, 10];
/** Milliseconds from one flash to the next. */
const PACES: Record<number, number> = { [ONE]: 500, [TEN]: 200 };
/** Where a flash may be, in points. */
const ROOM = 500;
const TURN_TIME = 20_000;
const SHOWN = 12;

export interface UniverseTurnView extends Skin<'UniverseTurnSkin'> {}
export class UniverseTurnView extends BaseView {
  private clip: FrameClip | null = null;
  private timer = 0;

  constructor() {
    super();
    this.skinName = 'UniverseTurnSkin';
    this.prizeList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.oneBtn, () => this.startDraw(ONE));
    // The row is looked up each time the check runs, so the price follows the current draw.
    // Without a row the cost is undefined.
    keepBarrier(this.oneBtn, () => onlyTold(barrierToSpend(this.row?.singleCost)));
    UIUtil.onTap(this.tenBtn, () => this.startDraw(TEN));
    keepBarrier(this.tenBtn, () => onlyTold(barrierToSpend(this.row?.tenCost)));
    UIUtil.onTap(this.rateBtn, () => GameGlobal.viewer.open('RATE_INFO_VIEW', this.drawId));
    UIUtil.onTap(this.ownGrp, this.showTicket, this);
    keepFresh(this, this.refresh);
  }

  private get drawId(): number {
    // 0 stands for no draw while the turn info has not arrived.
    return arena().turnInfo?.drawId ?? 0;
  }

  private get row() {
    return ConfigUtil.getRow('TREASURE_PARAM_FIG', this.drawId);
  }

  override onEnter(): void {
    super.onEnter();
    this.clip = new FrameClip();
    Util.loadMovieClip(this, this.clip, ArtConst.EFFECT_CLIP, () => {});
    // A full turn ends at the angle where it began, so the loop shows no jump.
    tween(this.wheelImg, { loop: true }).to({ rotation: 360 }, TURN_TIME);
    this.refresh();
  }

  /** What has not been sent yet is not drawn. */
  override onExit(): void {
    clock.cancel(this.timer);
    this.clip = Util.removeMovieClip(this.clip);
  }

  private refresh(): void {
    const { row } = this;
    if (!row) return;
    this.prizeList.items = arena().turnRewards(this.drawId).slice(0, SHOWN);
    const name = ConfigUtil.getItem(row.costItemId)?.name ?? '';
    this.ownGrp.iconImg.source = UIUtil.iconById(row.costItemId);
    this.ownGrp.ownLbl.text = getText('ARENA_UNIVERSE_CUR', {
      item: name,
      count: items().getItemCount(row.costItemId),
    });
    // The second entry of a cost is its amount; the name comes from the row's costItemId, for both
    // prices.
    this.oneLbl.text = `${name}×${row.singleCost[1]}`;
    this.tenLbl.text = `${name}×${row.tenCost[1]}`;
    const sure = getText('ARENA_UNIVERSE_TURN_COUNT', arena().turnInfo?.count ?? 0);
    this.countLbl.elements = TextUtil.parseRichText(sure);
  }

  /** Lights flash over the prizes, one for each draw, before the server is asked. */
  private startDraw(count: number): void {
    // Both are taken at the tap, so the request goes out for the draw that was current when the
    // flashes began, even if the arena state changes meanwhile.
    const { clip, drawId } = this;
    this.setReady(false);
    let flashes = 0;
    // Only one run may count at a time; an older timer would send a request of its own.
    clock.cancel(this.timer);
    this.timer = clock.every(PACES[count] ?? 0, () => {
      flashes++;
      // One draw flashes on tick 1 and asks on tick 2, 500 ms later. Ten draws flash on ticks 1 to
      // 10 and ask on tick 11, 200 ms after the last flash.
      if (flashes <= count) {
        if (clip) this.flash(clip);
        return;
      }
      clock.cancel(this.timer);
      // The clip only leaves the stage here and is kept, so flash can add it again for the next
      // draw.
      clip?.removeFromParent();
      arenaCtrl().requestTurnDraw(drawId, count === TEN ? MAP_DRAW.TEN : MAP_DRAW.ONE);
      this.setReady(true);
    });
  }

  private flash(clip: FrameClip): void {
    if (!clip.parent) this.clipGrp.addChild(clip);
    clip.x = ROOM * Math.random();
    clip.y = ROOM * Math.random();
    // The clip is still loading while it has no data; the flash is then counted and placed, but
    // not played.
    if (clip.data) clip.play(ArtConst.ACTION.PLAY, -1);
  }

  private setReady(on: boolean): void {
    this.oneBtn.touchable = this.tenBtn.touchable = on;
  }

  /** With the panel that sells it, where a shop has it. */
  private showTicket(): void {
    const item = this.row?.costItemId ?? 0;
    // Where no shop sells the ticket, goods is undefined and the third argument turns false.
    const goods = shop().goodsWith(item);
    Util.showItemInfo(item, false, goods !== undefined, goods);
  }
}
