/** The player's pet, a deer of nine colours, 56101. */
import { figuresOf } from './doll/figure.ts';

/**
 * Builds pictures and skeletons from a single look, a beast with a deer's snout; its weapon is
 * claws, which paint nothing.
 */
export const { pictures, skeletons } = figuresOf({
  56101: {
    being: 'beast',
    build: 'slender',
    snout: 'deer',
    skin: '#fbe6d0',
    hair: '#f4a8c0',
    hairBack: 'mane',
    hairFront: 'none',
    headdress: 'antlers',
    eyes: '#5a9ae0',
    gaze: 'wide',
    mood: 'gentle',
    robe: '#5ac0b4',
    trim: '#ffd88a',
    sash: '#c89af0',
    back: 'ribbons',
    weapon: 'claws',
  },
});
