/** Beside each line of a list of attributes that has just grown stands by how much. */
import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import type { AttrPair } from '#data/tables/Tables';
import { type ItemRenderer, type List, RichLabel } from '#engine';
import { type AttrLine, readLine } from '#game/view/hero/info/attrLines';
import { AttrGrowth } from './AttrGrowth.ts';

/** Points behind a value that stands alone. */
const GAP = 4;

/** What each list showed last, and of whom. */
const shown = new WeakMap<List, { of: unknown; values: ReadonlyMap<number, number> }>();

/** Call it after the list was filled, with the attributes in its order. Another owner's numbers are no growth. */
export function showGrowth(list: List, of: unknown, attrs: readonly AttrPair[]): void {
  const before = shown.get(list);
  shown.set(list, { of, values: new Map(attrs) });
  if (!list.stage || !before || before.of !== of) return;
  attrs.forEach(([attr, value], i) => {
    const growth = value - (before.values.get(attr) ?? value);
    if (growth > 0) note(list, i, `+${Util.attrValue2(attr, growth)}`);
  });
}

/** It covers what the next step would give, as far as the line tells that. */
function note(list: List, index: number, text: string): void {
  const cell = list.cellAt(index) as ItemRenderer<AttrLine> | null;
  if (!cell) return;
  for (const last of cell.children.filter(child => child instanceof AttrGrowth)) last.removeFromParent();
  const { extra } = readLine(cell.data);
  const growth = cell.addChild(new AttrGrowth(text));
  growth.left = cell.width + (extra ? -filled(new RichLabel(), { elements: [extra] }).width : GAP);
  growth.pass();
}
