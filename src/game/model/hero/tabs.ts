/** The pages on which a hero grows, in the order of their tabs. */
import type { ValueOf } from '#data/const/ValueOf';

export const tabs = {
  UPGRADE: 1,
  /** Stars. */
  ADVANCE: 2,
  /** Breaks. They are drawn as stars under the hero's name. */
  UPSTAR: 3,
  /** Awakening, for great heroes only. */
  SPECIAL: 4,
} as const;
export type PageType = ValueOf<typeof tabs>;
