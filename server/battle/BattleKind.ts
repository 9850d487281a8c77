/** How battles of one type begin and end. The feature that they belong to says so under `battles`. */
import type { BattleType } from '#data/const/BattleConst';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies, Requests } from '#data/messages/Messages';
import type { ItemCount } from '../../data/tables/Tables.ts';
import type { Role } from '../world/Role.ts';

type Ids = typeof ServerConst.MESSAGE_ID;
/** All that the course of a battle depends on; whoever gets it sees the same battle. */
export type BattleData = Replies[Ids['SC_BATTLE_DATA']];
export type BattleSide = BattleData['attacker'];
export type BattleRequest = Requests[Ids['CS_BATTLE_CAMPAIGN']];

export interface BattlePlan {
  type: BattleType;
  /** What is fought for: a stage, a floor, a boss, a player. */
  id?: number;
  /** 1 for the boss of a stage. */
  bossFlag?: number;
  attacker: BattleSide;
  defender: BattleSide;
  /** Seconds; whoever attacks loses then. */
  timeLimit?: number;
  /** Of a battle that is to go as it did before. */
  seed?: number;
  /** Gained on a rogue-like run. */
  rogueBuffs?: readonly number[];
  /** How often the attacker was heartened against a world boss. */
  heartened?: number;
  /** The screen shows no more than the end. */
  isShort?: boolean;
}

/** Somebody who stands when a battle is over. */
export interface Survivor {
  /** As the side was given. */
  pos: number;
  id: number;
  /** In points, to be handed on by `withHealth`. */
  health: number;
}

export interface SideReport {
  /** Who is left; of a side with waves, those of the wave that has come last. */
  survivors: readonly Survivor[];
  /** How many have fallen, over all waves. */
  losses: number;
  /** Dealt by this side, healed within it, in points of health. */
  damage: number;
  healing: number;
}

export interface BattleReport {
  /** By whoever attacks. */
  won: boolean;
  /** Over all waves. */
  rounds: number;
  /** Milliseconds. */
  time: number;
  /** Waves of the defender that were beaten, and when the last of them was. */
  waves: number;
  waveTime: number;
  attacker: SideReport;
  defender: SideReport;
}

/** Plain data: a feature that wants to show the battle later keeps it for `replay` of `battle.ts`. */
export interface DecidedBattle {
  data: BattleData;
  report: BattleReport;
}

/** A battle that the server has fought, while the player still watches it. */
export interface Fought extends BattleReport {
  key: number;
  type: BattleType;
  id: number;
  bossFlag: number;
  /** The role that was fought, 0 for monsters: by the end, others may hold what the fight was for. */
  rival?: number;
  /** When it came on the screen. */
  begun: number;
  /** The client has told of its end. */
  isReported?: boolean;
  isShort?: boolean;
  isReplay?: boolean;
}

/** What the end of a battle brings. The role gets both kinds of things; `extraValues` are for the result window. */
export interface Outcome {
  /** Where the fight is for damage or points, and nobody loses. */
  won?: true;
  gains?: readonly ItemCount[];
  extraRewards?: readonly ItemCount[];
  /** Shown beside the gains, and given by the feature: it lies in no bag. */
  shown?: readonly ItemCount[];
  extraValues?: readonly number[];
}

export interface BattleKind {
  /**
   * For battles that begin with `CS_BATTLE_CAMPAIGN`. The own line-up attacks unless another side does. To refuse, throw a
   * `Refusal`.
   */
  challenge?(role: Role, request: BattleRequest): Omit<BattlePlan, 'type' | 'attacker'> & Partial<BattlePlan>;
  /** Once the player has seen the end, or looks on no longer. */
  end?(role: Role, fought: Fought): Outcome | undefined;
  /** The player looks on no longer, though the battle would go on. */
  left?(role: Role): void;
  /** Gives what a battle that was won before would bring, without one. */
  sweep?(role: Role, request: Requests[Ids['CS_CARBON_SWEEP_DUP']]): void;
  /** Sells further attempts. */
  sell?(role: Role, request: Requests[Ids['CS_CARBON_BUY_DUP_TIMES']]): void;
}

export type BattleKinds = { readonly [Type in BattleType]?: BattleKind };
