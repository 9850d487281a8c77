/** The top bar of the main screen: who the player is, and what it owns. It stays while the pages below it change. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { login, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ON_DARK } from '#data/const/colours';
import { COIN, HERO_EXP, JADE } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { Label, tween } from '#engine';
import { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';
import { ownHead, showHead } from '../common/rows/people.ts';
import { offersRecharge } from '../recharge/offersRecharge.ts';
import { barInsets } from './barInsets.ts';
import { MainPrompts } from './MainPrompts.ts';

const { PRO_HERO_EXP, PRO_PLAYER_COIN, PRO_PLAYER_GOLD, PRO_PLAYER_LEV, PRO_PLAYER_NAME } =
  PlayerConst.PROPERTY;

/** Points; longer names get smaller. */
const NAME_WIDTH = 218;

/** `strokeColor` keeps each readable on the dark bar. */
const GAIN = { color: 0x00ff00, strokeColor: 0x0a1c12, rise: 12 };
const LOSS = { color: 0xff0000, strokeColor: ON_DARK.text, rise: 17 };

/** The look of the bar by the window on top. */
const LOOKS: Partial<Record<ViewId | '', 'battle' | 'home'>> = {
  BATTLE_UI: 'battle',
  CARBON_WIN: 'battle',
  CARBON_DAILY: 'battle',
  TOWER_VIEW: 'battle',
  BUILD_VIEW: 'home',
  BUILD_MAIN_VIEW: 'home',
  BUILD_MAIN_ALERT_UI: 'home',
};
/** They come and go above any page, and the bar keeps the look of that one. */
const PASSING: readonly (ViewId | '')[] = [
  'ALERT_UI',
  'DIALOG',
  'GUIDE_UTIL_UI',
  'GET_REWARDS',
  'CAMP_RESULT_UI',
];

/** A currency that the bar shows. */
interface Amount {
  readonly label: Label;
  readonly item: number;
  /** The player's property that tells of its changes, where they are worth seeing. */
  readonly property?: number;
}

export interface MainUI extends Skin<'MainSkin'> {}
export class MainUI extends BaseView {
  override hasMask = false;

  private readonly head: HeadCircleItem;
  private readonly amounts: readonly Amount[];

  constructor() {
    super();
    new MainPrompts(this);
    this.skinName = 'MainSkin';
    // Only its parts take touches.
    this.touchable = false;
    const { head, nameLbl, heroExpLbl, waterLbl, meritLbl, noticeBtn, coinPurse, jadePurse } =
      this.contentGrp;
    this.amounts = [
      { label: jadePurse.countLbl, item: JADE, property: PRO_PLAYER_GOLD },
      { label: coinPurse.countLbl, item: COIN, property: PRO_PLAYER_COIN },
      { label: heroExpLbl, item: HERO_EXP, property: PRO_HERO_EXP },
      { label: waterLbl, item: 1021 },
      { label: meritLbl, item: 1006 },
    ];
    this.head = new HeadCircleItem(head, () => this.onHeadTap());
    UIUtil.onTap(nameLbl);
    UIUtil.onTap(noticeBtn, this.onNoticeTap, this);
    UIUtil.onTap(jadePurse, this.onRechargeTap, this);
    keepFresh(
      this,
      this.refreshAmounts,
      this.refreshRechargeButton,
      this.refreshHead,
      this.updateLayoutState,
    );
    listen(this, {
      [MessageConst.PLAYER_DATA_CHANGE]: this.onResourceChanged,
      [MessageConst.HEAD_RED]: this.onLookUnlocked,
      [MessageConst.GAME_UI_OPEN]: this.onWindowOpened,
    });
  }

  override applySafeArea(): void {
    const { top } = barInsets();
    this.contentGrp.top = top;
    this.shadeImg.height += top;
  }

  override onEnter(): void {}

  override onExit(): void {
    GameGlobal.viewer.close('CHAT_BUTTON_VIEW');
  }

  /** Also after a reconnect, which may have brought other data. */
  override onOpen(): void {
    this.refreshAmounts();
    this.refreshNameLevel();
    this.refreshHead();
    this.refreshRechargeButton();
    this.refreshNotice();
    this.updateLayoutState();
    GameGlobal.viewer.open('CHAT_BUTTON_VIEW');
  }

  // ---- who the player is

  private refreshNameLevel(): void {
    const { roleName, level } = player();
    const { nameLbl } = this.contentGrp;
    // The player's own hero has the same name and a level of its own.
    nameLbl.elements = [{ text: roleName }, { text: ` 角色${level}级`, style: { size: 22 } }];
    fitWidth(nameLbl, NAME_WIDTH);
  }

  private refreshHead(): void {
    showHead(this.head, ownHead());
  }

  private onLookUnlocked(): void {
    this.head.setRedDot(true);
  }

  private onHeadTap(): void {
    const { isPlain, sound, viewer } = GameGlobal;
    if (isPlain) return;
    this.head.setRedDot(false);
    sound.playEffect();
    viewer.open('PERSONAL_NEW_VIEW');
  }

  // ---- what it owns

  private refreshAmounts(): void {
    for (const { item, label } of this.amounts)
      label.text = Util.formatDecimalUnits(Math.floor(player().getResourceAmount(item)));
  }

  private onResourceChanged(changed = 0, change = 0): void {
    if (changed === PRO_PLAYER_LEV || changed === PRO_PLAYER_NAME) this.refreshNameLevel();
    const amount = this.amounts.find(({ property }) => property === changed);
    if (amount && change) this.pulseLabel(amount.label, change);
  }

  /** A second change does not wait for the pulse of the first. */
  private pulseLabel(label: Label, change: number): void {
    Util.stopEffect(label);
    if (!label.visible || !label.stage) return;
    const { rise, ...look } = change > 0 ? GAIN : LOSS;
    const delta = new Label(change > 0 ? `+${change}` : `${change}`);
    Object.assign(delta, look, { size: 20, bold: true, stroke: 1.5, touchable: false });
    // Its letters are drawn meanwhile.
    GameGlobal.stage.prepare(delta);
    const range = { min: 0.9, max: 1.4 };
    Util.scalePulse(label, false, range, range, 300, () => {
      Util.stopEffect(label);
      this.showFloatingDelta(label, delta, rise);
    });
  }

  private showFloatingDelta(from: Label, delta: Label, rise: number): void {
    const { x, y } = from.toStage(from.width / 2, 0);
    const pivot = { pivotX: delta.width / 2, pivotY: delta.height / 2 };
    Object.assign(delta, pivot, this.contentGrp.fromStage(x, y));
    this.contentGrp.addChild(delta);
    tween(delta)
      .to({ y: delta.y - rise, scaleX: 1.2, scaleY: 1.2 }, 300)
      .to({ scaleX: 1, scaleY: 1 }, 200)
      .call(() => delta.removeFromParent());
  }

  // ---- recharge

  private refreshRechargeButton(): void {
    const { jadePurse } = this.contentGrp;
    const isOpen = offersRecharge();
    jadePurse.touchable = isOpen;
    jadePurse.childrenTouchable = isOpen;
    jadePurse.addBtn.visible = isOpen;
  }

  /** Over other windows, the plain list of prices is enough. */
  private onRechargeTap(): void {
    const { settings, viewer } = GameGlobal;
    if (settings.simpleMode && settings.restricted) return;
    const bars = ['MAIN_BOTTOM_UI', 'MAIN_UI'] as const;
    const isCovered = bars.some(id => viewer.listViews(viewer.getViewLayer(id), [id]).length > 0);
    viewer.show(isCovered ? 'CHARGE_WIN' : 'RECHARGE_VIP_VIEW');
  }

  // ---- the notice line: where players of the game meet

  private refreshNotice(): void {
    const { platform, settings } = GameGlobal;
    const { noticeBtn } = this.contentGrp;
    const [line] = login().notices[0]?.number ?? [];
    const isHidden =
      settings.hideMainNotice || platform.hostTestA() || platform.hostTestB() || platform.isRestrictedLevel;
    const elements = line && !isHidden ? TextUtil.parseRichText(line.text) : [];
    noticeBtn.noticeLbl.elements = elements;
    noticeBtn.visible = elements.length > 0;
  }

  /** A host may know what to do with the number, such as to join the group. */
  private onNoticeTap(): void {
    const digits = this.contentGrp.noticeBtn.noticeLbl.text.replace(/\D/g, '');
    GameGlobal.callSdk('onIdTap', digits);
  }

  // ---- look

  private onWindowOpened(id: ViewId): void {
    if (id !== 'GET_REWARDS' && id !== 'RECRUIT_GET_HERO_UI') this.updateLayoutState();
  }

  private updateLayoutState(): void {
    const { isPlain, viewer } = GameGlobal;
    const top = viewer.topViewId();
    if (PASSING.includes(top)) return;
    const inGuild = viewer.getView('UNION_WIN') || viewer.getView('UNION_NEW_VIEW');
    this.state = isPlain ? 'page' : (LOOKS[top] ?? (inGuild ? 'guild' : 'page'));
  }
}
