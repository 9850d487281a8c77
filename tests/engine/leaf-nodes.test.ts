/*
 * Tests the nodes that draw something themselves: pictures, labels, rich texts, text inputs and
 * rectangles, plus colour arithmetic and layout. Every test starts on a new stage with a fetch
 * that leaves its promise open, so a test decides with `arrive` when a file comes and in what
 * order. What a picture shows is read from its display object after a frame has run, because sizes
 * on the node and pixels on the stage may change at different moments. Texts are checked by their
 * broken lines and by sizes that follow from the letter size, touches by the events that nodes
 * send.
 */
import { createCanvas } from '@napi-rs/canvas';
import { beforeEach, expect, test, vi } from 'vitest';
import { assets, Group, Image, Label, type NodeEvent, Rect, RichLabel, Stage, TextInput } from '#engine';
import { serveFiles } from '#tests/bench/files';
import { recolor } from '../../engine/display/colorFilter.ts';

let stage: Stage;
/** Address to what lets its file arrive. */
const arrivals = new Map<string, () => void>();

/**
 * Gives an empty canvas as PNG bytes, since the tests compare sizes and not pixels.
 */
const png = (width: number, height: number) => createCanvas(width, height).toBuffer('image/png');

beforeEach(() => {
  stage = new Stage(750, 1334);
  serveFiles();
  arrivals.clear();
  assets.fetch = address =>
    new Promise((resolve, reject) => {
      const [, width, height] = address.match(/(\d+)x(\d+)/) ?? [];
      arrivals.set(address, () =>
        width ? resolve(png(+width, Number(height))) : reject(new Error('no such file')),
      );
    });
  assets.add({
    name: 'panel_png',
    type: 'picture',
    url: '60x40',
    info: { width: 60, height: 40, slice: [9, 9, 9, 9] },
  });
});

/** Lets a file arrive, and everything that follows from it happen. */
async function arrive(address: string): Promise<void> {
  // A timer fires after the promise callbacks that are already waiting. The first wait gives a
  // node time to ask for its file, the second lets the answer travel through to the node. An
  // address that nobody asked for is skipped, so the function also serves as a plain wait.
  const moment = () => new Promise(resolve => setTimeout(resolve));
  await moment();
  arrivals.get(address)?.();
  await moment();
}

/** Size of the texture that is drawn, and that of the drawing. */
function drawn(image: Image): number[] {
  // The frame comes first, so that changes made to the node since the last one have reached its
  // display object.
  stage.runFrame();
  const { texture } = image.display as unknown as { texture: { width: number; height: number } };
  const bounds = image.display.getLocalBounds();
  return [texture.width, texture.height, bounds.width, bounds.height];
}

// ---- pictures

test('a picture of the game has its size at once, an address when it has come', async () => {
  // The registered picture knows 60 by 40 from its `info` before any file is there. The one given
  // by address has width 0 until its file comes, and then tells `loaded` once.
  const [known, remote] = [
    stage.addChild(new Image('panel_png')),
    stage.addChild(new Image('http://x/30x20')),
  ];
  const loaded = vi.fn();
  remote.on('loaded', loaded);
  expect([known.width, known.height, remote.width]).toEqual([60, 40, 0]);
  await arrive('http://x/30x20');
  expect([remote.width, remote.height, loaded.mock.calls.length]).toEqual([30, 20, 1]);
  expect(drawn(remote)).toEqual([30, 20, 30, 20]);
});

// Both requests are open at once and are answered in reverse order. The answer for 30x20 comes
// last but belongs to a source that has been replaced, so size and texture must stay 50 by 50.
test('a late picture never takes the place of a newer one', async () => {
  const image = stage.addChild(new Image('http://x/30x20'));
  image.source = 'http://x/50x50';
  await arrive('http://x/50x50');
  await arrive('http://x/30x20');
  expect([image.width, ...drawn(image)]).toEqual([50, 50, 50, 50, 50]);
});

// Covers an address whose file fails, an empty source and none at all. The panel is shown first,
// so the test proves that the old picture is taken away: the node measures 0, and a texture of 1
// by 1 stands in without any extent.
test.each(['http://x/lost', '', null])('in place of the source %j nothing shows', async source => {
  vi.spyOn(console, 'warn').mockImplementationOnce(() => {});
  const image = stage.addChild(new Image('panel_png'));
  await arrive('60x40');
  expect(drawn(image).slice(0, 2)).toEqual([60, 40]);
  image.source = source;
  await arrive(source ?? '');
  expect([image.width, ...drawn(image)]).toEqual([0, 1, 1, 0, 0]);
});

test('a picture is stretched, keeps its edges or repeats, and the scale stays free', async () => {
  const panel = stage.addChild(new Image('panel_png'));
  Object.assign(panel, { width: 200, scaleX: 0.5, alpha: 0.5, x: 7 });
  await arrive('60x40');
  // The second vertex of the mesh has its x at index 2. It must lie at 9, the left inset of
  // `slice`, although the panel is stretched from 60 to 200: edges keep their size and only the
  // middle grows.
  const { positions } = (panel.display as unknown as { mesh: { positions: Float32Array } }).mesh;
  expect([...drawn(panel), positions[2]]).toEqual([60, 40, 200, 40, 9]);
  panel.tiled = true;
  expect(drawn(panel)).toEqual([60, 40, 200, 40]);
  expect([panel.width, panel.scaleX, panel.alpha, panel.x, panel.display.x]).toEqual([200, 0.5, 0.5, 7, 7]);
  // NaN takes back a written width, so the picture returns to the 60 of its own file.
  panel.width = Number.NaN;
  expect([panel.width, ...drawn(panel)]).toEqual([60, 60, 40, 60, 40]);
});

// A picture inside an invisible group knows its size from `info` but sends no request, hence the
// empty `arrivals`. The request goes out once the group is visible and a frame has run. The second
// picture uses the same, already loaded file and is drawn in its first visible frame without
// another arrival.
test('a hidden picture comes over the line only when it is seen, but at once when it is there', async () => {
  const panel = { name: 'late_png', type: 'picture', url: '20x10', info: { width: 20, height: 10 } };
  assets.add(panel);
  const group = new Group();
  group.visible = false;
  const image = group.addChild(new Image('late_png'));
  stage.addChild(group);
  await arrive('20x10');
  expect([image.width, arrivals.size]).toEqual([20, 0]);
  group.visible = true;
  stage.runFrame();
  await arrive('20x10');
  expect(drawn(image)).toEqual([20, 10, 20, 10]);
  const next = new Image('late_png');
  next.visible = false;
  stage.addChild(next);
  next.visible = true;
  expect(drawn(next)).toEqual([20, 10, 20, 10]);
});

test('the Base64 text of a file is a picture too', async () => {
  const text = png(12, 34).toString('base64');
  // Decodes the address itself, after cutting off a `data:` prefix, so nothing enters `arrivals`
  // here and `arrive('')` below merely waits.
  assets.fetch = async address => Buffer.from(address.replace(/^data:.*,/, ''), 'base64');
  const image = stage.addChild(new Image(text));
  await arrive('');
  expect([image.width, image.height]).toEqual([12, 34]);
});

// ---- texts

/** The lines of a label, broken to a width in letters of its size. */
function linesOf(text: string, letters: number, wishes: Partial<Label> = {}): string[] {
  // Width is counted in letters of size 20, which makes a Chinese letter exactly one unit: 3
  // letters are 60 points. `wishes` come last and can override both size and width.
  const label = Object.assign(new Label(text), { size: 20, width: letters * 20 }, wishes);
  // biome-ignore lint/complexity/useLiteralKeys: lines are the label's own business
  return label['blockAt'](letters * 20).lines.map(line => line.letters.map(letter => letter.char).join(''));
}

// In the second case 后 would still fit on the first line, but the comma after it may not begin a
// line, so both move down together. In the third, 《 goes down to 神, and 兵 follows because 》 may
// not stand first. A line break at the very end yields an empty last line.
test.each<[string, string, number, string[]]>([
  ['anywhere between Chinese letters', '开启后获得神兵', 3, ['开启后', '获得神', '兵']],
  ['never before a closing mark', '开启后，获得。', 3, ['开启', '后，获', '得。']],
  ['never after an opening mark', '获得《神兵》', 3, ['获得', '《神', '兵》']],
  ['between words, and drops the space there', 'ab cd 神兵', 3, ['ab cd', '神兵']],
  ['before a number, not in it', '共有12,800件', 4, ['共有', '12,800', '件']],
  ['inside a word only when it fills a line alone', '111111', 1.5, ['111', '111']],
  ['where the text says so', '神\n\n兵\n', 9, ['神', '', '兵', '']],
  ['not inside letters of several signs', '👨‍👩‍👧👨‍👩‍👧', 1, ['👨‍👩‍👧', '👨‍👩‍👧']],
])('text breaks %s', (_name, text, letters, lines) => {
  expect(linesOf(text, letters)).toEqual(lines);
});

// The ellipsis takes the room of a letter: of four places three remain for the text. In the last
// case the text fills its line exactly and is not shortened.
test('text that finds no room ends in an ellipsis', () => {
  expect(linesOf('开启后获得神兵', 4, { maxLines: 1 })).toEqual(['开启后…']);
  expect(linesOf('开启后获得神兵', 3, { maxLines: 2 })).toEqual(['开启后', '获得…']);
  expect(linesOf('开启后', 3, { maxLines: 1 })).toEqual(['开启后']);
});

// A line is 1.25 times the letter size high, so 20 gives 25. Spacing lies between letters only: 4
// × 40 + 3 × 5 = 175. Under a limit of 100 two letters fit on a line, which makes two lines and 50
// + 10 + 50 = 110. An empty text has no width but keeps the height of one line.
test('the size of a label follows its text, its style and the width that it is given', () => {
  const label = Object.assign(new Label('神兵'), { size: 20 });
  expect([label.width, label.height]).toEqual([40, 25]);
  label.text = '九转莲心';
  expect(label.width).toBe(80);
  label.size = 40;
  label.letterSpacing = 5;
  expect([label.width, label.height]).toEqual([175, 50]);
  label.maxWidth = 100;
  label.lineSpacing = 10;
  expect([label.width, label.height]).toEqual([100, 110]);
  label.text = '';
  expect([label.width, label.height]).toEqual([0, 50]);
});

test('a rich text gives back its plain text, and tells which link was tapped', () => {
  const label = stage.addChild(Object.assign(new RichLabel(), { size: 20 }));
  label.elements = [
    { text: '玩家' },
    { text: '云中君', style: { size: 40, href: 'player:7' } },
    { text: '获得' },
  ];
  const links: string[] = [];
  label.on('link', (event: NodeEvent<string>) => links.push(event.data));
  // The link covers x from 40 to 160, after two letters of 20 and with three of 40. The tap at 175
  // is 15 points past its end and still counts, the one at 190 does not.
  for (const x of [10, 45, 175, 190]) {
    stage.touches.begin(0, x, 25);
    stage.touches.end(0, x, 25);
  }
  expect([label.text, label.width, label.height, links]).toEqual([
    '玩家云中君获得',
    200,
    50,
    ['player:7', 'player:7'],
  ]);
  label.text = '没有';
  expect(label.elements).toEqual([{ text: '没有' }]);
});

test('of two links below each other the nearer one is meant, also by a finger beside the lines', () => {
  const label = stage.addChild(Object.assign(new RichLabel(), { size: 20, height: 100, alignY: 'center' }));
  label.elements = [
    { text: '隐私政策', style: { href: 'privacy' } },
    { text: '\n' },
    { text: '用户协议', style: { href: 'agreement' } },
  ];
  const links: string[] = [];
  label.on('link', ({ data }) => links.push(data));
  // The two lines of 25 are centred in 100, so they fill y from 25 to 75 and meet at 50. Taps 20
  // points outside, at 5 and 95, still find the nearer link; the one at 0 is too far away, which
  // leaves four results for five taps.
  for (const y of [0, 5, 49, 51, 95]) label.bubble('tap', { id: 0, stageX: 40, stageY: y });
  expect(links).toEqual(['privacy', 'privacy', 'agreement', 'agreement']);
});

// Text set by code may be longer than `maxLength` and tells no change. Typing the same text twice
// tells one change, typing a longer one cuts it to four letters, and leaving the stage ends the
// focus.
test('a text input tells what the player types, not what code writes', () => {
  const input = stage.addChild(Object.assign(new TextInput(), { width: 200, height: 40, maxLength: 4 }));
  const log: string[] = [];
  for (const type of ['focus', 'change', 'blur'] as const)
    input.on(type, () => log.push(`${type} ${input.text}`));
  input.text = '由代码写入的长名字';
  stage.touches.begin(0, 10, 10);
  stage.touches.end(0, 10, 10);
  input.type('云中');
  input.type('云中');
  input.type('云中君赤霄剑');
  input.removeFromParent();
  expect(log).toEqual(['focus 由代码写入的长名字', 'change 云中', 'change 云中君赤', 'blur 云中君赤']);
});

// ---- rectangles

test('the hole of a shade lets touches through, its round corners do not', () => {
  const shade = stage.addChild(new Rect());
  Object.assign(shade, {
    width: 300,
    height: 300,
    hole: { x: 100, y: 100, width: 100, height: 60, radius: 30 },
  });
  const touched = (x: number, y: number) => stage.nodeAt(x, y) === shade;
  // The hole spans 100 to 200 by 100 to 160, and its corners have a radius of 30. Point 101, 130
  // is 29 from the corner centre at 130, 130 and so in the hole; 102, 102 is about 40 away and
  // belongs to the shade. Without a radius the same corner point falls into the hole.
  expect([touched(150, 130), touched(101, 130), touched(102, 102), touched(150, 99)]).toEqual([
    false,
    false,
    true,
    true,
  ]);
  shade.hole = { x: 100, y: 100, width: 100, height: 60 };
  expect(touched(102, 102)).toBe(false);
});

// A matrix has four rows of five numbers: the shares of red, green, blue and alpha, then an offset
// on the scale of 0 to 255. Colour 0x806030 is 128, 96, 48. Doubled red gives 256 and is held at
// 255; in the second case red is 64 + 100 = 164, or 0xa4, and green falls below 0 and is held
// there.
test.each([
  [
    'doubled red stays within its bounds',
    [2, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0],
    0xff6030,
    1,
  ],
  [
    'weaker, with an offset',
    [0.5, 0, 0, 0, 100, 0, 1, 0, 0, -255, 0, 0, 1, 0, 0, 0, 0, 0, 0.8, 0],
    0xa40030,
    0.8,
  ],
  ['red is made of green', [0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0], 0x606030, 1],
])('colours without a drawing pass of their own: %s', (_, matrix, color, alpha) => {
  expect(recolor(0x806030, [matrix])).toEqual({ color, alpha });
});

test('what happens in a node of a written size asks nobody around it for theirs', () => {
  const plate = Object.assign(new Group(), { width: 200, height: 50 });
  const label = plate.addChild(Object.assign(new Label('灵'), { centerX: 0 }));
  const neighbour = stage.addChild(new Group());
  stage.addChild(plate);
  stage.runFrame();
  // Watched only after the first frame, so that the initial layout is not counted.
  const arranged = vi.spyOn(neighbour, 'settlePlace');
  label.text = '灵石';
  stage.runFrame();
  // The label is centred in the plate: (200 − 48) / 2 = 76. The plate's size is written, so a
  // longer label cannot change it and the neighbour is left alone.
  expect([label.width, label.x, arranged.mock.calls.length]).toEqual([48, 76, 0]);
  // Of its own size, everybody hears.
  plate.width = 300;
  stage.runFrame();
  expect([label.x, arranged.mock.calls.length]).toEqual([126, 1]);
});
