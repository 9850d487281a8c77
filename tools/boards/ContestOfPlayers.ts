/** Players who take part in the events that have a board: the places that they get, and what those who pay have of it. */
import { NEWEST_SERVER } from '../../server/account/servers.ts';
import { runOf } from '../../server/activity/ActivityRuns.ts';
import { boards } from '../../server/world/Board.ts';
import type { World } from '../../server/world/World.ts';
import { BOARD_EVENTS, type BoardEvent, dayOf, productsOf, takePart } from '../economy/boardEvents.ts';
import { Customer } from '../economy/Customer.ts';

/** Yuan of the dearest that paying ones buy. */
const DEAREST = 30;

export class ContestOfPlayers {
  private readonly world: World;
  private readonly free: Customer;
  /** They come on the first day of an event only. */
  private readonly guest: Customer;
  /** Each pays in one event, and takes part in all. */
  private readonly paying: ReadonlyMap<BoardEvent, Customer>;
  private readonly lines: string[] = [];

  constructor(world: World) {
    this.world = world;
    this.free = this.begin('free');
    this.guest = this.begin('guest');
    this.paying = new Map(BOARD_EVENTS.map(event => [event, this.begin(`paying${event.activity}`)]));
  }

  /** The visit of a day. */
  play(): void {
    const begins = (event: BoardEvent) => dayOf(this.free.role, event.activity) === 1;
    this.visit(this.free, BOARD_EVENTS);
    if (BOARD_EVENTS.some(begins)) this.visit(this.guest, BOARD_EVENTS.filter(begins));
    for (const [event, player] of this.paying) this.visit(player, BOARD_EVENTS, event);
  }

  /** At the end of a day, which may be the last one of an event. */
  note(day: number): void {
    for (const [event, paying] of this.paying) {
      const end = runOf(paying.role, event.activity)?.[1];
      if (!end || end - this.world.clock.now > 600_000) continue;
      for (const name of event.boards) this.lines.push(`day ${day}, ${name}: ${this.placesOn(name, paying)}`);
    }
  }

  report(): void {
    for (const line of this.lines) console.log(line);
    for (const [{ boards: names }, player] of this.paying) {
      const { parts, share } = player.returnBeside(this.free);
      const what = `${player.paid} yuan for ${names.join(' and ')}`;
      console.log(`${what} brought ${share.toFixed(2)} times their worth (${parts.join(', ')})`);
    }
  }

  private begin(account: string): Customer {
    const about = { account, server: NEWEST_SERVER, name: account, sex: 1, camp: 1, faction: 1 };
    const player = new Customer(this.world, this.world.createRole({ veteran: false, ...about }));
    player.leave();
    return player;
  }

  private visit(player: Customer, events: readonly BoardEvent[], paidFor?: BoardEvent): void {
    player.enter();
    if (paidFor && dayOf(player.role, paidFor.activity) === 1)
      for (const product of productsOf(paidFor, DEAREST)) player.buy(product);
    for (const event of events) takePart(player, event);
    player.leave();
  }

  private placesOn(name: string, paying: Customer): string {
    const board = boards.get(name);
    if (!board) return '';
    const entries = board.entries(this.world, NEWEST_SERVER);
    const places = Object.entries({ free: this.free, paying, guest: this.guest }).map(
      ([kind, { role }]) => `${kind} ${board.rankOf(role) || 'nowhere'} (${board.scoreOf(role)})`,
    );
    const [first, tenth] = [0, 9].map(place => entries[place]?.score ?? 0);
    return `${entries.length} there, first ${first}, tenth ${tenth}; ${places.join(', ')}`;
  }
}
