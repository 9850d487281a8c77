/**
 * Lets something grow by one step or by as many as the player can pay for: drives the shared piece `GrowthPanel` of a
 * skin. The window sends the request, with `ask`.
 */
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import type { Button, Group, List, RichLabel, TextElement } from '#engine';
import { affordableSteps, type StepCost, type Steps } from '#game/model/rules/growth/affordableSteps';
import { evenSteps, type Growing } from '#game/model/rules/growth/equipmentSteps';
import { ownedOf } from '../cells/amounts.ts';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';
import { CostItemRenderer } from '../cells/CostItemRenderer.ts';
import { showBarrier } from './showBarrier.ts';
import { type Step, type StepParts, showSteps } from './showSteps.ts';

type GrowthPart = Group &
  StepParts & {
    readonly noteLbl: RichLabel;
    readonly costList: List;
    readonly buttonsGrp: Group & { readonly goBtn: Button; readonly manyBtn: Button };
  };

export interface Growth {
  readonly now: Step;
  /** Nothing at the end of the way. */
  readonly next: Step | null;
  /** Where it stands, and what the step from any place on the way takes. */
  readonly from: number;
  readonly costOf: StepCost;
  /** What else is worth knowing, or what stands in the way. */
  readonly note?: readonly TextElement[];
  /** Why there is no next step for now, whatever the player has; it stands in the place of a missing note. */
  readonly barrier?: string | undefined;
  /** Said to those who can not pay, beside where to find what is lacking. */
  readonly shortage?: string | undefined;
  /** One tap for many steps finds some elsewhere, too, when there are none here. */
  readonly hasOthers?: boolean;
  /** What one tap for many steps raises together, as far as the money goes: the place of a missing note tells its price. */
  readonly together?: readonly Growing[];
}

/** In one go. */
const MANY = 10;

/** Points between the note and the steps, and what one line of it takes, which is kept free for it. */
const ABOVE_NOTE = 6;
const LINE = 28;
/** Where they end when nothing is left to grow: only one line stands below. */
const ABOVE_END = 70;

/** For red dots, also on tabs whose page does not show. */
export const canStep = ({ costOf, from }: Pick<Growth, 'costOf' | 'from'>): boolean =>
  affordableSteps(costOf, from, 1, ownedOf).count > 0;

/** Empty where it is that of a single step. */
function priceOf(steps: number, costs: readonly ItemCount[]): string {
  const told = costs.map(([item, count]) => `${ConfigUtil.getItem(item)?.name}×${Util.formatUnits(count)}`);
  return steps > 1 ? `一键提升${steps}次，共需${told.join('、')}` : '';
}

function priceTogether(growing: readonly Growing[]): string {
  const { costs, reached } = evenSteps(growing, ownedOf);
  return priceOf(
    growing.reduce((sum, { from }, i) => sum + (reached[i] ?? from) - from, 0),
    costs,
  );
}

/** Calls it so many times: for requests that know a single step only. */
export function times(steps: number, send: () => void): void {
  for (let i = 0; i < steps; i++) send();
}

export class GrowthPanel {
  private readonly part: GrowthPart;
  /** Says how many steps it takes, in the place of `{1}`. */
  private readonly manyText: string;
  private growth: Growth | null = null;

  /** `grow` is called with what the player can pay for, and with the button that waits for the answer. */
  constructor(part: GrowthPart, grow: (steps: number, button: Button) => void) {
    this.part = part;
    const { goBtn, manyBtn } = part.buttonsGrp;
    this.manyText = manyBtn.label;
    for (const [button, most] of [
      [goBtn, 1],
      [manyBtn, MANY],
    ] as const) {
      UIUtil.onTap(button, () => {
        const steps = this.affordable(most);
        if (button === manyBtn && this.growth?.hasOthers) grow(Math.max(1, steps), button);
        else if (this.growth?.barrier) GameGlobal.tips.tipAlt(this.growth.barrier);
        else if (steps > 0) grow(steps, button);
        else this.showShortage();
      });
    }
  }

  /** Windows that say in other ways that something can be done want no red dot. */
  show(growth: Growth, hasRedDot = true): void {
    this.growth = growth;
    const { buttonsGrp, costList, noteLbl, stepsGrp } = this.part;
    const { barrier, costOf, from, hasOthers = false, next, now, note, together } = growth;
    const price = together ? priceTogether(together) : this.priceOfMany();
    noteLbl.elements = note ? [...note, { text: price && `\n${price}` }] : [{ text: barrier ?? price }];
    const room = stepsGrp.parent;
    const isAtEnd = !next && !note && !barrier;
    if (room)
      room.bottom = isAtEnd ? ABOVE_END : (noteLbl.bottom ?? 0) + ABOVE_NOTE + Math.max(LINE, noteLbl.height);
    showSteps(this.part, now, next, room ? () => room.height : undefined);
    const costs = (next && costOf(from)) ?? [];
    // One alone has room for its name.
    const cell = costs.length === 1 ? CostItemRenderer : CostItem3Renderer;
    if (costList.itemRenderer !== cell) costList.itemRenderer = cell;
    costList.items = costs;
    for (const part of [buttonsGrp, costList]) part.visible = next !== null;

    const ahead = affordableSteps(costOf, from, MANY).count;
    const steps = this.affordable(MANY);
    setShown(buttonsGrp.manyBtn, this.manyText && ahead > 1);
    buttonsGrp.manyBtn.label = TextUtil.format(this.manyText, steps > 1 ? steps : ahead);
    const { goBtn, manyBtn } = buttonsGrp;
    const canGrow = steps > 0 && !barrier;
    const told = barrier ? { text: barrier } : undefined;
    showBarrier(goBtn, told);
    showBarrier(manyBtn, hasOthers ? undefined : told);
    // Whoever follows the dots needs one tap for all that the money can buy.
    const leadsToMany = together !== undefined && manyBtn.visible;
    UIUtil.setRedDot(goBtn, hasRedDot && canGrow && !leadsToMany);
    UIUtil.setRedDot(manyBtn, hasRedDot && (canGrow || hasOthers) && leadsToMany);
  }

  private affordable(most: number): number {
    return this.stepsUpTo(most).count;
  }

  private stepsUpTo(most: number): Steps {
    const { growth } = this;
    return growth?.next
      ? affordableSteps(growth.costOf, growth.from, most, ownedOf)
      : { count: 0, costs: [] };
  }

  /** Where the second button tells how many steps it takes. */
  private priceOfMany(): string {
    const { count, costs } = this.stepsUpTo(MANY);
    return this.manyText.includes('{1}') ? priceOf(count, costs) : '';
  }

  /** Leads to where the first thing that is lacking can be found. */
  private showShortage(): void {
    const { growth } = this;
    const cost = growth?.costOf(growth.from);
    if (growth?.shortage) GameGlobal.tips.tipAlt(growth.shortage);
    if (cost) items().hasAllCosts(cost, true);
  }
}
