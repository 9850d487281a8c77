/** What the server remembers of somebody or something until it ends. A refused request leaves nothing in it. */
import { isNoted, note } from './Seen.ts';
import { ifUndone } from './WholeOrNot.ts';

export class Memory<Owner extends object, Value> {
  private readonly values = new WeakMap<Owner, Value>();

  get(owner: Owner): Value | undefined {
    const value = this.values.get(owner);
    if (isNoted()) note(() => this.values.get(owner) === value);
    return value;
  }

  set(owner: Owner, value: Value): void {
    this.noteFor(owner);
    this.values.set(owner, value);
  }

  /** Tells whether there was one. */
  delete(owner: Owner): boolean {
    this.get(owner);
    this.noteFor(owner);
    return this.values.delete(owner);
  }

  private noteFor(owner: Owner): void {
    const { values } = this;
    const before = values.get(owner);
    ifUndone(() => (before === undefined ? values.delete(owner) : values.set(owner, before)));
  }
}
