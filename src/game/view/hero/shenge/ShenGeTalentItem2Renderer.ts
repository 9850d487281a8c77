/** One step of a talent with all that it does. */
import { ItemRenderer } from '#engine';
import { ShenGeTalentItemRenderer } from './ShenGeTalentItemRenderer.ts';
import type { TalentEffect } from './talentTexts.ts';

/**
 * Pairs a step's number with its effects and draws them as a title above a nested list. The list
 * hands each effect to `ShenGeTalentItemRenderer`, so the look of a single effect is settled
 * there.
 */
export interface TalentStep {
  level: number;
  talent: TalentEffect[];
}

export interface ShenGeTalentItem2Renderer extends Skin<'ShenGeTalentItem2Skin'> {}
export class ShenGeTalentItem2Renderer extends ItemRenderer<TalentStep> {
  constructor() {
    super();
    this.skinName = 'ShenGeTalentItem2Skin';
    this.effectList.itemRenderer = ShenGeTalentItemRenderer;
  }

  protected override onData(): void {
    const { level, talent } = this.data;
    // The number is shown as it comes, counted from 0, so the first step reads 0阶.
    this.titleLbl.text = `神格 ${level}阶`;
    this.effectList.items = talent;
  }
}
