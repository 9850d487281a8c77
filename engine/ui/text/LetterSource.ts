/** A page of letters on the graphics card: only what has been drawn since the last time is sent there. */
import { CanvasSource, ExtensionType, extensions, type GLTextureUploader, type GlTexture } from 'pixi.js';

/** In pixels. */
export interface Area {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

const UPLOADER = 'letters';

export class LetterSource extends CanvasSource {
  /** By their upper edges, what has been drawn and what the card doesn't have yet: of each shelf one stretch, which grows to the right. */
  private readonly drawn = new Map<number, Area>();
  private readonly fresh = new Map<number, Area>();

  constructor(canvas: HTMLCanvasElement) {
    super({ resource: canvas });
    this.uploadMethodId = UPLOADER;
  }

  changed(area: Area): void {
    for (const areas of [this.drawn, this.fresh]) areas.set(area.y, both(areas.get(area.y) ?? area, area));
  }

  /** Tells whether there was anything to send. */
  send(): boolean {
    if (this.fresh.size === 0) return false;
    this.update();
    return true;
  }

  /** On a card that doesn't know it yet, or has lost it, the page begins empty. */
  upload(gl: WebGL2RenderingContext, texture: GlTexture): void {
    const { pixelHeight, pixelWidth } = this;
    const { format, internalFormat, target, type } = texture;
    const isThere = texture.width === pixelWidth && texture.height === pixelHeight;
    if (!isThere) {
      gl.texImage2D(target, 0, internalFormat, pixelWidth, pixelHeight, 0, format, type, null);
      Object.assign(texture, { width: pixelWidth, height: pixelHeight });
    }
    const context = this.resource.getContext('2d') as CanvasRenderingContext2D;
    for (const { x, y, width, height } of (isThere ? this.fresh : this.drawn).values()) {
      const { data } = context.getImageData(x, y, width, height);
      gl.texSubImage2D(target, 0, x, y, width, height, format, type, new Uint8Array(data.buffer));
    }
    this.fresh.clear();
  }
}

/** Of two stretches that begin at the same height. */
function both(one: Area, other: Area): Area {
  const x = Math.min(one.x, other.x);
  return {
    x,
    y: one.y,
    width: Math.max(one.x + one.width, other.x + other.width) - x,
    height: Math.max(one.height, other.height),
  };
}

const uploader: GLTextureUploader = {
  id: UPLOADER,
  upload(source, texture, gl) {
    if (source instanceof LetterSource) source.upload(gl as WebGL2RenderingContext, texture);
  },
};

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: UPLOADER, ref: uploader });
