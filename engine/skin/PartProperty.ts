/** A property of a skin part that changes with the state of the wearer, or with the record that the wearer shows. */
import type { DisplayNode } from '../display/DisplayNode.ts';

export class PartProperty {
  readonly part: DisplayNode;
  readonly name: string;

  private readonly values = new Map<string, unknown>();
  /** The state whose value the part has now; `null` while it has its own. */
  private holder: string | null = null;
  /** The part's own value, kept while a state holds the property. */
  private own: unknown;
  /** What the part gave back after the last write: another value there comes from game code. */
  private written: unknown;

  constructor(part: DisplayNode, name: string) {
    this.part = part;
    this.name = name;
  }

  changesIn(state: string): boolean {
    return this.values.has(state);
  }

  /** Changes what `state` sets, at once when the wearer is in it. */
  setValue(state: string, value: unknown): void {
    this.values.set(state, value);
    if (this.holder === state && this.read() === this.written) this.write(value);
  }

  /** Changes what the part has outside the states that set this property. */
  setOwn(value: unknown): void {
    if (this.holder === null) this.write(value);
    else this.own = value;
  }

  /** The wearer goes into `state`. A value that game code wrote in the last state stays when no state sets another. */
  enter(state: string): void {
    const next = this.values.has(state) ? state : null;
    if (this.holder === next) return;
    if (this.holder === null || this.read() !== this.written) this.own = this.read();
    this.holder = next;
    this.write(next === null ? this.own : this.values.get(next));
  }

  private write(value: unknown): void {
    (this.part as unknown as Record<string, unknown>)[this.name] = value;
    this.written = this.read();
  }

  /** Sizes and places as they were written, not as the layout made them. */
  private read(): unknown {
    if (this.name === 'width' || this.name === 'height') return this.part.written[this.name];
    if (this.name === 'x') return this.part.placedX;
    if (this.name === 'y') return this.part.placedY;
    return (this.part as unknown as Record<string, unknown>)[this.name];
  }
}
