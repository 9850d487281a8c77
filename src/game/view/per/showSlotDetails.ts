/** Opens the window that tells all about what fills a hero's place. There, nothing of it can be changed. */
import { GameGlobal } from '#core/GameGlobal';
import { type ProfileSlot, SLOT_TYPE } from './ProfileSlot.ts';

/**
 * Picks a window by the kind of slot and hands it the slot's data through the viewer. Equipment,
 * artifact, mount and the charms open nothing while their place is empty, whereas skills are
 * opened without such a check.
 */
const ARTIFACT = 1;
const MOUNT = 2;

export function showSlotDetails(slot: ProfileSlot): void {
  const { viewer } = GameGlobal;
  const { heroData: hero } = slot;
  switch (slot.type) {
    case SLOT_TYPE.SKILL:
      // A talent hands over the `talentSkillInfo` that the hero already has; other skills pass
      // their id.
      if (slot.skillType === 2) viewer.open('SKILL_DETAIL_VIEW', hero.heroData.talentSkillInfo, hero, true);
      else viewer.open('SKILL_DETAIL_VIEW', slot.id, hero.heroData);
      break;
    case SLOT_TYPE.EQUIPMENT:
      if (slot.data) viewer.open('EQUIP_INFO_POP', slot.data.propInfo, null, true);
      break;
    case SLOT_TYPE.EXTRA:
      // The extras share one `type`, so the key that a slot carries tells them apart. Relics,
      // guards and gods need no check for data, because `slotsOf` lists them only when the hero
      // has one.
      if ('relics' in slot) viewer.show('RELICS_INFO_VIEW', slot.data);
      else if ('shouhus' in slot) viewer.show('HERO_BEAST_INFO_VIEW', slot.data, false);
      else if ('god' in slot) viewer.show('HERO_GODS_INFO_VIEW', slot.data, false, false);
      else if (slot.data) {
        const { propInfo } = slot.data;
        viewer.open('EQUIPEX_INFO', { propInfo }, hero, 'sq' in slot ? ARTIFACT : MOUNT, true);
      }
      break;
    case SLOT_TYPE.TALISMAN:
      if (slot.data) viewer.open('MAGIC_DETAIL', slot.data.item, 0, [], true, true);
      break;
    case SLOT_TYPE.FATE_STAR:
      if (slot.data) viewer.open('FATE_STAR_DETAIL', slot.data.item, 0, 0, true, true);
      break;
    case SLOT_TYPE.SOUL:
      if (slot.data) viewer.open('WEN_INFO', slot.data.item);
      break;
  }
}
