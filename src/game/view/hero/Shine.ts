/** The light that runs over the rarest things every few seconds. */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { clock, FrameClip, type Group } from '#engine';

/** Milliseconds from one time to the next. */
const INTERVAL = 5000;
/** The clip is made for icons of 120 points. */
const CLIP_SIZE = 120;

export class Shine {
  /** Holds nothing else. */
  private readonly holder: Group;
  private clip: FrameClip | null = null;
  private timer = 0;

  constructor(holder: Group) {
    this.holder = holder;
  }

  start(): void {
    if (this.clip) return;
    const { width, height } = this.holder;
    const clip = new FrameClip();
    clip.x = width / 2;
    clip.y = height / 2;
    clip.scaleX = width / CLIP_SIZE;
    clip.scaleY = height / CLIP_SIZE;
    clip.on('complete', () => {
      this.holder.visible = false;
    });
    this.clip = this.holder.addChild(clip);
    Util.loadMovieClip(this, clip, ArtConst.READY_CLIP, this.play);
    this.timer = clock.every(INTERVAL, this.play, this);
  }

  stop(): void {
    clock.cancel(this.timer);
    this.clip = Util.removeMovieClip(this.clip);
  }

  private play(): void {
    this.holder.visible = true;
    this.clip?.play(ArtConst.ACTION.PLAY);
  }
}
