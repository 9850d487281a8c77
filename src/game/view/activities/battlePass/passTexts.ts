/** What several windows tell of a battle pass. */
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { Label, List } from '#engine';

/** What the paid rewards are praised for. */
export function showPraise(
  { previewList, worthLbl }: { readonly previewList: List; readonly worthLbl: Label },
  activity: number,
): void {
  const { preview = [], worth = 0 } = ConfigUtil.getRow('TASK_ACT_FIG', activity) ?? {};
  previewList.items = preview;
  worthLbl.text = `进阶奖励总价值${worth}元`;
}

/** Milliseconds that are left of it. */
export const passTime = (left: number): string =>
  left > 0 ? Util.formatRemaining(left) : getText('ACTIVITY_END');
