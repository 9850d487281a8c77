/** What waits along the campaign: rewards for the stages that players reach. */
import { COIN, JADE, RECRUIT_TICKET } from '#data/const/items';
import { LAST_STAGE } from '../fuben/campaign.ts';
import { journeyCoins, numbered } from '../Rows.ts';
import type { ItemCount, ProgressRewardRow, TableData } from '../Tables.ts';

/** Kind of a condition: a stage is won. */
const STAGE_WON = 2;

/**
 * Close together at first; the last one waits at the end of the road. New ones stand behind the others, as roles know them by
 * their place.
 */
const ON_THE_ROAD = [
  3, 6, 10, 15, 20, 25, 30, 40, 50, 60, 75, 90, 105, 120, 140, 160, 180, 200, 225, 250, 275, 300, 330, 360,
  400, 440, 480, 520, 560, 590, 630, 670, 710, 750, 800, 850, 900, 950, 1000, 1060, 1130,
];
const STAGES = [...ON_THE_ROAD, LAST_STAGE - 1];

/** Two small ones, and then something to look forward to. */
const rewardsAt = (place: number, stage: number): ItemCount[] =>
  [
    [[JADE, 50] as const, journeyCoins(30 * (place + 1))],
    [[COIN, 2000 * stage] as const, [JADE, 20] as const],
    [[RECRUIT_TICKET, 4 + Math.floor(place / 6)] as const],
  ][place % 3] ?? [];

const rows = STAGES.map(
  (stage, place): ProgressRewardRow => ({
    cost: [[STAGE_WON, stage]],
    need: stage,
    rewards: rewardsAt(place, stage),
  }),
);

export const tables = { SHOW_TARGET_FIG: numbered(rows) } satisfies TableData;
