/** Lets the player pick one of the heroes that a feature offers, and hands the choice back. */
import { byKeys } from '#game/model/package/byKeys';
import { type PickHandler, PickView } from '#game/view/common/bases/PickView';
import { HeroListItemAttrRenderer } from './HeroListItemAttrRenderer.ts';
import { HeroListItemRenderer } from './HeroListItemRenderer.ts';
import type { PickEntry } from './HeroPickCell.ts';

type Handler = PickHandler<PickEntry, [more: readonly unknown[]]>;

interface PickOptions {
  /** Handed back with the choice. */
  pos: unknown;
  /** Shows what the heroes would give to the garrison. */
  showAttr?: boolean;
}

const ORDERS = [
  { name: '按怒气', first: ({ energy = 0 }: PickEntry) => -energy },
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
export class HeroSelectScroller extends PickView<PickEntry> {
  constructor() {
    super('HeroSelectSkin', HeroListItemRenderer, ORDERS);
  }

  /** The handler gets the entry and what else was given here; with options, that is their `pos`. */
  override onOpen(
    entries: readonly PickEntry[] = [],
    handler: Handler | null = null,
    receiver?: unknown,
    ...more: [options?: PickOptions] | unknown[]
  ): void {
    const [options] = more;
    const { pos, showAttr = false }: PickOptions = isOptions(options) ? options : { pos: undefined };
    this.state = showAttr ? 'attributes' : 'plain';
    this.pickList.items = [];
    this.pickList.itemRenderer = showAttr ? HeroListItemAttrRenderer : HeroListItemRenderer;
    this.offer(entries, handler, receiver, isOptions(options) ? [pos] : more);
  }
}

const isOptions = (value: unknown): value is PickOptions => typeof value === 'object' && value !== null;
