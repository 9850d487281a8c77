/** A feature's controller: it sends the feature's requests, takes the replies and owns the model. */
import { BaseClass } from './BaseClass.ts';
import { BaseModel } from './BaseModel.ts';

export class BaseCtrl<Model extends BaseModel = BaseModel> extends BaseClass {
  /** Set by `initModel`. */
  model!: Model;

  /** Controllers create their model here and register their reply handlers. */
  init(..._args: unknown[]): void {}

  /** Another controller takes its place, as after a restart: timers and open questions end here. */
  onReplaced(): void {}

  /** Takes a ready model, or makes one of the given class; further values go to the model's `init`. */
  protected initModel(model: Model | (new (ctrl: never) => Model), ...args: unknown[]): void {
    this.model = model instanceof BaseModel ? model : new model(this as never);
    this.model.init(...args);
  }
}
