/** What recruiting tells. */
declare module '#core/GameMessager' {
  interface Events {
    /** Free draws, the cycle or wishes have changed. */
    RECRUIT_UPDATE: [];
    /** The same, after a draw or new wishes. */
    RECRUIT_ATK_FOR_TIME: [];
    /** Heroes were drawn; whoever hears it shows how they are summoned, and then who they are. */
    RECRUIT_GET_HERO_ANIM: [heroes: readonly number[]];
    /** A card lies face up. */
    RECRUIT_CARD_OPEN_FINISH: [];
    /** The player has more or fewer bonds, which choose heroes. */
    RECRUIT_HERO_INTEGRAL_CHANGE: [];
  }
}

export {};
