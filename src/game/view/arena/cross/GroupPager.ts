/** Goes through the three brackets of the contest, on a part of a skin that is made of the piece of that name. */
import type { TextKey } from '#core/const/LanguageConst';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { DisplayNode, Group, Label } from '#engine';

type PagerPart = Group & { readonly prevGrp: Group; readonly groupLbl: Label; readonly nextGrp: Group };

const COUNT = 3;
/** Where a list begins that has no pager above it, and how much the pager takes. */
const [TOP, HEIGHT] = [92, 68];

interface PagerOptions {
  /** The names of the brackets, in their order. */
  readonly names: readonly TextKey[];
  /** After the last one the first comes again. */
  readonly isRound?: boolean;
}

export class GroupPager {
  /** From 1. */
  group = 1;
  private readonly part: PagerPart;
  private readonly options: PagerOptions;
  private readonly onTurn: () => void;

  constructor(part: PagerPart, options: PagerOptions, onTurn: () => void) {
    this.part = part;
    this.options = options;
    this.onTurn = onTurn;
    UIUtil.onTap(part.prevGrp, () => this.turnTo(this.group - 1));
    UIUtil.onTap(part.nextGrp, () => this.turnTo(this.group + 1));
    this.show(1);
  }

  /** Lists that are not about brackets need no pager, and begin higher. */
  standAbove(list: DisplayNode, on: boolean): void {
    this.part.visible = on;
    list.top = on ? TOP + HEIGHT : TOP;
  }

  show(group: number): void {
    this.group = group;
    const { names, isRound } = this.options;
    const name = names[group - 1];
    const { groupLbl, nextGrp, prevGrp } = this.part;
    groupLbl.text = name ? getText(name) : '';
    prevGrp.visible = isRound || group > 1;
    nextGrp.visible = isRound || group < COUNT;
  }

  private turnTo(group: number): void {
    this.show(((group - 1 + COUNT) % COUNT) + 1);
    this.onTurn();
  }
}
