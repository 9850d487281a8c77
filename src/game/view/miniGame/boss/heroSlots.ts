/** The places of the heroes on the field, the first chosen one first. */
import type { Group } from '#engine';

type Slot = `heroGrp${1 | 2 | 3 | 4 | 5}`;

export const heroSlots = (field: Readonly<Record<Slot, Group>>): Group[] => [
  field.heroGrp1,
  field.heroGrp2,
  field.heroGrp3,
  field.heroGrp4,
  field.heroGrp5,
];
