/** A list of tabs: one of them is always chosen. */
import { clamp } from '../display/DisplayNode.ts';
import { List } from './List.ts';
import type { ViewStack } from './ViewStack.ts';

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
    super.choose(last < 0 ? index : clamp(index, 0, last));
    if (this.pages && this.selectedIndex >= 0) this.pages.selectedIndex = this.selectedIndex;
  }
}
