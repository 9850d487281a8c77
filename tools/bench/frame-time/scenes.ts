/** The two scenes of the frame time benchmark, side by side in one page. */
import { Container, Sprite, Texture, WebGLRenderer } from 'pixi.js';
import { Group, Image, Stage } from '#engine';

const WIDTH = 375;
const HEIGHT = 667;
/** Groups hang below each other in chains of this length. */
const DEPTH = 10;
const GROUPS = 200;
const IMAGES = 10;

const ROUNDS = 20;
const FRAMES = 20;

interface Movable {
  x: number;
  y: number;
}

interface Scene {
  images: Movable[];
  draw(): void;
}

export async function measure(): Promise<{ ours: number; theirs: number }> {
  const dot = document.createElement('canvas');
  dot.width = dot.height = 8;
  dot.getContext('2d')?.fillRect(0, 0, 8, 8);
  const ours = await engineScene(dot.toDataURL());
  const theirs = await pixiScene(dot);
  const times: { ours: number[]; theirs: number[] } = { ours: [], theirs: [] };
  // The first rounds warm up and do not count.
  for (let round = -5; round < ROUNDS; round++) {
    const order = round % 2 ? (['ours', 'theirs'] as const) : (['theirs', 'ours'] as const);
    for (const side of order) {
      const time = await timeOf(side === 'ours' ? ours : theirs);
      if (round >= 0) times[side].push(time);
    }
  }
  return { ours: median(times.ours), theirs: median(times.theirs) };
}

export async function engineScene(picture: string): Promise<Scene> {
  const stage = await Stage.mount(host(), { width: WIDTH, height: HEIGHT });
  const images: Image[] = [];
  const arrived: Promise<void>[] = [];
  let parent: Group = stage;
  for (let i = 0; i < GROUPS; i++) {
    if (i % DEPTH === 0) parent = stage;
    parent = parent.addChild(new Group());
    for (let n = 0; n < IMAGES; n++) {
      const image = new Image(picture);
      arrived.push(new Promise(resolve => image.once('loaded', () => resolve())));
      images.push(parent.addChild(image));
    }
  }
  await Promise.all(arrived);
  // The stage draws when it is told to, not by itself.
  stage.frameRate = 1e-6;
  await nextFrame();
  await nextFrame();
  return { images, draw: () => stage.runFrame() };
}

export async function pixiScene(picture: HTMLCanvasElement): Promise<Scene> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: WIDTH, height: HEIGHT, antialias: true, skipExtensionImports: true });
  host().append(renderer.canvas);
  const root = new Container();
  const texture = Texture.from(picture);
  const images: Sprite[] = [];
  let parent = root;
  for (let i = 0; i < GROUPS; i++) {
    if (i % DEPTH === 0) parent = root;
    parent = parent.addChild(new Container());
    for (let n = 0; n < IMAGES; n++) images.push(parent.addChild(new Sprite(texture)));
  }
  return { images, draw: () => renderer.render(root) };
}

function host(): HTMLElement {
  const element = document.createElement('div');
  Object.assign(element.style, { width: `${WIDTH}px`, height: `${HEIGHT}px` });
  document.body.append(element);
  return element;
}

let step = 0;

/** Milliseconds of script for a frame. */
async function timeOf(scene: Scene): Promise<number> {
  let total = 0;
  for (let frame = 0; frame < FRAMES; frame++) {
    await nextFrame();
    step++;
    const start = performance.now();
    scene.images.forEach((image, i) => {
      image.x = ((i * 37 + step * 3) % WIDTH) / 4;
      image.y = ((i * 61 + step * 5) % HEIGHT) / 4;
    });
    scene.draw();
    total += performance.now() - start;
  }
  return total / FRAMES;
}

export function nextFrame(): Promise<number> {
  return new Promise(requestAnimationFrame);
}

export function median(values: number[]): number {
  return values.sort((a, b) => a - b)[values.length >> 1] ?? 0;
}
