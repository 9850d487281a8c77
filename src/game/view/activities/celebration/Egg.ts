/** An egg that can be smashed. It stands on the point where its holder puts it, and leaves with it. */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { type Armature, clock, type Group } from '#engine';
import { endOnce } from '../../common/prizes/endOnce.ts';

const { BREAK, BROKEN, WHOLE } = ArtConst.EGG_ACTION;
const SCALE = 1.15;
/** Longer than any egg takes to break, in case that its pictures cannot be had. */
const LONGEST_SHOW = 3000;

export class Egg {
  private readonly holder: Group;
  private readonly name: string;
  private armature: Armature | null = null;
  private isWhole = true;

  /** `kind` is 0 to 2. */
  constructor(holder: Group, kind: number) {
    this.holder = holder;
    this.name = `${ArtConst.SMASH_EGG}${kind}`;
    holder.on('added', this.load, this);
    holder.on('removed', this.release, this);
  }

  show(isWhole: boolean): void {
    this.isWhole = isWhole;
    const action = isWhole ? WHOLE : BROKEN;
    if (this.armature && this.armature.animation !== action) this.armature.play(action);
  }

  smash(done: () => void): void {
    const { armature, holder } = this;
    if (armature) armature.visible = false;
    const end = endOnce(holder, () => {
      clock.cancel(limit);
      if (armature) armature.visible = true;
      this.show(false);
      done();
    });
    const limit = clock.after(LONGEST_SHOW, end);
    Util.playSkeletonOnce(this.name, BREAK, holder, { scale: SCALE, onComplete: end });
  }

  private load(): void {
    Util.loadSkeleton(this.name, armature => {
      // The panel has left meanwhile.
      if (!this.holder.stage || this.armature) {
        Util.removeSkeleton(armature);
        return;
      }
      armature.scaleX = armature.scaleY = SCALE;
      this.armature = this.holder.addChild(armature);
      this.show(this.isWhole);
    });
  }

  private release(): void {
    this.armature = Util.removeSkeleton(this.armature);
  }
}
