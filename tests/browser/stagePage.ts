/** Runs in a browser: a stage with a button at the bottom, an input at the top and a picture between. */
import { Group, Image, Label, Rect, type ScaleMode, Stage, TextInput } from '#engine';
import { glyphAtlas } from '../../engine/ui/text/GlyphAtlas.ts';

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

/**
 * A plain picture goes through what animations do to it, drawn after each step: moved, faded while another comes below
 * it, and bright again at its first place.
 */
export async function animate(): Promise<void> {
  const dot = document.createElement('canvas');
  dot.width = dot.height = 8;
  dot.getContext('2d')?.fillRect(0, 0, 8, 4);
  const picture = new Image(dot.toDataURL());
  const loaded = new Promise<void>(resolve => picture.once('loaded', () => resolve()));
  stage.addChild(Object.assign(picture, { x: 100, y: 900, width: 300, height: 200 }));
  await loaded;
  const below = new Image(dot.toDataURL());
  const steps = [
    () => {},
    () => Object.assign(picture, { x: 200, rotation: 30 }),
    () => stage.addChild(Object.assign(picture, { alpha: 0.3 }) && below, 0),
    () => Object.assign(picture, { alpha: 1, x: 100, rotation: 0 }),
  ];
  for (const step of steps) {
    step();
    await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
  }
}

/** The same picture, drawn once. */
export function showAnew(): void {
  const picture = stage.childAt(stage.numChildren - 1) as Image;
  const next = new Image(picture.source);
  picture.removeFromParent();
  stage.addChild(Object.assign(next, { x: 100, y: 900, width: 300, height: 200 }));
}
