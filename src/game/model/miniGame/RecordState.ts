/** What the device remembers of each mini game, and what the server has told. */
import { Family } from '#core/base/Family';
import { miniGames } from '#core/features';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import type { ItemCount } from '#data/tables/Tables';

/** A hero card that the auto battle sells. */
export interface Goods {
  readonly id: number;
  readonly cost: ItemCount;
  /** 1 once it was bought. */
  status: 0 | 1;
}

/** What is left out has not begun yet. Times are milliseconds of the server's clock. */
export interface MiniGameState {
  level?: number;
  /** The chosen hero; in the auto battle all heroes of the player with their levels. */
  hero?: number | Record<number, number>;
  /** Item to how many. Jade that was spent here stands below 0, since the player's own is never touched. */
  currencies?: Record<number, number>;
  /** Attribute to its level; older versions wrote a list. */
  attrs?: Record<number, number> | readonly unknown[];
  /** The same for each hero. */
  heroAttrs?: Record<number, Record<number, number>>;

  // the tower
  /** Jade, less what was won there. */
  spent?: number;
  /** With which it was cleared at best. */
  power?: number;
  heroes?: number[];
  wheelTime?: number;

  // draws
  drawTime?: number;
  draws?: number;
  cardDay?: number;
  openedCards?: number[];
  count?: number;

  /** In the boss game: the level whose victory the server has not counted yet, and the number by which it knows the game. */
  won?: { readonly game: number; readonly value: number };

  /** Kind to how many. */
  boosts?: Record<number, number>;
  shop?: Goods[];
}

export class RecordState extends Family {
  /** By the number that the server knows a game by. */
  private readonly serverValues: Record<number, number> = {};

  loadGameState(kind = miniGames().currentGameId): MiniGameState {
    return storedGames()[kind] ?? {};
  }

  saveGameState(kind: number, state: MiniGameState): void {
    LocalDataUtil.setRoleValue('MINI_GAME', { ...storedGames(), [kind]: state });
  }

  /** Adds to what is remembered of a game. */
  change(kind: number, changes: MiniGameState): void {
    this.saveGameState(kind, { ...this.loadGameState(kind), ...changes });
  }

  setServerValue(game: number, value: number): void {
    this.serverValues[game] = value;
  }

  /** In the boss game, the highest level that was won. */
  serverValue(game: number): number {
    return this.serverValues[game] ?? 0;
  }
}

const storedGames = () => LocalDataUtil.getRoleValue<Record<number, MiniGameState>>('MINI_GAME', {});
