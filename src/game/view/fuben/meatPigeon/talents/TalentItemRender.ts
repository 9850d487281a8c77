/** A tier of the tree of talents, with the lines that join it to those above and below. */
import { ItemRenderer, Rect } from '#engine';
import { MeatPigeonTalentItemRender } from './MeatPigeonTalentItemRender.ts';
import type { Talent } from './talentRows.ts';

/**
 * Draws one tier as a centred row of talents and the lines that link it to its neighbours. Each
 * time data arrives, the centres of the cells are computed from the fixed sizes, the lines are
 * collected as rectangles, and these replace the old ones.
 */
interface Tier {
  readonly data: readonly Talent[];
  /** Of the whole tree. */
  readonly maxRank: number;
}

/** Points. */
const WIDTH = 101;
const GAP = 50;
const HEIGHT = 142;
const LINE = 3;
const COLOUR = 0xcafff9;

export interface TalentItemRender extends Skin<'RogueTalentTierSkin'>, ItemRenderer<Tier> {}
export class TalentItemRender extends ItemRenderer<Tier> {
  constructor() {
    super();
    this.skinName = 'RogueTalentTierSkin';
    this.talentList.itemRenderer = MeatPigeonTalentItemRender;
  }

  protected override onData(): void {
    const { data, maxRank } = this.data;
    this.talentList.items = data;
    const { height, linesGrp, width } = this;
    const extent = WIDTH * data.length + GAP * (data.length - 1);
    // Here first is the centre of the first cell. Three cells take 403, so in a width of 600 the
    // first centre is at 149 and the last at 451.
    const [first, top] = [(width - extent) / 2 + WIDTH / 2, (height - HEIGHT) / 2];
    const last = first + extent - WIDTH;
    const [isFirst, isLast] = [this.itemIndex === 0, this.itemIndex + 1 === maxRank];
    const lines: Rect[] = [];
    const line = (x: number, y: number, w: number, h: number) => {
      lines.push(Object.assign(new Rect(), { x, y, width: w, height: h, color: COLOUR }));
    };
    // A bar across is needed only to join several talents, and the first tier gets none.
    if (data.length > 1 && !isFirst) {
      line(first, 0, last - first, LINE);
      if (!isLast) line(first, height - LINE, last - first, LINE);
    }
    for (const i of data.keys()) {
      // Half the thickness is taken off so that the line sits in the middle of its cell.
      const centre = first + i * (WIDTH + GAP) - LINE / 2;
      if (!isFirst) line(centre, 0, LINE, top);
      if (!isLast) line(centre, top + HEIGHT, LINE, height - top - HEIGHT);
    }
    // The renderer can receive data again, and the old lines would otherwise pile up.
    linesGrp.removeChildren();
    for (const rect of lines) linesGrp.addChild(rect);
  }
}
