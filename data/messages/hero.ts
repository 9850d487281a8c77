/** The player's heroes. */
import type { Descriptions } from './Messages.ts';
import { lineupHero } from './Records.ts';

export const hero = {
  /** The whole line-up, at every entry into the game. */
  SC_HERO_FIGHT_LIST: { heroes: [lineupHero] },
} as const satisfies Descriptions;

type Hero = typeof hero;
declare module './Messages.ts' {
  interface Messages extends Hero {}
}
