/**
 * What battles do with the game around them, by battle type. A feature says it in a file `battles.ts` of its own folder
 * below `view/`, and what is left out goes as usual:
 *
 *     export const battles = {
 *       [BATTLE_TYPE.Tower]: {
 *         heading: ({ targetId }) => [`第 ${targetId} 层`, ''],
 *         won: ({ target }) => showRecord(target),
 *       },
 *     } satisfies BattlePlans;
 */

import type { ViewId } from '#core/const/ViewConst';
import { BattleConst, type BattleType } from '#data/const/BattleConst';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import type { DisplayNode, TextElement } from '#engine';
import type { Battle } from '#rules/battle/Battle';

type Gain = Replies[typeof ServerConst.MESSAGE_ID.SC_BATTLE_RESULT]['rewards'][number];
/** `isExtra`: it came on top of the others. */
export type Reward = Gain & { isExtra?: boolean };

/** As the server tells it. */
export interface BattleResult {
  readonly type: number;
  /** What was fought for. */
  readonly target: number;
  readonly won: boolean;
  readonly rewards: readonly Reward[];
  /** What else there is to tell (`extraValues`); each type has its own. */
  readonly values: readonly number[];
}

export interface BattlePlan {
  // ---- while it is fought

  /** In place of the title of the type. */
  title?(battle: Battle): string | undefined;
  /** Two lines below the title, anew with each wave (`battle.waveIndex`). */
  heading?(battle: Battle): readonly [first: string, second: string];
  /** The monster that is shown as the boss of the last wave, or of each; 0 for none. */
  boss?(battle: Battle, wave: number): number;
  hasWaveBosses?: true;
  /** The picture `bg_arena_<ground>` of this very place. */
  ground?(battle: Battle): string | undefined;
  /** Where the table allows it. */
  canSkip?(battle: Battle): boolean;
  /** Both sides come, and the player sees the result at once. */
  isShort?(battle: Battle): boolean;
  /** Whom the player fights, where that is not the name from the challenge. */
  enemyName?(target: number): string | undefined;
  /** On the own side, where heroes of several players stand; the slots are 1 to 6. */
  fighterName?(slot: number): string | undefined;
  /** The server of another player, whose heroes' names and looks are asked for. */
  serverOf?(roleId: number): number | undefined;
  /** Windows that come back after it, whoever has begun it. */
  windows?(): readonly ViewId[] | undefined;

  // ---- as it ends

  /** Whether something comes before the server hears of the end; then `report` lets it hear. */
  beforeReport?(battle: Battle, report: () => void): boolean;
  /** What the server hears besides the result, or in place of it. */
  score?(battle: Battle): { result?: number; round: number; time: number };
  /** Takes the place of the result window; `done` lets the game go on. */
  end?(battle: Battle, result: BattleResult, done: () => void): void;

  // ---- in the result window

  /** Between players, below their names. Points and ranks that come as rewards are taken out of the list. */
  scoreLine?(won: boolean, rewards: Reward[]): readonly TextElement[];
  /** One line below the rewards. */
  hint?(result: BattleResult): string;
  /** A part of its own, made of `values`, above the rewards. */
  panel?(result: BattleResult): DisplayNode | null;
  /** Tells in other words when the result closes by itself. */
  countdown?(seconds: number, result: BattleResult): string | undefined;

  // ---- once the result is closed

  /** Where the player comes back to after all, in place of the windows before the battle. */
  back?(): readonly ViewId[] | undefined;
  /** Whether the next battle of a series follows by itself. Otherwise the heroes go on their way. */
  next?(won: boolean, battle: Battle): boolean;
  /** When the windows are back: whoever has won, and then what follows on just that. */
  closed?(result: BattleResult): void;
  won?(result: BattleResult): void;
  lost?(result: BattleResult): void;
}

export type BattlePlans = Readonly<Partial<Record<BattleType, BattlePlan>>>;

const NOTHING: BattlePlan = {};
let plans: Partial<Record<number, BattlePlan>> = {};

/** Features may add to each other's. */
export function setBattlePlans(features: readonly BattlePlans[]): void {
  plans = {};
  for (const feature of features)
    for (const [type, plan] of Object.entries(feature))
      plans[Number(type)] = { ...plans[Number(type)], ...plan };
}

export const battlePlan = (type: number): BattlePlan => plans[type] ?? NOTHING;

/** Of these, a defeat brings something as well. Elsewhere whatever comes with one is told by lines. */
const { ALIEN_PLANES, DEVIL_COMES, ROUGE } = BattleConst.BATTLE_TYPE;
const PAID_DEFEATS: readonly number[] = [ALIEN_PLANES, DEVIL_COMES, ROUGE];
export const listsRewards = (type: number, won: boolean): boolean => won || PAID_DEFEATS.includes(type);
