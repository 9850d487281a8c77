/** What the shops tell. */
declare module '#core/GameMessager' {
  interface Events {
    /** Something was bought: counts have changed. */
    SHOP_BUY_LIST_CHANG: [];
    /** The shop with changing goods has new ones. */
    MYSTERY_SHOP_BUY_LIST_CHANG: [];
    /** Marks of new goods have come or gone. */
    SHOP_CHECK_SHINE: [];
  }
}

export {};
