/** The base of all cells that show an item: they draw it into whatever parts their skin has. */
import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { type Image, ItemRenderer, type Label, RichLabel, type TextElement } from '#engine';
import { asReceived } from '#rules/gains/journeyGains';

/** What the third number means is up to the cell. */
export type ItemPair = readonly [item: number, count?: number, extra?: number];

/** The forms in which lists give items to their cells: an id, a pair, or a record of the bag. */
export type ItemLike = number | ItemPair | { readonly itemId: number; readonly count: number };

/** What the skins of item cells may hold. */
interface ItemParts {
  readonly iconImg: Image;
  readonly frameImg?: Image;
  readonly nameLbl?: Label;
  readonly countLbl?: Label;
}

interface Drawing {
  /** What an empty cell looks like, where that isn't paper. */
  readonly empty?: string;
  /** What stands in the place of the count. Without it the label is hidden. */
  amount?: string | readonly TextElement[];
  frame?: (quality: number) => string;
  /** Points that the count may take, where it lies beside the frame. */
  readonly room?: number;
}

const EMPTY_FRAME = 'cell_empty_png';

/** Of a frame's width; longer counts are made smaller. */
const COUNT_SHARE = 98 / 120;

/** What is counted in minutes of a journey is shown as what the player would get now. */
export function pairOf(item: ItemLike | null | undefined): ItemPair {
  if (typeof item === 'number') return [item, 0];
  if (!item) return [0, 0];
  const [id, count = 0, extra] = 'itemId' in item ? [item.itemId, item.count] : item;
  return [...asReceived(ConfigUtil.getRow, carbon().getCurrentStageId(), [id, count]), extra];
}

/** Whether what was won is this prize, which may be counted in minutes. */
export function isSameItem(won: ItemLike, prize: ItemLike | undefined): boolean {
  const [[item, count], [other, number]] = [pairOf(won), pairOf(prize)];
  return item === other && count === number;
}

export class ItemCell<Data = ItemLike> extends ItemRenderer<Data> {
  /** 0 while the cell shows nothing. */
  private itemId = 0;

  /** The cell may have shown another item before, so an unknown one empties it. */
  protected drawItem(
    this: ItemCell<Data> & ItemParts,
    id: number,
    { amount = '', empty = EMPTY_FRAME, frame = UIUtil.qualityFrame, room }: Drawing = {},
  ): void {
    const item = ConfigUtil.getItem(id);
    this.itemId = item ? id : 0;
    this.iconImg.source = UIUtil.itemIconPath(item?.icon);
    if (this.frameImg) this.frameImg.source = item ? frame(item.quality) : empty;
    if (this.nameLbl) this.nameLbl.text = item?.name ?? '';
    if (!this.countLbl) return;
    write(this.countLbl, item ? amount : '');
    if (this.frameImg) fitWidth(this.countLbl, room ?? this.frameImg.width * COUNT_SHARE);
  }

  protected showInfo(): void {
    if (this.itemId) Util.showItemInfo(this.itemId);
  }
}

function write(label: Label, amount: string | readonly TextElement[]): void {
  label.visible = amount.length > 0;
  if (typeof amount === 'string') label.text = amount;
  else if (label instanceof RichLabel) label.elements = amount;
}
