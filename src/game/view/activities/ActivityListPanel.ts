/** A panel whose rows are offers or rewards. Where there is much to claim, one button claims all. */
import { MessageConst } from '#core/const/MessageConst';
import { listen } from '#core/news';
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
  private isClaiming = false;
  private hasClaimedAll = false;

  constructor(options: ListOptions<Row>) {
    super('ActivityListSkin', options.activity);
    this.options = options;
    this.rowScroller.rowList.itemRenderer = options.cell;
    this.state = options.claimAll || options.summary ? 'footed' : 'plain';
    setShown(this.footGrp.summaryLbl, options.summary);
    setShown(this.footGrp.claimAllBtn, options.claimAll);
    UIUtil.onTap(this.footGrp.claimAllBtn, this.claimAll, this);
    if (options.claimAll?.flies) listen(this, { [MessageConst.RECHARGE_ONE_KEY_GET]: this.flyAway });
  }

  override start(): void {
    super.start();
    this.refresh();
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
    if (this.isClaiming) return;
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
    if (!claimAll || this.isClaiming) return;
    const waiting = this.rows.filter(row => claimAll.rewardsOf(row));
    this.hasClaimedAll = isFree(barrierToClaim(waiting.length > 0));
    if (this.hasClaimedAll) claimAll.claim(waiting);
  }

  /** Whether the rewards are this panel's to tell: those of another tab are that one's. */
  flyAway(showRewards: () => void): boolean {
    const { claimAll } = this.options;
    if (!claimAll || !this.hasClaimedAll) return false;
    this.hasClaimedAll = false;
    if (!this.visible) {
      showRewards();
      return true;
    }
    this.isClaiming = true;
    const place = {
      list: this.rowScroller.rowList,
      scroller: this.rowScroller,
      layer: this.flightGrp,
      rewardsOf: claimAll.rewardsOf,
    };
    flyRewards(this.rows, place, () => {
      this.isClaiming = false;
      showRewards();
      this.refresh();
    });
    return true;
  }
}
