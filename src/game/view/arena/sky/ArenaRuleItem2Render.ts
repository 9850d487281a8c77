/** A place among the best of the sky arena: who has it, and what it is worth. */
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import type { RankEntry } from '#game/model/RankModel';
import { openProfile } from '#game/view/common/parts/openProfile';
import { showRank } from '../../common/cells/rankText.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';

/**
 * Draws one place of the season's rewards. The number and the rewards are shown in either case;
 * the holder's name and head take turns with a label for a place that nobody has. A tap on the
 * head looks up the holder in the current data, so one head serves whatever place the row is given
 * next.
 */
export interface TopPlace {
  readonly index: number;
  readonly rewards: readonly ItemCount[];
  readonly holder: RankEntry | undefined;
}

export interface ArenaRuleItem2Render extends Skin<'ArenaRuleItem2Skin'>, ItemRenderer<TopPlace> {}
export class ArenaRuleItem2Render extends ItemRenderer<TopPlace> {
  private readonly head: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'ArenaRuleItem2Skin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.head = new HeadCircleItem(this.playerGrp.headGrp, () => this.openProfile());
  }

  protected override onData(): void {
    const { holder, index, rewards } = this.data;
    showRank(this, String(index));
    setShown(this.playerGrp, holder);
    setShown(this.emptyLbl, !holder);
    this.rewardList.items = rewards;
    // An empty place is finished here. The hidden name and head keep their old contents until a
    // holder comes.
    if (!holder) return;
    this.playerGrp.nameLbl.text = holder.displayName;
    this.head.setHeadFrom(holder.headId, holder.figureKind, holder.figureClass);
  }

  private openProfile(): void {
    const { holder } = this.data;
    // The bare name is the imported function, not this method.
    if (holder) openProfile(holder.roleId, Number(holder.serverTag));
  }
}
