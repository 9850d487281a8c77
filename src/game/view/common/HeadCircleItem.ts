/** Shows a player's head in its frame, on a part of a skin that is made of the shared piece `Head`. */
import type { Group, Image } from '#engine';
import { ArtConst } from '../../../core/const/ArtConst.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';

type HeadPart = Group & { headImg: Image; frameImg: Image };

export class HeadCircleItem {
  private readonly part: HeadPart;

  constructor(part: HeadPart, onTap?: () => void) {
    this.part = part;
    if (onTap) part.on('tap', onTap);
  }

  /** The name of a picture, and the id of a frame; without them, those that players begin with. */
  setHead(head: string, frame = 0): void {
    this.part.headImg.source = head || ArtConst.DEFAULT_HEAD_ICON;
    this.part.frameImg.source = UIUtil.headFrameImage(frame);
  }

  /** Face 0 is that of the player's own figure. */
  setHeadFrom(face: number, kind: number, figureClass: number, frame = 0): void {
    this.setHead(UIUtil.headIconPath(face, kind, figureClass), frame);
  }

  setRedDot(on: boolean): void {
    UIUtil.setRedDot(this.part, on);
  }
}
