/*
 * Sample arguments for the dialogs that ask before spending. Amounts repeated in a sentence match
 * those passed beside it, as with 12 of item 3001 for 240 of item 1001.
 */
import type { WindowArguments } from '#core/GameViewer';

const unitPrices = [
  [1001, 50],
  [1001, 100],
  [1001, 200],
] as const;

export const args = {
  COMMON_BUY_UI: [50, 10, 5, null],
  COMMON_BUY_2_UI: ['购买挑战次数，<font color="#14703f">越往后越贵</font>', unitPrices, null],
  COMMON_BUY_NEED: [3001, 12, 1001, 240, '还缺 12 枚晋升令，是否花费 240 仙玉购买？', null, true],
  COST_COMMON_ALERT: ['请求好友助战吗？', [1001, 50]],
  COMMON_ALERT: [100, '重新挑战天魔需要支付仙玉，是否继续？', null],
  ALERT_CHECKBOX_VIEW: ['还有<font color="#b3261a">两位</font>心愿英雄没有选择，现在就去选吗？', null],
  COMMON_EXCHANGE_VIEW: [[54002, 1], [32000, 2], 2, '羁绊兑换', null, null],
} satisfies WindowArguments;
