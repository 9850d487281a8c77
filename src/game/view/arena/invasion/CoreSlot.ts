/** A core that hovers where it is held, with what is left of its life. */

import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArtConst } from '#data/const/ArtConst';
import { FrameClip, type Group, type Image, type Label, type ProgressBar, stopTweens, tween } from '#engine';
import type { AlienInvasionInfo } from '#game/model/arena/InvasionState';
import { lifeShare } from '../lifeShare.ts';
import { corePicture } from './centres.ts';

/**
 * Draws one core on the map: its picture, its life, and a ring and clip that move without end. The
 * part starts hidden, show fills it for a plane, and the first plane starts the animation. The
 * clip field tells whether the animation runs, and it is cleared when the part is removed.
 */
export type Plane = AlienInvasionInfo['planes'][number];

export type SlotPart = Group & {
  readonly ringImg: Image;
  readonly clipGrp: Group;
  readonly coreImg: Image;
  readonly hpBar: ProgressBar;
  readonly shareLbl: Label;
};

const TURN_TIME = 1500;

export class CoreSlot {
  private readonly part: SlotPart;
  private clip: FrameClip | null = null;

  constructor(part: SlotPart) {
    this.part = part;
    // Both animations loop, so they have to be stopped when the part leaves the display.
    part.on('removed', this.end, this);
    setShown(part, false);
  }

  /** Nothing for an empty place. */
  show(plane: Plane | undefined): void {
    const { coreImg, hpBar, shareLbl } = this.part;
    setShown(this.part, plane);
    // The hidden part keeps its old picture and life; the next plane overwrites them.
    if (!plane) return;
    coreImg.source = corePicture(plane.planeKey);
    hpBar.max = plane.maxHp;
    hpBar.value = plane.hp;
    shareLbl.text = lifeShare(plane.hp, plane.maxHp);
    // show is called again at each refresh, and a second begin would add another clip and another
    // tween on the ring.
    if (!this.clip) this.begin();
  }

  private begin(): void {
    const { clipGrp, ringImg } = this.part;
    const clip = clipGrp.addChild(new FrameClip());
    // Stored before the loading starts, so a show that comes while the clip still loads does not
    // begin again.
    this.clip = clip;
    Util.loadMovieClip(this, clip, ArtConst.CORE_CLIP, () => clip.play(ArtConst.ACTION.PLAY, -1));
    tween(ringImg, { loop: true }).to({ rotation: 360 }, TURN_TIME);
  }

  private end(): void {
    stopTweens(this.part.ringImg);
    // The result replaces the old clip, so that a later show can begin afresh.
    this.clip = Util.removeMovieClip(this.clip);
  }
}
