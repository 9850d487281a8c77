/**
 * What fills the places of a text. One place is `{1}`; where there are several, each has a name, so that whoever fills them
 * cannot swap two.
 */
import type { texts as activity } from './activity.ts';
import type { texts as arena } from './arena.ts';
import type { texts as battle } from './battle.ts';
import type { texts as chat } from './chat.ts';
import type { texts as dungeon } from './dungeon.ts';
import type { texts as hero } from './hero.ts';
import type { texts as house } from './house.ts';
import type { texts as login } from './login.ts';
import type { texts as bag } from './package.ts';
import type { texts as pet } from './pet.ts';
import type { texts as recharge } from './recharge.ts';
import type { texts as shared } from './shared.ts';
import type { texts as shop } from './shop.ts';
import type { texts as soul } from './soul.ts';
import type { texts as system } from './system.ts';
import type { texts as union } from './union.ts';

type Texts = typeof activity &
  typeof arena &
  typeof battle &
  typeof chat &
  typeof dungeon &
  typeof hero &
  typeof house &
  typeof login &
  typeof bag &
  typeof pet &
  typeof recharge &
  typeof shared &
  typeof shop &
  typeof soul &
  typeof system &
  typeof union;

type NamesIn<Text> = Text extends `${string}{${infer Name}}${infer Rest}` ? Name | NamesIn<Rest> : never;
type Named<Key> = Key extends keyof Texts ? Exclude<NamesIn<Texts[Key]>, '1'> : never;

/** Those of the text under the key, as `getText` takes them. */
export type PlacesOf<Key> = Key extends unknown
  ? [Named<Key>] extends [never]
    ? readonly unknown[]
    : readonly [places: Readonly<Record<Named<Key>, string | number>>]
  : never;
