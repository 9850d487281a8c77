/** Turns the tags of a skin file into theme data. */
import type { PartData, Props, PropValue, SkinData } from '../../engine/skin/SkinData.ts';
import type { Children, Element, Elements } from './elements.ts';

type Attributes = Record<string, unknown>;
type Piece = (props: Attributes) => Element | null;

/**
 * A function tag is run on the spot and what it returns takes its place, so a component leaves no
 * trace of itself in the data. If it returns null, `flatten` drops it later.
 */
export function jsx(tag: string | Piece, attributes: Attributes): Element | null {
  if (typeof tag === 'function') return tag(attributes);
  return tag === 'skin' ? skin(attributes) : part(tag, attributes);
}
/**
 * The JSX transform calls this one when a tag holds several children, and hands them over as an
 * array; `flatten` takes both forms.
 */
export const jsxs = jsx;

/** Several elements without one around them. */
export const Fragment = ({ children }: { children?: Children }): Element => ({
  kind: 'fragment',
  ...withChildren(children),
});

/** Shows the field `name` of the record that a list cell gets: `<label text={field('name')} />`. */
export const field = (name: string): never => ({ $data: name }) as never;

/**
 * `states` comes in two forms. A list gives names alone, so `withStates` is left out; a record
 * gives the names by its keys and what each changes by its values. The order is kept, as the first
 * state is the one to start in.
 */
function skin({ states, children, ...rest }: Attributes): Element {
  const names = Array.isArray(states) ? states : Object.keys(states ?? {});
  const data: SkinData = {
    ...(names.length > 0 && { stateNames: names }),
    ...withProps('group', rest),
    ...(!Array.isArray(states) && withStates('group', rest, states)),
    ...withChildren(children),
  };
  return { kind: 'skin', ...data };
}

/**
 * What is named here stays out of `props`; the rest goes through `toProps`. A `row` leaves as a
 * `group` whose `layout` tells the kind.
 */
function part(tag: string, { id, is, skin, only, states, children, ...rest }: Attributes): Element {
  const data: PartData = {
    kind: tag in FLOWS ? 'group' : tag,
    ...(is !== undefined && { is: is as string }),
    ...(id !== undefined && { id: id as string }),
    ...withProps(tag, rest),
    ...(only !== undefined && { only: [only].flat() as string[] }),
    ...withStates(tag, rest, states),
    ...(skin !== undefined && { skin: typeof skin === 'string' ? skin : bare(skin as Element) }),
    ...withChildren(children),
  };
  return data;
}

/** A skin written in place of a skin's name. */
function bare({ kind, ...data }: Element): SkinData {
  // `kind` is the only mark that tells a skin from a part. It is checked here and then taken off.
  if (kind !== 'skin') throw new Error(`skin={...} takes a name or a <skin>, not a <${kind}>`);
  return data;
}

function withProps(tag: string, attributes: Attributes): { props?: Props } {
  const props = toProps(tag, attributes);
  return Object.keys(props).length > 0 ? { props } : {};
}

/** A state that changes one side of a layout keeps the others: the layout is written whole. */
function withStates(tag: string, own: Attributes, states: unknown): { states?: Record<string, Props> } {
  // Each state's changes are laid over the part's own attributes, turned into props together, and
  // then cut down to what the state touches. A row with `gap={6} alignY="center"` and `down: {
  // gap: 12 }` gets the layout `{ kind: 'row', gap: 12, alignY: 'center' }` in `down`.
  const changes = Object.entries((states ?? {}) as Record<string, Attributes>)
    .map(([state, changed]) => {
      const inLayout = Object.keys(changed).some(name => isLayout(tag, name));
      const all = toProps(tag, { ...own, ...changed });
      // A row, column or grid has a `layout` in `all` each time, so it passes only if the state
      // changes a part of it.
      const names = new Set([...Object.keys(changed), ...(inLayout ? ['layout'] : [])]);
      return [state, Object.fromEntries(Object.entries(all).filter(([name]) => names.has(name)))] as const;
    })
    .filter(([, props]) => Object.keys(props).length > 0);
  return changes.length > 0 ? { states: Object.fromEntries(changes) } : {};
}

/**
 * The order must match `sides` in `padded`: the first two take `paddingX`, the last two
 * `paddingY`.
 */
const PADDING = ['Left', 'Right', 'Top', 'Bottom'].map(side => `padding${side}`);
const FLOWS: Record<string, readonly string[]> = {
  row: ['gap', 'alignX', 'alignY'],
  column: ['gap', 'alignX', 'alignY'],
  grid: ['gapX', 'gapY', 'columns', 'cellWidth', 'cellHeight', 'alignX'],
};

const isLayout = (tag: string, name: string) =>
  tag in FLOWS && (name.startsWith('padding') || FLOWS[tag]?.includes(name) === true);

function toProps(tag: string, attributes: Attributes): Props {
  const props: Props = {};
  const layout: Attributes = {};
  for (const [name, value] of Object.entries(attributes)) {
    // Undefined counts as not given. Null goes through, as `centerY: null` in a frame that grows
    // needs it to replace an earlier value.
    if (value === undefined) continue;
    if (isLayout(tag, name)) layout[name] = value;
    else props[name] = value as PropValue;
  }
  if (tag in FLOWS) props.layout = { kind: tag, ...padded(layout) };
  return props;
}

/**
 * The narrower name wins: `padding` 10, `paddingX` 30 and `paddingTop` 84 give left 30, right 30,
 * top 84, bottom 10.
 */
function padded({ padding, paddingX = padding, paddingY = padding, ...layout }: Attributes): Props {
  const sides = [paddingX, paddingX, paddingY, paddingY];
  const around = Object.fromEntries(
    PADDING.map((name, i) => [name, sides[i]]).filter(([, size]) => size !== undefined),
  );
  return { ...around, ...layout } as Props;
}

function withChildren(children: unknown): { children?: PartData[] } {
  const parts = flatten(children);
  return parts.length > 0 ? { children: parts } : {};
}

/**
 * Arrays may nest to any depth. False, null, and also bare strings and numbers between tags, are
 * dropped. A fragment's children were flattened when it was made, so opening it once is enough.
 */
function flatten(children: unknown): PartData[] {
  if (Array.isArray(children)) return children.flatMap(flatten);
  if (!children || typeof children !== 'object') return [];
  const element = children as PartData;
  return element.kind === 'fragment' ? [...(element.children ?? [])] : [element];
}

export namespace JSX {
  export type Element = import('./elements.ts').Element | null;
  export type ElementType = keyof Elements | ((props: never) => Element);
  export interface ElementChildrenAttribute {
    children: unknown;
  }
  export interface IntrinsicElements extends Elements {}
}
