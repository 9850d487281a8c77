/** The invasion while it is not on: when it comes, and who did best last time. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { Util } from '#core/utils/Util';
import { ON_DARK } from '#data/const/colours';
import { AlienTopShowComp } from './AlienTopShowComp.ts';
import { rankKinds } from './centres.ts';
import { setUpInvasionButtons } from './setUpInvasionButtons.ts';

/**
 * Shows the best of the last invasion on four cards, with a line that counts down to the next one.
 * The cards follow the order of rankKinds and are filled from invasionInfo, while the countdown is
 * written by tick and needs no cards. Opening runs both once, so the window does not wait for the
 * next tick.
 */
const VALUE = { textColor: ON_DARK.value };

export interface AlienInvasionTopShowView extends Skin<'AlienInvasionTopSkin'> {}
export class AlienInvasionTopShowView extends BaseView {
  /**
   * Card i belongs to rankKinds[i], and the last card is kept for the centre.
   */
  private readonly cards: readonly AlienTopShowComp[];

  constructor() {
    super();
    this.skinName = 'AlienInvasionTopSkin';
    const { card1, card2, card3, card4 } = this.bestGrp;
    this.cards = [card1, card2, card3, card4].map(part => new AlienTopShowComp(part));
    setUpInvasionButtons(this);
    this.buttonGrp.logBtn.visible = this.buttonGrp.logBtn.inFlow = false;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.tick();
    this.refresh();
  }

  private refresh(): void {
    const { invasionInfo } = arena();
    // Without the info the cards keep what they show.
    if (!invasionInfo) return;
    const { bestCentreId, bestCentreScore, bestPlayers } = invasionInfo;
    this.cards.forEach((card, i) => {
      const kind = rankKinds[i];
      const best = bestPlayers.find(({ rankKind }) => rankKind === kind?.type);
      // With four cards, indexes 0 to 2 look for a best player of their kind and index 3 shows the
      // centre. A kind without a best player passes undefined on.
      if (i < this.cards.length - 1) card.showPlayer(best, kind?.unit ?? '');
      else card.showCentre(bestCentreId, bestCentreScore);
    });
  }

  override tick(): void {
    const { invasionInfo, isInvasionOn } = arena();
    // Without the info the start counts as 0; the text is used only while no invasion is on.
    const start = Util.formatDuration(invasionInfo?.startTime ?? 0);
    this.stateLbl.elements = isInvasionOn
      ? [{ text: '异界入侵正在进行' }]
      : [{ text: '下次入侵 ' }, { text: `${start} 后开始`, style: VALUE }];
  }
}
