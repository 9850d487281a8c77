/** Marks on the ground of a map where the player has tapped. */

import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { FrameClip } from '#engine';
import type { MapLayer } from './steps.ts';

export class TapMarker {
  private readonly layer: MapLayer;
  private clip: FrameClip | null = null;

  constructor(layer: MapLayer) {
    this.layer = layer;
    layer.on('removed', this.release, this);
  }

  show(x: number, y: number): void {
    if (this.clip) {
      this.clip.x = x;
      this.clip.y = y;
      // Without data there is nothing to play yet: the load begun at the first tap was handed
      // `play`, and the clip already stands at the newest point.
      if (this.clip.data) this.play();
      return;
    }
    const clip = filled(new FrameClip(), { x, y, touchable: false });
    // Inserted at the index of the unit group, the mark lies directly beneath the units, so
    // figures cover it.
    this.clip = this.layer.addChild(clip, this.layer.indexOf(this.layer.unitGrp));
    Util.loadMovieClip(this, this.clip, ArtConst.TAP_CLIP, this.play);
  }

  private play(): void {
    this.clip?.play(ArtConst.ACTION.PLAY);
  }

  private release(): void {
    this.clip = Util.removeMovieClip(this.clip);
  }
}
