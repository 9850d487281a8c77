/** One choice of several: selecting it lets go of the others with the same group name in its window. */
import type { DisplayNode } from '../display/DisplayNode.ts';
import { Component } from './Component.ts';
import { ToggleButton } from './ToggleButton.ts';

export class RadioButton extends ToggleButton {
  group = '';

  override get selected(): boolean {
    return super.selected;
  }
  override set selected(value: boolean) {
    if (value) {
      for (const other of radiosBelow(this.window))
        if (other !== this && other.group === this.group) other.selected = false;
    }
    super.selected = value;
  }

  protected override toggle(): void {
    if (!this.selected) super.toggle();
  }

  /** The outermost component above: the layers of the stage are plain groups. */
  private get window(): DisplayNode {
    let window: DisplayNode = this;
    for (let node: DisplayNode | null = this; node; node = node.parent)
      if (node instanceof Component) window = node;
    return window;
  }
}

function radiosBelow(node: DisplayNode): RadioButton[] {
  return node.nodes.flatMap(child => (child instanceof RadioButton ? [child] : radiosBelow(child)));
}
