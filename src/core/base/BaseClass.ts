/** The root of controllers, models, scenes, services and of the records that the server sends. */
export class BaseClass {
  /** What tells records of one kind apart: their `id`, unless a kind says otherwise. */
  protected get identity(): unknown {
    return (this as { id?: unknown }).id ?? this;
  }

  /** Whether both records stand for the same thing. */
  equals(other: BaseClass): boolean {
    return this.identity === other.identity;
  }

  /** Fills the record from one that the server sent; called right after the record was made. */
  parseRecord(_record: unknown, ..._more: unknown[]): void {}
}
