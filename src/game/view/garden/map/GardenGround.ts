/** Where figures can walk on a map of the garden: not on blocked cells, and not through what stands there. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { GardenConst } from '#data/const/GardenConst';
import type { MapObject, ObjectLayer, TileMap } from '#engine';
import { type Point, within } from '#game/view/common/map/steps';

/** Points that figures keep from the edges of the map. */
const EDGE = 50;
/** Below a gate that a figure may not touch either. */
const GATE_FOOT = 20;

const { BLOCKED, EVENTS } = GardenConst.LAYER;

export class GardenGround {
  readonly map: TileMap;
  readonly eventLayer: ObjectLayer | undefined;

  private readonly objectsByCell = new Map<number, MapObject[]>();

  constructor(map: TileMap) {
    this.map = map;
    this.eventLayer = map.objectLayers.find(({ name }) => name === EVENTS);
    for (const layer of map.tileLayers) if (layer.name === BLOCKED) layer.visible = false;
    for (const object of this.events) {
      const cell = this.cellOfObject(object);
      this.objectsByCell.set(cell, [...(this.objectsByCell.get(cell) ?? []), object]);
    }
  }

  /** What stands there with an event of its own. */
  get events(): MapObject[] {
    return (this.eventLayer?.objects ?? []).filter(({ type }) => type !== '');
  }

  /** Where a step leads: along a wall if the way itself is blocked, or nowhere. */
  stepFrom({ x, y }: Point, step: Point): Point | null {
    let next = { x: x + step.x, y: y + step.y };
    if (this.isBlocked(next)) {
      const down = { x, y: y + step.y };
      const across = { x: x + step.x, y };
      if (step.y !== 0 && !this.isBlocked(down)) next = down;
      else if (step.x !== 0 && !this.isBlocked(across)) next = across;
      else return null;
    }
    if (this.hitsObject(next)) return null;
    return {
      x: within(next.x, EDGE, this.map.width - EDGE),
      y: within(next.y, EDGE, this.map.height - EDGE),
    };
  }

  canStandAt(place: Point): boolean {
    return !this.isBlocked(place) && !this.hitsObject(place);
  }

  /** It is gone, and no longer in the way. */
  remove(object: MapObject): void {
    const cell = this.cellOfObject(object);
    this.objectsByCell.set(
      cell,
      (this.objectsByCell.get(cell) ?? []).filter(other => other !== object),
    );
    object.removeFromParent();
  }

  private isBlocked({ x, y }: Point): boolean {
    const { tileHeight, tileLayers, tileWidth } = this.map;
    const [column, row] = [Math.floor(x / tileWidth), Math.floor(y / tileHeight)];
    return tileLayers.some(layer => layer.name === BLOCKED && layer.tileAt(column, row) !== 0);
  }

  private hitsObject(place: Point): boolean {
    const { columns } = this.map;
    const cell = this.cellOf(place);
    return [-1, 0, 1].some(down =>
      [-1, 0, 1].some(side =>
        this.objectsByCell.get(cell + down * columns + side)?.some(object => this.isInWay(object, place)),
      ),
    );
  }

  private isInWay(object: MapObject, place: Point): boolean {
    const row = ConfigUtil.getRow('GARDEN_EVENT_FIG', object.type);
    if (!row?.blocks || !object.visible || !object.parent) return false;
    const isGate = row.kind === GardenConst.CELL_KIND.OPEN_FOG;
    if (isGate && this.cellOfObject(object) === this.cellOf(place)) return true;
    // Large things are in the way only with their foot.
    const { tileHeight, tileWidth } = this.map;
    const half = Math.min(object.width, tileWidth) / 2;
    const middle = object.x + object.width / 2;
    const top = object.y - Math.min(object.height, tileHeight);
    const bottom = object.y + (isGate ? GATE_FOOT : 0);
    return Math.abs(place.x - middle) < half && place.y > top && place.y < bottom;
  }

  private cellOf({ x, y }: Point): number {
    const { columns, tileHeight, tileWidth } = this.map;
    return Math.floor(y / tileHeight) * columns + Math.floor(x / tileWidth);
  }

  private cellOfObject({ width, x, y }: MapObject): number {
    return this.cellOf({ x: x + width / 2, y });
  }
}
