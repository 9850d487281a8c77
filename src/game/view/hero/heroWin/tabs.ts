/** The pages on which a hero grows, in the order of their tabs. */
export const tabs = {
  UPGRADE: 1,
  /** Stars. */
  ADVANCE: 2,
  /** Breaks. They are drawn as stars under the hero's name. */
  UPSTAR: 3,
  /** Awakening, for great heroes only. */
  SPECIAL: 4,
} as const;
export type PageType = (typeof tabs)[keyof typeof tabs];
