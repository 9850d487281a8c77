/** What the wheels of activities tell. */
declare module '#core/GameMessager' {
  interface Events {
    /** Rows of the prizes that were won. */
    LUCKY_TURN_DRAW_RETURN: [cells: readonly number[]];
  }
}

export {};
