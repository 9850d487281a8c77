/** Mixes colours: lighter, darker, between two, see-through. */

const channels = (colour: string): number[] => {
  const digits = colour.slice(1);
  const full = digits.length < 6 ? [...digits].map(digit => digit + digit).join('') : digits;
  return [0, 2, 4, 6].map(at => Number.parseInt(full.slice(at, at + 2) || 'ff', 16));
};

const written = (values: number[]) =>
  `#${values.map(value => Math.round(value).toString(16).padStart(2, '0')).join('')}`;

/** The colour that is `share` (0 to 1) of the way from `from` to `to`. */
export function mix(from: string, to: string, share: number): string {
  const end = channels(to);
  return written(channels(from).map((value, index) => value + ((end[index] ?? 0) - value) * share));
}

export const lighten = (colour: string, share: number) => mix(colour, '#ffffff', share);
export const darken = (colour: string, share: number) => mix(colour, '#000000', share);

/** The same colour, see-through: 0 is clear, 1 is solid. */
export const fade = (colour: string, alpha: number) =>
  written([...channels(colour).slice(0, 3), Math.min(1, Math.max(0, alpha)) * 255]);

/** As a colour filter of the game shows it: `matrix` has a row of five numbers for each of red, green, blue and alpha. */
export const filtered = (colour: string, matrix: readonly number[]) => {
  const from = channels(colour);
  return written(
    from.map((_, row) => {
      const [offset = 0, ...factors] = matrix.slice(row * 5, row * 5 + 5).reverse();
      const sum = factors.reverse().reduce((all, factor, i) => all + factor * (from[i] ?? 0), offset);
      return Math.min(255, Math.max(0, sum));
    }),
  );
};
