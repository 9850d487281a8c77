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
  /** The same words twice mean that it has happened twice. Otherwise they are read once. */
  readonly counts?: boolean;
}

interface Waiting {
  readonly line: Line;
  /** What it tells of; see `takeBack`. */
  readonly subject: number;
  readonly since: number;
}

/** Of more lines that wait only the newest come up. */
const LONGEST_QUEUE = 10;
/** Milliseconds from line to line, and for which each can be taken back. */
const PACE = 66;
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
  private queue: Waiting[] = [];
  private container: Group | null = null;
  /** The column that takes the next line; none once it is closed. */
  private open: Group | null = null;
  /** When a line last came up. */
  private lastLine = 0;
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

  add(line: Line, layer: Group, subject = 0): void {
    if (!this.course.counts && this.isThere(line)) return;
    this.queue = [...this.queue, { line, subject, since: clock.now }].slice(-LONGEST_QUEUE);
    this.container ??= layer.addChild(cover());
    this.raise();
    if (this.container.numChildren === 0) this.lastTime = clock.now;
    this.open ??= this.container.addChild(column(Math.floor(this.container.height / 2) + this.course.above));
  }

  /** Somebody else tells of these subjects: what has not come up yet stays away. */
  takeBack(subjects: readonly number[]): void {
    this.queue = this.queue.filter(({ subject }) => !subjects.includes(subject));
  }

  /** It waits, or can still be read; then it is read for longer. */
  private isThere(line: Line): boolean {
    const text = textOf(line);
    if (this.queue.some(waiting => textOf(waiting.line) === text)) return true;
    const isShown = this.open?.children.some(item => item instanceof TipsItem && item.tipsLab.text === text);
    if (isShown) this.readUntil = Math.max(this.readUntil, clock.now + readingTime(line));
    return isShown ?? false;
  }

  /** Runs every frame. */
  update(): void {
    const { container } = this;
    if (!container || container.numChildren === 0) return;
    container.top = this.lowered;
    container.bottom = -this.lowered;
    if (this.open && !this.isHeld) this.showDue(this.open, container.height);
    if (this.queue.length === 0 && clock.now >= this.readUntil) this.open = null;
    this.rise(container);
  }

  clear(): void {
    this.container?.removeFromParent();
    this.container = null;
    this.open = null;
    this.queue = [];
  }

  /** Where frames are rare, several come up in one. */
  private showDue(open: Group, height: number): void {
    for (let [next] = this.queue; next; [next] = this.queue) {
      const due = Math.max(this.lastLine, next.since) + PACE;
      if (clock.now < due) return;
      this.lastLine = due;
      this.queue.shift();
      this.show(next.line, open, height);
    }
  }

  private show(line: Line, open: Group, height: number): void {
    // Not from its arrival on: while a screen is built, frames are rare.
    this.readUntil = Math.max(this.readUntil, clock.now + readingTime(line));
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

const textOf = (line: Line): string => line.map(({ text }) => text).join('');

const readingTime = (line: Line): number =>
  Math.min(LONGEST, Math.max(SHORTEST, READING * textOf(line).length));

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
