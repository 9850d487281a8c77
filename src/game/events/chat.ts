/** What is said, who are friends, and who gives something away. */
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** There are new lines; without a channel on several of them. */
    CHAT_LIST_CHANGE: [channel?: number];
    /** There is a new line between the player and this one. */
    FRIEND_CHAT_LIST_CHANGE: [player: number];
    /** The player has closed the tab of a friend. */
    CLOSE_FRIEND_ONE: [friend: number];
    /** The player has got a share of a red envelope. */
    REDBAG_DATA_GET: [share: Reply<'SC_RED_SNATCH_REDBAG'>];
  }
}
