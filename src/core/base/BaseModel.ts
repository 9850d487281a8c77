/** A feature's data: its controller fills it, windows read it. */
import { BaseClass } from './BaseClass.ts';

export class BaseModel<Ctrl = unknown> extends BaseClass {
  readonly ctrl: Ctrl;

  constructor(ctrl: Ctrl) {
    super();
    this.ctrl = ctrl;
  }

  init(..._args: unknown[]): void {}
}
