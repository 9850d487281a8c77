/** Lists and scrollers: cells for records, selection, dragging, flinging, and lists of any length. */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import {
  clock,
  type DisplayNode,
  Group,
  Image,
  ItemRenderer,
  Label,
  type Layout,
  List,
  onHandlerError,
  Scroller,
  Stage,
} from '#engine';

let stage: Stage;
/** What happened, in order. */
let log: string[];

// `made` is declared further down, which works because the hook runs only after the whole module
// has been evaluated. Timers are faked before the stage is created, so time moves only when a test
// calls for it.
beforeEach(() => {
  vi.useFakeTimers();
  stage = new Stage(750, 1334);
  log = [];
  made = 0;
});
// The engine's clock is shared by the tests of this module, so it is reset before real time
// returns.
afterEach(() => {
  clock.reset();
  vi.useRealTimers();
});

/** How many cells were created. */
let made = 0;

/** A row of 700 by 100 points that notes what happens to it. */
class Row extends ItemRenderer<number> {
  readonly title = this.addChild(new Label());

  /**
   * Counts the cells created, which is how the tests on long lists tell reuse from creation.
   */
  constructor() {
    super();
    made++;
    this.width = 700;
    this.height = 100;
  }

  /**
   * Runs for a new record and also when the selection changes, hence the star. Tests that care
   * about other events filter out the `draw` lines or clear the log first.
   */
  protected override onData(): void {
    this.title.text = `${this.data}${this.selected ? '*' : ''}`;
    log.push(`draw ${this.data}`);
  }

  protected override onEnter(): void {
    log.push(`enter ${this.data}`);
  }

  protected override onExit(): void {
    log.push(`exit ${this.data}`);
  }
}

const numbers = (count: number) => Array.from({ length: count }, (_, i) => i);
/**
 * Goes through the children, so for a virtual list it gives only the cells that exist at the
 * moment.
 */
const textsOf = (list: List<number>) => list.children.map(cell => (cell as Row).title.text);

function listOf(count: number, options: Partial<List<number>> = {}): List<number> {
  const list = new List<number>();
  list.itemRenderer = Row;
  // Options are set before the records, so layout and `virtual` already hold when cells are made.
  // A `selectedIndex` given here is set while the list is still empty.
  Object.assign(list, options);
  list.items = numbers(count);
  return list;
}

/** A view of 700 by 450 points on the list, on the stage. */
function scrolling(list: Group, options: Partial<Scroller> = {}): Scroller {
  const scroller = new Scroller();
  scroller.addChild(list);
  // The options come after the standard size and can replace it, for example with a height of NaN.
  Object.assign(scroller, { width: 700, height: 450 }, options);
  return stage.addChild(scroller);
}

/**
 * No frame runs between touching and lifting.
 */
const tap = (x: number, y: number) => {
  stage.touches.begin(0, x, y);
  stage.touches.end(0, x, y);
};

/** Moves a finger through these points, one a frame. */
function swipe(...points: (readonly [number, number])[]): void {
  // The first point puts the finger down; each later one comes 16 ms after the one before. Without
  // these frames all moves would share one moment, and a fling would have no time to measure its
  // speed by.
  const [first, ...rest] = points;
  if (first) stage.touches.begin(0, ...first);
  for (const point of rest) {
    frame();
    stage.touches.move(0, ...point);
  }
}
/**
 * Lifts at 0, 0 whatever the last point was. It is meant for the end of a drag, where the content
 * has to stay at the place that the last move gave it.
 */
const lift = () => stage.touches.end(0, 0, 0);

/**
 * Time goes first and the frame follows, so the frame sees the clock already moved on by 16 ms.
 */
function frame(count = 1): void {
  for (let i = 0; i < count; i++) {
    vi.advanceTimersByTime(16);
    stage.runFrame();
  }
}

// The list is on no stage and no frame runs, so cells and height must be there when the assignment
// returns. Height: 5 + 3 × 100 + 2 × 10 = 325, and 5 + 100 for a single record.
test('cells are drawn and the list has its height as soon as the records are set', () => {
  const list = listOf(3, { layout: { kind: 'column', gap: 10, paddingTop: 5 } });
  expect(textsOf(list)).toEqual(['0', '1', '2']);
  expect(list.height).toBe(325);
  list.items = numbers(1);
  expect(list.height).toBe(105);
});

test('code selects in silence; a tap tells a new choice and each tap', () => {
  const list = stage.addChild(listOf(3));
  list.on('change', () => log.push(`change ${list.selectedItem}`));
  list.on('itemTap', ({ data }) => log.push(`tap ${data.index}`));
  list.selectedIndex = 1;
  expect(textsOf(list)).toEqual(['0', '1*', '2']);
  log = [];
  // Row 1 is already selected, so tapping it tells only `itemTap`. The tap on row 2 changes the
  // selection, and `change` is told before `itemTap`.
  tap(10, 150);
  tap(10, 250);
  expect(log.filter(line => !line.startsWith('draw'))).toEqual(['tap 1', 'change 2', 'tap 2']);
  expect(textsOf(list)).toEqual(['0', '1', '2*']);
  // An index of -1 means that nothing is selected.
  list.selectedIndex = -1;
  expect([list.selectedItem, ...textsOf(list)]).toEqual([undefined, '0', '1', '2']);
});

test('new records keep the selected index and draw every cell, also for the same records', () => {
  const list = listOf(3, { selectedIndex: 2 });
  const cells = [...list.children];
  log = [];
  // A copy with equal records still draws every cell, but the cells themselves are kept.
  list.items = [...list.items];
  expect(log).toEqual(['draw 0', 'draw 1', 'draw 2']);
  expect(list.children).toEqual(cells);
  // Index 2 survives although there is only one record now, and it marks the third record as soon
  // as one exists again.
  list.items = [7];
  expect(list.selectedIndex).toBe(2);
  list.items = [7, 8, 9];
  expect(textsOf(list)).toEqual(['7', '8', '9*']);
});

// The change is told before the tap, so the records are replaced between the two events. The tap
// must still carry the record that was touched, 1, and not the 8 that has taken its place.
test('a handler of the change may fill the list anew', () => {
  const list = stage.addChild(listOf(3));
  const taps: unknown[] = [];
  list.on('change', () => {
    list.items = [9, 8, 7];
  });
  list.on('itemTap', ({ data }) => taps.push(data));
  tap(10, 150);
  expect(taps).toEqual([{ index: 1, item: 1 }]);
  expect(textsOf(list)).toEqual(['9', '8*', '7']);
});

test('a cell may convert its record while it draws, and one that fails does not stop the others', () => {
  const errors: unknown[] = [];
  onHandlerError(error => errors.push(error));
  class PairCell extends ItemRenderer<number | number[]> {
    protected override onData(): void {
      // The converted value replaces the cell's `data` during its own drawing. Record 2 is
      // converted before it throws, so its cell holds [2, 0] like the others, and the error is
      // reported exactly once.
      if (typeof this.data === 'number') this.data = [this.data, 0];
      if (this.data[0] === 2) throw new Error('no such item');
    }
  }
  const list = new List<number>();
  list.itemRenderer = PairCell;
  list.items = [1, 2, 3];
  expect(numbers(3).map(i => list.cellAt(i)?.data)).toEqual([
    [1, 0],
    [2, 0],
    [3, 0],
  ]);
  expect(errors).toEqual([new Error('no such item')]);
  // The handler is set for the whole engine and would otherwise stay in place for the tests that
  // follow.
  onHandlerError(null);
});

test('the cell class can follow the record', () => {
  class Gap extends ItemRenderer {}
  const list = new List<number>();
  // Here `itemRenderer` is a function from record to cell class, not a class. When the classes
  // change order, a cell of the wrong class cannot be kept at its index.
  list.itemRenderer = item => (item < 0 ? Gap : Row);
  list.items = [1, -1];
  expect(list.children.map(cell => cell.constructor)).toEqual([Row, Gap]);
  list.items = [-1, -1, 1];
  expect(list.children.map(cell => cell.constructor)).toEqual([Gap, Gap, Row]);
});

test('records that their cells name stay where they are, and new ones take the places of those that are gone', () => {
  // The static `keyOf` gives a record its identity; here a number is its own key.
  class Named extends Row {
    static keyOf(record: unknown): unknown {
      return record;
    }
  }
  const list = new List<number>();
  list.itemRenderer = Named;
  list.items = [1, 2, 3, 4];
  stage.addChild(list);
  // The same four records in another order change nothing on the stage. In the next assignment 2
  // is gone and 5 is new, so 5 takes the second place while 1, 3 and 4 stay. `items` returns this
  // arranged order, not the assigned one.
  list.items = [3, 4, 1, 2];
  expect(list.items).toEqual([1, 2, 3, 4]);
  list.items = [5, 4, 3, 1];
  expect(list.items).toEqual([1, 5, 3, 4]);
  // Away from the stage there is no order on view to preserve, and the records are taken as given.
  stage.removeChild(list);
  list.items = [5, 4, 3, 1];
  expect(list.items).toEqual([5, 4, 3, 1]);
});

// Cell 1 stays at y 100, so the invisible cell keeps its 100 points. Filling the list again
// restores visibility and alpha, which keeps changes made to a cell from clinging to later
// records.
test('a hidden cell keeps its place until the list is filled again', () => {
  const list = listOf(3);
  const hidden = list.cellAt(0) as Row;
  Object.assign(hidden, { visible: false, alpha: 0.5 });
  expect(list.cellAt(1)?.y).toBe(100);
  list.items = numbers(3);
  expect([hidden.visible, hidden.alpha]).toEqual([true, 1]);
});

// ---- long lists

const cellPlaces = (list: List<number>, from: number, to: number) =>
  numbers(to - from).map(i => {
    // A missing cell gives undefined instead of a place, so a gap in the long list shows up in the
    // comparison.
    const cell = list.cellAt(from + i);
    return cell && [cell.x, cell.y, cell.width, cell.height];
  });

// Lays out the same 200 records once with all cells and once virtually. The complete list serves
// as the yardstick for the size of the content and the place of each cell that the long one shows.
test.each<[string, Layout]>([
  ['a column', { kind: 'column', gap: 12, paddingTop: 30, paddingBottom: 20 }],
  ['a row', { kind: 'row', gap: 12, paddingLeft: 30, paddingRight: 20 }],
  ['a grid', { kind: 'grid', gapX: 5, gapY: 12, paddingLeft: 10, cellWidth: 170, cellHeight: 100 }],
  [
    'a grid of given columns',
    { kind: 'grid', gapY: 12, columns: 2, paddingTop: 8, alignX: 'center', cellWidth: 200 },
  ],
])('a long list stands like a short one: %s', (_, layout) => {
  const direction = layout.kind === 'row' ? 'horizontal' : 'vertical';
  const place = layout.kind === 'row' ? 'scrollX' : 'scrollY';
  const [plain, long] = [false, true].map(virtual => {
    const list = listOf(200, { layout, virtual });
    scrolling(list, { direction });
    return list;
  }) as [List<number>, List<number>];
  expect([long.contentWidth, long.contentHeight]).toEqual([plain.contentWidth, plain.contentHeight]);
  // Jumps far ahead and then part of the way back, so cells have to be reused in both directions.
  for (const scroll of [0, 1500, 333]) {
    long[place] = scroll;
    const shown = long.children.map(cell => (cell as Row).itemIndex);
    const [first = 0, last = 0] = [shown[0], shown.at(-1)];
    expect(cellPlaces(long, first, last + 1)).toEqual(cellPlaces(plain, first, last + 1));
    // The cells cover the view, and none lies wholly outside.
    const [side, size, room] =
      layout.kind === 'row' ? (['x', 'width', 700] as const) : (['y', 'height', 450] as const);
    // Finds the cells that overlap the view. The comparisons are strict, so a cell that merely
    // meets the edge does not count.
    const touching = numbers(200).filter(i => {
      const cell = plain.cellAt(i) as Row;
      return cell[side] + cell[size] > scroll && cell[side] < scroll + room;
    });
    expect(shown.filter(i => touching.includes(i))).toEqual(touching);
    // Spare cells are allowed, one in a row or column and up to eight in a grid, but no more.
    expect(shown.length - touching.length).toBeLessThanOrEqual(layout.kind === 'grid' ? 8 : 1);
  }
});

test('a list of 5,000 makes as many cells as a list of 20', () => {
  const count = (length: number) => {
    // Starts each count at 0, and the scroller is removed afterwards so that only one is on the
    // stage at a time.
    made = 0;
    const scroller = scrolling(listOf(length, { virtual: true }));
    frame();
    scroller.removeFromParent();
    return made;
  };
  expect(count(5000)).toBe(count(20));
  // A view of 450 points can touch at most six rows of 100, for example from 60 to 510.
  expect(made).toBeLessThanOrEqual(6);
});

test('a cell that is used again leaves and enters, and starts clean', () => {
  const list = listOf(5000, { virtual: true });
  scrolling(list);
  const first = list.cellAt(0) as Row;
  first.visible = false;
  log = [];
  const before = made;
  // The view now covers 100 to 550, that is rows 1 to 5. Row 0 lies wholly outside, so its cell
  // goes to record 5. It leaves while it still holds the old record, then draws, then enters, and
  // `made` does not grow.
  list.scrollY = 100;
  expect(log).toEqual(['exit 0', 'draw 5', 'enter 5']);
  expect([list.cellAt(0), list.cellAt(5), first.visible, made]).toEqual([undefined, first, true, before]);
  list.scrollY = 400_000;
  expect(textsOf(list)).toEqual(['4000', '4001', '4002', '4003', '4004']);
});

test('a long list fills up when it grows and keeps up with its records', () => {
  const list = listOf(30, { virtual: true });
  const scroller = scrolling(list);
  scroller.height = 1000;
  frame();
  expect(list.numChildren).toBe(10);
  // 2000 is the last position for 30 rows in a view of 1000. With 12 rows the end lies at 1200 −
  // 1000 = 200, and the next frame brings the list back there.
  list.scrollY = 2000;
  list.items = numbers(12);
  frame();
  expect(list.scrollY).toBe(200);
  expect(textsOf(list)[0]).toBe('2');
  list.items = [];
  expect([list.numChildren, list.contentHeight]).toEqual([0, 0]);
});

// ---- scrolling

test('a drag takes the touch from what lies below; a tremble does not', () => {
  const list = listOf(20);
  scrolling(list);
  const heard: string[] = [];
  for (const type of ['tap', 'touchEnd', 'touchCancel'] as const)
    list.cellAt(2)?.on(type, () => heard.push(type));
  // Ten points are a tremble, and the cell under the finger still gets its tap, which selects row
  // 2.
  swipe([50, 250], [50, 240]);
  stage.touches.end(0, 50, 240);
  expect(heard.splice(0)).toEqual(['touchEnd', 'tap']);
  expect(list.scrollY).toBe(0);
  // The first 20 points turn the touch into a drag and do not move the content. Scrolling counts
  // from there: 230 − 130 = 100. The cell hears `touchCancel` in place of an end and a tap, so the
  // selection stays as the first touch left it.
  swipe([50, 250], [50, 230], [50, 130]);
  expect(list.scrollY).toBe(100);
  lift();
  expect(heard).toEqual(['touchCancel']);
  expect(list.selectedIndex).toBe(2);
});

test('a fling glides on and comes to rest, and then nothing runs', () => {
  const list = listOf(100);
  const scroller = scrolling(list);
  const told: number[] = [];
  scroller.on('scroll', () => told.push(list.scrollY));
  scroller.on('scrollEnd', () => log.push('rest'));
  swipe([50, 400], [50, 370], [50, 330], [50, 290], [50, 250]);
  lift();
  const released = list.scrollY;
  frame(5);
  expect(list.scrollY).toBeGreaterThan(released + 50);
  frame(300);
  expect(log.filter(line => line === 'rest')).toHaveLength(1);
  // Sorting changes nothing, so the glide did not run backwards at any point.
  expect(told).toEqual([...told].sort((a, b) => a - b));
  // At rest the scroller no longer listens for frames and the stage has nothing to draw.
  expect([scroller.hasListener('frame'), stage.needsDrawing]).toEqual([false, false]);
});

test('a finger that rests before it lifts flings nothing, and one that stops a glide taps nothing', () => {
  const list = listOf(100);
  scrolling(list);
  swipe([50, 400], [50, 300], [50, 200]);
  // Twenty frames are 320 ms of holding still, long enough for the earlier speed to be forgotten.
  frame(20);
  lift();
  frame(20);
  expect(list.scrollY).toBe(100);
  swipe([50, 400], [50, 300], [50, 200], [50, 100]);
  lift();
  frame(3);
  // This touch lands while the content glides. It stops the glide and is used up by that, so no
  // row is selected.
  tap(50, 200);
  const stopped = list.scrollY;
  frame(20);
  expect([list.scrollY, list.selectedIndex]).toEqual([stopped, -1]);
});

test('content pulled over its end comes back', () => {
  const list = listOf(10);
  scrolling(list);
  // Pulls down from the very start, which takes the position below 0. Lifting lets it return, and
  // 100 frames are enough for that.
  swipe([50, 100], [50, 200], [50, 300]);
  expect(list.scrollY).toBeLessThan(0);
  lift();
  frame(100);
  expect(list.scrollY).toBe(0);
});

// The content is a plain group, so telling does not depend on a list. No frame runs here. Writing
// 50 twice tells once, and the wheel adds 30.
test('a scroller tells of each new place of whatever it scrolls, inside the call', () => {
  const page = new Group();
  page.addChild(listOf(20));
  const told: number[] = [];
  scrolling(page).on('scroll', () => told.push(page.scrollY));
  page.scrollY = 50;
  page.scrollY = 50;
  stage.wheel(50, 50, 0, 30);
  expect(told).toEqual([50, 80]);
});

test('marks lie on the edges behind which content goes on', () => {
  Scroller.markPictures = { shade: 'shade', arrow: 'arrow' };
  // The pictures are a static setting shared by all scrollers. This takes them back even when an
  // expectation fails on the way.
  onTestFinished(() => {
    Scroller.markPictures = null;
  });
  const list = listOf(20);
  const scroller = scrolling(list);
  // Gives source and y of the visible pictures that are direct children of the scroller, which
  // leaves out pictures inside the content.
  const marks = () =>
    scroller.children.flatMap(node =>
      node instanceof Image && node.visible ? [`${node.source} ${node.y}`] : [],
    );
  frame();
  const { height } = scroller;
  // At the far edge lie a shade and an arrow, at the near edge only a shade at 0. At the end of
  // the content the far pair goes, and with no content all of them go.
  const ahead = [`shade ${height}`, `arrow ${height}`];
  expect(marks()).toEqual(ahead);
  list.scrollY = 100;
  expect(marks()).toEqual([...ahead, 'shade 0']);
  list.scrollY = list.contentHeight - height;
  expect(marks()).toEqual(['shade 0']);
  list.items = [];
  frame();
  expect(marks()).toEqual([]);
});

test('the arrows of a strip tell what waits beyond its ends, the most important first', () => {
  const isNews = (node: DisplayNode): node is Image => node instanceof Image && node.name === 'news';
  // Looks for marks inside the tabs and sorts by source in falling order, so `news2` comes before
  // `news1`. The first one on a side is the one its arrow shows.
  const newsIn = (content: DisplayNode) =>
    content.nodes
      .flatMap(tab => tab.nodes)
      .filter(isNews)
      .sort((a, b) => String(b.source).localeCompare(String(a.source)));
  Scroller.markPictures = { shade: 'shade', arrow: 'arrow', newsIn };
  onTestFinished(() => {
    Scroller.markPictures = null;
  });
  const strip = listOf(5, { layout: { kind: 'row' } });
  const scroller = scrolling(strip);
  scroller.direction = 'horizontal';
  const tell = (tab: number, source: string) =>
    strip.cellAt(tab)?.addChild(Object.assign(new Image(source), { name: 'news', inFlow: false }));
  const shown = () =>
    scroller.children.flatMap(node =>
      node instanceof Image && node.visible && String(node.source).startsWith('news')
        ? [`${node.source} ${node.x < scroller.width / 2 ? 'left' : 'right'}`]
        : [],
    );
  frame();
  expect(shown()).toEqual([]);
  tell(0, 'news1');
  tell(3, 'news1');
  const late = tell(4, 'news2');
  // News was added inside the tabs without scrolling, so the scroller is told to look again, and
  // the next frame shows the result. Scrolling itself, as below, changes the arrows at once.
  scroller.contentChanged();
  frame();
  expect(shown()).toEqual(['news2 right']);
  // Tabs are 700 wide, so the view from 1000 to 1700 shows parts of tabs 1 and 2. Tab 0 lies to
  // the left, tabs 3 and 4 to the right, where `news2` of tab 4 wins until it is removed.
  strip.scrollX = 1000;
  expect(shown().sort()).toEqual(['news1 left', 'news2 right']);
  late?.removeFromParent();
  scroller.contentChanged();
  frame();
  expect(shown().sort()).toEqual(['news1 left', 'news1 right']);
  // Only the last tab is in view now. Tabs 0 and 3 both wait on the left and share one arrow.
  strip.scrollX = strip.contentWidth - scroller.width;
  expect(shown()).toEqual(['news1 left']);
});

test('code may stop a glide by writing the position, and scrollers tell of it', () => {
  const list = listOf(100);
  const scroller = scrolling(list);
  swipe([50, 400], [50, 300], [50, 200]);
  lift();
  frame();
  const told: number[] = [];
  scroller.on('scroll', () => told.push(scroller.scrollY));
  // Written in the middle of a glide. Ten frames later the position is still 5000 and was told
  // once, so nothing of the glide is left.
  scroller.scrollY = 5000;
  frame(10);
  expect([list.scrollY, told]).toEqual([5000, [5000]]);
  // Scrolling moves the cells and not the list: the list stays at 0, and cell 50 stands at 50 ×
  // 100 − 5000 = 0.
  expect([list.toStage(0, 0).y, list.cellAt(50)?.toStage(0, 0).y]).toEqual([0, 0]);
});

test('a row inside a column scrolls sideways, the column up and down', () => {
  const strip = new Scroller();
  Object.assign(strip, { direction: 'horizontal', width: 700, height: 100 });
  const row = strip.addChild(listOf(5, { layout: { kind: 'row' } }));
  const page = new Group();
  page.layout = { kind: 'column' };
  page.addChild(strip);
  page.addChild(listOf(20));
  scrolling(page);
  // The first step goes 30 sideways and 5 up, so the strip takes the touch and moves by 370 − 300
  // = 70. The later upward part of the path does not reach the page.
  swipe([400, 50], [370, 45], [300, 20]);
  lift();
  expect([row.scrollX, page.scrollY]).toEqual([70, 0]);
  // Lets the strip's glide run out, so that its position can be compared after the second swipe,
  // which starts mostly upwards and belongs to the page.
  frame(300);
  const { scrollX } = row;
  swipe([400, 50], [395, 20], [380, -50]);
  lift();
  expect([row.scrollX, page.scrollY]).toEqual([scrollX, 70]);
});

test('the wheel moves within the ends and goes on to the outer scroller there', () => {
  const inner = Object.assign(new Scroller(), { width: 700, height: 300 });
  const short = inner.addChild(listOf(4));
  const page = new Group();
  page.layout = { kind: 'column' };
  page.addChild(inner);
  page.addChild(listOf(20));
  scrolling(page);
  // Turns the wheel over the inner scroller and returns both positions. The calls below build on
  // one another, so their order matters.
  const turn = (way: number) => {
    stage.wheel(50, 50, 0, way);
    return [short.scrollY, page.scrollY];
  };
  // The inner list can move 400 − 300 = 100. The second turn uses only 40 of its 60, and the rest
  // is not passed on. Once the inner one stands at its end, the whole turn goes to the page. The
  // way back begins with the inner one again.
  expect([turn(60), turn(60), turn(60), turn(-500)]).toEqual([
    [60, 0],
    [100, 0],
    [100, 60],
    [0, 60],
  ]);
});

test('a scroller is as high as its content, up to its limit', () => {
  const list = listOf(3);
  // NaN leaves the height to the content: 3 rows give 300. For 20 rows the limit of 800 holds, and
  // the list is cut to that while its content measures 2000.
  const scroller = scrolling(list, { height: Number.NaN, maxHeight: 800 });
  expect(scroller.height).toBe(300);
  list.items = numbers(20);
  expect([scroller.height, list.height, list.contentHeight]).toEqual([800, 800, 2000]);
});

test('a scroller as high as its content comes to rest, with marks at its edges', () => {
  Scroller.markPictures = { shade: 'shade', arrow: 'arrow' };
  onTestFinished(() => {
    Scroller.markPictures = null;
  });
  const scroller = scrolling(listOf(20), { height: Number.NaN, maxHeight: 800 });
  frame();
  // Counts only after the first frame. The marks are placed by the scroller's height and the
  // height comes from the content, so the two must not keep setting each other off; five quiet
  // frames show that they do not.
  let resizes = 0;
  scroller.on('resize', () => resizes++);
  for (let i = 0; i < 5; i++) frame();
  expect(resizes).toBe(0);
});
