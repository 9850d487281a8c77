/** What ten draws have brought: each number, and all rewards together. */
import { BaseView } from '#core/base/BaseView';
import { ease, tween } from '#engine';
import type { Reply } from '#game/model/Reply';
import type { ItemLike } from '../../common/cells/ItemCell.ts';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { type LuckyNumber, LuckyNumberRow } from './LuckyNumberRow.ts';
import { digitsOf, mostEqual } from './numbers.ts';

export type LuckyDrawResult = Reply<'SC_PROTOCOLS_LOTTERRESPONSE'>['results'][number];

/** By how many digits are the same. */
const BADGES = ['', '', '双辉', '三辉', '四辉', '四辉'];

/** Of the band with all that was won, in milliseconds. */
const UNROLL = 250;

function resultOf({ number, rewards, score }: LuckyDrawResult): LuckyNumber {
  const digits = digitsOf(number);
  return { digits, score, rewards, badge: BADGES[mostEqual(digits)] };
}

export interface LuckyResultView extends Skin<'LuckyResultSkin'> {}
export class LuckyResultView extends BaseView {
  constructor(skin: 'LuckyResultSkin' | 'LuckyResultSingleSkin' = 'LuckyResultSkin') {
    super();
    this.skinName = skin;
    this.resultList.itemRenderer = LuckyNumberRow;
    this.gainGrp.gainList.itemRenderer = ItemIconRenderer;
  }

  override onOpen(draws: readonly LuckyDrawResult[]): void {
    this.resultList.items = draws.map(resultOf);
    this.gainGrp.totalLbl.text = `共得积分 ${draws.reduce((sum, { score }) => sum + score, 0)}`;
    this.gainGrp.gainList.items = this.mergeRewards(draws);
    this.gainGrp.scaleX = 0;
    tween(this.gainGrp).to({ scaleX: 1 }, UNROLL, ease.cubicOut);
  }

  /** The same things lie together. */
  protected mergeRewards(draws: readonly LuckyDrawResult[]): readonly ItemLike[] {
    const sums = new Map<number, number>();
    for (const { itemId, count } of draws.flatMap(({ rewards }) => rewards))
      sums.set(itemId, (sums.get(itemId) ?? 0) + count);
    return [...sums].sort(([a], [b]) => a - b);
  }
}
