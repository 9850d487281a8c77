/** All pieces of one doll, by the names that its skeleton gives them. */
import type { Part } from '../../Skeleton.ts';
import { back, flash, leg, skirt, sleeve, torso } from './body.ts';
import { closedEyes, eyes, face, hairBack, hairFront, shutEyes } from './head.ts';
import type { Look } from './Look.ts';
import { weapon } from './weapons.ts';

export const dollParts = (look: Look) =>
  ({
    back: back(look),
    hairBack: hairBack(look),
    leg: leg(look),
    skirt: skirt(look),
    torso: torso(look),
    sleeve: sleeve(look),
    face: face(look),
    eyes: eyes(look),
    closedEyes: closedEyes(look),
    shutEyes: shutEyes(look),
    hairFront: hairFront(look),
    weapon: weapon(look),
    flash: flash(look),
  }) satisfies Record<string, Part>;

export type PieceName = keyof ReturnType<typeof dollParts>;
