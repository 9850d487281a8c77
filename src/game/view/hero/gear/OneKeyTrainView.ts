/** Raises one thing that a hero wears by as many steps as the player wants and can pay for. */

import { BaseView } from '#core/base/BaseView';
import { jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import type { DisplayNode } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { stepsInReach } from '#game/model/hero/stepsInReach';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { TypedCount } from '#game/view/common/parts/TypedCount';
import { affordableSteps } from '#rules/growth/affordableSteps';
import { MagicItemShowRender } from '../charms/MagicItemShowRender.ts';
import { type Operation, type Trained, type Training, trainingOf } from './trainings.ts';

/** Steps of the buttons further out. */
const LEAP = 10;

const AT_LEAST_ONE = '至少提升一次';
const AT_MOST = '已是能提升的最多次数';
const AT_THE_END = '已达当前上限';
const TOO_LITTLE = '材料不足，无法提升';

export interface OneKeyTrainView extends Skin<'OneKeyTrainSkin'> {}
/**
 * All numbers hang on two things: `training`, which gives prices, the present count and the
 * request, and `picker`, which holds the chosen steps. `most`, `least`, `costs` and `barrier` are
 * worked out anew at each read, so changed materials count at once and nothing has to be kept in
 * step.
 */
export class OneKeyTrainView extends BaseView {
  private training: Training | null = null;
  private readonly picker: TypedCount;

  constructor() {
    super();
    this.skinName = 'OneKeyTrainSkin';
    this.iconList.itemRenderer = MagicItemShowRender;
    this.costList.itemRenderer = CostItem3Renderer;
    const { countGrp } = this;
    this.picker = new TypedCount(countGrp, {
      most: () => this.most,
      // Below the least, it says that there is no less.
      least: -1,
      refuse: () => GameGlobal.tips.refuse(this.limitText),
      changed: (count, runs) => this.onCount(count, runs),
    });
    UIUtil.onTap(countGrp.lessBtn, this.leapBack, this);
    // May go past the end: `onCount` then says why and brings the count back to `most`.
    UIUtil.onTap(countGrp.moreBtn, () => this.picker.choose(this.picker.count + LEAP));
    UIUtil.onTap(countGrp.maxBtn, () => {
      // Only the case with nothing to pay for is answered here, with the reason.
      if (this.most === 0) GameGlobal.tips.refuse(this.limitText);
    });
    UIUtil.onTap(this.confirmBtn, this.confirm, this);
    keepBarrier(this.confirmBtn, () => this.barrier);
    keepFresh(this, this.stayInReach);
  }

  /** `target` tells which kind of thing it is, and so does the thing itself. */
  override onOpen(operation: Operation, _target?: number, trained?: Trained | null): void {
    if (!trained) return;
    const training = trainingOf(operation, trained);
    const { icon, quality } = training.item;
    // Kept before the picker is set, because `least` and the costs read it; without it both would
    // say that nothing can be raised.
    this.training = training;
    this.titleLbl.text = training.title;
    this.confirmBtn.label = training.action;
    this.iconList.items = [{ icon, quality }];
    this.picker.choose(this.least);
  }

  /** All that can be paid, in one go. */
  override findHandPart(): DisplayNode | null | undefined {
    // The empty results differ: undefined while no strength is sought, null when it is but no step
    // can be paid.
    if (!jumpCtrl().seeksStrength) return undefined;
    const { confirmBtn, countGrp, most, picker } = this;
    if (most === 0) return null;
    return picker.count < most ? countGrp.maxBtn : confirmBtn;
  }

  /** So many steps can be paid in a row. */
  private get most(): number {
    const { training } = this;
    // Counted from the present step, so the result is a number of further steps, not the step
    // reached.
    return training ? stepsInReach(training.costOf(), training.from()) : 0;
  }

  /** 0 once nothing more can be paid. */
  private get least(): number {
    return Math.min(1, this.most);
  }

  /** Money and materials may come and go meanwhile. */
  private stayInReach(): void {
    const { least, most, picker } = this;
    // Clamps into the range: with 7 steps left in reach, a count of 12 becomes 7 and a count of 0
    // becomes 1. With none in reach both ends are 0. An emptied field is left alone, so that
    // typing is not disturbed.
    const count = Math.min(Math.max(least, picker.count), most);
    if (count !== picker.count && this.countGrp.countInput.text !== '') picker.choose(count);
  }

  private get limitText(): string {
    const { most, training } = this;
    if (most > 0) return AT_MOST;
    // Reached only when no step can be paid. If the next step has a price, materials are short; if
    // it has none, the end has come.
    return training?.costOf()(training.from()) ? TOO_LITTLE : AT_THE_END;
  }

  /** What is typed may be anything, and an emptied field says 0; the buttons stop at the least. */
  private onCount(count: number, runs: boolean): void {
    const { countGrp, least, most, picker } = this;
    // Too much is checked first, whether typed or reached by a button. The least binds only while
    // `runs` is set; a typed 0 goes on to `showCosts` and is held up by the barrier.
    if (count > most) {
      GameGlobal.tips.refuse(this.limitText);
      picker.choose(most);
    } else if (runs && count < least) this.stopAtLeast();
    else if (countGrp.countInput.text === '') picker.choose(0);
    else this.showCosts();
  }

  private leapBack(): void {
    const left = this.picker.count - LEAP;
    // From 15 it goes to 5; from 10 it would reach 0, so it stops at the least and says so.
    if (left > 0) this.picker.choose(left);
    else this.stopAtLeast();
  }

  private stopAtLeast(): void {
    GameGlobal.tips.refuse(this.most > 0 ? AT_LEAST_ONE : this.limitText);
    this.picker.choose(this.least);
  }

  /** Of the next step, while nothing is chosen. */
  private get costs() {
    const { picker, training } = this;
    // A count of 0 is priced as 1, so the list of materials never goes blank just because nothing
    // is chosen.
    return training
      ? affordableSteps(training.costOf(), training.from(), Math.max(1, picker.count)).costs
      : [];
  }

  private showCosts(): void {
    const { costs, picker, training } = this;
    if (!training) return;
    // At a count of 0 the items stay but need 0. The line below then reads "12 → 12" for a thing
    // at 12, and "12 → 17" once 5 are chosen.
    this.costList.items = costs.map(([item, needed]) => [item, picker.count > 0 ? needed : 0]);
    const from = training.from();
    this.stepsLbl.text = `${from} → ${from + picker.count}`;
  }

  private get barrier(): Barrier | undefined {
    const { costs, limitText, most, picker } = this;
    // A count of 0 is taken as 1: when no step can be paid, the player hears what is lacking and
    // not that one step is the least.
    const isTooMuch = Math.max(1, picker.count) > most;
    return isTooMuch
      ? (barrierToSpend(...costs) ?? { text: limitText })
      : unless(picker.count > 0, AT_LEAST_ONE);
  }

  private confirm(): void {
    const { picker, training } = this;
    if (!training) return;
    // Read once before asking, so the request carries the count that stood there at the press.
    const { count } = picker;
    ask(this, {
      send: () => training.send(count),
      answer: training.answer,
      grows: training.from,
      button: this.confirmBtn,
      done: () => {
        UIUtil.celebrate(this.iconList, 1, false);
        // `least` is worked out after the growth, so it gives 0 when the last payable step was
        // taken.
        picker.choose(this.least);
      },
    });
  }
}
