/** A layer of things that stand on a map; figures may walk between them. */
import { Group } from '../../display/Group.ts';
import { MapObject } from './MapObject.ts';
import type { ObjectLayerData } from './tmx.ts';

export class ObjectLayer extends Group {
  readonly objects: readonly MapObject[];
  /** What stands further down the map (a larger `y`) covers what stands behind it. */
  depthSorted = false;

  constructor(data: ObjectLayerData) {
    super();
    this.touchable = false;
    this.objects = data.objects.map(object => this.addChild(new MapObject(object)));
    this.kit.add('frame', this.sortByDepth, this);
  }

  private sortByDepth(): void {
    if (!this.depthSorted) return;
    const sorted = [...this.children].sort((a, b) => a.placedY - b.placedY);
    for (const [index, child] of sorted.entries()) {
      if (this.childAt(index) !== child) this.setIndex(child, index);
    }
  }
}
