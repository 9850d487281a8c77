import type { WindowArguments } from '#core/GameViewer';

const boat = {
  playerId: 1001,
  playerName: '素衣问剑',
  unionName: '',
  level: 60,
  boatId: 3,
  remainTimes: 2,
  startTime: 0,
  speedTime: 0,
  fireInfo: { name: '', startTime: 0, endTime: 0 },
  fireList: [],
  needTime: 7_200_000,
  fireTotalTime: 900,
  prizes: [
    [1002, 72_000],
    [1005, 180],
  ] as const,
};

export const args = { BOAT_FIRE: [boat] } satisfies WindowArguments;
