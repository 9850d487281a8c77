/*
 * Sample arguments for opening five garden windows, keyed by view; `satisfies` checks each list
 * against the window's own parameters.
 */
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  GARDEN_BOX_OPEN_VIEW: [108],
  GARDEN_TASK_VIEW: [2],
  GARDEN_POWER_BUY_VIEW: [
    '今日还可购买<font color="#14703f">3</font>次',
    [
      [1001, 50],
      [1001, 50],
      [1001, 50],
    ],
    50,
    () => {},
  ],
  GARDEN_BUY_VIEW: [1],
  GARDEN_SHOP_VIEW: [34],
} satisfies WindowArguments;
