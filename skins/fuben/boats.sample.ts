/*
 * Sample arguments for the two boat windows: one gets a boat directly, the other reads what is
 * first put into `CARBON`.
 */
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

export const args = {
  BOAT_FIRE: [boat],
  /** One that is still on its way, so that nobody claims what it brings. */
  BOAT_SUCCESS: ({ CARBON }) => {
    // Ends 900 after it starts, the same span as `fireTotalTime` above.
    const fire = { name: '九霄云外逍遥散仙', startTime: 1_773_190_000, endTime: 1_773_190_900 };
    CARBON.boatData = {
      ownBoat: { boatId: 3, startTime: 1_773_190_000, fireList: [fire] },
      otherBoats: [],
      rewards: [
        { itemId: 1002, count: 72_000 },
        { itemId: 1005, count: 180 },
      ],
      extraRewards: [{ itemId: 1001, count: 20 }],
    } as never;
    // Nothing is passed on; the boat reaches the window through `CARBON.boatData`.
    return [];
  },
} satisfies WindowArguments;
