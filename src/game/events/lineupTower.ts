/** What the line-up tower tells. */
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** The state of one of its maps has come. */
    LINEUP_INFO_UPDATE: [];
    LINEUP_RANK_UPDATE: [board: Reply<'SC_LINEUP_TOWER_RANK_INFO'>];
  }
}
