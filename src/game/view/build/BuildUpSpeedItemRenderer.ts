/** An item that shortens the work on a building, and how many of it the player wants to use. */
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ItemRenderer } from '#engine';
import { ItemNumRenderer2 } from '#game/view/build/ItemNumRenderer2';
import { repeatWhileHeld } from '#game/view/common/parts/repeatWhileHeld';

export interface HasteEntry {
  readonly item: number;
  /** That one of it saves. */
  readonly seconds: number;
  readonly count: number;
  /** Seconds of work, and those that all chosen items save. */
  readonly remainSeconds: number;
  readonly chosenSeconds: number;
  readonly choose: (count: number) => void;
}

const AT_LEAST = '不能再少了';
const NO_MORE = '这种道具已全部选上';
const COVERED = '所选道具已足够完成升级';
const TOO_MUCH = '再使用一个会超出剩余时间，多余的时间不会返还，仍要使用吗？';

/** Milliseconds: long works take many. */
const STEP_TIME = 80;

export interface BuildUpSpeedItemRenderer extends Skin<'BuildUpSpeedItemSkin'> {}
export class BuildUpSpeedItemRenderer extends ItemRenderer<HasteEntry> {
  constructor() {
    super();
    this.skinName = 'BuildUpSpeedItemSkin';
    this.iconList.itemRenderer = ItemNumRenderer2;
    repeatWhileHeld(this.minusButton, STEP_TIME, () => this.takeBack());
    repeatWhileHeld(this.plusButton, STEP_TIME, () => this.add());
  }

  protected override onData(): void {
    const { count, item, seconds } = this.data;
    this.iconList.items = [[item, 0]];
    this.nameLabel.text = ConfigUtil.getItem(item)?.name ?? '';
    this.effectLabel.text = `缩短${Math.ceil(seconds / 60)}分钟`;
    this.countLabel.text = String(count);
  }

  /** False when the player has to read something first; likewise below. */
  private takeBack(): boolean {
    const { choose, count } = this.data;
    if (count > 0) choose(count - 1);
    else GameGlobal.tips.refuse(AT_LEAST);
    return count > 0;
  }

  /** One more may go beyond the end, but the player is warned. */
  private add(): boolean {
    const { choose, count, item, remainSeconds, seconds, chosenSeconds } = this.data;
    const { tips, viewer } = GameGlobal;
    if (count >= items().getItemCount(item)) tips.refuse(NO_MORE);
    else if (remainSeconds <= chosenSeconds) tips.refuse(COVERED);
    else if (remainSeconds <= chosenSeconds + seconds)
      viewer.open('ALERT_UI', TOO_MUCH, () => choose(count + 1));
    else {
      choose(count + 1);
      return true;
    }
    return false;
  }
}
