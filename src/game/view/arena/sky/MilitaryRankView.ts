/** All military ranks, the highest first. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { MilitaryRankItem } from './MilitaryRankItem.ts';

/**
 * Lists the ranks of the table by number alone; each row looks up its own name and sign.
 */
export interface MilitaryRankView extends Skin<'MilitaryRankSkin'> {}
export class MilitaryRankView extends BaseView {
  constructor() {
    super();
    this.skinName = 'MilitaryRankSkin';
    this.rankList.itemRenderer = MilitaryRankItem;
  }

  override onOpen(): void {
    // Keys of an object are strings, so they become numbers here, as the renderer expects; sorted
    // downwards, 1, 2 and 10 give 10, 2, 1.
    const ranks = Object.keys(ConfigUtil.getTable('ARENA_FIG') ?? {}).map(Number);
    this.rankList.items = ranks.sort((a, b) => b - a);
  }
}
