/** Who gave the player what, and what lies there unused: read from all that the server has told of the bag. */
import { CommonConst } from '#data/const/CommonConst';
import { JADE } from '#data/const/items';
import { MONEY } from '#data/const/money';
import type { Replies } from '#data/messages/Messages';
import { jadeFor } from '../../data/tables/shop/Worth.ts';
import { isPiece, itemOfHeap } from '../../server/shop/BagChange.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { ID, type Player } from './Player.ts';

const MONEY_OF = new Map<number, number>(
  Object.entries(MONEY).map(([item, property]) => [property, Number(item)]),
);
const REASONS = new Map<number, string>(
  Object.entries(CommonConst.ITEM_SOURCE).map(([name, reason]) => [reason, name.replace('SOURCE_', '')]),
);
/** What was given so often should have found a use. */
const OFTEN = 10;

interface Account {
  owned: number;
  got: number;
  spent: number;
  /** How often something came. */
  times: number;
  by: Map<string, number>;
}

export class GainBook {
  private readonly accounts = new Map<number, Account>();

  /** Of one visit, all of it. */
  read(replies: readonly { id: number; record: unknown }[]): void {
    for (const { id, record } of replies) {
      if (id === ID.SC_PLAYER_ATTR) {
        const { changes, reason } = record as Replies[typeof ID.SC_PLAYER_ATTR];
        for (const { id: property, value } of changes) {
          const item = MONEY_OF.get(property);
          if (item) this.note(item, Number(value), reason);
        }
      } else if (id === ID.SC_BAG_DATA_UPDATE) {
        const { changed, reason, removed } = record as Replies[typeof ID.SC_BAG_DATA_UPDATE];
        for (const { count, itemId } of changed) if (!isPiece(itemId)) this.note(itemId, count, reason);
        for (const uid of removed)
          if (this.accounts.has(itemOfHeap(uid))) this.note(itemOfHeap(uid), 0, reason);
      }
    }
  }

  gotOf(item: number): number {
    return this.accounts.get(item)?.got ?? 0;
  }

  /** Where an item comes from, the most first. */
  sourcesOf(item: number): string {
    const { by, got = 0 } = this.accounts.get(item) ?? {};
    const sources = [...(by ?? [])].sort(([, a], [, b]) => b - a);
    return `${nameOf(item)} ${got}: ${sources.map(([reason, count]) => `${reason} ${count}`).join(', ')}`;
  }

  /** Things that came often and of which most is left. */
  unspent(): string[] {
    return [...this.accounts]
      .filter(([, { got, spent, times }]) => times >= OFTEN && spent < got / 2)
      .sort(([, a], [, b]) => a.spent / a.got - b.spent / b.got)
      .map(([item, { owned, times }]) => `${owned} left, given ${times} times: ${this.sourcesOf(item)}`);
  }

  private note(item: number, owned: number, reason: number): void {
    const account = this.accounts.get(item) ?? { owned: 0, got: 0, spent: 0, times: 0, by: new Map() };
    this.accounts.set(item, account);
    const more = owned - account.owned;
    account.owned = owned;
    if (more < 0) account.spent -= more;
    if (more <= 0) return;
    account.got += more;
    account.times++;
    const name = REASONS.get(reason) ?? String(reason);
    account.by.set(name, (account.by.get(name) ?? 0) + more);
  }
}

const nameOf = (item: number): string => readRow('ITEM', item)?.name ?? String(item);

/** Of the products, the one by which patience is measured. */
const PACK = 98;

/** What the tool tells at the end. */
export function tellGains(player: Player, days: number): void {
  console.log(player.gains.sourcesOf(JADE));
  const aDay = player.gains.gotOf(JADE) / days;
  const [, bought] = jadeFor(PACK);
  console.log(
    `${Math.round(aDay)} jade a day: ${PACK} yuan are ${(bought / aDay).toFixed(1)} days of patience`,
  );
  for (const line of player.gains.unspent()) console.log(`unspent ${line}`);
}
