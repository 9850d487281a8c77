/** What the guild tells, beside that its records have changed. */
declare module '#core/GameMessager' {
  interface Events {
    /** Whether the map of the guild battle may ask how it stands; it need not while a field covers it. */
    UNION_BATTLE_IN_FIELD_WIN: [mayAsk: boolean];
    /** The player has chosen a field on the map. */
    UNION_BATTLE_CHOOSE_FIELD: [fieldId: number];
  }
}

export {};
