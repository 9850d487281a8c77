/** How battles of one type begin and end. The feature that they belong to says so, and `battle.ts` lists it. */
import type { ServerConst } from '#core/const/ServerConst';
import type { Replies, Requests } from '#data/messages/Messages';
import type { ItemCount } from '../data/tables/Tables.ts';
import type { Role } from './Role.ts';

type Ids = typeof ServerConst.MESSAGE_ID;
export type BattleSide = Replies[Ids['SC_BATTLE_DATA']]['attacker'];
export type BattleRequest = Requests[Ids['CS_BATTLE_CAMPAIGN']];

/** A battle that the server has fought, while the player still watches it. */
export interface Fought extends BattleRequest {
  key: number;
  won: boolean;
}

export interface BattleKind {
  /** Who defends. To refuse, throw a `Refusal`. */
  opponents(role: Role, request: BattleRequest): BattleSide;
  /** Once the player has seen the end. Gives what has been won. */
  end(role: Role, fought: Fought): readonly ItemCount[];
}
