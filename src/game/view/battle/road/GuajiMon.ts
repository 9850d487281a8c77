/** A monster that has come out beside the road. It takes six blows and leaves something behind. */

import { MessageConst } from '#core/const/MessageConst';
import { tell } from '#core/news';
import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { Component, clock, FrameClip, Image, tween } from '#engine';
import { FloatFlag } from '#rules/battle/floatTexts';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { LifeProgress } from '../LifeProgress.ts';
import { FloatLine } from '../screen/floating.ts';
import { ROAD_SCALE } from './MainHero.ts';

const { ACTION, BRAWL_CLIP, DEATH, IMAGE } = ArtConst;

/**
 * Five pauses of 250 ms and one of 200 make 1450 ms from the first blow to `die`. Encounter waits
 * at least 1900 ms after the last monster's first blow before the party goes on, so more or slower
 * blows must still fit.
 */
const HITS = 6;
/** Milliseconds. */
const BETWEEN_HITS = 250;
const BEFORE_DEATH = 200;
const RISE = 1000;
/** Points. */
const HALF_DIGIT = 22;
/** Hits differ by so much from each other. */
const SPREAD = 0.2;
/** Those who come first stand left of the party and look right. */
const FIRST_MIRRORED = 3;

/**
 * Merged with the class, this only tells the type checker about the skin's parts, such as
 * `figureGrp`. `skinName` has to be set before the constructor touches them.
 */
export interface GuajiMon extends Skin<'GuajiMonSkin'> {}
export class GuajiMon extends Component {
  hits = 0;
  private readonly figureId: number;
  private readonly figure: HeroAnim;
  private readonly life: LifeProgress;
  private brawl: FrameClip | null = null;
  private timer = 0;
  /** Numbers that have risen, for the next blows. */
  private readonly floatLines: FloatLine[] = [];

  constructor(figure: number, index: number) {
    super();
    this.skinName = 'GuajiMonSkin';
    this.figureId = figure;
    const side = index < FIRST_MIRRORED ? 1 : -1;
    this.figureGrp.scaleX = side * ROAD_SCALE;
    this.figureGrp.scaleY = ROAD_SCALE;
    this.figure = this.figureGrp.addChild(new HeroAnim());
    this.figure.playFigure(figure);
    this.life = new LifeProgress(this.barGrp);
    // The bar counts the share of blows, not damage, so the numbers shown need not add up to it.
    this.life.maxLife = this.life.life = 100;
    this.life.maxEnergy = 0;
    this.on('removed', this.dismiss, this);
  }

  startFight(): void {
    this.figure.playAction(ACTION.ATTACK);
    this.brawl = this.figureGrp.addChild(new FrameClip());
    Util.loadMovieClip(this, this.brawl, BRAWL_CLIP, () => this.brawl?.play(ACTION.PLAY, -1));
  }

  /** `damage` is that of all blows together. */
  takeHits(damage: number): void {
    // Drawn anew for each blow: a total of 600 shows numbers from 80 to just under 120. If defence
    // outweighs attack and the total is negative, each blow still shows 1.
    const stray = SPREAD * (1 - 2 * Math.random());
    this.showDamage(Math.max(1, Math.floor((damage * (1 - stray)) / HITS)));
    this.life.life = 100 * (1 - this.hits / HITS);
    this.hits++;
    const isLast = this.hits === HITS;
    this.timer = clock.after(isLast ? BEFORE_DEATH : BETWEEN_HITS, () =>
      isLast ? this.die() : this.takeHits(damage),
    );
  }

  /**
   * A number rises for 350 ms but blows come every 250, so two lines take turns. A line used
   * before ended high up and transparent, hence the full reset.
   */
  private showDamage(damage: number): void {
    const line = this.floatLines.shift() ?? this.numberGrp.addChild(new FloatLine());
    line.show(`-${damage}`, FloatFlag.ENEMY_HURT);
    filled(line, { pivotX: line.length / 2, pivotY: HALF_DIGIT, y: 0, alpha: 0.2, scaleX: 1, scaleY: 1 });
    tween(line)
      .to({ y: -20, alpha: 1, scaleX: 2, scaleY: 2 }, 50)
      .to({ scaleX: 1, scaleY: 1 }, 50)
      .wait(100)
      .to({ y: -80, alpha: 0 }, 150)
      .call(() => this.floatLines.push(line));
  }

  private die(): void {
    // `numberGrp` stays visible, because the last number still has 150 ms to rise.
    this.barGrp.visible = this.figureGrp.visible = this.shadowImg.visible = false;
    const ghost = this.ghostGrp.addChild(
      filled(new Image(`${DEATH}${this.figureId}${IMAGE}`), { centerX: 0, bottom: 0 }),
    );
    this.ghostGrp.scaleX = this.figureGrp.scaleX;
    tween(ghost).to({ alpha: 0 }, RISE);
    tween(this.ghostGrp).to({ y: -150 }, RISE);
    const { x, y } = this;
    tell(MessageConst.GUAJI_MON_DEAD, x, y);
  }

  private dismiss(): void {
    // Only one step is ever pending, the next blow or the death, so this one cancel ends the
    // chain.
    clock.cancel(this.timer);
    this.figure.release();
    this.brawl = Util.removeMovieClip(this.brawl);
  }
}
