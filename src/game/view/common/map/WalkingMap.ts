/**
 * A map on which the player walks where he taps, and the camera follows. It lives on a group that is as large as the
 * map and holds its ground and the units (the skin piece `MapLayer`).
 */
import { clock, type NodeEvent, type Touch } from '#engine';
import { MapCamera } from './MapCamera.ts';
import { type MapLayer, type Point, sortByDepth, stepTowards, type Walker, within } from './steps.ts';
import { TapMarker } from './TapMarker.ts';

/** Points a ms. */
const SPEED = 0.15;

/** Points from a unit's corner to where it stands. */
export const FOOT = { x: 100, y: 160 } as const;

/** Higher up figures would cover the bars of the screen. */
const TOP = 200;

/** From a unit's corner: he turns to what lies further right. */
const AHEAD = 90;

/** So close to the target the walk is over, in points. */
const NEAR = 5;

export class WalkingMap<Own extends Walker = Walker> {
  readonly camera: MapCamera;
  own: Own | null = null;

  private readonly layer: MapLayer;
  private readonly marker: TapMarker;
  private target: Point | null = null;
  private onArrival: (() => void) | undefined;
  private lastStep = 0;

  constructor(layer: MapLayer) {
    this.layer = layer;
    this.camera = new MapCamera(layer);
    this.marker = new TapMarker(layer);
    layer.on('tap', this.onTap, this);
    layer.on('frame', this.onFrame, this);
  }

  /** Puts the player's own figure on the map. */
  enter(own: Own, x: number, y: number): void {
    this.own = own;
    this.target = null;
    if (own.parent !== this.layer.unitGrp) this.layer.unitGrp.addChild(own);
    own.x = x;
    own.y = y;
    this.follow();
  }

  /** To a point of the map, or as close to it as figures may go. A new way replaces the old one and its arrival. */
  walkTo(x: number, y: number, onArrival?: () => void): void {
    const { own, layer } = this;
    if (!own) return;
    const target = {
      x: within(x - FOOT.x, 0, layer.width),
      y: within(y - FOOT.y, TOP, layer.height),
    };
    this.target = target;
    this.onArrival = onArrival;
    this.lastStep = clock.now;
    own.setFacing(x > own.x + AHEAD ? 1 : -1);
  }

  /** Where he stands, for a unit that was tapped and the like. */
  stop(): void {
    if (!this.target) return;
    this.target = null;
    this.own?.stopAnimation();
  }

  get isWalking(): boolean {
    return this.target !== null;
  }

  follow(): void {
    if (this.own) this.camera.lookAt(this.own.x + FOOT.x, this.own.y);
  }

  /** Taps that are meant for a unit do not get here: the unit stops them. */
  private onTap({ data }: NodeEvent<Touch>): void {
    if (!this.own) return;
    const { x, y } = this.layer.fromStage(data.stageX, data.stageY);
    this.marker.show(x, y);
    this.walkTo(x, y);
  }

  private onFrame(): void {
    sortByDepth(this.layer.unitGrp);
    const { own, target } = this;
    if (!own || !target) return;
    stepTowards(own, target, SPEED * (clock.now - this.lastStep));
    this.lastStep = clock.now;
    this.follow();
    if (Math.abs(own.x - target.x) > NEAR || Math.abs(own.y - target.y) > NEAR) return;
    this.stop();
    this.onArrival?.();
  }
}
