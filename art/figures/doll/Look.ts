/** How one person of the game looks: the choices from which the paper doll is cut. */

export interface Look {
  woman?: boolean;
  skin?: string;
  /** Colour of the iris. */
  eyes?: string;
  mood?: 'calm' | 'fierce' | 'gentle' | 'sly';
  beard?: 'long' | 'short';
  /** A sign painted on the forehead. */
  mark?: string;

  hair: string;
  /** What falls behind the back, and what frames the face. */
  hairBack: 'long' | 'short' | 'tail' | 'twin' | 'wild' | 'none';
  hairFront: 'parted' | 'swept' | 'fringe' | 'bare';
  headdress?:
    | 'crown'
    | 'bun'
    | 'flowers'
    | 'horns'
    | 'foxEars'
    | 'helmet'
    | 'hat'
    | 'hairpin'
    | 'ribbon'
    | 'antlers';

  robe: string;
  /** Hems, collar and inner robe. */
  trim: string;
  sash: string;
  cut?: 'robe' | 'armour' | 'dress';
  back?: 'cape' | 'wings' | 'tails' | 'ribbons' | 'swords';

  weapon: Weapon;
  /** Of the blade, the orb or the silk. */
  weaponColour?: string;
  /** Dashes at the enemy and strikes where it stands; for fighters with a blade or a spear. */
  swift?: boolean;
}

export type Weapon =
  'sword' | 'blade' | 'spear' | 'staff' | 'fan' | 'bow' | 'hammer' | 'brush' | 'lute' | 'orb';

/** Figure id to look. */
export type Looks = Readonly<Record<number, Look>>;
