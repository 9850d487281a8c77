/** The root of everything shown: its size, the order of a frame, touch and drawing. */
import { clock } from '../time/Clock.ts';
import { FontFace } from '../ui/text/FontFace.ts';
import { glyphAtlas } from '../ui/text/GlyphAtlas.ts';
import { Curtain } from './Curtain.ts';
import type { DisplayNode } from './DisplayNode.ts';
import { reportError } from './Emitter.ts';
import { Group } from './Group.ts';
import { Touches } from './Touches.ts';
import type { TreeNode } from './TreeNode.ts';
import { Viewport, type ViewportOptions } from './Viewport.ts';

/**
 * `fixedWidth`: the stage fills the screen, keeps its width and takes its height from the screen's proportions. On a
 * screen that is wider than the design the whole design is shown, as with `showAll`.
 * `showAll`: the whole stage is shown as large as it fits, in the middle of the screen.
 */
export type ScaleMode = 'fixedWidth' | 'showAll';

/** Handlers of resize events may cause the next ones; what is left after so many rounds waits for the next frame. */
const MAX_ROUNDS = 5;

/** Milliseconds. */
const LONGEST_WAIT = 1000;
/** Of a frame, for letters that nobody sees yet: in any, and in those that come more seldom. */
const PIECE = 3;
const CALM_PIECE = 6;

interface Vanished {
  /** By the clock. */
  readonly since: number;
  readonly onGone: (() => void) | undefined;
}

/** Without a viewport (in tests) nothing is drawn, and `runFrame` moves the game by hand. */
export class Stage extends Group {
  readonly touches = new Touches(this);
  /** Engine: knows what nobody can see. */
  readonly curtain = new Curtain(this);
  /** Something visible has changed since the last drawing. */
  needsDrawing = true;
  /** Frames a second; faster displays are held back to it. */
  frameRate = 60;
  /** Fewer frames a second, which are enough while the player only looks on; `null` where they are not. */
  calmRate: number | null = null;

  private viewport: Viewport | null = null;
  private mode: ScaleMode = 'fixedWidth';
  private readonly frameNodes = new Set<TreeNode>();
  private readonly resizedNodes = new Set<TreeNode>();
  private readonly unpainted = new Set<DisplayNode>();
  private readonly unseen = new Set<DisplayNode>();
  private readonly vanished = new Map<DisplayNode, Vanished>();
  /** Of the letters that have come. */
  private edition = FontFace.edition;
  /** Texts that lacked some of them. */
  private readonly outdated = new Set<DisplayNode>();
  /** What will come, the latest last: its letters are still to be drawn. */
  private readonly ahead: DisplayNode[] = [];
  /** Texts whose letters may be missing. */
  private readonly rewritten = new WeakSet<DisplayNode>();

  constructor(width: number, height: number) {
    super();
    this.width = width;
    this.height = height;
    this.setStage(this);
  }

  /** Opens a stage inside an element of the page, which it fills, and starts its frames. */
  static async mount(host: HTMLElement, options: ViewportOptions = {}): Promise<Stage> {
    const stage = new Stage(options.width ?? 750, options.height ?? 1334);
    stage.mode = options.scaleMode ?? 'fixedWidth';
    stage.viewport = await Viewport.open(stage, host, options);
    return stage;
  }

  // ---- size

  get scaleMode(): ScaleMode {
    return this.mode;
  }
  set scaleMode(value: ScaleMode) {
    this.mode = value;
    this.viewport?.fit();
  }

  setContentSize(width: number, height: number): void {
    this.width = width;
    this.height = height;
    this.viewport?.fit();
  }

  /** Pixels of the drawing for one point of the stage. */
  get pixelsPerPoint(): number {
    return this.viewport?.pixelsPerPoint ?? 1;
  }

  /** False in tests, which have no page. */
  get onPage(): boolean {
    return this.viewport !== null;
  }

  /** Lays an element of the page over a node; the element's pixels are the node's points. */
  cover(node: DisplayNode, element: HTMLElement): void {
    this.viewport?.cover(node, element);
  }

  // ---- a frame

  /** Due timers, deferred calls, tweens, frame events, layout, drawing. An error in one does not stop the others. */
  runFrame(): void {
    attempt(() => clock.frame());
    this.tellFrame();
    if (this.edition < FontFace.edition) this.takeLetters();
    attempt(() => this.bringUpToDate());
    attempt(() => this.draw());
  }

  /** Engine: `node` wants to hear of every frame. */
  watchFrames(node: TreeNode): void {
    this.frameNodes.add(node);
  }

  /** Those that are added meanwhile wait for the next frame. */
  private tellFrame(): void {
    for (const node of [...this.frameNodes]) {
      if (node.stage === this && node.hasListener('frame')) node.emit('frame');
      else this.frameNodes.delete(node);
    }
  }

  /** Engine: `node` has a new size; its listeners hear of it after the layout. */
  tellResize(node: TreeNode): void {
    this.resizedNodes.add(node);
  }

  private bringUpToDate(): void {
    this.settleAll();
    for (let round = 0; round < MAX_ROUNDS && this.resizedNodes.size > 0; round++) {
      const nodes = [...this.resizedNodes];
      this.resizedNodes.clear();
      for (const node of nodes) if (node.stage === this) node.emit('resize');
      this.settleAll();
    }
  }

  /** Engine: `node.seen` is called before the next drawing in which neither it nor a parent is hidden. */
  awaitSight(node: DisplayNode): void {
    this.unseen.add(node);
  }

  private tellSeen(): void {
    for (const node of this.unseen) {
      if (node.stage === this && !node.isShown) continue;
      this.unseen.delete(node);
      if (node.stage === this) attempt(() => node.seen());
    }
  }

  /** Engine: `node.paint` is called before the next drawing in which it can be seen. */
  paintLater(node: DisplayNode): void {
    this.unpainted.add(node);
  }

  /** Engine: likewise for a text. While it is hidden, its letters are drawn, a few in each frame. */
  writeLater(node: DisplayNode): void {
    this.unpainted.add(node);
    this.rewritten.add(node);
  }

  /** Engine: the drawing has a new resolution, or its textures were lost. */
  repaint(): void {
    const visit = (node: DisplayNode): void => {
      this.unpainted.add(node);
      node.nodes.forEach(visit);
    };
    visit(this);
    this.needsDrawing = true;
  }

  private takeLetters(): void {
    this.edition = FontFace.edition;
    const visit = (node: DisplayNode): void => {
      if (node.isOutdated) this.outdated.add(node);
      node.nodes.forEach(visit);
    };
    visit(this);
    this.needsDrawing ||= this.outdated.size > 0;
  }

  /** Texts that lacked letters are written with them, a few in each frame. */
  private renewTexts(): void {
    const end = performance.now() + PIECE;
    for (const node of this.outdated) {
      if (performance.now() >= end) break;
      this.outdated.delete(node);
      if (node.stage !== this || !node.isOutdated) continue;
      attempt(() => node.renew());
      if (this.viewport && node.isSeen) attempt(() => node.paint(this.pixelsPerPoint));
      else this.writeLater(node);
      // The browser draws letters only as they are sent, which takes longer than all before.
      glyphAtlas.upload();
    }
  }

  /** Engine: see `DisplayNode.vanish`. */
  clearLater(node: DisplayNode, onGone?: () => void): void {
    this.vanished.set(node, { since: clock.now, onGone });
  }

  private clearVanished(): void {
    for (const [node, { since, onGone }] of this.vanished) {
      // Somebody has taken it away, or shows it again.
      const isSettled = node.stage !== this || node.alpha > 0;
      const isLate = clock.now - since >= LONGEST_WAIT;
      const keepsOrder = node.display.parentRenderGroup?.structureDidChange === false;
      if (!isSettled && !isLate && keepsOrder) continue;
      this.vanished.delete(node);
      if (isSettled) continue;
      attempt(() => {
        node.removeFromParent();
        onGone?.();
      });
    }
  }

  private draw(): void {
    if (this.vanished.size > 0) this.clearVanished();
    if (!this.needsDrawing) return;
    this.curtain.draw();
    this.tellSeen();
    this.renewTexts();
    if (this.viewport) this.paintNodes();
    else this.unpainted.clear();
    this.needsDrawing = this.outdated.size > 0;
    this.viewport?.draw();
  }

  /** For what is about to come: it is laid out now, and its letters are drawn in the next frames, a few in each. */
  prepare(tree: DisplayNode): void {
    if (tree.stage) return;
    tree.settleAll();
    if (this.viewport) this.expect(tree);
  }

  private expect(node: DisplayNode): void {
    if (this.ahead.length === 0) clock.after(0, () => this.drawAhead());
    this.ahead.push(node);
  }

  /** Letters of what will come are still to be drawn. */
  get isPreparing(): boolean {
    return this.ahead.length > 0;
  }

  private drawAhead(): void {
    const end = performance.now() + (this.calmRate === null ? PIECE : CALM_PIECE);
    while (performance.now() < end) {
      const node = this.ahead.pop();
      if (!node) return;
      // What has come meanwhile is painted with all others.
      if (node.stage ? node.isSeen : !node.visible) continue;
      attempt(() => {
        if (!node.drawLetters(this.pixelsPerPoint, end)) this.ahead.push(node);
        else if (!node.stage) {
          node.paint(this.pixelsPerPoint);
          this.ahead.push(...node.nodes);
        }
      });
    }
    if (this.ahead.length > 0) clock.after(0, () => this.drawAhead());
  }

  private paintNodes(): void {
    if (glyphAtlas.full) {
      glyphAtlas.clear();
      this.repaint();
    }
    for (const node of this.unpainted) {
      // One that nobody can see waits until somebody does.
      if (node.stage === this && !node.isSeen) {
        if (!glyphAtlas.isCrowded && this.rewritten.delete(node)) this.expect(node);
        continue;
      }
      this.unpainted.delete(node);
      if (node.stage === this) attempt(() => node.paint(this.pixelsPerPoint));
    }
    glyphAtlas.upload();
  }

  // ---- touch and wheel

  override nodeAt(x: number, y: number): DisplayNode | null {
    this.settleAll();
    return super.nodeAt(x, y);
  }

  wheel(stageX: number, stageY: number, deltaX: number, deltaY: number): void {
    this.nodeAt(stageX, stageY)?.bubble('wheel', { stageX, stageY, deltaX, deltaY });
  }
}

function attempt(step: () => void): void {
  try {
    step();
  } catch (error) {
    reportError(error);
  }
}
