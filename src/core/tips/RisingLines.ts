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

interface Waiting {
  readonly line: Line;
  /** What it tells of; see `takeBack`. */
  readonly subject: number;
}

/** Of more lines that wait only the newest come up. */
const LONGEST_QUEUE = 10;
/** Frames from line to line, and after which a column takes no more and sets off. */
const PACE = 4;
const PAUSE = 16;
/** Points a second. */
const SPEED = 200;
const GAP = 4;

export class RisingLines {
  /** New lines wait. */
  isHeld = false;

  private readonly course: Course;
  private queue: Waiting[] = [];
  private container: Group | null = null;
  /** The column that takes the next line; none once it is closed. */
  private open: Group | null = null;
  /** Since a line last came up. */
  private frames = 0;
  private lastTime = 0;

  constructor(course: Course) {
    this.course = course;
  }

  /** Above the windows of the same layer that have opened meanwhile. */
  raise(): void {
    if (this.container) this.container.parent?.addChild(this.container);
  }

  add(line: Line, layer: Group, subject = 0): void {
    this.queue = [...this.queue, { line, subject }].slice(-LONGEST_QUEUE);
    this.container ??= layer.addChild(cover());
    this.raise();
  }

  /** Somebody else tells of these subjects: what has not come up yet stays away. */
  takeBack(subjects: readonly number[]): void {
    this.queue = this.queue.filter(({ subject }) => !subjects.includes(subject));
  }

  /** Runs every frame. */
  update(): void {
    const { container } = this;
    if (!container) return;
    if (container.numChildren === 0) {
      this.open = null;
      this.frames = 0;
      this.lastTime = clock.now;
    }
    const [next] = this.isHeld ? [] : this.queue;
    if (next && !this.open) {
      this.open = container.addChild(column(Math.floor(container.height / 2) + this.course.above));
      this.frames %= PACE;
    }
    if (container.numChildren === 0) return;
    this.frames++;
    if (next && this.open && this.frames % PACE === 0) {
      this.queue.shift();
      this.show(next.line, this.open, container.height);
      this.frames = 0;
    }
    if (this.frames >= PAUSE) this.open = null;
    this.rise(container);
  }

  clear(): void {
    this.container?.removeFromParent();
    this.container = null;
    this.open = null;
    this.queue = [];
  }

  private show(line: Line, open: Group, height: number): void {
    const item = new TipsItem();
    item.setText(line);
    if (open.numChildren > this.course.limit(height)) open.childAt(0)?.removeFromParent();
    open.addChild(item);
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
