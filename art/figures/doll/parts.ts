/** All pieces of one doll, by the names that its skeleton gives them. */
import type { Part } from '../../Skeleton.ts';
import { back } from './backs.ts';
import { beings } from './beings.ts';
import { flash, leg, skirt, sleeve, torso } from './body.ts';
import { buildOf } from './builds.ts';
import { stretched } from './cloth.ts';
import { hairBack, hairFront } from './hair.ts';
import { closedEyes, eyes, face, shutEyes } from './head.ts';
import type { Look } from './Look.ts';
import { offhand, weapon } from './weapons.ts';

/**
 * Turns a look into the pieces that are hung on the joints. The measures come from buildOf, and a
 * being may put pieces of its own in place of leg, skirt, torso and sleeve. Those four are then
 * stretched to the build, unless the being places its own joints; the rest goes through untouched.
 */
export type PieceName =
  | 'back'
  | 'hairBack'
  | 'leg'
  | 'skirt'
  | 'torso'
  | 'sleeve'
  | 'face'
  | 'eyes'
  | 'closedEyes'
  | 'shutEyes'
  | 'hairFront'
  | 'weapon'
  | 'offhand'
  | 'flash';

export function dollParts(look: Look): Record<PieceName, Part> {
  const { legs, trunk, width, arms } = buildOf(look);
  const being = look.being && beings[look.being];
  // The being's pieces are spread last, so they win over the clothes of the same name.
  const body = {
    leg: leg(look),
    skirt: skirt(look),
    torso: torso(look),
    sleeve: sleeve(look),
    ...being?.parts(look),
  };
  // Bodies with joints of their own are drawn in their size.
  const fitted = (part: Part, x: number, y: number) => (being?.places ? part : stretched(part, x, y));
  // The skirt hangs from the waist, 42 * legs + 20 above the feet, so 62 is its height at legs 1.
  // With legs 0.5 the factor is 41 / 62, about 0.66.
  return {
    back: back(look),
    hairBack: hairBack(look),
    leg: fitted(body.leg, Math.sqrt(width), legs),
    skirt: fitted(body.skirt, width, (42 * legs + 20) / 62),
    torso: fitted(body.torso, width, trunk),
    sleeve: fitted(body.sleeve, arms, 0.5 + trunk / 2),
    face: face(look),
    eyes: eyes(look),
    closedEyes: closedEyes(look),
    shutEyes: shutEyes(look),
    hairFront: hairFront(look),
    weapon: weapon(look),
    offhand: offhand(look),
    flash: flash(look),
  };
}
