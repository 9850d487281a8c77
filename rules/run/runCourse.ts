/** The course of a rogue-like run. */

/** What a run begins with; lost battles take of it, and without any it ends. */
export const WHOLE_GAUGE = 100;

/** The first battle comes before the first purchase. */
export const isShopOpen = ({ gauge, passed }: { readonly gauge: number; readonly passed: number }): boolean =>
  passed > 0 || gauge < WHOLE_GAUGE;
