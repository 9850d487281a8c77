/** Lines that come up one below the other; once no more follow, their column rises, fades and is gone. */
import { filled } from '#core/utils/filled';
import { clock, Group, type TextElement } from '#engine';
import { TipsItem } from './TipsItem.ts';

export type Line = readonly TextElement[];

interface Course {
  /** How far above the middle of the screen a column ends, in points. */
  readonly above: number;
  /** How far it rises before it is gone. */
  readonly way: number;
  /** Lines that a column holds before a new one pushes out its oldest. */
  readonly limit: (height: number) => number;
}

/** Of more lines that wait only the newest come up. */
const LONGEST_QUEUE = 10;
/** Frames from line to line. */
const PACE = 4;
/** Milliseconds for which a column waits after its last line: so many for each letter of that, within these bounds. */
const READING = 100;
const [SHORTEST, LONGEST] = [1000, 4000];
/** Points a second. */
const SPEED = 200;
const GAP = 4;

export class RisingLines {
  /** Points by which all lines stand lower than usual, while something else is read where they rise. */
  lowered = 0;
  /** New lines wait. */
  isHeld = false;

  private readonly course: Course;
  private queue: Line[] = [];
  private container: Group | null = null;
  /** The column that takes the next line; none once it is closed. */
  private open: Group | null = null;
  /** Since a line last came up. */
  private frames = 0;
  private lastTime = 0;
  /** When the column that is open will have been read; it is closed then and sets off. */
  private readUntil = 0;

  constructor(course: Course) {
    this.course = course;
  }

  /** Above the windows of the same layer that have opened meanwhile. */
  raise(): void {
    if (this.container) this.container.parent?.addChild(this.container);
  }

  add(line: Line, layer: Group): void {
    this.queue = [...this.queue, line].slice(-LONGEST_QUEUE);
    this.container ??= layer.addChild(cover());
    this.raise();
    if (this.container.numChildren === 0) {
      this.lastTime = clock.now;
      this.frames = 0;
    }
    if (this.open) return;
    this.frames %= PACE;
    this.open = this.container.addChild(column(Math.floor(this.container.height / 2) + this.course.above));
  }

  /** Runs every frame. */
  update(): void {
    const { container } = this;
    if (!container || container.numChildren === 0) return;
    container.top = this.lowered;
    container.bottom = -this.lowered;
    this.frames++;
    if (this.open && !this.isHeld && this.frames % PACE === 0) this.showNext(this.open, container.height);
    if (this.queue.length === 0 && clock.now >= this.readUntil) this.open = null;
    this.rise(container);
  }

  clear(): void {
    this.container?.removeFromParent();
    this.container = null;
    this.open = null;
    this.queue = [];
  }

  private showNext(open: Group, height: number): void {
    const line = this.queue.shift();
    if (!line) return;
    // Not from its arrival on: while a screen is built, frames are rare.
    this.readUntil = Math.max(this.readUntil, clock.now + readingTime(line));
    const item = new TipsItem();
    item.setText(line);
    if (open.numChildren > this.course.limit(height)) open.childAt(0)?.removeFromParent();
    open.addChild(item);
    this.frames = 0;
  }

  private rise(container: Group): void {
    const seconds = (clock.now - this.lastTime) / 1000;
    this.lastTime = clock.now;
    const end = Math.floor(container.height / 2) + this.course.above + this.course.way;
    for (const moving of [...container.children]) {
      if (moving === this.open) continue;
      moving.bottom = (moving.bottom ?? 0) + Math.floor(SPEED * seconds);
      moving.alpha -= seconds;
      if (moving.bottom >= end || moving.alpha <= 0) moving.removeFromParent();
    }
  }
}

function readingTime(line: Line): number {
  const letters = line.reduce((sum, { text }) => sum + text.length, 0);
  return Math.min(LONGEST, Math.max(SHORTEST, READING * letters));
}

const cover = () =>
  filled(new Group(), {
    left: 0,
    right: 0,
    top: 0,
    bottom: 0,
    touchable: false,
    childrenTouchable: false,
  });

const column = (bottom: number) =>
  filled(new Group(), {
    layout: { kind: 'column', gap: GAP, alignX: 'center' },
    centerX: 0,
    bottom,
  });
