/** The contest across the servers: its seats, the matches of those who hold them, and the brackets of the final. */

import type { TextKey } from '#core/const/LanguageConst';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, battles, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { CROSS_TOKEN } from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import { SHOP } from '#data/const/shops';
import { clock, type TextElement } from '#engine';
import type { CrossStateId } from '#game/model/arena/CrossArenaState';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { ArenaCrossStageItem } from './ArenaCrossStageItem.ts';
import { ArenaCrossTopItem } from './ArenaCrossTopItem.ts';
import { CrossLogItemRender } from './CrossLogItemRender.ts';
import { FinalBracket } from './FinalBracket.ts';

/**
 * Shows the contest across servers as one of three pages, chosen by its state: the seats, the
 * matches or the final. onOpen() reads the state once, makes its page visible, asks the server for
 * the data that state needs and draws what is already there. Later data arrives as news or through
 * keepFresh() and runs the same show methods, of which those for a page return at once while it is
 * hidden. tick() keeps the countdown of the seats going.
 */
const { NONE, REPORT, ELECT_WAIT, ELECT, FINAL_WAIT, FINAL, RESULT } = ArenaConst.CROSS_STATE;

/** Row of the rules. */
const RULES = 86;
/** What the homage of a day is asked for with, and told by once it is paid. */
const HOMAGE = 101;
/**
 * Key in crossMatchLogs of the games that the page of the matches lists.
 */
const OWN_GAMES = 1;
/**
 * The literal types let `seatGrp${seat}` be checked against the names of the skin's parts.
 */
const SEATS = [1, 2, 3, 4, 5, 6, 7, 8] as const;
const ORANGE = 0xff7e00;

/** At each stage, the page that shows it, and the text that ends the headline. */
const STAGES: Readonly<
  Record<CrossStateId, readonly [page: 'seatsGrp' | 'matchesGrp' | 'finalGrp', TextKey]>
> = {
  [NONE]: ['finalGrp', 'ARENA_CROSS_RANK_DES8'],
  [REPORT]: ['seatsGrp', 'ARENA_CROSS_RANK_DES8'],
  [ELECT_WAIT]: ['seatsGrp', 'ARENA_CROSS_RANK_DES9'],
  [ELECT]: ['matchesGrp', 'ARENA_CROSS_RANK_DES9'],
  [FINAL_WAIT]: ['finalGrp', 'ARENA_CROSS_RANK_DES10'],
  [FINAL]: ['finalGrp', 'ARENA_CROSS_RANK_DES10'],
  [RESULT]: ['finalGrp', 'ARENA_CROSS_RANK_DES10'],
};

export interface ArenaCrossView extends Skin<'ArenaCrossSkin'> {}
export class ArenaCrossView extends DungeonView {
  private readonly stageItems: readonly ArenaCrossStageItem[];
  private readonly groupItems: readonly ArenaCrossTopItem[];
  private readonly topItems: readonly ArenaCrossTopItem[];
  private readonly bracket: FinalBracket;
  /**
   * The state at the time of opening. The headline and the notice go by it, so they stay in step
   * with the page even if the contest moves on meanwhile.
   */
  private shownState: CrossStateId = NONE;

  constructor() {
    super('ArenaCrossSkin', RULES);
    // Seats are numbered from 1, but their places in stageItems and in the server's list start at
    // 0.
    this.stageItems = SEATS.map(seat => new ArenaCrossStageItem(this.seatsGrp[`seatGrp${seat}`], seat));
    this.groupItems = standsOf(this.matchesGrp.podiumGrp);
    this.topItems = standsOf(this.finalGrp.bestGrp.podiumGrp);
    this.bracket = new FinalBracket(this.finalGrp.bracketGrp);
    // The position depends on the page's height, so it has to be worked out anew with each change
    // of size.
    this.finalGrp.on('resize', this.placeBest, this);
    this.matchesGrp.logScroller.logList.itemRenderer = CrossLogItemRender;

    const { viewer } = GameGlobal;
    UIUtil.onTap(this.rankBtn, () => viewer.open('CROSS_ALERT'));
    UIUtil.onTap(this.rewardBtn, () => viewer.open('CROSS_REWARD'));
    UIUtil.onTap(this.guessBtn, () => viewer.open('CROSS_ALERT_GUESS'));
    UIUtil.onTap(this.dailyBtn, () => arenaCtrl().requestCrossDailyAction(HOMAGE));
    UIUtil.onTap(this.tokenBtn, () => viewer.open('SHOP_WIN', SHOP.TREASURE, CROSS_TOKEN));
    UIUtil.onTap(this.shopBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP_ARENA));
    keepFresh(this, this.showHead, this.showDaily, this.showSeats);
    listen(this, {
      [MessageConst.CROSS_MASS_LOG_DATA_CHANGE]: this.showMatches,
      [MessageConst.CROSS_FINAL_DATA_CHANGE]: this.showBracket,
    });
  }

  /** The best three begin below the screen, and not with half of their figures on it. */
  private placeBest(): void {
    const { bestGrp, bracketGrp, height } = this.finalGrp;
    // A bracket of 1400 on a page of 1000 puts them at 1400; a bracket of 800 puts them at 1000.
    bestGrp.top = Math.max(height, bracketGrp.height);
  }

  override onOpen(): void {
    const state = arena().crossState();
    this.shownState = state;
    const [page] = STAGES[state];
    // Has to come before the show methods below, which look at these flags to decide whether to
    // draw.
    for (const part of ['seatsGrp', 'matchesGrp', 'finalGrp'] as const) this[part].visible = part === page;
    const ctrl = arenaCtrl();
    // The seats are also the page of ELECT_WAIT, so that state asks for the data of both the first
    // and the second stage.
    if (this.seatsGrp.visible) ctrl.requestCrossFirstStageData();
    if (state === ELECT_WAIT || state === ELECT) ctrl.requestCrossSecondStageData();
    if (state === FINAL_WAIT || state === FINAL || state === RESULT) ctrl.requestCrossTopThree();
    forgetReplay();
    this.showHead();
    this.showSeats();
    this.showMatches();
    this.showBracket();
    this.showDaily();
    this.tick();
  }

  override onExit(): void {
    // Stops the questions for looks that the seats have not sent yet and releases their figures.
    for (const item of this.stageItems) item.destroy();
    // A replay that begins now still needs them.
    if (battles().isIdleBattle) forgetReplay();
  }

  override tick(): void {
    const { hintLbl, timeHeadLbl, timeLbl } = this.seatsGrp;
    const isOpen = arena().isCrossFirstStageOpen();
    setShown(hintLbl, isOpen);
    timeHeadLbl.text = getText(isOpen ? 'ARENA_CROSS_PRO_PHASE1_DES2' : 'ARENA_CROSS_PRO_PHASE1_DES3');
    // crossStageTime is in seconds and the server's clock in milliseconds, hence the division.
    const left = arena().crossStageTime - Util.serverNow() / 1000;
    // Part of a second is dropped, so 90.6 counts as 90; a time already past stays at 0 instead of
    // going negative.
    timeLbl.text = Util.formatSeconds(Math.max(0, Math.floor(left)));
  }

  private showHead(): void {
    const { crossChampion, crossHeadline1, crossHeadline2, crossHeadline3, crossTopThree } = arena();
    const [, ending] = STAGES[this.shownState];
    const text = (number: 5 | 6 | 7) => getText(`ARENA_CROSS_RANK_DES${number}`);
    // The line is written only when all three numbers are there; with one missing or 0 it would
    // have a gap, so it stays empty.
    this.headLbl.text =
      crossHeadline1 && crossHeadline2 && crossHeadline3
        ? `${text(5)}${crossHeadline1}${text(6)}${crossHeadline2}～${crossHeadline3}${text(7)}${getText(ending)}`
        : '';
    // A missing or empty name gives way to a set text, in the same colour.
    const named = (name: string | undefined): TextElement => ({
      text: name || getText('ARENA_CROSS_CHAMPION_DES7'),
      style: { textColor: ORANGE },
    });
    this.championLbl.elements = [
      { text: getText('ARENA_CROSS_CHAMPION_DES5') },
      named(crossTopThree[0]?.name),
      { text: `　${getText('ARENA_CROSS_CHAMPION_DES6')}` },
      named(crossChampion?.name),
    ];
    // Done even while the final's page is hidden. A place without an entry passes undefined, which
    // clears its stand.
    for (const [i, item] of this.topItems.entries()) item.parseRecord(crossTopThree[i], false);
  }

  private showSeats(): void {
    if (!this.seatsGrp.visible) return;
    // A seat for which the server has sent nothing gets undefined and is drawn as free.
    for (const [i, item] of this.stageItems.entries()) item.parseRecord(arena().crossFirstStagePlayers[i]);
  }

  private showMatches(): void {
    if (!this.matchesGrp.visible) return;
    const { crossGroupInfo, crossMatchLogs } = arena();
    for (const [i, item] of this.groupItems.entries()) item.parseRecord(crossGroupInfo?.players[i], true);
    const { emptyGrp, logScroller } = this.matchesGrp;
    // Before the log has arrived the list is empty, and emptyGrp is shown just as for a player
    // without games.
    const games = crossMatchLogs[OWN_GAMES]?.entries ?? [];
    logScroller.logList.items = games;
    emptyGrp.visible = games.length === 0;
    // The latest stand last, and can be scrolled to once the list has its height.
    clock.later(() => {
      // Contents of 900 in a window of 600 scroll to 300; contents shorter than the window stay at
      // 0.
      logScroller.scrollY = Math.max(0, logScroller.contentHeight - logScroller.height);
    });
  }

  private showBracket(): void {
    if (!this.finalGrp.visible) return;
    this.bracket.show();
    const { noticeGrp, reckonedGrp } = this.finalGrp.bracketGrp;
    // The first one who looks waits until the server has played the games.
    reckonedGrp.visible = arena().crossMatchPlayers.length === 0;
    // Reads the flag set just above: the notice waits until there are players, so the two are
    // never seen together.
    noticeGrp.visible = this.shownState === FINAL_WAIT && !reckonedGrp.visible;
  }

  private showDaily(): void {
    const { crossDailyFlags } = arena();
    // Until the flags have arrived the button keeps its look, since nobody can tell yet whether
    // the homage is paid.
    if (!crossDailyFlags) return;
    const isDone = crossDailyFlags[0] === HOMAGE;
    this.dailyBtn.enabled = !isDone;
    this.dailyBtn.label = getText(isDone ? 'ARENA_CROSS_CHAMPION_DES12' : 'ARENA_CROSS_CHAMPION_DES11');
    // The dot follows the button: both are on while the homage is still to be paid.
    UIUtil.setRedDot(this.dailyBtn, !isDone);
  }
}

/**
 * Also used for the final's podium, which has the same parts. Being a constant it is set only
 * after the class is defined, which is early enough because the constructor calls it later. The
 * index 0 becomes place 1.
 */
const standsOf = ({ firstGrp, secondGrp, thirdGrp }: Skins['ArenaCrossSkin']['matchesGrp']['podiumGrp']) =>
  [firstGrp, secondGrp, thirdGrp].map((part, i) => new ArenaCrossTopItem(part, i + 1));

/** The names of its players, which would stand in the next battle. */
function forgetReplay(): void {
  const model = battles();
  model.attackerName = '';
  model.defenderName = '';
}
