/** What the rogue-like run tells. */
import type { Reply } from '../model/Reply.ts';

declare module '#core/GameMessager' {
  interface Events {
    /** A chapter has begun, its first hero was taken, or artifacts are on offer. */
    MEAT_PIGEON_INIT_HERO: [reply: Reply<'SC_MEAT_PIGEON_HERO_OP'>];
    MEAT_PIGEON_ZHUFU_UPDATE: [reply: Reply<'SC_MEAT_PIGEON_ZHUFU'>];
    MEAT_PIGEON_TIANFU_UPDATE: [reply: Reply<'SC_MEAT_PIGEON_TIANFU'>];
    MEAT_PIGEON_SHOP_UPDATE: [reply: Reply<'SC_MEAT_PIGEON_SHOP_OP'>];
    MEAT_RANK_UPDATE: [reply: Reply<'SC_MEAT_PIGEON_RANK'>];
    /** A hero was chosen for the battle, or taken back. */
    MEAT_BATTLE_HERO_CHOOSE: [hero: number, chosen: boolean];
    /** A hero was ticked for sale, or not any more: its copy by its place in the list. */
    MEAT_SHOP_SELL_UPDATE: [hero: number, inLineup: boolean, ticked: boolean, place: number];
  }
}
