/** Feeds one soul that a hero wears, in a window of its own. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { UIUtil } from '#core/utils/UIUtil';
import { DevourPanel } from './DevourPanel.ts';
import { clearPicks } from './soulPicks.ts';

/**
 * Remembers the hero's position and the slot, not the soul, and looks the soul up at each refresh,
 * so the panel gets the one worn at that moment. Opening stores the place and clears the shared
 * picks before the first drawing; keepFresh is given the same refresh for later ones.
 */
const FEEDING = { precious: 5, foresees: true };

export interface SoulDevourView extends Skin<'SoulDevourSkin'> {}
export class SoulDevourView extends BaseView {
  private place: readonly [position: number, slot: number] = [0, 0];
  private readonly panel: DevourPanel;

  constructor() {
    super();
    this.skinName = 'SoulDevourSkin';
    this.panel = new DevourPanel(
      this,
      this.devourGrp,
      () => UIUtil.celebrateIn(this.devourGrp, { x: this.devourGrp.width / 2 }),
      FEEDING,
    );
    keepFresh(this, this.refresh);
  }

  override onOpen(position = 1, slot = 1): void {
    this.place = [position, slot];
    clearPicks();
    this.refresh();
  }

  private refresh(): void {
    const soul = heroes().getWornSoul(...this.place);
    // An empty place leaves name and panel as they were last drawn.
    if (!soul) return;
    this.nameLbl.elements = [{ text: soul.item.name, style: UIUtil.qualityStyle(soul.item.quality) }];
    this.panel.show(soul);
  }
}
