/** What the arenas tell. */
declare module '#core/GameMessager' {
  interface Events {
    /** The arena's ladder, or the player's place on it. */
    CARBON_ARENA_DATA_UPDATE: [];
    /** The sky arena: rank, points and opponents. */
    ARENA_PANELINFO: [];
    /** A seat was chosen among those of the contest across the servers; 0 for none. */
    ARENA_CROSS_SELECT_POS: [seat: number];
  }
}

export {};
