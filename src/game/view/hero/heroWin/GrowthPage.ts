/** One of the pages on which the chosen hero grows. */
import { HeroConst } from '#data/const/HeroConst';
import type { AttrPair } from '#data/tables/Tables';
import type { Button, Group } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { AttrValues } from '#rules/growth/attrValues';
import type { GrowthHost } from './GrowthHost.ts';

const { ATT_M, ATT_P, DEF_M, DEF_P, HP } = HeroConst.ATTR;

export abstract class GrowthPage {
  protected readonly host: GrowthHost;
  abstract readonly part: Group;
  /** Takes the step. */
  abstract readonly button: Button;

  constructor(host: GrowthHost) {
    this.host = host;
  }

  abstract canGrow(hero: FightHeroData): boolean;
  /** Of several heroes who can, the hand shows the one with the most. */
  abstract urgency(hero: FightHeroData): number;
  abstract show(hero: FightHeroData): void;
  /** Tells of all bonuses on the way, those that the hero has reached and those to come. */
  abstract showBonuses(hero: FightHeroData): void;
}

/** The attack that the hero strikes with, health and both defences. */
export function mainAttrs({ heroData }: FightHeroData): number[] {
  return [heroData.config?.attackKind === 1 ? ATT_P : ATT_M, HP, DEF_P, DEF_M];
}

/** Also those that have no value yet. */
export const pairsFor = (attrs: readonly number[], values: AttrValues): AttrPair[] =>
  attrs.map(attr => [attr, values[attr] ?? 0]);
