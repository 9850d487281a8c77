/** Lists all places of a hero for its window, kind by kind. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { wornAt } from '#game/model/hero/worn/wornPlace';
import type { ProfileHero } from './ProfileHero.ts';
import { type CharmSlot, type ProfileSlot, SLOT_TYPE } from './ProfileSlot.ts';

/**
 * Builds six lists in a fixed order: skills, equipment, extras, talismans, fate stars and souls.
 * Each slot starts from `place`, which holds the hero and whether he is another's, and adds its
 * type, id and data. Equipment and charms keep their empty places with id 0, so the position in
 * the list tells the place; a missing relic, guard or god is left out.
 */
const { EQUIPMENT, EXTRA, FATE_STAR, SKILL, SOUL, TALISMAN } = SLOT_TYPE;

/**
 * Places count from 1: `range(4)` gives 1, 2, 3, 4, which serve as keys into the hero's slots.
 */
const range = (count: number) => Array.from({ length: count }, (_, i) => i + 1);

export function slotsOf(hero: ProfileHero): (readonly ProfileSlot[])[] {
  const { artifact, god, guardMonster, heroData, mount, relic } = hero;
  const place = { heroData: hero, is_other: hero.is_other ?? false };
  const charm = (type: CharmSlot['type'], data: CharmSlot['data']): CharmSlot => ({
    ...place,
    type,
    data,
    id: data?.item.itemId ?? 0,
  });

  const { skillId, skillId2, transformId: hs_id } = heroData;
  // A talent still at level 0 is not listed, so there are two or three skills.
  const hasTalent = heroData.hasTalent && heroData.talentLevel > 0;
  return [
    [
      { ...place, type: SKILL, id: skillId, skillType: 0, hs_id },
      { ...place, type: SKILL, id: skillId2, skillType: 1, hs_id },
      ...(hasTalent
        ? [{ ...place, type: SKILL, id: heroData.config?.talent ?? 0, skillType: 2 } as const]
        : []),
    ],
    range(4).map(slot => {
      const data = hero.equipSlots[slot];
      return { ...place, type: EQUIPMENT, id: data?.propInfo.itemId ?? 0, data };
    }),
    [
      { ...place, type: EXTRA, sq: 1, id: artifact?.propInfo.itemId ?? 0, data: artifact },
      { ...place, type: EXTRA, mount: 1, id: mount?.propInfo.itemId ?? 0, data: mount },
      ...(relic ? [{ ...place, type: EXTRA, relics: 1, id: relic.id, data: relic } as const] : []),
      ...(guardMonster
        ? [{ ...place, type: EXTRA, shouhus: 1, id: guardMonster.id, data: guardMonster } as const]
        : []),
      ...(god ? [{ ...place, type: EXTRA, god: 1, id: god.id, data: god } as const] : []),
    ],
    range(4).map(slot => charm(TALISMAN, hero.talismanSlots[slot])),
    range(6).map(slot => charm(FATE_STAR, hero.fateStarSlots[slot])),
    range(6).map(slot => {
      // A place whose break level is not reached stays in the list, but without a soul.
      const isUnlocked =
        heroData.breakLevel >= ConfigUtil.getField('XIANHUN_POS_UNLOCK_FIG', slot, 'breakLevel', 0);
      // All souls lie in one list, so the one worn here is found by the value that `wornAt` makes
      // from the hero's position and the slot.
      const position = wornAt(hero.lineupPosition, slot);
      return charm(
        SOUL,
        isUnlocked ? hero.souls.find(({ lineupPosition }) => lineupPosition === position) : undefined,
      );
    }),
  ];
}
