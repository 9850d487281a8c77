/** Theme data: what the skin build writes and the client turns into nodes. */

export type PropValue = string | number | boolean | null | readonly PropValue[] | { [key: string]: PropValue };
export type Props = Record<string, PropValue>;

/** One element of a skin. */
export interface PartData {
  /** A kind of the kit (`image`, `label`, `row` ...) or, for `custom`, a game class named in `is`. */
  kind: string;
  is?: string;
  /** The part becomes a member of the class that wears the skin, or of the nearest group above that has an id. */
  id?: string;
  props?: Props;
  /** The part exists in these states only. */
  only?: string[];
  /** State to the properties that it changes. */
  states?: Record<string, Props>;
  children?: PartData[];
}

/** One skin: the wearer's own properties and its parts. The first state is the one a wearer starts in. */
export interface SkinData extends Omit<PartData, 'kind' | 'is' | 'id' | 'only'> {
  stateNames?: string[];
}

/** Skin name to skin. */
export type ThemeData = Record<string, SkinData>;
