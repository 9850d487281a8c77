/** What the pet and its garden tell. */
declare module '#core/GameMessager' {
  interface Events {
    MAID_LEVEL_CHANGE: [];
    MAID_STEP_CHANGE: [];
    MAID_NAME_CHANGE: [];
    MAID_EQUIP_CHANGE: [];
    /** The guardian offers other exchanges. */
    MAID_HOUSEWORK_CHANGE: [];
    /** The guardian's points, or how many more can be bought. */
    MAID_POWER_CHANGE: [];
    /** How often the tree can be tended today. */
    MAID_GIFTS_CHANGE: [];
    /** One of the fountains, 1 or 2. */
    MAID_SEVEN_DAT_CHANGE: [kind: number];
    /** Something was picked up in the garden. */
    MAID_INTERACTION_BACK: [];
    MAID_INTERACTION_POWER_CHANGE: [];
    MAID_TEASE_CHANGE: [];
    MAID_FRIEND_TEASE: [];
  }
}

export {};
