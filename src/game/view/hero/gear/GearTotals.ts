/** All that a divine weapon or a mount gives together, with what its further levels will bring. */
import { UIUtil } from '#core/utils/UIUtil';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { Gear } from '#game/model/hero/worn/gear';
import { DetailView } from '#game/view/common/bases/DetailView';
import { pairsOf } from '#rules/growth/attrValues';
import type { GearKind } from '#rules/growth/itemGrowth';
import { GEAR_KINDS } from './gearKinds.ts';
import { bondSection, milestoneSections, ownSection, stepName } from './gearSections.ts';

/**
 * Shows one piece of gear in a detail window, with `kind` fixed by the subclass. `onOpen` keeps
 * the piece, then fills head, sections and actions from it, and a subclass may put a description
 * under the growth line. The reset button works on the kept piece, so it has an effect only after
 * an opening.
 */
export interface GearTotals extends Skin<'GearTotalsSkin'> {}
export abstract class GearTotals extends DetailView {
  private gear: Gear | null = null;

  constructor() {
    super('GearTotalsSkin');
    UIUtil.onTap(this.actionsGrp.resetBtn, this.onReset, this);
  }

  protected abstract readonly kind: GearKind;

  /** Below how far it has come. */
  protected description(_gear: Gear): string {
    return '';
  }

  /** An item id shows the thing as it is found. */
  override onOpen(shown: Gear | number, hero: FightHeroData | null = null, canReset = false): void {
    // A number becomes a new piece of this window's `kind`, so the item id has to belong to that
    // kind.
    const gear = typeof shown === 'number' ? GEAR_KINDS[this.kind].create().show(shown) : shown;
    this.gear = gear;
    const { equipInfo, itemId, quality } = gear.propInfo;
    const { level, refine, star } = equipInfo;
    const grown = [stepName('level', level), stepName('refine', refine), stepName('star', star)];
    this.showHead(itemId, [
      { text: grown.join('　'), style: { textColor: UIUtil.qualityInk(quality) } },
      { text: this.description(gear) },
    ]);
    // The `true` lists milestones still ahead too; without a hero the bond counts as not active.
    this.showSections([
      ownSection(gear, pairsOf(gear.attrValues)),
      ...milestoneSections(gear, true),
      bondSection(gear, hero),
    ]);
    this.showActions(...(canReset ? [this.actionsGrp.resetBtn] : []));
  }

  private onReset(): void {
    const { gear } = this;
    // The kind comes from the piece itself, and the reset goes by its uid, so no hero is needed.
    if (gear) this.closeThen(() => GEAR_KINDS[gear.kind].reset(gear.propInfo.uid));
  }
}
