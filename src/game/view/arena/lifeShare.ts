/** How much of a life is left, in percent. As long as any is left it does not say 0, and 100 is nothing but all of it. */
export function lifeShare(left: number, all: number): string {
  const share = (100 * left) / all;
  if (share > 0 && share <= 0.5) return '0.1%';
  if (share > 0.5 && share < 1) return '1%';
  return `${Math.floor(share)}%`;
}
