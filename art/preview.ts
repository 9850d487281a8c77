/**
 * Shows art before it is built: `npx tsx art/preview.ts 'icon_c*' btn_go_png 'figure_52011:*'` draws all pictures,
 * animations and clips that match on one sheet, with their names, into `.look/art.png`. `--out FILE`, `--scale N` and
 * `--ground COLOUR` change the sheet.
 */
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { parseArgs } from 'node:util';
import { createCanvas } from '@napi-rs/canvas';
import type { Source } from './draw.ts';
import { filmStrips } from './filmStrips.ts';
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
const home = dirname(fileURLToPath(import.meta.url));
for (const folder of ['pictures', 'places', 'figures', 'effects']) {
  for (const file of readdirSync(join(home, folder)).filter(name => name.endsWith('.ts'))) {
    const source: Source = await import(join(home, folder, file));
    for (const [name, picture] of [...Object.entries(source.pictures ?? {}), ...filmStrips(source)]) {
      if (wanted.some(pattern => pattern.test(name))) pictures[name] = picture;
    }
  }
}

/** Width of the sheet unless a picture needs more, and room around each picture for its name. */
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

const widest = Math.max(SHEET, ...places.map(place => (place.x + place.picture.width) * scale));
const sheet = createCanvas(widest, Math.max(1, (y + rowHeight) * scale));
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
