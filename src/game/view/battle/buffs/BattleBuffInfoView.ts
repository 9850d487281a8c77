/** Who a fighter is, and all that works on it, in words. */
import { BaseView } from '#core/base/BaseView';
import { keepFresh } from '#core/fresh';
import { OWN_CHARACTER } from '#game/view/image/ownCharacter';
import { showHead, sideNames } from '../fighterLook.ts';
import type { BuffEntry } from '../screen/buffOverview.ts';
import { BuffInfoRender } from './BuffInfoRender.ts';

export interface BattleBuffInfoView extends Skin<'BattleBuffInfoSkin'> {}
export class BattleBuffInfoView extends BaseView {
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
    if (!this.entry) return;
    const { buff, heroData, isDie, isEnemy } = this.entry;
    const name = showHead(this, heroData.id, isDie);
    // Players' own characters go by the players' names.
    this.nameLbl.text = (name.includes(OWN_CHARACTER) && sideNames([])[isEnemy ? 1 : 0]) || name;
    this.buffList.items = buff.map(({ buffId, count }) => ({ pos: heroData.pos, isEnemy, buffId, count }));
    this.emptyGrp.visible = buff.length === 0;
  }
}
