/** All that a hero wears gains levels or refinement together: the least grown piece first, as far as the money goes. */

import { heroCtrl } from '#core/features';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import type { Button, Component, Group, List } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { capText } from '#game/model/hero/worn/capText';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import { ownedOf } from '#game/view/common/cells/amounts';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { type StepParts, showSteps } from '#game/view/common/parts/showSteps';
import { type EvenSteps, evenSteps, type Growing } from '#rules/growth/equipmentSteps';
import { sumCosts } from '#rules/growth/growthCosts';
import { growthAttrs } from './pieceTexts.ts';

/**
 * Compares the attributes of the worn pieces now with those after the next tap, and sends that tap
 * to the server. show() takes the pieces and keeps them; the getter `growing` derives their state
 * of growth from them on each read, preview() turns it into levels and costs, and attrsAt() sums
 * the attributes for such levels. The price list and the button's barrier both rest on preview(),
 * so they agree. A tap runs grow(), which asks the server and then has the host celebrate the
 * pieces that rose.
 */
type BatchPart = Group &
  StepParts & {
    readonly costList: List;
    readonly buttonsGrp: Group & { readonly goBtn: Button; readonly manyBtn: Button };
  };

/** The window around the page. */
interface BatchHost extends Component {
  /** Celebrates what has grown. */
  shineOn(pieces: readonly HeroEquipData[]): void;
}

const { LEVEL, REFINE } = HeroConst.EQUIP_STEPS;
/**
 * The keys are also the type of `growth`, so another way to grow starts with an entry here.
 */
const SEND = {
  level: (ids: number[]) => heroCtrl().sendEquipStrengthen(ids, LEVEL.SEVERAL),
  refine: (ids: number[]) => heroCtrl().sendEquipRefine(ids, REFINE.SEVERAL),
};

/**
 * No cost for the present level means that the piece is at its end; neither the cap nor the money
 * counts here.
 */
const hasNext = ({ costOf, from }: Growing): boolean => costOf(from) !== undefined;

/** What the tap will bring; and where nothing can be done yet, what the next step would bring. */
function preview(growing: readonly Growing[]): EvenSteps {
  const steps = evenSteps(growing, ownedOf);
  if (steps.costs.length > 0) return steps;
  const open = growing.filter(hasNext);
  const free = open.filter(({ cap, from }) => from < cap);
  // The minimum of nothing is Infinity, which does no harm: without free pieces the next line
  // takes `open` instead.
  const least = Math.min(...free.map(({ from }) => from));
  // Above the heroes' level, all of them wait for their next step.
  const next = free.length > 0 ? free.filter(({ from }) => from === least).slice(0, 1) : open;
  const costs: readonly ItemCount[] = sumCosts(next.flatMap(({ costOf, from }) => costOf(from) ?? []));
  // Keeps the order of `growing`, since attrsAt() matches levels to pieces by index. With levels
  // 5, 3, 3, all below their caps, only the first piece at 3 is next, which gives 5, 4, 3. With
  // all at a cap of 10 and a further step for each, every one shows 11. `includes` compares the
  // objects themselves, so both lists must come from one read of the getter.
  return { reached: growing.map(one => one.from + (next.includes(one) ? 1 : 0)), costs };
}

export class BatchPage {
  readonly parts: readonly Group[];
  private readonly host: BatchHost;
  private readonly part: BatchPart;
  private readonly growth: keyof typeof SEND;
  private pieces: readonly HeroEquipData[] = [];

  constructor(host: BatchHost, part: BatchPart, growth: keyof typeof SEND) {
    this.parts = [part];
    this.host = host;
    this.part = part;
    this.growth = growth;
    part.costList.itemRenderer = CostItem3Renderer;
    setShown(part.buttonsGrp.manyBtn, false);
    UIUtil.onTap(part.buttonsGrp.goBtn, this.grow, this);
  }

  private get growing(): Growing[] {
    return this.pieces.map(piece => piece.growing(this.growth));
  }

  show(pieces: readonly HeroEquipData[]): void {
    this.pieces = pieces;
    const { growing, part } = this;
    const { costs, reached } = preview(growing);
    // One piece with a further step keeps the page open. Without any, the second column gets null,
    // and price and button are hidden.
    const isOpen = growing.some(hasNext);
    const now = { name: '当前', attrs: this.attrsAt(growing.map(({ from }) => from)) };
    showSteps(part, now, isOpen ? { name: '提升后', attrs: this.attrsAt(reached) } : null);
    part.costList.items = costs;
    for (const one of [part.costList, part.buttonsGrp]) one.visible = isOpen;
    showBarrier(part.buttonsGrp.goBtn, () => this.barrier);
  }

  /**
   * The cap comes first: what is lacking is only looked up when at least one piece is below its
   * cap.
   */
  private get barrier(): Barrier | undefined {
    const { growing } = this;
    const canRise = growing.some(({ cap, from }) => from < cap);
    return unless(canRise, capText(this.growth)) ?? barrierToSpend(...preview(growing).costs);
  }

  /** Of all pieces together. */
  private attrsAt(levels: readonly number[]): AttrPair[] {
    const sums = new Map<number, number>();
    // Pieces that share an attribute add up: 20 and 30 of the same one become 50. A piece without
    // a level in the list counts as level 0.
    for (const [i, { propInfo }] of this.pieces.entries()) {
      for (const [attr, value] of growthAttrs(propInfo, this.growth, levels[i] ?? 0))
        sums.set(attr, (sums.get(attr) ?? 0) + value);
    }
    // Sorted by attribute number, so that the columns for now and for afterwards list theirs in
    // the same order, whichever piece brought an attribute in first.
    return [...sums].sort(([a], [b]) => a - b);
  }

  private grow(): void {
    const { growing, growth, pieces } = this;
    // Must be noted before the request, because `done` asks the same piece objects again and
    // compares by index. `pieces` is held locally too, so a show() with other pieces in the
    // meantime can't mix up the two lists.
    const before = growing.map(({ from }) => from);
    ask(this.host, {
      send: () => SEND[growth](pieces.map(({ propInfo }) => propInfo.uid)),
      answer: ServerConst.MESSAGE_ID.SC_HERO_EQUIP_UPDATE,
      // A single sum stands for all pieces: levels 3, 3 and 5 make 11, and one step on any of them
      // makes 12.
      grows: () => pieces.reduce((sum, piece) => sum + piece.growing(growth).from, 0),
      button: this.part.buttonsGrp.goBtn,
      done: () =>
        this.host.shineOn(pieces.filter((piece, i) => piece.growing(growth).from > (before[i] ?? 0))),
    });
  }
}
