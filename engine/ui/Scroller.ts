/** A window onto content that is larger than it: the player drags, flings or wheels the content past. */
import { clamp, type DisplayNode, type Size } from '../display/DisplayNode.ts';
import { Group } from '../display/Group.ts';
import type { NodeEvent, Touch, Wheel } from '../display/NodeEvent.ts';
import { clock } from '../time/Clock.ts';
import { ScrollAxis } from './ScrollAxis.ts';
import { type MarkPictures, ScrollMarks } from './ScrollMarks.ts';

/** A finger that moves less, in points, is tapping. */
const SLOP = 16;

/** A fling has the speed of its last so many ms; a finger that rests as long before it lifts flings nothing. */
const FLING = 100;

/** A touch that stops faster content (points a ms) is no tap. */
const CATCH = 0.2;

interface Place {
  readonly x: number;
  readonly y: number;
  readonly time: number;
}

interface Grip {
  readonly id: number;
  /** Where the finger was, in points of the scroller's own space; the newest last. */
  readonly trail: Place[];
}

/**
 * The first child is what scrolls: a list or a group, as large as the scroller. Its `scrollX` and `scrollY` are the
 * position, and so are the scroller's own; code may read, write and tween them. Scrollers can stand in each other: a
 * drag moves the innermost one whose content is too large in that direction.
 *
 * `resize` tells also that the content has another size.
 */
export class Scroller extends Group {
  /** Shown by all scrollers of one direction; none before the game has its pictures. */
  static markPictures: MarkPictures | null = null;

  direction: 'vertical' | 'horizontal' | 'both' = 'vertical';
  /** Off over paintings, across which a shade would draw a line; arrows stay. */
  shaded = true;
  /** Off in windows with an arrow of their own; what waits beyond an edge is told all the same. */
  arrowed = true;
  /** How far the content goes for each point of the finger's way; what goes less far stops hard at its ends. */
  pace = 1;
  /** A touch that lasts longer, in ms, flings nothing. */
  flingsWithin = Number.POSITIVE_INFINITY;
  /** Points at the lower edge over which others lie: the arrow stands above them. */
  overlaid = 0;

  private readonly axisX = new ScrollAxis(this, true);
  private readonly axisY = new ScrollAxis(this, false);
  private grip: Grip | null = null;
  private dragging = false;
  private lastFrame = 0;
  private marks: ScrollMarks | null = null;

  constructor() {
    super();
    this.clipped = true;
    this.kit.add('touchBegin', this.onBegin, this);
    this.kit.add('touchMove', this.onMove, this);
    for (const type of ['touchEnd', 'touchCancel', 'releaseOutside']) this.kit.add(type, this.onEnd, this);
    this.kit.add('wheel', this.onWheel, this);
    this.kit.add('added', this.contentChanged, this);
    this.kit.add('resize', this.stayWithin, this);
    this.kit.add('removed', this.stop, this);
  }

  get viewport(): Group | null {
    return (this.childAt(0) as Group | undefined) ?? null;
  }
  set viewport(value: Group | null) {
    this.viewport?.removeFromParent();
    if (value) this.addChild(value, 0);
  }

  override get scrollX(): number {
    return this.viewport?.scrollX ?? 0;
  }
  override set scrollX(value: number) {
    if (this.viewport) this.viewport.scrollX = value;
  }

  override get scrollY(): number {
    return this.viewport?.scrollY ?? 0;
  }
  override set scrollY(value: number) {
    if (this.viewport) this.viewport.scrollY = value;
  }

  override addChild<Child extends DisplayNode>(child: Child, index?: number): Child {
    if (this.numChildren === 0) Object.assign(child, { left: 0, right: 0, top: 0, bottom: 0 });
    return super.addChild(child, index);
  }

  /** Ends a drag or a fling. */
  stop(): void {
    if (!this.grip && !this.kit.has('frame')) return;
    this.grip = null;
    this.dragging = false;
    this.kit.remove('frame', this.glide, this);
    this.axisX.stop();
    this.axisY.stop();
  }

  /** This point of the content comes first, or as far as the content goes. */
  scrollTo({ x, y }: { readonly x?: number; readonly y?: number }): void {
    const { viewport } = this;
    if (!viewport) return;
    if (x !== undefined) viewport.scrollX = clamp(x, 0, Math.max(0, viewport.contentWidth - this.width));
    if (y !== undefined) viewport.scrollY = clamp(y, 0, Math.max(0, viewport.contentHeight - this.height));
  }

  /** Scrolls just so far that all of the node shows, so many points away from the edges. */
  bringIntoSight(node: DisplayNode, awayX = 0, awayY = 0): void {
    const corner = node.toStage();
    const { x, y } = this.fromStage(corner.x, corner.y);
    const across = beyond(x - awayX, node.width, this.width - 2 * awayX);
    const down = beyond(y - awayY, node.height, this.height - 2 * awayY);
    if (across) this.scrollTo({ x: this.scrollX + across });
    if (down) this.scrollTo({ y: this.scrollY + down });
  }

  override childScrolled(): void {
    this.markEdges();
    this.emit('scroll');
  }

  // ---- size

  protected override measure(width: number): Size {
    const { viewport } = this;
    if (!viewport) return { width: 0, height: 0 };
    return Number.isNaN(width) ? viewport.measuredSize : viewport.sizeAt(width);
  }

  override sizeChanged(): void {
    super.sizeChanged();
    this.contentChanged();
  }

  protected override get tellsContent(): boolean {
    return true;
  }

  /** Looks at the content anew, once it is laid out. */
  contentChanged(): void {
    this.stage?.tellResize(this);
  }

  /** Content that has become smaller must not leave the player before an empty space. */
  private stayWithin(): void {
    this.markEdges(true);
    if (this.grip || this.kit.has('frame')) return;
    this.axisX.stop();
    this.axisY.stop();
  }

  private markEdges(isNew = false): void {
    const { markPictures } = Scroller;
    if (!markPictures || this.direction === 'both') return;
    const isHorizontal = this.direction === 'horizontal';
    const { limit, place } = isHorizontal ? this.axisX : this.axisY;
    if (!this.marks && limit === 0) return;
    this.marks ??= new ScrollMarks(this, markPictures);
    if (isNew) this.marks.lookForNews();
    this.marks.show(isHorizontal, place, limit - place);
  }

  // ---- the finger

  private onBegin({ data }: NodeEvent<Touch>): void {
    if (this.grip) return;
    this.grip = { id: data.id, trail: [this.placeOf(data)] };
    const fast = Math.max(Math.abs(this.axisX.speed), Math.abs(this.axisY.speed)) > CATCH;
    this.kit.remove('frame', this.glide, this);
    this.axisX.speed = 0;
    this.axisY.speed = 0;
    if (fast) this.takeOver();
  }

  private onMove({ data }: NodeEvent<Touch>): void {
    const { grip, dragging } = this;
    if (grip?.id !== data.id) return;
    const now = this.placeOf(data);
    const last = grip.trail.at(-1) ?? now;
    grip.trail.push(now);
    if (dragging) {
      this.axisX.drag(last.x - now.x);
      this.axisY.drag(last.y - now.y);
    } else if (this.canFollow(grip)) this.takeOver();
  }

  private onEnd({ type, data }: NodeEvent<Touch>): void {
    const { grip, dragging } = this;
    if (grip?.id !== data.id) return;
    this.grip = null;
    this.dragging = false;
    if (!dragging && this.axisX.beyond === 0 && this.axisY.beyond === 0) return;
    const isShort = clock.now - (grip.trail[0]?.time ?? 0) <= this.flingsWithin;
    const speed = dragging && isShort && type !== 'touchCancel' ? flingOf(grip.trail) : { x: 0, y: 0 };
    this.axisX.release(-speed.x);
    this.axisY.release(-speed.y);
    this.lastFrame = clock.now;
    this.kit.add('frame', this.glide, this);
    this.stage?.watchFrames(this);
  }

  private canFollow({ trail }: Grip): boolean {
    const [first, last] = [trail[0], trail.at(-1)];
    if (!first || !last) return false;
    const wayX = Math.abs(last.x - first.x);
    const wayY = Math.abs(last.y - first.y);
    return Math.max(wayX, wayY) > SLOP && (wayX > wayY ? this.axisX : this.axisY).limit > 0;
  }

  /** What lies under the finger is not pressed any more, and gets no tap. */
  private takeOver(): void {
    if (this.grip && this.stage?.touches.claim(this.grip.id, this)) this.dragging = true;
    else this.grip = null;
  }

  private placeOf({ stageX, stageY }: Touch): Place {
    return { ...this.fromStage(stageX, stageY), time: clock.now };
  }

  // ---- alone

  private glide(): void {
    const { now } = clock;
    const movesX = this.axisX.glide(now - this.lastFrame);
    const movesY = this.axisY.glide(now - this.lastFrame);
    this.lastFrame = now;
    if (movesX || movesY) return;
    this.kit.remove('frame', this.glide, this);
    this.emit('scrollEnd');
  }

  private onWheel(event: NodeEvent<Wheel>): void {
    const movedX = this.axisX.push(event.data.deltaX);
    const movedY = this.axisY.push(event.data.deltaY);
    if (!movedX && !movedY) return;
    event.stopPropagation();
  }
}

/** How far something at this place sticks out of its room. */
const beyond = (at: number, size: number, room: number) => Math.min(at, 0) + Math.max(at + size - room, 0);

/** The finger's speed in points a ms; none when it has rested before it was lifted. */
function flingOf(trail: readonly Place[]): { x: number; y: number } {
  const last = trail.at(-1);
  const first = last && trail.find(place => last.time - place.time <= FLING);
  const time = first ? last.time - first.time : 0;
  if (!first || time === 0 || clock.now - last.time > FLING) return { x: 0, y: 0 };
  return { x: (last.x - first.x) / time, y: (last.y - first.y) / time };
}
