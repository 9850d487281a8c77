/** What the player has gained, and why: it finds its way to the window that shows it. */
import { BaseClass } from '#core/base/BaseClass';
import { GameGlobal } from '#core/GameGlobal';
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { EXTRA, type Gain, routeOf } from './gainRoutes.ts';

type Gained = Replies[typeof ServerConst.MESSAGE_ID.SC_BAG_SHOW_GETTED_ITEMS];
export type GainedItem = Gained['groups'][number]['items'][number];

const gainOf = ({ itemId, count, isExtra }: GainedItem): Gain => [itemId, count, isExtra ? EXTRA : 0];

export class ShowGettedItemsData extends BaseClass {
  reason = 0;
  /** In their order. */
  groups: Gained['groups'] = [];

  override parseRecord({ reason, groups }: Gained): void {
    this.reason = reason;
    this.groups = groups.sort((a, b) => a.order - b.order);
    this.route();
  }

  route(): void {
    GameGlobal.tips.leaveGains(this.groups.flatMap(({ items }) => items.map(({ itemId }) => itemId)));
    routeOf(this.reason)(this);
  }

  /** Of the first group, as it came. */
  get items(): readonly GainedItem[] {
    return this.groups[0]?.items ?? [];
  }

  get first(): Gain[] {
    return this.items.map(gainOf);
  }

  get byGroup(): Gain[][] {
    return this.groups.map(({ items }) => items.map(gainOf));
  }

  /** Of all groups, each thing once, apart from what came on top. */
  get merged(): Gain[] {
    const sums = new Map<string, Gain>();
    for (const [item, count, kind] of this.byGroup.flat()) {
      const key = `${item}_${kind}`;
      sums.set(key, [item, count + (sums.get(key)?.[1] ?? 0), kind]);
    }
    return [...sums.values()];
  }
}
