/** A cell: draws one record, in a list or alone. */
import { reportError } from '../display/Emitter.ts';
import { Component } from './Component.ts';

/**
 * Cells are used again for other records: `onData` must set every part that any record changes. What `onEnter`
 * starts (listeners, timers, tweens), `onExit` ends; both run each time the cell comes and goes.
 */
export class ItemRenderer<Item = unknown> extends Component {
  /** Place in the list; -1 outside of lists. */
  itemIndex = -1;

  #data: unknown;
  #drawing = false;

  constructor() {
    super();
    this.kit.add('added', () => this.onEnter());
    this.kit.add('removed', () => this.onExit());
  }

  /** Setting it draws the cell, also when it is the same record as before. */
  get data(): Item {
    return this.#data as Item;
  }
  set data(value: Item) {
    this.#data = value;
    // A cell may put its record into another form while it draws.
    if (!this.#drawing) this.#draw();
  }

  get selected(): boolean {
    return this.isChosen;
  }
  set selected(value: boolean) {
    if (value === this.isChosen) return;
    this.isChosen = value;
    this.updateState();
    if (this.#data !== undefined) this.#draw();
  }

  /** Engine: the list gives the cell a record; marks that game code put on it for the last one are gone. */
  show(record: Item, index: number, selected: boolean): void {
    this.visible = true;
    this.alpha = 1;
    this.filters = null;
    this.state = null;
    this.itemIndex = index;
    this.isChosen = selected;
    this.updateState();
    this.data = record;
  }

  /** Draws the record: `data`, `itemIndex` and `selected` are set. */
  protected onData(): void {}

  /** The cell is on the stage, with its record drawn. */
  protected onEnter(): void {}

  protected onExit(): void {}

  protected override dressed(): void {
    if (this.#data !== undefined) this.#draw();
  }

  #draw(): void {
    this.#drawing = true;
    try {
      this.showRecord(this.#data);
      this.onData();
    } catch (error) {
      // One bad record must not cost the list its other cells.
      reportError(error);
    }
    this.#drawing = false;
  }
}
