/*
 * Gives small TMX documents to TileMap and checks what it reads, refuses, draws and sorts. A
 * single template takes the ground layer's data, so the same twelve cells can arrive as CSV,
 * Base64 or zlib. Tests on reading only build a map and question its layers. Tests on drawing go
 * through `show`, which puts the map on a stage and waits for `loaded`, because the pictures
 * arrive asynchronously. They then look at the sprites below the layers.
 */
import { createCanvas } from '@napi-rs/canvas';
import { DOMParser } from '@xmldom/xmldom';
import { zlibSync } from 'fflate';
import { DOMAdapter, type Sprite } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock, DisplayNode, Stage, TileMap } from '#engine';
import { files, serveFiles } from '#tests/bench/files';

/** A map of 4 x 3 tiles of 32 points; its sheet has two rows of two tiles, 2 pixels apart. */
const tmx = (ground: string) => `<?xml version="1.0" encoding="UTF-8"?>
<map orientation="orthogonal" width="4" height="3" tilewidth="32" tileheight="32">
 <tileset firstgid="1" name="ground" tilewidth="32" tileheight="32" spacing="2" columns="2" tilecount="4">
  <image source="ground.png" width="66" height="66"/>
 </tileset>
 <tileset firstgid="5" name="things" tilewidth="60" tileheight="80" columns="0" tilecount="1">
  <tile id="3"><image source="tree.png" width="60" height="80"/></tile>
 </tileset>
 <layer name="ground" width="4" height="3">${ground}</layer>
 <layer name="blocked" width="4" height="3" visible="0"><data encoding="csv">0,0,0,0,
0,1,0,0,
0,0,0,0</data></layer>
 <objectgroup name="events">
  <object id="7" type="101" gid="2147483656" x="40" y="90" width="30" height="40"/>
  <object id="8" x="0" y="10" width="5" height="5" visible="0"/>
 </objectgroup>
</map>`;

/**
 * Four cells to a row. 0 is an empty cell, so eleven sprites are expected. The top bits say how a
 * tile lies: 0x80000001 is tile 1 mirrored left to right, 0x20000002 is tile 2 with its axes
 * swapped.
 */
const cells = [1, 2, 3, 4, 0, 0x80000001, 0x20000002, 1, 1, 1, 1, 1];
const csv = `<data encoding="csv">${cells.join(',')}</data>`;
/**
 * TMX stores each cell as four bytes, lowest first. Uint32Array uses the machine's own order,
 * which is the same on the usual processors.
 */
const bytes = new Uint8Array(Uint32Array.from(cells).buffer);
const base64 = (data: Uint8Array) => Buffer.from(data).toString('base64');

let stage: Stage;

async function show(document = tmx(csv), view = { width: 1024, height: 2048 }): Promise<TileMap> {
  // Pictures are looked up beside the document, in maps/1/. The query has a slash of its own,
  // which must not be taken for part of that path.
  const map = new TileMap(document, 'maps/1/map.tmx?sign=a/b', view);
  const loaded = vi.fn();
  map.on('loaded', loaded);
  stage.addChild(map);
  // No time needs to pass; the asynchronous form lets pending promises run, and the loading hangs
  // on those.
  await vi.advanceTimersByTimeAsync(0);
  expect(loaded).toHaveBeenCalledOnce();
  return map;
}

const spritesOf = (node: DisplayNode | undefined) => (node?.display.children ?? []) as Sprite[];

beforeEach(() => {
  vi.useFakeTimers();
  // Node has no DOMParser, so Pixi's adapter is given one to read the document with.
  DOMAdapter.get().parseXML = text => new DOMParser().parseFromString(text, 'text/xml');
  serveFiles();
  files.set('maps/1/ground.png', new Uint8Array(createCanvas(66, 66).toBuffer('image/png')));
  files.set('maps/1/tree.png', new Uint8Array(createCanvas(60, 80).toBuffer('image/png')));
  stage = new Stage(750, 1334);
});

afterEach(() => {
  clock.reset();
  vi.useRealTimers();
});

test.each([
  ['CSV', csv],
  ['Base64', `<data encoding="base64">\n  ${base64(bytes)}\n</data>`],
  ['Base64 and zlib', `<data encoding="base64" compression="zlib">${base64(zlibSync(bytes))}</data>`],
])('a map reads its tiles from %s', (_name, data) => {
  const map = new TileMap(tmx(data), 'map.tmx', { width: 0, height: 0 });
  expect([map.columns, map.rows, map.width, map.height]).toEqual([4, 3, 128, 96]);
  const [ground, blocked] = map.tileLayers;
  // `tileAt` returns the stored number with its top bits, not the bare tile number.
  expect([ground?.tileAt(3, 0), ground?.tileAt(1, 1)]).toEqual([4, 0x80000001]);
  expect([blocked?.name, blocked?.visible, blocked?.tileAt(1, 1)]).toEqual(['blocked', false, 1]);
  // Each coordinate has to be checked by itself: (-1, 1) would give index 3 in the flat list and
  // wrongly find the 4 at the end of the first row.
  expect([ground?.tileAt(-1, 1), ground?.tileAt(4, 0), ground?.tileAt(0, 3)]).toEqual([0, 0, 0]);
});

test.each([
  ['a document of another kind', '<html/>', 'no TMX'],
  ['an isometric map', '<map orientation="isometric"/>', 'isometric'],
  [
    'tilesets in files of their own',
    '<map><tileset firstgid="1" source="a.tsx"/></map>',
    'in the map document',
  ],
])('%s is refused with a reason', (_name, document, reason) => {
  // The refusal comes from the constructor itself, before any picture is asked for; `reason` need
  // only be part of the message.
  expect(() => new TileMap(document, 'map.tmx', { width: 0, height: 0 })).toThrow(reason);
});

test('tiles show their part of the sheet in their cell, mirrored and turned as stored', async () => {
  const map = await show();
  const sprites = spritesOf(map.tileLayers[0]);
  expect(sprites).toHaveLength(11);
  // The empty fifth cell has no sprite, so from there on a sprite's index is one less than its
  // cell's: cells 5 and 6 are sprites 4 and 5.
  const [, , third, , mirrored, turned] = sprites;
  // Tile 3 begins the sheet's second row, at y = 32 + 2 = 34. The frame lies half a pixel inside
  // on each side, which keeps neighbouring pixels out, and is still stretched over the full 32
  // points of the cell.
  expect(third?.texture.frame).toMatchObject({ x: 0.5, y: 34.5, width: 31, height: 31 });
  expect(third?.getBounds()).toMatchObject({ minX: 64, minY: 0, maxX: 96, maxY: 32 });
  // Where the upper right corner of the picture comes to lie.
  expect(mirrored?.toGlobal({ x: 16, y: -16 })).toMatchObject({ x: 32, y: 32 });
  // Cell 6 covers x 64 to 96 and y 32 to 64. Swapping the axes carries the upper right corner to
  // the lower left, (64, 64).
  expect(turned?.toGlobal({ x: 16, y: -16 })).toMatchObject({ x: 64, y: 64 });
});

test('only the tiles of the chosen area are drawn', async () => {
  // 33 points reach one point into the second column, while 32 end exactly with the first row: two
  // tiles.
  const map = await show(tmx(csv), { width: 33, height: 32 });
  expect(spritesOf(map.tileLayers[0])).toHaveLength(2);
  map.showArea(64, 40, 1000, 20);
  // The area is cut off at the map's edge, leaving columns 2 and 3 of row 1. A sprite's x is the
  // middle of its cell, 64 + 16 = 80 and 96 + 16 = 112.
  expect(spritesOf(map.tileLayers[0]).map(s => s.x)).toEqual([80, 112]);
});

test('objects stand on their lower edge and can be walked around', async () => {
  const map = await show();
  const [events] = map.objectLayers;
  const [tree, hidden] = events?.objects ?? [];
  // The gid 2147483656 is 0x80000000 + 8: the mirror bit, and picture 3 of the tileset that begins
  // at 5.
  expect(tree).toMatchObject({ type: '101', x: 40, y: 90, width: 30, height: 40, mirrored: true });
  // An object's y is its lower edge, so the picture reaches from 90 - 40 = 50 to 90, shrunk from
  // 60 x 80 to the object's 30 x 40.
  expect(tree?.picture.display.getBounds()).toMatchObject({ minX: 40, minY: 50, maxX: 70, maxY: 90 });
  expect(hidden?.visible).toBe(false);

  const hero = new DisplayNode();
  events?.addChild(hero, 0);
  if (events) events.depthSorted = true;
  // The order follows y and is renewed with a frame. At 95 the hero stands below the tree's edge
  // at 90 and is drawn over it, at 85 behind it, although he was inserted first.
  hero.y = 95;
  stage.runFrame();
  expect(events?.children).toEqual([hidden, tree, hero]);
  hero.y = 85;
  stage.runFrame();
  expect(events?.children).toEqual([hidden, hero, tree]);
});

test('a map without one of its pictures shows the rest', async () => {
  // `show` still expects `loaded`, so a missing picture may neither hold up the map nor make it
  // fail.
  files.delete('maps/1/tree.png');
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const map = await show();
  expect(spritesOf(map.tileLayers[0])).toHaveLength(11);
});
