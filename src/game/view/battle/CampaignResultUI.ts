/** How a battle has ended and what it has brought. It closes by itself, and then what follows begins. */
import { BaseView } from '#core/base/BaseView';
import { ActivityConst } from '#core/const/ActivityConst';
import { AudioConst } from '#core/const/AudioConst';
import { BattleConst } from '#core/const/BattleConst';
import { MessageConst } from '#core/const/MessageConst';
import { SystemConst } from '#core/const/SystemConst';
import { activities, arena, battles, carbon } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { TextElement } from '#engine';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import type { BattleUI } from './BattleUI.ts';
import type { ResultTexts, Reward } from './screen/ending.ts';

const { EFFECT_ID, MUSIC_ID } = AudioConst;
const { ALIEN_PLANES, Campaign, DEVIL_COMES, DuoQuan } = BattleConst.BATTLE_TYPE;

/** Who has hurt these bosses is rewarded, whether or not they fall. */
const rewardedDefeats: readonly number[] = [DEVIL_COMES, ALIEN_PLANES];

/** The story goes on after the first stage. */
const STORY = { stage: 2, lines: [1002, 1003] };
/**
 * Compared with the current stage, which is one past the stage just won: 16 means that stage 15
 * has fallen.
 */
const FIRST_OFFER = 16;
/** Kind of a condition under which features open: a stage is won. */
const STAGE_WON = 2;

type OnClosed = (result: number, isIdle: boolean, type: number) => void;

export interface CampaignResultUI extends Skin<'CampaignResultSkin'> {}
export class CampaignResultUI extends BaseView {
  /** 0 for a victory. */
  private result = 0;
  private onClosed: OnClosed | null = null;
  /**
   * Serves as `this` for `onClosed`, and holds the battle whose statistics can be opened.
   */
  private owner: BattleUI | null = null;
  private isIdle = false;
  private battleType = 0;
  /** Seconds. */
  private countdown = 1;

  constructor() {
    super();
    this.skinName = 'CampaignResultSkin';
    this.touchable = false;
    this.rewardGrp.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.statsBtn, this.onStatsTap, this);
    UIUtil.onTap(this.helpBtn, this.onHelpTap, this);
    // Set on creation, before the window is entered, and cleared in onExit.
    GameGlobal.campaignResultOpen = true;
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
    for (const id of ['BATTLE_BUFF_VIEW', 'BATTLE_BUFF_INFO_VIEW'] as const)
      GameGlobal.viewer.close(id, true);
  }

  /** `record` tells of those who have fallen; without it there are no statistics. */
  override onOpen(
    result: number,
    onClosed: OnClosed | null = null,
    owner: BattleUI | null = null,
    rewards: readonly Reward[] | null = [],
    isIdle = false,
    battleType = 0,
    countdown = 1,
    texts: ResultTexts | null = null,
    record: { readonly lostCount: number } | null = null,
    _values: readonly number[] | null = null,
  ): void {
    this.result = result;
    this.onClosed = onClosed;
    this.owner = owner;
    this.isIdle = isIdle;
    this.battleType = battleType;
    this.countdown = countdown;
    const isWon = result === 0;
    const { settings, sound } = GameGlobal;

    this.state = isWon ? 'won' : 'lost';
    this.raysImg.visible = isWon && !(settings.restricted && settings.restrictBattleView);
    // Rewards of a lost battle are dropped unless its type is in `rewardedDefeats`; null counts as
    // none, and an empty list hides the group.
    this.showRewards(isWon || rewardedDefeats.includes(battleType) ? (rewards ?? []) : []);
    this.showRank();
    // Nobody fallen hides the line just as a missing record does, so the text set below may then
    // hold no number.
    setShown(this.fallenLbl, isWon && record?.lostCount);
    this.fallenLbl.text = `阵亡 ${record?.lostCount} 人`;
    // The first row is the headline, the second the score. Without texts both are empty, and both
    // labels are hidden.
    const [headline, score]: readonly (readonly TextElement[])[] = texts ?? [[], []];
    this.headlineLbl.elements = headline ?? [];
    this.scoreLbl.elements = score ?? [];
    setShown(this.headlineLbl, headline?.length);
    setShown(this.scoreLbl, score?.length);
    setShown(this.statsBtn, !battles().isBossFightType() && !battles().instantMode && record);
    // Only the fighting music is stopped; other music plays on under the effect.
    if (sound.currentMusic === MUSIC_ID.FIGHTING) sound.stopMusic();
    sound.playEffect(isWon ? EFFECT_ID.WIN : EFFECT_ID.LOSE);
  }

  private showRewards(rewards: readonly Reward[]): void {
    this.rewardGrp.rewardList.items = rewards;
    setShown(this.rewardGrp, rewards.length > 0);
  }

  /** Of the arena where players take each other's places. */
  private showRank(): void {
    const { arenaRank } = arena();
    setShown(this.rankLbl, this.battleType === DuoQuan);
    this.rankLbl.text = arenaRank > 0 ? `当前排名 第${arenaRank}名` : '当前排名 未上榜';
  }

  /**
   * Checks before it shows, so the last number stays for a full tick: a countdown of 3 shows 3, 2,
   * 1 and closes on the fourth tick.
   */
  override tick(): void {
    if (this.countdown <= 0) {
      this.close();
      return;
    }
    this.countdownLbl.text = `${this.countdown} 秒后自动关闭，点击空白处继续`;
    this.countdown--;
  }

  /** Another battle begins: nothing follows on this one. */
  closeWithoutCallback(): void {
    // Has to be cleared before closing, since onExit calls whatever it finds here. The other steps
    // of onExit still run.
    this.onClosed = null;
    this.close();
  }

  private onStatsTap(): void {
    // Read at the tap, not at opening: if the owner has no battle by then, nothing opens.
    const battle = this.owner?.battleData;
    if (battle) GameGlobal.viewer.open('BATTLE_INFO_VIEW', battle);
  }

  private onHelpTap(): void {
    GameGlobal.viewer.open('HELP_WIN');
    this.close();
  }

  /**
   * Fields are copied and `onClosed` is cleared before the call, so the callback can't be run
   * twice, nor change the values used after it. `campaignResultOpen` is still true while the
   * callback runs, and false by the time gifts or stage popups are started.
   */
  override onExit(): void {
    const { battleType, isIdle, onClosed, owner, result } = this;
    this.onClosed = null;
    onClosed?.call(owner, result, isIdle, battleType);
    GameGlobal.campaignResultOpen = false;
    const { sound } = GameGlobal;
    // Any defeat may bring out a waiting gift; of the victories, only those of the campaign lead
    // on.
    if (result !== 0) activities().popPendingGift();
    else if (battleType === Campaign) this.followStage();
    if (sound.currentMusic === MUSIC_ID.FIGHTING) sound.playMusic(MUSIC_ID.BATTLE);
  }

  /** What a won stage leads to. */
  private followStage(): void {
    const { messager, settings, viewer } = GameGlobal;
    // Already the next stage, hence the `stage - 1` below for the one just won.
    const stage = carbon().getCurrentStageId();
    // Stands before the check for restricted mode, so the story is told there too.
    if (stage === STORY.stage) viewer.open('DIALOG', STORY.lines);
    if (settings.restricted) return;
    if (stage === FIRST_OFFER) {
      messager.dispatch(MessageConst.AUTO_FIRST_RECHARGE);
      // The offer comes alone: the progress popups and the level funds are passed over for this
      // stage.
      return;
    }
    activities().firePopupOnProgress(ActivityConst.UNLOCK_RULE.PASS_LEVEL, stage - 1);
    // Dispatched as a function rather than opened here: the battle screen queues it and runs its
    // queue from its own tick.
    if (opensLevelFunds(stage - 1))
      messager.dispatch(MessageConst.AUTO_POPUP_FUNC, () => viewer.open('LEVEL_FUNDS_VIEW'));
  }
}

/**
 * True just for the one stage that unlocks the funds, not for later ones. Only the first condition
 * is looked at, a pair of kind and stage: [2, 20] fits a won stage 20 but not 21. With no
 * conditions the answer is false, and even a fitting stage needs the funds to be open.
 */
function opensLevelFunds(wonStage: number): boolean {
  const { LEVEL_FUNDS } = SystemConst.FEATURE_ID;
  const [condition] = ConfigUtil.getField('SYSTEM_OPEN_FIG', LEVEL_FUNDS, 'conditions', []);
  const isThisStage = condition?.[0] === STAGE_WON && condition[1] === wonStage;
  return isThisStage && carbon().isLevelFundsOpen();
}
