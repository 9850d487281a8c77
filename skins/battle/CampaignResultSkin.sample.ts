import type { WindowArguments } from '#core/GameViewer';
import { tellingResult } from '#game/view/battle/result/CampaignResultUI';

const rewards = [
  [1002, 29_500],
  [1004, 3600],
  [200_229, 2],
].map(([itemId = 0, count = 0]) => ({ itemId, count }));

export const args = {
  CAMP_RESULT_UI: [...tellingResult({ code: 0, rewards, type: 1, countdown: 60, record: { lostCount: 1 } })],
} satisfies WindowArguments;
