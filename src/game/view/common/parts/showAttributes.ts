/** Writes what something gives into a part of a skin, below what gives it. */
import { ON_PAPER } from '#data/const/colours';
import type { AttrPair } from '#data/tables/Tables';
import type { List, RichLabel } from '#engine';
import { HeroAttrItemRenderer } from '#game/view/hero/info/HeroAttrItemRenderer';
import { toldAttrs } from '#rules/growth/wornAttrs';

interface AttributesPart {
  readonly headLbl: RichLabel;
  readonly attrList: List;
}

const VALUE_COLOR = ON_PAPER.enough;

/** `grown` tells how far it has come. */
export function showAttributes(
  { attrList, headLbl }: AttributesPart,
  title: string,
  attrs?: readonly AttrPair[],
  grown = '',
): void {
  headLbl.elements = [{ text: title }, { text: `　${grown}`, style: { textColor: VALUE_COLOR } }];
  attrList.itemRenderer = HeroAttrItemRenderer;
  attrList.items = toldAttrs(attrs);
}

/** Likewise, with the first of each two on the right, below how far it has come. */
export function showGrownAttributes(
  part: AttributesPart,
  title: string,
  attrs: readonly AttrPair[] | undefined,
  grown: string,
): void {
  showAttributes(part, title, attrs, grown);
  const lines = part.attrList.items;
  part.attrList.items = lines.flatMap((line, i) => (i % 2 === 0 ? [lines[i + 1] ?? null, line] : []));
}
