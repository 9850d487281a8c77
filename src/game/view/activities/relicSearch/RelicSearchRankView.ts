/** Who has dug deepest, and which guild has dug most; below, what the places bring. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { Reply } from '#game/model/Reply';
import { flagImage } from '#game/view/union/looks';
import { Podium } from '../../common/parts/Podium.ts';
import { RelicSearchRankRender } from './RelicSearchRankRender.ts';
import { leaveWithSearch, searchTimeLeft } from './searchTimeLeft.ts';

/**
 * Shows the ranking of players or of guilds, with the rewards for places below. Opening drops the
 * old boards and requests new ones; the reply is kept whole, and changing the tab redraws from it
 * without another request. The reply's own activity id picks the reward rows, so boards and
 * rewards belong together.
 */
const { SINGLE, UNION } = ActivityConst.SIDE;
const TABS = [
  {
    // A getter looks the text up when the tab is drawn, not when the module loads.
    get name() {
      return getText('PLAYER_RANKS');
    },
    kind: SINGLE,
  },
  {
    get name() {
      return getText('GUILD_RANKS');
    },
    kind: UNION,
  },
];

export interface RelicSearchRankView extends Skin<'RelicRankSkin'> {}
export class RelicSearchRankView extends BaseView {
  private readonly podium: Podium;
  private boards: Reply<'SC_YJTB_RANK'> | null = null;

  constructor() {
    super();
    this.skinName = 'RelicRankSkin';
    this.rewardList.itemRenderer = RelicSearchRankRender;
    this.podium = new Podium(this.podiumGrp);
    this.tabBar.items = TABS;
    UIUtil.onChange(this.tabBar, this.showBoard, this);
    leaveWithSearch(this, true);
    listen(this, { [MessageConst.RELIC_SEARCH_RANK_UPDATE]: this.onBoards });
  }

  override onOpen(): void {
    // Until the reply is here showBoard does nothing, so a change of tab can't draw boards from an
    // earlier opening.
    this.boards = null;
    this.tick();
    // Without a running activity there is nothing to ask for.
    if (activities().relicSearch?.actId) activityCtrl().requestRelicRank();
  }

  override tick(): void {
    this.timeLbl.text = searchTimeLeft();
  }

  private onBoards(boards: Reply<'SC_YJTB_RANK'>): void {
    this.boards = boards;
    this.showBoard();
  }

  private showBoard(): void {
    if (!this.boards) return;
    const { actId, guildRank, guilds, guildValue, myRank, players } = this.boards;
    // An index of -1, with no tab chosen yet, counts as the players' board.
    const isOwn = this.tabBar.selectedIndex <= 0;
    const rows = Object.values(ConfigUtil.getTable('RELIC_SEARCH_RANK_FIG') ?? {}).filter(
      ({ activity, kind }) => activity === actId && kind === (isOwn ? SINGLE : UNION),
    );
    this.rewardList.items = rows;
    // A rank of 0 means no place, and the text for that stands in its stead.
    const rank = (isOwn ? myRank : guildRank) || getText('RANK_NO_INRANK');
    // The player's own depth comes from the live search and may be newer than the boards; the
    // guild's sum comes with the reply.
    const floors = isOwn ? (activities().relicSearch?.depth ?? 0) : guildValue;
    this.ownLbl.text = `${isOwn ? '我的' : '仙盟'}排名：${rank}　${isOwn ? '探寻' : '累计探寻'}：${floors}层`;
    // The last reward row names the fewest floors for a place: if its least is 50, the note asks
    // for 50. Guilds get no note.
    const least = isOwn && rows.at(-1)?.least;
    this.noteLbl.text = least ? `探寻满${least}层方可上榜` : '';
    // Guilds pass role 0 and a flag, players their role id and no flag.
    this.podium.show(
      (isOwn ? players : guilds).map(({ look, name, roleId, serverId, value }) => ({
        role: isOwn ? roleId : 0,
        server: serverId,
        name: `${serverId}服 ${name}`,
        value: `${value}层`,
        ...(!isOwn && { flag: flagImage(look) }),
      })),
    );
  }
}
