/** Leads the player's figure over a map of the garden by the joystick, and the map after the figure. */

import { heroes } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { GardenConst } from '#data/const/GardenConst';
import type { Group, Image, NodeEvent, Touch } from '#engine';
import { MapCamera } from '#game/view/common/map/MapCamera';
import type { Point } from '#game/view/common/map/steps';
import { CommonTouch } from '#game/view/garden/map/CommonTouch';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import type { GardenGround } from './GardenGround.ts';
import { DRAWN } from './loadGardenMap.ts';

/** Points a frame. */
const STEP = 3;
/** Where the joystick rests, as shares of the screen. */
const REST = { x: 0.5, y: 0.7, alpha: 0.55 };
/** From the figure's feet to its middle, around which the arrow turns. */
const WAIST = 50;
const { FIGURE_SCALE } = GardenConst;

interface Parts {
  /** Takes the touches, and holds the map. */
  readonly mapGrp: Group;
  readonly arrowImg: Image;
}

/**
 * Touches only set the joystick and the arrow; the walking itself happens in update, once a frame.
 * Each step is put to the ground, then the map follows, and only then is the owner told through
 * onStep.
 */
export class GardenWalk {
  readonly figure = new HeroAnim();
  ground: GardenGround | null = null;
  /** Off while the figure appears. */
  canWalk = true;

  private readonly parts: Parts;
  private readonly onStep: () => void;
  private readonly joystick = new CommonTouch();
  /** The map's place when its tiles were last drawn. */
  private drawnAt: Point = { x: 0, y: 0 };

  constructor(parts: Parts & Group, onStep: () => void) {
    this.parts = parts;
    this.onStep = onStep;
    // Otherwise the figure would catch touches meant for the things beneath it.
    this.figure.touchable = this.figure.childrenTouchable = false;
    const { mapGrp } = parts;
    mapGrp.on('touchBegin', this.onTouchBegin, this);
    mapGrp.on('touchMove', this.onTouchMove, this);
    for (const type of ['touchEnd', 'touchCancel', 'releaseOutside'] as const)
      mapGrp.on(type, this.onTouchEnd, this);
  }

  /** Over the map, once the screen has its size. */
  showJoystick(parent: Group): void {
    this.joystick.alpha = REST.alpha;
    this.joystick.init(parent, REST.x * UIUtil.stageWidth, REST.y * UIUtil.stageHeight);
    // Directly over the map, and under whatever the parent holds above it.
    parent.setIndex(this.joystick, parent.indexOf(this.parts.mapGrp) + 1);
  }

  /** Puts the figure on a new map. */
  enter(ground: GardenGround, { x, y }: Point): void {
    this.ground = ground;
    this.drawnAt = { x: 0, y: 0 };
    // The event layer holds the things too, so the figure's coordinates can be compared with
    // theirs as they are.
    ground.eventLayer?.addChild(this.figure);
    this.figure.playFigure(heroes().faceModelId);
    this.face(1);
    this.figure.x = x;
    this.figure.y = y;
    // Comes last, since the camera and the arrow go by the figure's new place.
    this.follow();
  }

  /**
   * Without a ground, update and follow do nothing.
   */
  leave(): void {
    this.ground = null;
    this.figure.removeFromParent();
  }

  release(): void {
    this.leave();
    this.figure.release();
    this.joystick.destroy();
  }

  face(side: 1 | -1): void {
    this.figure.scaleX = side * FIGURE_SCALE;
    this.figure.scaleY = FIGURE_SCALE;
  }

  /** Every frame. */
  update(): void {
    const { canWalk, figure, ground } = this;
    const { x, y } = this.joystick.getVector();
    const length = Math.hypot(x, y);
    // A length of 0 must stop here, as the next line divides by it.
    if (!ground || !canWalk || length === 0) return;
    // The pace is the same however far the stick is pushed: a vector of (3, 4) has length 5 and
    // gives a step of (1.8, 2.4), which is 3 points long.
    const step = { x: (STEP * x) / length, y: (STEP * y) / length };
    const place = ground.stepFrom(figure, step);
    if (!place) return;
    // Goes by the direction asked for, not by the place reached, so a figure sliding along a wall
    // still faces where it is led. Straight up or down counts as right.
    this.face(step.x >= 0 ? 1 : -1);
    figure.x = place.x;
    figure.y = place.y;
    this.follow();
    this.onStep();
  }

  private follow(): void {
    const { drawnAt, figure, ground } = this;
    if (!ground) return;
    const { map } = ground;
    new MapCamera(map).lookAt(figure.x, figure.y);
    const { arrowImg } = this.parts;
    // The arrow lies outside the map, so the map's own offset is added.
    arrowImg.x = map.x + figure.x;
    arrowImg.y = map.y + figure.y - WAIST;
    // How far the drawn area reaches beyond the screen on each side: a stage 640 wide leaves (1024
    // - 640) / 2 = 192.
    const spare = {
      x: (DRAWN.width - UIUtil.stageWidth) / 2,
      y: (DRAWN.height - UIUtil.stageHeight) / 2,
    };
    // Tiles are drawn again only once the map has moved by that margin in either direction, not on
    // each step.
    if (Math.abs(map.x - drawnAt.x) < spare.x && Math.abs(map.y - drawnAt.y) < spare.y) return;
    this.drawnAt = { x: map.x, y: map.y };
    // The map's x is negative once scrolled. At -500 with a margin of 192, drawing starts at 308
    // and ends at 1332, around the visible 500 to 1140. Near the left or upper edge it starts at
    // 0.
    map.showArea(Math.max(0, -map.x - spare.x), Math.max(0, -map.y - spare.y), DRAWN.width, DRAWN.height);
  }

  // ---- the finger

  private onTouchBegin({ data }: NodeEvent<Touch>): void {
    const { x, y } = this.parts.mapGrp.fromStage(data.stageX, data.stageY);
    this.joystick.moveTo(x, y);
    this.joystick.alpha = 1;
  }

  private onTouchMove({ data }: NodeEvent<Touch>): void {
    const { x, y } = this.parts.mapGrp.fromStage(data.stageX, data.stageY);
    this.joystick.onMove(x, y);
    const way = this.joystick.getVector();
    const { arrowImg } = this.parts;
    // Stage y grows downwards, hence the minus: up (0, -1) gives 0 degrees, right (1, 0) gives 90.
    arrowImg.rotation = (Math.atan2(way.x, -way.y) * 180) / Math.PI;
    arrowImg.visible = this.ground !== null;
    if (this.canWalk) this.figure.playMove();
  }

  private onTouchEnd(): void {
    this.joystick.reset();
    this.joystick.alpha = REST.alpha;
    this.parts.arrowImg.visible = false;
    this.figure.playIdle();
  }
}
