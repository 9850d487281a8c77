/**
 * Rows about companions that players of other servers may have: divine beasts, spirit animals, pets and runes. No player has
 * them here, so these tables are still empty; profiles read them all the same.
 */
import type { AttrPair, GrowthRow, ItemCount, Row } from '../Tables.ts';

/** Keyed by beast and step: ten to each star. */
interface DivineBeastRow extends Row {
  /** Books, and the step that each must have reached. */
  needs?: readonly ItemCount[];
}

interface SpiritAnimalRow extends Row {
  quality: number;
  attrs: readonly AttrPair[];
  /** What its stars begin with, two of them. */
  starAttrs: readonly AttrPair[];
}

/** Keyed by quality and level. Its attributes stand in the order of the animal's own. */
interface SpiritLevelRow extends GrowthRow {
  /** So many of the item that strengthens it can be used by then. */
  boostCap: number;
}

/** Keyed by rune and level. */
interface RuneRow extends Row {
  cost?: readonly ItemCount[];
  attr2: number;
  attr3: number;
  attr4: number;
  attr5: number;
  attr6: number;
  attr7: number;
}

interface PetRow extends Row {
  name: string;
  quality: number;
  rank?: number;
}

declare module '../Tables.ts' {
  interface Tables {
    MYTHICAL_MONSTER_FIG: DivineBeastRow;
    SPIRIT_FIG: SpiritAnimalRow;
    SPIRIT_LEVELUP_FIG: SpiritLevelRow;
    /** Keyed by animal and star. */
    SPIRIT_EAT_FIG: GrowthRow;
    ARTIFACT_EMBLEM_FIG: RuneRow;
    MOUNT_EMBLEM_FIG: RuneRow;
    PET_EMBLEM_FIG: RuneRow;
    PET_FIG: PetRow;
    /** Keyed by pet and level, by pet and stage, and by skill and level. */
    PET_LEVELUP_FIP: GrowthRow;
    PET_EVOLUTION_FIG: GrowthRow;
    PET_SKILL_FIG: GrowthRow;
  }
}
