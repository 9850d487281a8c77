/** Makes themes and game classes known to the components that wear skins. */
import { Group } from '../display/Group.ts';
import { Button } from '../ui/Button.ts';
import { CheckBox } from '../ui/CheckBox.ts';
import { Component } from '../ui/Component.ts';
import { Fitting } from '../ui/Fitting.ts';
import { Image } from '../ui/Image.ts';
import { Label } from '../ui/Label.ts';
import { List } from '../ui/List.ts';
import { ProgressBar } from '../ui/ProgressBar.ts';
import { RadioButton } from '../ui/RadioButton.ts';
import { Rect } from '../ui/Rect.ts';
import { RichLabel } from '../ui/RichLabel.ts';
import { Ring } from '../ui/Ring.ts';
import { Scroller } from '../ui/Scroller.ts';
import { Slider } from '../ui/Slider.ts';
import { TabBar } from '../ui/TabBar.ts';
import { TextInput } from '../ui/TextInput.ts';
import { ToggleButton } from '../ui/ToggleButton.ts';
import { ViewStack } from '../ui/ViewStack.ts';
import type { ThemeData } from './SkinData.ts';
import { type NodeClass, wardrobe } from './wardrobe.ts';

const KINDS: Record<string, NodeClass> = {
  group: Group,
  image: Image,
  label: Label,
  richLabel: RichLabel,
  rect: Rect,
  ring: Ring,
  input: TextInput,
  component: Component,
  button: Button,
  toggle: ToggleButton,
  checkBox: CheckBox,
  radio: RadioButton,
  progress: ProgressBar,
  slider: Slider,
  scroller: Scroller,
  list: List,
  tabBar: TabBar,
  viewStack: ViewStack,
  fitting: Fitting,
};
// Components find the kinds here and not by importing them: these classes are components themselves.
for (const [kind, nodeClass] of Object.entries(KINDS)) wardrobe.kinds.set(kind, nodeClass);

export const { skins } = wardrobe;

export const themes = {
  /** Components can wear the skins from here on; a name that is known already gets the new skin. */
  add(theme: ThemeData): void {
    for (const [name, skin] of Object.entries(theme)) skins.set(name, skin);
  },
};

/** Lets `custom` parts of skins be of a game class. */
export function registerClass(name: string, nodeClass: NodeClass): void {
  wardrobe.gameClasses.set(name, nodeClass);
}
