/**
 * Lets something grow by one step or by as many as the player can pay for: drives the shared piece `GrowthPanel` of a
 * skin. The window sends the request, with `ask`.
 */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import type { Button, Group, List, RichLabel, TextElement } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';
import { barrierToStep } from '#game/model/common/barrierToSpend';
import { affordableSteps, type StepCost, type Steps } from '#rules/growth/affordableSteps';
import { evenSteps, type Growing } from '#rules/growth/equipmentSteps';
import { ownedOf } from '../cells/amounts.ts';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';
import { CostItemRenderer } from '../cells/CostItemRenderer.ts';
import { showBarrier } from './showBarrier.ts';
import { type Step, type StepParts, showSteps } from './showSteps.ts';

export type GrowthPart = Group &
  StepParts & {
    readonly noteLbl: RichLabel;
    readonly costList: List;
    readonly buttonsGrp: Group & { readonly goBtn: Button; readonly manyBtn: Button };
  };

/** What a page asks of a way on which something grows. */
export interface Growth {
  /** What it is at any place on its way, and what else is worth knowing. */
  readonly told: { readonly at: (place: number) => Step; readonly note?: readonly TextElement[] };
  /** Where it stands, and what the step from any place takes; the way ends where none starts. */
  readonly price: {
    readonly from: number;
    readonly costOf: StepCost;
    /** What those hear who can not pay for the next step; the first thing that is lacking, if left out. */
    readonly shortage?: () => Barrier | undefined;
  };
  /** Why no step starts at that place for now, whatever the player has. */
  readonly barrier?: (place: number) => Barrier | undefined;
  /** What one tap for many steps raises together, as far as the money goes. Without it, that is ten steps of this. */
  readonly reach?: readonly Growing[];
  /** One tap for many steps takes all that are ahead, up to ten, or none. */
  readonly isWhole?: boolean;
}

/** In one go. */
const MANY = 10;
/** So many are taken one by one: the other button may ask first how many it shall be. */
const FEW = 3;

/** Points of their panel that the steps leave free, below them and above a note. */
const ROUND_STEPS = 6;
/** Below the panel stand price and buttons, and where nothing is left to grow one line, which takes so much. */
const ABOVE_END = 70;

function stepsTogether(growing: readonly Growing[]): Steps {
  const { costs, reached } = evenSteps(growing, ownedOf);
  return { count: growing.reduce((sum, { from }, i) => sum + (reached[i] ?? from) - from, 0), costs };
}

/** Empty where it is that of a single step. */
function textOf({ costs, count }: Steps): string {
  const told = costs.map(([item, needed]) => `${ConfigUtil.getItem(item)?.name}×${Util.formatUnits(needed)}`);
  return count > 1 ? `一键提升${count}次，共需${told.join('、')}` : '';
}

/** Calls it so many times: for requests that know a single step only. */
export function times(steps: number, send: () => void): void {
  for (let i = 0; i < steps; i++) send();
}

export class GrowthPanel {
  private readonly part: GrowthPart;
  /** Says how many steps it takes, in the place of `{1}`. */
  private readonly manyText: string;
  /** Holds the steps and the note. */
  private readonly panel: Group | null;
  /** Where the skin lets it end. */
  private readonly abovePrice: number | null;
  private growth: Growth | null = null;

  /** `grow` is called with what the player can pay for, and with the button that waits for the answer. */
  constructor(part: GrowthPart, grow: (steps: number, button: Button) => void) {
    this.part = part;
    const { goBtn, manyBtn } = part.buttonsGrp;
    this.manyText = manyBtn.label;
    this.panel = part.stepsGrp.parent?.parent ?? null;
    this.abovePrice = this.panel?.bottom ?? null;
    for (const [button, most] of [
      [goBtn, 1],
      [manyBtn, MANY],
    ] as const) {
      // None here is one elsewhere, for those who raise several things together.
      UIUtil.onTap(button, () => grow(Math.max(1, this.stepsUpTo(most).count), button));
    }
  }

  /** Windows that say in other ways that something can be done want no red dot. */
  show(growth: Growth, hasRedDot = true): void {
    this.growth = growth;
    const { barrier, part } = this;
    const { buttonsGrp, costList } = part;
    const { goBtn, manyBtn } = buttonsGrp;
    const { isWhole = false, price, reach, told } = growth;
    const costs = price.costOf(price.from);
    const next = costs ? told.at(price.from + 1) : null;

    const ahead = this.stepsUpTo(MANY, () => Number.POSITIVE_INFINITY);
    const own = this.stepsUpTo(MANY);
    const most = isWhole || own.count < 2 ? ahead : own;
    const many = reach ? stepsTogether(reach) : isWhole ? ahead : own;
    const hasMany = this.manyText !== '' && ahead.count > 1;
    const tellsPrice = hasMany && (reach !== undefined || this.manyText.includes('{1}'));
    this.showNote(barrier?.text ?? (tellsPrice ? textOf(many) : ''), next !== null);
    const room = part.stepsGrp.parent;
    showSteps(part, told.at(price.from), next, room ? () => room.height : undefined);
    // One alone has room for its name.
    const cell = costs?.length === 1 ? CostItemRenderer : CostItem3Renderer;
    if (costList.itemRenderer !== cell) costList.itemRenderer = cell;
    costList.items = costs ?? [];
    for (const shown of [buttonsGrp, costList]) shown.visible = next !== null;

    setShown(manyBtn, hasMany);
    manyBtn.label = TextUtil.format(this.manyText, most.count);
    const canGrow = own.count > 0 && !barrier;
    const canGrowMany = reach ? many.count > 0 : canGrow && (!isWhole || own.count === ahead.count);
    showBarrier(goBtn, () => this.barrierToGrow());
    showBarrier(manyBtn, () =>
      canGrowMany ? undefined : this.barrierToGrow(isWhole ? many.costs : undefined),
    );
    // Whoever follows the dots needs one tap for all that the money can buy.
    const leadsToMany = hasMany && (reach !== undefined || (canGrowMany && own.count > FEW));
    UIUtil.setRedDot(goBtn, hasRedDot && canGrow && !leadsToMany);
    UIUtil.setRedDot(manyBtn, hasRedDot && canGrowMany && leadsToMany);
  }

  /** The steps use the room that it leaves. */
  private showNote(text: string, hasNext: boolean): void {
    const { noteLbl, stepsGrp } = this.part;
    const note = this.growth?.told.note ?? [];
    noteLbl.elements = [...note, { text: note.length > 0 && text ? `\n${text}` : text }];
    const { abovePrice, panel } = this;
    const room = stepsGrp.parent;
    if (!room || !panel) return;
    panel.bottom = hasNext ? abovePrice : ABOVE_END;
    room.bottom = ROUND_STEPS + (note.length > 0 || text ? (noteLbl.bottom ?? 0) + noteLbl.height : 0);
  }

  /** What bars the next step, where there is one. */
  private get barrier(): Barrier | undefined {
    const { barrier, price } = this.growth ?? {};
    return price?.costOf(price.from) && barrier?.(price.from);
  }

  /** As far as the money goes, and no further than to what bars the way. */
  private stepsUpTo(most: number, owned = ownedOf): Steps {
    if (!this.growth) return { count: 0, costs: [] };
    const { barrier, price } = this.growth;
    const isFree = (place: number) => place === price.from || this.barrier || !barrier?.(place);
    const costOf: StepCost = place => (isFree(place) ? price.costOf(place) : undefined);
    return affordableSteps(costOf, price.from, most, owned);
  }

  private barrierToGrow(costs?: Steps['costs']): Barrier | undefined {
    const { costOf, from, shortage } = this.growth?.price ?? {};
    return this.barrier ?? shortage?.() ?? barrierToStep(costs ?? costOf?.(from ?? 0));
  }
}
