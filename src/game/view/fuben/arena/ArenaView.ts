/** The arena of the player's own server: a ladder of others around the player, and what the player's place is worth. */

import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, common, jumpCtrl, player, playerCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { comesWithAnswer } from '#core/viewer/reading';
import { PRESTIGE } from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import { PARAMETER } from '#data/const/parameters';
import { SystemConst } from '#data/const/SystemConst';
import { clock, type DisplayNode } from '#engine';
import type { LadderEntry } from '#game/model/arena/ClassicArenaState';
import { isRobot } from '#game/view/common/rows/people';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { buyArenaChallenges } from './buyArenaChallenges.ts';
import { CarbonArenaPlayerRender } from './CarbonArenaPlayerRender.ts';
import { type LadderRow, ladderRows } from './ladderRows.ts';
import { ownRankText } from './ownRankText.ts';

/** Row of the rules. */
const RULES = 220;

/** Points by which rows overlap, above the first and below the last one: the stages go down in a zigzag. */
const GAP = -180;
const ABOVE = 400;
const BELOW = { even: -230, odd: -5 };
/** Between two questions for players' looks, in ms. */
const CARD_PAUSE = 5;

export interface ArenaView extends Skin<'ArenaSkin'> {}
export class ArenaView extends DungeonView {
  /** The list has not been moved to the player yet. */
  private firstLayout = true;

  constructor() {
    super('ArenaSkin', RULES);
    this.ladderList.itemRenderer = CarbonArenaPlayerRender;
    this.ladderList.parent?.on('scroll', this.fadeEdge, this);
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.goodsLbl.on('link', ({ data }) => Util.showItemInfo(Number.parseInt(data, 10)));
    UIUtil.onTap(this.timesGrp.addBtn, () => buyArenaChallenges(getText('CARBON_ARENA_NO_TIME')));
    UIUtil.onTap(this.rewardBtn, () => GameGlobal.viewer.open('NEW_ARENA_REWARD'));
    UIUtil.onTap(this.shopBtn, this.onShopTap, this);
    // Others stand around the player each time.
    comesWithAnswer(this.ladderList);
    listen(this, { [MessageConst.CARBON_ARENA_DATA_UPDATE]: this.onArenaInfo });
  }

  override onOpen(): void {
    const time = Util.formatClock(ConfigUtil.getParam(PARAMETER.ARENA_PAID_AT, 0));
    this.timeLbl.text = getText('CARBON_ARENA_REWARD_TIME', time);
    this.goodsLbl.elements = [
      { text: '可得' },
      {
        text: ConfigUtil.getField('ITEM', PRESTIGE, 'name', ''),
        style: { href: String(PRESTIGE), underline: true },
      },
      { text: '，兑换奇珍' },
    ];
    this.firstLayout = true;
    arenaCtrl().requestArenaInfo();
    arenaCtrl().requestArenaOpponents();
    this.refreshArena();
  }

  /** The next one above the player, who can be beaten first. */
  override findHandPart(): DisplayNode | null {
    const rows = this.ladderList.items as readonly LadderRow[];
    const own = rows.findIndex(entries => entries.includes(null));
    const cells = [own, own - 1, own + 1].map(row => this.ladderList.cellAt(row));
    const rivals = cells.flatMap(cell => (cell instanceof CarbonArenaPlayerRender ? cell.rivals : []));
    return rivals[0] ?? null;
  }

  /** After a fight the new place is known only now. */
  private onArenaInfo(): void {
    this.refreshArena();
    const { arenaRank, rankBeforeUp, rankUpRewards } = arena();
    const { campaignResultOpen, viewer } = GameGlobal;
    // The result comes first, and asks for the place once it is read.
    if (!rankUpRewards || campaignResultOpen || viewer.getView('CARBON_ARENA_RANK_UP')) return;
    viewer.open('CARBON_ARENA_RANK_UP', rankBeforeUp, arenaRank);
    arena().rankBeforeUp = arenaRank;
  }

  private refreshArena(): void {
    const { arenaChallengesLeft, arenaRank } = arena();
    const perDay = player().allowance('arenaChallenges');
    this.timesGrp.leftLbl.text = `${Math.max(0, arenaChallengesLeft)}/${perDay}`;
    this.rewardList.items = ConfigUtil.getRankReward(arenaRank)?.cfg.rewards ?? [];
    this.rankLbl.text = `我的排名　${ownRankText(arenaRank)}`;
    this.buildLadder();
  }

  private buildLadder(): void {
    const { arenaLadder, arenaRank } = arena();
    const rows = ladderRows(arenaLadder, arenaRank);
    const count = arenaLadder.length + 1;
    this.ladderList.layout = {
      kind: 'column',
      gap: GAP,
      paddingTop: ABOVE,
      paddingBottom: count % 2 === 0 ? BELOW.even : BELOW.odd,
    };
    this.ladderList.items = rows;
    if (arenaLadder.length > 0 && this.firstLayout) {
      this.firstLayout = false;
      clock.later(() => this.scrollToSelf(rows));
    }
    this.fetchCards(arenaLadder);
  }

  private scrollToSelf(rows: readonly LadderRow[]): void {
    const row = rows.findIndex(entries => entries.includes(null));
    UIUtil.scrollDownTo(this.ladderList, row, GAP, -ABOVE / 2);
  }

  /** The upper edge of the ladder cuts nobody in two. */
  private fadeEdge(): void {
    for (const row of this.ladderList.children as CarbonArenaPlayerRender[])
      row.fadeAbove(this.ladderList.scrollY - row.y);
  }

  private fetchCards(ladder: readonly LadderEntry[]): void {
    const strangers = ladder.filter(({ roleId }) => !isRobot(roleId) && !player().roleCards[roleId]);
    for (const [i, { roleId }] of strangers.entries())
      clock.after(CARD_PAUSE * i, () => playerCtrl().fetchRoleCard(roleId, 0));
  }

  private onShopTap(): void {
    if (common().isSystemOpen(SystemConst.FEATURE_ID.SHOP, true))
      jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP_XUNZHANGE);
  }
}
