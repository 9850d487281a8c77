/*
 * Opens the alert as a question about a cost, with rewards attached.
 */
import type { WindowArguments } from '#core/GameViewer';

const rewards = [
  [1001, 200],
  [200229, 3],
] as const;

export const args = {
  ALERT_UI: ['花费 50 绑玉立即完成本次探索？', null, null, null, false, rewards, '加速探索'],
} satisfies WindowArguments;
