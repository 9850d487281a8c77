/**
 * The activity buttons around the battle screen and the home base: shows those whose activity runs, folds groups of
 * them away, and leads to their windows. Each screen has its own while it is open.
 */
import { BaseClass } from '#core/base/BaseClass';
import { MessageConst } from '#core/const/MessageConst';
import { chatCtrl, common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { assets, type Button, type Component, clock, type Group, type Label, type NodeEvent } from '#engine';
import { isFree } from '#game/model/common/Barrier';
import type { ActButton, Strip } from './act/ActButton.ts';
import { type ActId, actButtons } from './act/actButtons.ts';
import { offerLastGift } from './act/specialGifts.ts';

const ids = Object.keys(actButtons) as ActId[];
const countingIds = ids.filter(id => actButtons[id].time);

/** Of most red dots: top and right. */
const DOT = [5, 10] as const;
/** Of those on the small toggles. */
const TOGGLE_DOT = [4, 14] as const;

const TOGGLES: Partial<Record<string, 'toggleMainGroups' | 'toggleBottomGroup'>> = {
  rowToggle: 'toggleMainGroups',
  sideToggle: 'toggleMainGroups',
  bottomToggle: 'toggleBottomGroup',
};

/** So much at the foot of the column belongs to the chat button. */
const CHAT_BUTTON = 230;

export class MainActButtonClass extends BaseClass {
  readonly onBaseView: boolean;
  private readonly host: Component & Strip;
  /** Buttons with a red dot, by their names. */
  private readonly waiting = new Set<string>();
  private secondTimer = 0;
  /** Of the buttons, by which the skin shrinks them. */
  private readonly size: number;

  constructor(host: Component & Strip, onBaseView = false) {
    super();
    this.host = host;
    this.size = host.leftFrame.scaleX;
    this.onBaseView = onBaseView;
  }

  init(): void {
    this.hideFromReview();
    this.refresh();
    this.fitScreen();
    this.host.on('resize', this.fitScreen, this);
    GameGlobal.messager.addListener(
      MessageConst.FRIENDS_APPLY_CHANGE,
      () => chatCtrl().requestFriendInfo(),
      this,
    );
    this.host.on('tap', this.onTap, this);
    this.secondTimer = clock.every(1000, this.onSecond, this);
  }

  destroy(): void {
    GameGlobal.messager.removeListenersOf(this);
    this.host.off('tap', this.onTap, this);
    this.host.off('resize', this.fitScreen, this);
    clock.cancel(this.secondTimer);
  }

  // ---- buttons

  /** The screen that has them calls it whenever something may have changed. */
  refresh(concerned: readonly ActId[] = ids): void {
    const changes = concerned.filter(id => this.refreshButton(id));
    this.foldGroups();
    // To be measured, they have the whole screen laid out.
    if (changes.length > 0) this.fitScreen();
  }

  /** Tells whether it has come or gone. */
  private refreshButton(id: ActId): boolean {
    const { shows, barrier, waits, dot = DOT, picture, time, after } = actButtons[id];
    const button = this.host.find(id) as Button & { timeLbl?: Label };
    const wasShown = button.visible;
    const isShown = !shows || Boolean(shows(this.onBaseView));
    setShown(button, isShown);
    if (isShown && waits?.()) this.waiting.add(id);
    else this.waiting.delete(id);
    UIUtil.setRedDot(button, this.waiting.has(id), ...dot);
    if (isShown) {
      if (barrier) UIUtil.setGray(button, barrier());
      const icon = picture?.();
      if (icon && assets.has(icon)) button.icon = icon;
      if (button.timeLbl && time) button.timeLbl.text = time();
    }
    after?.(isShown, button);
    return isShown !== wasShown;
  }

  /** In a battle nobody sees the buttons. */
  private onSecond(): void {
    if (this.host.isShown) this.refresh(countingIds);
    offerLastGift();
  }

  /** The rules of buttons bear the names that the skin gives them. */
  private onTap({ target }: NodeEvent): void {
    const toggle = TOGGLES[target.name];
    const button = (actButtons as Partial<Record<string, ActButton>>)[target.name];
    if (!toggle && !button) return;
    GameGlobal.sound.playEffect();
    if (toggle) this[toggle]();
    else if (isFree(button?.barrier?.())) button?.onTap();
  }

  // ---- folding; the player finds both screens as he has left one of them

  toggleMainGroups(): void {
    common().actGroupFoldB = !common().actGroupFoldB;
    this.restoreFoldState();
  }

  toggleBottomGroup(): void {
    common().actGroupFoldA = !common().actGroupFoldA;
    this.restoreFoldState();
  }

  restoreFoldState(): void {
    this.foldGroups();
    this.fitScreen();
  }

  private foldGroups(): void {
    const { actGroupFoldA, actGroupFoldB } = common();
    const { bottomFrame, upperGrp } = this.host;
    const { rowFrame, sideFrame } = upperGrp;
    this.fold(rowFrame.rowGrp, rowFrame.rowToggle, actGroupFoldB);
    this.fold(sideFrame.sideGrp, sideFrame.sideToggle, actGroupFoldB);
    this.fold(bottomFrame.bottomGrp, bottomFrame.bottomToggle, actGroupFoldA);
  }

  /** Folded away, its toggle bears the red dot for all buttons of the group. Without buttons there is none. */
  private fold(group: Group, toggle: Button & Skin<'ActRowToggle'>, isOpen: boolean): void {
    const hasButtons = group.children.some(({ visible }) => visible);
    setShown(group, isOpen);
    setShown(toggle, hasButtons);
    toggle.arrow.scaleX = isOpen ? -1 : 1;
    const hidesDot = !isOpen && group.children.some(({ name }) => this.waiting.has(name));
    UIUtil.setRedDot(toggle, hidesDot, ...TOGGLE_DOT);
  }

  // ---- places

  private hideFromReview(): void {
    const { platform, settings } = GameGlobal;
    const { bottomFrame, leftFrame, upperGrp } = this.host;
    if (settings.restricted && settings.simpleMode) upperGrp.visible = false;
    if (!platform.isRestrictedLevel) return;
    for (const part of [bottomFrame, leftFrame, upperGrp]) part.visible = false;
  }

  /** Should more activities run at once than there is room for, their column gets smaller. */
  private fitScreen(): void {
    const { height, leftFrame } = this.host;
    const room = height - (leftFrame.top ?? 0) - CHAT_BUTTON;
    leftFrame.scaleX = leftFrame.scaleY = Math.min(this.size, room / leftFrame.height);
  }
}
