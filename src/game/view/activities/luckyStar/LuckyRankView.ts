/** One of the two boards: that of the points, or that of the highest numbers. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl, player } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import type { Reply } from '#game/model/Reply';
import { listedFrom, neededPoints, paidPlace } from '#rules/luckyPlaces';
import { type PrizedPlace, PrizedRankRow } from '../../common/rows/PrizedRankRow.ts';

/**
 * Shows the prized places of one board, with the player's own row apart. `onOpen` settles the
 * board and asks the server for it; the reply is then joined with the configured rewards. The
 * texts, the points needed and the rewards all hang on `board`, which the reply handler reads
 * again when the answer comes.
 */
const { LUCKY_TYPE_SOURCERANK } = ActivityConst.LUCKY_KIND;
/** As the server knows the boards. */
const BOARD = { NUMBER: 1, POINTS: 2 };

export interface LuckyRankView extends Skin<'LuckyRankSkin'> {}
export class LuckyRankView extends BaseView {
  private board = BOARD.NUMBER;

  constructor() {
    super();
    this.skinName = 'LuckyRankSkin';
    this.rankList.itemRenderer = PrizedRankRow;
    this.ownList.itemRenderer = PrizedRankRow;
    listen(this, { [MessageConst.GET_PROTOCOL_RANK]: this.onRankReply });
  }

  /** `kind` is one of `ActivityConst.LUCKY_KIND`. */
  override onOpen(kind: number): void {
    // Any other kind leads to the board of the numbers.
    this.board = kind === LUCKY_TYPE_SOURCERANK ? BOARD.POINTS : BOARD.NUMBER;
    this.titleLbl.text = this.hasPoints ? getText('POINT_RANKS') : getText('LUCK_RANKS');
    this.noteLbl.text = this.hasPoints ? '积分足够方可领取排名奖励' : '以摇出的最大数字排名';
    setShown(this.endedGrp, activities().luckyStar?.ended);
    // Sent after `board` is set, since the handler uses that field to read the reply.
    activityCtrl().requestLuckyRank(this.board);
  }

  private get hasPoints(): boolean {
    return this.board === BOARD.POINTS;
  }

  private onRankReply({ entries }: Reply<'SC_PROTOCOLS_RANKDATA'>): void {
    // The rows follow the configured rewards, not the entries: with rewards for places 1 to 3 and
    // entries for 1 and 3, place 2 appears as vacant.
    const places = new Map(entries.map(entry => [entry.rank, entry]));
    this.rankList.items = activities()
      .getLuckyStarRankRewards(this.board)
      .map(({ index: rank, reward: rewards }): PrizedPlace => {
        const { name = getText('VACANT'), roleId: role = 0, value = '' } = places.get(rank) ?? {};
        // Only the board of the points asks for a minimum; 0 leaves the note empty.
        const needed = this.hasPoints ? neededPoints(ConfigUtil.getRow, rank) : 0;
        const note = needed > 0 ? `需${needed}积分` : '';
        return { rank, role, name, note, value, rewards };
      });
    this.showMyRank(entries.find(({ roleId }) => roleId === player().roleId));
  }

  private paidPlace(rank: number): number {
    // On the board of the points, the place that is paid depends on the player's points as well as
    // the rank.
    return this.hasPoints ? paidPlace(ConfigUtil.getRow, rank, activities().luckyStar?.points ?? 0) : rank;
  }

  private showMyRank(entry: Reply<'SC_PROTOCOLS_RANKDATA'>['entries'][number] | undefined): void {
    const { luckyStar } = activities();
    // A player who is not listed still gets a row, with rank 0 and no rewards. On the board of the
    // points it shows their own points and how many are needed to be listed; on the other one the
    // value stays empty.
    const own: PrizedPlace = {
      rank: entry?.rank ?? 0,
      role: player().roleId,
      name: player().roleName,
      note: !entry && this.hasPoints ? `满${listedFrom(ConfigUtil.getRow)}积分上榜` : '',
      value: this.hasPoints ? (entry?.value ?? luckyStar?.points ?? 0) : '',
      rewards: entry
        ? (activities().getLuckyStarRankReward(this.paidPlace(entry.rank), this.board) ?? [])
        : [],
      isOwn: true,
    };
    this.ownList.items = [own];
  }
}
