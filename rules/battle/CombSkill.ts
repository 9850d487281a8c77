/** A skill that several fighters have together. While one runs, only its owner moves. */
import { ArtConst } from '#data/const/ArtConst';
import type { RowOf } from '#data/tables/Tables';
import type { BattleHero } from './BattleHero.ts';
import { Skill } from './Skill.ts';

/**
 * Lets a group of fighters charge and cast one skill together. Every member points to the shared
 * object, whose energy starts from what they bring along. A cast empties it and calls the start
 * callback; `finish` calls the end callback and lets go of owner and callbacks once the group has
 * been released.
 */
type Callback = (skill: CombSkill) => void;

export class CombSkill extends Skill {
  members: readonly BattleHero[];
  owner: BattleHero | null;
  readonly ownerId: number;
  private active = true;
  private onStart: Callback | null;
  private onEnd: Callback | null;

  constructor(
    id: number,
    row: RowOf<'SKILL_FIG'>,
    ownerId: number,
    members: readonly BattleHero[],
    onStart: Callback,
    onEnd: Callback,
  ) {
    super(false, id, row, ArtConst.ACTION.SKILL);
    this.members = members;
    this.ownerId = ownerId;
    this.owner = members.find(({ configId }) => configId === ownerId) ?? null;
    this.onStart = onStart;
    this.onEnd = onEnd;
    // Members with 40, 30 and 50 against a price of 100 start at 100, not 120.
    this.energy = Math.min(
      members.reduce((sum, { startEnergy }) => sum + startEnergy, 0),
      this.maxEnergy,
    );
    for (const member of members) member.combSkill = this;
  }

  get isActive(): boolean {
    return this.active;
  }

  isOwner(hero: BattleHero): boolean {
    return hero === this.owner && hero.configId === this.ownerId;
  }

  override consume(): void {
    super.consume();
    this.onStart?.(this);
  }

  finish(): void {
    this.onEnd?.(this);
    // Checked after the callback, which may have called `release`; a skill that is still active
    // keeps its callbacks for another cast.
    if (!this.active) this.clearRefs();
  }

  /** Its members fight for themselves again. */
  release(): void {
    for (const member of this.members) member.combSkill = null;
    this.active = false;
    this.members = [];
  }

  clearRefs(): void {
    this.onStart = this.onEnd = null;
    this.owner = null;
  }
}
