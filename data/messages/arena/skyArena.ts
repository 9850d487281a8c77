/** The sky arena, in which players rise through the military ranks. */
import type { Descriptions, Fields } from '../Messages.ts';

/** `challengeState`: 0 for who cannot be fought any more, 1 for who can, 2 for who was beaten. */
const opponent = {
  roleId: 'int64',
  name: 'string',
  level: 'int32',
  power: 'int64',
  militaryRank: 'int32',
  challengeState: 'uint8',
  headId: 'int32',
  headFrame: 'int32',
  figureKind: 'uint8',
  figureClass: 'uint8',
} as const satisfies Fields;

export const skyArena = {
  /** `subLevel` is 0 for whoever has not fought yet. */
  SC_ARENA_PANELINFO: {
    rank: 'int32',
    points: 'int32',
    subLevel: 'int32',
    challengesLeft: 'int32',
    boughtTimes: 'int32',
    opponents: [opponent],
  },
  CS_ARENA_CHALLENGE: { id: 'int64' },
  /** A fight has changed the player's rank. */
  SC_ARENA_CHALLENGERESULT: { rank: 'int32' },
  CS_ARENA_REFRESHLIST: {},
  CS_ARENA_BUYTIMES: { times: 'int32' },
} as const satisfies Descriptions;

type SkyArena = typeof skyArena;
declare module '../Messages.ts' {
  interface Messages extends SkyArena {}
}
