/** How a battle has ended and what it has brought. It closes by itself, and then what follows begins. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, battles, carbon, login } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { AudioConst } from '#data/const/AudioConst';
import { clock, type TextElement } from '#engine';
import {
  type BattlePlan,
  type BattleResult,
  battlePlan,
  listsRewards,
  type Reward,
} from '#game/ctrl/battle/battlePlans';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { battleTypeRow } from '#rules/battle/battleTypes';
import type { BattleUI } from '../BattleUI.ts';
import type { ResultTexts } from '../screen/ending.ts';
import { type Advice, adviceAfterDefeat } from '../waysOn/adviceAfterDefeat.ts';

const { EFFECT_ID, MUSIC_ID } = AudioConst;
/** The tutorial waits for these stages. It lies outside the game and hears by a marker how far the player is. */
const GUIDED_STAGES = [3, 4, 5, 6];
const BEFORE_GUIDE = 50;

/** Why a battle is lost in which heroes still stand. */
const LIMITS = { rounds: '回合已尽，未能击败全部敌人', time: '时限已到，未能击败全部敌人' } as const;

const NO_ADVICE = '积攒一些修为与材料，再来挑战';

type OnClosed = (result: number, isIdle: boolean, type: number) => void;

const NOTHING: BattleResult = { type: 0, target: 0, won: false, rewards: [], values: [] };

/** All but the code may be missing: then nobody watches the fight any more. */
interface ToldResult {
  /** 0 for a victory. */
  readonly code: number;
  readonly onClosed?: OnClosed | null;
  readonly owner?: BattleUI | null;
  readonly rewards?: readonly Reward[] | null;
  /** The heroes were on their way; only `onClosed` hears of it. */
  readonly isIdle?: boolean;
  readonly type?: number;
  /** Seconds until it closes by itself. */
  readonly countdown?: number;
  readonly texts?: ResultTexts | null;
  /** Tells of those who have fallen; without it there are no statistics. */
  readonly record?: { readonly lostCount: number } | null;
  readonly values?: readonly number[] | null;
}

/** What the window takes as it opens, in its order. */
export const tellingResult = ({ code, onClosed, owner, rewards, isIdle, type, ...told }: ToldResult) =>
  [
    code,
    onClosed,
    owner,
    rewards,
    isIdle,
    type,
    told.countdown,
    told.texts,
    told.record,
    told.values,
  ] as const;
type Told = ReturnType<typeof tellingResult>;

export interface CampaignResultUI extends Skin<'CampaignResultSkin'> {}
export class CampaignResultUI extends BaseView {
  private result: BattleResult = NOTHING;
  private code = 0;
  private onClosed: OnClosed | null = null;
  private owner: BattleUI | null = null;
  private isIdle = false;
  private advice: Advice | undefined;
  /** Seconds. */
  private countdown = 1;

  constructor() {
    super();
    this.skinName = 'CampaignResultSkin';
    this.touchable = false;
    this.rewardGrp.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.statsBtn, this.onStatsTap, this);
    UIUtil.onTap(this.adviceGrp.helpBtn, this.onHelpTap, this);
    UIUtil.onTap(this.adviceGrp.wayBtn, () => this.closeThen(this.advice?.follow));
  }

  /** It tells of a battle that was interrupted, while the heroes go on. */
  get isLate(): boolean {
    return this.owner === null;
  }

  override onEnter(): void {
    super.onEnter();
    GameGlobal.campaignResultOpen = true;
    this.fitStage();
    for (const id of ['BATTLE_BUFF_VIEW', 'BATTLE_BUFF_INFO_VIEW'] as const)
      GameGlobal.viewer.close(id, true);
  }

  /** Nobody has to wait for what he can't see. */
  override hide(): void {
    super.hide();
    GameGlobal.campaignResultOpen = false;
  }

  /** What it will tell is known a moment before it opens: by then all of that stands, with its letters drawn. */
  expect(...result: Told): void {
    this.fitStage();
    this.tellResult(...result);
    this.showCountdown();
    clock.after(0, () => GameGlobal.stage.prepare(this));
  }

  override onOpen(...result: Told): void {
    this.tellResult(...result);
    this.playSound(this.result.won);
  }

  private tellResult(
    ...[code, onClosed, owner, rewards, isIdle = false, type = 0, countdown = 1, texts, record, values]: Told
  ): void {
    this.code = code;
    this.onClosed = onClosed ?? null;
    this.owner = owner ?? null;
    this.isIdle = isIdle;
    this.countdown = countdown;
    const won = code === 0;
    const target = owner?.battleData?.targetId ?? 0;
    const { isRun } = battleTypeRow(type);
    this.result = { type, target, won, rewards: rewards ?? [], values: values ?? [] };

    this.state = won ? 'won' : 'lost';
    this.showTitle(won);
    this.showRewards(this.result.rewards);
    this.showValues(battlePlan(type));
    this.fallenLbl.text = won && !isRun && record?.lostCount ? `阵亡 ${record.lostCount} 人` : '';
    setShown(this.fallenLbl, this.fallenLbl.text);
    this.showAdvice(!won && !isRun);
    const [headline, score]: readonly (readonly TextElement[])[] = texts ?? [[], []];
    this.headlineLbl.elements = headline ?? [];
    this.scoreLbl.elements = score ?? [];
    setShown(this.headlineLbl, headline?.length);
    setShown(this.scoreLbl, score?.length);

    setShown(this.statsBtn, !battles().isBossFightType() && !battles().instantMode && record);
  }

  /** The restricted edition speaks of no battles. */
  private showTitle(won: boolean): void {
    const { isPlain } = GameGlobal;
    this.raysImg.visible = won && !isPlain;
    this.titleImg.visible = !isPlain;
    this.plainTitleLbl.visible = isPlain;
  }

  private showRewards(rewards: readonly Reward[]): void {
    const { rewardList } = this.rewardGrp;
    if (rewardList.items !== rewards) rewardList.items = rewards;
    setShown(this.rewardGrp, rewards.length > 0 && listsRewards(this.result.type, this.result.won));
  }

  /** What only battles of this type have to tell. */
  private showValues({ hint, panel }: BattlePlan): void {
    const limit = this.result.won ? undefined : this.owner?.battleData?.limitReached;
    this.hintLbl.text = hint?.(this.result) || (limit ? LIMITS[limit] : '');
    setShown(this.hintLbl, this.hintLbl.text);
    this.panelGrp.removeChildren();
    const node = panel?.(this.result);
    if (node) this.panelGrp.addChild(node);
    setShown(this.panelGrp, node);
  }

  /** One answer to the defeat, and more of them in the help centre. */
  private showAdvice(isWanted: boolean): void {
    const { adviceGrp } = this;
    this.advice = isWanted ? adviceAfterDefeat() : undefined;
    adviceGrp.adviceLbl.text = this.advice?.text ?? NO_ADVICE;
    setShown(adviceGrp.wayBtn, this.advice);
    setShown(adviceGrp, isWanted);
  }

  private playSound(won: boolean): void {
    const { sound } = GameGlobal;
    if (sound.currentMusic === MUSIC_ID.FIGHTING) sound.stopMusic();
    sound.playEffect(won ? EFFECT_ID.WIN : EFFECT_ID.LOSE);
  }

  override tick(): void {
    if (this.countdown <= 0) {
      this.close();
      return;
    }
    this.showCountdown();
    this.countdown--;
  }

  private showCountdown(): void {
    this.countdownLbl.text =
      battlePlan(this.result.type).countdown?.(this.countdown, this.result) ??
      `${this.countdown} 秒后自动关闭，点击空白处继续`;
  }

  /** Another battle begins: nothing follows on this one. */
  closeWithoutCallback(): void {
    this.onClosed = null;
    this.close();
  }

  private onStatsTap(): void {
    const battle = this.owner?.battleData;
    if (battle) GameGlobal.viewer.open('BATTLE_INFO_VIEW', battle);
  }

  private onHelpTap(): void {
    GameGlobal.viewer.open('HELP_WIN');
    this.close();
  }

  /** First the battle screen goes on, then whatever hangs on this result. */
  override onExit(): void {
    const { code, isIdle, onClosed, owner, result } = this;
    const { sound } = GameGlobal;
    const { closed, lost, won } = battlePlan(result.type);
    this.onClosed = null;
    onClosed?.call(owner, code, isIdle, result.type);
    GameGlobal.campaignResultOpen = false;
    moveGuideOn();
    closed?.(result);
    if (result.won) won?.(result);
    else {
      lost?.(result);
      activities().popPendingGift();
    }
    if (sound.currentMusic === MUSIC_ID.FIGHTING) sound.playMusic(MUSIC_ID.BATTLE);
  }
}

function moveGuideOn(): void {
  const { messager } = GameGlobal;
  const stage = carbon().getCurrentStageId();
  if (!GUIDED_STAGES.includes(stage) || login().guideMarker !== `stage_${stage}`) return;
  clock.after(BEFORE_GUIDE, () => {
    login().guideMarker = `stage_${stage}_reached`;
    messager.dispatch(MessageConst.CHECK_GUIDD);
  });
}
