/** The colours of panels, buttons and frames: ink and gold, parchment, vermilion, jade. */

export const ink = { night: '#0b1716', deep: '#10201f', dark: '#14292a', mid: '#2b5a52', light: '#39655c' };
export const wood = { black: '#1d120b', night: '#25160d', dark: '#3a2418', mid: '#5a3a22', warm: '#6b4526' };
export const gold = { pale: '#fdeebb', light: '#f4d58a', mid: '#d9a441', bronze: '#8a5a1c', dark: '#5f3a10' };
export const paper = {
  white: '#fffaf0',
  cream: '#fff7e0',
  light: '#f8eed6',
  mid: '#e9d8b0',
  dark: '#cdb583',
  edge: '#c9ab73',
};
export const red = { light: '#d9503f', mid: '#a5352a', dark: '#701a14', night: '#3f0d09' };
export const jade = { light: '#5ccaa0', mid: '#1f7a5e', dark: '#134a3c', night: '#0a3429' };
export const grey = { light: '#a4a4a4', mid: '#8c8c8c', dark: '#727272', night: '#2b2b2b' };

/** A metal edge, lit from above. */
export const GOLD_EDGE = [gold.pale, gold.light, gold.mid] as const;
export const BRONZE_EDGE = ['#a06c26', gold.bronze, '#6d4413'] as const;
