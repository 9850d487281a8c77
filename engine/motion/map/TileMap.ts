/** A map made of tiles, with things that stand on it, from a TMX document. */
import type { Size } from '../../display/DisplayNode.ts';
import { Group } from '../../display/Group.ts';
import { ObjectLayer } from './ObjectLayer.ts';
import { TileLayer } from './TileLayer.ts';
import { Tileset } from './Tileset.ts';
import { readTmx } from './tmx.ts';

/** Tells `loaded` when all its pictures are there; those that fail are left out. */
export class TileMap extends Group {
  /** In tiles. */
  readonly columns: number;
  readonly rows: number;
  readonly tileWidth: number;
  readonly tileHeight: number;
  readonly tileLayers: readonly TileLayer[];
  readonly objectLayers: readonly ObjectLayer[];

  private readonly tileset: Tileset;

  /** `view` is the size of the area whose tiles are drawn, from the top left corner until `showArea` moves it. */
  constructor(document: string, address: string, view: Size) {
    super();
    const data = readTmx(document);
    this.columns = data.columns;
    this.rows = data.rows;
    this.tileWidth = data.tileWidth;
    this.tileHeight = data.tileHeight;
    this.width = data.columns * data.tileWidth;
    this.height = data.rows * data.tileHeight;
    this.tileset = new Tileset(data.tilesets, address);
    for (const layer of data.layers) {
      const node = 'cells' in layer ? new TileLayer(data, layer, this.tileset) : new ObjectLayer(layer);
      node.name = layer.name;
      node.visible = layer.visible;
      node.alpha = layer.alpha;
      node.x = layer.x;
      node.y = layer.y;
      this.addChild(node);
    }
    this.tileLayers = this.children.filter(node => node instanceof TileLayer);
    this.objectLayers = this.children.filter(node => node instanceof ObjectLayer);
    this.showArea(0, 0, view.width, view.height);
    this.kit.add('added', this.borrow, this);
    this.kit.add('removed', this.giveBack, this);
  }

  /** Draws the tiles of this rectangle of the map and leaves out all others. */
  showArea(x: number, y: number, width: number, height: number): void {
    for (const layer of this.tileLayers) layer.showArea(x, y, width, height);
  }

  private borrow(): void {
    this.tileset.borrow(() => {
      this.dress();
      this.emit('loaded');
    });
  }

  private giveBack(): void {
    this.tileset.return();
    this.dress();
  }

  private dress(): void {
    for (const layer of this.tileLayers) layer.drawTiles();
    for (const layer of this.objectLayers) for (const object of layer.objects) object.dress(this.tileset);
  }
}
