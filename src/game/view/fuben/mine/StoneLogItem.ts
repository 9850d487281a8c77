/** A fight for the mine: both sides, what they had left, and who has won. */
import { ToolUtil } from '#core/utils/ToolUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import type { Reply } from '#game/model/Reply';
import { openProfile } from '#game/view/common/parts/openProfile';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';
import { showVigour } from './showVigour.ts';

/**
 * Draws one fight with the fighters side by side, each with head, name, remaining vigour and a
 * picture for won or lost. Both sides go through the same loop, and a tap on a head opens that
 * fighter's profile.
 */
type MineLogEntry = Reply<'SC_CARBON_STONE_LOG'>['log'][number];
type Fighter = MineLogEntry['left'];

/**
 * Any other result counts as a win for the right side, so there is no draw.
 */
const LEFT_WON = 1;
const [WON, LOST] = ['contest_won_png', 'contest_lost_png'];

export interface StoneLogItem extends Skin<'StoneLogItemSkin'>, ItemRenderer<MineLogEntry> {}
export class StoneLogItem extends ItemRenderer<MineLogEntry> {
  private readonly heads: readonly HeadCircleItem[];

  constructor() {
    super();
    this.skinName = 'StoneLogItemSkin';
    // Built once, but the fighter is read from the data at the tap, so a cell given another fight
    // opens the right profile. The order, left then right, must match that of the sides in onData.
    this.heads = [
      new HeadCircleItem(this.leftGrp.headGrp, () => show(this.data.left)),
      new HeadCircleItem(this.rightGrp.headGrp, () => show(this.data.right)),
    ];
  }

  protected override onData(): void {
    const { left, result, right, time } = this.data;
    const sides = [
      { part: this.leftGrp, side: left, hasWon: result === LEFT_WON },
      { part: this.rightGrp, side: right, hasWon: result !== LEFT_WON },
    ];
    for (const [i, { hasWon, part, side }] of sides.entries()) {
      this.heads[i]?.setHeadFrom(side.head, side.figureKind, side.figureClass, side.frame);
      part.nameLbl.text = side.name;
      showVigour(part, side.stoneA);
      part.resultImg.source = hasWon ? WON : LOST;
    }
    this.timeLbl.text = Util.formatDateTime(time);
  }
}

function show({ name, roleId }: Fighter): void {
  // A fighter with role id 0 has no profile to open. The server part is taken from the name.
  if (roleId) openProfile(roleId, ToolUtil.serverPart(name));
}
