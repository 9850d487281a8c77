/** The length game: a bamboo pole grows for as long as the player holds the screen, and then has to bear the hero. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { ease, type NodeEvent, stopTweens, type Touch, tween } from '#engine';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { FrameSteps } from '../FrameSteps.ts';
import { lowerHead, setUpHead } from '../gameHead.ts';

/**
 * Plays one attempt at a crossing, in phases: START while the far cliff slides in, RUN while the
 * pole may grow, RESULT once the finger lets go or time runs out. A touch leads through grow,
 * letFall, walk and end, while advance lengthens the pole and watches the clock. The phase guards
 * each step, so touches that come too early or too late do nothing. reached outlives an attempt
 * and narrows the next cliff.
 */
const { INIT, RESULT, RUN, START } = MiniGameConst.STATE;

const TIME_LIMIT = 30_000;
/** Points. It grows by so many in a frame. */
const POLE = { shortest: 80, longest: 750, growth: 2, fall: 500 };
/** Where the other cliff comes from, and where it may stop. */
const CLIFF = { from: 800, nearest: 390, spread: 100, time: 1000 };
/** With each cliff reached in a row the next one is narrower. */
const WIDTH = { first: 180, step: 15, least: 60 };
/** Milliseconds for each point of the pole. */
const STEP_TIME = 5;
/**
 * Points that a losing hero walks past the pole's end before it falls.
 */
const BEYOND = 10;
/**
 * The depth is the y where the fall ends, not a distance.
 */
const FALL = { depth: 2000, time: 1000, wait: 50 };
/** The finger has left, or the phone has taken it away. */
const RELEASES = ['touchEnd', 'releaseOutside', 'touchCancel'] as const;
/** What helps next time. */
const ADVICE = {
  short: '竹竿短了，多按片刻再松手',
  long: '竹竿长了，早些松手',
  late: '时限已到：按住屏幕，竹竿便会生长',
};
/**
 * Milliseconds for each point: a full passage of 1700 points takes 13,600.
 */
const CLOUDS = { from: -700, to: 1000, stepTime: 8 };

export interface MiniGameLengthMainView extends Skin<'LengthGameMainSkin'> {}
export class MiniGameLengthMainView extends BaseView {
  override hasMask = false;

  private readonly steps = new FrameSteps();
  private readonly hero = new HeroAnim();
  private phase: number = INIT;
  private endTime = 0;
  private isGrowing = false;
  /** The finger that holds. */
  private finger = 0;
  /** Cliffs reached in a row since the window was opened. */
  private reached = 0;

  constructor() {
    super();
    this.skinName = 'LengthGameMainSkin';
    this.playGrp.addChild(this.hero);
    this.playGrp.on('touchBegin', this.grow, this);
    setUpHead(this.topGrp);
  }

  override applySafeArea(): void {
    lowerHead(this.topGrp);
  }

  override onEnter(): void {
    this.topGrp.timeLbl.text = '';
    for (const cloud of this.cloudGrp.children) {
      // The first trip starts wherever the skin puts the cloud, so its time follows the remaining
      // way: from 500 it takes 4000 milliseconds. Later trips keep the same speed.
      const way = (from: number) => (CLOUDS.to - from) * CLOUDS.stepTime;
      tween(cloud)
        .to({ x: CLOUDS.to }, way(cloud.x))
        .call(() =>
          tween(cloud, { loop: true }).set({ x: CLOUDS.from }).to({ x: CLOUDS.to }, way(CLOUDS.from)),
        );
    }
    tween(this.hintGrp, { loop: true })
      .to({ scaleX: 1.1, scaleY: 1.1 }, 500)
      .to({ scaleX: 1, scaleY: 1 }, 500);
  }

  override onOpen(): void {
    this.placeHero();
    this.startAttempt();
  }

  override onExit(): void {
    HeroAnim.disposeOf(this.hero);
    this.stopHolding();
    this.phase = INIT;
    this.reached = 0;
  }

  private placeHero(): void {
    const { hero } = this;
    const { poleImg, startImg } = this.playGrp;
    // With nobody in the first place of the lineup the id is 0, and FIGURE_ID serves as the
    // fallback figure.
    const first = heroes().getLineupHeroAt(1)?.heroData.configId ?? 0;
    // The hero may still be walking or falling from the last attempt, which would pull it off the
    // start.
    stopTweens(hero);
    hero.playFigure(ConfigUtil.getField('HERO', first, 'model', MiniGameConst.FIGURE_ID));
    hero.x = startImg.x + startImg.width / 2;
    hero.y = poleImg.y + poleImg.height;
  }

  private startAttempt(): void {
    const { poleImg, targetImg } = this.playGrp;
    this.phase = START;
    this.isGrowing = false;
    for (const part of [poleImg, targetImg]) stopTweens(part);
    // Turned by -90 degrees the pole stands upright, so its width is its height on the screen and
    // growth goes upwards.
    poleImg.rotation = -90;
    poleImg.width = POLE.shortest;
    targetImg.x = CLIFF.from;
    // The first cliff is 180 wide, the one after three in a row 135; from eight on it stays at 60.
    targetImg.width = Math.max(WIDTH.least, WIDTH.first - WIDTH.step * this.reached);
    tween(targetImg)
      .to({ x: CLIFF.nearest + CLIFF.spread * Math.random() }, CLIFF.time, ease.quadOut)
      .call(() => {
        // The clock starts only when the cliff has come to rest, somewhere from 390 to just under
        // 490.
        this.endTime = Util.serverNow() + TIME_LIMIT;
        this.phase = RUN;
      });
  }

  override update(): void {
    this.steps.take(() => this.advance());
  }

  private advance(): void {
    if (this.phase !== RUN) return;
    const left = this.endTime - Util.serverNow();
    if (left <= 0) {
      // The finger may still be down, and its later release must not drop the pole of an attempt
      // that is over.
      this.stopHolding();
      this.end(false, ADVICE.late);
      return;
    }
    const seconds = String(Math.round(left / 1000)).padStart(2, '0');
    this.topGrp.timeLbl.text =
      this.reached > 0 ? `连渡 ${this.reached} 崖　剩余 ${seconds}` : `剩余 ${seconds}`;
    const { poleImg } = this.playGrp;
    // From 80 to 750 points takes 335 steps; after that holding on changes nothing.
    if (this.isGrowing) poleImg.width = Math.min(POLE.longest, poleImg.width + POLE.growth);
  }

  private grow({ data: { id } }: NodeEvent<Touch>): void {
    // A second finger is ignored while the first holds, so the listeners below are added once for
    // each hold.
    if (this.phase !== RUN || this.isGrowing) return;
    this.isGrowing = true;
    this.finger = id;
    for (const type of RELEASES) this.playGrp.on(type, this.letFall, this);
  }

  private stopHolding(): void {
    this.isGrowing = false;
    for (const type of RELEASES) this.playGrp.off(type, this.letFall, this);
  }

  private letFall({ data: { id } }: NodeEvent<Touch>): void {
    if (id !== this.finger) return;
    this.stopHolding();
    if (this.phase !== RUN) return;
    // Set before the pole falls, so that advance neither ends the attempt for lateness nor lets
    // the pole grow on the way down.
    this.phase = RESULT;
    tween(this.playGrp.poleImg).to({ rotation: 0 }, POLE.fall, ease.quadIn).call(this.walk, this);
  }

  private walk(): void {
    const { poleImg, targetImg } = this.playGrp;
    const end = poleImg.x + poleImg.width;
    // An end exactly on either edge loses. For a cliff at 400 that is 180 wide, 400 is short, 401
    // to 579 hold and 580 is too long.
    const isShort = end <= targetImg.x;
    const won = !isShort && end < targetImg.x + targetImg.width;
    this.hero.playMove();
    const walk = tween(this.hero).to(
      { x: won ? targetImg.x + targetImg.width / 2 : end + BEYOND },
      poleImg.width * STEP_TIME,
    );
    // Joined to the same tween, so the result window waits until the fall is over.
    if (!won) walk.wait(FALL.wait).to({ y: FALL.depth }, FALL.time, ease.quadIn);
    walk.call(() => this.end(won, isShort ? ADVICE.short : ADVICE.long));
  }

  private end(won: boolean, advice: string): void {
    this.phase = RESULT;
    // Changed before the note is written, which names the new count; a loss brings the next cliff
    // back to full width.
    this.reached = won ? this.reached + 1 : 0;
    this.hero.playIdle();
    const note = won ? `已连渡 ${this.reached} 崖，前方崖顶更窄` : advice;
    GameGlobal.viewer.open('MINI_GAME_LENGTH_RESULT', won, note);
  }
}
