/** Where the stage meets the page: the canvas, its size, the fingers on it and the frame loop. */
import { Container, extensions, FilterPipe, FilterSystem, WebGLRenderer } from 'pixi.js';
import { assets } from '../assets/Assets.ts';
import { sendWith } from '../assets/sendSheet.ts';
import { teachBatches } from './batches.ts';
import type { DisplayNode } from './DisplayNode.ts';
import { FramePacer } from './FramePacer.ts';
import { teachLight } from './light.ts';
import type { ScaleMode, Stage } from './Stage.ts';

export interface ViewportOptions {
  /** The design size in points, 750 by 1334 if left out. */
  width?: number;
  height?: number;
  scaleMode?: ScaleMode;
  /** Behind the stage. */
  background?: number;
}

/** Finer drawing costs battery and shows no difference on a phone. */
const MAX_PIXELS_PER_POINT = 1.6;

/** Milliseconds after the last touch, in which nothing moves any more that it has set going. */
const CALM = 5000;

export class Viewport {
  private readonly stage: Stage;
  private readonly host: HTMLElement;
  private readonly renderer: WebGLRenderer;
  private readonly root = new Container();
  /** No stage is lower: windows are drawn for it. */
  private readonly designHeight: number;
  /** Page pixels for one point of the stage. */
  private scaleX = 1;
  private scaleY = 1;
  /** For which the game is laid out. */
  private hostWidth = 0;
  private readonly pacer = new FramePacer();
  /** By the page's clock. */
  private lastTouch = 0;
  /** The browser's pointer ids, by the touch ids of the stage. */
  private readonly pointers: (number | null)[] = [];

  private constructor(stage: Stage, host: HTMLElement, renderer: WebGLRenderer) {
    this.stage = stage;
    this.host = host;
    this.renderer = renderer;
    this.designHeight = stage.height;
    this.root.addChild(stage.display);
  }

  static async open(stage: Stage, host: HTMLElement, options: ViewportOptions): Promise<Viewport> {
    extensions.add(FilterSystem, FilterPipe);
    const renderer = new WebGLRenderer();
    await renderer.init({
      backgroundColor: options.background ?? 0,
      antialias: true,
      // The stage has its own touch, and no use for Pixi's screen reader support.
      skipExtensionImports: true,
    });
    teachLight(renderer);
    teachBatches(renderer);
    sendWith(source => renderer.texture.initSource(source));
    const viewport = new Viewport(stage, host, renderer);
    viewport.start();
    return viewport;
  }

  get canvas(): HTMLCanvasElement {
    return this.renderer.canvas;
  }

  get pixelsPerPoint(): number {
    return this.scaleX * this.renderer.resolution;
  }

  private start(): void {
    const { canvas, host, stage } = this;
    if (getComputedStyle(host).position === 'static') host.style.position = 'relative';
    Object.assign(canvas.style, { position: 'absolute', touchAction: 'none', userSelect: 'none' });
    // iPhones know these under their own names only: a long press would bring their magnifier.
    Object.assign(canvas.style, { webkitUserSelect: 'none', webkitTouchCallout: 'none' });
    host.append(canvas);
    this.fit();
    new ResizeObserver(() => {
      this.fit();
      // A new size empties the canvas, and the page is about to be shown.
      stage.runFrame();
    }).observe(host);
    this.listen();
    canvas.addEventListener('webglcontextrestored', () => {
      // The renderer believes that textures of the lost context are still bound, and would draw black in their place.
      this.renderer.texture.resetState();
      stage.repaint();
      void assets.sendAgain(() => stage.redraw());
    });
    requestAnimationFrame(now => this.frame(now));
  }

  /** Lays the canvas over the host and tells the stage its size. */
  fit(): void {
    const { stage, host, canvas } = this;
    const { clientWidth, clientHeight } = host;
    // A host that is hidden, or squeezed by the phone's keyboard, is no reason to lay out the game anew.
    if (clientWidth === 0 || clientHeight === 0) return;
    const field = host.querySelector<HTMLElement>('input:focus, textarea:focus');
    if (field && clientWidth === this.hostWidth) return;
    this.hostWidth = clientWidth;
    // The keyboard leaves the width alone: the phone was turned, and the field lies where its text no longer is.
    field?.blur();
    let width = clientWidth;
    let height = clientHeight;
    const filling = Math.floor((stage.width * clientHeight) / clientWidth);
    const fills = stage.scaleMode === 'fixedWidth' && filling >= this.designHeight;
    if (stage.scaleMode === 'fixedWidth') stage.height = Math.max(filling, this.designHeight);
    if (!fills) {
      const scale = Math.min(clientWidth / stage.width, clientHeight / stage.height);
      width = stage.width * scale;
      height = stage.height * scale;
    }
    this.scaleX = width / stage.width;
    this.scaleY = height / stage.height;
    const resolution = Math.min(devicePixelRatio, MAX_PIXELS_PER_POINT / this.scaleX);
    this.renderer.resize(width, height, resolution);
    this.root.scale.set(this.scaleX, this.scaleY);
    canvas.style.width = `${width}px`;
    canvas.style.height = `${height}px`;
    canvas.style.left = `${(clientWidth - width) / 2}px`;
    canvas.style.top = `${(clientHeight - height) / 2}px`;
    stage.repaint();
  }

  cover(node: DisplayNode, element: HTMLElement): void {
    const corner = node.toStage();
    const scale = (node.toStage(1, 0).x - corner.x) * this.scaleX;
    Object.assign(element.style, {
      position: 'absolute',
      left: `${this.canvas.offsetLeft + corner.x * this.scaleX}px`,
      top: `${this.canvas.offsetTop + corner.y * this.scaleY}px`,
      width: `${node.width}px`,
      height: `${node.height}px`,
      transformOrigin: '0 0',
      transform: `scale(${scale})`,
    });
    this.host.append(element);
  }

  private frame(now: number): void {
    requestAnimationFrame(next => this.frame(next));
    const { calmRate, frameRate } = this.stage;
    const rate = calmRate !== null && now - this.lastTouch > CALM ? Math.min(calmRate, frameRate) : frameRate;
    if (this.pacer.isDue(now, rate)) this.stage.runFrame();
  }

  draw(): void {
    this.renderer.render(this.root);
  }

  // ---- fingers

  private listen(): void {
    const { canvas, stage } = this;
    for (const type of ['pointerdown', 'pointermove', 'pointerup', 'wheel'] as const)
      canvas.addEventListener(type, ({ timeStamp }) => (this.lastTouch = timeStamp), { passive: true });
    canvas.addEventListener('pointerdown', event => {
      if (event.button !== 0) return;
      // Dialogs of the browser can swallow the end of a touch.
      this.lift(event);
      const free = this.pointers.indexOf(null);
      const id = free < 0 ? this.pointers.length : free;
      this.pointers[id] = event.pointerId;
      canvas.setPointerCapture(event.pointerId);
      stage.touches.begin(id, ...this.toStage(event));
    });
    canvas.addEventListener('pointermove', event => {
      const id = this.pointers.indexOf(event.pointerId);
      if (id >= 0) stage.touches.move(id, ...this.toStage(event));
    });
    canvas.addEventListener('pointerup', event => {
      const id = this.lift(event);
      if (id >= 0) stage.touches.end(id, ...this.toStage(event));
    });
    canvas.addEventListener('pointercancel', event => {
      const id = this.lift(event);
      if (id >= 0) stage.touches.cancel(id);
    });
    canvas.addEventListener('contextmenu', event => event.preventDefault());
    canvas.addEventListener(
      'wheel',
      event => {
        event.preventDefault();
        const unit = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? 40 : 1;
        const [x, y] = this.toStage(event);
        stage.wheel(x, y, (event.deltaX * unit) / this.scaleX, (event.deltaY * unit) / this.scaleY);
      },
      { passive: false },
    );
    addEventListener('blur', () => stage.touches.cancelAll());
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) stage.touches.cancelAll();
      stage.emit(document.hidden ? 'deactivate' : 'activate');
    });
  }

  private lift(event: PointerEvent): number {
    const id = this.pointers.indexOf(event.pointerId);
    if (id >= 0) this.pointers[id] = null;
    return id;
  }

  private toStage(event: MouseEvent): [number, number] {
    const box = this.canvas.getBoundingClientRect();
    return [(event.clientX - box.left) / this.scaleX, (event.clientY - box.top) / this.scaleY];
  }
}
