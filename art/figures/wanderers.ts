/** Heroes of the first rank, 53001 to 53012. A hero looks as chance has it until described here by its id. */
import { heroes } from './doll/chance.ts';
import { figuresOf } from './doll/figure.ts';

export const { pictures, skeletons } = figuresOf({
  ...heroes(53001, 12, 1),
  // 青禾, who knows a hundred herbs
  53001: {
    woman: true,
    hair: '#4a3a24',
    hairBack: 'twin',
    hairFront: 'fringe',
    headdress: 'flowers',
    eyes: '#4f8f3a',
    mood: 'gentle',
    robe: '#a8cf84',
    trim: '#f6f4dc',
    sash: '#d9764a',
    cut: 'dress',
    weapon: 'staff',
    weaponColour: '#8fd05a',
  },
  // 石敢, mason and guard of the mountain gate
  53004: {
    hair: '#3a2c24',
    hairBack: 'short',
    hairFront: 'bare',
    headdress: 'bun',
    beard: 'short',
    eyes: '#5a4030',
    mood: 'fierce',
    skin: '#e4b98c',
    robe: '#7a6a58',
    trim: '#d9c8a0',
    sash: '#a8552e',
    cut: 'armour',
    weapon: 'hammer',
    weaponColour: '#8f9aa0',
  },
  // 柳七, a willow that has just learned to walk, quick with the blade
  53005: {
    hair: '#5f8f4a',
    hairBack: 'tail',
    hairFront: 'swept',
    headdress: 'ribbon',
    eyes: '#3f8f5a',
    mood: 'calm',
    robe: '#5f9a74',
    trim: '#e8f0cc',
    sash: '#3a5f3a',
    weapon: 'sword',
    weaponColour: '#b8e08a',
  },
  // 云袖, who dances by the jade lake
  53007: {
    woman: true,
    hair: '#2f2a3c',
    hairBack: 'long',
    hairFront: 'parted',
    headdress: 'hairpin',
    eyes: '#5a7fb8',
    mood: 'gentle',
    robe: '#c8dcf0',
    trim: '#f2f6fa',
    sash: '#e0a0b8',
    cut: 'dress',
    back: 'ribbons',
    weapon: 'fan',
    weaponColour: '#9fc4e8',
  },
});
