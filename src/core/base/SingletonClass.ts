/** The base of everything that exists once: the engine's start and the core services. */
import { BaseClass } from './BaseClass.ts';

export class SingletonClass extends BaseClass {
  /** Held by each derived class for itself. */
  protected static instance?: SingletonClass;

  /** The one instance of the class that is asked, created on first use. */
  static getInstance<T extends SingletonClass>(this: new () => T): T {
    // biome-ignore lint/complexity/noThisInStatic: the class that is asked, not this one
    const asked = this as (new () => T) & { instance?: SingletonClass };
    if (!Object.hasOwn(asked, 'instance')) asked.instance = new asked();
    return asked.instance as T;
  }
}
