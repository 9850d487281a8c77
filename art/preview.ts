/**
 * Shows pictures before they are built: `npx tsx art/preview.ts 'icon_10*' btn_go_png` draws all that match on one
 * sheet, with their names, into `.look/art.png`. `--out FILE`, `--scale N`, `--ground COLOUR` change the sheet.
 */

import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { parseArgs } from 'node:util';
import { createCanvas } from '@napi-rs/canvas';
import type { Source } from './draw.ts';
import type { Pictures } from './Picture.ts';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    out: { type: 'string', default: '.look/art.png' },
    scale: { type: 'string', default: '1' },
    ground: { type: 'string', default: '#6f7f78' },
  },
});
const wanted = positionals.map(pattern => new RegExp(`^${pattern.replaceAll('*', '.*')}$`));

const pictures: Pictures = {};
for (const folder of ['pictures', 'figures']) {
  const home = join(import.meta.dirname, folder);
  for (const file of readdirSync(home).filter(name => name.endsWith('.ts'))) {
    const source: Source = await import(join(home, file));
    for (const [name, picture] of Object.entries(source.pictures ?? {})) {
      if (wanted.some(pattern => pattern.test(name))) pictures[name] = picture;
    }
  }
}

/** Points of the sheet's width, and room around each picture for its name. */
const SHEET = 1500;
const MARGIN = 10;
const CAPTION = 16;

const scale = Number(values.scale);
let x = 0;
let y = 0;
let rowHeight = 0;
const places = Object.entries(pictures).map(([name, picture]) => {
  const width = Math.max(picture.width, 90) + MARGIN;
  if (x + width > SHEET / scale) {
    x = 0;
    y += rowHeight;
    rowHeight = 0;
  }
  const place = { name, picture, x, y };
  x += width;
  rowHeight = Math.max(rowHeight, picture.height + CAPTION + MARGIN);
  return place;
});

const sheet = createCanvas(SHEET, Math.max(1, (y + rowHeight) * scale));
const brush = sheet.getContext('2d');
brush.fillStyle = values.ground;
brush.fillRect(0, 0, sheet.width, sheet.height);
brush.scale(scale, scale);
for (const { name, picture, ...place } of places) {
  const canvas = createCanvas(picture.width * scale, picture.height * scale);
  const own = canvas.getContext('2d');
  own.scale(scale, scale);
  picture.draw(own);
  brush.drawImage(canvas, place.x, place.y, picture.width, picture.height);
  brush.fillStyle = '#fff';
  brush.font = '10px sans-serif';
  brush.fillText(name.replace(/_png$/, ''), place.x, place.y + picture.height + 12);
}
mkdirSync(dirname(values.out), { recursive: true });
writeFileSync(values.out, sheet.toBuffer('image/png'));
console.log(`${places.length} pictures in ${values.out}`);
