/** The parts that a component wears: built from a skin, changed by its states, taken off again. */
import type { DisplayNode } from '../display/DisplayNode.ts';
import { reportError } from '../display/Emitter.ts';
import { Group } from '../display/Group.ts';
import { PartProperty } from './PartProperty.ts';
import type { PartData, Props, PropValue, SkinData } from './SkinData.ts';
import { wardrobe } from './wardrobe.ts';

/** A part that stands in the tree in some states only. */
interface GuestPart {
  readonly part: DisplayNode;
  readonly parent: Group;
  readonly states: readonly string[];
  /** All parts that the skin puts into this parent, in their order. */
  readonly row: readonly DisplayNode[];
}

/** A property that shows a field of the wearer's record, always or in one state. */
interface Binding {
  readonly property: PartProperty;
  readonly state: string | null;
  readonly field: string;
  /** What the part shows when the record lacks the field. */
  readonly fallback: unknown;
}

/** A component; importing it here would make a circle. */
interface Wearer extends DisplayNode {
  wear(skin: string | SkinData): void;
}

type Members = Record<string, unknown>;

/** What the skin changes in its wearer is held as if wearing it were a state. */
const WORN = 'worn';
const NO_STATE = '';

export class Outfit {
  readonly stateNames: readonly string[];

  private readonly wearer: Group;
  private readonly parts: DisplayNode[] = [];
  private readonly memberNames: string[] = [];
  private readonly guests: GuestPart[] = [];
  private readonly properties: PartProperty[] = [];
  private readonly bindings: Binding[] = [];
  /** What the skin changes in the wearer itself. */
  private readonly worn: readonly PartProperty[];

  constructor(wearer: Group, skin: SkinData) {
    this.wearer = wearer;
    this.stateNames = skin.stateNames ?? [];
    this.addParts(skin.children, wearer, wearer, this.parts);
    this.worn = Object.entries(skin.props ?? {}).map(([name, value]) => {
      const property = new PartProperty(wearer, name);
      property.setValue(WORN, value);
      property.enter(WORN);
      return property;
    });
    this.write(wearer, undefined, skin.states);
  }

  /** The properties that `state` changes, in the order of the parts, the wearer's own last. */
  propertiesIn(state: string): PartProperty[] {
    return this.properties.filter(property => property.changesIn(state));
  }

  enter(state: string): void {
    for (const guest of this.guests) {
      const { part, parent } = guest;
      if (guest.states.includes(state)) {
        if (!part.parent) parent.addChild(part, placeOf(guest));
      } else if (part.parent === parent) parent.removeChild(part);
    }
    for (const property of this.properties) property.enter(state);
  }

  /** Fills the properties that come from the record. */
  show(record: unknown): void {
    for (const { property, state, field, fallback } of this.bindings) {
      const value = (record as Members | null | undefined)?.[field] ?? fallback;
      const fitting = typeof fallback === 'string' ? String(value) : value;
      if (state === null) property.setOwn(fitting);
      else property.setValue(state, fitting);
    }
  }

  /** The wearer is as it was before, but for what game code has changed. */
  takeOff(): void {
    for (const property of [...this.properties, ...this.worn]) property.enter(NO_STATE);
    for (const part of this.parts) if (part.parent === this.wearer) part.removeFromParent();
    for (const name of this.memberNames) delete (this.wearer as unknown as Members)[name];
  }

  /** `scope` gets the parts with an id as members. */
  private addParts(
    children: readonly PartData[] | undefined,
    parent: Group,
    scope: Group,
    row: DisplayNode[],
  ): void {
    for (const data of children ?? []) {
      const part = create(data);
      row.push(part);
      // Below a parent a part waits for the layout; alone it would measure itself after every property. On the
      // stage it must be whole before its listeners hear of it.
      const early = !parent.stage && !data.only;
      if (early) parent.addChild(part);
      if (data.skin !== undefined) (part as Wearer).wear(data.skin);
      if (data.id !== undefined) this.addMember(scope, data.id, part);
      this.write(part, data.props, data.states);
      if (data.children) {
        const group = part as Group;
        this.addParts(data.children, group, data.id === undefined ? scope : group, []);
      }
      if (data.only) this.guests.push({ part, parent, states: data.only, row });
      else if (!early) parent.addChild(part);
    }
  }

  private addMember(scope: Group, id: string, part: DisplayNode): void {
    part.name = id;
    const members = scope as unknown as Members;
    if (members[id] !== undefined) {
      reportError(new Error(`A part cannot be called "${id}": what it belongs to has that member already`));
      return;
    }
    members[id] = part;
    if (scope === this.wearer) this.memberNames.push(id);
  }

  private write(
    part: DisplayNode,
    props: Props | undefined,
    states: Record<string, Props> | undefined,
  ): void {
    for (const name in props) {
      const value = props[name] as PropValue;
      if (isField(value)) this.bind(part, name, null, value.$data);
      else (part as unknown as Members)[name] = value;
    }
    for (const state in states) {
      const changes = states[state] as Props;
      for (const name in changes) {
        const value = changes[name] as PropValue;
        if (isField(value)) this.bind(part, name, state, value.$data);
        else this.propertyOf(part, name).setValue(state, value);
      }
    }
  }

  private bind(part: DisplayNode, name: string, state: string | null, field: string): void {
    const property = this.propertyOf(part, name);
    const fallback = (part as unknown as Members)[name];
    if (state !== null) property.setValue(state, fallback);
    this.bindings.push({ property, state, field, fallback });
  }

  private propertyOf(part: DisplayNode, name: string): PartProperty {
    const known = this.properties.find(property => property.part === part && property.name === name);
    if (known) return known;
    const property = new PartProperty(part, name);
    this.properties.push(property);
    return property;
  }
}

function create(data: PartData): DisplayNode {
  const nodeClass = data.is ? wardrobe.gameClasses.get(data.is) : wardrobe.kinds.get(data.kind);
  if (nodeClass) return new nodeClass();
  reportError(new Error(`No class is registered for the skin part "${data.is ?? data.kind}"`));
  return new Group();
}

function isField(value: PropValue): value is { $data: string } {
  return typeof value === 'object' && value !== null && '$data' in value;
}

/** Where the part stands among those that are there now; game code may have added others. */
function placeOf({ part, parent, row }: GuestPart): number {
  const at = row.indexOf(part);
  const above = row.slice(at + 1).find(other => other.parent === parent);
  if (above) return parent.indexOf(above);
  const below = row.slice(0, at).findLast(other => other.parent === parent);
  return below ? parent.indexOf(below) + 1 : parent.numChildren;
}
