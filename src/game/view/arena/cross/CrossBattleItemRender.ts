/** A game of a pair: both players, and who has won it. */
import { ItemRenderer } from '#engine';
import type { CrossMatchData, PairResult } from '#game/model/arena/records';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';

/**
 * Draws one game of a pair as a list cell. onData() hands each side its name, its player and
 * whether it won, and showSide() fills the parts of that side.
 */
type SidePart = Skins['CrossBattleItemSkin']['leftGrp'];
interface Side {
  readonly part: SidePart;
  readonly head: HeadCircleItem;
}

export interface CrossBattleItemRender extends Skin<'CrossBattleItemSkin'>, ItemRenderer<PairResult> {}
export class CrossBattleItemRender extends ItemRenderer<PairResult> {
  private readonly leftSide: Side;
  private readonly rightSide: Side;

  constructor() {
    super();
    this.skinName = 'CrossBattleItemSkin';
    // Taps go to the cell as a whole, which lets the list report them as a tap on the item.
    this.childrenTouchable = false;
    const sideOf = (part: SidePart) => ({ part, head: new HeadCircleItem(part.headGrp) });
    this.leftSide = sideOf(this.leftGrp);
    this.rightSide = sideOf(this.rightGrp);
  }

  protected override onData(): void {
    const { isWin, left, leftData, right, rightData, times, vadioId } = this.data;
    showSide(this.leftSide, left, leftData, isWin);
    // The result is told from the left side, so the right one gets its opposite.
    showSide(this.rightSide, right, rightData, !isWin);
    this.numberLbl.text = `第${times}局`;
    this.replayImg.visible = vadioId !== '';
  }
}

function showSide(
  { head, part }: Side,
  name: string,
  player: CrossMatchData | undefined,
  hasWon: boolean,
): void {
  part.nameLbl.text = name;
  part.wonImg.visible = hasWon;
  part.lostImg.visible = !hasWon;
  // Without a player's record the head is left as it was; name and result don't depend on it.
  if (player) head.setHeadFrom(player.headId, player.figureKind, player.figureClass, player.headFrame);
}
