/** How tall and broad people are, and how they hold themselves. */
import type { Look, Weapon } from './Look.ts';

/** Shares of the plain doll: its whole size, then legs, trunk (up and down), breadth, head and arms. */
interface Proportions {
  size: number;
  legs: number;
  trunk: number;
  width: number;
  head: number;
  arms: number;
  /** Degrees by which the back is bent. */
  stoop: number;
}

const proportions = {
  child: { size: 0.84, legs: 0.7, trunk: 0.8, width: 0.86, head: 1, arms: 0.82, stoop: 0 },
  maiden: { size: 0.98, legs: 1.12, trunk: 0.94, width: 0.84, head: 0.9, arms: 0.86, stoop: 0 },
  slender: { size: 1.02, legs: 1.42, trunk: 1.02, width: 0.8, head: 0.8, arms: 0.86, stoop: 0 },
  plain: { size: 1, legs: 1.14, trunk: 1.1, width: 1.04, head: 0.85, arms: 1, stoop: 0 },
  tall: { size: 1.06, legs: 1.42, trunk: 1.16, width: 1.04, head: 0.78, arms: 1, stoop: 0 },
  broad: { size: 1.04, legs: 1.02, trunk: 1.2, width: 1.38, head: 0.8, arms: 1.25, stoop: 2 },
  stout: { size: 0.9, legs: 0.66, trunk: 1.12, width: 1.62, head: 0.94, arms: 1.2, stoop: 0 },
  giant: { size: 1.14, legs: 0.9, trunk: 1.4, width: 1.74, head: 0.74, arms: 1.55, stoop: 5 },
  bent: { size: 0.9, legs: 0.86, trunk: 0.96, width: 1, head: 0.94, arms: 0.95, stoop: 17 },
} as const satisfies Record<string, Proportions>;

export type Build = keyof typeof proportions;

/** Whoever has a face of the usual kind is a plain man or a plain woman. */
export const buildOf = ({ build, woman }: Look): Proportions =>
  proportions[build ?? (woman ? 'maiden' : 'plain')];

interface Pose {
  /** Degrees between each leg and the middle. */
  legs: number;
  /** Of the chest, forwards. */
  lean: number;
  armBack: number;
  armFront: number;
  /** Of the weapon, seen from the ground: 0 is upright, 90 points at the enemy. */
  weapon: number;
  /** Points between the feet and the ground. */
  hover?: number;
  temper: Temper;
}

const poses = {
  easy: { legs: 4, lean: 0, armBack: 14, armFront: -30, weapon: 20, temper: 'calm' },
  /** Legs apart, the weapon towards the enemy. */
  ready: { legs: 17, lean: 6, armBack: 52, armFront: -74, weapon: 42, temper: 'restless' },
  /** The weapon is held up before the body, as if it weighed nothing. */
  heft: { legs: 13, lean: -5, armBack: 34, armFront: -98, weapon: -10, temper: 'heavy' },
  /** The weapon stands on the ground at an arm's length. */
  planted: { legs: 12, lean: -2, armBack: 24, armFront: -66, weapon: 0, temper: 'heavy' },
  /** The point shows to the ground. */
  low: { legs: 8, lean: -2, armBack: 20, armFront: -38, weapon: 146, temper: 'calm' },
  raised: { legs: 16, lean: -6, armBack: 62, armFront: -152, weapon: 34, temper: 'restless' },
  dance: { legs: -4, lean: -7, armBack: 112, armFront: -112, weapon: 24, temper: 'lively' },
  /** Both hands hold what is carried before the chest. */
  cradle: { legs: 2, lean: 0, armBack: -38, armFront: -14, weapon: 12, temper: 'calm' },
  /** One hand lies behind the back. */
  proud: { legs: 5, lean: -3, armBack: -12, armFront: -46, weapon: 8, temper: 'calm' },
  floating: { legs: 9, lean: 4, armBack: 48, armFront: -66, weapon: 14, hover: 16, temper: 'airy' },
  crouch: { legs: 24, lean: 15, armBack: 66, armFront: -58, weapon: 74, temper: 'restless' },
} as const satisfies Record<string, Pose>;

export type Stance = keyof typeof poses;

export const poseOf = ({ stance = 'easy' }: Look): Pose => poses[stance];

/** The pose that all attacks are made for. */
export const EASY: Pose = poses.easy;

/** How one passes the time: length of a breath in ms, and how far body, head, arms and cloth go with it. */
export const tempers = {
  calm: { breath: 1600, rise: 2.4, turn: 0.8, arms: 3, cloth: 2 },
  lively: { breath: 1300, rise: 4, turn: 3, arms: 8, cloth: 5 },
  heavy: { breath: 2100, rise: 3.4, turn: 0.8, arms: 4, cloth: 1.6 },
  airy: { breath: 2300, rise: 9, turn: 1.6, arms: 6, cloth: 6 },
  restless: { breath: 900, rise: 3, turn: 1.4, arms: 4.5, cloth: 3 },
} as const;

export type Temper = keyof typeof tempers;

/** How each weapon is used. */
export const attackOf = {
  sword: 'swing',
  blade: 'swing',
  glaive: 'swing',
  axe: 'swing',
  club: 'swing',
  hammer: 'swing',
  umbrella: 'swing',
  spear: 'thrust',
  trident: 'thrust',
  claws: 'pounce',
  staff: 'cast',
  fan: 'cast',
  brush: 'cast',
  lute: 'cast',
  flute: 'cast',
  orb: 'cast',
  bell: 'cast',
  whisk: 'cast',
  bow: 'shoot',
} as const satisfies Record<Weapon, string>;

export type Attack = (typeof attackOf)[Weapon];
