/**
 * Colour filters for anything on the stage. A filter is its matrix: four rows for the red, green, blue and alpha that
 * come out, each with the factors of the red, green, blue and alpha that go in and an offset of 0 to 255.
 */
type Matrix = readonly number[];

/** Multiplies each colour by its own factor and adds an offset. */
function shade(red: number, green: number, blue: number, alpha: number, offset = [0, 0, 0]): Matrix {
  const [plusRed = 0, plusGreen = 0, plusBlue = 0] = offset;
  return [red, 0, 0, 0, plusRed, 0, green, 0, 0, plusGreen, 0, 0, blue, 0, plusBlue, 0, 0, 0, alpha, 0];
}

const LIGHTEN = shade(1, 1, 1, 1, [100, 100, 100]);
const GREEN_TINT = shade(0, 1, 0, 1, [25, 25, 25]);
const BLUE_BOOST = shade(1, 1, 2, 1);
const BRIGHT = shade(1, 1, 1, 1, [150, 150, 200]);
const BLACK = shade(1, 1, 1, 1, [-255, -255, -255]);
const RED_BOOST = shade(2, 1, 1, 1);
const WARM = shade(0.8, 0.8, 0.8, 0.8, [150, 50, 0]);

const LUMINANCE = [0.3086, 0.6094, 0.082, 0, 0];

export const ColorConst = {
  LIGHTEN_MATRIX: LIGHTEN,
  LIGHTEN,
  GREEN_TINT_MATRIX: GREEN_TINT,
  GREEN_TINT,
  BLUE_BOOST_MATRIX: BLUE_BOOST,
  BLUE_BOOST,
  BRIGHT_MATRIX: BRIGHT,
  BRIGHT,
  BLACK_MATRIX: BLACK,
  BLACK,
  RED_BOOST_MATRIX: RED_BOOST,
  RED_BOOST,
  WARM_MATRIX: WARM,
  WARM,
  GRAY: [...LUMINANCE, ...LUMINANCE, ...LUMINANCE, 0, 0, 0, 1, 0] as Matrix,
  DOUBLE: shade(2, 2, 2, 1),
  DARK: shade(0.3, 0.3, 0.3, 1),
  HALF: shade(0.5, 0.5, 0.5, 0.9),
  /** In which fighters flash, by the kind of the flash. */
  FLASHES: { 1: BLUE_BOOST, 2: GREEN_TINT, 3: BRIGHT, 4: BLACK, 5: RED_BOOST, 6: WARM },
  RED_ONLY: shade(0.8, 0, 0, 0.8),
} as const;
