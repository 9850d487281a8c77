/** The three world maps: what they are called, and what is told of them at their gates. */

import type { TextKey } from '#core/const/LanguageConst';
import { getText } from '#core/getText';
import { GameConst } from '#data/const/GameConst';

const { MO_JIE, SHEN_JIE, YAO_JIE } = GameConst.REALM;

interface Realm {
  readonly mapId: number;
  readonly name: TextKey;
  /** Row of `DIALOG`. */
  readonly words: number;
}

export const realms: readonly Realm[] = [
  { mapId: SHEN_JIE, name: 'ARENA_UNIVERSE_TYPE1', words: 4011 },
  { mapId: YAO_JIE, name: 'ARENA_UNIVERSE_TYPE2', words: 4012 },
  { mapId: MO_JIE, name: 'ARENA_UNIVERSE_TYPE3', words: 4013 },
];

export const realmOf = (mapId: number): Realm | undefined => realms.find(realm => realm.mapId === mapId);

/** Empty for any other map. */
export function realmName(mapId: number): string {
  const realm = realmOf(mapId);
  return realm ? getText(realm.name) : '';
}

/** Its four pieces, from the upper left, and the small one. */
export const mapPicture = (mapId: number, piece: number | 'small'): string => `map_${mapId}_${piece}_png`;
