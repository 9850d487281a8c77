/** Frames that are as high as what they hold. */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clock, Fitting, Group, Rect, Scroller, Stage, TabBar } from '#engine';

/**
 * Height of the parent, and so the upper limit for the frame.
 */
const FULL = 900;
const BUTTON = 80;
/** Points that stay free between parts. */
const GAP = 30;

let stage: Stage;
let room: Group;
let frame: Fitting;
/** What scrolls. */
let content: Rect;

/** A heading of 100 points, then what scrolls, then a button at the foot. */
beforeEach(() => {
  vi.useFakeTimers();
  stage = new Stage(750, 1334);
  room = place(new Group(), { width: 600, height: FULL });
  // No height is given, because working it out is the frame's task; 300 is the least it may
  // choose.
  frame = place(new Fitting(), { left: 0, right: 0, minHeight: 300 });
  content = place(new Rect(), { width: 600 });
  frame.addChild(place(new Rect(), { left: 0, right: 0, top: 0, height: 100 }));
  frame.addChild(place(new Rect(), { left: 0, right: 0, bottom: 0, height: BUTTON }));
  stage.addChild(room).addChild(frame);
});
afterEach(() => {
  // The clock is shared by the whole engine, so what is still waiting in it must not reach the
  // next test.
  clock.reset();
  vi.useRealTimers();
});

/**
 * Returns the node it was given, so that it can be set up and added in one expression.
 * `beforeEach` may use it although it is declared further down, since the callback runs only after
 * the module has been evaluated.
 */
const place = <Node extends object>(node: Node, values: Partial<Node>): Node => Object.assign(node, values);

/**
 * The scroller fills the room between heading and button, so the frame needs 100 + content + 80
 * points to show everything.
 */
function addScroller(): void {
  const scroller = place(new Scroller(), { left: 0, right: 0, top: 100, bottom: BUTTON });
  scroller.addChild(new Group()).addChild(content);
  frame.addChild(scroller);
}

function frames(count: number): void {
  for (let i = 0; i < count; i++) stage.runFrame();
}

// With 400 points of content the frame takes 580. With 20 it would need only 200 and is raised to
// 300; with 5000 it stops at the 900 of its parent.
test.each([
  ['as high as its content', 400, 100 + 400 + BUTTON],
  ['never lower than its least height', 20, 300],
  ['never higher than its parent', 5000, FULL],
])('a frame around what scrolls is %s', (_, high, expected) => {
  addScroller();
  // A background that is tied to both edges follows the height of the frame and must not add to
  // it.
  frame.addChild(place(new Rect(), { left: 0, right: 0, top: 0, bottom: 0 }));
  content.height = high;
  frames(1);
  expect(frame.height).toBe(expected);
  // Without other orders the frame stands in the middle: at a height of 580 it begins at (900 -
  // 580) / 2 = 160.
  expect(frame.y).toBe((FULL - expected) / 2);
});

test('the part of a column that takes the rest of the room gives it up, too', () => {
  const column = place(new Group(), {
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    layout: { kind: 'column', gap: 10 },
  });
  // The sheet asks for the whole height, but what counts is what it holds: 20 + 300 + 20 = 340.
  // With the gap of 10 and the part of 200 below, the frame gets 550.
  const sheet = place(new Group(), { percentHeight: 100, width: 600 });
  const scroller = place(new Scroller(), { left: 0, right: 0, top: 20, bottom: 20 });
  scroller.addChild(new Group()).addChild(content);
  sheet.addChild(scroller);
  column.addChild(sheet);
  column.addChild(place(new Rect(), { width: 100, height: 200 }));
  frame.removeChildren();
  frame.addChild(column);
  content.height = 300;
  frames(1);
  expect(frame.height).toBe(20 + 300 + 20 + 10 + 200);
});

test('a frame without anything that scrolls closes the hole between its parts', () => {
  // Lifts the lower limit of 300, which would otherwise hide the result of 100 + 30 + 80 = 210.
  frame.minHeight = 0;
  frames(1);
  expect(frame.height).toBe(100 + GAP + BUTTON);
});

test('what stands in the middle keeps its distance from both sides', () => {
  // Above the middle there must be room for heading, gap and half of this part, 100 + 30 + 100 =
  // 230, and the same again below it: 460.
  frame.addChild(place(new Rect(), { width: 100, centerX: 0, centerY: 0, height: 200 }));
  frames(1);
  // The heading is higher than the button, so the middle of the frame needs more room above it.
  expect(frame.height).toBe(2 * (100 + GAP) + 200);
});

test('later on a frame grows downwards, and nothing makes it lower under the finger', () => {
  addScroller();
  content.height = 400;
  // Lets the frame settle first, since the first frame still places it freely, while later changes
  // keep its upper edge.
  frames(60);
  const top = frame.y;
  content.height = 100;
  frames(1);
  expect([frame.y, frame.height]).toEqual([top, 580]);
  // The height grows from 580 to 680 and the upper edge stays at 160, as 160 + 680 still fits into
  // 900. With 5000 points the full height is needed, and only then does the edge move up to 0.
  content.height = 500;
  frames(1);
  expect([frame.y, frame.height]).toEqual([top, 680]);
  content.height = 5000;
  frames(1);
  expect([frame.y, frame.height]).toEqual([0, FULL]);
});

test('a frame that hangs keeps its upper edge, however much is added later on', () => {
  addScroller();
  // Giving up `centerY` lets `top` decide the position, so growth goes downwards only.
  place(frame, { top: 0, centerY: null });
  content.height = 300;
  frames(60);
  expect([frame.y, frame.height]).toEqual([0, 100 + 300 + BUTTON]);
  content.height = 5000;
  frames(1);
  expect([frame.y, frame.height]).toEqual([0, FULL]);
});

test('of a higher parent a frame takes more only for what scrolls', () => {
  frame.usualHeight = 600;
  // This part reaches down to 800 but doesn't scroll, so the usual height of 600 holds. The
  // scroller below needs 100 + 500 + 80 = 680 and may go beyond it.
  const tall = frame.addChild(place(new Rect(), { width: 100, top: 100, height: 700 }));
  frames(1);
  expect(frame.height).toBe(600);
  frame.removeChild(tall);
  addScroller();
  content.height = 500;
  frames(1);
  expect(frame.height).toBe(100 + 500 + BUTTON);
});

test.each([
  ['keeps most of its height, since pages differ', FULL],
  ['is not higher on a higher stage unless it holds more', 700],
])('a frame with tabs %s', (_, usualHeight) => {
  frame.usualHeight = usualHeight;
  addScroller();
  frame.addChild(place(new TabBar(), { top: 0, items: [1, 2] }));
  frames(1);
  // The content has no height here, so the share of 0.6 decides: 540 of 900 and 420 of 700, both
  // above the least height of 300.
  expect(frame.height).toBe(usualHeight * 0.6);
});
