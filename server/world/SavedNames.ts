/** Whatever lies in the save file by a name. Two of one name would count as one, so no server starts with them. */
export class SavedNames<Owner> extends Map<string, Owner> {
  override set(name: string, owner: Owner): this {
    if (this.has(name)) throw new Error(`The name "${name}" is taken in the save file`);
    return super.set(name, owner);
  }
}
