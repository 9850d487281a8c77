/** What the pages of the beasts' window say of each way to grow. */
import { type Barrier, unless } from '#game/model/common/Barrier';
import { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import type { Growth } from '#game/view/common/parts/GrowthPanel';
import { qualityTexts } from './beastTexts.ts';

/**
 * Builds the Growth records for one equipment slot or one fate star of a beast: its name and
 * attributes at a given level, its price from the present level on, and what bars it. Both
 * builders read the present level from the beast and share barrierToGrow, so a beast that is not
 * owned is refused with the same words in both. Only the star adds a note about its next quality.
 */
const { SlotKind } = GuardMonsterData;
const ASLEEP = '请先唤醒这只神兽';

export const barrierToGrow = ({ owned }: GuardMonsterData): Barrier | undefined => unless(owned, ASLEEP);

/** What the four mansions must have reached. */
export const needTexts = ({ count, quality }: { count: number; quality: number }) => [
  { text: '需四座命宫都达到' },
  { text: `${count}级（` },
  ...qualityTexts(quality),
  { text: '）' },
];

export function equipGrowth(beast: GuardMonsterData, slot: number): Growth {
  const from = beast.equipLevels[slot] ?? 0;
  const name = beast.config?.equipNames[slot] ?? '';
  const step = (level: number) => ({
    name: `${name} ${level}级`,
    attrs: beast.equipShownAttrs(level, slot),
  });
  // At the slot's maximum, costOf answers undefined for whatever level it is asked; below it, the
  // beast's own cost function is handed over.
  const isMaxed = from >= beast.maxSlotLevel(slot, SlotKind.EQUIP);
  return {
    told: { at: step },
    price: { from, costOf: isMaxed ? () => undefined : beast.equipCost(slot) },
    barrier: () => barrierToGrow(beast),
    isWhole: true,
  };
}

export function starGrowth(beast: GuardMonsterData, slot: number): Growth {
  const from = beast.fateLevels[slot] ?? 0;
  const name = beast.config?.fateNames[slot] ?? '';
  const step = (level: number) => ({
    name: `${name} ${beast.fateEntry(level, slot)?.shown ?? level}级`,
    attrs: beast.fateAttrs(level, slot),
  });
  const next = beast.nextFateQuality(slot);
  const isMaxed = from >= beast.maxSlotLevel(slot, SlotKind.FATE);
  // With a next quality 3 levels away, the note reads 再升3级，成为 and then the styled quality; without
  // one, or with a count of 0, it stays empty.
  const note = next?.count ? [{ text: `再升${next.count}级，成为` }, ...qualityTexts(next.quality)] : [];
  return {
    told: { at: step, note },
    price: { from, costOf: isMaxed ? () => undefined : beast.fateCost(slot) },
    barrier: () => barrierToGrow(beast),
  };
}
