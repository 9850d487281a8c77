/** The prizes of the pray altar, out of which the player picks some of each pool. */
import { BaseView } from '#core/base/BaseView';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import type { PrayAltarPrize } from '#game/model/activity/events/PrayAltarState';
import { POOL_PLACES } from '#rules/prayAltar';
import { leaveWithAltar } from './altarTexts.ts';
import { type AltarPool, PrayAltarRewardItemRenderer } from './PrayAltarRewardItemRenderer.ts';

/**
 * Lets the player fill the places of each pool and passes the choice on to be confirmed. chosen
 * holds one array per pool, with a 0 for each open place. toggle changes such an array and then
 * calls rebuild, which makes all rows anew and opens the confirm button only when every pool is
 * full.
 */
export interface PrayAltarRewardView extends Skin<'PrayAltarPoolsSkin'> {}
export class PrayAltarRewardView extends BaseView {
  private readonly limits = POOL_PLACES;
  /** Nothing is sent before it is confirmed. */
  private chosen: number[][] = [];

  constructor() {
    super();
    this.skinName = 'PrayAltarPoolsSkin';
    this.poolList.itemRenderer = PrayAltarRewardItemRenderer;
    leaveWithAltar(this);
    UIUtil.onTap(this.confirmBtn, () => GameGlobal.viewer.open('PRAY_ALTAR_SELECTED_VIEW', this.chosen));
  }

  override onOpen(): void {
    this.chosen = activities().getPrayAltarChosen();
    this.rebuild();
  }

  private rebuild(): void {
    const pools = activities()
      .getPrayAltarPools()
      .map((prizes, i): AltarPool => {
        const chosen = this.chosen[i] ?? [];
        const rewards = prizes.map(prize => ({
          prize,
          isSelected: chosen.includes(prize.id),
          toggle: (isSelected: boolean) => this.toggle(i, prize, isSelected),
        }));
        // Counted from the prizes and not from chosen, so open places and ids that the pool does
        // not hold are left out.
        const select = rewards.filter(({ isSelected }) => isSelected).length;
        return { type: i + 1, select, limit: this.limits[i] ?? 0, rewards };
      });
    this.poolList.items = pools;
    const isWhole = pools.every(({ limit, select }) => select >= limit);
    UIUtil.setGray(this.confirmBtn, !isWhole, isWhole);
  }

  private toggle(pool: number, { id }: PrayAltarPrize, isSelected: boolean): void {
    const chosen = this.chosen[pool] ?? [];
    // Choosing looks for the first open place, giving up looks for the prize itself, so the array
    // keeps its length. From [12, 0], choosing 15 gives [12, 15], and giving up 12 then gives [0,
    // 15].
    const place = chosen.indexOf(isSelected ? 0 : id);
    // In a full pool there is no 0 to find and nothing changes; the rebuild that follows shows the
    // prize unselected again.
    if (place >= 0) chosen[place] = isSelected ? id : 0;
    this.rebuild();
  }
}
