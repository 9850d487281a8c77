/**
 * A fighter: a hero or a monster in one of the six places of its side. When it falls, a standby may take its place and
 * this object. What it can do stands in `hero/`, by topic.
 */
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { Battle } from './Battle.ts';
import { type FrameEvent, type FrameKey, frameKey } from './BattleFrame.ts';
import type { CombatantRecord, GodRecord } from './BattleRecord.ts';
import type { Buff } from './Buff.ts';
import type { BuffCfg } from './BuffCfg.ts';
import type { CombSkill } from './CombSkill.ts';
import type { Draw } from './createSeededRandom.ts';
import { ATTR_COUNT, CODE, CODE_COUNT } from './effectCodes.ts';
import { type Methods, topics } from './hero/methods.ts';
import type { Passive } from './hero/passives.ts';
import { joinTopics } from './joinTopics.ts';
import { Skill } from './Skill.ts';
import { WalkedList } from './WalkedList.ts';

const { ATTR } = HeroConst;

/** Row of the parameters: what each heartening adds. */
const GROWTH = 15;

/** Something that the fighter does later. */
export interface TimedAction {
  run(): void;
  /** Milliseconds of the battle still to wait. */
  time: number;
  /** It comes even while the fighter cannot move. */
  real?: boolean;
  /** The round does not end before it. */
  sync?: boolean;
  /** Something under way, which arrives though its sender has fallen. */
  isFlying?: boolean;
}

export interface BattleHero extends Methods {}
export class BattleHero {
  readonly battle: Battle;
  /** Its home, whoever stands there. */
  readonly position: number;
  /** 1 on a side of heroes. */
  readonly sideKind: number;
  readonly isEnemy: boolean;
  /** The one opponent of a boss battle; the healing that it receives is counted. */
  readonly isBoss: boolean;
  readonly randomDraw: Draw;
  readonly homeX: number;
  readonly homeY: number;
  x: number;
  y: number;
  /** 1 looks to the right, -1 to the left. */
  scaleX: 1 | -1;

  // ---- who stands here

  record!: CombatantRecord;
  pos = 0;
  frameKey: FrameKey = 'own0';
  configId = 0;
  isMonster = false;
  /** 1 strikes with blows, 2 with spells. */
  attackKind = 1;
  /** 1 fights hand to hand, 2 from afar. */
  rangeClass = 1;
  /** On a rogue-like run: what the buffs of the run go by. */
  tagA = 0;
  tagB = 0;
  star = 0;
  talentLevel = 0;
  transformId = 0;
  god: GodRecord | null = null;

  // ---- attributes, by id

  readonly baseAttrs = new Float64Array(ATTR_COUNT);
  readonly attrs = new Float64Array(ATTR_COUNT);
  /** What buffs make of them; nothing while that is not known. */
  attrDelt: readonly number[] | null = null;
  /** What buffs add up to, by effect code. */
  readonly effectValues = new Float64Array(CODE_COUNT);
  /** Ten-thousandths of its health as it came. */
  startHpRatio = 0;
  /** May hold a fraction, and lie below 0 until death is checked. */
  hp = 0;
  dead = false;
  healReceived = 0;
  /** What heartens adds, by attribute. */
  readonly growthList: readonly (readonly [attr: number, amount: number])[];

  // ---- skills

  normalSkill!: Skill;
  energySkill: Skill | null = null;
  /** What the energy skill can become. */
  extraSkills: Skill[] = [];
  /** The energy that it came with. */
  startEnergy = 0;
  godSkill: Skill | null = null;
  combSkill: CombSkill | null = null;
  passives: Passive[] = [];
  /** Share of the attack that awakening adds to skills, by kind: 1 without energy, 2 with. */
  talentBonus: number[] = [];

  // ---- buffs

  readonly buffs = new WalkedList<Buff>();
  /** State of the list when its effects were last added up. */
  countedChanges = -1;
  /** Codes that its buffs refuse, as its last step has found them, and those that have come since. */
  immuneCodes: readonly number[] = [];
  /** Immunities that work by chance. */
  immuneBuffs: BuffCfg[] = [];
  /** Come with each of its hits. */
  hitBuffs: BuffCfg[] = [];
  /** It has not cast yet what it brings into the battle. */
  isNew = true;

  // ---- acting

  /** 0 idle, 2 acting. */
  state: 0 | 2 = 0;
  target: BattleHero | null = null;
  taunter: BattleHero | null = null;
  /** This turn answers a hit. */
  counterAction = false;
  /** This turn may go against its own side. */
  confusedAction = false;
  extraActionTaken = false;
  /** In this round. */
  followUpUsed = false;
  extraActionCount = 0;
  extraSkillActionCount = 0;
  /** Just saved from death, and safe for a moment. */
  noDeadActive = false;
  /** A standby is on its way to this place. */
  replacement: CombatantRecord | null = null;

  /** Not delivered yet. */
  events: FrameEvent[] = [];
  readonly timers = new WalkedList<TimedAction>();
  /** By kind of `BattleConst.STAT_KIND`. */
  stats: number[] = [];
  /** Damage dealt by whoever stood here, by position. */
  readonly damageRecords: Record<number, DamageRecord> = {};

  constructor(
    record: CombatantRecord,
    position: number,
    sideKind: number,
    isEnemy: boolean,
    battle: Battle,
    isBoss = false,
    startBuffs: readonly BuffCfg[] = [],
  ) {
    this.battle = battle;
    this.position = position;
    this.sideKind = sideKind;
    this.isEnemy = isEnemy;
    this.isBoss = isBoss;
    this.randomDraw = battle.randomDraw;
    const isFront = position <= 3;
    this.homeX = isEnemy ? (isFront ? 300 : 370) : isFront ? 220 : 70;
    this.homeY = isFront ? 63 + 126 * (position - 1) : 126 * (position - 4);
    this.x = this.homeX;
    this.y = this.homeY;
    this.scaleX = isEnemy ? -1 : 1;
    this.growthList = battle.getParam(GROWTH);
    this.init(record, startBuffs);
  }

  get isReplacing(): boolean {
    return this.replacement !== null;
  }

  /** Begins anew as whom the record describes. Without the rows that it needs, it is dead from the beginning. */
  init(record: CombatantRecord, startBuffs: readonly BuffCfg[] = []): void {
    this.clear();
    this.record = record;
    this.pos = record.pos;
    this.frameKey = frameKey(this.isEnemy, record.pos);
    for (let id = 0; id < ATTR_COUNT; id++) this.baseAttrs[id] = record.attrs[id] ?? 0;
    this.recalcAttrs();
    this.talentLevel = record.talentLevel ?? 0;
    this.transformId = record.transformId ?? 0;
    this.star = record.star ?? 0;
    // Its skills are taken out of it as they are cast.
    this.god = record.god ? { ...record.god } : null;
    this.isMonster = (record.type ?? this.sideKind) !== 1;
    const runRow = this.takeRunHero(record);

    this.configId = record.id;
    const row = this.battle.getRow(this.isMonster ? 'MONSTER_FIG' : 'HERO', record.id);
    const normalId = this.isMonster ? row?.skillId : record.normalSkillId;
    const normalSkill = this.makeSkill(normalId, true);
    if (!row || !normalSkill) {
      this.onDie();
      return;
    }
    this.initTalentBonus(record.id, 'category' in row ? row.category : 0, record.wakeLev);
    this.initPassives(runRow?.passive ?? row.passive, 'talent' in row ? row.talent : 0);
    this.damageRecords[this.pos] ??= { damage: 0, id: record.id, wkLv: record.wakeLev, targets: {} };
    this.rangeClass = row.rangeClass ?? 1;
    this.attackKind = row.attackKind;
    this.normalSkill = normalSkill;
    const energy = this.sideKind === 1 ? this.base(ATTR.ENERGY_INIT) : (row.startEnergy ?? 0);
    this.energySkill = this.makeSkill(this.isMonster ? row.skillId2 : record.energySkillId, false, energy);
    this.startEnergy = this.energySkill?.energy ?? 0;
    this.extraSkills = (this.energySkill?.subSkills ?? []).flatMap(id => this.makeSkill(id, false) ?? []);

    this.hp = this.base(ATTR.CUR_HP);
    this.battle.trace('fighter', this.frameKey, this.configId, this.hp);
    if (this.hp <= 0) {
      this.dead = true;
      this.events.push({ type: BattleConst.EVENT.DIE });
    } else {
      this.startHpRatio = Math.floor((this.hp / this.base(ATTR.HP)) * BattleConst.RATE_BASE);
    }
    this.applyStartBuffs(startBuffs);
  }

  private clear(): void {
    this.buffs.clear();
    this.timers.clear();
    this.effectValues.fill(0);
    this.immuneCodes = [];
    this.immuneBuffs = [];
    this.hitBuffs = [];
    this.extraSkills = [];
    this.events = [];
    this.stats = [];
    this.isNew = true;
    this.dead = false;
    this.hp = this.startHpRatio = 0;
    this.energySkill = this.replacement = null;
    this.startEnergy = 0;
    this.noDeadActive = this.followUpUsed = this.counterAction = this.confusedAction = false;
    this.extraActionTaken = false;
    this.extraActionCount = this.extraSkillActionCount = 0;
    this.state = 0;
    this.x = this.homeX;
    this.y = this.homeY;
  }

  /** On a rogue-like run heroes have ids of the run's own, which stand for those of the hero table. */
  private takeRunHero(record: CombatantRecord) {
    if (this.isMonster || this.battle.battleType !== BattleConst.BATTLE_TYPE.ROUGE) return;
    record.runId ??= record.id;
    const row = this.battle.getRow('ROUGE_HERO_FIG', record.runId);
    this.tagA = row?.tagA ?? 0;
    this.tagB = row?.tagB ?? 0;
    record.id = row?.hero ?? record.id;
    return row;
  }

  makeSkill(id: number | undefined, isNormal: boolean, energy = 0, label?: string): Skill | null {
    const row = id ? this.battle.getRow('SKILL_FIG', id) : undefined;
    if (!id || !row) return null;
    const effect = row.effect ? this.battle.getRow('ATTACK_EFFECTS_FIG', row.effect) : undefined;
    const { ATTACK, SKILL } = ArtConst.ACTION;
    return new Skill(isNormal, id, row, label ?? (isNormal ? ATTACK : SKILL), energy, effect);
  }

  // ---- reading

  attr(id: number): number {
    return this.attrs[id] ?? 0;
  }

  base(id: number): number {
    return this.baseAttrs[id] ?? 0;
  }

  effect(code: number): number {
    return this.effectValues[code] ?? 0;
  }

  get maxHp(): number {
    return this.attr(ATTR.HP);
  }

  /** By its kind of attack. */
  get attack(): number {
    return this.attr(this.attackKind === 1 ? ATTR.ATT_P : ATTR.ATT_M);
  }

  get allies(): readonly BattleHero[] {
    return this.battle.herosOf(this.isEnemy);
  }

  get enemies(): readonly BattleHero[] {
    return this.battle.herosOf(!this.isEnemy);
  }

  /** Whom it has in view. */
  get opponent(): BattleHero | null {
    return this.taunter ?? this.target;
  }

  /** Stunned, paralysed or frozen. */
  get isHeld(): boolean {
    return this.effect(CODE.DIZZINES) > 0 || this.effect(CODE.PARALYSIS) > 0 || this.effect(CODE.FROZEN) > 0;
  }

  destroy(): void {
    this.buffs.clear();
    this.timers.clear();
    this.energySkill = this.godSkill = null;
    this.extraSkills = [];
  }
}
joinTopics(BattleHero, topics);

interface DamageRecord {
  damage: number;
  id: number;
  wkLv: number;
  /** By id of whoever was hit. */
  targets: Record<number, number>;
}
