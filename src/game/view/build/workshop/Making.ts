/** The cauldron or the anvil at work: what the player sees before the product is there. */

import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { blockTouches } from '#core/viewer/blockTouches';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst } from '#data/const/AudioConst';
import { type DisplayNode, FrameClip } from '#engine';

/** By workshop: brewed once, or so many blows of the hammer. */
const TIMES = [1, 3];

export class Making {
  private readonly owner: DisplayNode;
  private readonly part: Skin<'BuildWorkshopMakeSkin'>['makingGrp'];
  private clip: FrameClip | null = null;
  private times = 1;

  constructor(owner: DisplayNode, part: Making['part']) {
    this.owner = owner;
    this.part = part;
    owner.on('removed', this.clear, this);
  }

  prepare(workshop: number): void {
    this.clear();
    if (GameGlobal.settings.simpleMode) return;
    this.times = TIMES[workshop - 1] ?? 1;
    this.part.sceneImg.source = `workshop_${workshop}_png`;
    this.clip = this.part.workGrp.addChild(new FrameClip());
    Util.loadMovieClip(this, this.clip, `clip_making_${workshop}`);
  }

  /** Nothing can be tapped until it ends. Without its pictures it ends at once. */
  play(done: () => void): void {
    const { clip, part } = this;
    if (!clip?.data) {
      done();
      return;
    }
    const release = blockTouches(this.owner);
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.HECHENG);
    part.visible = true;
    clip.once('complete', () => {
      part.visible = false;
      release();
      done();
    });
    clip.play(ArtConst.ACTION.PLAY, this.times);
  }

  private clear(): void {
    this.part.visible = false;
    this.clip = Util.removeMovieClip(this.clip);
  }
}
