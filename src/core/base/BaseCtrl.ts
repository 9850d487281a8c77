/** A feature's controller: it sends the feature's requests, takes the replies and owns the model. */
import type { Replies } from '#data/messages/Messages';
import { GameGlobal } from '../GameGlobal.ts';
import type { PlainEvent } from '../GameMessager.ts';
import { tell } from '../news.ts';
import { BaseClass } from './BaseClass.ts';
import { BaseModel } from './BaseModel.ts';

export class BaseCtrl<Model extends BaseModel = BaseModel> extends BaseClass {
  /** Set by `initModel`. */
  model!: Model;

  /** Controllers create their model here and register their reply handlers. */
  init(..._args: unknown[]): void {}

  /** Another controller takes its place, as after a restart. What `session` waits for has ended by then. */
  onReplaced(): void {}

  /**
   * For messages that are only stored and told of; whatever does more is a method of its own:
   *
   *     onBoatLog = this.keep(ID.SC_BOAT_LOG, this.model.setBoatLog, M.BOAT_LOG_CHANGE);
   *
   * The names of these handlers and their events are known outside this code: they stay, also where nobody here calls or
   * hears them. Windows need neither, since they keep themselves fresh (`keepFresh`).
   *
   * An event that tells a value stands as a function: `() => tell(M.ACT_SHOW_HIDE, MONTH_CARD)`.
   *
   * `store` is a method of the model, or a function. The families' hosts have their models when a field is made; other
   * controllers have theirs from `initModel` on, and their fields take functions.
   */
  keep<Id extends keyof Replies>(
    id: Id,
    store: (this: Model, reply: Replies[Id]) => void,
    ...events: (PlainEvent | (() => void))[]
  ): (reply: Replies[Id]) => void {
    const take = (reply: Replies[Id]) => {
      store.call(this.model, reply);
      for (const event of events) {
        if (typeof event === 'function') event();
        else tell(event);
      }
    };
    GameGlobal.socket.addListener(id, take, this);
    return take;
  }

  /** Takes a ready model, or makes one of the given class; further values go to the model's `init`. */
  protected initModel(model: Model | (new (ctrl: never) => Model), ...args: unknown[]): void {
    this.model = model instanceof BaseModel ? model : new model(this as never);
    this.model.init(...args);
  }
}
