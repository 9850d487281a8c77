/** The box of the chaotic battle: the more stars, the better what lies in it. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { CommonConst } from '#data/const/CommonConst';
import { ON_PAPER } from '#data/const/colours';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { keepBarrier } from '../../common/parts/showBarrier.ts';
import { ChaoticBox } from './ChaoticBox.ts';

/**
 * Lets the player open the week's box and shows which tier the stars reach. Opening runs in two
 * strands that may finish in either order: the box state turns to taken, which starts the
 * animation in refresh, and the gains arrive as news, to be held until the animation is over. Two
 * flags, for opened and opening, keep these strands in step. A box that was already taken when the
 * window came up is shown open without animation.
 */
const { TAKEN } = CommonConst.REWARD_STATE;
const [ENOUGH, SHORT] = [ON_PAPER.enough, ON_PAPER.faint];
/** The best first, as in the table. */
const TIERS = ['金匣', '银匣', '铜匣'];
const RATES = '查看各品级奖励与概率';
const stateTexts = () => [
  getText('ARENA_UNIVERSE_ERROR9'),
  getText('CAN_BE_OPENED'),
  getText('OPENED_THIS_WEEK'),
];
const NEEDS_CHAPTER = '通关第一章后可开启';
const NEEDS_STARS = '星数不足，完成更多任务后再来';

export interface ChaoticBoxOpenView extends Skin<'ChaoticBoxSkin'> {}
export class ChaoticBoxOpenView extends BaseView {
  private readonly box: ChaoticBox;
  private wasOpened = false;
  private isOpening = false;
  /** What the box has given, until it is open. */
  private showGains: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'ChaoticBoxSkin';
    // The view itself serves as the skin part, since it has the two pictures the box needs.
    this.box = new ChaoticBox(this);
    this.ratesLbl.elements = [{ text: RATES, style: { underline: true, href: 'rates' } }];
    this.ratesLbl.on('link', this.showRates, this);
    UIUtil.onTap(this.openBtn, this.askToOpen, this);
    keepBarrier(this.openBtn, barrierToOpen);
    keepFresh(this, this.refresh);
    listen(this, { [MessageConst.CHAOTIC_REWARD_END_GET]: this.onGains });
  }

  override onOpen(): void {
    this.wasOpened = carbon().chaoticData?.boxState === TAKEN;
    this.refresh();
  }

  override onExit(): void {
    // Whoever leaves during the animation still gets to see the gains.
    this.handOver();
  }

  refresh(): void {
    const data = carbon().chaoticData;
    // While the box opens, another refresh would stop its tweens; the one at the end of the
    // animation makes up for it.
    if (!data || this.isOpening) return;
    const { boxState, groupConfig, totalStars } = data;
    // Taken now but not when last looked at: the box was opened while this window was up.
    const opensNow = boxState === TAKEN && !this.wasOpened;
    this.stateLbl.text = opensNow ? '' : (stateTexts()[boxState] ?? '');
    setShown(this.openBtn, boxState !== TAKEN);
    [this.tierGrp1, this.tierGrp2, this.tierGrp3].forEach(({ nameLbl, starImg, starLbl }, tier) => {
      const stars = groupConfig?.boxStars[tier] ?? 0;
      nameLbl.text = TIERS[tier] ?? '';
      starLbl.text = `${stars}`;
      starLbl.color = totalStars >= stars ? ENOUGH : SHORT;
      UIUtil.setGray(starImg, totalStars < stars);
    });
    if (!opensNow) {
      this.box.show(boxState);
      return;
    }
    this.wasOpened = true;
    this.isOpening = true;
    this.box.open(() => {
      // This has to be reset before the refresh below, which would otherwise return at once.
      this.isOpening = false;
      this.handOver();
      this.refresh();
    });
  }

  /** They come before the box is open, or after. */
  private onGains(show: () => void): void {
    this.showGains = show;
    // Gains that come before the state has changed, or during the animation, wait for its end;
    // later ones are shown immediately.
    if (this.wasOpened && !this.isOpening) this.handOver();
  }

  private handOver(): void {
    this.showGains?.();
    // Cleared so that the end of the animation and the closing of the window do not show the same
    // gains twice.
    this.showGains = null;
  }

  private showRates(): void {
    const lists = carbon().chaoticData?.boxRewardLists() ?? [];
    const tabs = TIERS.map((text, i) => ({ text, type: i + 1 }));
    GameGlobal.viewer.open('RATE_INFO_VIEW', 0, lists, true, tabs);
  }

  private askToOpen(): void {
    const tier = boxTier();
    const advice = tier === 0 ? '已是最高品级，是否开启？' : '继续收集星数可提升品级，是否现在开启？';
    const text = `当前共有${carbon().chaoticData?.totalStars ?? 0}星，可开启${TIERS[tier]}。${advice}`;
    GameGlobal.viewer.open('ALERT_UI', text, () => carbonCtrl().openChaoticBox());
  }
}

/** That the player's stars are enough for; below 0 for none. */
function boxTier(): number {
  const { groupConfig, totalStars = 0 } = carbon().chaoticData ?? {};
  // The thresholds fall from tier to tier, so the first that is met is the best: with 30, 20 and
  // 10, a player with 25 stars gets index 1.
  return groupConfig?.boxStars.findIndex(stars => totalStars >= stars) ?? -1;
}

function barrierToOpen(): Barrier | undefined {
  const { leadChapter, passedChapter = 0 } = carbon().chaoticData ?? {};
  // The missing chapter is named first; the stars are looked at only once it is passed.
  return (
    unless(passedChapter >= (leadChapter?.chapter ?? 1), NEEDS_CHAPTER) ?? unless(boxTier() >= 0, NEEDS_STARS)
  );
}
