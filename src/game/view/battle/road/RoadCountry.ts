/** The country through which the road leads: its ground, what moves beside it, and the sky over its far end. */

import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { COUNTRY, type RoadPlace } from '#data/const/road';
import type { Light } from '#data/tables/fuben/campaign';
import { assets, clock, FrameClip, Group, Image, Rect, stopTweens, tween } from '#engine';
import { type CountryName, type RoadsideThing, roadside } from './roadside.ts';

const { ACTION, IMAGE, ROAD, ROAD_AIR, ROADSIDE_CLIP } = ArtConst;

/** Points of the country that can be seen around the lead, with some room in which the next pictures load. */
const VIEW = { side: 375 + 160, above: 390 + 120, below: 812 + 120 };
/** Of the sky, on the screen: it hangs above the lead, and drifts a little as the party walks. */
const AIR = { width: 840, bottom: -136, height: 760, drift: 0.045 };
/** As large as the tallest screen. */
const HAZE = { width: 2 * VIEW.side, height: 2 * VIEW.below };
/** Milliseconds until the first clip, so that the ground and the people come before it. */
const FIRST_CLIP = 2000;
/** Milliseconds after which it appears without what is lost. */
const PATIENCE = 8000;
/** Milliseconds in which it takes the place of the painting that was seen until then. */
const DAWN = 400;
/** Milliseconds between two clips, so that they don't all come in one frame. */
const BETWEEN_CLIPS = 10;

export class RoadCountry extends Group {
  private readonly tiles: readonly Image[];
  /** On a bad line the party comes to places whose picture is still on its way. */
  private readonly bareGround = this.addChild(new Rect());
  private readonly tileLayer = this.addChild(new Group());
  private readonly clipLayer = this.addChild(new Group());
  private readonly air = this.addChild(new Image());
  private readonly haze = this.addChild(filled(new Rect(), { ...HAZE, fillAlpha: 0 }));
  private clips: FrameClip[] = [];
  private queue: RoadsideThing[] = [];
  private timer = 0;
  /** Since when the ground is on its way; nothing once it shows. */
  private since: number | null = null;

  constructor() {
    super();
    const { left, side, tileHeight, tileWidth, top } = COUNTRY;
    this.tiles = Array.from({ length: side * side }, (_, i) =>
      filled(new Image(), { x: left + (i % side) * tileWidth, y: top + Math.floor(i / side) * tileHeight }),
    );
    filled(this.bareGround, { x: left, y: top, width: side * tileWidth, height: side * tileHeight });
    this.on('removed', this.clear, this);
  }

  show(name: CountryName, isSimple: boolean): void {
    this.clear();
    this.alpha = 0;
    this.since = clock.now;
    this.air.source = ROAD_AIR + name + IMAGE;
    this.tiles.forEach((tile, i) => {
      tile.source = `${ROAD}${name}_${i + 1}${IMAGE}`;
    });
    const { ground, lush, plain } = roadside[name];
    this.bareGround.color = ground;
    this.queue = [...plain, ...(isSimple ? [] : lush)];
    this.timer = clock.after(FIRST_CLIP, () => this.loadNextClip());
  }

  /** Of the place that the party has come to: people keep their own colours. */
  set light([colour, haze, share]: Light) {
    const { air, bareGround, clipLayer, tileLayer } = this;
    for (const part of [bareGround, tileLayer, clipLayer, air]) part.display.tint = colour;
    filled(this.haze, { color: haze, fillAlpha: share });
  }

  /** Only tiles that the player may see soon are held in memory. */
  follow({ x, y }: RoadPlace): void {
    const { left, tileHeight, tileWidth, width } = { ...COUNTRY, width: COUNTRY.side * COUNTRY.tileWidth };
    for (const tile of this.tiles) {
      const isNear =
        tile.x < x + VIEW.side &&
        tile.x + tileWidth > x - VIEW.side &&
        tile.y < y + VIEW.below &&
        tile.y + tileHeight > y - VIEW.above;
      if (isNear && !tile.parent) this.tileLayer.addChild(tile);
      else if (!isNear && tile.parent) tile.removeFromParent();
    }
    const drift = (left + width / 2 - x) * AIR.drift;
    this.haze.x = x - HAZE.width / 2;
    this.haze.y = y - HAZE.height / 2;
    this.air.x = x + drift - AIR.width / 2;
    this.air.y = y + AIR.bottom - AIR.height;
    if (this.since !== null) this.appear(this.since);
  }

  /** Half of a road over another painting would look broken: it comes when all is there that can be seen of it. */
  private appear(since: number): void {
    const isWhole = [this.air, ...this.tileLayer.children].every(part =>
      assets.get((part as Image).source ?? ''),
    );
    if (!isWhole && clock.now - since <= PATIENCE) return;
    this.since = null;
    tween(this).to({ alpha: 1 }, DAWN);
  }

  /** One that cannot be had leaves its place empty. */
  private loadNextClip(): void {
    const thing = this.queue.shift();
    if (!thing) return;
    const { clip: name, place, scale = 1 } = thing;
    const clip = this.clipLayer.addChild(filled(new FrameClip(), { ...place, scaleX: scale, scaleY: scale }));
    this.clips.push(clip);
    Util.loadMovieClip(this, clip, ROADSIDE_CLIP + name, () => clip.play(ACTION.PLAY, -1));
    this.timer = clock.after(BETWEEN_CLIPS, () => this.loadNextClip());
  }

  private clear(): void {
    stopTweens(this);
    clock.cancel(this.timer);
    this.queue = [];
    for (const clip of this.clips) Util.removeMovieClip(clip);
    this.clips = [];
  }
}
