/** Turns lists of the server's records into the game's own. */
import type { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RecordOf } from '#data/messages/Messages';
import type { god, guardMonster } from '#data/messages/Records';
import { GodsData } from './companions/GodsData.ts';
import { GuardMonsterData } from './companions/GuardMonsterData.ts';

/**
 * Gives one new object for each entry, in the same order, and an empty list for an empty one.
 * `Data` and `Entry` are not tied by the types, so the caller must pair a class with records that
 * its parseRecord can read.
 */
export function fillAll<Data extends BaseClass, Entry>(
  dataClass: new () => Data,
  entries: readonly Entry[],
): Data[] {
  return entries.map(entry => {
    const data = new dataClass();
    data.parseRecord(entry);
    return data;
  });
}

export function godOf(entry: RecordOf<typeof god>): GodsData {
  const data = new GodsData(entry.id);
  const rows = Object.values(ConfigUtil.getTable('INCARNATION_FIG') ?? {});
  // Searched by the `god` column, not by the table's key; the first match counts, and without one
  // the config stays undefined, which sortGods takes as quality 0.
  data.config = rows.find(row => row.god === entry.id);
  data.applyServerRecord(entry);
  return data;
}

export function guardMonsterOf(entry: RecordOf<typeof guardMonster>): GuardMonsterData {
  const data = new GuardMonsterData();
  data.initFromConfig(entry.id, ConfigUtil.getRow('GUARD_MONSTER_FIG', entry.id));
  data.applyServerRecord(entry);
  return data;
}
