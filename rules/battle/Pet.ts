/** A companion of a side. It gathers strength from the beginning of the battle and helps once. */
import { SECOND } from '#data/const/time';
import type { BuffCfg } from './BuffCfg.ts';

/** Buffs with this target are for the pet's own side, all others for the enemies. */
export const OWN_SIDE = 100;

export class Pet {
  readonly id: number;
  readonly buffs: readonly { cfg: BuffCfg; type: 1 | 2 }[];
  /** Milliseconds of the battle until it helps. */
  private readonly time: number;
  private elapsed = 0;

  /** `seconds` is infinite for a pet that is never ready. */
  constructor(id: number, buffs: readonly BuffCfg[], seconds: number) {
    this.id = id;
    this.buffs = buffs.map(cfg => ({ cfg, type: cfg.target === OWN_SIDE ? 1 : 2 }));
    this.time = seconds * SECOND;
  }

  /** Tells when it is ready, which happens once. */
  update(dt: number): boolean {
    if (this.elapsed >= this.time) return false;
    this.elapsed += dt;
    return this.elapsed >= this.time;
  }
}
