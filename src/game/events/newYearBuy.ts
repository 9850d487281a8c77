/** What the sale at the turn of the year tells. */
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** What is on sale now. */
    NEW_YEAR_BUY_INFO_UPDATE: [sale: Reply<'SC_NEWYEARBUY_INFO'>];
  }
}
