/** A hero with what the windows about it tell: one of a line-up, or one alone with its own attributes. */
import { filled } from '#core/utils/filled';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { HeroData } from '#game/model/hero/HeroData';
import { type AttrValues, attrsOf } from '#rules/growth/attrValues';

export interface HeroInfo {
  heroData: HeroData;
  attrs: AttrValues;
  /** The layer of its awakening, and the step within that. */
  wakeLevel?: readonly (readonly number[])[];
}

type LineupHero = Pick<FightHeroData, 'heroData' | 'serverAttributes'> &
  Partial<Pick<FightHeroData, 'awakeningLayers'>>;

/** What openers hand over. */
export type HeroSource = HeroInfo | LineupHero;

/** Nothing for a record without a hero. */
export function heroInfoOf(source: HeroSource | null | undefined): HeroInfo | null {
  if (!source?.heroData) return null;
  if ('attrs' in source) return source;
  const { awakeningLayers = [], heroData, serverAttributes } = source;
  return { heroData, attrs: serverAttributes, wakeLevel: awakeningLayers };
}

/** One without anything that it wears. */
export function bareHero(heroData: HeroData): HeroInfo {
  const { layer, stage } = heroData.awakeningRow;
  return { heroData, attrs: attrsOf(heroData.config?.baseAttrs), wakeLevel: [[layer, stage]] };
}

/** One as everybody gets it. */
export const previewOf = (configId: number): HeroInfo =>
  bareHero(filled(new HeroData(), { configId, level: 1 }));
