/** The race for ranks on a new server: a board for each kind, what its places bring, and the way to what it counts. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, jumpCtrl, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { Reply } from '#game/model/Reply';
import { RankBoard } from '../../common/parts/RankBoard.ts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { type PrizedPlace, PrizedRankRow } from '../../common/rows/PrizedRankRow.ts';
import { ownHead } from '../../common/rows/people.ts';
import { raceTimeLeft } from './raceTimeLeft.ts';

/**
 * Shows one board of the race at a time, with a tab for each kind. A change of tab and an arriving
 * board both lead to `refresh`, which draws the chosen board from `boards` or, if it is not there,
 * requests it and leaves the rest to `onBoard`. `shown` is the board in sight; the time, the gifts
 * and the taps on the buttons go by it and not by the chosen tab, as the two differ while an
 * answer is awaited.
 */
type Board = Reply<'SC_SERVICEOPEN_RANK'>;

const PLACES = 50;
const RULES = 255;
/** Longer names of the first three are cut. */
const NAME_LENGTH = 6;

const raceRow = (kind: number) => ConfigUtil.getRow('ACTIVITY_RANK', kind);
const wayTo = (name = '') => `前往${name}`;

export interface ServiceOpenRankView extends Skin<'ServiceOpenSkin'> {}
export class ServiceOpenRankView extends BaseView {
  private readonly board: RankBoard<PrizedPlace>;
  /**
   * By kind. A newer board replaces the older one of its kind, and one that is here is drawn
   * without a new request.
   */
  private readonly boards = new Map<number, Board>();
  private kinds: readonly number[] = [];
  /**
   * Null until the first board is drawn.
   */
  private shown: Board | null = null;

  constructor() {
    super();
    this.skinName = 'ServiceOpenSkin';
    this.board = new RankBoard<PrizedPlace>(this.boardGrp, PrizedRankRow, ({ role, name, note, value }) => ({
      role,
      name: TextUtil.beginning(name, NAME_LENGTH),
      value: `${note} ${value}`,
    }));
    UIUtil.onChange(this.tabBar, this.refresh, this);
    UIUtil.onTap(this.goBtn, this.go, this);
    UIUtil.onTap(this.giftBtn, this.openGifts, this);
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULES, getText('SERVICE_OPEN_RACE')));
    // Only the gifts, since `refresh` may send a request and `refreshGifts` does not.
    keepFresh(this, this.refreshGifts);
    listen(this, { [MessageConst.SERVICE_OPEN_DATA]: this.onBoard });
  }

  override onOpen(): void {
    const race = activities().serviceOpenRank;
    if (!race) return;
    // The first of the days in the kind's row; a kind without a row counts as 0 and comes first.
    const startOf = (kind: number) => raceRow(kind)?.days[0] ?? 0;
    // `toSorted` makes a new array, so the order in the shared activity data stays as it is.
    this.kinds = race.kinds.toSorted((a, b) => startOf(a) - startOf(b));
    this.tabBar.items = this.kinds.map(kind => ({ name: raceRow(kind)?.name ?? '' }));
    // If the running kind is not among the tabs, `indexOf` gives -1, and the first tab is chosen
    // instead.
    this.tabBar.selectedIndex = Math.max(0, this.kinds.indexOf(race.running));
    this.goBtn.label = wayTo(raceRow(this.kinds[0] ?? 0)?.name);
    // A `running` of 0 means that no board runs, and then `race.kind` is asked for.
    activityCtrl().requestServiceOpenRank(race.running || race.kind);
    this.tick();
    this.refreshGifts();
  }

  private onBoard(board: Board): void {
    // The board is stored under its own kind, whatever tab is chosen. A late answer for another
    // tab thus does not push itself into view; `refresh` looks for the chosen one and asks again
    // if that is still missing.
    this.boards.set(board.kind, board);
    this.refresh();
  }

  /** The last board stays until the chosen one has come. */
  private refresh(): void {
    const kind = this.kinds[this.tabBar.selectedIndex] ?? 0;
    const board = this.boards.get(kind);
    if (!board) {
      // Leaves before `shown` changes, so time and buttons still fit the board that stays in
      // sight.
      activityCtrl().requestServiceOpenRank(kind);
      return;
    }
    this.shown = board;
    const { jump, name = '' } = raceRow(kind) ?? {};
    this.goBtn.label = wayTo(name);
    showBarrier(this.goBtn, () => jump && jumpCtrl().barrierTo(jump));
    this.showPlaces(board);
    this.tick();
    this.refreshGifts();
  }

  private showPlaces({ entries, kind, ownRank, ownValue }: Board): void {
    const unit = raceRow(kind)?.unit ?? '';
    const rewardsOf = (rank: number) => activities().getServiceOpenRankReward(rank, kind);
    // The rank is taken from the position, entry 0 being rank 1, so `entries` must come in order
    // of rank.
    const places = entries.slice(0, PLACES).map(
      (
        { figureClass, figureKind: kindOfFigure, headId: face, headPart: frame, name, roleId, value },
        i,
      ): PrizedPlace => ({
        rank: i + 1,
        role: roleId,
        name,
        note: unit,
        value,
        head: { face, frame, figureClass, kind: kindOfFigure },
        rewards: rewardsOf(i + 1),
      }),
    );
    const { roleId, roleName } = player();
    const own: PrizedPlace = {
      rank: ownRank,
      role: roleId,
      name: roleName,
      note: unit,
      value: ownValue,
      head: ownHead(),
      rewards: rewardsOf(ownRank),
      isOwn: true,
    };
    // Fills the list up to 50 rows, so that the rewards of places nobody holds can be seen too.
    // With 12 entries there are 38 vacant rows, of ranks 13 to 50.
    const vacant = Array.from({ length: PLACES - places.length }, (_, i): PrizedPlace => {
      const rank = places.length + i + 1;
      return {
        rank,
        role: 0,
        name: getText('VACANT'),
        value: '',
        rewards: rewardsOf(rank),
      };
    });
    this.board.show(places, own, [...places, ...vacant]);
  }

  /**
   * 0 also stands for no board at all, so the race looks ended until the first board is drawn.
   */
  private get endTime(): number {
    return this.shown?.endTime ?? 0;
  }

  override tick(): void {
    const isOver = this.endTime === 0;
    this.timeLbl.text = raceTimeLeft(this.endTime);
    this.goBtn.enabled = !isOver;
    setShown(this.endedGrp, isOver);
  }

  private refreshGifts(): void {
    const { running = 0 } = activities().serviceOpenRank ?? {};
    const waits = running > 0 && activities().hasServiceOpenRankReward(running);
    // Looked up by the running kind, not the one in sight: another tab may be open while these
    // gifts are on offer.
    const gifts = this.shown
      ? activities().getServiceOpenRankGifts(this.shown.actId, this.shown.running)
      : [];
    setShown(this.giftBtn, this.endTime > 0 && gifts.length > 0);
    UIUtil.setRedDot(this.giftBtn, waits);
    // Only the tab of the running kind can get the dot, and the others are cleared.
    for (const [i, kind] of this.kinds.entries())
      UIUtil.setRedDot(this.tabBar.cellAt(i), waits && kind === running);
  }

  private go(): void {
    const jump = this.shown && raceRow(this.shown.kind)?.jump;
    // `jump` is null when no board is shown, and undefined when the row has none.
    if (jump === undefined || jump === null) return;
    if (this.endTime === 0) GameGlobal.tips.refuse(getText('ACTIVITY_END_TIP'));
    else if (jumpCtrl().leadToSystem(jump)) this.close();
  }

  private openGifts(): void {
    if (!this.shown) return;
    const { actId, running } = this.shown;
    // The board that is looked at may begin only when the running one has ended.
    const { endTime } = this.boards.get(running) ?? this.shown;
    GameGlobal.viewer.show('SERVICE_OPEN_RECHARGE', actId, running, endTime);
  }
}
