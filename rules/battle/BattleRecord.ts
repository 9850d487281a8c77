/** A battle as the server describes it: all that its course depends on. */
import type { BattleType } from '#data/const/BattleConst';

export interface BattleRecord {
  attacker: BattleSideRecord;
  defender: BattleSideRecord;
  /** 0 for the scripted battle of the story. */
  battleType: BattleType | 0;
  /** What is fought for, by battle type: a stage, a floor, a boss. */
  targetId: number;
  seed: number;
  /** The server knows this very battle by it. */
  battleKey: number;
  /** Gained on a rogue-like run. */
  rogueBuffs: readonly { id: number }[];
  /** 1 for the boss of a stage; 0 for what the heroes meet on their way. */
  bossFlag: number;
  /** Seconds; 0 for none. */
  timeLimit: number;
  /** The defender fights on the left. */
  sidesSwapped: boolean;
  /**
   * How much of its life everybody has brought. The battle counts in what was brought, and players read everything in points of
   * the life that they know from their heroes: so many times more.
   */
  lifeShare: number;
}

export interface BattleSideRecord {
  /** 1 for the heroes of a player. */
  type: number;
  /** 0 for monsters. */
  roleId: number;
  waves: WaveRecord[];
  /** 0 for none. */
  beastId: number;
  beastGrade: number;
  pets: PetRecord[];
}

/** Both lists are sorted by position. */
export interface WaveRecord {
  heros: CombatantRecord[];
  /** They take the places of the fallen. */
  standbys: CombatantRecord[];
}

export interface PetRecord {
  pos: number;
  id: number;
  buffIds: number[];
}

export interface CombatantRecord {
  /** 1 to 3 in front, 4 to 6 behind. */
  pos: number;
  /** As the server gave it; those who begin as standbys may stand elsewhere. */
  posBk: number;
  /** Of the hero or monster table. */
  id: number;
  /** Heroes of a rogue-like run come with an id of the run's own, which is kept here. */
  runId?: number;
  /** By attribute; what is missing counts as 0. Rates are fractions. */
  attrs: number[];
  /** 2 for monsters that join a battle; others are what their side is. */
  type?: number;
  wakeLev: number;
  /** Monsters that join a battle have neither this nor what follows. */
  star?: number;
  normalSkillId?: number;
  energySkillId?: number;
  buffIds: number[];
  buffListA?: number[];
  buffListB?: number[];
  pendingBuffIds?: number[];
  transformId?: number;
  transformStar?: number;
  talentLevel?: number;
  god?: GodRecord | null;
}

/** The god that fights beside a hero. */
export interface GodRecord {
  id: number;
  attack: number;
  defence: number;
  support: number;
  /** Cast as the battle begins; 0 for none. */
  startSkillId: number;
  /** Cast once, with an action of the hero; 0 for none. */
  actionSkillId: number;
}
