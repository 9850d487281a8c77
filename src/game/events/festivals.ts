/** What the activities of festivals tell. */
declare module '#core/GameMessager' {
  interface Events {
    /** Jade was spent, or a reward for it was taken. */
    CONSUMPTION_DATA_CHANGE: [activity: number];
  }
}

export {};
