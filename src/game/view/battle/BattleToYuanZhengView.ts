/** The way beyond the last stage has opened: tells of it letter by letter, then shows what the player gets. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, stopTweens, tween } from '#engine';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';

/** Rows of the dialogues. */
const STORY = 4028;
const STORY_TITLE = 4029;
const ITEMS_TITLE = 4031;

/** Milliseconds. */
const PER_LETTER = 150;
const PER_TURN = 5000;

const textOf = (row: number): string => ConfigUtil.getField('DIALOG', row, 'text', '');

export interface BattleToYuanZhengView extends Skin<'BattleToYuanZhengSkin'> {}
export class BattleToYuanZhengView extends BaseView {
  private readonly story = textOf(STORY);
  private letters = 0;
  private typing = 0;
  /** The panel is still coming out. */
  private busy = false;
  private onDone: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'BattleToYuanZhengSkin';
    const { closeBtn, itemList, nextBtn, storyGrp } = this.panelGrp;
    itemList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(storyGrp, this.onStoryTap, this);
    UIUtil.onTap(nextBtn, this.onNextTap, this);
    UIUtil.onTap(closeBtn, this.close, this);
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
    tween(this.lightImg, { loop: true }).to({ rotation: -360 }, PER_TURN);
  }

  /** `onDone` runs when the window has left. */
  override onOpen(onDone: (() => void) | null = null): void {
    this.onDone = onDone;
    this.state = 'story';
    this.panelGrp.titleLbl.text = textOf(STORY_TITLE);
    this.reserveRoom();
    this.letters = 0;
    // Reopening while a story still types would overwrite this handle, and the old timer could no
    // longer be cancelled.
    clock.cancel(this.typing);
    this.typing = clock.every(PER_LETTER, () => this.tell(this.letters + 1));
    // Must follow reserveRoom, which leaves the whole story in the label; this cuts it to one
    // letter. A story of 21 letters then needs 20 ticks, 3 seconds.
    this.tell(1);
  }

  /** The box is as high as the whole story from the beginning. */
  private reserveRoom(): void {
    const { storyGrp } = this.panelGrp;
    const { textLbl } = storyGrp;
    textLbl.text = this.story;
    // The label's offset from the top is repeated below it: with y 15 and a text 120 high, the box
    // is 150.
    storyGrp.height = textLbl.height + 2 * textLbl.y;
  }

  /**
   * Clamps to the story's length and stops the timer once that is reached, so a tap finishes the
   * story by passing the full length.
   */
  private tell(letters: number): void {
    this.letters = Math.min(letters, this.story.length);
    this.panelGrp.storyGrp.textLbl.text = this.story.slice(0, this.letters);
    if (this.letters === this.story.length) clock.cancel(this.typing);
  }

  /**
   * A tap on a story still being typed only completes it; the next one moves on to 'told'.
   */
  private onStoryTap(): void {
    if (this.letters < this.story.length) {
      this.tell(this.story.length);
      return;
    }
    if (this.state === 'told') return;
    this.state = 'told';
    this.lightImg.scaleX = 0;
    this.lightImg.scaleY = 0;
    tween(this.lightImg).to({ scaleX: 2, scaleY: 2 }, 200);
    this.popPanel();
  }

  /**
   * Goes on to the items, or closes if there are none. Ignored while the panel pops out, so a
   * quick double tap skips nothing.
   */
  private onNextTap(): void {
    if (this.busy) return;
    const items = carbon().gotItemsNotice;
    if (items.length === 0) {
      this.close();
      return;
    }
    this.state = 'items';
    this.panelGrp.titleLbl.text = textOf(ITEMS_TITLE);
    this.panelGrp.itemList.items = items;
    this.popPanel();
  }

  /**
   * Takes the step that a tap would take. False once the items are shown; true even if `busy`
   * swallows the step.
   */
  protected override tellNext(): boolean {
    if (this.state === 'items') return false;
    if (this.state === 'told') this.onNextTap();
    else this.onStoryTap();
    return true;
  }

  private popPanel(): void {
    this.busy = true;
    // A pop still running would write the same scale and clear `busy` too early.
    stopTweens(this.panelGrp);
    this.panelGrp.scaleX = 0;
    this.panelGrp.scaleY = 0;
    tween(this.panelGrp)
      .to({ scaleX: 1.3, scaleY: 1.3 }, 180)
      .to({ scaleX: 0.9, scaleY: 0.9 }, 80)
      .to({ scaleX: 1, scaleY: 1 }, 80)
      .call(() => {
        this.busy = false;
      });
  }

  override onExit(): void {
    // Leaving in mid-story would otherwise let the timer type on.
    clock.cancel(this.typing);
    this.onDone?.();
  }
}
