/** The player's totems. */
import type { Descriptions } from './Messages.ts';
import { totem, totemBond } from './Records.ts';

export const totems = {
  /** All of them, at every entry into the game and after each change. `selected` is the one in use; 0 for none. */
  SC_HERO_STAGE_INFO_CHANGE: {
    totems: [totem],
    bonds: [totemBond],
    selected: 'int32',
    trainLevel: 'int32',
  },
} as const satisfies Descriptions;

type Totems = typeof totems;
declare module './Messages.ts' {
  interface Messages extends Totems {}
}
