/** A thing in a pick list. A tap on its picture tells all about it; what others wear is marked. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import type { EffectId } from '#data/const/AudioConst';
import { ON_PAPER } from '#data/const/colours';
import type { TextElement } from '#engine';
import { showStars } from '#game/view/per/showStars';
import { PickView } from '../bases/PickView.ts';
import { ancestorOf } from '../parts/ancestorOf.ts';
import { ItemCell } from './ItemCell.ts';

export interface PickLook {
  readonly itemId: number;
  /** Up to six short ones, in two columns. */
  readonly facts: readonly (readonly [name: string, value: string | number])[];
  /** What takes more room: up to three lines, with the facts in the first of them. */
  readonly note?: readonly TextElement[];
  /** How many the player has, for things that lie on heaps. */
  readonly count?: number;
  readonly stars?: number;
  /** Who wears it. */
  readonly wearer?: { readonly name: string; readonly quality: number } | undefined;
  /** What the button says; without it the thing can't be taken. */
  readonly action?: string | undefined;
}

/** Long names are made smaller. */
const NAME_WIDTH = 260;
const WEARER_WIDTH = 150;
/** Of one column of facts, and of both. */
const [COLUMN, COLUMNS] = [156, 340];

const VALUE = { textColor: ON_PAPER.enough, bold: true };

// biome-ignore lint/correctness/noUnusedVariables: both halves of the class take the same
export interface PickCell<Entry> extends Skin<'PickCellSkin'> {}
export abstract class PickCell<Entry> extends ItemCell<Entry> {
  /** Of the tap that picks: `null` for none. */
  constructor(sound?: EffectId | null) {
    super();
    this.skinName = 'PickCellSkin';
    UIUtil.onTap(this.frameImg, () => this.showDetails(this.data));
    UIUtil.onTap(this.pickBtn, () => ancestorOf(this, PickView)?.pick(this.data), null, sound);
  }

  protected abstract lookOf(entry: Entry): PickLook;

  /** Opens what tells about this very piece; without a window of its own, about all of its kind. */
  protected showDetails(_entry: Entry): void {
    this.showInfo();
  }

  protected override onData(): void {
    const { action, count, facts, itemId, note, stars = 0, wearer } = this.lookOf(this.data);
    this.drawItem(itemId, { amount: count === undefined ? '' : Util.formatDecimalUnits(count) });
    UIUtil.showQuality(this.nameLbl, ConfigUtil.getItem(itemId)?.quality);
    fitWidth(this.nameLbl, NAME_WIDTH);
    showStars(this.starGrp, stars);
    this.factLbl1.width = note ? COLUMNS : COLUMN;
    this.factLbl1.elements = note
      ? [...factsOf(facts, '　'), { text: facts.length > 0 ? '\n' : '' }, ...note]
      : factsOf(facts, '\n', 0);
    this.factLbl2.elements = note ? [] : factsOf(facts, '\n', 1);
    setShown(this.pickBtn, action && !wearer);
    this.pickBtn.label = action ?? '';
    this.wearerGrp.visible = wearer !== undefined;
    this.wearerGrp.wearerLbl.elements = wearer
      ? [{ text: wearer.name, style: UIUtil.qualityStyle(wearer.quality) }]
      : [];
    fitWidth(this.wearerGrp.wearerLbl, WEARER_WIDTH);
  }
}

/** Of one of the two columns, or all of them. */
function factsOf(facts: PickLook['facts'], gap: string, column?: number): TextElement[] {
  return facts
    .filter((_, i) => column === undefined || i % 2 === column)
    .flatMap(([name, value], i) => [
      { text: `${i > 0 ? gap : ''}${name} ` },
      { text: String(value), style: VALUE },
    ]);
}
