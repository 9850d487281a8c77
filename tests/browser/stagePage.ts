/** Runs in a browser: a stage with a button at the bottom, an input at the top and a picture between. */
import {
  assets,
  type DisplayNode,
  Group,
  Image,
  Label,
  Rect,
  type ScaleMode,
  Stage,
  TextInput,
} from '#engine';
import { glyphAtlas } from '../../engine/ui/text/GlyphAtlas.ts';
import { joinPieces } from '../../engine/ui/text/letterPieces.ts';

export let stage: Stage;
export const input = new TextInput();
export const log: string[] = [];

export async function open(scaleMode: ScaleMode): Promise<void> {
  stage = await Stage.mount(document.body, { scaleMode, background: 0x14292a });
  const button = stage.addChild(new Group());
  Object.assign(button, { width: 200, height: 80, bottom: 20, centerX: 0, childrenTouchable: false });
  const ground = button.addChild(new Rect());
  Object.assign(ground, { left: 0, right: 0, top: 0, bottom: 0, color: 0x1f7a5e, radius: 40 });
  const text = button.addChild(new Label('购买'));
  Object.assign(text, { centerX: 0, centerY: 0, size: 32, bold: true, stroke: 2, strokeColor: 0x0f4a3a });
  button.on('tap', () => log.push('tap'));

  stage.addChild(input);
  Object.assign(input, {
    left: 50,
    right: 50,
    top: 40,
    height: 60,
    size: 32,
    maxLength: 4,
    placeholder: '名字',
  });
  input.on('change', () => log.push(input.text));

  const dot = document.createElement('canvas');
  dot.width = dot.height = 40;
  dot.getContext('2d')?.fillRect(0, 0, 20, 40);
  const picture = stage.addChild(new Image(dot.toDataURL()));
  Object.assign(picture, { centerX: 0, centerY: 0, width: 400, height: 300, tiled: true, touchable: false });
  // Its picture never comes.
  const empty = stage.addChild(new Image());
  Object.assign(empty, { centerX: 0, centerY: 250, width: 100, height: 100, touchable: false });
}

/** The place of a node's middle on the page. */
export function middleOf(index: number): { x: number; y: number } {
  const node = stage.childAt(index) as Group;
  const { x, y } = node.toStage(node.width / 2, node.height / 2);
  const box = document.querySelector('canvas')?.getBoundingClientRect() as DOMRect;
  return { x: box.left + (x * box.width) / stage.width, y: box.top + (y * box.height) / stage.height };
}

export function write(text: string): void {
  stage.addChild(Object.assign(new Label(text), { size: 40, y: 300 }));
}

/** A text waits where nobody sees it; then it is shown. */
const waiting = Object.assign(new Label('藏龙卧虎'), { size: 40, y: 300, visible: false });
export const hide = (): unknown => stage.addChild(waiting);
export const unveil = (): unknown => Object.assign(waiting, { visible: true });

/** Letters of the game come, as they do on a slow line after the first texts. */
export async function bringFont(url: string, letters: string): Promise<void> {
  const font = new Uint8Array(await (await fetch(url)).arrayBuffer());
  const file = new Blob([joinPieces([{ letters, font }]) as Uint8Array<ArrayBuffer>]);
  assets.add({ name: 'late', type: 'font', url: URL.createObjectURL(file) });
  await assets.load('late');
}

/** It is measured before anybody sees it. */
const hidden = Object.assign(new Label('Lv. 100'), { size: 60, right: 40, y: 400 });
export const widthOfHidden = (): number => hidden.width;
export const showHidden = (): unknown => stage.addChild(hidden);

/** Shows so many large letters, one text after another, that there is no room left for new ones. */
export async function fillGlyphs(): Promise<void> {
  const label = stage.addChild(Object.assign(new Label(), { size: 200 }));
  for (let first = 0x4e00; !glyphAtlas.full; first += 50) {
    label.text = String.fromCharCode(...Array.from({ length: 50 }, (_, i) => first + i));
    await new Promise(requestAnimationFrame);
  }
  label.removeFromParent();
}

/** Takes the graphics card away and gives it back. */
export async function loseGraphics(): Promise<void> {
  const context = document.querySelector('canvas')?.getContext('webgl2')?.getExtension('WEBGL_lose_context');
  const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));
  context?.loseContext();
  await wait(100);
  context?.restoreContext();
  await wait(100);
}

/** One of each kind of drawing that keeps what has not changed. */
async function makeFigures(): Promise<DisplayNode[]> {
  const place = { x: 100, y: 900, width: 300, height: 100, rotation: 5 };
  const info = { width: 24, height: 24, slice: [8, 8, 8, 8] as const };
  const edges = { name: 'edges', type: 'picture', url: halfBlack(24), info };
  assets.add(edges);
  const pictures = [new Image(halfBlack(8)), new Image(halfBlack(16)), new Image(edges.name)];
  const loaded = pictures.map(
    picture => new Promise<void>(resolve => picture.once('loaded', () => resolve())),
  );
  const [plain, round, panel] = pictures;
  const figures = [
    Object.assign(plain as Image, place),
    Object.assign(round as Image, place, { y: 1010, round: true }),
    Object.assign(panel as Image, place, { y: 1120 }),
    Object.assign(new Label('字字'), place, { x: 450, size: 60, stroke: 4, strokeColor: 0x7a1f3e }),
  ];
  for (const figure of figures) stage.addChild(figure);
  await Promise.all(loaded);
  return figures;
}

function halfBlack(size: number): string {
  const dot = document.createElement('canvas');
  dot.width = dot.height = size;
  dot.getContext('2d')?.fillRect(0, 0, size, size / 2);
  return dot.toDataURL();
}

let figures: DisplayNode[] = [];

/**
 * All kinds go through what animations do to them, drawn after each step: moved, faded while something comes below them, and bright
 * again at their first places. One shows a picture meanwhile that nothing else does, and one another text.
 */
export async function animate(): Promise<void> {
  figures = await makeFigures();
  const homes = figures.map(({ x }) => x);
  const [plain, , , label] = figures as [Image, Image, Image, Label];
  const { source } = plain;
  const below = new Image(source);
  const steps = [
    () => {},
    () => figures.forEach(figure => void Object.assign(figure, { x: figure.x + 100, rotation: 30 })),
    () => {
      plain.source = halfBlack(32);
      label.text = '一二三四五六七八九十';
    },
    () => {
      for (const figure of figures) figure.alpha = 0.3;
      stage.addChild(below, 0);
    },
    () => {
      plain.source = source;
      label.text = '字字';
    },
    () => figures.forEach(figure => void Object.assign(figure, { alpha: 1 })),
    () => figures.forEach((figure, i) => void Object.assign(figure, { x: homes[i], rotation: 5 })),
  ];
  for (const step of steps) {
    step();
    await new Promise(resolve => setTimeout(resolve, 60));
  }
}

/** The same, drawn once. */
export async function showAnew(): Promise<void> {
  for (const figure of figures) figure.removeFromParent();
  figures = await makeFigures();
}

/** A sheet of 4 MB, whose picture is shown at a third of its size. */
export async function showLarge(): Promise<void> {
  const [width, height] = [1200, 900];
  const sheet = document.createElement('canvas');
  Object.assign(sheet, { width, height });
  const context = sheet.getContext('2d') as CanvasRenderingContext2D;
  for (let y = 0; y < height; y += 30) {
    context.fillStyle = `hsl(${y} 80% 50%)`;
    context.fillRect(0, y, width - y, 30);
  }
  const pictures = { large: { x: 0, y: 0, width, height } };
  assets.add({ name: 'sheet', type: 'picture', url: sheet.toDataURL(), pictures });
  await assets.load('large');
  stage.addChild(Object.assign(new Image('large'), { y: 600, width: 400, height: 300 }));
}

/** Pictures that take room in the page's memory, beside that on the graphics card. */
export const keptTwice = (): number => assets.loadedSheets.filter(({ source }) => source.resource).length;

/** A picture takes another one's place, which is then let go. */
export async function replacePicture(): Promise<void> {
  const { pictureRoom } = assets;
  const pause = () => new Promise(resolve => setTimeout(resolve, 300));
  const picture = new Image(halfBlack(64));
  stage.addChild(Object.assign(picture, { y: 900, width: 100, height: 100 }));
  await pause();
  picture.source = halfBlack(128);
  await pause();
  assets.pictureRoom = 0;
  picture.source = halfBlack(256);
  await pause();
  assets.pictureRoom = pictureRoom;
  await pause();
}
