/** The formations that the player knows, and the one in use. */
import { BaseClass } from '#core/base/BaseClass';
import { fillAll } from '../hero/fromServer.ts';
import type { Reply } from '../Reply.ts';
import { FormationItemData } from './FormationItemData.ts';

export class FormationData extends BaseClass {
  activeId = 0;
  items: FormationItemData[] = [];

  override parseRecord({ activeId, items }: Reply<'SC_FORMATION_DATA'>): void {
    this.activeId = activeId;
    this.items = fillAll(FormationItemData, items).sort((a, b) => a.id - b.id);
  }

  /** Known ones keep their object. */
  mergeItems({ items }: Reply<'SC_FORMATION_UPDATE'>): void {
    for (const record of items) {
      const known = this.items.find(({ id }) => id === record.id);
      if (known) known.parseRecord(record);
      else this.items.push(...fillAll(FormationItemData, [record]));
    }
  }
}
