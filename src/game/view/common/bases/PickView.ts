/** The base of lists from which the player picks one thing; the choice goes back to who has opened the list. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { CellClass, Component, Group, List } from '#engine';
import type { SkinWith } from './SkinWith.ts';

export type PickHandler<Entry, More extends readonly unknown[] = readonly unknown[]> = (
  entry: Entry,
  ...more: More
) => void;

interface PickParts {
  readonly pickList: List;
  readonly emptyGrp: Group;
  readonly closeBtn: Component;
}

export abstract class PickView<Entry> extends BaseView {
  private readonly parts = this as unknown as PickParts;
  private answer: ((entry: Entry) => void) | null = null;

  constructor(skin: SkinWith<PickParts>, cell?: CellClass) {
    super();
    this.skinName = skin;
    if (cell) this.parts.pickList.itemRenderer = cell;
    UIUtil.onTap(this.parts.closeBtn, this.close, this);
  }

  /** Shows the entries in their order. `more` is handed back with the choice. */
  protected offer<More extends readonly unknown[]>(
    entries: readonly Entry[],
    handler: PickHandler<Entry, More> | null | undefined,
    receiver: unknown,
    ...more: More
  ): void {
    this.answer = entry => handler?.call(receiver, entry, ...more);
    this.parts.pickList.items = entries;
    this.parts.pickList.scrollY = 0;
    this.parts.emptyGrp.visible = entries.length === 0;
  }

  pick(entry: Entry | null | undefined): void {
    if (!entry) return;
    this.answer?.(entry);
    this.close();
  }
}
