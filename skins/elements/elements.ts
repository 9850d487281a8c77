/** What skins are written with: the elements, and the properties that each of them takes. */
import type * as kit from '#engine';
import type { Layout } from '#engine';

/** Element to the class of the kit that it becomes. */
export interface Kinds {
  group: kit.Group;
  image: kit.Image;
  label: kit.Label;
  richLabel: kit.RichLabel;
  rect: kit.Rect;
  ring: kit.Ring;
  input: kit.TextInput;
  component: kit.Component;
  button: kit.Button;
  toggle: kit.ToggleButton;
  checkBox: kit.CheckBox;
  radio: kit.RadioButton;
  progress: kit.ProgressBar;
  slider: kit.Slider;
  scroller: kit.Scroller;
  list: kit.List;
  tabBar: kit.TabBar;
  viewStack: kit.ViewStack;
  fitting: kit.Fitting;
}

/** One part of a skin as the theme data knows it, or the skin itself. */
export type Element = { readonly kind: string };

/** What may stand between the tags of an element; `condition && <part />` leaves a part out. */
export type Children = Element | readonly Children[] | false | null | undefined;

type Same<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;

/** The properties of a node that data can set: public, writable, no functions. */
type Settable<Node> = {
  [Key in Exclude<keyof Node, 'parent' | 'stage'> as Node[Key] extends (...args: never[]) => unknown
    ? never
    : Same<Pick<Node, Key>, { -readonly [K in Key]: Node[K] }> extends true
      ? Key
      : never]?: Node[Key];
};

interface Part<Props> {
  /** The part becomes a member of the class that wears the skin, or of the nearest group above that has an id. */
  id?: string;
  /** The part is there in these states only. */
  only?: string | readonly string[];
  /** What changes in a state of the wearer: `states={{ down: { alpha: 0.8 } }}`. */
  states?: Readonly<Record<string, Props>>;
  children?: Children;
}

type Attributes<Props> = Props & Part<Props>;

interface Worn {
  /** The look: the name of a skin, or one written in place. */
  skin?: string | Element;
}

/** Space between the edge of a row, column or grid and its children: all around, then by side. */
interface Padding {
  padding?: number;
  paddingX?: number;
  paddingY?: number;
}

type Flow<Kind extends Layout['kind']> = Omit<Settable<kit.Group>, 'layout'> &
  Omit<Extract<Layout, { kind: Kind }>, 'kind'> &
  Padding;

type Kit = { [Kind in Exclude<keyof Kinds, WornKind>]: Attributes<Settable<Kinds[Kind]>> };
type WornKind = 'component' | 'button' | 'toggle' | 'checkBox' | 'radio' | 'progress' | 'slider';
type WornKit = { [Kind in WornKind]: Attributes<Settable<Kinds[Kind]>> & Worn };

export interface Elements extends Kit, WornKit {
  /** The root: what the wearer itself gets, and the names of its states, the first being the one it starts in. */
  skin: Settable<kit.Group> & {
    /** Names alone, or with what they change in the wearer itself. */
    states?: readonly string[] | Readonly<Record<string, Settable<kit.Group>>>;
    children?: Children;
  };
  row: Attributes<Flow<'row'>>;
  column: Attributes<Flow<'column'>>;
  grid: Attributes<Flow<'grid'>>;
  /** A class of the game, called by its name; it takes the properties of a group and those of its own. */
  custom: Attributes<Settable<kit.Group>> & Worn & { is: string; [own: string]: unknown };
}
