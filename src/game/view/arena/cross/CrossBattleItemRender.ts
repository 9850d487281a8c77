/** A game of a pair: both players, and who has won it. */
import { ItemRenderer } from '#engine';
import type { CrossMatchData, PairResult } from '#game/model/arena/records';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';

type SidePart = Skins['CrossBattleItemSkin']['leftGrp'];

export interface CrossBattleItemRender extends Skin<'CrossBattleItemSkin'>, ItemRenderer<PairResult> {}
export class CrossBattleItemRender extends ItemRenderer<PairResult> {
  private readonly leftHead: HeadCircleItem;
  private readonly rightHead: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'CrossBattleItemSkin';
    this.childrenTouchable = false;
    this.leftHead = new HeadCircleItem(this.leftGrp.headGrp);
    this.rightHead = new HeadCircleItem(this.rightGrp.headGrp);
  }

  protected override onData(): void {
    const { isWin, left, leftData, right, rightData, times, vadioId } = this.data;
    showSide(this.leftGrp, this.leftHead, left, leftData, isWin);
    showSide(this.rightGrp, this.rightHead, right, rightData, !isWin);
    this.numberLbl.text = `第${times}局`;
    this.replayImg.visible = vadioId !== '';
  }
}

function showSide(
  part: SidePart,
  head: HeadCircleItem,
  name: string,
  player: CrossMatchData | undefined,
  hasWon: boolean,
): void {
  part.nameLbl.text = name;
  part.wonImg.visible = hasWon;
  part.lostImg.visible = !hasWon;
  if (player) head.setHeadFrom(player.headId, player.figureKind, player.figureClass, player.headFrame);
}
