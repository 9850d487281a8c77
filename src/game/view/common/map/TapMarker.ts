/** Marks on a map where the player has tapped. */
import { ArtConst } from '#core/const/ArtConst';
import { Util } from '#core/utils/Util';
import { FrameClip, type Group } from '#engine';

export class TapMarker {
  private readonly layer: Group;
  private clip: FrameClip | null = null;

  constructor(layer: Group) {
    this.layer = layer;
    layer.on('removed', this.release, this);
  }

  show(x: number, y: number): void {
    if (this.clip) {
      Object.assign(this.clip, { x, y });
      if (this.clip.data) this.play();
      return;
    }
    this.clip = this.layer.addChild(Object.assign(new FrameClip(), { x, y, touchable: false }));
    Util.loadMovieClip(this, this.clip, ArtConst.TAP_CLIP, this.play);
  }

  private play(): void {
    this.clip?.play(ArtConst.ACTION.PLAY);
  }

  private release(): void {
    this.clip = Util.removeMovieClip(this.clip);
  }
}
