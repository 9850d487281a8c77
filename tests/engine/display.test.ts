/*
 * Checks the display tree against worked numbers: layout, the coming and going of nodes, touches,
 * and what a frame does and draws. A test builds nodes, mostly on a new stage of 750 by 1334, and
 * changes their properties. It then reads a size or place at once, which settles what the answer
 * depends on, or runs a frame to see the events told and the values left in `display`. Touches are
 * fed straight into `stage.touches`, and logs of names make the order of events testable. The
 * clock and the error handler outlive a stage, so they are reset after each test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import {
  clock,
  DisplayNode,
  Group,
  type Layout,
  type NodeEvent,
  type NodeEventType,
  onHandlerError,
  Rect,
  Stage,
  tween,
} from '#engine';
import { FramePacer } from '../../engine/display/FramePacer.ts';

type Wishes = Partial<
  Pick<DisplayNode, Exclude<keyof DisplayNode, 'written' | 'pins' | 'settled' | 'display'>>
>;

let stage: Stage;
beforeEach(() => {
  stage = new Stage(750, 1334);
});
afterEach(() => {
  clock.reset();
  onHandlerError(null);
});

/** A node of a given size and other properties. */
function box(width: number, height: number, wishes: Wishes = {}): DisplayNode {
  return Object.assign(new DisplayNode(), { width, height }, wishes);
}

function group(layout: Layout, ...children: DisplayNode[]): Group {
  const made = new Group();
  made.layout = layout;
  for (const child of children) made.addChild(child);
  return made;
}

const boxOf = (node: DisplayNode) => [node.x, node.y, node.width, node.height];

/** 1,000 points of text, 20 high, which fill lines of any width. */
class Text extends DisplayNode {
  /**
   * Without a given width (NaN) the text is one line of 1000 by 20. At 200 wide it needs 1000 /
   * 200 = 5 lines and is 100 high; above 1000 it stays one line and grows no wider.
   */
  protected override measure(width: number) {
    const wide = Number.isNaN(width) ? 1000 : width;
    return { width: Math.min(wide, 1000), height: Math.ceil(1000 / wide) * 20 };
  }
}

// ---- layout

const open = { width: Number.NaN, height: Number.NaN };

// The holder measures 400 by 300. `right: 10` puts a box of 100 at 400 - 100 - 10 = 290, and
// `centerX: 5` at 150 + 5 = 155. Held at -10 on both sides, an open box becomes 420 wide, and half
// of 400 is cut to the `maxWidth` of 150.
test.each<[string, Wishes, number[]]>([
  ['left and top', { left: 10, top: 20 }, [10, 20, 100, 50]],
  ['right and bottom', { right: 10, bottom: -20 }, [290, 270, 100, 50]],
  ['offsets from the middle', { centerX: 5, centerY: -5 }, [155, 120, 100, 50]],
  ['both sides, where the written size wins', { left: 0, right: 0, top: 0, bottom: 0 }, [0, 0, 100, 50]],
  [
    'both sides, beyond the edges',
    { ...open, left: -10, right: -10, top: 5, bottom: 15 },
    [-10, 5, 420, 280],
  ],
  ['percentages', { ...open, percentWidth: 50, percentHeight: 50, maxWidth: 150 }, [0, 0, 150, 150]],
  ['limits of the written size', { minWidth: 120, maxHeight: 30 }, [0, 0, 120, 30]],
])('constraints: %s', (_name, wishes, expected) => {
  const holder = group({ kind: 'free' });
  holder.width = 400;
  holder.height = 300;
  expect(boxOf(holder.addChild(box(100, 50, wishes)))).toEqual(expected);
});

const pad = { paddingLeft: 10, paddingTop: 20, paddingRight: 30, paddingBottom: 40 };

// `spread` shares the spare room evenly before, between and after the entries: the column of 200
// needs 160, so four shares of 10, added to the gaps of 5, give 10, 75 and 140. The grid without
// `columns` fits two cells in 230, as a third would need 320.
test.each<[Layout, Wishes, [number, number][], [number, number]]>([
  [
    { kind: 'row', gap: 5, ...pad },
    {},
    [
      [10, 20],
      [115, 20],
      [220, 20],
    ],
    [350, 110],
  ],
  [
    { kind: 'row', alignX: 'end', alignY: 'center' },
    { width: 500, height: 90 },
    [
      [200, 20],
      [300, 20],
      [400, 20],
    ],
    [500, 90],
  ],
  [
    { kind: 'column', gap: 5, alignX: 'center' },
    { width: 200 },
    [
      [50, 0],
      [50, 55],
      [50, 110],
    ],
    [200, 160],
  ],
  [
    { kind: 'column', gap: 5, alignY: 'spread' },
    { height: 200 },
    [
      [0, 10],
      [0, 75],
      [0, 140],
    ],
    [100, 200],
  ],
  [
    { kind: 'grid', columns: 2, gapY: 10, alignY: 'spread' },
    { height: 140 },
    [
      [0, 10],
      [100, 10],
      [0, 80],
    ],
    [200, 140],
  ],
  [
    { kind: 'grid', gapX: 10, gapY: 10 },
    { width: 230 },
    [
      [0, 0],
      [110, 0],
      [0, 60],
    ],
    [230, 110],
  ],
  [
    { kind: 'grid', columns: 2, cellWidth: 120 },
    {},
    [
      [0, 0],
      [120, 0],
      [0, 50],
    ],
    [240, 100],
  ],
])('a flow of three: %j %j', (layout, wishes, places, size) => {
  const flow = Object.assign(group(layout, box(100, 50), box(100, 50), box(100, 50)), wishes);
  // A badge takes no room, a hidden entry keeps its own.
  const badge = flow.addChild(box(20, 20, { inFlow: false, right: -5, top: -5 }), 0);
  // The badge sits at index 0, so index 2 is the second box; hiding it must not let the third one
  // move up.
  (flow.childAt(2) as DisplayNode).visible = false;
  expect(flow.children.slice(1).map(child => [child.x, child.y])).toEqual(places);
  expect([flow.width, flow.height]).toEqual(size);
  expect([badge.x, badge.y]).toEqual([size[0] - 15, -5]);
});

test('a row hears of a new size also from a node in which something has changed just before', () => {
  const inner = group({ kind: 'row' }, box(40, 40));
  const plate = Object.assign(group({ kind: 'row' }, inner), { width: 100, height: 50 });
  const neighbour = box(20, 50);
  stage.addChild(group({ kind: 'row' }, plate, neighbour));
  stage.runFrame();
  // The written size of the plate keeps this change from the row outside. The write to
  // `plate.width` right after has to reach that row all the same, although the plate is already
  // waiting for a layout, or the neighbour would stay at 100.
  inner.addChild(box(20, 20));
  plate.width = 200;
  stage.runFrame();
  expect(neighbour.x).toBe(200);
});

test('percentages along a row share what the others leave', () => {
  const row = group({ kind: 'row', gap: 10 }, box(100, 10));
  row.width = 400;
  const [half, rest] = [new DisplayNode(), new DisplayNode()];
  for (const child of [half, rest]) row.addChild(child);
  // The fixed box and two gaps take 120 of 400. The other 280 are split 50 to 150, since the two
  // ask for more than there is: 70 and 210.
  half.percentWidth = 50;
  rest.percentWidth = 150;
  expect([half, rest].map(boxOf)).toEqual([
    [110, 0, 70, 0],
    [190, 0, 210, 0],
  ]);
});

test('text takes the width that it is given, and everything around it the height that follows', () => {
  const text = Object.assign(new Text(), { left: 50, right: 50, top: 10 });
  const panel = group({ kind: 'free' }, text);
  panel.percentWidth = 100;
  const below = box(100, 100);
  const column = group({ kind: 'column' }, panel, below);
  column.width = 300;
  // The panel is 300 wide and the text 300 - 50 - 50 = 200, hence five lines, 100 high. With `top:
  // 10` the panel gets 110, and `below` starts there. The width has to be known before any height
  // can follow.
  expect([text.width, text.height, panel.height, below.y]).toEqual([200, 100, 110, 110]);
  column.width = 1100;
  expect([text.height, below.y, column.height]).toEqual([20, 30, 130]);
  panel.percentWidth = null;
  Object.assign(text, { left: null, right: null, x: 0 });
  // With no width from above, the limit of 500 breaks the text into two lines: 40, plus 10 at the
  // top, plus the box of 100 make the column 150.
  text.maxWidth = 500;
  expect([panel.width, column.height]).toEqual([500, 150]);
});

test('a ground that reaches beyond its group does not make the group larger', () => {
  const text = box(200, 30);
  // Held on both sides, the ground takes its size from the group and must not count in the group's
  // own: its 220 points would otherwise push the group beyond the 200 of its text.
  const ground = Object.assign(new DisplayNode(), { left: -10, right: -10, top: 0, bottom: 0 });
  const line = group({ kind: 'free' }, ground, text);
  stage.addChild(line);
  expect([line.width, ground.width]).toEqual([200, 220]);
  text.width = 300;
  expect([line.width, ground.width]).toEqual([300, 320]);
});

test('a group is as large as its children reach, also after they have moved', () => {
  const child = box(10, 10);
  const inner = group({ kind: 'free' }, child);
  const outer = group({ kind: 'free' }, inner);
  const badge = box(10, 10, { right: 0 });
  stage.addChild(outer);
  child.x = 90;
  expect([inner.width, outer.width]).toEqual([100, 100]);
  child.x = 190;
  expect(outer.width).toBe(200);
  // From here on something hangs on the size, and must be there without anyone reading it.
  outer.addChild(badge);
  stage.runFrame();
  child.x = 290;
  stage.runFrame();
  // The outer group now reaches to 290 + 10 = 300. A node held by `right` is placed by its right
  // edge, so `display.x` is 300 while `x` is 290.
  expect(badge.display.x).toBe(300);
  badge.removeFromParent();
  stage.runFrame();
  child.x = 390;
  const sizes: number[] = [];
  outer.on('resize', () => sizes.push(outer.width));
  stage.runFrame();
  child.x = 490;
  stage.runFrame();
  expect(sizes).toEqual([400, 500]);
});

test('what code writes to a place holds until a constraint or a size changes', () => {
  const node = stage.addChild(box(100, 100, { centerX: 0, top: 20 }));
  stage.runFrame();
  node.x = 7;
  // Adding a sibling gives the layout a reason to run again, and the written 7 must survive it.
  // The new width then centres the node at (750 - 200) / 2 = 275.
  stage.addChild(box(1, 1));
  stage.runFrame();
  expect([node.x, node.y]).toEqual([7, 20]);
  node.width = 200;
  expect(node.x).toBe(275);
  node.x = 7;
  node.centerX = 5;
  expect(node.x).toBe(280);
});

test('a reset of the position undoes no constraint', () => {
  const bar = stage.addChild(box(750, 100, { bottom: 0 }));
  stage.runFrame();
  for (const node of [bar, stage.addChild(box(1, 1, { x: 50, y: 60 }))]) node.resetPosition();
  expect(stage.children.map(node => [node.x, node.y])).toEqual([
    [0, 1234],
    [0, 0],
  ]);
});

test('a node grows and turns about the point that holds it; its size and place stay', () => {
  // Returns the place and size, which scaling must leave alone, then the stage point of the top
  // left corner. Centred, the middle stays at 375, 667: the doubled width reaches 100 to the left,
  // to 275, and the halved height 25 up, to 642. With a pivot, `x` says where the pivot lies, so
  // the corner falls at 10 - 100 = -90.
  const corners = (wishes: Wishes) => {
    const node = stage.addChild(box(100, 100, { scaleX: 2, scaleY: 0.5, ...wishes }));
    const place = [node.x, node.y, node.width, node.height];
    const { x, y } = node.toStage(0, 0);
    return [...place, x, y];
  };
  expect(corners({ x: 10, y: 10 })).toEqual([10, 10, 100, 100, 10, 10]);
  expect(corners({ centerX: 0, centerY: 0 })).toEqual([325, 617, 100, 100, 275, 642]);
  expect(corners({ right: 0, bottom: 0 })).toEqual([650, 1234, 100, 100, 550, 1284]);
  expect(corners({ x: 10, y: 10, pivotX: 50, pivotY: 50 })).toEqual([10, 10, 100, 100, -90, -15]);
});

test('a resize is told once, after the layout, and what its listener changes is laid out too', () => {
  const [node, follower] = [stage.addChild(new DisplayNode()), stage.addChild(box(10, 10, { right: 0 }))];
  const told: number[] = [];
  // The listener runs inside the frame, after both writes have become one change to 200, and the
  // follower that it widens is laid out before the same frame ends.
  node.on('resize', () => {
    told.push(node.width);
    follower.width = node.width / 2;
  });
  node.width = 100;
  node.width = 200;
  expect([node.width, told]).toEqual([200, []]);
  stage.runFrame();
  expect([told, follower.display.x]).toEqual([[200], 750]);
});

test('a size or place that is read alone is that of a layout of everything, and lays out nobody else', () => {
  // A fixed seed makes the random tree and its changes the same in every run, so a failing round,
  // which the expectation names, can be repeated.
  let seed = 7;
  const draw = (below: number) => {
    seed = (seed * 16_807) % 2_147_483_647;
    return seed % below;
  };
  const pick = <Item>(...items: Item[]) => items[draw(items.length)] as Item;
  const layouts: Layout[] = [
    { kind: 'free' },
    { kind: 'row', gap: 5 },
    { kind: 'column', alignX: 'end' },
    { kind: 'grid' },
  ];
  const change = (node: DisplayNode) =>
    pick(
      () => Object.assign(node, { width: pick(Number.NaN, 50 + draw(200)) }),
      () => Object.assign(node, { height: pick(Number.NaN, 50 + draw(200)) }),
      () => Object.assign(node, { left: pick(null, draw(30)), right: pick(null, draw(30)) }),
      () => Object.assign(node, { top: pick(null, draw(30)), bottom: pick(null, draw(30)) }),
      () => Object.assign(node, { centerX: pick(null, draw(30)), percentHeight: pick(null, 50) }),
      () => Object.assign(node, { x: draw(90), y: draw(90) }),
      () => Object.assign(node, { inFlow: pick(true, false), maxWidth: pick(Infinity, 300) }),
    )();
  const nodes: DisplayNode[] = [];
  // Each group gets two groups and a text, until at depth 0 there are texts alone: 3 + 6 + 12 = 21
  // nodes.
  const grow = (parent: Group, depth: number): void => {
    for (let i = 0; i < 3; i++) {
      const child = depth > 0 && i < 2 ? group(pick(...layouts)) : new Text();
      nodes.push(parent.addChild(child));
      change(child);
      if (child instanceof Group) grow(child, depth - 1);
    }
  };
  grow(stage, 2);
  for (let round = 0; round < 500; round++) {
    let [node, read] = [pick(...nodes), [] as number[]];
    // One to nine changes follow, each with a read of some node after it, so that reads meet a
    // tree that is partly settled and partly not. The last read is the one compared.
    for (let i = draw(9); i >= 0; i--) {
      change(pick(...nodes));
      node = pick(...nodes);
      read = boxOf(node);
    }
    // Marking every node drops what earlier reads have left behind, so `settleAll` works
    // everything out again and gives the measure for the single read.
    for (const one of nodes) one.sizeChanged();
    stage.settleAll();
    expect([round, ...read]).toEqual([round, ...boxOf(node)]);
  }

  const [shown, filled] = [stage.addChild(group({ kind: 'free' }, new Text())), new Text()];
  const sizes: number[] = [];
  // The `resized` set here on the instance notes when `filled` is given its size. Reading `shown`
  // and the stage must not reach it; the frame then settles it once.
  Object.assign(filled, { resized: (width: number) => sizes.push(width) });
  stage.addChild(group({ kind: 'free' }, group({ kind: 'free' }, filled)));
  expect([shown.width, stage.width, sizes.length]).toEqual([1000, 750, 0]);
  stage.runFrame();
  expect(sizes).toEqual([1000]);
});

// ---- the tree

/** Writes down who hears of coming and going, and whether stage and parent can be read. */
function listen(nodes: Record<string, DisplayNode>): string[] {
  const log: string[] = [];
  for (const [name, node] of Object.entries(nodes)) {
    for (const type of ['added', 'removed'] as const) {
      // Stage and parent are read while the event is being told. No expected log holds `without
      // stage`, so a node that goes must still be attached when its listeners hear `removed`.
      node.on(type, () => log.push(`${name} ${type}${node.stage && node.parent ? '' : ' without stage'}`));
    }
  }
  return log;
}

test('coming and going reach the whole subtree, inside the call; moving between siblings tells nothing', () => {
  const leaf = box(1, 1);
  const branch = group({ kind: 'free' }, leaf);
  const log = listen({ branch, leaf });
  stage.addChild(branch);
  expect(log).toEqual(['branch added', 'leaf added']);
  stage.addChild(box(1, 1));
  // The branch stays on the stage while it moves, so neither `added` nor `removed` is told. An
  // index out of range is taken as the nearest end: -1 becomes 0.
  stage.addChild(branch, 100);
  stage.setIndex(branch, -1);
  expect([log.length, stage.indexOf(branch)]).toEqual([2, 0]);
  branch.removeFromParent();
  expect(log.slice(2)).toEqual(['branch removed', 'leaf removed']);
  expect([leaf.stage, branch.parent, leaf.parent]).toEqual([null, null, branch]);
  stage.addChild(branch);
  expect(log).toHaveLength(6);
});

test.each<[string, (window: Group, other: Group, layer: Group) => [NodeEventType, () => void], string[]]>([
  [
    'closes itself as it opens',
    window => ['added', () => window.removeFromParent()],
    ['window added', 'window removed'],
  ],
  [
    'is closed again as it closes',
    window => ['removed', () => window.removeFromParent()],
    ['window added', 'leaf added', 'window removed', 'leaf removed'],
  ],
  [
    'moves on as it closes',
    (window, other) => ['removed', () => other.addChild(window)],
    ['window added', 'leaf added', 'window removed', 'leaf removed', 'window added', 'leaf added'],
  ],
  [
    'is opened again in its place as it closes',
    (window, _, layer) => ['removed', () => [window.removeFromParent(), layer.addChild(window)]],
    ['window added', 'leaf added', 'window removed', 'leaf removed', 'window added', 'leaf added'],
  ],
  [
    'empties itself as it opens',
    window => ['added', () => window.removeChildren()],
    ['window added', 'window removed'],
  ],
])('a window that %s', (_name, handler, expected) => {
  const leaf = box(1, 1);
  const window = group({ kind: 'free' }, leaf);
  const [layer, other] = [stage.addChild(new Group()), stage.addChild(new Group())];
  const log = listen({ window, leaf });
  // The handler is added after the log's own listener, so the window's line is written before it
  // acts. A window closed or emptied as it opens has no leaf left to tell. One that is put back or
  // elsewhere as it closes first finishes its round: the leaf hears `removed` before anything is
  // `added`.
  window.once(...handler(window, other, layer));
  layer.addChild(window);
  layer.removeChild(window);
  expect(log).toEqual(expected);
});

test('listeners are unique by event, function and receiver, and stand changes while they are told', () => {
  const node = new DisplayNode();
  const log: string[] = [];
  const errors: unknown[] = [];
  onHandlerError(error => errors.push(error));
  const hear = function (this: string) {
    log.push(this);
  };
  node.kit.add('change', () => log.push('kit'));
  node.on('change', hear, 'a');
  node.on('change', hear, 'a');
  // In the first round this takes `b` out before its turn, so it is not called. `c`, added during
  // the same round, waits for the next one, and the thrown error goes to `onHandlerError` without
  // keeping `d` from its turn.
  node.on('change', () => node.off('change', hear, 'b'));
  node.on('change', hear, 'b');
  node.once('change', () => {
    node.on('change', hear, 'c');
    throw new Error('broken');
  });
  node.on('change', hear, 'd');
  node.emit('change');
  expect([log, errors]).toEqual([['kit', 'a', 'd'], [new Error('broken')]]);
  node.emit('change');
  expect(log.slice(3)).toEqual(['kit', 'a', 'd', 'c']);
  // `gameListeners` leaves out what was added through `kit`, so the kit's listener is still heard
  // afterwards.
  for (const { type, listener, receiver } of node.gameListeners()) {
    node.off(type as NodeEventType, listener, receiver);
  }
  node.emit('change');
  expect(log.slice(7)).toEqual(['kit']);
});

// ---- touch

const names = new Map<DisplayNode, string>();

/** Writes down every touch event that bubbles to the stage, as "event of node". */
function watchTouches(): string[] {
  const log: string[] = [];
  const types = ['touchBegin', 'touchMove', 'touchEnd', 'touchCancel', 'tap'] as const;
  // A node that was never passed to `named` is written down as `stage` too.
  const note = ({ type, target }: NodeEvent) => log.push(`${type} ${names.get(target) ?? 'stage'}`);
  for (const type of types) stage.on(type, note);
  return log;
}

function named<Node extends DisplayNode>(name: string, node: Node): Node {
  names.set(node, name);
  return node;
}

// The point tried is 50, 40. The turned button hangs at x 100 and reaches 2 * 50 = 100 to the left
// and 100 down, so it covers the point, which its unturned box would miss.
test.each<[string, (panel: Group, button: DisplayNode) => void, string]>([
  ['the topmost node', () => {}, 'button'],
  ['an invisible area', (_panel, button) => Object.assign(button, { alpha: 0 }), 'button'],
  ['a hidden node', (_panel, button) => Object.assign(button, { visible: false }), 'panel'],
  ['a node that takes no touches', (_panel, button) => Object.assign(button, { touchable: false }), 'panel'],
  ['a layer whose children do', panel => Object.assign(panel, { touchable: false }), 'button'],
  [
    'a gap in such a layer',
    (panel, button) => Object.assign(panel, { touchable: false }) && button.removeFromParent(),
    'below',
  ],
  [
    'a group that answers for its children',
    panel => Object.assign(panel, { childrenTouchable: false }),
    'panel',
  ],
  ['what a group has cut off', panel => Object.assign(panel, { clipped: true, width: 20 }), 'below'],
  ['scrolled content', panel => Object.assign(panel, { scrollX: 200 }), 'panel'],
  [
    'a turned and scaled node',
    (_panel, button) => Object.assign(button, { x: 100, rotation: 90, scaleY: 2 }),
    'button',
  ],
])('a touch finds %s', (_name, change, expected) => {
  stage.addChild(named('below', box(750, 1334)));
  const panel = named('panel', stage.addChild(group({ kind: 'free' })));
  panel.width = panel.height = 300;
  const button = panel.addChild(named('button', box(100, 50)));
  change(panel, button);
  expect(names.get(stage.nodeAt(50, 40) as DisplayNode)).toBe(expected);
});

test('a finger that lifts where it began taps; one that slides off lets go', () => {
  const log = watchTouches();
  const icon = named('icon', box(50, 50));
  const text = named('text', box(50, 50, { x: 50 }));
  const button = stage.addChild(named('button', group({ kind: 'free' }, icon, text)));
  for (const node of [icon, button]) node.on('releaseOutside', () => log.push(`left ${names.get(node)}`));

  stage.touches.begin(0, 45, 10);
  stage.touches.end(0, 45, 10);
  expect(log.splice(0)).toEqual(['touchBegin icon', 'touchEnd icon', 'tap icon']);
  // It rolls on to the next part of the same button.
  stage.touches.begin(0, 45, 10);
  // The finger goes from the icon to the text beside it. The tap goes to the button, the nearest
  // node that holds both, and of the two listeners for `releaseOutside` the icon's alone is
  // called.
  stage.touches.end(0, 55, 10);
  expect(log.splice(0)).toEqual(['touchBegin icon', 'touchEnd text', 'left icon', 'tap button']);
  stage.touches.begin(0, 45, 10);
  stage.touches.move(0, 45, 400);
  stage.touches.end(0, 45, 400);
  expect(log.splice(0)).toEqual([
    'touchBegin icon',
    'touchMove icon',
    'touchEnd stage',
    'left icon',
    'left button',
  ]);
});

test('a stopped event reaches no parent', () => {
  const button = stage.addChild(group({ kind: 'free' }, box(50, 50)));
  const log = watchTouches();
  button.on('touchEnd', event => event.stopPropagation());
  stage.touches.begin(0, 10, 10);
  stage.touches.end(0, 10, 10);
  expect(log).toEqual(['touchBegin stage', 'tap stage']);
});

test.each<[string, (button: DisplayNode) => void]>([
  ['the system takes it away', () => stage.touches.cancel(0)],
  ['the page loses the focus', () => stage.touches.cancelAll()],
  ['the window closes', button => button.parent?.removeFromParent()],
])('a press ends without a tap when %s', (_name, end) => {
  const button = named('button', box(50, 50));
  stage.addChild(group({ kind: 'free' }, button));
  const log = watchTouches();
  stage.touches.begin(0, 10, 10);
  end(button);
  stage.touches.end(0, 10, 10);
  expect(log).toEqual(['touchBegin button', 'touchCancel button']);
});

test('a scroller can take a touch over; the other finger goes on', () => {
  const cell = named('cell', box(100, 100));
  const list = stage.addChild(named('list', group({ kind: 'free' }, cell)));
  const button = stage.addChild(named('button', box(100, 100, { y: 200 })));
  let cancelled = 0;
  cell.on('touchCancel', () => cancelled++);
  const log = watchTouches();
  stage.touches.begin(0, 50, 50);
  stage.touches.begin(1, 50, 250);
  stage.touches.begin(2, 50, 50);
  // The first claim takes finger 0 from the cell, which hears `touchCancel`; a second claim on the
  // same finger is refused. From then on its moves and its end go to the list, wherever it is, and
  // no tap follows.
  expect([stage.touches.claim(0, list), stage.touches.claim(0, button), cancelled]).toEqual([true, false, 1]);
  stage.touches.move(0, 50, 250);
  stage.touches.end(0, 50, 50);
  stage.touches.end(1, 50, 250);
  expect(log).toEqual([
    'touchBegin cell',
    'touchBegin button',
    'touchMove list',
    'touchEnd list',
    'touchEnd button',
    'tap button',
  ]);
});

// ---- frames

test('a frame runs timers, deferred calls, tweens, frame events and layout in this order', async () => {
  const log: string[] = [];
  const node = stage.addChild(new DisplayNode());
  const state = { value: 0 };
  node.on('resize', () => log.push('layout'));
  node.on('frame', () => {
    log.push(`frame event after ${state.value}`);
    node.width++;
  });
  tween(state).to({ value: 1 }, 1);
  clock.later(() => {
    log.push('deferred');
    // A call deferred from within a deferred call waits for the next frame instead of prolonging
    // this one.
    clock.later(() => log.push('one frame later'));
  });
  clock.after(1, () => log.push('timer'));
  // Real time passes here, enough for the timer and the tween of 1 millisecond each to be due in
  // the same frame.
  await new Promise(resolve => setTimeout(resolve, 5));
  stage.runFrame();
  expect(log.splice(0)).toEqual(['timer', 'deferred', 'frame event after 1', 'layout']);
  node.removeFromParent();
  stage.runFrame();
  expect(log).toEqual(['one frame later']);
});

test.each([
  [60, 60, 60],
  [120, 60, 60],
  [90, 60, 60],
  [144, 60, 60],
  [120, 30, 30],
  [50, 60, 50],
])('a display of %i Hz at a frame rate of %i gives %i frames a second', (hertz, frameRate, frames) => {
  const pacer = new FramePacer();
  // Ten seconds of display ticks, each late by 0, 0.5 or 1 millisecond in turn. The pacer has to
  // keep the average despite this jitter, also where 60 does not divide the display's rate, as at
  // 90 or 144.
  const moments = Array.from({ length: hertz * 10 }, (_, i) => (i * 1000) / hertz + (i % 3) / 2);
  const due = moments.filter(moment => pacer.isDue(moment, frameRate));
  expect(Math.round(due.length / 10)).toBe(frames);
});

test.each<[string, (node: DisplayNode, hidden: DisplayNode) => void, boolean]>([
  ['nothing', () => {}, false],
  [
    'a value that is the same',
    node => Object.assign(node, { x: 0, alpha: 1, width: 50, visible: true }),
    false,
  ],
  [
    'something hidden is not drawn',
    (_node, hidden) => Object.assign(hidden, { x: 9, alpha: 0.5, width: 90 }),
    false,
  ],
  ['a place is drawn', node => Object.assign(node, { x: 9 }), true],
  ['a size is drawn', node => Object.assign(node, { width: 90 }), true],
  [
    'the visibility is drawn',
    (_node, hidden) => Object.assign(hidden.parent as Group, { visible: true }),
    true,
  ],
  ['the children is drawn', node => node.removeFromParent(), true],
])('a change of %s', (_name, change, drawn) => {
  const [node, hidden] = [stage.addChild(box(50, 50)), box(50, 50)];
  stage.addChild(group({ kind: 'free' }, hidden)).visible = false;
  stage.runFrame();
  change(node, hidden);
  // The layout is settled without a frame, since a frame would leave `needsDrawing` false before
  // it can be read.
  stage.settleAll();
  expect(stage.needsDrawing).toBe(drawn);
});

// ---- what nobody can see

test('below a ground that hides the whole stage nothing is drawn, until it goes, fades, shrinks or opens', () => {
  const below = stage.addChild(new Group());
  const moving = below.addChild(box(10, 10));
  const window = stage.addChild(new Group());
  const ground = window.addChild(Object.assign(new Rect(), { width: 750, height: 1334 }));
  const above = window.addChild(box(10, 10));
  // The frame first takes in what has changed and leaves nothing to draw, so the answer depends on
  // the move of `node` alone.
  const isDrawn = (node: DisplayNode) => {
    stage.runFrame();
    node.x++;
    return stage.needsDrawing;
  };
  expect([isDrawn(moving), isDrawn(above), moving.isShown]).toEqual([false, true, true]);
  const cases: [Partial<Rect>, Partial<Rect>][] = [
    [{ alpha: 0.9 }, { alpha: 1 }],
    [{ fillAlpha: 0.7 }, { fillAlpha: 1 }],
    [{ x: 1 }, { x: 0 }],
    [{ height: 1300 }, { height: 1334 }],
    [{ visible: false }, { visible: true }],
    [{ hole: { x: 0, y: 0, width: 9, height: 9 } }, { hole: null }],
  ];
  for (const [open, closed] of cases) {
    Object.assign(ground, open);
    expect([open, isDrawn(moving)]).toEqual([open, true]);
    Object.assign(ground, closed);
    expect([closed, isDrawn(moving)]).toEqual([closed, false]);
  }
  window.alpha = 0.5;
  expect(isDrawn(moving)).toBe(true);
  window.alpha = 1;
  expect(isDrawn(moving)).toBe(false);
  stage.addChild(below);
  expect(isDrawn(moving)).toBe(true);
  stage.addChild(below, 0);
  stage.runFrame();
  window.removeFromParent();
  expect([isDrawn(moving), below.display.visible]).toEqual([true, true]);
});

test('what vanishes is clear at once and leaves with a later frame, unless it is shown again', () => {
  const [going, staying] = [stage.addChild(box(10, 10)), stage.addChild(box(10, 10))];
  const gone: string[] = [];
  going.vanish(() => gone.push('going'));
  staying.vanish(() => gone.push('staying'));
  expect([going.alpha, going.parent, gone]).toEqual([0, stage, []]);
  // Showing the node again calls off its leaving, and its callback stays uncalled.
  staying.alpha = 1;
  stage.runFrame();
  expect([going.parent, staying.parent, gone]).toEqual([null, stage, ['going']]);
  // Off the stage there is no frame to wait for, so the callback runs inside the call.
  going.vanish(() => gone.push('off the stage'));
  expect(gone).toEqual(['going', 'off the stage']);
});
