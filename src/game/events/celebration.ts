/** What the celebration tells. */
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** Who has gathered most. */
    ELF_STORE_RANK_UPDATE: [ranks: Reply<'SC_ELF_STORE_RANK'>];
  }
}
