/** Something to reach and what it brings: rewards, tasks, targets. It is claimed here, or leads to where it is done. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import type { Replies } from '#data/messages/Messages';
import { ItemRenderer, type TextElement } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';
import type { ItemLike } from '../cells/ItemCell.ts';
import { SmallItemRenderer } from '../cells/SmallItemRenderer.ts';
import { showBarrier } from '../parts/showBarrier.ts';
import type { ClaimState } from './claims.ts';
import { rowKey } from './rowKey.ts';

export interface RewardRecord {
  readonly title: string | readonly TextElement[];
  readonly rewards: readonly ItemLike[];
  readonly state: ClaimState;
  /** How far the player is, and how far it takes. */
  readonly progress?: readonly [now: number, needed: number];
  /** Off for tasks that are done nowhere in particular. */
  readonly leads?: boolean;
  /** Why nothing can be done for it yet. */
  readonly locked?: string;
  /** What its button says, grey, while there is nothing to claim. Without it there is none. */
  readonly asleep?: string;
  /** What keeps the player from going to where it is done. */
  readonly barrier?: Barrier | undefined;
}

const CLAIM = '领取';
/** Of the text over the button, in points. */
const PROGRESS_WIDTH = 156;

/**
 *     export class TaskItemRenderer extends RewardRow<StageTask> {
 *       protected describe({ text, rewards, state }: StageTask): RewardRecord {
 *         return { title: text, rewards, state };
 *       }
 *       protected claim({ id }: StageTask): void {
 *         taskCtrl().claim(id);
 *       }
 *     }
 */
export interface RewardRow<Data> extends Skin<'RewardRowSkin'>, ItemRenderer<Data> {}
export abstract class RewardRow<Data> extends ItemRenderer<Data> {
  static keyOf(row: unknown): unknown {
    return rowKey(row);
  }

  /** The message after which the button takes the next tap. */
  protected readonly answer?: keyof Replies;
  private isAsleep = false;

  /** Skins that hold more have its parts among theirs: `RewardParts`. */
  constructor(skin = 'RewardRowSkin') {
    super();
    this.skinName = skin;
    this.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.claimBtn, this.take, this);
    UIUtil.onTap(this.goBtn, () => this.go?.(this.data));
  }

  protected abstract describe(record: Data): RewardRecord;
  protected abstract claim(record: Data): void;
  /** Rows that have it show a button while there is nothing to claim. */
  protected go?(record: Data): void;

  private take(): void {
    const send = () => this.claim(this.data);
    if (this.answer) ask(this, { send, answer: this.answer, button: this.claimBtn });
    else send();
  }

  protected override onData(): void {
    const { title, rewards, state, progress, leads = true, ...row } = this.describe(this.data);
    const { asleep, barrier, locked } = row;
    const isAsleep = state === 'open' && asleep !== undefined;
    const canGo = leads && !locked && !isAsleep && this.go !== undefined;
    this.titleLbl.elements = typeof title === 'string' ? [{ text: title }] : title;
    this.rewardList.items = rewards;
    this.glowImg.visible = false;
    // The next row comes up under the finger that has claimed one, and would lead away.
    if (this.claimBtn.visible && !this.isAsleep && state !== 'ready') GameGlobal.viewer.guard.onChange(this);
    this.isAsleep = isAsleep;
    setShown(this.claimBtn, state === 'ready' || isAsleep);
    this.claimBtn.label = isAsleep ? asleep : CLAIM;
    this.claimBtn.state = isAsleep ? 'disabled' : null;
    this.claimBtn.touchable = !isAsleep;
    setShown(this.goBtn, state === 'open' && canGo);
    showBarrier(this.goBtn, () => barrier);
    setShown(this.openLbl, state === 'open' && !canGo && !isAsleep);
    this.openLbl.text = locked ?? getText('NOT_REACHED');
    setShown(this.takenGrp, state === 'taken');
    UIUtil.setRedDot(this.claimBtn, state === 'ready', -2, -2);
    this.showProgress(state === 'taken' ? undefined : progress);
  }

  private showProgress(progress: RewardRecord['progress']): void {
    setShown(this.progressGrp, progress);
    if (!progress) return;
    const { progressBar, progressLbl } = this.progressGrp;
    const [now, needed] = progress;
    progressBar.max = needed;
    progressBar.value = now;
    progressLbl.text = `${Util.formatDecimalUnits(now)}/${Util.formatDecimalUnits(needed)}`;
    fitWidth(progressLbl, PROGRESS_WIDTH);
  }

  // ---- the flight of rewards into the bag

  playHighlight(onDone: () => void, receiver: unknown): void {
    this.glowImg.visible = true;
    onDone.call(receiver);
  }

  hideHighlight(): void {
    this.glowImg.visible = false;
  }

  /** Where the rewards lie, on the stage. */
  rewardOrigin(): { x: number; y: number } {
    return this.rewardList.toStage();
  }
}
