/**
 * The file of a particle system: many copies of one picture that fly, change and vanish.
 *
 * ```json
 * { "rate": 12, "life": [900, 1400], "speed": [20, 60], "direction": [250, 290], "width": 80,
 *   "alpha": [0, 1, 0], "scale": [0.4, 1], "color": [16766302, 15158332], "blend": "add" }
 * ```
 */

/** One value, or a range that each particle picks its own from. */
export type Spread = number | readonly [from: number, to: number];

/** Values spread evenly over a particle's life; one value stays. */
export type Course = readonly number[];

export interface ParticleData {
  /** Particles a second. */
  readonly rate: number;
  /** How long the system sends out particles, in ms; until it is stopped if left out. */
  readonly duration?: number;
  /** In ms. */
  readonly life: Spread;
  /** Particles start anywhere in this rectangle about the system's place. */
  readonly width?: number;
  readonly height?: number;
  /** Points a second. */
  readonly speed?: Spread;
  /** Where they fly, in degrees: 0 to the right, 90 down. */
  readonly direction?: Spread;
  /** Points a second gained in every second. */
  readonly gravityX?: number;
  readonly gravityY?: number;
  /** Rotation at the start, in degrees, and degrees turned a second. */
  readonly rotation?: Spread;
  readonly spin?: Spread;
  readonly scale?: Course;
  readonly alpha?: Course;
  /** Multiplied with the colours of the picture. */
  readonly color?: Course;
  readonly blend?: 'add';
}
