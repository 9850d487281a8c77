import type { BaseCtrl } from './BaseCtrl.ts';
import type { BaseModel } from './BaseModel.ts';

/**
 * A subject of a controller or a model that serves many: its requests and replies, or its state. Callers find all of it on
 * the one controller or model, as if it stood there. `src/game/README.md` shows how to add one.
 *
 * A family is built on its host: `this` is the controller or the model from the first field on. All of its members are
 * public, since they are members of the host.
 */
export class Family {
  constructor(host: object) {
    // biome-ignore lint/correctness/noConstructorReturn: so that the fields of the family become fields of the host
    return host as this;
  }
}

/** The family's requests and replies. */
export class MessageFamily<Model extends BaseModel> extends Family {
  declare model: Model;
  declare keep: BaseCtrl<Model>['keep'];
}

type FamilyClass = new (host: never) => Family;

/** Gives the host what each family has: its methods once, its fields with their first values. */
export function joinFamilies(host: object, families: readonly FamilyClass[]): void {
  const prototype = Object.getPrototypeOf(host) as object;
  for (const family of families) {
    for (const [name, member] of Object.entries(Object.getOwnPropertyDescriptors(family.prototype))) {
      if (name === 'constructor') continue;
      const known = Object.getOwnPropertyDescriptor(prototype, name);
      if (!known) Object.defineProperty(prototype, name, member);
      else if (known.value !== member.value || known.get !== member.get)
        throw new Error(`${family.name}.${name} stands in another family, too`);
    }
    new family(host as never);
  }
}
