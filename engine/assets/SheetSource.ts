/**
 * A picture file on the graphics card. It goes there one strip after another: all at once, it would hold up the frame in which it is
 * drawn first. Then its pixels are let go, which take many times the room of the file: the browser counts them, and would stop fights
 * to look for what it could collect.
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
import type { PictureData } from './PictureSheet.ts';

/** Bytes that go at once: less than a millisecond's work for a phone. */
const STRIP = 2 ** 18;
/** This browser reads the whole picture again for each strip, a hundred times longer than it takes for all at once. */
const GECKO = /Gecko\//;
const UPLOADER = 'strips';

export class SheetSource extends ImageSource {
  private readonly decode: () => Promise<PictureData>;
  /** While strips are on their way, the first row that the card doesn't have. Else none is due, and all goes at once. */
  private row = Number.NaN;

  /** `decode` brings the pixels back, should the card lose them. */
  constructor(options: ConstructorParameters<typeof ImageSource>[0], decode: () => Promise<PictureData>) {
    super(options);
    this.decode = decode;
    this.uploadMethodId = UPLOADER;
  }

  /** `introduce` makes the source known to the card; `rest` is awaited before each strip. */
  async send(introduce: (source: SheetSource) => void, rest: () => Promise<void>): Promise<void> {
    const { autoGenerateMipmaps, pixelHeight } = this;
    await rest();
    if (!this.destroyed) this.pixels ??= await this.decode();
    // Nobody shows it any more.
    if (this.destroyed) return this.letGo();
    this.row = 0;
    introduce(this);
    for (let before = -1; this.row < pixelHeight && this.row !== before; ) {
      await rest();
      before = this.row;
      // A card that was taken away meanwhile doesn't hear it: it gets the picture with the next drawing.
      this.update();
    }
    const isThere = !(this.row < pixelHeight);
    this.row = Number.NaN;
    this.autoGenerateMipmaps = autoGenerateMipmaps;
    this.updateMipmaps();
    if (isThere) this.letGo();
  }

  /** Null while only the card has them. */
  private get pixels(): PictureData | null {
    return this.resource as PictureData | null;
  }
  private set pixels(pixels: PictureData | null) {
    this.resource = pixels as PictureData;
  }

  private letGo(): void {
    const { pixels } = this;
    this.pixels = null;
    if (typeof ImageBitmap !== 'undefined' && pixels instanceof ImageBitmap) pixels.close();
  }

  override destroy(): void {
    this.letGo();
    super.destroy();
  }

  /** False when all has to go at once. Only newer cards take strips. */
  upload(gl: WebGL2RenderingContext, texture: GlTexture, isNewer: boolean): boolean {
    const { pixels, pixelWidth: width, pixelHeight: height } = this;
    if (!isNewer) this.row = Number.NaN;
    if (pixels && Number.isNaN(this.row)) return false;
    // Smaller copies are made once, of the whole.
    if (pixels) this.autoGenerateMipmaps = false;
    if (texture.width !== width || texture.height !== height) {
      const { format, internalFormat, target, type } = texture;
      gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
      Object.assign(texture, { width, height });
      if (pixels) this.row = 0;
    } else if (pixels) this.sendStrip(gl, texture, pixels);
    return true;
  }

  private sendStrip(gl: WebGL2RenderingContext, texture: GlTexture, pixels: PictureData): void {
    const { pixelWidth: width, pixelHeight: height, row } = this;
    const { format, target, type } = texture;
    const most = GECKO.test(device.userAgent) ? height : Math.max(1, Math.floor(STRIP / (width * 4)));
    const rows = Math.min(most, height - row);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, row);
    gl.texSubImage2D(target, 0, 0, row, width, rows, format, type, pixels);
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    this.row = row + rows;
  }
}

const uploader: GLTextureUploader = {
  id: UPLOADER,
  upload(source, texture, gl, version, ...rest) {
    if (!(source instanceof SheetSource)) return;
    if (source.upload(gl as WebGL2RenderingContext, texture, version === 2)) return;
    glUploadImageResource.upload(source, texture, gl, version, ...rest);
  },
};

extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: UPLOADER, ref: uploader });
