/** A draw of the lucky numbers: what it brings, and whom it has favoured. */
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer, type TextElement } from '#engine';

/**
 * Fills one row of the draw list. Whenever data arrives, onData rewrites the title, the date, both
 * prize lines and both lists of names, so a reused row keeps nothing of an earlier draw. A draw
 * still to come brings empty lists, and an empty list is hidden.
 */
interface Lucky {
  readonly luckId: number;
  readonly name: string;
}

export interface LuckyDraw {
  readonly title: string;
  readonly time: string;
  /** Jade for the first and for the second prize. */
  readonly rewards: readonly number[];
  readonly list: readonly Lucky[];
  readonly extra: readonly Lucky[];
}

const VALUE = { size: 25, textColor: 0x8d1f9c };
/**
 * A draw with no entry for a prize shows 0, because the default steps in for undefined; an entry
 * of 50 gives the name in the plain style and then 50 in VALUE.
 */
const prizeOf = (name: string, jade = 0): TextElement[] => [
  { text: `${name} 仙玉 ` },
  { text: `${jade}`, style: VALUE },
];

export interface PrayAltarLogItemRenderer extends Skin<'PrayAltarDrawSkin'> {}
export class PrayAltarLogItemRenderer extends ItemRenderer<LuckyDraw> {
  constructor() {
    super();
    this.skinName = 'PrayAltarDrawSkin';
  }

  protected override onData(): void {
    const { extra, list, rewards, time, title } = this.data;
    this.titleLbl.text = title;
    this.timeLbl.text = time;
    this.firstLbl.elements = prizeOf('头等福号', rewards[0]);
    this.secondLbl.elements = prizeOf('二等福号', rewards[1]);
    this.winnerList.items = list;
    this.extraList.items = extra;
    setShown(this.winnerList, list.length > 0);
    setShown(this.extraList, extra.length > 0);
  }
}
