/** How people look to each other on the world maps, by what they are to the player: nobody is known by his robe there. */
import { figuresOf } from './doll/figure.ts';
import type { Look } from './doll/Look.ts';

const traveller: Omit<Look, 'robe' | 'trim' | 'sash'> = {
  hair: '#2a2430',
  hairBack: 'long',
  hairFront: 'parted',
  headdress: 'hat',
  eyes: '#3a3a48',
  mood: 'calm',
  cut: 'gown',
  weapon: 'sword',
  stance: 'low',
};

export const { pictures, skeletons } = figuresOf({
  // an enemy
  53106: { ...traveller, robe: '#a8322a', trim: '#f0b060', sash: '#3a1416', weaponColour: '#ff9a6a' },
  // the player himself, where his own figure is not there yet
  53206: { ...traveller, robe: '#e0b04a', trim: '#fff4d0', sash: '#8a4a20', weaponColour: '#ffe9a0' },
  // a friend, or nobody's enemy
  53306: { ...traveller, robe: '#3f8a6a', trim: '#e8f4d8', sash: '#1f4a3a', weaponColour: '#a8f0d0' },
  // somebody who is left alone
  53406: { ...traveller, robe: '#8a8a94', trim: '#dcdce4', sash: '#5a5a64', weaponColour: '#c8c8d0' },
});
