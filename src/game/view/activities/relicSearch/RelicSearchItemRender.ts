/** One floor of the shaft, on its part of the window. The player's figure digs there, together with its shadow. */

import { player } from '#core/features';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { clock, FrameClip, type Group, type Image, type Label } from '#engine';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { Spade } from './Spade.ts';

/**
 * Drives one floor part of the shaft: its number and wall, its cover, the dig and the picture of
 * the find. The main window moves the part and calls in here; playDig runs on a timer through the
 * effect to endDig, which reports back by onDug. bigPrize has to be set before playDig, since both
 * the effect and the result picture depend on it.
 */
const { ACTION, IMAGE, RELIC_FIND_CLIP, RELIC_GREAT_FIND_CLIP } = ArtConst;
/**
 * In milliseconds: the effect starts after 1000 and the dig ends 1350 later, so onDug comes 2350
 * after playDig.
 */
const [DIG_TIME, SHOW_TIME] = [1000, 1350];
const FIGURE_SCALE = 1.3;
const SHADOW = 0.6;
/** Chambers look alike every so many floors. */
const CHAMBERS = 3;
const ENTRANCE = '遗迹入口';

type FloorPart = Group & {
  readonly wallImg: Image;
  readonly coverImg: Image;
  readonly resultImg: Image;
  readonly leftGrp: Group;
  readonly rightGrp: Group;
  readonly effectGrp: Group;
  readonly nameGrp: Group & { readonly floorLbl: Label };
};

export class RelicSearchItemRender {
  readonly part: FloorPart;
  /** The search has brought the great prize here. */
  bigPrize = false;

  private readonly onDug: () => void;
  private readonly figures = [new HeroAnim(), new HeroAnim()] as const;
  private readonly effect = new FrameClip();
  private shownFloor = 0;
  /**
   * Holds the one timer of the dig that is pending; the second stage overwrites the first, which
   * has fired by then.
   */
  private timer = 0;

  constructor(part: FloorPart, onDug: () => void) {
    this.part = part;
    this.onDug = onDug;
    const [own, shadow] = this.figures;
    part.leftGrp.addChild(own);
    part.rightGrp.addChild(shadow);
    own.scaleX = own.scaleY = shadow.scaleY = FIGURE_SCALE;
    // The negative scale mirrors the shadow, so the two figures face opposite ways.
    shadow.scaleX = -FIGURE_SCALE;
    shadow.alpha = SHADOW;
    for (const figure of this.figures) new Spade(figure);
    part.effectGrp.addChild(this.effect);
  }

  get floor(): number {
    return this.shownFloor;
  }

  setFloor(floor: number): void {
    this.shownFloor = floor;
    // Floors 1, 4 and 7 share picture 1; the entrance, floor 0, shares picture 0 with floor 3.
    this.part.wallImg.source = `relic_floor_${floor % CHAMBERS}${IMAGE}`;
    this.part.nameGrp.floorLbl.text = floor > 0 ? `第${floor}层` : ENTRANCE;
  }

  setCovered(covered: boolean): void {
    this.part.coverImg.visible = covered;
  }

  /** The times count whether or not the pictures have come. */
  playDig(): void {
    for (const figure of this.figures)
      figure.playFigure(player().mainHeroFigureId(), () => figure.playAction(ACTION.ATTACK));
    this.timer = clock.after(DIG_TIME, this.playEffect, this);
  }

  private playEffect(): void {
    const { effect } = this;
    effect.visible = true;
    // The clip plays once it has loaded, while the timer below starts now; a slow load shortens
    // what is seen but does not delay the end.
    Util.loadMovieClip(this, effect, this.bigPrize ? RELIC_GREAT_FIND_CLIP : RELIC_FIND_CLIP, () =>
      effect.play(ACTION.PLAY),
    );
    this.timer = clock.after(SHOW_TIME, this.endDig, this);
  }

  private endDig(): void {
    this.effect.visible = false;
    for (const figure of this.figures) figure.visible = false;
    this.onDug();
  }

  showResult(): void {
    this.part.resultImg.source = `${this.bigPrize ? 'relic_great_find' : 'relic_find'}${IMAGE}`;
    this.part.resultImg.visible = true;
  }

  hideResult(): void {
    this.part.resultImg.visible = false;
  }

  destroy(): void {
    // Stops whichever stage is pending, so a dig cut short by closing does not report to the
    // window afterwards.
    clock.cancel(this.timer);
    for (const figure of this.figures) figure.release();
    Util.removeMovieClip(this.effect);
  }
}
