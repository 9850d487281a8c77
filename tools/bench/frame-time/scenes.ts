/** The two scenes of the frame time benchmark, side by side in one page. */
import { Container, Sprite, Texture, WebGLRenderer } from 'pixi.js';
import { Group, Image, Stage } from '#engine';
import { median } from '../../median.ts';
import { host, nextFrame } from './page.ts';

const WIDTH = 375;
const HEIGHT = 667;
/** Groups hang below each other in chains of this length. */
const DEPTH = 10;
const GROUPS = 200;
const IMAGES = 10;

/** Frames of each scene that count, after some to warm up. */
const FRAMES = 150;
const WARM_UP = 60;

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
  // Frame by frame in turns, so that whatever else the machine does slows both alike.
  for (let step = -WARM_UP; step < FRAMES; step++) {
    await nextFrame();
    const first = timeOf(step % 2 ? ours : theirs, step);
    await nextFrame();
    const second = timeOf(step % 2 ? theirs : ours, step);
    if (step < 0) continue;
    times.ours.push(step % 2 ? first : second);
    times.theirs.push(step % 2 ? second : first);
  }
  return { ours: median(times.ours), theirs: median(times.theirs) };
}

async function engineScene(picture: string): Promise<Scene> {
  const stage = await Stage.mount(host(WIDTH, HEIGHT), { width: WIDTH, height: HEIGHT });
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

async function pixiScene(picture: HTMLCanvasElement): Promise<Scene> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: WIDTH, height: HEIGHT, antialias: true, skipExtensionImports: true });
  host(WIDTH, HEIGHT).append(renderer.canvas);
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

/** Milliseconds of script for a frame. */
function timeOf(scene: Scene, step: number): number {
  const start = performance.now();
  scene.images.forEach((image, i) => {
    image.x = ((i * 37 + step * 3) % WIDTH) / 4;
    image.y = ((i * 61 + step * 5) % HEIGHT) / 4;
  });
  scene.draw();
  return performance.now() - start;
}
