/*
 * Sample arguments for the relic attack window: one occupied site with its rewards as pairs.
 */
import type { WindowArguments } from '#core/GameViewer';

const site = {
  playerId: 1001,
  playerName: '素衣问剑',
  guildName: '照雪楼',
  level: 60,
  rewards: [
    [1002, 90_000],
    [200_302, 30],
    [210_559, 5],
  ] as const,
};

export const args = { CARBON_RELIC_ATTACK: [site] } satisfies WindowArguments;
