/** Celebrates what the player has just gained. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, guide, guideCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { AudioConst } from '#data/const/AudioConst';
import { CommonConst } from '#data/const/CommonConst';
import { ease, tween } from '#engine';
import { isGreatHero } from '#game/model/hero/isGreatHero';
import { type ItemLike, pairOf } from '../cells/ItemCell.ts';
import { ItemIconRenderer } from '../cells/ItemIconRenderer.ts';

/** Rewards of this kind come on top of others. */
const EXTRA = CommonConst.REWARD_SOURCE.SIGN_EXTRA_GIFT;

/** The tutorial goes on with it after the first rewards. */
const GUIDE_STEP = 100_000;

/** What the window shows without being scrolled. */
const IN_SIGHT = 20;
const GOES_ON = '上滑查看更多奖励，点击空白处关闭';

/** Tells the card window to wait so many ms. */
const CARD_DELAY = 500;

const isWorthMeeting = (id: number): boolean =>
  isGreatHero(id) || heroes().heroList.filter(({ configId }) => configId === id).length === 1;

export interface GetRewardsUI extends Skin<'GetRewardsSkin'> {}
export class GetRewardsUI extends BaseView {
  private onClosed: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'GetRewardsSkin';
    this.contentGrp.rewardList.itemRenderer = ItemIconRenderer;
  }

  /** `kind` is one of `CommonConst.REWARD_SOURCE`. */
  override onOpen(rewards: readonly ItemLike[] = [], kind = 0, onClosed: (() => void) | null = null): void {
    this.onClosed = onClosed;
    this.contentGrp.markGrp.visible = kind === EXTRA;
    this.contentGrp.rewardList.items = rewards;
    this.contentGrp.captionLbl.text = rewards.length > IN_SIGHT ? GOES_ON : getText('TAP_BESIDE_TO_CLOSE');
    this.showHero(rewards);
    this.playIntro();
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.GET_REWARD);
  }

  override onExit(): void {
    const { messager, viewer } = GameGlobal;
    if (guide().hasPendingGuide()) {
      guide().setPendingGuide(false);
      guideCtrl().showGuideStep(GUIDE_STEP);
    }
    messager.dispatch(MessageConst.TASK_BOX_GUIDE);
    if (viewer.getView('SIGN_DAY8')) messager.dispatch(MessageConst.JUMP_GUIDE, 'SIGN_DAY8');
    this.onClosed?.();
    activities().popPendingGift();
  }

  /**
   * The hero of an activity is turned up as a card before the list shows. Other great heroes, and those whom the player meets for
   * the first time, walk in above it.
   */
  private showHero(rewards: readonly ItemLike[]): void {
    const { viewer } = GameGlobal;
    const { highlightRewardItemId: ofActivity } = activities();
    const { rewardList, captionLbl } = this.contentGrp;
    const show = (on: boolean) => {
      rewardList.visible = captionLbl.visible = on;
    };
    const ids = rewards.map(reward => pairOf(reward)[0]);
    const isDealt = ofActivity > 0 && ids.includes(ofActivity);
    const newcomers = ids.filter(isWorthMeeting);
    show(!isDealt);
    if (isDealt) {
      const opened = viewer.open('RECRUIT_GET_HERO_CARD_UI', [ofActivity], () => show(true), CARD_DELAY);
      if (!opened) show(true);
    } else if (newcomers.length > 0) viewer.open('RECRUIT_HERO_FULL', newcomers);
  }

  private playIntro(): void {
    const { contentGrp } = this;
    UIUtil.removeTweensDeep(contentGrp);
    contentGrp.scaleX = 0;
    contentGrp.scaleY = 0;
    tween(contentGrp).to({ scaleX: 1, scaleY: 1 }, 150, ease.backOut);
    contentGrp.raysImg.rotation = 0;
    tween(contentGrp.raysImg, { loop: true }).to({ rotation: 720 }, 6000);
  }
}
