/** Bets on the contest across the servers: before its matches, and before its final. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import type { RowOf } from '#data/tables/Tables';
import { clock } from '#engine';
import { TopTabBarItemRender3 } from '../../common/cells/TopTabBarItemRender3.ts';
import { CrossGuessItemRender, type GuessQuestion } from './CrossGuessItemRender.ts';

/** Row of the rules. */
const RULES = 8601;
const { CROSS_TICKET: TICKET } = ArenaConst;
const { MATCHES, SEATS } = ArenaConst.CROSS_STAGE;
/** Code of the tip that the second group is not open yet. */
const TOO_EARLY = 324;
const TOP = 160;

export interface CrossAlertGuessView extends Skin<'CrossAlertSkin'> {}
/**
 * Lists the questions of one of two groups, one for each tab. showQuestions() builds the list anew
 * from the table and the player's bets, and notes tab and stage; followStage() compares that note
 * so as to redraw only when the stage has changed. The ticket count is refreshed separately.
 */
export class CrossAlertGuessView extends BaseView {
  /**
   * −1 equals no tab, so the first drawing after opening starts at the top of the list.
   */
  private shownTab = -1;
  /** Bets are open for a part of the contest. */
  private shownStage = '';

  constructor() {
    super();
    this.skinName = 'CrossAlertSkin';
    this.titleLbl.text = '争霸竞猜';
    // The skin is shared with CrossAlertView. What only that view needs is hidden here, and the
    // stakes, which it hides, are shown.
    this.pagerGrp.visible = false;
    this.emptyGrp.visible = false;
    this.listScroller.top = TOP;
    setShown(this.stakeGrp, true);
    this.tabBar.itemRenderer = TopTabBarItemRender3;
    this.tabBar.items = [
      { text: getText('ARENA_CROSS_ALERT_GUESS_DES1') },
      { text: getText('ARENA_CROSS_ALERT_GUESS_DES2') },
    ];
    this.listScroller.itemList.itemRenderer = CrossGuessItemRender;
    UIUtil.onTap(this.stakeGrp.ruleBtn, () => Util.showRuleText(RULES, this.titleLbl.text));
    UIUtil.onChange(this.tabBar, this.onTabChange, this);
    keepFresh(this, this.showTickets, this.followStage);
    listen(this, { [MessageConst.CROSS_GUESS_DATA]: this.showQuestions });
  }

  override onOpen(): void {
    this.shownTab = -1;
    this.tabBar.selectedIndex = 0;
    this.showQuestions();
  }

  private onTabChange(): void {
    const { stageId = 0, open = 0 } = arena().crossStage ?? {};
    // Agrees with canGuess() for the second group: it opens in the matches, and only once open is
    // no longer 1.
    const isEarly = stageId === SEATS || (stageId === MATCHES && open === 1);
    if (this.tabBar.selectedIndex === 1 && isEarly) {
      GameGlobal.tips.refuse(codeText(TOO_EARLY));
      this.tabBar.selectedIndex = 0;
      // The list still holds the questions of the first tab, so going back to it needs no redraw.
      return;
    }
    this.showQuestions();
  }

  /**
   * Stage 2 with open 1 gives "2 1". Before any stage is known the key is "undefined undefined",
   * which still differs from the initial shownStage.
   */
  private get stageKey(): string {
    const { stageId, open } = arena().crossStage ?? {};
    return `${stageId} ${open}`;
  }

  /** Other news leave alone what the player is about to bet. */
  private followStage(): void {
    if (this.shownStage !== this.stageKey) this.showQuestions();
  }

  private showTickets(): void {
    this.stakeGrp.stakeLbl.text = Util.formatUnitsB(items().getItemCount(TICKET));
  }

  private showQuestions(): void {
    const tab = this.tabBar.selectedIndex;
    this.shownStage = this.stageKey;
    const stage = arena().crossStage?.stageId;
    // Chooses the status text only. Whether a question takes a bet is settled for each one by
    // canGuess().
    const isOn = !stage || (stage === SEATS && tab === 0) || (stage === MATCHES && tab === 1);
    this.showTickets();
    this.stakeGrp.statusLbl.text = getText(
      isOn ? 'ARENA_CROSS_ALERT_GUESS_DES3' : 'ARENA_CROSS_ALERT_GUESS_DES4',
    );
    const { listScroller } = this;
    // Read before the items are replaced: a redraw of the same tab keeps its position, another tab
    // starts at 0.
    const scrollY = tab === this.shownTab ? listScroller.scrollY : 0;
    this.shownTab = tab;
    // Tabs count from 0, the groups in the table from 1.
    listScroller.itemList.items = questionsOf(tab + 1);
    // Set later, so that the new items are in the list before it scrolls.
    clock.later(() => {
      listScroller.scrollY = scrollY;
    });
  }
}

function canGuess(group: number): boolean {
  const { stageId = 0, open = 0 } = arena().crossStage ?? {};
  return group === 1 ? stageId === SEATS : stageId === MATCHES && open !== 1;
}

/**
 * The keys of the table are strings and become numbers, because bets are looked up by a numeric
 * id. Without the table the list is empty.
 */
const questionsOf = (group: number): GuessQuestion[] =>
  Object.entries(ConfigUtil.getTable('CROSS_GUESS_FIG') ?? {})
    .filter(([, row]) => row.group === group)
    .map(([id, row]) => questionOf(Number(id), row, canGuess(group)))
    .sort((a, b) => a.sort - b.sort);

/** The question, and what the player has bet on it. */
function questionOf(id: number, row: RowOf<'CROSS_GUESS_FIG'>, isOpen: boolean): GuessQuestion {
  const { options, question, sort, type } = row;
  const guess = arena().myGuesses.find(({ questionId }) => questionId === id);
  return {
    id,
    question,
    sort,
    type,
    opion: options,
    canGuess: isOpen,
    count: guess?.stake ?? 1,
    select: guess?.choice ?? (type === 3 ? 0 : -1),
    hasGuess: guess !== undefined,
    result: guess?.result ?? -1,
    isFeach: guess?.rewardFetched ?? false,
  };
}
