/** A formation of the home base at the level that it has. */
import { BaseClass } from '#core/base/BaseClass';
import { Util } from '#core/utils/Util';
import { ON_DARK } from '#data/const/colours';
import type { RecordOf } from '#data/messages/Messages';
import type { formation } from '#data/messages/Records';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import type { TextElement, TextStyle } from '#engine';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { rowAt } from '../package/rowAt.ts';

export class FormationItemData extends BaseClass {
  id = 0;
  level = 0;

  override parseRecord({ id, level }: RecordOf<typeof formation>): void {
    this.id = id;
    this.level = level;
  }

  /** As whoever doesn't know it yet sees it. */
  initAtLevelOne(id: number): this {
    this.parseRecord({ id, level: 1 });
    return this;
  }

  get row() {
    return rowAt('HERO_TACTICAL_TRAIN_FIG', this.id, this.level);
  }

  /** Nothing at the highest level. */
  get nextRow() {
    return rowAt('HERO_TACTICAL_TRAIN_FIG', this.id, this.level + 1);
  }

  get isMax(): boolean {
    return this.nextRow === undefined;
  }

  /** Of the next level. */
  get cost(): ItemCount | undefined {
    return this.isMax ? undefined : this.row?.cost?.[0];
  }

  /** Stage and level. */
  get levelText() {
    return this.row?.levelText;
  }
  get nextLevelText() {
    return this.nextRow?.levelText;
  }

  get attrs(): AttrPair[] {
    return shownAttrs(this.row?.attrs);
  }
  get nextAttrs(): AttrPair[] {
    return shownAttrs(this.nextRow?.attrs);
  }

  /** What it gives besides while it is in use, line by line. */
  get inUseAttrText(): TextElement[] {
    return linesOf(this.row?.inUseAttrs);
  }
  get nextInUseAttrText(): TextElement[] {
    return linesOf(this.nextRow?.inUseAttrs, { textColor: ON_DARK.value });
  }
}

/** The magical attack goes with the physical one. */
const shownAttrs = (attrs: readonly AttrPair[] = []): AttrPair[] => attrs.filter(([attr]) => attr !== 2);

const linesOf = (attrs: readonly AttrPair[] | undefined, style?: TextStyle): TextElement[] =>
  toldAttrs(attrs).flatMap(([attr, value]) => [
    { text: Util.attrTitle(attr) },
    { text: Util.attrValue(attr, value), ...(style && { style }) },
    { text: '\n' },
  ]);
