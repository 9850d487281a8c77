/*
 * Tests what moves by itself: clips made of frames, armatures with bones and slots, and particles.
 * Time is faked and goes on only through `pass` or direct calls to the timers, so a pose or an
 * event can be expected at an exact millisecond. One picture of 100 by 60 pixels is loaded before
 * each test and supplies all pieces. It has a scale of 2, so lengths in the picture appear halved
 * on the stage.
 */
import { createCanvas } from '@napi-rs/canvas';
import type { Container, Particle, ParticleContainer, Sprite } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  Armature,
  type ArmatureData,
  assets,
  type ClipData,
  clock,
  FrameClip,
  Particles,
  Stage,
} from '#engine';
import { files, serveFiles } from '#tests/bench/files';

let stage: Stage;

/** One frame after `ms`. */
function pass(ms: number): void {
  // The clock moves before the frame runs, and the frame then works through the whole step at
  // once, however long it is.
  vi.advanceTimersByTime(ms);
  stage.runFrame();
}

/** Writes down what a clip or an armature tells. */
function record(node: FrameClip | Armature): string[] {
  // All kinds of events go into one list, so their order among each other can be checked too.
  const log: string[] = [];
  node.on('loop', () => log.push('loop'));
  node.on('complete', () => log.push('complete'));
  node.on('frameEvent', event => log.push(event.data));
  return log;
}

beforeEach(async () => {
  vi.useFakeTimers();
  serveFiles();
  files.set('doll.png', new Uint8Array(createCanvas(100, 60).toBuffer('image/png')));
  assets.add({ name: 'doll_png', type: 'picture', url: 'doll.png', scale: 2 });
  // Loaded in advance, so the nodes find their texture as soon as they are on the stage.
  await assets.load('doll_png');
  stage = new Stage(750, 1334);
});

afterEach(() => {
  clock.reset();
  vi.useRealTimers();
});

// ---- frame clips

const piece = { x: 0, y: 0, width: 40, height: 60, originX: 20, originY: 50 };

/**
 * At a rate of 10 a frame lasts 100 ms. Labels name the first and last frame, both included, so
 * `attack` is 2, 3, 4. A frame of null shows no piece, and the event belongs to frame 3.
 */
const clipData: ClipData = {
  frameRate: 10,
  pieces: { a: piece, b: { ...piece, x: 40 } },
  frames: ['a', 'b', 'a', 'b', null],
  labels: { idle: [0, 1], attack: [2, 4] },
  events: { 3: 'hit' },
};

function makeClip(): FrameClip {
  const clip = new FrameClip();
  clip.data = clipData;
  clip.source = 'doll_png';
  return stage.addChild(clip);
}

test('a clip plays a sequence so many times, tells its events and stays on the last frame', () => {
  const clip = makeClip();
  const log = record(clip);
  // Starts on frame 2. After 100 ms it is on 3 and tells `hit`, then 4, then `loop` and back to 2.
  // The end of the second round tells `loop` as well, followed by `complete`, and frame 4 stays.
  clip.play('attack', 2);
  const frames = Array.from({ length: 7 }, () => {
    pass(100);
    return clip.currentFrame;
  });
  expect(frames).toEqual([3, 4, 2, 3, 4, 4, 4]);
  expect(log).toEqual(['hit', 'loop', 'hit', 'loop', 'complete']);
});

test('a clip keeps its place when its speed changes, and stops on a pose', () => {
  const clip = makeClip();
  clip.play('attack');
  pass(100);
  // Frames now last 10 ms. The clip goes on from frame 3 to 4 and does not recompute its place
  // from the time already played.
  clip.frameRate = 100;
  pass(10);
  expect(clip.currentFrame).toBe(4);
  // Stopping with a label shows the first frame of that sequence. `frameCount` counts the whole
  // clip, not the sequence.
  clip.stop('idle');
  pass(1000);
  expect([clip.currentFrame, clip.playing, clip.frameCount]).toEqual([0, false, 5]);
});

test('the end of a clip may start the next sequence, also after a long frame', () => {
  const clip = makeClip();
  clip.on('complete', () => clip.play('idle', -1));
  clip.play('attack');
  // `attack` ends after 300 ms of these 5000. The handler starts `idle`, which stands on its first
  // frame: the remaining 4700 ms are not charged to it, or it would be on frame 1.
  pass(5000);
  expect([clip.currentFrame, clip.playing]).toEqual([0, true]);
});

test('a sequence that a clip lacks still completes', () => {
  const clip = makeClip();
  const log = record(clip);
  // Even with endless repetition asked for, an unknown label completes, so code that waits for the
  // end is not left hanging.
  clip.play('dance', -1);
  pass(100);
  expect([log.at(-1), clip.currentFrame]).toEqual(['complete', 0]);
});

test('a clip draws its pieces from the point they stand on, and nothing once it has left the stage', async () => {
  const clip = makeClip();
  const sprite = clip.display.children[0] as Sprite;
  // The piece of 40 by 60 pixels becomes 20 by 30 points, and its origin 20, 50 becomes 10, 25.
  // From that point it reaches 10 to each side, 25 up and 5 down.
  expect(sprite.getBounds()).toMatchObject({ minX: -10, maxX: 10, minY: -25, maxY: 5 });
  clip.removeFromParent();
  expect(sprite.texture.width).toBe(1);
  // After a minute without use the sheet has been let go. The asynchronous form also gives
  // promises their turn, which the reload after the return to the stage depends on.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(assets.loadedSheets).toEqual([]);
  stage.addChild(clip);
  await vi.advanceTimersByTimeAsync(0);
  expect(sprite.texture.width).toBe(20);
});

// ---- armatures

const doll: ArmatureData = {
  bones: [
    { name: 'body', y: -50 },
    { name: 'arm', parent: 'body', x: 10 },
  ],
  slots: [
    { name: 'sword', bone: 'arm', piece: 'blade' },
    { name: 'face', bone: 'body', piece: 'smile' },
  ],
  animations: {
    idle: {
      duration: 1000,
      bones: {
        body: {
          y: [
            [0, 0],
            [500, 10, 'linear'],
            [1000, 0, 'linear'],
          ],
        },
      },
    },
    attack: {
      duration: 400,
      times: 1,
      bones: {
        arm: {
          rotation: [
            [100, 0],
            [200, 90, 'linear'],
          ],
        },
        tail: { x: [[0, 5]] },
      },
      slots: {
        face: {
          piece: [[150, 'shout']],
          alpha: [
            [0, 1],
            [400, 0, 'linear'],
          ],
        },
      },
      events: [[200, 'hit']],
    },
  },
};

const pieces = { blade: piece, smile: piece, shout: { ...piece, x: 40 }, spear: { ...piece, x: 50 } };

const makeDoll = () => stage.addChild(new Armature(doll, pieces, 'doll_png'));
/**
 * Sprites stand in the order of the slots in the data: 0 is the sword, 1 the face.
 */
const spriteOf = (node: Armature, index: number) => (node.display as Container).children[index] as Sprite;

test('an armature moves its bones, dresses its slots and tells the moment of the hit', () => {
  const figure = makeDoll();
  const log = record(figure);
  figure.play('attack');
  pass(150);
  // At 150 ms the arm is half way between the keys at 100 and 200, so at 45 degrees. Its place
  // adds the body's y of −50 and its own x of 10. The data also moves a bone `tail` that the doll
  // does not have, and this must do no harm.
  expect(figure.slotPlace('sword')).toMatchObject({ x: 10, y: -50, rotation: 45 });
  expect(log).toEqual([]);
  pass(50);
  expect(log).toEqual(['hit']);
  // Alpha falls from 1 to 0 over 400 ms and is 0.5 at 200. The face has worn `shout` since 150,
  // whose x of 40 pixels is 20 in the texture.
  expect(spriteOf(figure, 1).alpha).toBe(0.5);
  expect(spriteOf(figure, 1).texture.frame.x).toBe(20);
  pass(200);
  expect(log).toEqual(['hit', 'loop', 'complete']);
  expect(figure.slotPlace('sword')?.rotation).toBeCloseTo(90);
});

test('an animation plays as often as its data says, for ever without a number, and at any speed', () => {
  const figure = makeDoll();
  const log = record(figure);
  figure.timeScale = 2;
  figure.play('idle');
  // At double speed 500 ms cover the 1000 of `idle`, so each pass ends one round at time 0. The
  // next 125 ms count as 250, half way to the offset of 10, which puts the face at −50 + 5.
  for (let i = 0; i < 4; i++) pass(500);
  expect([log, figure.playing, figure.time]).toEqual([['loop', 'loop', 'loop', 'loop'], true, 0]);
  pass(125);
  expect(figure.slotPlace('face')?.y).toBeCloseTo(-45);
});

test('one animation flows into the next, a stop shows a pose at once', () => {
  const figure = makeDoll();
  figure.play('attack');
  pass(400);
  figure.play('idle');
  // `idle` does not turn the arm. The sword starts from the 90 degrees that `attack` left behind
  // and is half way to 0 after 40 ms, whereas a stop shows the pose without such a passage.
  expect(figure.slotPlace('sword')?.rotation).toBeCloseTo(90);
  pass(40);
  expect(figure.slotPlace('sword')?.rotation).toBeCloseTo(45);
  figure.stop('attack');
  expect(figure.slotPlace('sword')?.rotation).toBe(0);
});

test('a weapon put into a slot stays through all animations until it is taken out', () => {
  const figure = makeDoll();
  figure.replacePiece('sword', 'spear');
  figure.play('attack');
  pass(16);
  expect(spriteOf(figure, 0).texture.frame.x).toBe(25);
  // Undefined gives the slot back its own piece. The sprite changes inside the call, without a
  // frame.
  figure.replacePiece('sword', undefined);
  expect(spriteOf(figure, 0).texture.frame.x).toBe(0);
});

test('a mirrored armature is the exact mirror image', () => {
  const right = makeDoll();
  const left = makeDoll();
  left.scaleX = -1;
  for (const figure of [right, left]) figure.play('attack');
  pass(180);
  const a = spriteOf(right, 0).getBounds();
  const b = spriteOf(left, 0).getBounds();
  // Left and right change places with their signs: the smallest x of one is minus the largest of
  // the other. The comparison is approximate because of rounding in the rotation.
  expect([b.minX, b.maxX, b.minY]).toEqual([-a.maxX, -a.minX, a.minY].map(n => expect.closeTo(n)));
});

test('a figure that nobody can see takes no poses, and stands where it should when it is asked or seen', () => {
  const figure = makeDoll();
  figure.play('attack');
  // Reads the angle in radians from the sprite itself, so it shows what was really posed and not
  // what `slotPlace` works out.
  const sword = () => {
    const { a, b } = spriteOf(figure, 0).localTransform;
    return Math.atan2(b, a);
  };
  figure.visible = false;
  // While hidden, the sprite keeps its old angle, but asking for the slot gives the true 45
  // degrees. Time goes on all the same: once visible, `paint` puts the sword at the 90 degrees of
  // 200 ms.
  pass(150);
  expect(sword()).toBe(0);
  expect(figure.slotPlace('sword')?.rotation).toBeCloseTo(45);
  pass(50);
  figure.visible = true;
  figure.paint();
  expect(sword()).toBeCloseTo(Math.PI / 2);
});

test('an animation that an armature lacks still completes', () => {
  const figure = makeDoll();
  const log = record(figure);
  expect([figure.has('dance'), figure.has('idle'), figure.duration('attack')]).toEqual([false, true, 400]);
  figure.play('dance', -1);
  pass(16);
  expect(log.at(-1)).toBe('complete');
});

// ---- particles

test('particles come at their rate, live their time, and the system tells its end', () => {
  const sparks = new Particles({ rate: 20, life: 250, duration: 1000, alpha: [1, 0] }, 'doll_png');
  const done = vi.fn();
  sparks.on('complete', done);
  stage.addChild(sparks);
  sparks.start();
  // Taken once and read again after later frames, so it has to remain the list that the system
  // fills.
  const { particleChildren } = sparks.display as ParticleContainer<Particle>;
  const alive = () => particleChildren.map(particle => particle.alpha.toFixed(1));
  for (let i = 0; i < 10; i++) pass(100);
  // Each pass of 100 ms brings two particles. After 1000 ms there are pairs aged 200, 100 and 0
  // ms, and with a life of 250 their alpha is 0.2, 0.6 and 1. The time for new ones is over, but
  // the end is told only when the last have died.
  expect(alive()).toEqual(['0.2', '0.2', '0.6', '0.6', '1.0', '1.0']);
  expect(done).not.toHaveBeenCalled();
  for (let i = 0; i < 3; i++) pass(100);
  expect(alive()).toEqual([]);
  expect(done).toHaveBeenCalledOnce();
});
