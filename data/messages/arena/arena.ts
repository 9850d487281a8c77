/** The arena of the player's own server: a ladder whose places change hands by fights. */
import type { Descriptions, Fields } from '../Messages.ts';

/** Roles below 20,000 are robots, which have neither card nor profile. */
const ladderEntry = {
  roleId: 'int64',
  rank: 'int32',
  name: 'string',
  level: 'int32',
  power: 'int64',
  figureKind: 'uint8',
  figureClass: 'uint8',
} as const satisfies Fields;

export const arena = {
  CS_CARBON_ARENA_DATA: {},
  /** Others to fight; the answer is the whole information. */
  CS_CARBON_ARENA_REFRESH: {},
  /** Ranks are 0 for whoever has no place yet; `paidRank` is the one that was paid last. */
  SC_CARBON_ARENA_DATA: {
    rank: 'int32',
    challengesLeft: 'int32',
    boughtTimes: 'int32',
    ladder: [ladderEntry],
    paidRank: 'int32',
  },
  CS_CARBON_ARENA_BUY_TIMES: { times: 'int32' },
  /** `kind` is 4 for the last of the ladder, who stands below the player; else 0. */
  CS_CARBON_ARENA_FIGHT: { id: 'int64', rank: 'int32', kind: 'int32' },
} as const satisfies Descriptions;

type Arena = typeof arena;
declare module '../Messages.ts' {
  interface Messages extends Arena {}
}
