/** Who has prayed most, and what the places bring. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ServerConst } from '#data/const/ServerConst';
import type { Reply } from '#game/model/Reply';
import { Podium } from '../../common/parts/Podium.ts';
import { altarTimeLeft, leaveWithAltar } from './altarTexts.ts';
import { PrayAltarRankItemRenderer } from './PrayAltarRankItemRenderer.ts';

/**
 * Shows the board of the altar, the player's own place and the rewards by place. The place comes
 * from the server's reply, which is asked for at each opening and kept in ranks, while the points
 * come from activities(). refresh joins the two and can run before the reply, when the player
 * still counts as unranked; showRanks fills the podium and the rewards once the reply is there.
 */
export interface PrayAltarRankView extends Skin<'PrayAltarRankSkin'> {}
export class PrayAltarRankView extends BaseView {
  private readonly podium: Podium;
  private ranks: Reply<'SC_PRAY_ALTAR_RANK'> | null = null;

  constructor() {
    super();
    this.skinName = 'PrayAltarRankSkin';
    this.rewardList.itemRenderer = PrayAltarRankItemRenderer;
    this.podium = new Podium(this.podiumGrp);
    keepFresh(this, this.refresh);
    leaveWithAltar(this, true);
  }

  override onOpen(): void {
    // Forgets the place from an earlier opening, so that it does not stand there as current while
    // the new reply is awaited.
    this.ranks = null;
    this.refresh();
    ask(this, {
      send: () => activityCtrl().requestPrayAltarRank(),
      answer: ServerConst.MESSAGE_ID.SC_PRAY_ALTAR_RANK,
      done: ranks => {
        // Kept before showRanks, which calls refresh, and refresh reads the place from here.
        this.ranks = ranks;
        this.showRanks(ranks);
      },
    });
  }

  override tick(): void {
    this.timeLbl.text = altarTimeLeft();
  }

  private refresh(): void {
    this.tick();
    const { score = 0 } = activities().getPrayAltar() ?? {};
    const rank = this.ranks?.myRank ?? 0;
    this.ownLbl.text = `我的排名：${rank > 0 ? rank : getText('RANK_NO_INRANK')}　积分：${score}`;
  }

  private showRanks({ actId, top }: Reply<'SC_PRAY_ALTAR_RANK'>): void {
    this.refresh();
    // The table holds rows for more than one activity, so only those of the activity named in the
    // reply are kept.
    const rows = Object.values(ConfigUtil.getTable('PRAY_ALTAR_RANK_REWARD_FIG') ?? {}).filter(
      ({ activity }) => activity === actId,
    );
    // The last row is taken for the lowest threshold, so the note depends on the order of the
    // table. With no rows the note stays empty.
    const { least } = rows.at(-1) ?? {};
    this.rewardList.items = rows;
    this.noteLbl.text = least === undefined ? '' : `积分满${least}方可上榜`;
    this.podium.show(
      top.map(({ name, roleId, score, serverId }) => ({
        role: roleId,
        server: serverId,
        name: `${serverId}服 ${name}`,
        value: `${score}积分`,
      })),
    );
  }
}
