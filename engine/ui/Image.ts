/** A picture: an icon, a button's face, a panel that stretches, a pattern. */
import { type Container, Texture, TilingSprite } from 'pixi.js';
import { assets } from '../assets/Assets.ts';
import type { Picture } from '../assets/Picture.ts';
import type { PictureInfo } from '../assets/ResourceConfig.ts';
import { usePicture } from '../assets/usePicture.ts';
import { DisplayNode, type Size } from '../display/DisplayNode.ts';
import { FittedSprite } from '../display/FittedSprite.ts';
import { Medallion } from './Medallion.ts';
import { Panel } from './Panel.ts';

/** The first characters of PNG, JPEG, WebP and GIF files in Base64. */
const BASE64_PICTURE = /^(iVBORw0KGgo|\/9j\/|UklGR|R0lGOD)[\w+/=\s]{50}/;

/**
 * As large as its picture unless code or constraints say otherwise. Pictures that have fixed edges keep them when
 * they are stretched. While a picture is on its way, or cannot be had, nothing shows.
 */
export class Image extends DisplayNode {
  private wanted: string | null = null;
  private info: PictureInfo | null = null;
  private picture: Picture | null = null;
  private repeats = false;
  private isRound = false;
  private onStage = false;
  private giveBack: (() => void) | null = null;

  constructor(source: string | null = null) {
    super(new FittedSprite());
    this.source = source;
  }

  /** A resource name, an address, or the Base64 text of a picture file; `null` or an empty text for none. */
  get source(): string | null {
    return this.wanted;
  }
  set source(value: string | null) {
    if (value === this.wanted) return;
    const { giveBack } = this;
    this.picture = null;
    this.giveBack = null;
    this.wanted = value;
    this.inform(value ? assets.pictureInfo(addressOf(value)) : null);
    if (this.onStage) this.borrow();
    // One that is there already takes the place of the last: without a picture the node would draw in another way.
    if (!this.picture) this.show();
    giveBack?.();
  }

  /** The picture repeats at its own size instead of being stretched. Out of an atlas it would show its seams. */
  get tiled(): boolean {
    return this.repeats;
  }
  set tiled(value: boolean) {
    this.repeats = value;
    this.show();
  }

  /** Only what lies in the circle that fits into it is shown. */
  get round(): boolean {
    return this.isRound;
  }
  set round(value: boolean) {
    this.isRound = value;
    this.show();
  }

  protected override measure(): Size {
    return { width: this.info?.width ?? 0, height: this.info?.height ?? 0 };
  }

  protected override resized(): void {
    this.show();
  }

  protected override entering(): void {
    this.onStage = true;
    this.borrow();
    if (!this.picture) this.show();
  }

  /** What is drawn stays, since nobody sees it; back on the stage, the node draws itself anew. */
  protected override leaving(): void {
    this.onStage = false;
    this.picture = null;
    this.giveBack?.();
    this.giveBack = null;
  }

  override seen(): void {
    if (this.onStage && !this.giveBack) this.borrow();
  }

  /** Most hidden pictures are never shown: those that would have to come over the line wait until somebody sees them. */
  private borrow(): void {
    if (!this.wanted) return;
    const address = addressOf(this.wanted);
    if (this.info && !this.isShown && !assets.get(address)) {
      this.stage?.awaitSight(this);
      return;
    }
    this.giveBack = usePicture(address, picture => {
      this.picture = picture;
      if (picture) this.inform(picture);
      this.show();
      if (picture) this.emit('loaded');
    });
  }

  private inform(info: PictureInfo | null): void {
    const same = info?.width === this.info?.width && info?.height === this.info?.height;
    this.info = info;
    if (!same) this.sizeChanged();
  }

  private show(): void {
    if (!this.onStage) return;
    const { picture, settled } = this;
    const texture = picture?.texture ?? Texture.EMPTY;
    const { width, height } = settled;
    const stretched = picture !== null && (width !== picture.width || height !== picture.height);
    if (picture && this.isRound) this.drawWith(Medallion).fit(texture, width, height);
    else if (picture && stretched && this.repeats) {
      const tiles = this.drawWith(TilingSprite);
      tiles.texture = texture;
      tiles.setSize(width, height);
    } else if (picture?.slice && stretched) {
      this.drawWith(Panel).fit(texture, picture.slice, width, height);
    } else {
      const sprite = this.drawWith(FittedSprite);
      sprite.texture = texture;
      sprite.fit(width, height);
    }
    this.redraw();
  }

  private drawWith<Drawing extends Container>(kind: new (texture: Texture) => Drawing): Drawing {
    if (this.display instanceof kind) return this.display;
    const next = new kind(Texture.EMPTY);
    this.replaceDisplay(next);
    return next;
  }
}

function addressOf(source: string): string {
  return BASE64_PICTURE.test(source) ? `data:image/png;base64,${source}` : source;
}
