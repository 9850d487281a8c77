/** What stands on a map of the garden and is not done yet, with the signs over all that is on the screen. */

import { garden } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { GardenConst } from '#data/const/GardenConst';
import type { RowOf } from '#data/tables/Tables';
import type { MapObject } from '#engine';
import type { Point } from '#game/view/common/map/steps';
import type { GardenGround } from './GardenGround.ts';
import { GardenObjInfoItem } from './GardenObjInfoItem.ts';

export interface Place {
  readonly object: MapObject;
  readonly cfg: RowOf<'GARDEN_EVENT_FIG'>;
}

/** So far from a thing's foot a figure can reach it. */
const REACH = { side: 250, above: 300, below: 200 };
const isNear = (figure: Point, { width, x, y }: MapObject): boolean =>
  Math.abs(figure.x - x - width / 2) < REACH.side && figure.y > y - REACH.above && figure.y < y + REACH.below;

const isOnScreen = (figure: Point, { x, y }: MapObject): boolean =>
  Math.abs(figure.x - x) < UIUtil.stageWidth && Math.abs(figure.y - y) < UIUtil.stageHeight;

export class GardenThings {
  private ground: GardenGround | null = null;
  /** By their event. */
  private readonly places = new Map<number, Place>();
  private readonly signs = new Map<number, GardenObjInfoItem>();
  /** Signs of things that are far away serve for the next ones. */
  private readonly spareSigns: GardenObjInfoItem[] = [];

  enter(ground: GardenGround): void {
    this.ground = ground;
    for (const object of ground.events) {
      const cfg = ConfigUtil.getRow('GARDEN_EVENT_FIG', object.type);
      if (cfg) this.places.set(Number(object.type), { object, cfg });
    }
  }

  leave(): void {
    for (const id of [...this.signs.keys()]) this.putAside(id);
    this.places.clear();
    this.ground = null;
  }

  placeOf(event: number): Place | undefined {
    return this.places.get(event);
  }

  signOf(event: number): GardenObjInfoItem | undefined {
    return this.signs.get(event);
  }

  /** As seen from where the player stands. */
  lookAround(figure: Point): void {
    for (const [id, { cfg, object }] of this.places) {
      if (!isOnScreen(figure, object) || !garden().isEventShown(id) || garden().isEventDone(id)) {
        this.putAside(id);
        continue;
      }
      const thing = { id, cfg, data: garden().eventRecord(id) };
      let sign = this.signs.get(id);
      if (!sign) {
        sign = this.spareSigns.pop() ?? new GardenObjInfoItem();
        sign.init(object, thing);
        this.signs.set(id, sign);
      }
      sign.update(thing, isNear(figure, object));
    }
  }

  removeDone(): void {
    for (const [id, { cfg, object }] of [...this.places]) {
      if (!garden().isEventDone(id)) continue;
      this.putAside(id);
      this.places.delete(id);
      // One can still fish there.
      if (cfg.kind !== GardenConst.CELL_KIND.FISHING) this.ground?.remove(object);
    }
  }

  private putAside(id: number): void {
    const sign = this.signs.get(id);
    if (!sign) return;
    this.signs.delete(id);
    sign.release();
    this.spareSigns.push(sign);
  }
}
