/** The first bracket of the final, out of which the player picks somebody to bet on. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { drawBracket, jointsOf, SLOTS } from './bracketLines.ts';
import { CrossGuessPlayerSkin } from './CrossGuessPlayerSkin.ts';

const BRACKET = 1;
/** Points from a slot to each of its joints. */
const STEPS = [22, 40, 56];
const LINE = { width: 2, color: ON_PAPER.faint };

export interface CrossGuessPlayerView extends Skin<'CrossGuessPlayerViewSkin'> {}
export class CrossGuessPlayerView extends BaseView {
  /**
   * The index here is the slot's place in SLOTS less one, so index 0 is slotGrp1. The same index
   * serves as the choice and as the place in `players`.
   */
  private readonly slots: readonly CrossGuessPlayerSkin[];
  /**
   * Handed in by whoever opens the view and given back unchanged with the choice.
   */
  private question = 0;
  /** −1 for nobody. */
  private chosen = -1;

  constructor() {
    super();
    this.skinName = 'CrossGuessPlayerViewSkin';
    const { bracketGrp } = this;
    const parts = SLOTS.map(slot => bracketGrp[`slotGrp${slot}`]);
    this.slots = parts.map(part => new CrossGuessPlayerSkin(part));
    for (const [i, part] of parts.entries()) UIUtil.onTap(part, () => this.choose(i));
    // A line leaves a slot at half its height. A part at x 0 starts its line at its right edge,
    // any other part at its left edge: x 0, y 10, width 100 and height 40 give the point (100,
    // 30).
    const ends = parts.map(({ height, width, x, y }) => ({ x: x > 0 ? x : width, y: y + height / 2 }));
    drawBracket(bracketGrp.lineGrp, jointsOf(ends, STEPS), LINE);
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
  }

  /**
   * The list is filtered anew at each reading, in the order of the model. Slot i shows the entry
   * i, and the confirmation looks the player up by that same index.
   */
  private get players() {
    return arena().crossMatchPlayers.filter(({ group }) => group === BRACKET);
  }

  override onOpen(question = 0): void {
    this.question = question;
    const nobody = getText('ARENA_CROSS_GUESS_PLAYER_DES2');
    // Slots beyond the end of the list, or with an empty name, show the text for nobody.
    for (const [i, slot] of this.slots.entries()) slot.setName(this.players[i]?.name || nobody);
    // Clears whatever was picked at the last opening: −1 results whether somebody was chosen or
    // not, and all slots are redrawn.
    this.choose(-1);
  }

  /** A second tap takes it back. */
  private choose(slot: number): void {
    // With 3 chosen, a tap on 3 gives −1 and a tap on 5 gives 5.
    this.chosen = slot === this.chosen ? -1 : slot;
    for (const [i, one] of this.slots.entries()) one.setChosen(i === this.chosen);
  }

  private confirm(): void {
    // For −1 this is undefined, which the next check turns into a hint. A chosen slot without a
    // real player, that is with no entry or a roleId of 0, does nothing and leaves the view open.
    const player = this.players[this.chosen];
    if (this.chosen < 0) GameGlobal.tips.refuse(getText('ARENA_CROSS_GUESS_PLAYER_DES1'));
    else if (player && player.roleId > 0) {
      arena().setGuessPlayerChoice(player.roleId, this.question);
      this.close();
    }
  }
}
