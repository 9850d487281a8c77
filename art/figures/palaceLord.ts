/** 寂灭魔主, who rules the palace of silence: a dragon in armour, with flames for a crown. */
import { figuresOf } from './doll/figure.ts';

export const { pictures, skeletons } = figuresOf({
  65001: {
    build: 'giant',
    stance: 'planted',
    cut: 'armour',
    mood: 'fierce',
    gaze: 'glow',
    snout: 'dragon',
    skin: '#6a2a3c',
    eyes: '#ffd24a',
    mark: '#ff7a3a',
    hair: '#1c0c18',
    hairBack: 'mane',
    hairFront: 'none',
    headdress: 'flame',
    robe: '#2a1020',
    trim: '#e0a03c',
    sash: '#a8242a',
    weapon: 'glaive',
    weaponColour: '#ff8a3a',
    back: 'batWings',
  },
});
