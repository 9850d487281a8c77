/** The player's heroes. */
import type { Descriptions } from './Messages.ts';
import { lineupHero } from './Records.ts';

export const hero = {
  /** The whole line-up, at every entry into the game. */
  SC_HERO_FIGHT_LIST: { heroes: [lineupHero] },
  /** For developers: the server writes what the hero's attributes are made of into its log. */
  CS_PRINT_HERO_ATTR_LOG: { id: 'int64' },
} as const satisfies Descriptions;

type Hero = typeof hero;
declare module './Messages.ts' {
  interface Messages extends Hero {}
}
