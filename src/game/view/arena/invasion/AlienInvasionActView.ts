/** The invasion while it is on: the four centres and their cores. A tap on another centre leads there. */
import { BaseView } from '#core/base/BaseView';
import { arena } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { countDown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import { AlienCrossComp, type Centre } from './AlienCrossComp.ts';
import { returnToCentre } from './centres.ts';
import { setUpInvasionButtons } from './setUpInvasionButtons.ts';

const VALUE = { textColor: 0xff7e00 };

export interface AlienInvasionActView extends Skin<'AlienInvasionActSkin'> {}
export class AlienInvasionActView extends BaseView {
  private readonly cards: readonly AlienCrossComp[];

  constructor() {
    super();
    this.skinName = 'AlienInvasionActSkin';
    // Cards are made in the order of the parts, and refreshCards relies on both having the same
    // index.
    this.cards = this.cardParts.map(part => new AlienCrossComp(part, centre => this.choose(centre)));
    setUpInvasionButtons(this);
    keepFresh(this, this.refreshCards, this.refreshOwn);
  }

  private get cardParts() {
    const { card1, card2, card3, card4 } = this.centreGrp;
    return [card1, card2, card3, card4];
  }

  override onOpen(): void {
    this.refreshCards();
    this.refreshOwn();
  }

  private refreshOwn(): void {
    // Before the info has come both numbers are 0, and the time is 0 too.
    const { endTime = 0, summaryNumber1 = 0, summaryNumber2 = 0 } = arena().invasionInfo ?? {};
    this.meritLbl.elements = [{ text: '我的战功 ' }, { text: String(summaryNumber1), style: VALUE }];
    this.rankLbl.elements = [
      { text: '战功排名 ' },
      { text: String(summaryNumber2 || getText('RANK_NO_INRANK')), style: VALUE },
    ];
    // The text is worked out from the end itself and not from the time left that the countdown
    // passes.
    countDown(this.timeLbl, endTime, { text: () => `距入侵结束 ${Util.formatDuration(endTime)}` });
  }

  refreshCards(): void {
    // Without info there are no centres, and all four cards are hidden.
    const { centres = [], ownCentreId = 0, planes = [] } = arena().invasionInfo ?? {};
    this.cardParts.forEach((part, i) => {
      const centre = centres[i];
      // A missing centre and an id of 0 both hide the card.
      setShown(part, centre?.centreId);
      if (centre) this.cards[i]?.parseRecord(centre, ownCentreId, planes);
    });
  }

  /** Whoever stands in that centre already goes on there. */
  private choose(centre: Centre): void {
    // There are three cases. The own centre does nothing here, a centre where the player does not
    // stand opens its entrance, and the one where he already stands takes him back without paying
    // again. The entrance gets the whole record, from which its onOpen takes the id.
    const { invasionInfo, invasionPosition } = arena();
    if (centre.centreId === invasionInfo?.ownCentreId) return;
    if (centre.centreId !== invasionPosition?.centreId) {
      GameGlobal.viewer.show('ALIEN_INVASION_ENT_VIEW', centre);
      return;
    }
    this.close();
    returnToCentre();
  }
}
