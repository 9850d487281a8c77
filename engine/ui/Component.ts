/** A group that wears a skin: windows, buttons, list cells. */
import type { DisplayNode } from '../display/DisplayNode.ts';
import { reportError } from '../display/Emitter.ts';
import { Group } from '../display/Group.ts';
import { Outfit } from '../skin/Outfit.ts';
import type { PartProperty } from '../skin/PartProperty.ts';
import type { SkinData } from '../skin/SkinData.ts';
import { wardrobe } from '../skin/wardrobe.ts';

const unknownSkins = new Set<string>();

/**
 * Parts of the skin that have an id are members of the component, or of the nearest group above them that has an
 * id. They exist as soon as the skin is set, also those that only some states show.
 */
export class Component extends Group {
  /** The component is the chosen one of its list, or switched on. */
  protected isChosen = false;

  #skinName = '';
  #outfit: Outfit | null = null;
  #writtenState: string | null = null;
  #shownState = '';
  #enabled = true;
  #pressed = false;

  /** Setting it builds all parts of that skin. */
  get skinName(): string {
    return this.#skinName;
  }
  set skinName(name: string) {
    if (name !== this.#skinName) this.wear(name);
  }

  /** Puts on a skin, known by name or not, in place of the last one. */
  wear(skin: string | SkinData): void {
    this.#outfit?.takeOff();
    this.#skinName = typeof skin === 'string' ? skin : '';
    this.#outfit = new Outfit(this, typeof skin === 'string' ? skinNamed(skin) : skin);
    if (this.stateNames.includes('down')) this.#watchPresses();
    this.dressed();
    this.#shownState = this.look;
    this.#outfit.enter(this.#shownState);
  }

  /** A new skin is on; kinds of components fill its parts here. */
  protected dressed(): void {}

  /** Fills the parts that show fields of a record. */
  protected showRecord(record: unknown): void {
    this.#outfit?.show(record);
  }

  // ---- states

  get stateNames(): readonly string[] {
    return this.#outfit?.stateNames ?? [];
  }

  /**
   * The look among those that the skin names. Written by code it stays until code writes another; `null` leaves
   * the choice to the component again.
   */
  get state(): string {
    return this.#writtenState ?? this.#ownState();
  }
  set state(value: string | null) {
    this.#writtenState = value;
    this.updateState();
  }

  /** What a state changes; game code may change the values. The second state of a button is its pressed look. */
  propertiesIn(state: string): readonly PartProperty[] {
    return this.#outfit?.propertiesIn(state) ?? [];
  }

  /** The state whose look it has. */
  protected get look(): string {
    return this.state;
  }

  protected updateState(): void {
    const { look } = this;
    if (look === this.#shownState) return;
    this.#shownState = look;
    this.#outfit?.enter(look);
  }

  /** A disabled component hears no touches; what holds it gets them instead. */
  get enabled(): boolean {
    return this.#enabled;
  }
  set enabled(value: boolean) {
    this.#enabled = value;
    this.updateState();
  }

  override nodeAt(x: number, y: number): DisplayNode | null {
    const found = super.nodeAt(x, y);
    return found && !this.#enabled ? this.parent : found;
  }

  #watchPresses(): void {
    this.kit.add('touchBegin', this.#press, this);
    for (const type of ['touchEnd', 'touchCancel', 'releaseOutside', 'removed'])
      this.kit.add(type, this.#release, this);
  }

  #press(): void {
    this.#pressed = true;
    this.updateState();
  }

  #release(): void {
    this.#pressed = false;
    this.updateState();
  }

  #ownState(): string {
    const { stateNames } = this;
    const wishes = wishedStates(this.#enabled, this.#pressed, this.isChosen);
    return wishes.find(state => stateNames.includes(state)) ?? stateNames[0] ?? '';
  }
}

/** The nearest look first; a skin need not have all of them. */
function wishedStates(enabled: boolean, pressed: boolean, chosen: boolean): readonly string[] {
  if (!enabled) return chosen ? ['selectedDisabled', 'selected', 'disabled'] : ['disabled'];
  if (chosen) return pressed ? ['selectedDown', 'selected', 'down'] : ['selected', 'down'];
  return pressed ? ['down'] : [];
}

function skinNamed(name: string): SkinData {
  const skin = wardrobe.skins.get(name);
  if (!skin && name !== '' && !unknownSkins.has(name)) {
    unknownSkins.add(name);
    reportError(new Error(`No theme has a skin named "${name}"`));
  }
  return skin ?? {};
}
