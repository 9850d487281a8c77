/** Moves a map that is larger than the screen under it, never past its edges. */
import { UIUtil } from '#core/utils/UIUtil';
import type { Group } from '#engine';
import { within } from './steps.ts';

/** Smaller maps stand in the middle. */
const placeOf = (place: number, screen: number, map: number): number =>
  map <= screen ? (screen - map) / 2 : within(place, screen - map, 0);

export class MapCamera {
  private readonly layer: Group;

  constructor(layer: Group) {
    this.layer = layer;
  }

  /** Brings a point of the map to the middle of the screen, or as close to it as the edges allow. */
  lookAt(x: number, y: number): void {
    this.moveTo(UIUtil.stageWidth / 2 - x, UIUtil.stageHeight / 2 - y);
  }

  /** Of the map's corner on the screen. */
  moveTo(x: number, y: number): void {
    this.layer.x = placeOf(x, UIUtil.stageWidth, this.layer.width);
    this.layer.y = placeOf(y, UIUtil.stageHeight, this.layer.height);
  }
}
