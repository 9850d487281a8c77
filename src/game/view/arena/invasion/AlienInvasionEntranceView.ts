/** The way into another centre: who is strong there, and what it costs to invade it. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { countDown } from '#core/utils/ui/countDown';
import { ON_DARK } from '#data/const/colours';
import { MINUTE } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { Reply } from '#game/model/Reply';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { RoleStand } from '#game/view/common/parts/RoleStand';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import type { Centre } from './AlienCrossComp.ts';
import { centreName, centrePicture } from './centres.ts';

const VALUE = { textColor: ON_DARK.value };

export interface AlienInvasionEntranceView extends Skin<'AlienInvasionEntranceSkin'> {}
export class AlienInvasionEntranceView extends BaseView {
  private readonly stands: readonly RoleStand[];
  /**
   * The centre last opened. The request to join and the count of cores both go by it.
   */
  private centre = 0;
  /**
   * Stays undefined until the window opens, or if the settings row is missing; the list of costs
   * is then empty.
   */
  private cost: ItemCount | undefined;

  constructor() {
    super();
    this.skinName = 'AlienInvasionEntranceSkin';
    this.costList.itemRenderer = CostItem2Renderer;
    const { best1, best2, best3 } = this.bestGrp;
    this.stands = [best1, best2, best3].map(part => new RoleStand(part, []));
    UIUtil.onTap(this.joinBtn, this.join, this);
    // Passed as a function so that the cost is read when the barrier is asked for: at this point
    // it has not been set.
    keepBarrier(this.joinBtn, () => barrierToSpend(this.cost));
    listen(this, { [MessageConst.INVASION_OFFCIAL_INFO]: this.showCentre });
  }

  /**
   * What can be told from the tables is shown at once. The numbers and the strongest players are
   * cleared before the request, so that those of a centre looked at earlier do not stand under the
   * new name; showCentre fills them in when the answer comes.
   */
  override onOpen({ centreId }: Centre): void {
    this.centre = centreId;
    this.cost = ConfigUtil.getRow('CROSS_INVADE_FIG', 1)?.joinCost;
    this.costList.items = this.cost ? [this.cost] : [];
    this.titleLbl.text = centreName(centreId);
    this.centreImg.source = centrePicture(centreId);
    this.infoLbl.elements = [];
    for (const stand of this.stands) stand.show(null);
    arenaCtrl().requestCentreInfo(centreId);
  }

  /** What is still to be won there, and for how long, is told before he pays. */
  private showCentre({ number1, number2, players }: Reply<'SC_YJRQ_OFFICIAL_POWER'>): void {
    const { endTime = 0, planes = [] } = arena().invasionInfo ?? {};
    // Counts the cores that are aimed at this centre now, from the same list that the cards use.
    const cores = planes.filter(({ targetCentreId }) => targetCentreId === this.centre);
    const longest = ConfigUtil.getField('CROSS_INVADE_FIG', 1, 'longestStay', 0);
    // The stay is bounded by the rest of the invasion, rounded up to whole minutes. With a longest
    // stay of 30, 45 minutes left give 30, and 12.4 left give 13.
    const minutes = (left: number) => Math.min(longest, Math.ceil(left / MINUTE));
    countDown(this.stayLbl, endTime, {
      // The minutes are worked out again as the countdown runs, while the number of cores stays as
      // it was when the answer came.
      text: left => `此地现有灵核${cores.length}枚，最多停留${minutes(left)}分钟`,
    });
    this.infoLbl.elements = [
      { text: '在任官职 ' },
      { text: String(number1), style: VALUE },
      { text: '　　驻守修士 ' },
      { text: String(number2), style: VALUE },
    ];
    // Goes through the stands and not the players, so a place that nobody holds, or one with role
    // 0, is shown as empty.
    this.stands.forEach((stand, i) => {
      const best = players[i];
      stand.show(best?.roleId ? { role: best.roleId, server: best.serverId, name: best.name } : null);
    });
  }

  /**
   * The window of the invasion is closed along with this one, within the same step that sends the
   * request, as the player leaves it for the other centre.
   */
  private join(): void {
    this.sendAndClose(() => {
      arenaCtrl().requestJoinCentre(this.centre);
      GameGlobal.viewer.close('ALIEN_INVASION_ACT_VIEW', true);
    });
  }
}
