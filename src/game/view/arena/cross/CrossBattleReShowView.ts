/** The games of a pair of a bracket, to be seen again. */
import { BaseView } from '#core/base/BaseView';
import { arenaCtrl, battles } from '#core/features';
import type { PairResult } from '#game/model/arena/records';
import { isFree, warning } from '#game/model/common/Barrier';
import { CrossBattleItemRender } from './CrossBattleItemRender.ts';

/**
 * Lists the games handed over on opening and starts the replay of the one tapped. Before it asks
 * for the replay, watch() makes sure that the game has one and that a battle may begin, and closes
 * the view.
 */
export interface CrossBattleReShowView extends Skin<'CrossBattleReShowSkin'> {}
export class CrossBattleReShowView extends BaseView {
  constructor() {
    super();
    this.skinName = 'CrossBattleReShowSkin';
    this.gameList.itemRenderer = CrossBattleItemRender;
    this.gameList.on('itemTap', ({ data }) => this.watch(data.item as PairResult));
  }

  override onOpen(results: readonly PairResult[] = []): void {
    this.gameList.items = results;
  }

  private watch({ isWin, left, leftId, right, rightId, vadioId }: PairResult): void {
    if (vadioId && isFree(warning(battles().barrierToBegin()))) {
      const sides = [
        { id: leftId, name: left },
        { id: rightId, name: right },
      ];
      this.close();
      // The winner goes first: if the left side won the order stays, otherwise a reversed copy is
      // sent.
      arenaCtrl().requestCrossReplay(vadioId, isWin ? sides : sides.toReversed());
    }
  }
}
