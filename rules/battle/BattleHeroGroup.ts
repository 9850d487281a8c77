/** One side of a battle: its fighters, those who wait to take their places, and its pets. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import type { Battle } from './Battle.ts';
import type { BattleFrame, PetEvent } from './BattleFrame.ts';
import { BattleHero } from './BattleHero.ts';
import type { BattleSideRecord, CombatantRecord, WaveRecord } from './BattleRecord.ts';
import type { BuffCfg } from './BuffCfg.ts';
import type { CombSkill } from './CombSkill.ts';
import { Pet } from './Pet.ts';

const { HP, CUR_HP } = HeroConst.ATTR;
const { North } = BattleConst.BATTLE_TYPE;

export class BattleHeroGroup {
  readonly battle: Battle;
  readonly sideRecord: BattleSideRecord;
  /** 1 for the heroes of a player. */
  readonly type: number;
  readonly isEnemy: boolean;
  /** It stands for one boss, whose health the server decides. */
  readonly isBoss: boolean;
  heros: BattleHero[] = [];
  standbys: CombatantRecord[] = [];
  readonly pets: Pet[] = [];

  /** Health of the whole side, where the battle screen shows it as one bar; else 0. */
  maxHpTotal = 0;
  hpTotal = 0;
  /** Who can still fight; the fallen count as long as somebody takes their place. */
  aliveCount = 0;
  private readonly hasTotals: boolean;

  constructor(
    battle: Battle,
    sideRecord: BattleSideRecord,
    isEnemy: boolean,
    isBoss: boolean,
    startBuffs: readonly BuffCfg[],
  ) {
    this.battle = battle;
    this.sideRecord = sideRecord;
    this.type = sideRecord.type;
    this.isEnemy = isEnemy;
    this.isBoss = isBoss;
    const isOfNorth = isEnemy && battle.battleType === North;
    this.hasTotals = (this.type === 1 && (isEnemy || !battle.isIdleFight)) || isOfNorth;
    const [firstWave = EMPTY_WAVE] = sideRecord.waves;
    this.init(firstWave, startBuffs);
    if (!this.hasTotals) return;
    const all = [...firstWave.heros, ...firstWave.standbys];
    this.hpTotal = sum(all, CUR_HP);
    this.maxHpTotal = sum(all, this.type === 1 ? HP : CUR_HP);
  }

  private init({ heros, standbys }: WaveRecord, startBuffs: readonly BuffCfg[] = []): void {
    const records = this.isBoss ? heros.slice(0, 1) : heros;
    this.standbys = this.isBoss ? [] : [...standbys];
    this.heros = records.map(record => this.make(record, startBuffs)).sort((a, b) => a.pos - b.pos);
    this.recount();
  }

  private make(record: CombatantRecord, startBuffs: readonly BuffCfg[] = []): BattleHero {
    const { type, isEnemy, battle, isBoss } = this;
    return new BattleHero(record, record.pos, type, isEnemy, battle, isBoss, startBuffs);
  }

  /** The next wave comes. */
  reset(wave: WaveRecord): void {
    this.init(wave);
  }

  addHero(record: CombatantRecord): void {
    this.heros.push(this.make(record));
  }

  createPets(seconds: readonly number[]): void {
    this.sideRecord.pets.forEach(({ id, buffIds }, i) => {
      const buffs = this.battle.buffCfgs(buffIds);
      this.pets.push(new Pet(id, buffs, seconds[i] ?? Number.POSITIVE_INFINITY));
    });
  }

  /** A step of all fighters; the first standby starts for the place of the first who has fallen. */
  update(dt: number, growth: number, combSkill: CombSkill | null, frame: BattleFrame): void {
    for (const hero of this.heros) {
      const isFrozen = combSkill !== null && !combSkill.isOwner(hero);
      // A standby who takes the place in this step is shown to whoever watches the one before it.
      const { frameKey } = hero;
      const snapshot = hero.update(dt, growth, isFrozen);
      if (snapshot) frame[frameKey] = snapshot;
      if (!hero.dead || hero.isReplacing) continue;
      const standby = this.standbys.shift();
      if (standby) hero.reset(standby);
    }
  }

  recount(): void {
    const isWaitedFor = this.standbys.length > 0;
    this.aliveCount = 0;
    for (const { dead, isReplacing } of this.heros)
      if (!dead || isReplacing || isWaitedFor) this.aliveCount++;
    if (!this.hasTotals) return;
    this.hpTotal = sum(this.standbys, CUR_HP);
    for (const { dead, hp, replacement } of this.heros)
      this.hpTotal += replacement ? (replacement.attrs[CUR_HP] ?? 0) : dead ? 0 : hp;
  }

  /** Whoever stands there takes its turn. Tells whether anybody could. */
  act(frame: BattleFrame, pos: number, actionKind: number): boolean {
    const hero = this.heros.find(one => one.pos === pos && !one.dead);
    if (!hero) return false;
    const snapshot = hero.act(actionKind);
    snapshot.events.push(...(frame[hero.frameKey]?.events ?? []));
    frame[hero.frameKey] = snapshot;
    return true;
  }

  updatePets(dt: number, enemies: readonly BattleHero[], events: PetEvent[]): void {
    for (const pet of this.pets) {
      if (!pet.update(dt)) continue;
      for (const { cfg, type } of pet.buffs) {
        for (const hero of type === 1 ? this.heros : enemies)
          if (!hero.dead && !hero.isReplacing) hero.applyPetBuff(cfg, type);
      }
      events.push({ event: BattleConst.EVENT.USE_PET_SKILL, isEnemy: this.isEnemy, petId: pet.id });
    }
  }

  lostCount(): number {
    const standbys = this.sideRecord.waves[0]?.standbys.length ?? 0;
    return this.heros.length + standbys - this.standbys.length - this.aliveCount;
  }

  setBossHp(hp: number): void {
    const boss = this.boss();
    if (!this.isBoss || !boss) return;
    boss.hp = hp;
    if (hp <= 0) boss.dead = true;
    this.battle.trace('boss', boss.frameKey, boss.configId, hp);
  }

  boss(): BattleHero | null {
    return this.heros[0] ?? null;
  }

  resetPositions(): void {
    for (const hero of this.heros) hero.resetPosition();
  }

  destroy(): void {
    for (const hero of this.heros) hero.destroy();
    this.heros = [];
    this.pets.length = 0;
  }
}

const EMPTY_WAVE: WaveRecord = { heros: [], standbys: [] };

const sum = (records: readonly CombatantRecord[], attr: number) =>
  records.reduce((all, { attrs }) => all + (attrs[attr] ?? 0), 0);
