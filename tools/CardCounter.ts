/** Counts what a page gives its graphics card to do, which is the same on every machine. */
import type { Page } from 'playwright-core';

export interface CardCounts {
  /** Bytes of pictures and letters that were sent to the card. */
  readonly sent: number;
  /** The most that went at once. */
  readonly piece: number;
  /** Bytes of the card's memory that pictures take now, and the most that they took at once. */
  readonly held: number;
  readonly most: number;
  /** Frames in which something was drawn. */
  readonly frames: number;
}

type Counting = typeof globalThis & { card: CardCounts };

/** Goes into a page that is about to load. Without `paints` its screen stays black, and a machine without a card has time. */
export function countCard(page: Page, { paints = true } = {}): Promise<unknown> {
  return page.addInitScript(watch, paints);
}

export function cardCounts(page: Page): Promise<CardCounts> {
  return page.evaluate(() => ({ ...(globalThis as Counting).card }));
}

/** Runs in the page. */
function watch(paints: boolean): void {
  const card = { sent: 0, piece: 0, held: 0, most: 0, frames: 0 };
  Object.assign(globalThis, { card });
  /** Arguments of a call that leaves the size to its source. */
  const SHORT = 7;
  const sizes = new WeakMap<WebGLTexture, number>();
  let moment = 0;
  let drawnAt = -1;
  const next = () => {
    moment++;
    requestAnimationFrame(next);
  };
  requestAnimationFrame(next);

  const gl = WebGL2RenderingContext.prototype;
  const before = <Name extends keyof WebGL2RenderingContext>(
    name: Name,
    look: (context: WebGL2RenderingContext, args: readonly unknown[]) => void,
  ) => {
    const own = gl[name] as (...args: unknown[]) => unknown;
    Object.assign(gl, {
      [name](this: WebGL2RenderingContext, ...args: unknown[]) {
        look(this, args);
        return own.apply(this, args);
      },
    });
  };
  const hold = (texture: WebGLTexture | null, bytes: number) => {
    if (!texture) return;
    card.held += bytes - (sizes.get(texture) ?? 0);
    card.most = Math.max(card.most, card.held);
    sizes.set(texture, bytes);
  };
  const bound = (context: WebGL2RenderingContext): WebGLTexture | null =>
    context.getParameter(context.TEXTURE_BINDING_2D);
  /** Four bytes a pixel: of the size that longer calls name, or of the source. */
  const bytesOf = (args: readonly unknown[], width: number, height: number) => {
    const size = args.at(-1) as { width: number; height: number };
    return (args.length > SHORT ? Number(args[width]) * Number(args[height]) : size.width * size.height) * 4;
  };
  const send = (bytes: number) => {
    card.sent += bytes;
    card.piece = Math.max(card.piece, bytes);
  };
  before('texImage2D', (context, args) => {
    const bytes = bytesOf(args, 3, 4);
    if (args[1] === 0) hold(bound(context), bytes);
    if (args.at(-1)) send(bytes);
  });
  before('texSubImage2D', (_, args) => send(bytesOf(args, 4, 5)));
  before('generateMipmap', context => {
    const texture = bound(context);
    if (texture) hold(texture, (sizes.get(texture) ?? 0) * (4 / 3));
  });
  before('deleteTexture', (_, [texture]) => hold(texture as WebGLTexture | null, 0));
  for (const name of ['drawElements', 'drawArrays'] as const) {
    if (!paints) Object.assign(gl, { [name]() {} });
    before(name, () => {
      if (drawnAt !== moment) card.frames++;
      drawnAt = moment;
    });
  }
}
