/** A step of a fighter: its buffs, its energy, what it has begun, and what the battle screen hears of it. */
import { HeroConst } from '#data/const/HeroConst';
import { SECOND } from '#data/const/time';
import type { CombatantSnapshot, FrameEvent } from '../BattleFrame.ts';
import type { BattleHero } from '../BattleHero.ts';
import { CODE, STUNS } from '../effectCodes.ts';

const { ENERGY_RECOVER } = HeroConst.ATTR;

const LEAST_RECOVERY = 50;

export const updating = {
  /** `growth` counts how often the side was heartened. A frozen fighter stands still in every respect. */
  update(this: BattleHero, dt: number, growth: number, isFrozen: boolean): CombatantSnapshot | undefined {
    const { isUnwatched } = this.battle.host;
    if (isFrozen) return isUnwatched ? undefined : this.snapshot(this.takeEvents());
    this.checkPassives();
    if (this.isNew && !this.dead) this.castRecordBuffs();
    if (!this.dead) this.castPendingGodSkill();
    this.tickBuffs(dt, growth !== 0);
    this.applyGrowth(growth);
    if (!this.dead) {
      const recovery = Math.max(this.attr(ENERGY_RECOVER), LEAST_RECOVERY);
      this.energySkill?.update((dt * recovery) / SECOND);
    }
    this.runTimers(dt);

    const snapshot = isUnwatched ? undefined : this.snapshot(this.takeEvents());
    if (snapshot) snapshot.attrDelt = this.attrChanges();
    else if (this.events.length > 0) this.events = [];
    if (this.isHeld || this.dead || this.state !== 0) return snapshot;
    if (this.taunter?.dead) this.endTaunt();
    if (snapshot) snapshot.animState = this.state;
    return snapshot;
  },

  endTaunt(this: BattleHero): void {
    this.taunter = null;
    this.tellBuffGone(CODE.TAUNT);
    const taunt = this.findBuff(CODE.TAUNT);
    if (taunt) this.dropBuff(taunt);
  },

  /** What it has begun waits while it cannot move. */
  runTimers(this: BattleHero, dt: number): void {
    if (this.timers.length === 0) return;
    const isHeld = this.isHeld;
    this.timers.walk(timer => {
      if (isHeld && !timer.real) return;
      timer.time -= dt;
      if (timer.time > 0) return;
      this.timers.remove(timer);
      timer.run();
    });
  },

  /** Whether the round waits for something that the fighter has begun. It cannot wait for one whom only its end frees. */
  isBusy(this: BattleHero): boolean {
    if (this.timers.length === 0) return false;
    const isStuck =
      this.isHeld && this.buffs.some(({ type, cfg }) => STUNS.includes(type) && cfg.isWholeBattle);
    return this.timers.some(({ sync, real }) => Boolean(sync && (real || !isStuck)));
  },

  takeEvents(this: BattleHero): FrameEvent[] {
    const { events } = this;
    this.events = [];
    return events;
  },

  snapshot(this: BattleHero, events: FrameEvent[]): CombatantSnapshot {
    const { x, y, state, scaleX, configId: id, hp: currHp, energySkill } = this;
    const snapshot: CombatantSnapshot = { x, y, maxEnergy: 0, energy: 0, events, state, scaleX, id, currHp };
    if (energySkill) {
      snapshot.skillEnergy = energySkill.energy;
      snapshot.skillMaxEnergy = energySkill.maxEnergy;
    }
    return snapshot;
  },

  attrChanges(this: BattleHero): readonly number[] {
    this.attrDelt ??= Array.from(this.attrs, (value, id) => value - this.base(id));
    return this.attrDelt;
  },
};
