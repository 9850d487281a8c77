/** A panel whose rows are offers or rewards. Where there is much to claim, one button claims all. */
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { List, TextElement } from '#engine';
import { isFree } from '#game/model/common/Barrier';
import type { ItemLike } from '../common/cells/ItemCell.ts';
import { flyRewards } from '../common/prizes/flyRewards.ts';
import { barrierToClaim, showClaimAll } from '../common/rows/claims.ts';
import { ActivityPanel } from './ActivityPanel.ts';

/** How one button claims all rows. */
interface ClaimAll<Row> {
  /** None for a row that cannot be claimed; those that can stand first. */
  rewardsOf(row: Row): readonly ItemLike[] | null;
  claim(waiting: readonly Row[]): void;
  /** They fly into the bag before the player is told of them. */
  readonly flies?: boolean;
}

export interface ListOptions<Row> {
  readonly activity: number;
  readonly cell: List['itemRenderer'];
  readonly rows: () => readonly Row[];
  readonly claimAll?: ClaimAll<Row>;
  /** How far the player is, in a line below the rows. */
  readonly summary?: () => readonly TextElement[];
  /** What is left of its time stands nowhere. */
  readonly isTimeless?: boolean;
}

export interface ActivityListPanel<Row> extends Skin<'ActivityListSkin'>, ActivityPanel {
  /** Its rows, by type only. */
  readonly _rows?: Row;
}
export class ActivityListPanel<Row> extends ActivityPanel {
  private readonly options: ListOptions<Row>;
  private rows: readonly Row[] = [];
  /** The rows stay as they are until their rewards have flown away. */
  private areFlying = false;

  constructor(options: ListOptions<Row>) {
    super('ActivityListSkin', options.activity);
    this.options = options;
    this.rowScroller.rowList.itemRenderer = options.cell;
    this.state = options.claimAll || options.summary ? 'footed' : 'plain';
    setShown(this.footGrp.summaryLbl, options.summary);
    setShown(this.footGrp.claimAllBtn, options.claimAll);
    UIUtil.onTap(this.footGrp.claimAllBtn, this.claimAll, this);
  }

  protected override get endTime(): number {
    return this.options.isTimeless ? 0 : super.endTime;
  }

  /** What can be claimed stands at the top. */
  override enter(): void {
    this.rowScroller.scrollY = 0;
    this.rowScroller.rowList.forgetPlaces();
  }

  override refresh(): void {
    if (this.areFlying) return;
    const { rowList } = this.rowScroller;
    rowList.items = this.options.rows();
    this.rows = rowList.items as Row[];
    setShown(this.emptyGrp, this.rows.length === 0);
    const { claimAll, summary } = this.options;
    const { claimAllBtn, summaryLbl } = this.footGrp;
    showClaimAll(
      claimAllBtn,
      this.rows.some(row => claimAll?.rewardsOf(row)),
    );
    if (summary) summaryLbl.elements = [...summary()];
  }

  private claimAll(): void {
    const { claimAll } = this.options;
    if (!claimAll || this.areFlying) return;
    const waiting = this.rows.filter(row => claimAll.rewardsOf(row));
    if (!isFree(barrierToClaim(waiting.length > 0))) return;
    if (claimAll.flies) this.awaitRewards(() => claimAll.claim(waiting));
    else claimAll.claim(waiting);
  }

  /** It hears of rewards only until its claim is answered: all others, and those of a window that has left, are told at once. */
  private awaitRewards(claim: () => void): void {
    const { messager, socket } = GameGlobal;
    const stop = () => messager.leaveEvent(MessageConst.RECHARGE_ONE_KEY_GET, this.flyAway, this);
    stop();
    messager.addListener(MessageConst.RECHARGE_ONE_KEY_GET, this.flyAway, this);
    this.once('removed', stop);
    claim();
    socket.whenAnswered(stop);
  }

  private flyAway(showRewards: () => void): void {
    const { claimAll } = this.options;
    if (!claimAll || !this.visible) {
      showRewards();
      return;
    }
    this.areFlying = true;
    const place = {
      list: this.rowScroller.rowList,
      scroller: this.rowScroller,
      layer: this.flightGrp,
      rewardsOf: claimAll.rewardsOf,
    };
    flyRewards(this.rows, place, () => {
      this.areFlying = false;
      showRewards();
      this.refresh();
    });
  }
}
