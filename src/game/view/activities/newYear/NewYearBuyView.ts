/** What is on sale for some hours. Later slots only say when they begin. */
import { BaseActView } from '#core/base/BaseActView';
import { activities, activityCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { ON_PAPER } from '#data/const/colours';
import { HOUR, type Milliseconds } from '#data/const/time';
import { clock } from '#engine';
import { slotHours } from '#game/model/activity/offers/NewYearBuyState';
import { NewYearBuyItemRender } from './NewYearBuyItemRender.ts';
import type { NewYearSale } from './NewYearBuyMainView.ts';

/** A slot that ends so soon is followed by the next time that the window asks. */
const SOON = 5000;
const [ON_SALE, LATER] = ['抢购中', '即将开始'];
const NOT_YET = '这个时段还没有开始';
const [TIME, NEXT] = [ON_PAPER.enough, 0xa34a0e];
export interface NewYearBuyView extends Skin<'NewYearBuySkin'> {}
export class NewYearBuyView extends BaseActView {
  private readonly getSale: () => NewYearSale | null;
  /** Milliseconds. */
  private slotEnd: Milliseconds = 0;
  /**
   * The pending request for the end of the slot; there is at most one at a time.
   */
  private timer = 0;

  constructor(getSale: () => NewYearSale | null) {
    super();
    this.skinName = 'NewYearBuySkin';
    this.getSale = getSale;
    this.giftList.itemRenderer = NewYearBuyItemRender;
    UIUtil.onChange(this.slotBar, this.onSlotTap, this);
  }

  /**
   * Themes count from 1, the list from 0: theme 1 reads entry 0, and one beyond the list gives an
   * empty name.
   */
  themeName(theme: number): string {
    return ActivityConst.NEW_YEAR_THEMES[theme - 1] ?? '';
  }

  /**
   * Runs on each answer, so all it sets up must bear repetition. The end of the slot has to be
   * known before `tick` and `waitForNext`, which both count from it.
   */
  override refresh(): void {
    const sale = this.getSale();
    if (!sale) return;
    const { slot, slotGifts } = sale;
    this.slotBar.items = activities()
      .getNewYearBuySlots(slot)
      .map(({ index, time }) => ({ time, index, status: index === slot ? ON_SALE : LATER }));
    this.slotBar.selectedIndex = 0;
    // Entries without a positive id name no gift and are left out.
    const gifts = slotGifts.filter(({ id }) => id > 0);
    this.giftList.items = gifts;
    const theme = ConfigUtil.getField('XCQJ_REWARD_FIG', gifts[0]?.id ?? 0, 'theme', 0);
    this.titleImg.source = theme > 0 ? `new_year_theme_${theme}_png` : '';
    this.showNext(sale);
    // Slots count from 1, so slot 2 reads entry 1. An end hour of 12 puts `slotEnd` twelve hours
    // after the start of the day.
    const [, endHour] = slotHours()[slot - 1] ?? [];
    this.slotEnd = endHour === undefined ? 0 : Util.todayStart() + endHour * HOUR;
    this.tick();
    this.waitForNext();
  }

  override tick(): void {
    // Past the end the label keeps its last text until the next sale comes in.
    if (this.slotEnd < Util.serverNow()) return;
    this.timeLbl.elements = [
      { text: '本场剩余 ' },
      { text: Util.formatDuration(this.slotEnd / 1000), style: { textColor: TIME, bold: true } },
    ];
  }

  override onRemoved(): void {
    super.onRemoved();
    // Otherwise the request would still go out after the panel has left.
    clock.cancel(this.timer);
  }

  private showNext({ actId, day, slot }: NewYearSale): void {
    // As slots count from 1, `slot` itself is the index of the following one. With three slots, 2
    // leads to slot 3 of the same day and 3 to slot 1 of the next day.
    const next = slotHours()[slot] ? { day, slot: slot + 1 } : { day: day + 1, slot: 1 };
    const gift = Object.values(ConfigUtil.getTable('XCQJ_REWARD_FIG') ?? {}).find(
      row => row.activity === actId && row.day === next.day && row.slot === next.slot,
    );
    const style = { textColor: NEXT, bold: true };
    this.nextLbl.elements = gift
      ? [{ text: '下一场 ' }, { text: this.themeName(gift.theme), style }]
      : [{ text: '最后一场，欲购从速', style }];
  }

  private waitForNext(): void {
    // Each refresh starts the wait anew; without this, every answer would leave one more request
    // pending.
    clock.cancel(this.timer);
    const left = this.slotEnd - Util.serverNow();
    // With 6000 milliseconds left a timer is set. With 4000, or once the end is past, none is.
    if (left > SOON) this.timer = clock.after(left, () => activityCtrl().requestNewYearBuy());
  }

  private onSlotTap(): void {
    // The first entry is the running slot. A tap on any other is refused, and the selection goes
    // back to it.
    if (this.slotBar.selectedIndex === 0) return;
    GameGlobal.tips.refuse(NOT_YET);
    this.slotBar.selectedIndex = 0;
  }
}
