/** A page of letters on the graphics card: only what has been drawn since the last time is sent there. */
import {
  CanvasSource,
  ExtensionType,
  extensions,
  type GLTextureUploader,
  glUploadImageResource,
} from 'pixi.js';

/** In pixels. */
export interface Area {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

const UPLOADER = 'letters';

export class LetterSource extends CanvasSource {
  /** What the card doesn't have yet, by its upper edge: of each shelf one stretch, which grows to the right. */
  private readonly fresh = new Map<number, Area>();

  constructor(canvas: HTMLCanvasElement) {
    super({ resource: canvas });
    this.uploadMethodId = UPLOADER;
  }

  changed(area: Area): void {
    const known = this.fresh.get(area.y) ?? area;
    const x = Math.min(known.x, area.x);
    this.fresh.set(area.y, {
      x,
      y: area.y,
      width: Math.max(known.x + known.width, area.x + area.width) - x,
      height: Math.max(known.height, area.height),
    });
  }

  /** A card that has lost the page gets all of it with the next drawing. */
  send(): void {
    if (this.fresh.size > 0) this.update();
    this.fresh.clear();
  }

  upload(gl: WebGL2RenderingContext, target: number, format: number, type: number): void {
    const context = this.resource.getContext('2d') as CanvasRenderingContext2D;
    for (const { x, y, width, height } of this.fresh.values()) {
      const { data } = context.getImageData(x, y, width, height);
      gl.texSubImage2D(target, 0, x, y, width, height, format, type, new Uint8Array(data.buffer));
    }
  }
}

const uploader: GLTextureUploader = {
  id: UPLOADER,
  upload(source, texture, gl, version, ...rest) {
    const isThere = texture.width === source.pixelWidth && texture.height === source.pixelHeight;
    if (isThere && source instanceof LetterSource) {
      source.upload(gl as WebGL2RenderingContext, texture.target, texture.format, texture.type);
    } else glUploadImageResource.upload(source, texture, gl, version, ...rest);
  },
};

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: UPLOADER, ref: uploader });
