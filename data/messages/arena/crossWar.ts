/** The war across the servers, in which three camps fight. Names begin with the server. */
import type { Descriptions } from '../Messages.ts';

export const crossWar = {
  CS_CARBON_ANCIENTBATTLE_SENDPLAYER: {},
  /** The player's own camp and points, and the camps by their rank. */
  SC_CARBON_ANCIENTBATTLE_INFO: {
    camp: 'uint8',
    points: 'int32',
    timesLeft: 'int32',
    buyLeft: 'int32',
    camps: [{ camp: 'uint8', score: 'int64' }],
  },
  /** By their rank. */
  SC_CARBON_ANCIENTBATTLE_RANKLIST: {
    players: [{ roleId: 'int64', name: 'string', level: 'int32', score: 'int32', camp: 'uint8' }],
  },
  CS_CARBON_ANCIENTBATTLE_MATCH: {},
  /** The battle is begun with `matchId`. Robots have ids up to 20,000. */
  SC_CARBON_ANCIENTBATTLE_MATCHPLAYER: {
    matchId: 'int32',
    opponentId: 'int64',
    name: 'string',
    camp: 'uint8',
    lookId: 'int32',
    figureKind: 'uint8',
    figureClass: 'uint8',
  },
  CS_CARBON_ANCIENTBATTLE_BUYTIMES: { times: 'int32' },
} as const satisfies Descriptions;

type CrossWar = typeof crossWar;
declare module '../Messages.ts' {
  interface Messages extends CrossWar {}
}
