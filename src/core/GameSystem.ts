/** The controller registry: features reach each other's controllers and models here, by system id. */

import type { SystemId } from '#data/const/SystemConst';
import type { BaseCtrl } from './base/BaseCtrl.ts';
import { SingletonClass } from './base/SingletonClass.ts';

/**
 * System id to the class of its controller. Each controller adds itself where it is declared:
 * `declare module '#core/GameSystem' { interface Controllers { [SystemConst.SYSTEM_ID.SHOP]: ShopCtrl } }`
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the controllers
export interface Controllers {}

export type CtrlOf<Id extends SystemId> = Id extends keyof Controllers ? Controllers[Id] : BaseCtrl;
export type ModelOf<Id extends SystemId> = CtrlOf<Id>['model'];

export class GameSystem extends SingletonClass {
  private ctrls: Partial<Record<SystemId, BaseCtrl>> = {};
  private ctrlClasses: Partial<Record<SystemId, new () => BaseCtrl>> = {};

  init(): void {
    this.ctrls = {};
    this.ctrlClasses = {};
  }

  /** `createNow` replaces the controller that stands under the id; without it that one stays. */
  register(id: SystemId, ctrlClass: new () => BaseCtrl, createNow = false, ...args: unknown[]): void {
    this.ctrlClasses[id] = ctrlClass;
    if (createNow) this.initSystem(id, ...args);
  }

  /** The controller made before stays. */
  unregister(id: SystemId): void {
    delete this.ctrlClasses[id];
  }

  /** Makes a new controller. It is found under its id only when its `init` has ended. */
  initSystem<Id extends SystemId>(id: Id, ...args: unknown[]): CtrlOf<Id> | undefined {
    const ctrlClass = this.ctrlClasses[id];
    if (!ctrlClass) return undefined;
    this.ctrls[id]?.onReplaced();
    const ctrl = new ctrlClass();
    ctrl.init(...args);
    this.ctrls[id] = ctrl;
    return ctrl as CtrlOf<Id>;
  }

  /** The controller of a registered id, made on demand. Nothing stands under an id that was never registered. */
  getCtrl<Id extends SystemId>(id: Id, ...args: unknown[]): CtrlOf<Id> {
    return (this.ctrls[id] ?? this.initSystem(id, ...args)) as CtrlOf<Id>;
  }

  getModel<Id extends SystemId>(id: Id): ModelOf<Id> {
    return this.getCtrl(id)?.model;
  }
}
