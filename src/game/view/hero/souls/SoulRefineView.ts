/** Rolls the random attributes of one soul that a hero wears, in a window of its own. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { RefinePanel } from './RefinePanel.ts';

/** All lines can be locked here, as long as one is not. */
const LOCKABLE = 4;
const REFINED = { textColor: 0x3aa148 };

export interface SoulRefineView extends Skin<'SoulRefineSkin'> {}
export class SoulRefineView extends BaseView {
  private place: readonly [position: number, slot: number] = [0, 0];
  private readonly panel: RefinePanel;

  constructor() {
    super();
    this.skinName = 'SoulRefineSkin';
    this.panel = new RefinePanel(this, this.refineGrp, LOCKABLE);
    keepFresh(this, this.refresh);
  }

  override onOpen(position = 1, slot = 1): void {
    this.place = [position, slot];
    this.refresh();
  }

  private refresh(): void {
    const soul = heroes().getWornSoul(...this.place);
    if (!soul) return;
    const { equipInfo, name, quality } = soul.item;
    this.nameLbl.elements = [
      { text: name, style: UIUtil.qualityStyle(quality) },
      { text: `　${getText('SOUL_REFINE')}` },
      { text: `${equipInfo.train}次`, style: REFINED },
    ];
    this.panel.show(soul);
  }
}
