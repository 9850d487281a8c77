/** A list that changes while it is walked: what is added is visited too, and nothing is left out or visited twice. */
export class WalkedList<Item> {
  private items: Item[] = [];
  /** Place of the item that the walk visits next. */
  private next = 0;

  /** Grows whenever something comes or goes. */
  changes = 0;

  get length(): number {
    return this.items.length;
  }

  add(item: Item): void {
    this.items.push(item);
    this.changes++;
  }

  /** Its order is that of arrival. */
  walk(visit: (item: Item) => void): void {
    for (this.next = 0; this.next < this.items.length; ) {
      const item = this.items[this.next++];
      if (item !== undefined) visit(item);
    }
  }

  /** For visits that leave the list alone. */
  forEach(visit: (item: Item) => void): void {
    for (const item of this.items) visit(item);
  }

  remove(item: Item): void {
    const place = this.items.indexOf(item);
    if (place < 0) return;
    this.items.splice(place, 1);
    this.changes++;
    if (place < this.next) this.next--;
  }

  /** Keeps those that pass the test. */
  keep(test: (item: Item) => boolean): void {
    for (const item of this.items.filter(item => !test(item))) this.remove(item);
  }

  clear(): void {
    this.items = [];
    this.next = 0;
    this.changes++;
  }

  /** Those that are there now; later changes do not reach this list, nor that of `filter`. */
  current(): Item[] {
    return [...this.items];
  }

  filter(test: (item: Item) => boolean): Item[] {
    return this.items.filter(test);
  }

  find(test: (item: Item) => boolean): Item | undefined {
    return this.items.find(test);
  }

  some(test: (item: Item) => boolean): boolean {
    return this.items.some(test);
  }
}
