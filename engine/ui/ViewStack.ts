/** Several views in one place, of which one shows. */
import type { DisplayNode } from '../display/DisplayNode.ts';
import { Group } from '../display/Group.ts';

export class ViewStack extends Group {
  private selected = 0;

  get selectedIndex(): number {
    return this.selected;
  }
  /**
   * An index without a view hides all; it is kept, so with 2 set, a third view shows once added.
   */
  set selectedIndex(value: number) {
    this.selected = value;
    this.children.forEach((view, index) => {
      view.visible = index === value;
    });
  }

  override addChild<Child extends DisplayNode>(child: Child, index?: number): Child {
    super.addChild(child, index);
    // The same index again, for its effect: a view put in before others shifts them.
    this.selectedIndex = this.selected;
    return child;
  }
}
