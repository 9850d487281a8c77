/** What the pray altar tells. */
import type { ItemCount } from '#data/tables/Tables';
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    PRAY_ALTAR_DATA_UPDATE: [];
    PRAY_ALTAR_SHOP_UPDATE: [shop: Reply<'SC_PRAY_ALTAR_SHOP_OP'>];
    /** What the prayers have brought. */
    PRAY_ALTAR_LOTTERY_REWARD: [draw: Reply<'SC_PRAY_ALTAR_LOTTERY'>];
    /** What the robber has dropped, and a number for the draw of the lucky. */
    PRAY_ALTAR_ROBBERS_REWARD: [rewards: readonly ItemCount[], luckId: number];
  }
}
