/** The player's totems, and the bonds between them. */
import type { Descriptions, Fields } from '../Messages.ts';
import { totem, totemBond } from '../Records.ts';

const one = { jtId: 'int32' } as const satisfies Fields;
const bond = { jibanType: 'int32' } as const satisfies Fields;

export const totems = {
  /** All of them, at every entry into the game and after each change. `selected` is the one in use; 0 for none. */
  SC_HERO_STAGE_INFO_CHANGE: {
    totems: [totem],
    bonds: [totemBond],
    selected: 'int32',
    trainLevel: 'int32',
  },
  CS_HERO_STAGE_ACTIVE: one,
  CS_HERO_STAGE_UPLEVEL: { ...one, uptype: 'uint8' },
  CS_HERO_STAGE_UPSTAR: one,
  /** 0 lets go of the one in use. */
  CS_HERO_STAGE_DRESS: one,
  CS_HERO_STAGE_JB_ACTIVE: bond,
  CS_HERO_STAGE_JB_UPSTAR: bond,
  /** Trains with so many of an item. */
  CS_HERO_STAGE_USE_PROP: { itemId: 'int32', itemCount: 'int32' },
} as const satisfies Descriptions;

type Totems = typeof totems;
declare module '../Messages.ts' {
  interface Messages extends Totems {}
}
