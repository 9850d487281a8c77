/** The relic sites that players of a server hold for some time, and take from each other. */
import type { Descriptions, Fields } from '../Messages.ts';

export const relicSite = {
  /** Its place in the window; 0 is the player's own. */
  index: 'int32',
  playerId: 'int64',
  playerName: 'string',
  guildName: 'string',
  power: 'int64',
  sex: 'uint8',
  level: 'int32',
  /** 0: there is no site at this place any more. */
  relicType: 'int32',
  /** Seconds of the server's time. */
  endTime: 'int32',
  /** 1 when nobody can rob it any more. */
  siteState: 'uint8',
} as const satisfies Fields;

const gain = { itemId: 'int32', count: 'int64' } as const satisfies Fields;

export const relicSites = {
  /** The player's own site and three others; those that are told are seen from then on. */
  CS_CARBON_RELIC_REFRESH: {},
  SC_CARBON_RELIC_DATA: { sites: [relicSite] },
  /** One of them has changed. */
  SC_CARBON_RELIC_DELETE: { site: relicSite },
  /** At the beginning of a day and of a game; `endTime` is that of the player's own site, or 0. */
  SC_CARBON_RELIC_DATA_UPDATE: {
    occupyUsed: 'int32',
    occupyBonus: 'int32',
    attacksUsed: 'int32',
    endTime: 'int32',
  },

  CS_CARBON_RELIC_REFRESH_CHOOSE: {},
  /** Takes the site that was found. */
  CS_CARBON_RELIC_OPEN: {},
  /** Takes one of a kind without a search. */
  CS_CARBON_RELIC_OPEN_LINE: { id: 'int32' },
  CS_CARBON_RELIC_SPEED: {},

  /** The time of the player's own site is over. */
  CS_CARBON_RELIC_REWARD_PREVIEW: {},
  /** `kind`: 3 has robbed the player's site, 4 was beaten off. */
  SC_CARBON_RELIC_REWARD: {
    rewards: [gain],
    extraRewards: [gain],
    log: [{ time: 'int32', names: ['string'], kind: 'uint8' }],
  },
  CS_CARBON_RELIC_GET_REWARD: {},
} as const satisfies Descriptions;

type RelicSites = typeof relicSites;
declare module '../Messages.ts' {
  interface Messages extends RelicSites {}
}
