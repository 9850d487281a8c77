/**
 * A clip that plays without end around its point: smoke, glints, sparks. Skins have it as
 * `<custom is="Loop" of="build_clip_14" x={40} y={90} />`.
 */

import { ArtConst } from '#data/const/ArtConst';
import { FrameClip, Group } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';
import { Util } from '../utils/Util.ts';

export class Loop extends Group {
  /** Name of the clip. */
  of = '';
  private clip: FrameClip | null = null;

  constructor() {
    super();
    this.touchable = this.childrenTouchable = false;
    this.width = this.height = 1;
    this.on('added', this.play, this);
    this.on('removed', this.end, this);
  }

  private play(): void {
    if (!this.of || GameGlobal.settings.simpleMode) return;
    const clip = this.addChild(new FrameClip());
    this.clip = clip;
    Util.loadMovieClip(this, clip, this.of, () => clip.play(ArtConst.ACTION.PLAY, -1));
  }

  private end(): void {
    this.clip = Util.removeMovieClip(this.clip);
  }
}
