/** The story: persons speak line by line, and the player may answer, or take a reward. */
import { BaseView } from '#core/base/BaseView';
import { activityCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { RowOf } from '#data/tables/Tables';
import { type ItemTap, type NodeEvent, tween } from '#engine';
import { ItemIconRenderer2 } from '../cells/ItemIconRenderer2.ts';
import { speakerPicture } from '../parts/speakerPicture.ts';

type Line = RowOf<'DIALOG'>;
/** One line or several, as the table numbers them. */
type LineIds = number | readonly number[];
/** By line: what runs when the player leaves it. */
type Callbacks = Readonly<Partial<Record<number, () => void>>>;

const ANSWER_END = '|';

export interface DialogUI extends Skin<'DialogSkin'> {}
export class DialogUI extends BaseView {
  private queue: number[] = [];
  private current = 0;
  private line: Line | undefined;
  private onFinish: (() => void) | null = null;
  private callbacks: Callbacks = {};

  constructor() {
    super();
    this.skinName = 'DialogSkin';
    this.rewardGrp.rewardList.itemRenderer = ItemIconRenderer2;
    UIUtil.onTap(this.rewardGrp.claimBtn, this.claim, this);
    this.answerList.on('itemTap', this.answer, this);
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
    tween(this.nextGrp.nextImg, { loop: true }).to({ y: -8 }, 400).to({ y: 0 }, 400);
  }

  /** `onFinish` runs after the last line. A window that is closed before its story ends calls nobody. */
  override onOpen(ids: LineIds, onFinish: (() => void) | null = null, callbacks: Callbacks = {}): void {
    this.current = 0;
    this.onFinish = onFinish;
    this.setCallbacks(callbacks);
    this.play(ids);
  }

  setCallbacks(callbacks: Callbacks): void {
    this.callbacks = callbacks;
  }

  /** It closes by itself, and not before an answer is given or a reward taken. */
  protected override tellNext(): boolean {
    if (!this.rewardGrp.visible && !this.answerList.visible) this.advance();
    return true;
  }

  private play(ids: LineIds): void {
    this.queue = [ids].flat();
    this.showNext();
  }

  /** Leaves the line for the next one, or the story after the last. */
  private advance(): void {
    const { queue } = this;
    this.callbacks[this.current]?.();
    // The callback may have begun another story, or closed the window.
    if (this.queue === queue && this.stage) this.showNext();
  }

  private showNext(): void {
    const id = this.queue.shift();
    if (id === undefined) {
      this.closeThen(this.onFinish);
      return;
    }
    this.current = id;
    this.line = ConfigUtil.getRow('DIALOG', id);
    if (this.line) this.drawLine(this.line);
    else this.advance();
  }

  private drawLine(line: Line): void {
    const { settings } = GameGlobal;

    const names = [player().roleName, settings.name ?? ''].map(TextUtil.escape);
    this.state = line.side === 1 ? 'left' : 'right';
    this.textLbl.elements = TextUtil.parseRichText(TextUtil.formatArray(line.text, names));
    this.speakerImg.source = speakerPicture(line.speaker === 0 ? player().mainHeroFigureId() : line.speaker);

    const task = this.rewardTask;
    this.rewardGrp.rewardList.items = (task && ConfigUtil.getReward(task.rewardId)?.rewards) ?? [];
    setShown(this.rewardGrp, task);

    const answers = line.options ? line.options.split(ANSWER_END) : [];
    this.answerList.selectedIndex = -1;
    this.answerList.items = answers.map(name => ({ name }));
    setShown(this.answerList, answers.length > 0);

    this.nextGrp.visible = !task && answers.length === 0;
  }

  /** A reward whose task is unknown could never be taken, and would hold the player here. */
  private get rewardTask(): RowOf<'TASK_FIG'> | undefined {
    const { reward, task = 0 } = this.line ?? {};
    return reward === 1 ? ConfigUtil.getRow('TASK_FIG', task) : undefined;
  }

  private claim(): void {
    const { line, rewardTask } = this;
    if (line?.task && rewardTask) {
      activityCtrl().claimTasks([line.task], rewardTask.taskType);
    }
    this.advance();
  }

  private answer({ data }: NodeEvent<ItemTap>): void {
    GameGlobal.sound.playEffect();
    const next = this.line?.next?.[data.index];
    if (next === undefined) this.advance();
    else this.play(next);
  }
}
