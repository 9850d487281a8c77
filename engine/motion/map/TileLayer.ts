/** One layer of tiles; it draws those of an area only. */
import { Container, Sprite } from 'pixi.js';
import { DisplayNode } from '../../display/DisplayNode.ts';
import { flip, type Tileset } from './Tileset.ts';
import type { TileLayerData, TileMapData } from './tmx.ts';

export class TileLayer extends DisplayNode {
  private readonly map: TileMapData;
  private readonly cells: Uint32Array;
  private readonly tileset: Tileset;
  private area = { x: 0, y: 0, width: 0, height: 0 };

  constructor(map: TileMapData, data: TileLayerData, tileset: Tileset) {
    // Moving the map then moves one drawing and not every tile.
    super(new Container({ isRenderGroup: true }));
    this.map = map;
    this.cells = data.cells;
    this.tileset = tileset;
    this.touchable = false;
  }

  /** Number of the tile in a cell, with its flip bits; 0 for an empty cell and outside the map. */
  tileAt(column: number, row: number): number {
    const inside = column >= 0 && column < this.map.columns;
    return inside ? (this.cells[row * this.map.columns + column] ?? 0) : 0;
  }

  /** Draws the tiles that this rectangle of the map touches. */
  showArea(x: number, y: number, width: number, height: number): void {
    this.area = { x, y, width, height };
    this.drawTiles();
  }

  /** Engine: again, with other pictures. */
  drawTiles(): void {
    const { columns, rows, tileWidth, tileHeight } = this.map;
    const { x, y, width, height } = this.area;
    const lastColumn = Math.min(columns, Math.ceil((x + width) / tileWidth));
    const lastRow = Math.min(rows, Math.ceil((y + height) / tileHeight));
    for (const sprite of this.display.removeChildren()) sprite.destroy();
    for (let row = Math.max(0, Math.floor(y / tileHeight)); row < lastRow; row++) {
      for (let column = Math.max(0, Math.floor(x / tileWidth)); column < lastColumn; column++) {
        const tile = this.tileAt(column, row);
        const texture = this.tileset.texture(tile);
        if (!texture) continue;
        const matrix = flip(tile);
        // Tiles larger than the cell stand on its lower left corner.
        matrix.translate(column * tileWidth + texture.width / 2, (row + 1) * tileHeight - texture.height / 2);
        const sprite = new Sprite({ texture, anchor: 0.5 });
        sprite.setFromMatrix(matrix);
        this.display.addChild(sprite);
      }
    }
    this.redraw();
  }
}
