/** Presents great newcomers one after the other: each walks in, shows what it can do, and tells its two skills. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { beginWaiting } from '#core/utils/ui/showTaken';
import { AudioConst } from '#data/const/AudioConst';
import type { HeroRow } from '#data/tables/Tables';
import { clock, type DisplayNode, ease, stopTweens, tween } from '#engine';
import { HeroAnim } from '../hero/HeroAnim.ts';

/** Points between a panel and the edge of the screen, and how far outside it waits. */
const EDGE = 47;
const OUTSIDE = 200;
/** The longest entrance; a figure that does not come must not keep the player here. */
const LONGEST_ENTRANCE = 5000;

/**
 * Fades out and in without end, so a node that pulses needs `stopTweens` before it is set up anew.
 */
const pulse = (node: DisplayNode): void => {
  tween(node, { loop: true }).to({ alpha: 0.2 }, 1000).wait(200).to({ alpha: 1 }, 1000).wait(200);
};

/** What is shown of somebody; a beast has no such skills. */
type Shown = Pick<HeroRow, 'name'> & { readonly model: number | string } & Partial<
    Pick<HeroRow, 'skillId' | 'skillId2'>
  >;
/** A hero by its id, or somebody else. */
type Newcomer = number | Shown;

export interface RecruitHeroFullView extends Skin<'RecruitHeroFullSkin'> {}
/**
 * Works through `queue` with `busy` as its switch: `showNext` sets it for an entrance, and
 * `afterAction` clears it once the panels may come in. `tellNext` moves on to the next newcomer
 * only in between.
 */
export class RecruitHeroFullView extends BaseView {
  private queue: Newcomer[] = [];
  private skillIds: readonly number[] = [];
  private busy = false;
  private onClosed: (() => void) | null = null;
  private readonly shadow = new HeroAnim();
  private readonly figure = new HeroAnim();
  /** Of the entrance. */
  private timer = 0;
  /** The sign that somebody is still on the way goes. */
  private endWait: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'RecruitHeroFullSkin';
    this.shadow.alpha = 0.2;
    this.shadow.y = -80;
    this.shadow.scaleX = 1.5;
    this.shadow.scaleY = 1.5;
    // Goes in before the figure and so lies beneath it, as a large, faint copy of the same model.
    this.figureGrp.addChild(this.shadow);
    this.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.leftGrp, () => this.showSkill(0));
    UIUtil.onTap(this.rightGrp, () => this.showSkill(1));
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
  }

  override onOpen(newcomers: readonly Newcomer[] = [], onClosed: (() => void) | null = null): void {
    // A copy, because `showNext` takes newcomers off the front and must not empty the caller's
    // array.
    this.queue = [...newcomers];
    this.onClosed = onClosed;
    this.showNext();
  }

  /**
   * The callback is taken out first and called last, when timer, waiting sign and figures are done
   * with, so it may open something else. Clearing `busy` makes an `afterAction` that still arrives
   * return at once.
   */
  override onExit(): void {
    const { onClosed } = this;
    clock.cancel(this.timer);
    this.endWait?.();
    this.busy = false;
    this.onClosed = null;
    this.figure.release();
    this.shadow.release();
    onClosed?.();
  }

  /**
   * Returns true during an entrance, which a tap thus cannot cut short, and also when it has just
   * started the next newcomer. False means that nobody is left.
   */
  protected override tellNext(): boolean {
    if (this.busy) return true;
    const isMore = this.queue.length > 0;
    if (isMore) this.showNext();
    return isMore;
  }

  private showNext(): void {
    const next = this.queue.shift() ?? 0;
    // A number is looked up among the heroes, anybody else brings name and model along. If this
    // yields nobody, the window closes.
    const hero: Shown | undefined = typeof next === 'number' ? ConfigUtil.getHero(next) : next;
    if (!hero) {
      this.close();
      return;
    }
    this.busy = true;
    // Missing skills drop out and the rest move up: with only a second skill, 7, the list is [7]
    // and the left panel shows it. A beast leaves it empty.
    this.skillIds = [hero.skillId, hero.skillId2].filter(skill => skill !== undefined);
    this.bannerGrp.nameLbl.text = hero.name;
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.GET_HERO_BEST);
    this.placeOutside();
    this.showGlow();
    this.walkIn(hero.model);
  }

  private placeOutside(): void {
    const { bannerGrp, hintGrp, leftGrp, rightGrp } = this;
    // The panels may still be sliding in and the hint pulses without end from the newcomer before;
    // those tweens would work against the new positions.
    for (const part of [leftGrp, rightGrp, bannerGrp, hintGrp]) stopTweens(part);
    // A panel 300 wide starts at -200 - 300 = -500, wholly beyond the left edge.
    leftGrp.x = -OUTSIDE - leftGrp.width;
    rightGrp.x = this.width + OUTSIDE;
    bannerGrp.x = -1000;
    hintGrp.visible = false;
    [leftGrp, rightGrp].forEach((panel, i) => {
      // Tests whether the index exists, so a single skill shows the left panel only, and an empty
      // list neither.
      panel.visible = i in this.skillIds;
      const skill = ConfigUtil.getRow('SKILL_FIG', this.skillIds[i] ?? 0);
      panel.iconImg.source = skill ? UIUtil.skillIconPath(skill.icon) : '';
      panel.nameLbl.text = skill?.name ?? '';
    });
  }

  private showGlow(): void {
    const { glowImg } = this;
    stopTweens(glowImg);
    glowImg.alpha = 0;
    glowImg.scaleX = 0;
    tween(glowImg).to({ scaleX: 1 }, 200);
    // A tween of its own, so that the pulse can start after 100 while the width is still growing
    // until 200.
    tween(glowImg)
      .to({ alpha: 1 }, 100)
      .call(() => pulse(glowImg));
  }

  /**
   * Two ways lead from here to `afterAction`: the run of figure, walk and attack, or the timer if
   * that run takes too long. The timer is set before the figure is asked for, so it also covers a
   * figure that never calls back.
   */
  private walkIn(model: number | string): void {
    const { figure, shadow } = this;
    clock.cancel(this.timer);
    this.timer = clock.after(LONGEST_ENTRANCE, this.afterAction, this);
    // Ends the sign of the former newcomer before its function is overwritten; afterwards nothing
    // could end it any more.
    this.endWait?.();
    this.endWait = beginWaiting();
    stopTweens(figure);
    figure.x = -500;
    shadow.playFigure(model, null, true);
    shadow.visible = false;
    figure.playFigure(
      model,
      () => {
        this.endWait?.();
        figure.playMove();
        // Walks 20 past the middle and settles back to 0 before the attack begins.
        tween(figure)
          .to({ x: 20 }, 600)
          .to({ x: 0 }, 50)
          .call(() => figure.playAttack(true, () => this.afterAction()));
      },
      true,
    );
  }

  private afterAction(): void {
    // Within one entrance, the timer and the end of the attack may both arrive; the first clears
    // `busy`, and the second stops here.
    if (!this.busy) return;
    const { bannerGrp, figure, hintGrp, leftGrp, rightGrp, shadow } = this;
    clock.cancel(this.timer);
    // Needed here as well, since the timer can come before the figure's own callback has ended the
    // sign.
    this.endWait?.();
    this.busy = false;
    figure.playIdle();
    shadow.visible = true;
    tween(leftGrp).to({ x: EDGE }, 200, ease.quadOut);
    // On a screen 750 wide, a panel of 300 stops at 750 - 300 - 47 = 403.
    tween(rightGrp).to({ x: this.width - rightGrp.width - EDGE }, 200, ease.quadOut);
    tween(bannerGrp)
      .to({ x: 30 }, 300, ease.quadOut)
      .to({ x: 0 }, 50)
      .call(() => {
        // The hint waits for the banner, so it appears only when a tap can already move on.
        hintGrp.visible = true;
        pulse(hintGrp);
      });
  }

  private showSkill(which: number): void {
    // An index without a skill gives undefined, and the tap opens nothing.
    const skill = this.skillIds[which];
    if (skill) GameGlobal.viewer.open('SKILL_DETAIL_VIEW', skill);
  }
}
