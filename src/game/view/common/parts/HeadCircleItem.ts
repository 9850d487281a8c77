/** Shows a player's head in its frame, on a part of a skin that is made of the shared piece `Head`. */

import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import type { Group, Image } from '#engine';

/** The skin clips the head to a circle. */
export type HeadPart = Group & {
  readonly headImg: Image;
  readonly frameImg: Image;
  readonly iconImg?: Image;
};

type TapHandler = (() => void) | null;

function pictureOf(head: string | number | null | undefined): string {
  if (!head) return ArtConst.DEFAULT_HEAD_ICON;
  return String(head).endsWith(ArtConst.IMAGE) ? String(head) : ArtConst.ICON + head + ArtConst.IMAGE;
}

export class HeadCircleItem {
  private readonly part: HeadPart;
  private tapHandler: TapHandler;

  constructor(part: HeadPart, tapHandler: TapHandler = null) {
    this.part = part;
    this.tapHandler = tapHandler;
    part.on('tap', this.onTap, this);
  }

  /** The name of a picture or a head's id, and the id of a frame; without them, those that players begin with. */
  setHead(head?: string | number | null, frame = 0): void {
    this.part.headImg.source = pictureOf(head);
    this.part.frameImg.source = UIUtil.headFrameImage(frame);
  }

  /** Face 0 is that of the player's own figure. */
  setHeadFrom(face: number, kind: number, figureClass: number, frame = 0): void {
    this.setHead(UIUtil.headIconPath(face, kind, figureClass), frame);
  }

  /** A small sign beside the head, for skins that have one. */
  setIcon(source: string): void {
    if (this.part.iconImg) this.part.iconImg.source = source;
  }

  showFrame(show: boolean): void {
    this.part.frameImg.visible = show;
  }

  setRedDot(on: boolean): void {
    UIUtil.setRedDot(this.part, on);
  }

  setTapHandler(handler: TapHandler): void {
    this.tapHandler = handler;
  }

  /** Leaves the part to another head. */
  destroy(): void {
    this.tapHandler = null;
    this.part.off('tap', this.onTap, this);
  }

  private onTap(): void {
    this.tapHandler?.();
  }
}
