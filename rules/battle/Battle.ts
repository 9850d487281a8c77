/**
 * One battle from its beginning to its end. It goes on in steps of 17 ms of its own time, all its luck comes from one
 * seeded generator, and so the same record is always fought in the same way.
 */
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { HeroConst } from '#data/const/HeroConst';
import { SECOND } from '#data/const/time';
import type { NumbersId, Parameter, ParameterId } from '#data/tables/Parameters';
import { exchangeSort } from '../exchangeSort.ts';
import { beastBuffs, castRogueBuffs, castRoundBuffs } from '../gains/siteBuffs.ts';
import type { ReadRow } from '../growth/heroGrowth.ts';
import { parameter } from '../parameters.ts';
import type { BattleFrame } from './BattleFrame.ts';
import type { BattleHero } from './BattleHero.ts';
import { BattleHeroGroup } from './BattleHeroGroup.ts';
import type { BattleHost } from './BattleHost.ts';
import type { BattleRecord, BattleSideRecord, CombatantRecord } from './BattleRecord.ts';
import { BuffCfg } from './BuffCfg.ts';
import { type SideStatistics, sideStatistics } from './battleStatistics.ts';
import { battleTypeRow, Presentation } from './battleTypes.ts';
import type { CombSkill } from './CombSkill.ts';
import { createSeededRandom, type Draw } from './createSeededRandom.ts';

const { ACTION_INTERVAL, BATTLE_TYPE, STEP_TIME } = BattleConst;
const { CUR_HP, SPEED } = HeroConst.ATTR;

/** Rows of the parameters: when pets help, usually and between players. */
const PET_SECONDS = [18, 19] as const;
const WAVE_SECONDS = 20;

const PLACES = [1, 2, 3, 4, 5, 6];
const DEFAULT_ROUNDS = 20;
/** Whoever grants itself turn after turn, or waits for what never comes, holds nobody up for longer. */
const LONGEST_ROUND = 120 * SECOND;
/** Buffs that set off each other without end do so no more often. */
const LONGEST_CHAIN = 20;

export interface ActionEntry {
  isEnemy: boolean;
  pos: number;
  speed: number;
  /** 0 for an ordinary turn. */
  kind: number;
}

/** What the server says of a boss battle, for the frame with that number. */
interface FrameCommand {
  frameId: number;
  run(): void;
}

export class Battle {
  readonly record: BattleRecord;
  readonly host: BattleHost;
  readonly randomDraw: Draw;
  readonly ownGroup: BattleHeroGroup;
  readonly enemyGroup: BattleHeroGroup;
  readonly bossBattle: boolean;
  /** The backdrop, 1 or 2. */
  readonly sceneVariant: number;
  readonly maxRounds: number;

  /** How often the own side was heartened. */
  inspireCount = 0;
  /** Milliseconds of the battle. */
  time = 0;
  /** Each wave begins with the first. */
  round = 1;
  /** This frame begins a round. */
  newRound = false;
  actionOrder: ActionEntry[] = [];
  /** The entry whose turn comes next, or is now. */
  actionIndex = 0;
  /** Sides whose gods have cast in this round. */
  readonly godUsed = new Set<boolean>();
  activeCombSkill: CombSkill | null = null;
  /** News of the server for this battle. */
  readonly externalEvents: unknown[] = [];

  private readonly timeLimitMs: number;
  private readonly waveTimeLimit: number;
  private readonly buffRows = new Map<number, BuffCfg | undefined>();
  private readonly result = { lostCount: 0 };
  private frameNo = 0;
  private stepCounter = 0;
  private lastRound = 0;
  private roundStart = 0;
  private enemyWaveIndex = 0;
  private wavesCleared = 0;
  private lastClearTime = 0;
  private waveCleared = false;
  private lastActionTime = 0;
  private isActing = false;
  private slotSkipped = false;
  private chainLength = 0;
  private frameCommands: FrameCommand[] = [];
  /** What others have taken from a boss that all share, since this battle began. */
  private othersDamage = 0;
  private finished = false;
  private won = false;

  constructor(record: BattleRecord, inspireCount: number, host: BattleHost) {
    this.record = record;
    this.host = host;
    this.sceneVariant = (record.seed % 2) + 1;
    this.randomDraw = createSeededRandom(record.seed, host.trace);
    const { against, boss, latePets } = battleTypeRow(record.battleType);
    this.bossBattle = boss === 'shared';
    if (
      this.bossBattle &&
      this.getRow('BOSS_FIG', record.targetId)?.kind === CarbonConst.BOSS_TYPE.WORLD_BOSS
    )
      this.inspireCount = inspireCount;
    this.timeLimitMs = record.timeLimit * SECOND || Number.POSITIVE_INFINITY;
    this.waveTimeLimit = this.getNumber(WAVE_SECONDS) * SECOND || Number.POSITIVE_INFINITY;
    this.maxRounds = this.getRow('BATTLE_FIG', record.battleType)?.maxRounds || DEFAULT_ROUNDS;

    const [ownBuffs, enemyBuffs] = beastBuffs(this);
    this.ownGroup = new BattleHeroGroup(this, this.ownSide, false, false, ownBuffs);
    this.enemyGroup = new BattleHeroGroup(this, this.enemySide, true, this.bossBattle, enemyBuffs);
    if (!this.isIdleFight) {
      const seconds = this.getParam(PET_SECONDS[against === Presentation.PLAYERS && !latePets ? 1 : 0]);
      for (const group of [this.ownGroup, this.enemyGroup]) group.createPets(seconds);
    }
    this.buildActionOrder();
  }

  // ---- the record

  get battleType(): number {
    return this.record.battleType;
  }
  get targetId(): number {
    return this.record.targetId;
  }
  get battleKey(): number {
    return this.record.battleKey;
  }
  get seed(): number {
    return this.record.seed;
  }
  get bossChallenge(): boolean {
    return Boolean(this.record.bossFlag);
  }
  /** The heroes fight what they meet on their way. */
  get isIdleFight(): boolean {
    return this.battleType === BATTLE_TYPE.Campaign && !this.bossChallenge;
  }
  /** On the left. */
  get ownSide(): BattleSideRecord {
    return this.record.sidesSwapped ? this.record.defender : this.record.attacker;
  }
  get enemySide(): BattleSideRecord {
    return this.record.sidesSwapped ? this.record.attacker : this.record.defender;
  }

  // ---- the tables

  get getRow(): ReadRow {
    return this.host.getRow;
  }

  /** A row of the game's parameters. */
  getParam<Id extends ParameterId>(id: Id): Parameter<Id> {
    return parameter(this.getRow, id);
  }

  getNumber(param: NumbersId): number {
    return this.getParam(param)[0] ?? 0;
  }

  buffCfg(id: number): BuffCfg | undefined {
    if (!this.buffRows.has(id)) {
      const row = id ? this.getRow('BUFF_FIG', id) : undefined;
      this.buffRows.set(id, row?.param ? new BuffCfg(id, row) : undefined);
    }
    return this.buffRows.get(id);
  }

  /** Those of them that the table has. */
  buffCfgs(ids: readonly number[]): BuffCfg[] {
    return ids.flatMap(id => this.buffCfg(id) ?? []);
  }

  trace(text: string, ...values: readonly unknown[]): void {
    this.host.trace?.(text, this.time, ...values);
  }

  // ---- the course

  /** Gives nothing while the battle stands still, and once it is over. */
  step(interval: number = ACTION_INTERVAL): BattleFrame | undefined {
    const { host } = this;
    if (host.paused || ++this.stepCounter < 1 / (host.debugSpeed ?? 1)) return undefined;
    this.stepCounter = 0;
    if (!this.isIdleFight && host.simulationEnabled === false) return undefined;
    let frame = this.frame(interval);
    while (host.instantMode && !this.finished) frame = this.frame(interval);
    return frame;
  }

  private frame(interval: number): BattleFrame | undefined {
    if (this.bossBattle && !this.finished) this.applyFrameCommands();
    if (this.finished) return undefined;
    this.time += STEP_TIME;
    this.waveCleared = false;
    this.newRound = this.round !== this.lastRound;
    this.chainLength = 0;
    if (this.newRound) this.beginRound();

    const { ownGroup, enemyGroup } = this;
    const frame: BattleFrame = { petEvents: [], round: 0, timeLeft: 0 };
    ownGroup.update(STEP_TIME, this.inspireCount, this.activeCombSkill, frame);
    enemyGroup.update(STEP_TIME, 0, this.activeCombSkill, frame);
    this.frameNo++;
    if (this.newRound) this.buildActionOrder();
    ownGroup.updatePets(STEP_TIME, enemyGroup.heros, frame.petEvents);
    enemyGroup.updatePets(STEP_TIME, ownGroup.heros, frame.petEvents);
    if (this.lastActionTime === 0 || this.time - this.lastActionTime >= interval || this.slotSkipped)
      this.actNext(frame);
    this.endRound();

    for (const group of [ownGroup, enemyGroup]) {
      group.recount();
      if (group.aliveCount === 0) completeDeaths(group.heros, frame);
    }
    this.result.lostCount = ownGroup.lostCount();
    this.checkEnd();
    frame.round = this.round;
    frame.timeLeft = this.timeLeft;
    return frame;
  }

  private beginRound(): void {
    this.lastRound = this.round;
    this.roundStart = this.time;
    this.godUsed.clear();
    this.trace('round', this.round);
    castRoundBuffs(this);
    if (this.round === 1) castRogueBuffs(this);
  }

  /** The dead have their entries too, which cost one frame each. */
  private actNext(frame: BattleFrame): void {
    const entry = this.actionOrder[this.actionIndex];
    this.lastActionTime = this.time;
    this.slotSkipped = true;
    if (!entry) return;
    this.isActing = true;
    const group = entry.isEnemy ? this.enemyGroup : this.ownGroup;
    this.slotSkipped = !group.act(frame, entry.pos, entry.kind);
    this.isActing = false;
    this.actionIndex++;
  }

  private endRound(): void {
    const isOver =
      this.actionIndex >= this.actionOrder.length &&
      !this.ownGroup.heros.some(hero => hero.isBusy()) &&
      !this.enemyGroup.heros.some(hero => hero.isBusy());
    if (!isOver && this.time - this.roundStart < LONGEST_ROUND) return;
    this.actionIndex = 0;
    this.round++;
  }

  private checkEnd(): void {
    if (this.ownGroup.aliveCount === 0 || this.round > this.maxRounds) {
      this.round = 0;
      // The heroes of a run fight there for coins, as long as they can.
      const isRun = this.battleType === BATTLE_TYPE.ROUGE;
      this.end(isRun && this.getRow('ROUGE_FIG', this.targetId)?.kind === CarbonConst.STAGE_KIND.COIN);
    } else if (this.enemyGroup.aliveCount === 0) this.clearWave();
    else if (this.timeLeft <= 0) this.end(false);
  }

  private clearWave(): void {
    this.round = 1;
    this.lastRound = 0;
    // The order of turns goes on where it was.
    this.enemyWaveIndex++;
    this.wavesCleared = this.enemyWaveIndex;
    this.lastClearTime = this.time;
    const wave = this.enemySide.waves[this.enemyWaveIndex];
    if (!wave) {
      this.end(true);
      return;
    }
    this.waveCleared = true;
    this.enemyGroup.reset(wave);
    this.ownGroup.resetPositions();
  }

  private end(won: boolean): void {
    this.finished = true;
    this.won = won;
    this.clearFrameCommands();
  }

  /** Limited as a whole, or wave by wave. */
  get timeLeft(): number {
    const isByWave = this.battleType === BATTLE_TYPE.MoShenJianLin;
    return isByWave ? this.waveTimeLimit - this.time + this.lastClearTime : this.timeLimitMs - this.time;
  }

  /** The screen has seen enough; the server knows how the battle ends. */
  skipToEnd(): void {
    this.finished = true;
    this.host.instantMode = true;
  }

  /** Runs what a buff does as it comes, further buffs included. */
  setOff(run: () => void): void {
    if (this.chainLength >= LONGEST_CHAIN) return;
    this.chainLength++;
    run();
    this.chainLength--;
  }

  // ---- turns

  /** The quickest first; of equals, those in front, and the own side before the enemies. */
  private buildActionOrder(): void {
    const fighters = [...this.ownGroup.heros, ...this.enemyGroup.heros];
    this.actionOrder = fighters.map(hero => entryOf(hero));
    exchangeSort(
      this.actionOrder,
      (one, next) =>
        one.speed < next.speed ||
        (one.speed === next.speed &&
          (one.pos > next.pos || (one.pos === next.pos && one.isEnemy && !next.isEnemy))),
    );
    for (const { isEnemy, pos, speed } of this.actionOrder) this.trace('order', isEnemy, pos, speed);
  }

  /** Where a turn is inserted that comes next. */
  get nextIndex(): number {
    return this.actionIndex + (this.isActing ? 1 : 0);
  }

  insertActions(heros: readonly BattleHero[], index: number, kind = 0): void {
    if (index > this.actionOrder.length + 1) return;
    this.actionOrder.splice(index, 0, ...heros.map(hero => entryOf(hero, kind)));
    for (const { frameKey } of heros) this.trace('another turn', frameKey, index);
  }

  isFirstInOrder({ isEnemy, pos }: BattleHero): boolean {
    return this.actionOrder.find(entry => entry.isEnemy === isEnemy)?.pos === pos;
  }

  // ---- the sides

  /** Nobody while the side is still being made. */
  herosOf(isEnemy: boolean): readonly BattleHero[] {
    const group: BattleHeroGroup | undefined = isEnemy ? this.enemyGroup : this.ownGroup;
    return group?.heros ?? [];
  }

  /** The living among the enemies for 0, else among the own side. */
  aliveCount(selector: number): number {
    return this.herosOf(selector === 0).filter(({ dead }) => !dead).length;
  }

  boss(): BattleHero | null {
    return this.enemyGroup.boss();
  }

  /** The scripted battle of the story is joined while it runs. */
  addCombatant(toEnemySide: boolean, record: CombatantRecord): void {
    if (this.battleType === 0) (toEnemySide ? this.enemyGroup : this.ownGroup).addHero(record);
  }

  // ---- what the server decides

  pushBossHp(frameId: number, hp: number): void {
    this.pushCommand(frameId, () => this.enemyGroup.setBossHp(hp));
  }

  /** `total` since the battle began. It only ends with the boss when the server says so. */
  setOthersDamage(total: number): void {
    const { hp = 0 } = this.boss() ?? {};
    if (!this.bossBattle || this.finished || hp <= 0) return;
    const left = Math.max(1, hp - total + this.othersDamage);
    this.othersDamage += hp - left;
    this.enemyGroup.setBossHp(left);
  }

  /** What the own side has taken from a boss that all share. */
  get damageToBoss(): number {
    const boss = this.boss();
    return boss ? (boss.record.attrs[CUR_HP] ?? 0) - this.othersDamage - Math.max(0, boss.hp) : 0;
  }

  pushInspire(frameId: number, amount = 1): boolean {
    return this.pushCommand(frameId, () => {
      this.inspireCount += amount;
    });
  }

  pushEnd(frameId: number, won: boolean): void {
    this.pushCommand(frameId, () => this.end(won));
  }

  private pushCommand(frameId: number, run: () => void): boolean {
    if (this.bossBattle) this.frameCommands.push({ frameId, run });
    return this.bossBattle;
  }

  private applyFrameCommands(): void {
    const due = this.frameCommands.filter(({ frameId }) => frameId === this.frameNo);
    if (due.length === 0) return;
    this.frameCommands = this.frameCommands.filter(command => !due.includes(command));
    for (const { run } of due) run();
  }

  clearFrameCommands(): void {
    this.frameCommands = [];
  }

  pushExternalEvent(event: unknown): void {
    this.externalEvents.push(event);
  }

  setActiveCombSkill(skill: CombSkill): void {
    this.activeCombSkill = skill;
  }

  clearActiveCombSkill(): void {
    this.activeCombSkill = null;
  }

  // ---- the outcome

  get isFinished(): boolean {
    return this.finished;
  }

  /** 0 for a victory of the own side, 1 for a defeat. */
  resultCode(): 0 | 1 {
    return this.won ? 0 : 1;
  }

  /** What has ended a battle that nobody had decided: its last round, or its time. */
  get limitReached(): 'rounds' | 'time' | undefined {
    if (!this.finished || this.won || this.ownGroup.aliveCount === 0) return undefined;
    if (this.round === 0) return 'rounds';
    return this.timeLeft <= 0 ? 'time' : undefined;
  }

  /** Nothing before the end. */
  get resultRecord(): { readonly lostCount: number } | undefined {
    return this.finished ? this.result : undefined;
  }

  get frameNumber(): number {
    return this.frameNo;
  }
  get waveJustCleared(): boolean {
    return this.waveCleared;
  }
  /** Waves cleared so far, and when the last one was. */
  get waveIndex(): number {
    return this.wavesCleared;
  }
  get waveClearTime(): number {
    return this.lastClearTime;
  }

  sideStatistics(): [own: SideStatistics, enemy: SideStatistics] {
    const { lifeShare } = this.record;
    const of = ({ heros }: BattleHeroGroup) => sideStatistics(heros, this.resultCode(), lifeShare);
    return [of(this.ownGroup), of(this.enemyGroup)];
  }

  /** For reports: whose heroes stood where, whatever side they fought on. */
  lineupText(attackerSide: boolean): string {
    const { roleId, waves } = attackerSide ? this.record.attacker : this.record.defender;
    const ids = PLACES.map(pos => waves[0]?.heros.find(hero => hero.pos === pos)?.id ?? 0);
    return waves[0] ? JSON.stringify({ rid: roleId, fmp: ids.join() }) : '';
  }

  maxHpTotals(): [own: number, enemy: number] {
    return [this.ownGroup.maxHpTotal, this.enemyGroup.maxHpTotal];
  }

  hpTotals(): [own: number, enemy: number] {
    return [this.ownGroup.hpTotal, this.enemyGroup.hpTotal];
  }

  destroy(): void {
    this.ownGroup.destroy();
    this.enemyGroup.destroy();
  }
}

const entryOf = (hero: BattleHero, kind = 0): ActionEntry => ({
  isEnemy: hero.isEnemy,
  pos: hero.pos,
  speed: hero.attr(SPEED),
  kind,
});

/** No further frame will tell what has happened since a fallen one was asked last. */
function completeDeaths(heros: readonly BattleHero[], frame: BattleFrame): void {
  const { DIE } = BattleConst.EVENT;
  for (const { events, frameKey } of heros) {
    const end = events.findIndex(({ type }) => type === DIE);
    frame[frameKey]?.events.push(...events.splice(0, end + 1));
  }
}
