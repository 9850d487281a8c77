/** Where something is worn: one number for the hero's place in the line-up and the slot, both from 1. */
const SLOTS = 100;

export interface Worn {
  lineupPosition: number;
}

export const wornAt = (place: number, slot: number): number => SLOTS * place + slot;

export const placeOf = ({ lineupPosition }: Worn): number => Math.floor(lineupPosition / SLOTS);

export const slotOf = ({ lineupPosition }: Worn): number => lineupPosition % SLOTS;
