/** What one step of a battle tells the battle screen. */
import { BattleConst } from '#data/const/BattleConst';
import type { CombatantRecord } from './BattleRecord.ts';
import type { AttackEffect } from './Skill.ts';

const { EVENT } = BattleConst;

export interface BattleFrame extends Fighters {
  petEvents: PetEvent[];
  /** 0 after a defeat by force or by rounds. */
  round: number;
  /** Milliseconds; infinite for battles without a limit. */
  timeLeft: number;
}

export type FrameKey = `own${number}` | `enemy${number}`;
type Fighters = { [key in FrameKey]?: CombatantSnapshot };

/** Under which a frame keeps what stands at that position of the side. */
export const frameKey = (isEnemy: boolean, pos: number): FrameKey => `${isEnemy ? 'enemy' : 'own'}${pos}`;

export interface CombatantSnapshot {
  x: number;
  y: number;
  maxEnergy: 0;
  energy: 0;
  /** What has happened to the fighter since the last frame. */
  events: FrameEvent[];
  /** 0 idle, 2 acting. */
  state: number;
  /** 1 looks to the right, -1 to the left. */
  scaleX: number;
  id: number;
  currHp: number;
  /** What buffs add to each attribute. Missing while a combined skill holds the fighter still. */
  attrDelt?: readonly number[];
  /** Missing without an energy skill. */
  skillEnergy?: number;
  skillMaxEnergy?: number;
  /** Missing while the fighter is dead or cannot move. */
  animState?: number;
}

export interface Place {
  isEnemy: boolean;
  pos: number;
}

/** How late a hit shows, in milliseconds. */
export interface HitOptions {
  delay: number;
}

export interface FloatText {
  type: typeof EVENT.DAMAGE;
  /** A sign of `FloatSign` and a number, or one of `FloatWord`. */
  text: string;
  flag: number;
  /** What a shield has taken. */
  value?: number;
  skillEffect?: string;
  params?: HitOptions | undefined;
  skillid?: number;
  effectid?: string | undefined;
  sound?: string | undefined;
  /** Who hit. */
  heroId?: number;
}

export type FrameEvent =
  | FloatText
  /** With the flag 1 its ghost stays. */
  | { type: typeof EVENT.DIE; flag?: 1 }
  | { type: typeof EVENT.ALIVE }
  | { type: typeof EVENT.RESET; info: CombatantRecord }
  | { type: typeof EVENT.ADD_BUFF; id?: number; buff: number; petType?: number | undefined; flag?: number }
  | { type: typeof EVENT.REMOVE_BUFF; buff: number }
  | { type: typeof EVENT.REMOVE_BUFF_BY_ID; buffId: number; num: number }
  /** All shields together. */
  | { type: typeof EVENT.DUN_UPDATE; value: number }
  /** The shield made of health. */
  | { type: typeof EVENT.BLOOD_UPDATE; value: number }
  | { type: typeof EVENT.USE_GOD_SKILL; godId: number; skillId: number; battleId: number }
  | SkillEvent
  | AttackEvent
  /** `bulletTime` in milliseconds, where it depends on the distance. */
  | { type: typeof EVENT.EFFECT; target: Place; effect: AttackEffect; bulletTime?: number };

interface SkillEvent {
  type: typeof EVENT.SHOW_HERO_SKILL;
  skillName: string;
  /** Not a normal attack. */
  xuli: boolean;
  skillid: number;
  effectid: string | undefined;
  sound: string | undefined;
}

interface AttackEvent {
  type: typeof EVENT.START_ATTACK;
  label: string;
  /** Milliseconds until it hits. */
  time: number;
  effect: AttackEffect | undefined;
  fmPos: number;
  isEnemy: boolean;
  skillid: number;
  effectid: string | undefined;
  sound: string | undefined;
  isNormal: boolean;
}

export interface PetEvent {
  event: typeof EVENT.USE_PET_SKILL;
  isEnemy: boolean;
  petId: number;
}

/** The clock of a buff. Times are milliseconds of the battle. */
export interface BuffTimer {
  buffId: number;
  totalTime: number;
  nowTime: number;
  startTime: number;
  isEnemy: boolean;
  heroPos: number;
}
