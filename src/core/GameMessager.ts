/** The event bus: services, controllers and models tell news here, and whoever is on the stage listens (`listen`). */
import { ListenerTable } from './base/ListenerTable.ts';
import { SingletonClass } from './base/SingletonClass.ts';
import { type EventName, MessageConst } from './const/MessageConst.ts';
import type { ViewId } from './const/ViewConst.ts';
import { changed } from './fresh.ts';
import type { OpenArguments } from './GameViewer.ts';

/**
 * Event to what it tells. Each feature adds its own in `src/game/events/`:
 * `declare module '#core/GameMessager' { interface Events { SHOP_BUY_LIST_CHANG: [shopId: number] } }`
 * An event that nobody has declared tells only that it has happened.
 */
export interface Events {
  /** The server list has come, or one of its servers has changed. */
  GET_SERVER_LIST: [];
  /** The player has chosen a server, by its number. */
  SELECT_SERVER: [server: number];
  /** The notices of the login have come. */
  GET_NOTICE_DATA: [];
  /** What has become of a new role; a code of the server tells why there is none. */
  CREATE_ROLE_RESULT: [isCreated: boolean, code?: number];

  /** A window has been opened, or was there already: what a guided walk waits for. */
  JUMP_GUIDE: [window: ViewId, other?: ViewId];
  /** A window has come, or has taken new arguments. */
  GAME_UI_OPEN: [window: ViewId];
  /** A window is about to leave. */
  GAME_UI_CLOSE: [window: ViewId];

  /** The player has gained something worth a line on the screen. */
  SHOW_GET_TIPS: [item: number, count: number];
  /** The same, after a word of its own. */
  SHOW_PROP_GET_TIPS: [prefix: string, item: number, count: number];
  /** Rewards to show in their window. */
  SHOW_GET_REWARDS: OpenArguments<'GET_REWARDS'>;
  /** A red packet falls from the sky. */
  MC_RECIEVE_HONGBAO_SHOW: [];
  /** What a caught red packet has held. */
  GET_PACKET_GOLD: [item: number | undefined, amount: number];
  /** A command for battles from the developer console. */
  TEST_BATTLE: [command: string, value: string];
}

/** What the event tells. */
export type News<Event extends EventName> = Event extends keyof Events ? Events[Event] : [];

/** Of one out of several events: what each of them takes. */
export type NewsOfEach<Event extends EventName> = (
  Event extends EventName
    ? (news: News<Event>) => void
    : never
) extends (news: infer All) => void
  ? All extends unknown[]
    ? All
    : never
  : never;

/** The events that can tell these values: `EventTelling<[role: number]>`. */
export type EventTelling<Values extends unknown[]> = {
  [Event in EventName]: Values extends News<Event> ? Event : never;
}[EventName];
/** Those that need tell nothing but that they have happened. */
export type PlainEvent = EventTelling<[]>;

/** What a battle tells with every blow. It concerns its own screen alone. */
const OF_BATTLES: ReadonlySet<EventName> = new Set([
  MessageConst.SHOW_DAMAGE_TEXT,
  MessageConst.BATTLE_HERO_DATA,
  MessageConst.BATTLE_HERO_USE_SKILL,
  MessageConst.BATTLE_ADD_HERO_BUFF,
  MessageConst.BATTLE_REMOVE_HERO_BUFF,
  MessageConst.BATTLE_SHAKE_SCREEN,
  MessageConst.BUFF_COUNT_DOWN,
  MessageConst.BUFF_UPDATE,
  MessageConst.BATTLE_SHOW_GOD_SKILL_TIPS,
  MessageConst.BATTLE_PLAY_GOD_SKILL,
  MessageConst.BATTLE_GOD_INIT_BUFF_END,
  MessageConst.RESET_HERO_LAYER,
]);

export class GameMessager extends SingletonClass {
  private readonly listeners = new ListenerTable('GameMessager');

  init(): void {
    this.listeners.clear();
  }

  /** For services and controllers. What is on the stage takes `listen`, which also ends it. */
  addListener<Event extends EventName>(
    event: Event,
    handler: (...news: News<Event>) => void,
    receiver: unknown,
  ): void {
    this.listeners.add(event, handler, receiver);
  }

  removeListener<Event extends EventName>(
    event: Event,
    handler: (...news: News<Event>) => void,
    receiver: unknown,
  ): void {
    this.listeners.remove(event, handler, receiver);
  }

  /** For whoever may go away while the event is being told: those behind it hear it all the same. */
  leaveEvent<Event extends EventName>(
    event: Event,
    handler: (...news: News<Event>) => void,
    receiver: unknown,
  ): void {
    this.listeners.leave(event, handler, receiver);
  }

  /** The same for all its events; windows need not call it. */
  removeListenersOf(receiver: unknown): void {
    this.listeners.leaveAllOf(receiver);
  }

  /** Whether anybody would hear it: what would be lost can take another way. */
  hears(event: EventName): boolean {
    return this.listeners.has(event);
  }

  /** Drops the listeners of all events but these. */
  clear(kept: readonly EventName[] = []): void {
    this.listeners.clear(kept);
  }

  /** Calls the listeners at once, in the order they were added. One that fails ends the dispatch. */
  dispatch<Event extends EventName>(event: Event, ...news: NewsOfEach<Event>): void {
    if (!OF_BATTLES.has(event)) changed();
    this.listeners.dispatch(event, ...(news as unknown[]));
  }
}
