/** Lets the player pick one of the heroes that a feature offers, and hands the choice back. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { clock } from '#engine';
import { byKeys } from '#game/model/package/byKeys';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { HeroListItemAttrRenderer } from './HeroListItemAttrRenderer.ts';
import { HeroListItemRenderer } from './HeroListItemRenderer.ts';
import { type HeroPickCell, isGarrisonGuide, type PickEntry } from './HeroPickCell.ts';

/**
 * Fills a list with the entries it is given, lets a tab choose their order, and reports one choice
 * to the caller. `onOpen` stores the handler, its receiver and the extra arguments; `pick` uses
 * them and then closes the window. The tabs are built from `ORDERS`, so the index of the chosen
 * tab is also that of its comparison.
 */
type PickHandler = (entry: PickEntry, more: readonly unknown[]) => void;

interface PickOptions {
  /** Handed back with the choice. */
  pos: unknown;
  /** Shows what the heroes would give to the garrison. */
  showAttr?: boolean;
}

/** Milliseconds until the list stands still. */
const SETTLED = 300;

/**
 * Keys are negated so that larger values come first: an energy of 500 gives -500, which is less
 * than -300. In the second order the first key is 0 for every entry, so quality decides.
 */
const ORDERS = [
  { name: '按灵力', first: ({ energy = 0 }: PickEntry) => -energy },
  { name: '按品质', first: () => 0 },
].map(({ name, first }) => ({
  name,
  compare: byKeys<PickEntry>(
    first,
    ({ data }) => -data.quality,
    ({ data }) => -data.level,
    ({ data }) => -data.breakLevel,
    ({ data }) => -data.configId,
  ),
}));

export interface HeroSelectScroller extends Skin<'HeroSelectSkin'> {}
export class HeroSelectScroller extends BaseView {
  private handler: PickHandler | null = null;
  private receiver: unknown;
  private more: readonly unknown[] = [];
  private guideTimer = 0;

  constructor() {
    super();
    this.skinName = 'HeroSelectSkin';
    this.tabBar.itemRenderer = TabBarItemRender;
    UIUtil.onChange(this.tabBar, this.sort, this);
    UIUtil.onTap(this.closeBtn, this.close, this);
  }

  /** The handler gets the entry and what else was given here; with options, that is their `pos`. */
  override onOpen(
    entries: readonly PickEntry[] = [],
    handler: PickHandler | null = null,
    receiver?: unknown,
    ...more: [options?: PickOptions] | unknown[]
  ): void {
    const [options] = more;
    const { pos, showAttr = false }: PickOptions = isOptions(options) ? options : { pos: undefined };
    this.handler = handler;
    this.receiver = receiver;
    // The handler gets an array either way: a bare 3 and options with a `pos` of 3 both arrive as
    // [3].
    this.more = isOptions(options) ? [pos] : more;
    this.state = showAttr ? 'attributes' : 'plain';
    this.tabBar.items = ORDERS;
    this.tabBar.selectedIndex = 0;
    // Emptied before the renderer changes, so that entries of an earlier opening are not left in
    // the list for the other kind of cell.
    this.heroList.items = [];
    this.heroList.itemRenderer = showAttr ? HeroListItemAttrRenderer : HeroListItemRenderer;
    this.heroList.items = entries;
    this.heroList.scrollY = 0;
    this.emptyGrp.visible = entries.length === 0;
    if (isGarrisonGuide()) this.guideTimer = clock.after(SETTLED, this.showGuide, this);
  }

  override onExit(): void {
    // Otherwise a window closed within the 300 milliseconds would still run `showGuide`.
    clock.cancel(this.guideTimer);
  }

  private showGuide(): void {
    (this.heroList.cellAt(0) as HeroPickCell | undefined)?.showGuide();
  }

  private sort(): void {
    const order = ORDERS[this.tabBar.selectedIndex];
    // `sort` reorders in place, so it works on a copy and leaves the array that is in the list as
    // it was.
    this.heroList.items = [...(this.heroList.items as PickEntry[])].sort(order?.compare);
  }

  pick(entry: PickEntry | undefined): void {
    if (!entry) return;
    // The handler runs before the window closes, with `receiver` as its `this`.
    this.handler?.call(this.receiver, entry, this.more);
    this.close();
  }
}

/**
 * An object as first extra argument is taken for options, and only its `pos` reaches the handler.
 * Numbers and strings are passed on as they are.
 */
const isOptions = (value: unknown): value is PickOptions => typeof value === 'object' && value !== null;
