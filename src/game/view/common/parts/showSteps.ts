/** Shows what something has beside what its next step gives, in a part of a skin that is made of the shared `Steps`. */
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import type { AttrPair } from '#data/tables/Tables';
import type { Group, Label, List } from '#engine';
import { HeroAttrItemRenderer } from '#game/view/hero/info/HeroAttrItemRenderer';
import { showGrowth } from './showGrowth.ts';

export interface Step {
  readonly name: string;
  readonly attrs: readonly AttrPair[];
  /** What grows: as long as it is the same, its numbers say by how much they have grown. */
  readonly of?: unknown;
  /** As the next step, it doesn't stand out. */
  readonly isPlain?: boolean | undefined;
}

type Column = Group & { readonly stepLbl: Label; readonly attrList: List };

export interface StepParts {
  readonly stepsGrp: Group & { readonly nowGrp: Column; readonly arrowGrp: Group; readonly nextGrp: Column };
  readonly maxLbl: Label;
}

/** Points on the sheets of growth pages, clear of their frames. */
const ROOM = 586;
/** One or two attributes alone fill their sheet better when they are larger. */
const [FEW, LARGER] = [2, 1.3];

const MARKED = 1;

/**
 * At the end of the way there is no next step. `height` tells how much room there is in points, where that is little; it
 * is asked last, since frames are as high as what they hold.
 */
export function showSteps(
  { maxLbl, stepsGrp }: StepParts,
  now: Step,
  next: Step | null,
  height = () => Number.POSITIVE_INFINITY,
): void {
  const { arrowGrp, nextGrp, nowGrp } = stepsGrp;
  fill(nowGrp, now.name, now.attrs);
  if (now.of !== undefined) showGrowth(nowGrp.attrList, now.of, now.attrs);
  const gains = next?.attrs.map(([attr, value]) => [attr, value, MARKED] as const);
  fill(nextGrp, next?.name ?? '', (next?.isPlain ? next.attrs : gains) ?? []);
  setShown(nextGrp, next);
  arrowGrp.visible = next !== null;
  maxLbl.visible = next === null;
  fitWidth(stepsGrp, ROOM, Math.min(now.attrs.length <= FEW ? LARGER : 1, height() / stepsGrp.height));
}

function fill({ attrList, stepLbl }: Column, name: string, lines: readonly unknown[]): void {
  attrList.itemRenderer = HeroAttrItemRenderer;
  stepLbl.text = name;
  attrList.items = lines;
}
