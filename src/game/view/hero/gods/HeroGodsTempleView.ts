/** The temple: all gods, to call them, to let them grow, and to let some of them begin anew. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { heroCtrl, heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { TextElement } from '#engine';
import { unless } from '#game/model/common/Barrier';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { byKeys } from '#game/model/package/byKeys';
import { askAbout } from '#game/view/hero/askAbout';
import { sumCosts } from '#rules/growth/growthCosts';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { type GodCard, HeroGodsTempleRender, isResettable } from './HeroGodsTempleRender.ts';

/**
 * Keeps the ticks for a reset in pickedIds and isPicking, and refresh builds the whole list from
 * these two. The reset button starts the picking, the cards report each tick through
 * HERO_GODS_REBIRCH_CHANGE, and confirming asks about price and returns before anything is sent.
 * Every way out goes through exitResetMode, which also runs on opening and when the gods are
 * updated.
 */
const NOBODY = '请先选择要重置的神灵';
const WARNING = { textColor: ON_PAPER.short };

/**
 * The minus puts high quality in front: 5 becomes -5 and sorts before 3 with -3. A god without a
 * config row counts as 0.
 */
const greatestFirst = byKeys<GodsData>(({ config }) => -(config?.quality ?? 0));

/**
 * One god that meets isResettable is enough to lift the barrier.
 */
const barrierToReset = () => unless(heroes().gods.some(isResettable), '没有可以重置的神灵');

export interface HeroGodsTempleView extends Skin<'GodsTempleSkin'> {}
export class HeroGodsTempleView extends BaseView {
  /** Those that are ticked, while the player ticks. */
  private readonly pickedIds = new Set<number>();
  private isPicking = false;

  constructor() {
    super();
    this.skinName = 'GodsTempleSkin';
    this.godList.itemRenderer = HeroGodsTempleRender;
    UIUtil.onTap(this.resetBtn, this.enterResetMode, this);
    UIUtil.onTap(this.pickGrp.cancelBtn, this.exitResetMode, this);
    UIUtil.onTap(this.pickGrp.confirmBtn, this.confirmReset, this);
    keepFresh(this, this.refresh);
    listen(this, {
      [MessageConst.HERO_GODS_UPDATE]: this.exitResetMode,
      [MessageConst.HERO_GODS_REBIRCH_CHANGE]: (god, isPicked) => {
        if (isPicked) this.pickedIds.add(god);
        else this.pickedIds.delete(god);
        // A tap on the list fills its cells anew.
        this.refresh();
      },
    });
  }

  override onOpen(): void {
    this.exitResetMode();
  }

  private refresh(): void {
    this.resetBtn.visible = !this.isPicking;
    showBarrier(this.resetBtn, barrierToReset);
    this.pickGrp.visible = this.isPicking;
    showBarrier(this.pickGrp.confirmBtn, () => unless(this.pickedIds.size > 0, NOBODY));
    // filter makes a new array, so the sort below, which works in place, leaves the order of
    // heroes().gods alone.
    const absent = heroes().gods.filter(({ owned }) => !owned);
    // Absent gods follow the entries. While picking, only a resettable god's card gets the tick
    // box; the others keep their button.
    this.godList.items = [...heroes().getGodEntries(), ...absent.sort(greatestFirst)].map(
      (god): GodCard => ({
        god,
        isPicking: this.isPicking && isResettable(god),
        isPicked: this.pickedIds.has(god.id),
      }),
    );
  }

  // ---- letting them begin anew

  private enterResetMode(): void {
    this.isPicking = true;
    this.refresh();
  }

  /** Nobody stays ticked out of sight. */
  private exitResetMode(): void {
    this.isPicking = false;
    this.pickedIds.clear();
    this.refresh();
  }

  private confirmReset(): void {
    // A copy, because exitResetMode empties pickedIds while the callbacks below still need the
    // ids.
    const ids = [...this.pickedIds];
    const picked = heroes().gods.filter(({ id }) => ids.includes(id));
    // These gods bring the warning into the question, and each also gets its slot set to 0 after
    // the batch is sent. With none of them the question keeps its first sentence alone.
    const losing = heroes().getGodsByIds(ids) ?? [];
    const names = losing.map(({ config }) => config?.name).join('、');
    const question: TextElement[] = [
      { text: '重置后神灵回到初始状态，返还以下材料。' },
      ...(names ? [{ text: `\n守护席位将会减少，${names}会离开所守护的英雄。`, style: WARNING }] : []),
    ];
    const returns = sumCosts(picked.flatMap(god => god.investedItems()));
    // One price for the whole batch, however many gods are ticked; it is not multiplied by their
    // number.
    const price = [[JADE, ConfigUtil.getParam(PARAMETER.GOD_RESET_PRICE, 0)] as const];
    askAbout({ text: question, things: returns, price }, () => {
      ask(this, {
        send: () => {
          heroCtrl().sendGodTempleBatch(ids);
          for (const { id } of losing) heroCtrl().sendGodTempleSet(id, 0);
        },
        answer: ServerConst.MESSAGE_ID.SC_GODS_INFO,
        button: this.pickGrp.confirmBtn,
      });
      // Picking ends as soon as the request is handed over, without waiting for the answer.
      this.exitResetMode();
    });
  }
}
