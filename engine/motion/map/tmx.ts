/** Reads tile maps from TMX documents: orthogonal ones, with their tilesets inside. */
import { decompressSync } from 'fflate';
import { DOMAdapter } from 'pixi.js';

/** Pictures by address as the document gives them, relative to its own. */
export interface TilesetData {
  /** Number of the set's first tile in the map. */
  readonly firstTile: number;
  readonly tileWidth: number;
  readonly tileHeight: number;
  /** One picture with all tiles in rows of `columns`. */
  readonly sheet?: { source: string; columns: number; spacing: number; margin: number };
  /** Or a picture for each tile, by its number in the set. */
  readonly pictures: ReadonlyMap<number, string>;
}

interface LayerData {
  readonly name: string;
  readonly visible: boolean;
  readonly alpha: number;
  readonly x: number;
  readonly y: number;
}

export interface TileLayerData extends LayerData {
  /** Row after row: 0 for an empty cell, else the number of a tile with its flip bits. */
  readonly cells: Uint32Array;
}

export interface MapObjectData {
  readonly id: number;
  readonly name: string;
  readonly type: string;
  /** Of an object with a tile, `y` is its lower edge. */
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly rotation: number;
  readonly visible: boolean;
  /** Number and flip bits of the tile that it shows; 0 for none. */
  readonly tile: number;
}

export interface ObjectLayerData extends LayerData {
  readonly objects: readonly MapObjectData[];
}

export interface TileMapData {
  /** In tiles. */
  readonly columns: number;
  readonly rows: number;
  readonly tileWidth: number;
  readonly tileHeight: number;
  readonly tilesets: readonly TilesetData[];
  /** From back to front. */
  readonly layers: readonly (TileLayerData | ObjectLayerData)[];
}

export function readTmx(text: string): TileMapData {
  const document = DOMAdapter.get().parseXML(text);
  const map = document.documentElement;
  // Browsers put what they could not read into the document.
  const broken = document.getElementsByTagName('parsererror').length > 0;
  if (broken || map?.tagName !== 'map') throw new Error('This is no TMX document');
  const orientation = map.getAttribute('orientation');
  if (orientation && orientation !== 'orthogonal')
    throw new Error(`Maps of the kind "${orientation}" are not supported`);
  return {
    columns: number(map, 'width'),
    rows: number(map, 'height'),
    tileWidth: number(map, 'tilewidth'),
    tileHeight: number(map, 'tileheight'),
    tilesets: children(map, 'tileset').map(readTileset),
    layers: children(map, 'layer', 'objectgroup').map(layer =>
      layer.tagName === 'layer'
        ? { ...layerData(layer), cells: readCells(layer) }
        : { ...layerData(layer), objects: children(layer, 'object').map(readObject) },
    ),
  };
}

function readTileset(set: Element): TilesetData {
  if (set.getAttribute('source')) throw new Error('Tilesets must stand in the map document, not beside it');
  const [image] = children(set, 'image');
  const pictures = children(set, 'tile').flatMap((tile): [number, string][] =>
    children(tile, 'image').map(picture => [number(tile, 'id'), picture.getAttribute('source') ?? '']),
  );
  return {
    firstTile: number(set, 'firstgid'),
    tileWidth: number(set, 'tilewidth'),
    tileHeight: number(set, 'tileheight'),
    sheet: image && {
      source: image.getAttribute('source') ?? '',
      columns: number(set, 'columns'),
      spacing: number(set, 'spacing'),
      margin: number(set, 'margin'),
    },
    pictures: new Map(pictures),
  };
}

function layerData(layer: Element): LayerData {
  return {
    name: layer.getAttribute('name') ?? '',
    visible: number(layer, 'visible', 1) !== 0,
    alpha: number(layer, 'opacity', 1),
    x: number(layer, 'offsetx'),
    y: number(layer, 'offsety'),
  };
}

function readObject(object: Element): MapObjectData {
  return {
    id: number(object, 'id'),
    name: object.getAttribute('name') ?? '',
    type: object.getAttribute('type') || object.getAttribute('class') || '',
    x: number(object, 'x'),
    y: number(object, 'y'),
    width: number(object, 'width'),
    height: number(object, 'height'),
    rotation: number(object, 'rotation'),
    visible: number(object, 'visible', 1) !== 0,
    tile: number(object, 'gid'),
  };
}

function readCells(layer: Element): Uint32Array {
  const [data] = children(layer, 'data');
  const encoding = data?.getAttribute('encoding');
  const text = data?.textContent?.trim() ?? '';
  if (encoding === 'csv') return Uint32Array.from(text.split(','), Number);
  if (encoding !== 'base64') throw new Error('Tiles must be stored as CSV or Base64');
  const packed = Uint8Array.from(atob(text), char => char.charCodeAt(0));
  const compression = data?.getAttribute('compression');
  if (compression === 'zstd') throw new Error('Tiles compressed with zstd are not supported');
  const bytes = compression ? decompressSync(packed) : packed;
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  return Uint32Array.from({ length: bytes.length / 4 }, (_, i) => view.getUint32(i * 4, true));
}

function children(parent: Element, ...tags: string[]): Element[] {
  return Array.from(parent.childNodes).filter(
    (node): node is Element => node.nodeType === 1 && tags.includes((node as Element).tagName),
  );
}

function number(element: Element, name: string, missing = 0): number {
  return element.hasAttribute(name) ? Number(element.getAttribute(name)) : missing;
}
