/** Theme data: what the skin build writes and the client turns into nodes. */

/**
 * A value as JSON knows it; colours are numbers (`0xffffff`), a layout is `{ kind: 'row', gap: 12 }`.
 * `{ $data: 'icon' }` stands for the field `icon` of the record that the wearer shows (list cells).
 */
export type PropValue =
  string | number | boolean | null | readonly PropValue[] | { [key: string]: PropValue };
export type Props = Record<string, PropValue>;

/** One element of a skin. */
export interface PartData {
  /** A kind of the kit (`image`, `label`, `group` ...) or, for `custom`, a game class named in `is`. */
  kind: string;
  is?: string;
  /**
   * The part becomes a member of the class that wears the skin, or of the nearest group above that has an id.
   * A component is a scope of its own, with an id or without.
   */
  id?: string;
  /** Written to the node as they stand, in this order. */
  props?: Props;
  /** The part exists in these states only. */
  only?: readonly string[];
  /** State of the wearer to the properties that it changes. */
  states?: Record<string, Props>;
  /** What a component (`button`, `progress`, `custom` ...) wears: the name of a skin, or a skin of its own. */
  skin?: string | SkinData;
  children?: readonly PartData[];
}

/** One skin: the wearer's own properties and its parts. */
export interface SkinData {
  /** Every state that the skin mentions; a wearer starts in the first. */
  stateNames?: readonly string[];
  props?: Props;
  states?: Record<string, Props>;
  children?: readonly PartData[];
}

/** Skin name to skin. */
export type ThemeData = Record<string, SkinData>;
