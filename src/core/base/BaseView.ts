/** The base of every window. The window manager creates it, puts it on its layer and hears from it what becomes of it. */
import { assets, Component, clock, type DisplayNode, ease, Rect, tween } from '#engine';
import type { ViewId } from '../const/ViewConst.ts';
import { changed } from '../fresh.ts';
import { GameGlobal } from '../GameGlobal.ts';
import type { Sent } from '../GameSocket.ts';
import { ResUtil } from '../utils/ResUtil.ts';
import { UIUtil } from '../utils/UIUtil.ts';
import { darken } from '../viewer/darkness.ts';

const MASK_ALPHA = 0.7;
const TICK_INTERVAL = 1000;
/** A window opens at this share of its size, and is grown up so many ms later. */
const POP = { from: 0.93, time: 150 };

/**
 * A window puts on its skin in the constructor and has its parts from then on:
 *
 *     export interface ShopWin extends Skin<'ShopWin'> {}
 *     export class ShopWin extends BaseView {
 *       constructor() {
 *         super();
 *         this.skinName = 'ShopWin';
 *         keepFresh(this, this.refresh);
 *       }
 *     }
 *
 * Its `closeBtn` closes it, wherever that lies, unless the constructor gives the button something else to do. In
 * `onExit` it ends what it has begun; its tweens end by themselves, and so do its own listeners on the event bus and at
 * the socket.
 */
export class BaseView extends Component {
  /** The id under which the window manager opened the window. */
  viewId: ViewId | null = null;

  /** Dims what lies below. Full-screen windows do without. */
  hasMask = true;
  /** A tap beside the window closes it. */
  closeOnMask = true;
  /** Milliseconds between two calls of `tick`. */
  tickInterval = TICK_INTERVAL;
  /** A battle that it comes back after only hides it, so that a map stays as it is. Others close and open anew. */
  outlastsBattles = false;
  /** It shows something that is over after a lost line, such as a team's room. Others stay as they are. */
  endsWithLine = false;
  /** The window manager puts a new window into the corner of its layer, or where its constraints want it. */
  resetOnOpen = true;
  /** Names of resources that nobody needs when the window has left. */
  resources: string[] = [];

  mask: Rect | null = null;
  closeHandler: (() => void) | null = null;
  closeCallback: (() => void) | null = null;

  private isPrepared = false;
  private fitsStage = false;
  private lastTick = 0;
  private visibleTimer = 0;

  constructor() {
    super();
    this.on('added', this.onAddedToStage, this);
    this.on('removed', this.onRemovedFromStage, this);
  }

  /** The window manager keeps one window of the class under each id. */
  static singleton(): boolean {
    return true;
  }

  /** Whether the window may open now. */
  static canOpen(): boolean {
    return true;
  }

  /** The arguments that it was opened with. */
  about: readonly unknown[] = [];
  /** What it asked the server for as it opened. */
  questions: readonly Sent[] = [];

  /**
   * What the hand shows to whoever it has led here, and `null` while there is nothing to do; a list may have to bring it
   * into sight first. Windows without an answer let the hand find their main action by itself.
   */
  findHandPart(): DisplayNode | null | undefined {
    return undefined;
  }

  /** Where a way to something ends: so many are needed of it, and the window shows just that. */
  seek?(item: number, needed: number): void;

  // ---- for windows to override

  /** The window came on the stage; its opening arguments follow in `onOpen`. */
  onEnter(): void {}

  /** The window is leaving the stage. */
  onExit(): void {}

  /** Takes the arguments of every opening, also when the window was open already. */
  onOpen(..._args: unknown[]): void {}

  /** Lies in a frame over a page of the main screen, and covers what hangs over that page. */
  get isFramed(): boolean {
    return this.hasMask;
  }

  /** Runs soon after the window was made visible, so after `onOpen`. */
  onShow(): void {}

  onResize(): void {}

  /** Every frame, also while the window is hidden. */
  update(): void {}

  /** For countdowns; also while the window is hidden. */
  tick(): void {}

  /** Moves the parts at the edges out of the way of a notch; once, before the window enters. */
  applySafeArea(): void {}

  /**
   * Whatever is told once, step by step: goes on to the next step, and says whether there was one. A tap beside the window leads
   * on like one on it, and closes it only after the last step.
   */
  protected tellNext(): boolean {
    return false;
  }

  onMaskTap(): void {
    if (!this.tellNext() && this.closeOnMask) this.close();
  }

  // ---- for everybody

  show(): void {
    this.visible = true;
  }

  hide(): void {
    this.visible = false;
  }

  /** Through the window manager this closes all windows of the id. */
  close(): void {
    if (this.closeHandler) this.closeHandler();
    else this.removeFromParent();
  }

  /** How questions end: the window has gone before the answer does anything, which may open it again. */
  protected closeThen(next: (() => void) | null | undefined): void {
    this.close();
    next?.();
  }

  /** For dialogs that are done once they have sent something. While nothing can be sent the player is told, and they stay. */
  protected sendAndClose(send: () => void): void {
    if (!GameGlobal.socket.canSend()) return;
    send();
    this.close();
  }

  /** As large as the stage, also when the phone is turned. */
  fitStage(): void {
    this.fitsStage = true;
    this.width = UIUtil.stageWidth;
    this.height = UIUtil.stageHeight;
    this.resetPosition();
  }

  /** Replaces the removal in `close`. */
  setCloseHandler(handler: (() => void) | null): void {
    this.closeHandler = handler;
  }

  /** Is called when the window has left. */
  setCloseCallback(callback: (() => void) | null): void {
    this.closeCallback = callback;
  }

  override get visible(): boolean {
    return super.visible;
  }
  /** The window manager hears of it a moment later, and only of the last of several changes. */
  override set visible(value: boolean) {
    if (this.stage && value !== super.visible) GameGlobal.viewer.onViewTurns(this);
    // While it was away, it was not kept fresh.
    if (value && !super.visible) changed();
    super.visible = value;
    clock.cancel(this.visibleTimer);
    this.visibleTimer = clock.after(1, () => this.tellVisible(value));
  }

  /** The mask covers the stage, wherever the window's own parts end. */
  createMask(): void {
    if (!this.hasMask) return;
    if (!this.mask) {
      this.mask = new Rect();
      this.mask.fillAlpha = MASK_ALPHA;
      this.mask.inFlow = false;
      this.mask.percentWidth = 100;
      this.mask.percentHeight = 100;
      UIUtil.onTap(this.mask, this.onMaskTap, this);
      this.addChild(this.mask, 0);
    }
    this.fitMask();
  }

  private fitMask(): void {
    if (!this.mask) return;
    this.mask.minWidth = UIUtil.stageWidth;
    this.mask.minHeight = UIUtil.stageHeight;
  }

  releaseResources(): void {
    for (const name of this.resources) assets.letGo(name);
    this.resources = [];
  }

  // ---- on the stage

  /** Of a window with a mask. */
  protected get frame(): DisplayNode | undefined {
    return this.children.find(part => part !== this.mask && part.centerX !== null);
  }

  /** The frame swells to its size. It takes taps meanwhile. */
  private pop(): void {
    const { frame } = this;
    if (!frame) return;
    const { scaleX, scaleY } = frame;
    frame.scaleX = scaleX * POP.from;
    frame.scaleY = scaleY * POP.from;
    tween(frame).to({ scaleX, scaleY }, POP.time, ease.backOut);
  }

  private onAddedToStage(): void {
    GameGlobal.viewer.onViewAdded(this);
    // By its own rules, or those of another window.
    if (!this.stage) return;
    this.on('frame', this.onEnterFrame, this);
    this.on('resize', this.onResize, this);
    GameGlobal.stage.on('resize', this.onStageResize, this);
    if (!this.isPrepared) this.prepare();
    this.onResize();
    if (this.hasMask) this.pop();
    this.createMask();
    if (this.mask) darken(this.mask);
    this.onEnter();
  }

  /** By now the window has its parts, and what its constructor wants them to do. */
  private prepare(): void {
    this.isPrepared = true;
    this.applySafeArea();
    // It may lie in a group of the skin.
    const closeBtn = this.find('closeBtn');
    const isBound = closeBtn?.gameListeners().some(({ type }) => type === 'tap');
    if (!isBound) UIUtil.onTap(closeBtn, this.close, this);
  }

  private onRemovedFromStage(): void {
    GameGlobal.viewer.onViewRemoved(this);
    this.off('frame', this.onEnterFrame, this);
    this.off('resize', this.onResize, this);
    GameGlobal.stage.off('resize', this.onStageResize, this);
    UIUtil.removeTweensDeep(this);
    GameGlobal.messager.removeListenersOf(this);
    GameGlobal.socket.removeListenersOf(this);
    this.onExit();
    ResUtil.gc();
    this.releaseResources();
    this.closeCallback?.();
  }

  private onStageResize(): void {
    if (this.fitsStage) this.fitStage();
    this.fitMask();
  }

  private onEnterFrame(): void {
    this.update();
    // The update may have closed the window.
    if (!this.stage) return;
    if (clock.now - this.lastTick < (this.tickInterval || TICK_INTERVAL)) return;
    this.tick();
    this.lastTick = clock.now;
  }

  /** A window that has left meanwhile must not hide or close others by its rules. */
  private tellVisible(visible: boolean): void {
    if (!this.stage) return;
    if (visible) GameGlobal.viewer.onViewShown(this);
    else GameGlobal.viewer.onViewHidden(this);
  }
}
