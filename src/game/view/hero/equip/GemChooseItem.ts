/** One of the four sockets for gems, on a part of a skin that is made of the piece `GemSocket`. */
import { BaseClass } from '#core/base/BaseClass';
import { UIUtil } from '#core/utils/UIUtil';
import type { Group, Image, Label } from '#engine';

export type GemPart = Group & {
  readonly iconImg: Image;
  readonly chosenImg: Image;
  readonly levelLbl: Label;
};

const ICONS = ['', 'icon_gem_red_png', 'icon_gem_green_png', 'icon_gem_yellow_png', 'icon_gem_blue_png'];

export class GemChooseItem extends BaseClass {
  readonly part: GemPart;

  constructor(part: GemPart) {
    super();
    this.part = part;
  }

  /** `position` is 1 to 4. */
  init(position: number): this {
    this.part.iconImg.source = ICONS[position] ?? '';
    return this;
  }

  setSelected(on: boolean): void {
    this.part.chosenImg.visible = on;
  }

  showLevel(level: number, waits: boolean): void {
    this.part.levelLbl.text = `${level}级`;
    UIUtil.setRedDot(this.part, waits);
  }
}
