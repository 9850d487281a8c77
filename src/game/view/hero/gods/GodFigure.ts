/** The moving figure of a god. It stands on the point where its holder puts it, and leaves with it. */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { type Armature, assets, Group } from '#engine';

const { ACTION, DEITY, SKELETON_DATA } = ArtConst;

export class GodFigure extends Group {
  private armature: Armature | null = null;
  private god = 0;

  constructor(holder: Group) {
    super();
    this.width = this.height = 1;
    this.touchable = false;
    holder.addChild(this);
    this.on('removed', this.release, this);
  }

  show(god: number): void {
    if (god === this.god) return;
    this.release();
    this.god = god;
    const name = DEITY + god;
    if (!assets.has(name + SKELETON_DATA)) return;
    Util.loadSkeleton(name, armature => {
      // Another one was chosen meanwhile, or the window has left. One that was loaded before comes at once.
      if (this.god !== god) {
        Util.removeSkeleton(armature);
        return;
      }
      this.armature = this.addChild(armature);
      armature.play(ACTION.IDLE, -1);
    });
  }

  private release(): void {
    this.god = 0;
    this.armature = Util.removeSkeleton(this.armature);
  }
}
