/** Two posts side by side. */
import { ItemRenderer } from '#engine';
import { PostPart, type PostSlot } from './PostPart.ts';

/**
 * Gives the two halves of a list row to two PostParts that live as long as the renderer. The right
 * half is missing in the last row of an odd count, and show then hides that card.
 */
export type PostRow = readonly [left: PostSlot | undefined, right?: PostSlot];

export interface UniverseJobItem extends Skin<'UniverseJobItemSkin'> {}
export class UniverseJobItem extends ItemRenderer<PostRow> {
  private readonly first: PostPart;
  private readonly second: PostPart;

  constructor() {
    super();
    this.skinName = 'UniverseJobItemSkin';
    this.first = new PostPart(this.leftGrp);
    this.second = new PostPart(this.rightGrp);
  }

  protected override onData(): void {
    const [left, right] = this.data;
    this.first.show(left);
    this.second.show(right);
  }
}
