/**
 * What moves in a painting: mist, birds, lanterns. It stands over the painting's middle, in skins as
 * `<custom is="Air" of="bg_home_png" centerX={0} centerY={0} />`. Paintings without such stay still.
 */

import { ArtConst } from '#data/const/ArtConst';
import { type Armature, Group } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';
import { Util } from '../utils/Util.ts';

const nameOf = (painting: string) => ArtConst.AIR + painting.replace(/^bg_/, '').replace(ArtConst.IMAGE, '');

export class Air extends Group {
  private painting = '';
  private armature: Armature | null = null;

  constructor() {
    super();
    this.touchable = false;
    // What moves is drawn around the point.
    this.width = 1;
    this.height = 1;
    this.on('added', this.blow, this);
    this.on('removed', this.calm, this);
  }

  /** Name of the painting's resource. */
  get of(): string {
    return this.painting;
  }
  set of(painting: string) {
    if (painting === this.painting) return;
    this.painting = painting;
    this.calm();
    if (this.stage) this.blow();
  }

  private blow(): void {
    const { painting } = this;
    if (!painting || GameGlobal.settings.simpleMode) return;
    Util.loadSkeleton(nameOf(painting), armature => {
      if (!this.stage || this.armature || this.painting !== painting) {
        Util.removeSkeleton(armature);
        return;
      }
      this.armature = this.addChild(armature);
      armature.play(ArtConst.ACTION.PLAY);
    });
  }

  private calm(): void {
    this.armature = Util.removeSkeleton(this.armature);
  }
}
