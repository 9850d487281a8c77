/** What ten draws have brought: each number, and all rewards together. */
import { BaseView } from '#core/base/BaseView';
import { tween } from '#engine';
import type { Reply } from '#game/model/Reply';
import type { ItemLike } from '../../common/cells/ItemCell.ts';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { type LuckyNumber, LuckyResultItemRender } from './LuckyResultItemRender.ts';
import { digitsOf, mostEqual } from './numbers.ts';

export type LuckyDrawResult = Reply<'SC_PROTOCOLS_LOTTERRESPONSE'>['results'][number];

/** By how many digits are the same. */
const BADGES = ['', '', '双辉', '三辉', '四辉', '四辉'];

/** More gains than that stand in two rows. */
const ONE_ROW = 5;

/** Of the band with all that was won, and from then on until the window can be closed, in milliseconds. */
const UNROLL = 100;

function resultOf({ number, rewards, score }: LuckyDrawResult): LuckyNumber {
  const digits = digitsOf(number);
  return { digits, score, rewards, badge: BADGES[mostEqual(digits)] };
}

export interface LuckyResultView extends Skin<'LuckyResultSkin'> {}
export class LuckyResultView extends BaseView {
  constructor(skin: 'LuckyResultSkin' | 'LuckyResultSingleSkin' = 'LuckyResultSkin') {
    super();
    this.skinName = skin;
    this.resultList.itemRenderer = LuckyResultItemRender;
    this.gainGrp.gainList.itemRenderer = ItemIconRenderer;
  }

  override onOpen(draws: readonly LuckyDrawResult[]): void {
    this.resultList.items = draws.map(resultOf);
    this.gainGrp.totalLbl.text = `共得积分 ${draws.reduce((sum, { score }) => sum + score, 0)}`;
    const gains = this.mergeRewards(draws);
    const columns = gains.length > ONE_ROW ? Math.ceil(gains.length / 2) : gains.length;
    this.gainGrp.gainList.layout = { kind: 'grid', columns, gapX: 8, gapY: 8 };
    this.gainGrp.gainList.items = gains;
    this.gainGrp.scaleX = 0;
    this.closeBtn.visible = false;
    tween(this.gainGrp)
      .to({ scaleX: 1 }, UNROLL)
      .wait(UNROLL)
      .call(() => {
        this.closeBtn.visible = true;
      });
  }

  /** The same things lie together. */
  protected mergeRewards(draws: readonly LuckyDrawResult[]): readonly ItemLike[] {
    const sums = new Map<number, number>();
    for (const { itemId, count } of draws.flatMap(({ rewards }) => rewards))
      sums.set(itemId, (sums.get(itemId) ?? 0) + count);
    return [...sums].sort(([a], [b]) => a - b);
  }
}
