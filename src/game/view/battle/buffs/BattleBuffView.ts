/** What works on the fighters while they fight, place by place. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { listen } from '#core/news';
import { sideNames } from '../fighterLook.ts';
import type { BuffEntry } from '../screen/buffOverview.ts';
import { BattleBuffInfoRender } from './BattleBuffInfoRender.ts';

/** Of the formation. */
const PLACES = [1, 2, 3, 4, 5, 6];

export interface BattleBuffView extends Skin<'BattleBuffSkin'> {}
export class BattleBuffView extends BaseView {
  private entries: readonly BuffEntry[] = [];

  constructor() {
    super();
    this.skinName = 'BattleBuffSkin';
    this.rowList.itemRenderer = BattleBuffInfoRender;
    listen(this, { [MessageConst.BUFF_UPDATE]: this.regroup });
  }

  /** The battle screen keeps the entries and goes on changing them. */
  override onOpen(entries: readonly BuffEntry[] = []): void {
    this.entries = entries;
    const enemies = entries.filter(({ isEnemy }) => isEnemy);
    [this.ownNameLbl.text, this.enemyNameLbl.text] = sideNames(
      enemies.map(({ heroData, isNpc }) => ({ ...heroData, isMonster: isNpc })),
    );
    this.regroup();
  }

  private regroup(): void {
    this.rowList.items = PLACES.map(place => this.entries.filter(({ heroData }) => heroData.pos === place));
  }
}
