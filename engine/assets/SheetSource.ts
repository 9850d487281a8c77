/**
 * A picture file on the graphics card. It goes there one strip after another: all at once, it would hold up the frame in which it is
 * drawn first.
 */
import {
  ExtensionType,
  extensions,
  type GLTextureUploader,
  type GlTexture,
  glUploadImageResource,
  ImageSource,
} from 'pixi.js';
import { device } from '../device/Device.ts';

/** Bytes that go at once: less than a millisecond's work for a phone. */
const STRIP = 2 ** 18;
/** This browser reads the whole picture again for each strip, a hundred times longer than it takes for all at once. */
const GECKO = /Gecko\//;
const UPLOADER = 'strips';

export class SheetSource extends ImageSource {
  /** While strips are on their way, the first row that the card doesn't have. Else none is due, and all goes at once. */
  private row = Number.NaN;

  constructor(options: ConstructorParameters<typeof ImageSource>[0]) {
    super(options);
    this.uploadMethodId = UPLOADER;
  }

  /** `introduce` makes the source known to the card; `rest` is awaited before each strip. */
  async send(introduce: (source: SheetSource) => void, rest: () => Promise<void>): Promise<void> {
    const { autoGenerateMipmaps, pixelHeight } = this;
    await rest();
    this.row = 0;
    introduce(this);
    for (let before = -1; this.row < pixelHeight && this.row !== before; ) {
      await rest();
      before = this.row;
      // A card that was taken away meanwhile doesn't hear it: it gets the picture with the next drawing.
      this.update();
    }
    this.row = Number.NaN;
    this.autoGenerateMipmaps = autoGenerateMipmaps;
    this.updateMipmaps();
  }

  /** False when none is due. Only newer cards (`gl`) take strips. */
  sendStrip(gl: WebGL2RenderingContext | null, texture: GlTexture): boolean {
    if (!gl) this.row = Number.NaN;
    const { pixelWidth: width, pixelHeight: height, row } = this;
    if (!gl || Number.isNaN(row)) return false;
    const { format, internalFormat, target, type } = texture;
    if (texture.width !== width || texture.height !== height) {
      gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
      Object.assign(texture, { width, height });
      this.row = 0;
      // Smaller copies are made once, of the whole.
      this.autoGenerateMipmaps = false;
      return true;
    }
    const most = GECKO.test(device.userAgent) ? height : Math.max(1, Math.floor(STRIP / (width * 4)));
    const rows = Math.min(most, height - row);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, row);
    gl.texSubImage2D(target, 0, 0, row, width, rows, format, type, this.resource as ImageBitmap);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    this.row = row + rows;
    return true;
  }
}

const uploader: GLTextureUploader = {
  id: UPLOADER,
  upload(source, texture, gl, version, ...rest) {
    const newer = version === 2 ? (gl as WebGL2RenderingContext) : null;
    if (source instanceof SheetSource && source.sendStrip(newer, texture)) return;
    glUploadImageResource.upload(source, texture, gl, version, ...rest);
  },
};

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: UPLOADER, ref: uploader });
