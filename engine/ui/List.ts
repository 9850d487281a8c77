/** Shows records, one cell each, and lets the player choose one. */
import type { Size } from '../display/DisplayNode.ts';
import { Group } from '../display/Group.ts';
import type { Layout } from '../display/layout.ts';
import type { NodeEvent, Touch } from '../display/NodeEvent.ts';
import type { SkinData } from '../skin/SkinData.ts';
import { ItemRenderer } from './ItemRenderer.ts';
import { inPlace } from './inPlace.ts';
import { LongFlow } from './LongFlow.ts';

export interface CellClass {
  // biome-ignore lint/suspicious/noExplicitAny: a list takes cells for any records
  new (): ItemRenderer<any>;
  /** Names a record among others. Those that it names keep their places for as long as the list is on the stage. */
  keyOf?(record: unknown): unknown;
}

/** Picks the cell class by the record. Written as a method, so that a list of heroes is also a list of anything. */
type CellPicker<Item> = { pick(item: Item): CellClass }['pick'];

/**
 * The cells are there and drawn as soon as `items` is set. The player's taps fire `change` when they choose another
 * entry, and `itemTap` each time; code that chooses fires nothing.
 */
export class List<Item = unknown> extends Group {
  private records: readonly Item[] = [];
  private chosenIndex = -1;
  private picked: CellClass | CellPicker<Item> = ItemRenderer;
  private skin: string | SkinData | null = null;

  /** By index of their record. */
  private readonly cells = new Map<number, ItemRenderer>();
  private readonly spares = new Map<CellClass, ItemRenderer[]>();

  /** The layout as it was given; that of the group is shifted while the list is virtual. */
  private flow: Layout = { kind: 'column' };
  private isVirtual = false;
  private long: LongFlow | null = null;
  private firstShown = -1;

  /** What the records are called, in the order in which the player has found them. */
  private found: readonly unknown[] | null = null;

  constructor() {
    super();
    this.layout = this.flow;
  }

  // ---- records

  /** Setting it draws all cells, also for the same records. The selected index stays. */
  get items(): readonly Item[] {
    return this.records;
  }
  set items(value: readonly Item[]) {
    this.records = this.keepPlaces(value);
    this.choose(this.chosenIndex);
    this.refresh();
  }

  private keepPlaces(records: readonly Item[]): readonly Item[] {
    const { picked } = this;
    const keyOf = isCellClass(picked) && picked.keyOf;
    if (!keyOf) return records;
    if (!this.found) this.kit.add('removed', this.forgetPlaces, this);
    const kept = inPlace(records, this.found ?? [], keyOf);
    this.found = kept.map(keyOf);
    return kept;
  }

  /** The next records come in their own order: for lists that are hidden and shown again. */
  forgetPlaces(): void {
    this.found = [];
  }

  /** Draws all cells anew, for records that have changed inside. */
  refresh(): void {
    this.fill(true);
    this.reckon();
  }

  /** The class of the cells, or a function that picks one for each record. */
  get itemRenderer(): CellClass | CellPicker<Item> {
    return this.picked;
  }
  set itemRenderer(value: CellClass | CellPicker<Item>) {
    this.picked = value;
    this.replaceCells();
  }

  /** What the cells wear; without a class of their own they show fields of their record. */
  get itemSkin(): string | SkinData | null {
    return this.skin;
  }
  set itemSkin(value: string | SkinData | null) {
    this.skin = value;
    this.replaceCells();
  }

  /** The cell of a record; a virtual list has cells only for what can be seen. */
  cellAt(index: number): ItemRenderer | undefined {
    return this.cells.get(index);
  }

  // ---- selection

  /** -1 for none. */
  get selectedIndex(): number {
    return this.chosenIndex;
  }
  set selectedIndex(value: number) {
    this.choose(value);
  }

  get selectedItem(): Item | undefined {
    return this.records[this.chosenIndex];
  }

  protected choose(index: number): void {
    const last = this.chosenIndex;
    this.chosenIndex = index;
    if (index === last) return;
    const [before, after] = [this.cells.get(last), this.cells.get(index)];
    if (before) before.selected = false;
    if (after) after.selected = true;
  }

  private onCellTap({ currentTarget }: NodeEvent<Touch>): void {
    const index = (currentTarget as ItemRenderer).itemIndex;
    // Handlers of the change may fill the list anew.
    const item = this.records[index];
    if (index !== this.chosenIndex) {
      this.choose(index);
      this.emit('change');
    }
    this.emit('itemTap', { index, item });
  }

  // ---- long lists

  /**
   * Only the cells that can be seen exist, and are used again for others while the list scrolls. All have the size
   * of the first. The list must be what a scroller scrolls, and in a row, a column or a grid.
   */
  get virtual(): boolean {
    return this.isVirtual;
  }
  set virtual(value: boolean) {
    this.isVirtual = value;
    const change = value ? 'add' : 'remove';
    this.kit[change]('added', this.reckon, this);
    this.kit[change]('resize', this.reckon, this);
    this.layout = this.flow;
  }

  override get layout(): Layout {
    return this.flow;
  }
  override set layout(value: Layout) {
    this.flow = value;
    this.long = null;
    super.layout = value;
    this.refresh();
  }

  protected override measure(width: number): Size {
    const size = super.measure(width);
    if (!this.long) return size;
    const length = this.long.length(this.records.length);
    return this.long.horizontal ? { ...size, width: length } : { ...size, height: length };
  }

  protected override scrolled(): void {
    if (this.long) this.fill(false);
    super.scrolled();
  }

  /** Takes the measure of the first cell and of the list, and fills what they leave room for. */
  private reckon(): void {
    const [cell] = this.cells.values();
    if (!this.isVirtual || !cell || this.flow.kind === 'free') return;
    const { width, height } = cell;
    this.long = new LongFlow(this.flow, { width, height }, this.width);
    this.firstShown = -1;
    this.fill(false);
  }

  // ---- cells

  private fill(redraw: boolean): void {
    const { start, end } = this.shownRange();
    for (const [index, cell] of this.cells) {
      if (index < start || index >= end || cell.constructor !== this.classFor(index))
        this.retire(index, cell);
    }
    for (let index = start; index < end; index++) {
      const cell = this.cells.get(index);
      if (!cell) this.addCell(index, index - start);
      else if (redraw) this.drawCell(cell, index);
    }
  }

  private shownRange(): { start: number; end: number } {
    const count = this.records.length;
    // The first cell tells how many there is room for.
    if (!this.long) return { start: 0, end: this.isVirtual ? Math.min(1, count) : count };
    const { horizontal } = this.long;
    const place = horizontal ? this.scrollX : this.scrollY;
    const range = this.long.visible(place, horizontal ? this.width : this.height, count);
    if (range.start !== this.firstShown) {
      this.firstShown = range.start;
      super.layout = this.long.layoutFrom(range.start);
    }
    return range;
  }

  private addCell(index: number, place: number): void {
    const cellClass = this.classFor(index);
    const cell = this.spares.get(cellClass)?.pop() ?? this.makeCell(cellClass);
    this.cells.set(index, cell);
    this.drawCell(cell, index);
    this.addChild(cell, place);
  }

  private makeCell(cellClass: CellClass): ItemRenderer {
    const cell = new cellClass();
    if (this.skin !== null) cell.wear(this.skin);
    cell.kit.add('tap', this.onCellTap, this);
    return cell;
  }

  private drawCell(cell: ItemRenderer, index: number): void {
    cell.show(this.records[index], index, index === this.chosenIndex);
  }

  private retire(index: number, cell: ItemRenderer): void {
    const cellClass = cell.constructor as CellClass;
    this.cells.delete(index);
    this.removeChild(cell);
    const spares = this.spares.get(cellClass);
    if (spares) spares.push(cell);
    else this.spares.set(cellClass, [cell]);
  }

  private replaceCells(): void {
    for (const [index, cell] of this.cells) this.retire(index, cell);
    this.spares.clear();
    this.refresh();
  }

  private classFor(index: number): CellClass {
    const { picked } = this;
    return isCellClass(picked) ? picked : picked(this.records[index] as Item);
  }
}

function isCellClass(picked: CellClass | CellPicker<never>): picked is CellClass {
  return picked === ItemRenderer || picked.prototype instanceof ItemRenderer;
}
