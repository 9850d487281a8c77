/** Shows a step of the tutorial over the running game: all goes dark but the control that the player is to tap. */
import { BaseView } from '#core/base/BaseView';
import { jumpCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { sendTap } from '#core/utils/ui/sendTap';
import { ArtConst } from '#data/const/ArtConst';
import type { GuideRow } from '#data/tables/Tables';
import {
  clock,
  type DisplayNode,
  FrameClip,
  Group,
  type Hole,
  ItemRenderer,
  List,
  type NodeEvent,
  stopTweens,
  type Touch,
  tween,
} from '#engine';
import { speakerPicture } from '#game/view/common/parts/speakerPicture';

/** Milliseconds in which the control's window comes up, and in which the rest of the screen goes dark. */
const WINDOW_DELAY = 800;
const FADE = 200;

/** Points by which the hole is smaller than the control on each side. */
const RIM = 5;
const CORNER = 12;

/** Where the speech stands while nothing is pointed at, else how far below a control in the upper part, or above. */
const SPEECH_Y = 800;
const UPPER_PART = 600;
const BELOW = 300;
const ABOVE = 200;

/** Such steps choose an entry of a list, also when it is chosen already. */
const CHOICE = 1005;

const NO_STEP: GuideRow = { next: 0 };

export interface GuideUtilView extends Skin<'GuideSkin'> {}
export class GuideUtilView extends BaseView {
  /** The shade stands in for it, and has a hole. */
  override hasMask = false;

  private step = NO_STEP;
  private target: DisplayNode | null = null;
  private timer = 0;
  private readonly ripples = new FrameClip();

  constructor() {
    super();
    this.skinName = 'GuideSkin';
    this.pointerGrp.addChild(this.ripples, 0);
    this.shadeRect.on('tap', this.onShadeTap, this);
  }

  override onEnter(): void {
    Util.loadMovieClip(this, this.ripples, ArtConst.GUIDE_CLIP, () =>
      this.ripples.play(ArtConst.ACTION.PLAY, -1),
    );
  }

  override onExit(): void {
    this.leaveStep();
    Util.removeMovieClip(this.ripples);
  }

  /** Until the step shows, the screen takes no touches. */
  override onOpen(step: GuideRow = NO_STEP): void {
    this.leaveStep();
    this.step = step;
    this.state = step.mirrored ? 'right' : 'left';
    this.shadeRect.alpha = 0;
    this.shadeRect.hole = null;
    for (const part of [this.frameRect, this.speechGrp, this.pointerGrp]) part.visible = false;
    this.timer = clock.after(step.path ? WINDOW_DELAY : 0, this.showStep, this);
  }

  private leaveStep(): void {
    clock.cancel(this.timer);
    this.target?.off('tap', this.close, this);
    this.target = null;
  }

  private showStep(): void {
    const { view, path, text } = this.step;
    const window = view && path ? GameGlobal.viewer.getView(view) : undefined;
    const target = window && path ? partAt(window, path) : undefined;
    // Nobody could get past a step with nothing to tap.
    if (window ? !target : !text) {
      this.close();
      return;
    }
    if (text) this.speak(text);
    this.speechGrp.hintLbl.visible = !target;
    tween(this.shadeRect).to({ alpha: 1 }, FADE);
    if (target) this.pointAt(target);
  }

  private speak(text: string): void {
    const { speaker = player().mainHeroFigureId() } = this.step;
    const portrait = speakerPicture(speaker);
    const { speakerImg, textLbl } = this.speechGrp;
    speakerImg.source = portrait;
    this.resources.push(portrait);
    textLbl.elements = TextUtil.parseRichText(text.replace('{0}', () => TextUtil.escape(player().roleName)));
    this.speechGrp.y = SPEECH_Y;
    this.speechGrp.visible = true;
  }

  // ---- the control

  private pointAt(target: DisplayNode): void {
    this.target = target;
    target.on('tap', this.close, this);
    // There is one hand on the screen at a time.
    UIUtil.guideA(this, this.pointerGrp, false);
    const { fingerImg } = this.pointerGrp;
    const { flip = 1 } = this.step;
    stopTweens(fingerImg);
    fingerImg.scaleX = flip;
    fingerImg.scaleY = 1;
    tween(fingerImg, { loop: true })
      .to({ scaleX: 0.8 * flip, scaleY: 0.8 }, 400)
      .to({ scaleX: flip, scaleY: 1 }, 400);
    for (const part of [this.frameRect, this.pointerGrp]) part.visible = true;
    this.update();
  }

  /**
   * The control may still be on the way to its place, go with its window, or be covered by another one: an alert that
   * must be answered first. So the step follows it, ends with it, and makes way.
   */
  override update(): void {
    const { step, target } = this;
    if (!target) return;
    if (!target.stage || !target.isShown) {
      this.close();
      return;
    }
    const { x, y } = target.toStage();
    const middle = target.toStage(target.width / 2, target.height / 2);
    const { offset = 0 } = step;
    this.pointerGrp.x = middle.x;
    this.pointerGrp.y = middle.y;
    this.speechGrp.y = y < UPPER_PART ? y + BELOW + offset : y - ABOVE - offset;
    this.cutHole(
      offset > 0
        ? around(middle, offset, offset, offset)
        : around(middle, middle.x - x - RIM, middle.y - y - RIM),
    );
    const isFree = this.stage?.nodeAt(middle.x, middle.y)?.lineage().includes(target) === true;
    if (isFree === this.visible) return;
    this.visible = isFree;
    if (isFree) UIUtil.guideA(this, this.pointerGrp, false);
    else jumpCtrl().hand.showAgain();
  }

  private cutHole(hole: Hole): void {
    const { hole: last } = this.shadeRect;
    const same = last && (Object.keys(hole) as (keyof Hole)[]).every(key => last[key] === hole[key]);
    if (same) return;
    this.shadeRect.hole = hole;
    Object.assign(this.frameRect, hole);
  }

  // ---- taps; those on the control reach it through the hole

  private onShadeTap({ data: { stageX, stageY } }: NodeEvent<Touch>): void {
    const { pointerGrp, target } = this;
    const { fingerImg } = pointerGrp;
    const { x, y } = fingerImg.fromStage(stageX, stageY);
    if (!target) this.onOutsideTap();
    else if (fingerImg.contains(x, y)) this.onFingerTap(target);
  }

  /** Ends a step that only speaks. */
  private onOutsideTap(): void {
    if (this.speechGrp.visible) this.close();
  }

  /** The finger reaches beyond the control. */
  private onFingerTap(target: DisplayNode): void {
    // The control may lead to the next step.
    this.close();
    const { kind } = this.step;
    const list = target.parent;
    if (kind === CHOICE && target instanceof ItemRenderer && list instanceof List) {
      list.selectedIndex = target.itemIndex;
      list.emit('change');
    } else sendTap(target);
  }
}

interface Place {
  x: number;
  y: number;
}

/** A path holds names of parts, and the places of children and list entries. */
function partAt(window: Group, path: string): DisplayNode | undefined {
  let node: DisplayNode | undefined = window;
  for (const step of path.split('.')) {
    if (!(node instanceof Group)) return undefined;
    const place = Number(step);
    if (Number.isNaN(place)) node = node.find(step);
    else node = node instanceof List ? node.cellAt(place) : node.childAt(place);
  }
  return node;
}

function around({ x, y }: Place, halfWidth: number, halfHeight: number, radius = CORNER): Hole {
  return { x: x - halfWidth, y: y - halfHeight, width: 2 * halfWidth, height: 2 * halfHeight, radius };
}
