/** Lets the player choose what others see: the figure, the frame around its head, a title and a halo. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { common, heroCtrl, heroes, itemCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { TIP_RED } from '#core/tips/meanings';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_DARK } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { AttrPair } from '#data/tables/Tables';
import { onlyTold, warnUnless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { ownHead, showHead } from '../common/rows/people.ts';
import { HeadChangeItemRender, type HeadChoice } from './HeadChangeItemRender.ts';
import { LOOK_TYPE, type LookLine, lookLines } from './lookLines.ts';
import { PersonAttrAddItemRenderer } from './PersonAttrAddItemRenderer.ts';
import { PersonalHeroAniView } from './PersonalHeroAniView.ts';

/**
 * Shows one of three groups, depending on the tab: figures, frames, or a list shared by titles and
 * halos. Every path that picks a frame, title or halo ends in `chosen`, and `refreshActions`
 * derives the use and unlock buttons from it, so it has to run after each change of `chosen`. Taps
 * on frames arrive as `HEAD_SELECT`, decorations come from their list's own change event. When
 * `DECORATE_INFO` reports new looks, the visible group is rebuilt from fresh lines.
 */
const { SC_HERO_DECORATE_UPDATE } = ServerConst.MESSAGE_ID;

const TABS = [
  { name: '形象', type: LOOK_TYPE.FIGURE },
  { name: '头像框', type: LOOK_TYPE.FRAME },
] as const;
/** They come with a feature of their own. */
const MORE_TABS = [
  { name: '称号', type: LOOK_TYPE.TITLE },
  { name: '光环', type: LOOK_TYPE.HALO },
] as const;
/**
 * A union of the entries of both lists, so `tabType` can only be one of the four types named
 * there.
 */
type Tab = (typeof TABS | typeof MORE_TABS)[number];

const IN_USE = '这个头像框正在使用中';
const PLAIN_FRAME = '初始头像框';
const VALUE_COLOR = ON_DARK.value;

const GAP = 12;

export interface HeadChangeWin extends Skin<'HeadChangeSkin'> {}
export class HeadChangeWin extends BaseView {
  private readonly headItem: HeadCircleItem;
  /**
   * Null until the figure tab is first shown, then kept for later visits.
   */
  private figures: PersonalHeroAniView | null = null;
  /** The chosen frame, title or halo. */
  private chosen: LookLine | null = null;

  constructor() {
    super();
    this.skinName = 'HeadChangeSkin';
    this.headItem = new HeadCircleItem(this.frameGrp.head);
    this.frameGrp.frameList.itemRenderer = HeadChangeItemRender;
    this.decorationGrp.decorationList.itemRenderer = PersonAttrAddItemRenderer;
    this.unlockGrp.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onChange(this.tabBar, this.showTab, this);
    UIUtil.onChange(this.decorationGrp.decorationList, this.chooseDecoration, this);
    UIUtil.onTap(this.useBtn, this.use, this);
    // Compares with the frame the player wears at that moment, not with the `isuse` noted in the
    // line when the list was built.
    keepBarrier(this.useBtn, () => warnUnless(!this.isWornFrame, IN_USE));
    UIUtil.onTap(this.unlockGrp.unlockBtn, this.unlock, this);
    // Reads the cost when the barrier is checked, so it follows the current choice.
    keepBarrier(this.unlockGrp.unlockBtn, () => onlyTold(barrierToSpend(this.chosen?.need)));
    listen(this, {
      [MessageConst.HEAD_SELECT]: this.chooseFrame,
      [MessageConst.DECORATE_INFO]: this.onLookChanged,
    });
  }

  override onExit(): void {
    // Both were created by this window, which therefore has to dispose of them.
    this.headItem.destroy();
    this.figures?.dispose();
  }

  override onOpen(): void {
    const hasMore = common().isSystemOpen(SystemConst.FEATURE_ID.DECORATE);
    this.tabBar.items = hasMore ? [...TABS, ...MORE_TABS] : TABS;
    this.tabBar.selectedIndex = 0;
    // Called directly, so the first tab is drawn whether or not setting the index reports a
    // change.
    this.showTab();
  }

  private get tabType(): Tab['type'] {
    return (this.tabBar.selectedItem as Tab).type;
  }

  private showTab(): void {
    const { tabType } = this;
    this.figureGrp.visible = tabType === LOOK_TYPE.FIGURE;
    this.frameGrp.visible = tabType === LOOK_TYPE.FRAME;
    // Whatever is neither figure nor frame lands here. `onLookChanged` later reads these flags to
    // know what to rebuild.
    this.decorationGrp.visible = !this.figureGrp.visible && !this.frameGrp.visible;
    // A choice from the previous tab must not leave its buttons behind. The figure tab sets no
    // choice of its own, so there both stay hidden.
    this.chosen = null;
    if (tabType === LOOK_TYPE.FIGURE) this.showFigures();
    else if (tabType === LOOK_TYPE.FRAME) this.showFrames();
    else this.showDecorations();
    this.refreshActions();
  }

  /** What can be done with the choice. Figures have a button of their own. */
  private refreshActions(): void {
    const { chosen } = this;
    this.useBtn.visible = chosen?.isHave === 1 && chosen.isuse !== 1;
    // The cost only counts for a look the player lacks. One that is missing but has no cost offers
    // neither button.
    const need = chosen?.isHave === 0 ? chosen.need : undefined;
    this.unlockGrp.visible = need !== undefined;
    this.unlockGrp.costList.items = need ? [need] : [];
  }

  /** Also comes when the player has won something new. */
  private onLookChanged(): void {
    // Frames go back to the one in use, while titles and halos keep the player's choice. On the
    // figure tab nothing is rebuilt.
    if (this.frameGrp.visible) this.showFrames();
    else if (this.decorationGrp.visible) this.showDecorations(this.chosen);
    this.refreshActions();
  }

  // ---- figures

  private showFigures(): void {
    if (!this.figures) {
      this.figures = this.figureGrp.addChild(new PersonalHeroAniView());
      this.figures.init();
    }
  }

  // ---- frames

  /** The one in use is chosen, if there is any. */
  private showFrames(): void {
    const lines = lookLines(LOOK_TYPE.FRAME);
    const index = lines.findIndex(({ isuse }) => isuse === 1);
    const { frameList } = this.frameGrp;
    frameList.items = lines;
    // -1 when no frame is in use, which selects nothing and makes `chosen` null below.
    frameList.selectedIndex = index;
    frameList.scrollY = 0;
    this.chosen = lines[index] ?? null;
    this.refreshPreview();
  }

  private chooseFrame({ headId }: HeadChoice): void {
    const lines = this.frameGrp.frameList.items as readonly LookLine[];
    // The message carries no cost, so the full line is looked up in the list by its id.
    this.chosen = lines.find(({ id }) => id === headId) ?? null;
    this.refreshPreview();
    this.refreshActions();
  }

  private refreshPreview(): void {
    // With nothing chosen the preview falls back to the frame being worn.
    const frame = this.chosen?.id ?? heroes().lookPartId;
    // `frame` comes after the spread, so it replaces the player's own frame and leaves the rest of
    // the head as it is.
    showHead(this.headItem, { ...ownHead(), frame });
    this.frameGrp.frameLbl.text = heroes().getLookConfig(frame)?.name ?? PLAIN_FRAME;
    this.frameGrp.getLbl.text = this.chosen?.get ?? '';
  }

  // ---- titles and halos

  /** Those that the player has come first. The one that was chosen stays so; else it is the one in use, or the first. */
  private showDecorations(last: LookLine | null = null): void {
    // `isHave` is 1 or 0, so the difference puts owned looks ahead of the others.
    const lines = lookLines(this.tabType).sort((a, b) => b.isHave - a.isHave);
    const { decorationList } = this.decorationGrp;
    const inUse = lines.findIndex(({ isuse }) => isuse === 1);
    // With no earlier choice and none in use, `inUse` is -1 and becomes 0, the first line. An
    // earlier choice is found by id, since its place may have moved once something was won.
    const index = last ? lines.findIndex(({ id }) => id === last.id) : Math.max(0, inUse);
    decorationList.items = lines;
    decorationList.selectedIndex = index;
    // Only a newly shown tab scrolls to the choice; a refresh does not move the list under the
    // player's hand.
    if (!last) UIUtil.scrollDownTo(decorationList, index, GAP);
    // An empty list has no line at index 0, so the choice becomes null.
    this.chosen = lines[index] ?? null;
    this.showTotals(lines);
  }

  private chooseDecoration(): void {
    this.chosen = (this.decorationGrp.decorationList.selectedItem as LookLine | undefined) ?? null;
    this.refreshActions();
  }

  /** The second attribute of each is the first one again, for the other kind of attack. */
  private showTotals(lines: readonly LookLine[]): void {
    // Looks the player lacks add nothing. From a line with attributes A, B and C, A and C are
    // kept.
    const attrs: AttrPair[] = lines
      .filter(({ isHave }) => isHave)
      .flatMap(({ attr }) => attr.filter((_, i) => i !== 1));
    const { totalLbl1, totalLbl2, totalLbl3 } = this.decorationGrp;
    const columns = Util.attrColumns(attrs, '+', 3, undefined, VALUE_COLOR);
    // A column without entries gets an empty list, which clears what the label showed for the tab
    // before.
    for (const [i, label] of [totalLbl1, totalLbl2, totalLbl3].entries()) label.elements = columns[i] ?? [];
  }

  // ---- what the player does with the choice

  private get isWornFrame(): boolean {
    const { chosen } = this;
    return chosen?.deco_type === LOOK_TYPE.FRAME && chosen.id === heroes().lookPartId;
  }

  private use(): void {
    const { chosen } = this;
    if (!chosen) return;
    const { tips } = GameGlobal;
    const isFrame = chosen.deco_type === LOOK_TYPE.FRAME;
    ask(this, {
      send: () => heroCtrl().sendChooseLook(chosen.id),
      answer: SC_HERO_DECORATE_UPDATE,
      // For a frame the answer fits once the worn frame is the chosen one. Titles and halos take
      // the update as it comes.
      fits: () => !isFrame || this.isWornFrame,
      button: this.useBtn,
      done: () => isFrame && tips.say(getText('CHANGED'), TIP_RED),
    });
  }

  private unlock(): void {
    const need = this.chosen?.need;
    if (!need) return;
    // The cost is spread into the arguments, so its order has to match that of `useItem`.
    itemCtrl().useItem(...need);
  }
}
