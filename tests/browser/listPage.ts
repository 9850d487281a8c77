/** Runs in a browser: a long list that fills the stage. */
import { ItemRenderer, Label, List, Rect, Scroller, Stage } from '#engine';

/**
 * The fixed height of 100 gives the test its numbers: with the list scrolled to 760, a tap 45
 * pixels down the page is 90 points down the stage, so it lands at 850, in the row of index 8.
 */
class Row extends ItemRenderer<number> {
  private readonly ground = this.addChild(new Rect());
  private readonly title = this.addChild(new Label());

  constructor() {
    super();
    Object.assign(this, { percentWidth: 100, height: 100 });
    Object.assign(this.ground, { left: 0, right: 0, top: 0, bottom: 0 });
    Object.assign(this.title, { left: 30, centerY: 0, size: 32 });
  }

  protected override onData(): void {
    this.title.text = `第 ${this.data} 名`;
    this.ground.color = this.data % 2 === 0 ? 0x2c5f5a : 0x14403c;
  }
}

export const list = new List<number>();

export async function open(): Promise<void> {
  const stage = await Stage.mount(document.body);
  const scroller = stage.addChild(new Scroller());
  Object.assign(scroller, { left: 0, right: 0, top: 0, bottom: 0 });
  scroller.addChild(list);
  // The list has 5000 items, but the test expects only 14 children at a time.
  list.virtual = true;
  list.itemRenderer = Row;
  list.items = Array.from({ length: 5000 }, (_, i) => i);
}
