/** A list of tabs: one of them is always chosen. */
import { clamp } from '../display/DisplayNode.ts';
import { List } from './List.ts';
import { Scroller } from './Scroller.ts';
import type { ViewStack } from './ViewStack.ts';

/** Points of the neighbours that show beside the chosen tab, and tell that there are more. */
const PEEK = 40;

export class TabBar<Item = unknown> extends List<Item> {
  private pages: ViewStack | null = null;

  constructor() {
    super();
    this.layout = { kind: 'row' };
  }

  /** Shows the view that belongs to the chosen tab. */
  get stack(): ViewStack | null {
    return this.pages;
  }
  set stack(value: ViewStack | null) {
    this.pages = value;
    this.choose(this.selectedIndex);
  }

  protected override choose(index: number): void {
    const last = this.items.length - 1;
    const before = this.selectedIndex;
    super.choose(last < 0 ? index : clamp(index, 0, last));
    if (this.selectedIndex !== before) this.showChosen();
    if (this.pages && this.selectedIndex >= 0) this.pages.selectedIndex = this.selectedIndex;
  }

  /** A strip with more tabs than it has room for scrolls. */
  private showChosen(): void {
    const cell = this.cellAt(this.selectedIndex);
    if (cell?.stage && this.parent instanceof Scroller) this.parent.bringIntoSight(cell, PEEK, PEEK);
  }
}
