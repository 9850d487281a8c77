/** Invisible areas of the screen that keep touches from what lies below them. */
import { type Group, Rect } from '#engine';
import { UIUtil } from '../utils/UIUtil.ts';

/** A tap on a mask clicks and runs it. */
export type MaskHandler = () => void;

export class TouchMask {
  private readonly areas: readonly Rect[];
  private handler: MaskHandler | null = null;

  /** Each area is as wide as the screen; constraints and a height say which part it covers. */
  constructor(...places: readonly Partial<Rect>[]) {
    this.areas = places.map(place =>
      Object.assign(new Rect(), { name: 'touch mask', alpha: 0, left: 0, right: 0 }, place),
    );
    for (const area of this.areas) UIUtil.onTap(area, () => this.handler?.());
  }

  get isShown(): boolean {
    return this.areas.some(({ stage, visible }) => stage && visible);
  }

  /** The handler is that of the latest call. A layer that was emptied meanwhile gets the areas again. */
  set(layer: Group | undefined, show: boolean, handler: MaskHandler | null): void {
    this.handler = handler;
    for (const area of this.areas) {
      if (area.parent !== layer) layer?.addChild(area);
      area.visible = show;
    }
  }
}
