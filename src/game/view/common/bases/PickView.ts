/** The base of lists from which the player picks one thing; the choice goes back to who has opened the list. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { CellClass, Group, List, TabBar } from '#engine';
import { TabBarItemRender } from '../cells/TabBarItemRender.ts';
import type { SkinWith } from './SkinWith.ts';

export type PickHandler<Entry, More extends readonly unknown[] = readonly unknown[]> = (
  entry: Entry,
  ...more: More
) => void;

/** A tab above the list, by which the player sorts it. */
export interface PickOrder<Entry> {
  readonly name: string;
  readonly compare: (a: Entry, b: Entry) => number;
}

interface PickParts {
  readonly pickList: List;
  readonly tabBar?: TabBar;
  readonly emptyGrp: Group;
}

export abstract class PickView<Entry> extends BaseView {
  private readonly parts = this as unknown as PickParts;
  private answer: ((entry: Entry) => void) | null = null;

  /** The orders take the tabs of the skin. */
  constructor(skin: SkinWith<PickParts>, cell?: CellClass, orders: readonly PickOrder<Entry>[] = []) {
    super();
    this.skinName = skin;
    const { pickList, tabBar } = this.parts;
    if (cell) pickList.itemRenderer = cell;
    if (tabBar) {
      tabBar.itemRenderer = TabBarItemRender;
      tabBar.items = orders;
      tabBar.selectedIndex = 0;
      UIUtil.onChange(tabBar, () => this.list(pickList.items as readonly Entry[]));
    }
  }

  /** Shows the entries in the order in which they come, which should be the first one. `more` is handed back with the choice. */
  protected offer<More extends readonly unknown[]>(
    entries: readonly Entry[],
    handler: PickHandler<Entry, More> | null | undefined,
    receiver: unknown,
    ...more: More
  ): void {
    this.answer = entry => handler?.call(receiver, entry, ...more);
    // The player may have chosen another order since it was opened.
    if (this.parts.tabBar?.selectedIndex) this.list(entries);
    else this.parts.pickList.items = entries;
    this.parts.emptyGrp.visible = entries.length === 0;
  }

  private list(entries: readonly Entry[]): void {
    const { pickList, tabBar } = this.parts;
    const order = tabBar?.selectedItem as PickOrder<Entry> | undefined;
    pickList.items = [...entries].sort(order?.compare);
  }

  pick(entry: Entry | null | undefined): void {
    if (!entry) return;
    this.answer?.(entry);
    this.close();
  }
}
