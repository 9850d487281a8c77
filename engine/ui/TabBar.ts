/** A list of tabs: one of them is always chosen. */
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
    super.choose(Math.max(0, Math.min(index, this.items.length - 1)));
    if (this.pages) this.pages.selectedIndex = this.selectedIndex;
  }
}
