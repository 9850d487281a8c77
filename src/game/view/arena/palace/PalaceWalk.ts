/**
 * How the player walks through the palace: his figure and the ground move at the same time, so that he gets to the middle
 * of the screen, or stands beside it where the ground ends.
 */
import { UIUtil } from '#core/utils/UIUtil';
import { type NodeEvent, stopTweens, type Touch, tween } from '#engine';
import { type MapLayer, type Point, sortByDepth, type Walker, within } from '#game/view/common/map/steps';
import { TapMarker } from '#game/view/common/map/TapMarker';
import { FOOT } from '#game/view/common/map/WalkingMap';
import { PALACE_GROUND } from '#rules/palaceFloors';

/** Milliseconds for each point. */
export const PACE = 5;

/** The ground's place on the screen when somebody is in the middle, or as close to it as its edges allow. */
const cornerFor = (place: number, screen: number, ground: number): number =>
  within(screen / 2 - place, screen - ground, 0);

/** How far the ground moves on one axis, and how far the figure does on the screen. */
function share({
  corner,
  from,
  ground,
  screen,
  to,
}: Record<'from' | 'to' | 'corner' | 'screen' | 'ground', number>) {
  const way = to - from;
  const toMiddle = screen / 2 - (from + corner);
  const isInMiddle = to > screen / 2 && to < ground - screen / 2;
  // A short way towards the middle needs no other ground.
  const staysOnGround = isInMiddle && way * toMiddle > 0 && Math.abs(way) < Math.abs(toMiddle);
  const next = staysOnGround ? corner : cornerFor(to, screen, ground);
  return { corner: next, ofGround: corner - next, ofFigure: way - (corner - next) };
}

export class PalaceWalk {
  /** Where the player is going, or stands. */
  target: Point | null = null;
  isWalking = false;
  /** What happens in place of a walk, for those who cannot move. */
  hindrance: (() => void) | null = null;

  private readonly layer: MapLayer;
  private readonly marker: TapMarker;
  private own: Walker | null = null;

  constructor(layer: MapLayer) {
    this.layer = layer;
    this.marker = new TapMarker(layer);
    layer.on('tap', this.onTap, this);
    layer.on('frame', () => sortByDepth(layer.unitGrp));
  }

  /** Puts the player's figure where he stands, at once. */
  enter(own: Walker, { x, y }: Point): void {
    this.stop();
    this.own = own;
    if (own.parent !== this.layer.unitGrp) this.layer.unitGrp.addChild(own);
    own.x = x - FOOT.x;
    own.y = y - FOOT.y;
    this.layer.x = cornerFor(x, UIUtil.stageWidth, this.layer.width);
    this.layer.y = cornerFor(y, UIUtil.stageHeight, this.layer.height);
  }

  /** A new way begins where the last one was left, and replaces its arrival. */
  walkTo(x: number, y: number, onArrival?: () => void): void {
    const { layer, own } = this;
    if (!own) return;
    if (this.hindrance) {
      this.hindrance();
      return;
    }
    this.stop();
    const target = {
      x: within(x, PALACE_GROUND.left, PALACE_GROUND.right),
      y: within(y, PALACE_GROUND.top, PALACE_GROUND.bottom),
    };
    this.target = target;
    this.isWalking = true;
    this.marker.show(target.x, target.y);
    const across = share({
      from: own.x + FOOT.x,
      to: target.x,
      corner: layer.x,
      screen: UIUtil.stageWidth,
      ground: layer.width,
    });
    const down = share({
      from: own.y + FOOT.y,
      to: target.y,
      corner: layer.y,
      screen: UIUtil.stageHeight,
      ground: layer.height,
    });
    const time =
      PACE * (Math.hypot(across.ofGround, down.ofGround) + Math.hypot(across.ofFigure, down.ofFigure));
    own.setFacing(target.x > own.x + FOOT.x ? 1 : -1);
    tween(own).to({ x: target.x - FOOT.x, y: target.y - FOOT.y }, time);
    tween(layer)
      .to({ x: across.corner, y: down.corner }, time)
      .call(() => {
        this.stop();
        onArrival?.();
      });
  }

  stop(): void {
    if (!this.own) return;
    stopTweens(this.own);
    stopTweens(this.layer);
    if (this.isWalking) this.own.stopAnimation();
    this.isWalking = false;
  }

  /** Taps that are meant for a figure do not get here: the figure stops them. */
  private onTap({ data }: NodeEvent<Touch>): void {
    const { x, y } = this.layer.fromStage(data.stageX, data.stageY);
    this.walkTo(x, y);
  }
}
