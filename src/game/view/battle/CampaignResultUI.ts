/** How a battle has ended and what it has brought. It closes by itself, and then what follows begins. */
import type { TextElement } from '#engine';
import { BaseView } from '../../../core/base/BaseView.ts';
import { ActivityConst } from '../../../core/const/ActivityConst.ts';
import { AudioConst } from '../../../core/const/AudioConst.ts';
import { BattleConst } from '../../../core/const/BattleConst.ts';
import { MessageConst } from '../../../core/const/MessageConst.ts';
import { SystemConst } from '../../../core/const/SystemConst.ts';
import { GameGlobal } from '../../../core/GameGlobal.ts';
import { UIUtil } from '../../../core/utils/UIUtil.ts';
import { ItemIconRenderer } from '../common/ItemIconRenderer.ts';
import type { BattleUI } from './BattleUI.ts';
import type { ResultTexts, Reward } from './screen/ending.ts';

const { ACTIVITY, BATTLE, CARBON } = SystemConst.SYSTEM_ID;
const { EFFECT_ID, MUSIC_ID } = AudioConst;
const { Campaign } = BattleConst.BATTLE_TYPE;

/** The story goes on after the first stage. */
const STORY = { stage: 2, lines: [1002, 1003] };
const FIRST_OFFER = 16;

type OnClosed = (result: number, isIdle: boolean, type: number) => void;

export interface CampaignResultUI extends Skin<'CampaignResultSkin'> {}
export class CampaignResultUI extends BaseView {
  private result = 0;
  private onClosed: OnClosed | null = null;
  private owner: BattleUI | null = null;
  private isIdle = false;
  private battleType = 0;
  private countdown = 1;

  constructor() {
    super();
    this.skinName = 'CampaignResultSkin';
    this.touchable = false;
    this.rewardGrp.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.statsBtn, () => GameGlobal.viewer.open('BATTLE_INFO_VIEW', this.owner?.battleData));
    UIUtil.onTap(this.helpBtn, this.onHelpTap, this);
    GameGlobal.campaignResultOpen = true;
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
    for (const id of ['BATTLE_BUFF_VIEW', 'BATTLE_BUFF_INFO_VIEW'] as const)
      GameGlobal.viewer.close(id, true);
  }

  /** `result` is 0 for a victory; `countdown` is in seconds; `record` tells of those who have fallen. */
  override onOpen(
    result: number,
    onClosed: OnClosed | null = null,
    owner: BattleUI | null = null,
    rewards: readonly Reward[] = [],
    isIdle = false,
    battleType = 0,
    countdown = 1,
    texts: ResultTexts | null = null,
    record?: { readonly lostCount: number },
    _value?: number,
  ): void {
    Object.assign(this, { result, onClosed, owner, isIdle, battleType, countdown });
    const isWon = result === 0;
    const { sound, system } = GameGlobal;
    const battle = system.getModel(BATTLE);
    this.state = isWon ? 'won' : 'lost';
    this.rewardGrp.rewardList.items = isWon
      ? rewards.map(({ itemId, count }) => [itemId, count] as const)
      : [];
    this.rewardGrp.visible = this.rewardGrp.inFlow = isWon && rewards.length > 0;
    this.fallenLbl.text = isWon && record?.lostCount ? `阵亡 ${record.lostCount} 人` : '';
    const [headline, score]: readonly (readonly TextElement[])[] = texts ?? [[], []];
    this.headlineLbl.elements = headline ?? [];
    this.scoreLbl.elements = score ?? [];
    this.statsBtn.visible = !battle.isBossFightType() && !battle.instantMode && record !== undefined;
    if (sound.currentMusic === MUSIC_ID.FIGHTING) sound.stopMusic();
    sound.playEffect(isWon ? EFFECT_ID.WIN : EFFECT_ID.LOSE);
  }

  override tick(): void {
    if (this.countdown <= 0) {
      this.close();
      return;
    }
    this.countdownLbl.text = `${this.countdown} 秒后自动关闭，点击空白处继续`;
    this.countdown--;
  }

  /** Another battle begins: nothing follows on this one. */
  dismissQuietly(): void {
    this.onClosed = null;
    this.close();
  }

  private onHelpTap(): void {
    GameGlobal.viewer.open('HELP_WIN');
    this.close();
  }

  override onExit(): void {
    GameGlobal.campaignResultOpen = false;
    this.onClosed?.call(this.owner, this.result, this.isIdle, this.battleType);
    if (this.battleType === Campaign) this.followStage();
    const { sound, system } = GameGlobal;
    if (this.result !== 0) system.getModel(ACTIVITY).popPendingGift();
    if (sound.currentMusic === MUSIC_ID.FIGHTING) sound.playMusic(MUSIC_ID.BATTLE);
  }

  private followStage(): void {
    const { messager, settings, system, viewer } = GameGlobal;
    const stage = system.getModel(CARBON).getCurrentStageId();
    if (this.result !== 0) return;
    if (stage === STORY.stage) viewer.open('DIALOG', STORY.lines);
    if (settings.restricted) return;
    if (stage === FIRST_OFFER) messager.dispatch(MessageConst.AUTO_FIRST_RECHARGE);
    else system.getModel(ACTIVITY).firePopupOnProgress(ActivityConst.UNLOCK_RULE.PASS_LEVEL, stage - 1);
  }
}
