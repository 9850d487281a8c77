/** A totem in the row along the top of its window. */
import { ArtConst } from '#data/const/ArtConst';
import type { RowOf } from '#data/tables/Tables';
import type { Group } from '#engine';
import { showStars } from '#game/view/per/showStars';
import type { Totem } from '#rules/gains/totemGains';
import { CompanionItem, type CompanionLook } from '../companions/CompanionItem.ts';

/** A totem of the table, whether the player has it or not. */
export interface TotemEntry {
  readonly id: number;
  readonly cfg: RowOf<'JT_FIG'>;
  /** 0 without it, 1 with it, 2 while it is in use. */
  readonly status: 0 | 1 | 2;
  readonly item: Totem | undefined;
  /** What can be done now: wake it, raise its level and its stage, train. */
  readonly active: boolean;
  readonly uplevel: boolean;
  readonly upstar: boolean;
  readonly train: boolean;
}

const IN_USE = 2;

/** Totem n has the id 2,000,000 + n. */
export const totemNumber = (id: number): number => id % 1000;
export const totemPicture = (id: number): string => ArtConst.TOTEM + totemNumber(id) + ArtConst.IMAGE;

export class HeroTotemItemRenderer extends CompanionItem<TotemEntry> {
  constructor() {
    super('TotemItemSkin');
  }

  protected lookOf({ cfg: { name, quality }, id, item, status }: TotemEntry): CompanionLook {
    const { level = 0, stage = 0 } = item ?? {};
    const state = { isOwned: status > 0, isPlaced: status === IN_USE };
    return { name, quality, level: level || null, stars: stage, icon: totemPicture(id), ...state };
  }

  /** They have one for each stage. */
  protected override drawStars(row: Group, stage: number): void {
    showStars(row, stage, 0);
  }
}
