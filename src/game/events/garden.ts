/** What the garden tells. */
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** Its maps, or its waters, with what is told of them: both share the event. */
    GARDEN_INFO_UPDATE: [waters?: Reply<'SC_GARDEN_FISH_INFO'>];
    /** Nothing was caught: 1 for no bite, 2 for a fish that was too heavy. */
    GARDEN_FISH_FAIL: [code: number];
    GARDEN_DIRECT_RECHARGE_UPDATE: [];
    /** A thing on the map was tapped. `onClosed` runs once its window has gone. */
    GARDEN_EVENT_OP: [event: number, onClosed?: () => void];
    /**
     * A thing on the map is drawn anew, by its event's id; or a fish was sold, with what shows the gain (brief is a line
     * instead of a window): both share the event.
     */
    GARDEN_EVENT_RESET: [event: number | ((isBrief: boolean) => void)];
    /** The player wants to fish on another map. */
    GARDEN_SWITCH_FISH_MAP: [map: number];
  }
}
