/** The rules texts that exist, so that no help button can name one that doesn't. */
import type { tables as exploit } from './activity/events/exploit.ts';
import type { tables as luckyStar } from './activity/events/luckyStar.ts';
import type { tables as altar } from './activity/events/prayAltar.ts';
import type { tables as relics } from './activity/events/relicSearch.ts';
import type { tables as digs } from './activity/festival/treasureDigs.ts';
import type { tables as pass } from './activity/welfare/battlePass.ts';
import type { tables as main } from './main/rules.ts';
import type { tables as miniGames } from './miniGame/miniGames.ts';

/**
 * A feature's rules texts count only if its tables are listed here. The imports are type-only, so
 * the list loads no data at run time.
 */
type Parts =
  | typeof main
  | typeof miniGames
  | typeof digs
  | typeof altar
  | typeof relics
  | typeof luckyStar
  | typeof pass
  | typeof exploit;
/**
 * `Part` stands bare before `extends`, so the union is taken apart and each member gives its own
 * keys. `keyof` of the whole union would leave only the keys that all members share.
 */
type KeysOf<Part> = Part extends { PLAY_RULE_FIG: infer Rows } ? keyof Rows : never;

export type RuleId = KeysOf<Parts>;
