/** Colours of words, by the ground that they stand on. `enough` also marks what is reached or gained. */
export const ON_PAPER = {
  text: 0x3b2414,
  soft: 0x6b4a2c,
  faint: 0x8a6f4a,
  enough: 0x14703f,
  short: 0xb3261a,
} as const;
export const ON_DARK = { text: 0xfff1d0, value: 0xb6f48e, enough: 0xb5f38d, short: 0xf48e8e } as const;
/** Of the paintings behind whole screens, so that nothing jumps when they come. */
export const DUSK = 0x1f4544;
/** In the cells of prices. */
export const ON_LIGHT = { enough: 0x148c4c, short: 0xd41501 } as const;
