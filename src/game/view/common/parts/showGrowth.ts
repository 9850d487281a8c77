/** Beside each line of a list of attributes that has just grown rises by how much. */
import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import type { AttrPair } from '#data/tables/Tables';
import { ease, Label, type List, tween } from '#engine';

const RISE = 34;
/** In ms. */
const TIME = 1100;

/** What each list showed last, and of whom. */
const shown = new WeakMap<List, { of: unknown; values: ReadonlyMap<number, number> }>();

/** Call it after the list was filled, with the attributes in its order. Another owner's numbers are no growth. */
export function showGrowth(list: List, of: unknown, attrs: readonly AttrPair[]): void {
  const before = shown.get(list);
  shown.set(list, { of, values: new Map(attrs) });
  if (!list.stage || !before || before.of !== of) return;
  attrs.forEach(([attr, value], i) => {
    const growth = value - (before.values.get(attr) ?? value);
    if (growth > 0) rise(list, i, `+${Util.attrValue2(attr, growth)}`);
  });
}

function rise(list: List, index: number, text: string): void {
  const look = { size: 24, bold: true, color: 0xfff3b0, stroke: 3, strokeColor: 0x14503a };
  const label = filled(new Label(), { ...look, text, inFlow: false, right: -6, top: 0, touchable: false });
  list.cellAt(index)?.addChild(label);
  tween(label)
    .to({ top: -RISE }, TIME, ease.quadOut)
    .call(() => label.removeFromParent());
}
