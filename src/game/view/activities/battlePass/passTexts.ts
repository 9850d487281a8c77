/** What several windows tell of a battle pass. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { Label, List } from '#engine';

interface Praise {
  readonly previewList: List;
  /** Without it, all stand in one list. */
  readonly furtherList?: List;
  readonly worthLbl: Label;
}

/** What the paid rewards are praised for. */
export function showPraise({ furtherList, previewList, worthLbl }: Praise, activity: number): void {
  const { further = [], preview = [], worth = 0 } = ConfigUtil.getRow('TASK_ACT_FIG', activity) ?? {};
  previewList.items = furtherList ? preview : [...preview, ...further];
  if (furtherList) furtherList.items = further;
  worthLbl.text = `进阶奖励总价值${worth}元`;
}
