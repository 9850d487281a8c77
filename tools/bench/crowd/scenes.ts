/** Two crowds of the same size side by side in one page: one of different people, one of twins. */
import { Armature, type ArmatureData, type Pieces, Stage } from '#engine';
import { median } from '../../median.ts';
import { host, nextFrame } from '../frame-time/page.ts';

export interface Person {
  data: ArmatureData;
  pieces: Pieces;
  picture: string;
}

const [WIDTH, HEIGHT] = [750, 667];
const COLUMNS = 6;

/** Frames that count, after some to warm up. */
const FRAMES = 150;
const WARM_UP = 60;

export async function measure(people: readonly Person[]): Promise<{ ours: number; theirs: number }> {
  const crowd = await sceneOf(people);
  const twins = await sceneOf(people.map(() => people[0] as Person));
  const times: { ours: number[]; theirs: number[] } = { ours: [], theirs: [] };
  for (let step = -WARM_UP; step < FRAMES; step++) {
    await nextFrame();
    const ours = timeOf(crowd);
    await nextFrame();
    const theirs = timeOf(twins);
    if (step < 0) continue;
    times.ours.push(ours);
    times.theirs.push(theirs);
  }
  return { ours: median(times.ours), theirs: median(times.theirs) };
}

async function sceneOf(people: readonly Person[]): Promise<Stage> {
  const stage = await Stage.mount(host(WIDTH, HEIGHT), { width: WIDTH, height: HEIGHT });
  const arrived = people.map(({ data, pieces, picture }, i) => {
    const figure = new Armature(data, pieces, picture);
    figure.x = 70 + (i % COLUMNS) * 120;
    figure.y = 130 + Math.floor(i / COLUMNS) * 125;
    figure.scaleX = figure.scaleY = 0.6;
    stage.addChild(figure);
    figure.play('walk');
    return new Promise<void>(resolve => figure.once('loaded', () => resolve()));
  });
  await Promise.all(arrived);
  // It draws when it is told to, not by itself.
  stage.frameRate = 1e-6;
  await nextFrame();
  await nextFrame();
  return stage;
}

function timeOf(stage: Stage): number {
  const start = performance.now();
  stage.runFrame();
  return performance.now() - start;
}
