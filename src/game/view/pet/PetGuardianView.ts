/** The guardian of the garden, who gives something for points: the player can ask for other errands, and buy points. */
import { BaseView } from '#core/base/BaseView';
import { maid, maidCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { POWER_PRICE } from '#rules/petRules';
import { breathe } from './motion.ts';
import { PetGuardianItemRenderer } from './PetGuardianItemRenderer.ts';
import { VALUE } from './petTexts.ts';

/**
 * Shows the guardian's points and the list of errands, and leaves buying points to a window of its
 * own. `wait` holds the state of the refresh button: 0 means idle. `askForOthers` sets it and
 * turns the button off, each `tick` lowers it through `countDown`, and reaching 0 turns the button
 * on again.
 */
const POWER = 1;
/** Seconds between two lists, one of which passes at once. */
const WAIT = 4;
const SECONDS = { textColor: ON_PAPER.enough, bold: true };

export interface PetGuardianView extends Skin<'PetGuardianSkin'> {}
export class PetGuardianView extends BaseView {
  private wait = 0;

  constructor() {
    super();
    this.skinName = 'PetGuardianSkin';
    this.exchangeList.itemRenderer = PetGuardianItemRenderer;
    UIUtil.onTap(this.refreshBtn, this.askForOthers, this);
    // The number of purchases left is read at the tap, so the window gets the present one.
    UIUtil.onTap(this.sceneGrp.buyBtn, () =>
      GameGlobal.viewer.open('MAID_BUYTIMES_VIEW', POWER_PRICE, 0, maid().guardianBuysLeft, POWER),
    );
    keepBarrier(this.sceneGrp.buyBtn, () => unless(maid().guardianBuysLeft > 0, getText('MAID_BUY_TIP1')));
    keepFresh(this, this.refresh);
  }

  override onEnter(): void {
    breathe(this.sceneGrp.glowImg);
  }

  override onOpen(): void {
    this.refresh();
  }

  override tick(): void {
    this.countDown();
  }

  private refresh(): void {
    this.sceneGrp.powerLbl.elements = [
      { text: `${getText('MAID_LINLI')} ` },
      { text: String(maid().guardianPoints), style: VALUE },
      { text: ' 点', style: { size: 24 } },
    ];
    this.exchangeList.items = maid().guardianList;
  }

  private askForOthers(): void {
    // No answer is awaited here: the button's return depends on the count alone.
    maidCtrl().sendGuardianRefresh();
    this.refreshBtn.enabled = false;
    this.wait = WAIT;
    // The first step is taken at once, so the label appears without waiting for a tick: 4 becomes
    // 3 and is shown, and the third tick after that reaches 0.
    this.countDown();
  }

  private countDown(): void {
    // Ticks go on while nothing is waited for; without this return the count would fall below 0.
    if (this.wait === 0) return;
    this.wait--;
    this.waitLbl.elements =
      this.wait > 0 ? [{ text: '请稍候 ' }, { text: `${this.wait}秒`, style: SECONDS }] : [];
    // Sits after the decrement, so it runs once per wait, in the step from 1 to 0 that also
    // empties the label.
    if (this.wait === 0) this.refreshBtn.enabled = true;
  }
}
