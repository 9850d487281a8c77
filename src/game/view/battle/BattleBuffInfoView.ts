/** All that works on one fighter, in words. */
import { BaseView } from '#core/base/BaseView';
import { keepFresh } from '#core/fresh';
import { BuffInfoRender } from './BuffInfoRender.ts';
import type { BuffEntry } from './screen/buffOverview.ts';

export interface BattleBuffInfoView extends Skin<'BattleBuffInfoSkin'> {}
export class BattleBuffInfoView extends BaseView {
  /**
   * The very object of the battle screen, not a copy, so a refresh reads its current buffs.
   */
  private entry: BuffEntry | null = null;

  constructor() {
    super();
    this.skinName = 'BattleBuffInfoSkin';
    this.buffList.itemRenderer = BuffInfoRender;
    keepFresh(this, this.refresh);
  }

  /** The battle screen goes on changing the entry. */
  override onOpen(entry: BuffEntry): void {
    this.entry = entry;
    this.refresh();
  }

  private refresh(): void {
    // Refreshing is arranged in the constructor, before onOpen has given an entry.
    if (!this.entry) return;
    const { buff, heroData, isEnemy } = this.entry;
    // Each row also carries the fighter's place and side, since a buff entry holds only id and
    // count.
    this.buffList.items = buff.map(({ buffId, count }) => ({ pos: heroData.pos, isEnemy, buffId, count }));
    this.emptyGrp.visible = buff.length === 0;
  }
}
