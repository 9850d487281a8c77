/** A pool of the pray altar: its prizes, and how many of them are chosen. */
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { PrayAltarPrize } from '#game/model/activity/events/PrayAltarState';
import { ItemSelectIconRenderer, type SelectableItem } from '../../common/cells/ItemSelectIconRenderer.ts';

/**
 * Describes one pool as the view hands it over and draws it as a row with a title, a count and its
 * prizes. The row keeps no choice of its own: a tap calls the prize's toggle, and the view answers
 * with fresh data. How many are selected against the limit also decides which prizes turn gray.
 */
export interface AltarPool {
  /** From 1, the rarest prizes first. */
  readonly type: number;
  readonly select: number;
  readonly limit: number;
  readonly rewards: readonly {
    readonly prize: PrayAltarPrize;
    readonly isSelected: boolean;
    readonly toggle: (isSelected: boolean) => void;
  }[];
}

export const POOL_NAMES = ['一等奖', '二等奖', '三等奖'] as const;
const ENOUGH = { textColor: ON_PAPER.enough };

export interface PrayAltarRewardItemRenderer extends Skin<'PrayAltarPoolSkin'> {}
export class PrayAltarRewardItemRenderer extends ItemRenderer<AltarPool> {
  constructor() {
    super();
    this.skinName = 'PrayAltarPoolSkin';
    this.prizeList.itemRenderer = ItemSelectIconRenderer;
  }

  protected override onData(): void {
    const { limit, rewards, select, type } = this.data;
    // Pools count from 1 and names from 0, so pool 1 takes the first name; a pool beyond the third
    // has an empty title.
    this.titleLbl.text = POOL_NAMES[type - 1] ?? '';
    this.countLbl.elements = [
      { text: '已选 ' },
      { text: `${select}/${limit}`, style: ENOUGH },
      { text: ' 件' },
    ];
    // A prize without a reward is left out. With 2 of 2 chosen, the other prizes turn gray while
    // the chosen two stay bright and can be given up.
    this.prizeList.items = rewards.flatMap(({ isSelected, prize, toggle }): SelectableItem[] => {
      const [reward] = prize.rewards;
      if (!reward) return [];
      const [id, num] = reward;
      return [{ id, num, is_select: isSelected, is_gray: !isSelected && select >= limit, callback: toggle }];
    });
  }
}
