/** The small map in the corner: it moves so that the player stays in its middle, and shows who is near. */
import { filled } from '#core/utils/filled';
import { type Group, Image } from '#engine';
import { within } from '#game/view/common/map/steps';
import { UniverseItem } from './UniverseItem.ts';

type SmallMap = Group & {
  readonly frameGrp: Group & {
    readonly contentGrp: Group & { readonly mapImg: Image; readonly dotGrp: Group; readonly ownImg: Image };
  };
};

const { OFFICIAL, OTHER, RED, SAFE, SELF } = UniverseItem.COLOUR;
/** Of a dot, and from the rim to those that are shown. */
const RADIUS = 6;
const RIM = 10;

const DOTS: Partial<Record<number, string>> = {
  [RED]: 'red',
  [OFFICIAL]: 'red',
  [SAFE]: 'safe',
  [OTHER]: 'other',
  [SELF]: 'other',
};

/**
 * A monster whose colour kind is RED skips the 'monster' picture and gets 'red' from the table,
 * like an enemy. A kind the table does not hold ends up as 'other'.
 */
const dotOf = (item: UniverseItem): string =>
  item.isMonster && item.colourKind !== RED ? 'monster' : (DOTS[item.colourKind] ?? 'other');

export class MiniMap {
  private readonly part: SmallMap;
  /**
   * Kept from one refresh to the next: the dot at index i serves whoever stands at index i of
   * `others`, so a dot belongs to a place in the list and not to a person.
   */
  private readonly dots: Image[] = [];

  constructor(part: SmallMap) {
    this.part = part;
  }

  setPicture(source: string): void {
    this.part.frameGrp.contentGrp.mapImg.source = source;
  }

  /** `land` is the large map. */
  refresh(land: Group, own: UniverseItem, others: readonly UniverseItem[]): void {
    const { frameGrp } = this.part;
    const { contentGrp } = frameGrp;
    // Turns places on the large map into places on the small one: with a content 300 wide and a
    // land 3000 wide, somebody at x 1200 gets his dot at 120.
    const [scaleX, scaleY] = [contentGrp.width / land.width, contentGrp.height / land.height];
    // Half of the width serves both axes, and the circle below too, so the frame has to be as high
    // as it is wide.
    const half = frameGrp.width / 2;
    const [ownX, ownY] = [own.x * scaleX, own.y * scaleY];
    // Held between these bounds so that the picture covers the frame up to its edge. With a frame
    // of 200 and a content of 300, an own x of 120 shifts it by -20, but an own x of 40 would give
    // 60 and is held at 0, so the player then stands off the middle.
    contentGrp.x = within(half - ownX, frameGrp.width - contentGrp.width, 0);
    contentGrp.y = within(half - ownY, frameGrp.height - contentGrp.height, 0);
    contentGrp.ownImg.x = ownX - contentGrp.ownImg.width / 2;
    contentGrp.ownImg.y = ownY - contentGrp.ownImg.height / 2;

    for (const [i, item] of others.entries()) {
      const [x, y] = [item.x * scaleX, item.y * scaleY];
      // Measured in the frame and not in the content, which is why the shift set above is added;
      // it has to be up to date by then.
      const away = Math.hypot(contentGrp.x + x - half, contentGrp.y + y - half);
      const dot = this.dotAt(i);
      dot.visible = item.visible && away <= half - RIM;
      if (!dot.visible) continue;
      dot.source = `dot_map_${dotOf(item)}_png`;
      dot.x = x - RADIUS;
      dot.y = y - RADIUS;
    }
    // Dots left over from a longer list are hidden, not removed, and the next longer list takes
    // them up again.
    for (const dot of this.dots.slice(others.length)) dot.visible = false;
  }

  private dotAt(index: number): Image {
    const { dotGrp } = this.part.frameGrp.contentGrp;
    this.dots[index] ??= dotGrp.addChild(filled(new Image(), { touchable: false }));
    return this.dots[index] as Image;
  }
}
