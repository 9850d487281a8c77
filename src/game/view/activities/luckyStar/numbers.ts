/** Numbers as the lucky star shows them. */
const DIGITS = 5;

export const digitsOf = (number: number): number[] => [...String(number).padStart(DIGITS, '0')].map(Number);

/** −1 stands for any digit. */
export const spacedDigits = (digits: readonly number[]): string =>
  digits.map(digit => (digit < 0 ? '?' : digit)).join(' ');

/** How often the most frequent digit stands there. */
export const mostEqual = (digits: readonly number[]): number =>
  Math.max(...digits.map(digit => digits.filter(other => other === digit).length));
