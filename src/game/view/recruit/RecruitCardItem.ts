/** The card of a drawn hero. A great one shines and trembles with its back up before it turns. */

import { MessageConst } from '#core/const/MessageConst';
import { recruit } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { blockTouches } from '#core/viewer/blockTouches';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst } from '#data/const/AudioConst';
import { RED } from '#data/const/qualities';
import type { HeroRow } from '#data/tables/Tables';
import { assets, Component, FrameClip, stopTweens, tween } from '#engine';
import { HeroAnim } from '../hero/HeroAnim.ts';

/**
 * Shows a drawn hero face up or face down and plays the turning of the card. `setHero` must come
 * first, as `reveal` works from the row it stores. Below `RED` the card turns at once; from `RED`
 * on it glows, shakes in rounds, turns and then celebrates. Both ways end with
 * `RECRUIT_CARD_OPEN_FINISH`, which `RecruitGetHeroCardView` counts. Touches are blocked from the
 * start of `reveal` until the face is shown.
 */
const { ACTION, EFFECT_CLIP, IMAGE } = ArtConst;

const FACE = 'recruit_card_';
const GLOW = 'recruit_glow_';
/**
 * A picture that the assets lack gives an empty source instead of a name that cannot be found.
 */
const pictureOf = (kind: string, quality: number): string => {
  const name = kind + quality + IMAGE;
  return assets.has(name) ? name : '';
};

/** Where the card jumps, from its place, and how often it does so. */
const JUMPS = [
  [0, -5],
  [-5, 0],
  [5, 0],
  [0, 5],
  [-10, -5],
  [5, 0],
  [-5, 5],
  [0, 0],
] as const;
/**
 * Eight jumps of 40 make a round of 320, and two rounds take 640. The last jump leads to 0, 0, so
 * the body comes to rest in its place.
 */
const JUMP_TIME = 40;
const ROUNDS = 2;

export interface RecruitCardItem extends Skin<'RecruitCardSkin'> {}
export class RecruitCardItem extends Component {
  heroId = 0;
  private heroRow: HeroRow | undefined;
  private shakeCount = 0;
  private readonly figure = new HeroAnim();
  private effectClip: FrameClip | null = null;

  constructor() {
    super();
    this.skinName = 'RecruitCardSkin';
    this.touchable = false;
    this.bodyGrp.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.bodyGrp, this.reveal, this);
    this.on('removed', this.release, this);
  }

  /** Only cards that lie face down take taps; the others leave them to the window. */
  get isRevealed(): boolean {
    // The touch flag of `bodyGrp` is the only store of this state; code that changes the flag also
    // changes what counts as revealed.
    return !this.bodyGrp.childrenTouchable;
  }
  private set isRevealed(on: boolean) {
    this.bodyGrp.childrenTouchable = !on;
  }

  setHero(id: number, isFaceUp = false): void {
    const { frameImg, nameGrp } = this.bodyGrp;
    this.heroId = id;
    this.isRevealed = isFaceUp;
    // After a great card has turned, the count stands at `ROUNDS`; without this reset the next one
    // would turn without shaking.
    this.shakeCount = 0;
    this.heroRow = ConfigUtil.getHero(id);
    // `celebrate` leaves the aura on, so a card that gets another hero has to put it out.
    this.auraImg.visible = false;
    this.showFace(isFaceUp);
    if (!this.heroRow) return;
    const { model, name, quality } = this.heroRow;
    this.figure.playFigure(model);
    this.figure.visible = isFaceUp;
    nameGrp.nameLbl.text = name;
    // A card that lies face down gets its picture later, in `turnFace`.
    if (isFaceUp) frameImg.source = pictureOf(FACE, quality);
  }

  reveal(): void {
    const { heroRow } = this;
    if (!heroRow) return;
    // Both ways through this method must call `release`: the short one does so itself, the long
    // one hands it to `shake`.
    const release = blockTouches(this);
    this.isRevealed = true;
    if (heroRow.quality < RED) {
      this.turnFace();
      release();
      tell(MessageConst.RECRUIT_CARD_OPEN_FINISH);
      return;
    }
    // The hero and the name stay hidden while the frame alone comes back with the glow picture, so
    // the quality shows before the hero does.
    this.showFace(false);
    this.bodyGrp.frameImg.source = pictureOf(GLOW, heroRow.quality);
    this.bodyGrp.frameImg.visible = true;
    this.playEffect();
    this.shake(release);
  }

  /**
   * Plays one round and calls itself again when the tween ends. The count goes from 0 to 1 to 2,
   * and the third call finds `ROUNDS` reached and turns the card. `release` travels along, so
   * touches stay blocked through all rounds.
   */
  private shake(release: () => void): void {
    const { bodyGrp } = this;
    if (this.shakeCount === ROUNDS) {
      this.turnFace();
      release();
      this.celebrate();
      tell(MessageConst.RECRUIT_CARD_OPEN_FINISH);
      return;
    }
    this.shakeCount++;
    stopTweens(bodyGrp);
    const shaking = tween(bodyGrp);
    for (const [x, y] of JUMPS) shaking.to({ x, y }, JUMP_TIME);
    shaking.call(() => this.shake(release));
  }

  private turnFace(): void {
    const { frameImg } = this.bodyGrp;
    this.showFace(false);
    // The same image carries the glow and the face, so the source has to be replaced before the
    // frame is shown again.
    frameImg.source = pictureOf(FACE, this.heroRow?.quality ?? 0);
    this.showFace(true);
    this.effectGrp.visible = false;
  }

  private showFace(on: boolean): void {
    const { figureGrp, frameImg, nameGrp } = this.bodyGrp;
    figureGrp.visible = nameGrp.visible = frameImg.visible = on;
    this.figure.visible = on;
  }

  // ---- great heroes

  private playEffect(): void {
    const { effectGrp } = this;
    effectGrp.visible = true;
    // A clip that is still there is used again, so the card holds one at most.
    this.effectClip ??= effectGrp.addChild(new FrameClip());
    const clip = this.effectClip;
    Util.loadMovieClip(this, clip, EFFECT_CLIP, () => {
      clip.on('complete', this.removeEffect, this);
      clip.play(ACTION.PLAY, 1);
    });
  }

  private removeEffect(): void {
    this.effectClip = Util.removeMovieClip(this.effectClip);
  }

  /** A flash, a light that stays, and the news that has waited for it. */
  private celebrate(): void {
    const { auraImg, bodyGrp } = this;
    GameGlobal.sound.playByName(AudioConst.MOMENT.GREAT_CARD);
    bodyGrp.flashRect.alpha = 1;
    tween(bodyGrp.flashRect).to({ alpha: 0 }, 420);
    auraImg.visible = true;
    // This loop has no end of its own; `release` clears the tweens when the card is removed.
    tween(auraImg, { loop: true }).to({ alpha: 0.45 }, 900).to({ alpha: 1 }, 900);
    this.tellNews();
  }

  /**
   * Completes the held broadcast with the hero's name, in the colour of its quality, and sends it
   * once the card has turned. Without a held broadcast the segments are empty and nothing is sent.
   */
  private tellNews(): void {
    const { noticeKind, segments = [] } = recruit().heldRecruitBroadcast ?? {};
    const last = segments.at(-1);
    if (segments.length <= 4 || !last || !this.heroRow) return;
    const { name, quality } = this.heroRow;
    const hero = { text: name, style: UIUtil.qualityStyleOnDark(quality) };
    // The hero follows the first four segments, and the last one closes the line. Of six segments
    // a to f this makes a, b, c, d, hero, f; of five, the hero slips in before the last.
    GameGlobal.tips.marquee([...segments.slice(0, 4), hero, last], noticeKind);
  }

  private release(): void {
    UIUtil.removeTweensDeep(this);
    this.figure.release();
    this.removeEffect();
  }
}
