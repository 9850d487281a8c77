/** Looking for treasures: one draw or ten, with the odds told, and a treasure for those who look long. */
import { BaseView } from '#core/base/BaseView';
import { activities, activityCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { ArtConst } from '#data/const/ArtConst';
import { type Button, tween } from '#engine';
import type { Find, FindKind } from '#game/model/activity/events/LookingState';
import { DRAWS_FOR_TREASURE } from '#rules/prices/drawPrice';
import { rateGroupsOf } from '#rules/prices/rateGroups';
import { ItemIconRenderer } from '../../common/cells/ItemIconRenderer.ts';
import { DrawButtons } from '../../common/prizes/DrawButtons.ts';

/** Of the light on the treasure, in milliseconds. */
const PULSE = 1500;
const FREE_ONCE = '免费寻一次';
/** Of the rarest things, so many are shown. */
const SHOWN = 10;

export interface LookingView extends Skin<'LookingSkin'> {}
/**
 * The selected tab decides what is shown, and `findId` is worked out from it each time rather than
 * stored. Drawing runs down a chain: `showFind` does what depends on the tab, `refresh` what
 * depends on the player's progress, `tick` the wait for a free draw, and `showPrices` the buttons.
 * Entering at any step redraws all those below it.
 */
export class LookingView extends BaseView {
  override hasMask = false;
  private readonly draws: DrawButtons;
  private readonly onceText: string;
  private tabs: { actId: number; kind: FindKind; name: string }[] = [];

  constructor() {
    super();
    this.skinName = 'LookingSkin';
    this.prizeList.itemRenderer = ItemIconRenderer;
    // Kept from the skin before `showPrices` first writes over it, so that the label can return
    // after a free draw.
    this.onceText = this.drawGrp.oneGrp.drawBtn.label;
    // Nothing is played that could be left out.
    setShown(this.drawGrp.skipBox, false);
    const odds = {
      button: this.rateBtn,
      // `findId` is read at the tap, so the odds are those of the tab then selected.
      tell: () => GameGlobal.viewer.open('RATE_INFO_VIEW', this.findId),
    };
    this.draws = new DrawButtons(this.drawGrp, odds, kind =>
      activityCtrl().lookingDraw(this.findId, ActivityConst.DRAW[kind]),
    );
    UIUtil.onChange(this.tabBar, this.showFind, this);
    UIUtil.onTap(this.choiceBtn, () => GameGlobal.viewer.open('LOOKING_ALERT_UI', this.findId));
    // Only `refresh` is needed here, since the banner and the prizes change with the tab alone.
    keepFresh(this, this.refresh);
  }

  override findHandPart(): Button | null {
    return this.draws.next;
  }

  override onEnter(): void {
    // Down to half and back again, 3000 ms for one round.
    tween(this.lightImg, { loop: true }).to({ alpha: 0.5 }, PULSE).to({ alpha: 1 }, PULSE);
  }

  /** `kind` is that of the find to begin with. */
  override onOpen(kind?: FindKind): void {
    this.tabs = activities().getLookingTabs();
    this.tabBar.items = this.tabs;
    // An unknown or absent kind gives −1, which becomes 0, the first tab. The tabs must be filled
    // before this, as `findId` looks into them.
    this.tabBar.selectedIndex = Math.max(
      0,
      this.tabs.findIndex(tab => tab.kind === kind),
    );
    this.showFind();
  }

  private get findId(): number {
    // With no tab selected the id is 0.
    return this.tabs[this.tabBar.selectedIndex]?.actId ?? 0;
  }
  private get findState(): Find | undefined {
    return activities().lookingStates.find(({ activityId }) => activityId === this.findId);
  }

  override tick(): void {
    const { freeDrawTime = 0 } = this.findState ?? {};
    const left = Util.remainingMs(freeDrawTime);
    this.freeLbl.text = left > 0 ? getText('FREE_AFTER', Util.formatDuration(freeDrawTime)) : '';
    // The prices go along with each tick, so that the button follows a draw that becomes free
    // while the window is open.
    this.showPrices();
  }

  private showFind(): void {
    const { kind } = this.tabs[this.tabBar.selectedIndex] ?? {};
    this.bannerImg.source = kind ? `${ArtConst.ACTIVITY_BANNER}looking_${kind}${ArtConst.IMAGE}` : '';
    const rates = ConfigUtil.getField('TREASURE_PARAM_FIG', this.findId, 'rates', []);
    // Groups with 4, 5 and 6 rewards make 15 things, of which the first ten stay.
    this.prizeList.items = rateGroupsOf(rates)
      .flatMap(({ reward }) => reward)
      .slice(0, SHOWN);
    this.refresh();
  }

  private refresh(): void {
    const { progress = 0 } = this.findState ?? {};
    this.progressBar.max = DRAWS_FOR_TREASURE;
    // Past the goal the bar stays full, while the label beside it goes on counting.
    this.progressBar.value = Math.min(progress, DRAWS_FOR_TREASURE);
    this.progressLbl.text = `${progress}/${DRAWS_FOR_TREASURE}`;
    UIUtil.setRedDot(this.choiceBtn, progress >= DRAWS_FOR_TREASURE);
    // Cells of the bar and entries of `tabs` share their index, as the bar was filled from that
    // list.
    this.tabs.forEach(({ actId }, place) => {
      UIUtil.setRedDot(this.tabBar.cellAt(place), activities().hasFindRedDot(actId));
    });
    this.tick();
  }

  private showPrices(): void {
    const row = ConfigUtil.getRow('TREASURE_PARAM_FIG', this.findId);
    // Without a row, as when there is no tab, the buttons are left as they were.
    if (!row) return;
    const isFree = activities().isLookingFree(this.findId);
    this.draws.show({ ticket: row.costItemId, one: row.singleCost, ten: row.tenCost, isFree });
    this.drawGrp.oneGrp.drawBtn.label = isFree ? FREE_ONCE : this.onceText;
  }
}
