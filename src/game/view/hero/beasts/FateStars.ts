/** The four fate stars in the sky around a beast, and the ring around the one that the player looks at. */

import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { FrameClip, type Group, tween } from '#engine';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';

type Sky = Skin<'HeroBeastSkin'>['fateGrp'];

/** Milliseconds of the ring's pulse, for each way. */
const PULSE = 600;
/** Of each star within its part. */
const MIDDLE = { x: 65, y: 52 };
const SCALE = { chosen: 1, other: 0.7 };

export class FateStars {
  private readonly sky: Sky;
  private readonly stars: readonly Sky['fate1'][];
  private readonly clips: readonly FrameClip[];

  constructor(sky: Sky, choose: (slot: number) => void) {
    this.sky = sky;
    this.stars = [sky.fate1, sky.fate2, sky.fate3, sky.fate4];
    this.clips = this.stars.map(({ clipGrp }) => clipGrp.addChild(new FrameClip()));
    for (const [slot, part] of this.stars.entries()) UIUtil.onTap(part, () => choose(slot));
  }

  /** `onReady` runs for each clip that has come. */
  enter(onReady: () => void): void {
    for (const clip of this.clips) Util.loadMovieClip(this, clip, ArtConst.FATE_STAR_CLIP, onReady);
    tween(this.sky.markerImg, { loop: true })
      .to({ scaleX: 0.8, scaleY: 0.8 }, PULSE)
      .to({ scaleX: 1, scaleY: 1 }, PULSE);
  }

  leave(): void {
    for (const clip of this.clips) Util.removeMovieClip(clip);
  }

  partOf(slot: number): Group | undefined {
    return this.stars[slot];
  }

  /** They burn in the colours of their qualities, each where the beast's sky has it. */
  show(beast: GuardMonsterData, chosen: number): void {
    const { config, fateLevels } = beast;
    const { markerImg } = this.sky;
    for (const [slot, part] of this.stars.entries()) {
      const level = fateLevels[slot] ?? 0;
      const [x, y] = config?.fatePlaces[slot] ?? [0, 0];
      part.x = x - MIDDLE.x;
      part.y = -y - MIDDLE.y;
      const clip = this.clips[slot];
      if (clip?.data) clip.play(String(beast.fateEntry(level, slot)?.quality), -1);
      const isChosen = slot === chosen;
      part.clipGrp.scaleX = part.clipGrp.scaleY = isChosen ? SCALE.chosen : SCALE.other;
      part.nameLbl.elements = [{ text: `${config?.fateNames[slot] ?? ''} ${level}级` }];
      if (isChosen) {
        markerImg.x = x;
        markerImg.y = -y;
      }
    }
  }
}
