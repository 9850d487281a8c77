/** One of the pages on which the chosen hero grows. */
import { HeroConst } from '#core/const/HeroConst';
import { setShown } from '#core/utils/ui/setShown';
import type { Button, Group } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { AttrValues } from '#game/model/package/attrValues';
import { HeroAttrItemRenderer } from '../HeroAttrItemRenderer.ts';
import type { HeroWin } from '../HeroWin.ts';

const { ATT_M, ATT_P, DEF_M, DEF_P, HP } = HeroConst.ATTR;

export abstract class GrowthPage {
  protected readonly win: HeroWin;
  abstract readonly part: Group;
  /** Takes the step. */
  abstract readonly button: Button;

  constructor(win: HeroWin) {
    this.win = win;
  }

  abstract canGrow(hero: FightHeroData): boolean;
  abstract show(hero: FightHeroData): void;
  /** Tells of all bonuses on the way, those that the hero has reached and those to come. */
  abstract showBonuses(hero: FightHeroData): void;
}

export interface Step {
  name: string;
  attrs: AttrValues;
}

type StepParts = Pick<
  Skin<'HeroWinSkin'>['awakeningPage'],
  'nowGrp' | 'arrowGrp' | 'nextGrp' | 'priceGrp' | 'maxLbl'
>;

/** What the hero has, and beside it what the next step gives; at the end of the way there is none. */
export function showSteps(parts: StepParts, attrs: readonly number[], now: Step, next: Step | null): void {
  const { arrowGrp, maxLbl, nextGrp, nowGrp, priceGrp } = parts;
  for (const [column, step, highlighted] of [
    [nowGrp, now, 0],
    [nextGrp, next, 1],
  ] as const) {
    column.attrList.itemRenderer = HeroAttrItemRenderer;
    column.stepLbl.text = step?.name ?? '';
    column.attrList.items = attrs.map(attr => [attr, step?.attrs[attr] ?? 0, highlighted]);
  }
  for (const part of [arrowGrp, nextGrp]) setShown(part, next);
  priceGrp.visible = next !== null;
  maxLbl.visible = next === null;
}

/** The attack that the hero strikes with, health and both defences. */
export function mainAttrs({ heroData }: FightHeroData): number[] {
  return [heroData.config?.attackKind === 1 ? ATT_P : ATT_M, HP, DEF_P, DEF_M];
}
