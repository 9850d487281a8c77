/** How one person of the game looks: the choices from which the paper doll is cut. */
import type { Build, Stance } from './builds.ts';

export interface Look {
  woman?: boolean;
  /** Height and breadth; a plain man or woman if left out. */
  build?: Build;
  /** How it holds itself and its weapon, and with it how it passes the time. */
  stance?: Stance;
  /** No person at all: a body of its own kind under the same head. */
  being?: 'beast' | 'bird' | 'tree' | 'stone' | 'spirit';

  skin?: string;
  face?: 'round' | 'long' | 'square' | 'sharp';
  /** The face of an animal in the place of a human one. */
  snout?: 'fox' | 'ox' | 'deer' | 'tiger' | 'beak' | 'tusks' | 'dragon';
  /** Colour of the iris. */
  eyes?: string;
  gaze?: 'wide' | 'narrow' | 'closed' | 'glow';
  mood?: 'calm' | 'fierce' | 'gentle' | 'sly';
  beard?: 'long' | 'short' | 'full' | 'goatee';
  /** A sign painted on the forehead. */
  mark?: string;

  hair: string;
  /** What falls behind the back, and what frames the face. */
  hairBack: 'long' | 'short' | 'tail' | 'twin' | 'wild' | 'braid' | 'blown' | 'willow' | 'mane' | 'none';
  hairFront: 'parted' | 'swept' | 'fringe' | 'bare' | 'locks' | 'none';
  headdress?:
    | 'none'
    | 'crown'
    | 'bun'
    | 'flowers'
    | 'horns'
    | 'bullHorns'
    | 'oneHorn'
    | 'foxEars'
    | 'roundEars'
    | 'helmet'
    | 'hat'
    | 'hairpin'
    | 'ribbon'
    | 'antlers'
    | 'cap'
    | 'plumes'
    | 'loops'
    | 'beads'
    | 'phoenix'
    | 'leaves'
    | 'flame'
    | 'scholar'
    | 'turban'
    | 'hood'
    | 'iceCrown'
    | 'crest';

  robe: string;
  /** Hems, collar and inner robe. */
  trim: string;
  sash: string;
  cut?: 'robe' | 'armour' | 'dress' | 'tunic' | 'gown' | 'bare';
  back?:
    | 'cape'
    | 'wings'
    | 'greatWings'
    | 'batWings'
    | 'tails'
    | 'nineTails'
    | 'ribbons'
    | 'silkRing'
    | 'swords'
    | 'swordBox'
    | 'banners'
    | 'drums'
    | 'sun'
    | 'basket'
    | 'shell'
    | 'branches'
    | 'quiver';

  weapon: Weapon;
  /** Of the blade, the orb or the silk. */
  weaponColour?: string;
  /** In the other hand. */
  offhand?: 'shield' | 'gourd' | 'lantern' | 'scroll' | 'dagger' | 'talisman';
  /** Dashes at the enemy and strikes where it stands; for fighters with a blade or a spear. */
  swift?: boolean;
}

export type Weapon =
  | 'sword'
  | 'blade'
  | 'spear'
  | 'trident'
  | 'glaive'
  | 'axe'
  | 'club'
  | 'staff'
  | 'fan'
  | 'bow'
  | 'hammer'
  | 'brush'
  | 'lute'
  | 'flute'
  | 'orb'
  | 'bell'
  | 'umbrella'
  | 'whisk'
  | 'claws';

/** Figure id to look. */
export type Looks = Readonly<Record<number, Look>>;
