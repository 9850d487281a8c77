/** The places of one kind that a hero of a profile has. */
import { ItemRenderer } from '#engine';
import { PersonalItemRenderer } from './PersonalItemRenderer.ts';
import { type ProfileSlot, SLOT_TYPE } from './ProfileSlot.ts';

/**
 * Shows one group of slots as a title over a row of cells, with the title taken from the slots'
 * type.
 */
const TITLES: Record<ProfileSlot['type'], string> = {
  [SLOT_TYPE.SKILL]: '技能',
  [SLOT_TYPE.EQUIPMENT]: '装备',
  [SLOT_TYPE.EXTRA]: '神兵与伙伴',
  [SLOT_TYPE.TALISMAN]: '法宝',
  [SLOT_TYPE.FATE_STAR]: '命星',
  [SLOT_TYPE.SOUL]: '仙魂',
};

export interface PersonalHeroInfoItemRenderer extends Skin<'PersonalHeroInfoItemSkin'> {}
export class PersonalHeroInfoItemRenderer extends ItemRenderer<readonly ProfileSlot[]> {
  constructor() {
    super();
    this.skinName = 'PersonalHeroInfoItemSkin';
    this.itemList.itemRenderer = PersonalItemRenderer;
  }

  protected override onData(): void {
    // The first slot names the whole group, so a list must hold a single type. An empty list gives
    // an empty title and no cells.
    const [first] = this.data;
    this.titleLbl.text = first ? TITLES[first.type] : '';
    this.itemList.items = this.data;
  }
}
