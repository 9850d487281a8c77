/** A thing that stands on a map. What is added to it stands on the same place. */
import { Sprite, Texture } from 'pixi.js';
import { DisplayNode } from '../../display/DisplayNode.ts';
import { Group } from '../../display/Group.ts';
import { flip, isMirrored, type Tileset } from './Tileset.ts';
import type { MapObjectData } from './tmx.ts';

/** `x`, `y` is its lower left corner; `width` and `height` reach up and to the right from there. */
export class MapObject extends Group {
  readonly id: number;
  readonly type: string;
  /** Its own picture looks the other way. */
  readonly mirrored: boolean;
  /** Can be hidden while something else stands in for it. */
  readonly picture: DisplayNode;

  private readonly data: MapObjectData;
  private readonly sprite = new Sprite({ anchor: 0.5 });

  constructor(data: MapObjectData) {
    super();
    this.data = data;
    this.id = data.id;
    this.name = data.name;
    this.type = data.type;
    this.mirrored = isMirrored(data.tile);
    this.x = data.x;
    this.y = data.y;
    this.width = data.width;
    this.height = data.height;
    this.rotation = data.rotation;
    this.visible = data.visible;
    this.touchable = false;
    this.picture = this.addChild(new DisplayNode());
    this.picture.display.addChild(this.sprite);
  }

  /** Engine: the pictures have come, or must not be drawn any more. */
  dress(tileset: Tileset): void {
    const { tile, width, height } = this.data;
    const texture = tileset.texture(tile) ?? Texture.EMPTY;
    this.sprite.texture = texture;
    const matrix = flip(tile).scale(width / texture.width, height / texture.height);
    this.sprite.setFromMatrix(matrix.translate(width / 2, -height / 2));
    this.redraw();
  }
}
