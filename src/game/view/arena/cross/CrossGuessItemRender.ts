/** A question that players bet on: its answers, and what has become of the bet. */

import { arena, arenaCtrl, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { PARAMETER } from '#data/const/parameters';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import { type Barrier, isFree, unless } from '#game/model/common/Barrier';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { CrossCheckBox } from './CrossCheckBox.ts';

/**
 * Draws a question with its answers, or with a button to pick a player, and turns the choice into
 * a bet or a claim. onData() sets up the cell; before a bet the choice comes from ticked or from
 * the player picked in another window, afterwards from the bet itself. The action button does both
 * jobs: it opens a window to confirm the bet, or claims the reward once the result is known.
 * Barriers decide whether a bet is possible now.
 */
type Row = RowOf<'CROSS_GUESS_FIG'>;

export interface GuessQuestion extends Pick<Row, 'question' | 'sort' | 'type'> {
  readonly id: number;
  /** Two ranges to choose from; nothing for a question with two fixed answers. */
  readonly opion: Row['options'];
  /** Tickets. */
  readonly count: number;
  /** The number of an answer, −1 for none; or a role, 0 for none. */
  readonly select: number;
  /**
   * Once true the answers are locked, and select holds what was bet on.
   */
  readonly hasGuess: boolean;
  /** −1 as long as nobody knows, 0 lost, 1 won. */
  readonly result: number;
  readonly isFeach: boolean;
  readonly canGuess: boolean;
}

const { CROSS_TICKET: TICKET } = ArenaConst;
const PLAYER = 3;
/** Codes of tips. */
const NOTHING_CHOSEN = 323;
const NOT_NOW = 326;
const OVER = 327;
const TOO_FEW = 329;
const { FINAL } = ArenaConst.CROSS_STAGE;

const text = (number: 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10): string =>
  getText(`ARENA_CROSS_GUESS_ITEM_DES${number}`);

export interface CrossGuessItemRender extends Skin<'CrossGuessItemSkin'>, ItemRenderer<GuessQuestion> {}
export class CrossGuessItemRender extends ItemRenderer<GuessQuestion> {
  /** By question, before it is bet on: a tap on the cell draws it anew. */
  private readonly ticked: Partial<Record<number, number>> = {};

  constructor() {
    super();
    this.skinName = 'CrossGuessItemSkin';
    this.optionList.itemRenderer = CrossCheckBox;
    UIUtil.onChange(this.optionList, this.onChoice, this);
    UIUtil.onTap(this.playerBtn, this.onPlayerTap, this);
    UIUtil.onTap(this.actionBtn, this.onActionTap, this);
    keepFresh(this, this.showPlayer, this.showState);
  }

  protected override onData(): void {
    const { count, hasGuess, id, question, result, select, type } = this.data;
    this.questionLbl.text = question;
    this.stakeLbl.text = text(1) + count;
    this.resultImg.source = result === 1 ? 'contest_won_png' : 'contest_lost_png';
    setShown(this.resultImg, hasGuess && result >= 0);
    this.actionBtn.label = actionOf(this.data);
    // Without a bet it can be tapped; with one, only between the result and the claim. A lost bet
    // can be claimed too, since just the sign of result counts.
    this.actionBtn.enabled = !hasGuess || (result >= 0 && !this.data.isFeach);
    this.optionList.touchable = this.optionList.childrenTouchable = !hasGuess;
    this.playerBtn.touchable = !hasGuess;
    setShown(this.optionList, type !== PLAYER);
    setShown(this.playerBtn, type === PLAYER);
    if (type === PLAYER) this.showPlayer();
    else {
      this.optionList.items = answersOf(this.data).map(answer => ({ text: answer }));
      // `??` keeps a ticked 0, which is the first answer, and falls back only if nothing was
      // ticked.
      this.optionList.selectedIndex = hasGuess ? select : (this.ticked[id] ?? select);
    }
    // Comes last, because its barrier reads the selected answer through choice.
    this.showState();
  }

  /** Whom the player has bet on, or picked for it. */
  private showPlayer(): void {
    const { hasGuess, select, type } = this.data;
    if (type !== PLAYER) return;
    // After the bet the role comes from the bet, so a later pick can't change the name shown.
    const role = hasGuess ? select : this.pickedPlayer;
    const name = arena().crossMatchPlayers.find(({ roleId }) => roleId === role)?.name;
    this.playerBtn.nameLbl.text = name ?? text(8);
  }

  private get pickedPlayer(): number {
    return arena().guessPlayerChoice[this.data.id] ?? this.data.select;
  }

  private showState(): void {
    // Before a bet the first obstacle counts: the wrong time, then too few tickets, then no
    // answer. With a bet placed there is none, so the reward can be claimed after betting has
    // closed.
    showBarrier(this.actionBtn, () =>
      this.data.hasGuess
        ? undefined
        : (this.barrierToGuess ?? this.barrierToStake ?? unless(this.choice >= 0, codeText(NOTHING_CHOSEN))),
    );
  }

  private get barrierToGuess(): Barrier | undefined {
    const { stageId = 0, open = 0 } = arena().crossStage ?? {};
    // Tells "over" from "not now": it is over without a stage, or in the final once open is no
    // longer 1.
    const isOver = !stageId || (stageId === FINAL && open !== 1);
    return unless(this.data.canGuess, codeText(isOver ? OVER : NOT_NOW));
  }

  private get barrierToStake(): Barrier | undefined {
    return unless(items().getItemCount(TICKET) >= this.data.count, codeText(TOO_FEW));
  }

  private onChoice(): void {
    // A tap has already moved the tick, so it is put back when betting is closed.
    if (!isFree(this.barrierToGuess)) this.optionList.selectedIndex = this.data.select;
    else this.ticked[this.data.id] = this.optionList.selectedIndex;
  }

  private onPlayerTap(): void {
    if (isFree(this.barrierToGuess)) GameGlobal.viewer.open('CROSS_GUESS_PLAYER', this.data.id);
  }

  /** Nothing yet below 0. */
  private get choice(): number {
    // Role 0 means nobody and becomes −1, so one test for 0 or more fits both kinds of question.
    return this.data.type === PLAYER ? this.pickedPlayer || -1 : this.optionList.selectedIndex;
  }

  private onActionTap(): void {
    const { count, hasGuess, id, isFeach } = this.data;
    if (hasGuess) {
      // A reward that has been fetched is not asked for again.
      if (!isFeach) arenaCtrl().requestGuessRewardClaim(id);
      return;
    }
    // Put together at the tap, so that the confirmation sends this bet even if the cell shows
    // another question by then.
    const guess = { questionId: id, choice: this.choice, result: -1, stake: count, rewardFetched: false };
    const prize = ConfigUtil.getParam(PARAMETER.GUESS_PRIZE);
    // The parameter counts hundredths of a percent: 2500 gives 25%.
    const share = `${Math.round(ConfigUtil.getParam(PARAMETER.GUESS_CONSOLATION, 0) / 100)}%`;
    // Nothing is sent yet; the request is in the callback handed to the window.
    GameGlobal.viewer.open('GUESS_ALERT_VIEW', count, prize, share, () =>
      arenaCtrl().requestPlaceGuesses([guess]),
    );
  }
}

/**
 * The order matters: without a bet the result is not looked at, and fetched counts only once there
 * is a result.
 */
function actionOf({ hasGuess, isFeach, result }: GuessQuestion): string {
  if (!hasGuess) return text(2);
  if (result < 0) return text(3);
  return isFeach ? text(5) : text(4);
}

function answersOf({ opion, type }: GuessQuestion): string[] {
  // Type 1, or a question without ranges, has two fixed answers.
  if (type === 1 || !opion) return [text(6), text(7)];
  // Ranges of [[1, 5], [6]] give "1～5" for the first answer and 6 as the bound of the second, each
  // followed by its words.
  const [[from, to], [above]] = opion;
  return [`${from}～${to}${text(10)}`, `${above}${text(10)}${text(9)}`];
}
