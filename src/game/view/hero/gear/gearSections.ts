/** What there is to tell of a divine weapon or a mount, part by part: popups and the window of totals share it. */

import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import type { AttrPair } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import type { Gear } from '#game/model/hero/worn/gear';
import type { GearWearer } from '#game/model/hero/worn/TrainedGear';
import type { DetailSection } from '#game/view/common/cells/DetailSectionCell';
import { bondOf, type GearStep, type Milestone, milestonesOf } from '#rules/growth/gearSteps';
import { GEAR } from '#rules/growth/itemGrowth';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { GEAR_KINDS } from './gearKinds.ts';

/**
 * Turns a piece of gear into sections and texts that windows can show as they are. Each function
 * reads the present steps from `propInfo` and the rules from the tables, keeps nothing and changes
 * nothing in the piece. Milestones and goals both look at the level alone, and bonds at the hero.
 * `WAYS` gives the words and also the order in which the growth sections come.
 */
export const WAYS: Readonly<Record<GearStep, { readonly name: string; readonly unit: string }>> = {
  level: { name: '强化', unit: '级' },
  refine: { name: '精炼', unit: '阶' },
  star: { name: '升星', unit: '星' },
  train: { name: '培养', unit: '次' },
};

/**
 * Three steps of refinement read "3阶", twelve of training "12次".
 */
export const stepName = (way: GearStep, steps: number): string => `${steps}${WAYS[way].unit}`;

/**
 * The keys are the names by which `milestonesOf` finds its lists, so they cannot be changed
 * freely; the values are what players read.
 */
const LISTS = { First: '觉醒', Second: '突破' } as const;

const REACHED = { textColor: ON_PAPER.enough };
const AHEAD = { textColor: ON_PAPER.faint };
const GOAL = { textColor: 0xf4d58a, bold: true };

/** What the thing itself gives; milestones and bonds come on top of it. */
export const ownSection = ({ kind }: Gear, attrs: AttrPair[]): DetailSection => ({
  title: `${GEAR_KINDS[kind].name}属性`,
  attrs,
});

/** Ways on which nobody has gone yet have nothing to tell. */
export const growthSections = (gear: Gear): DetailSection[] =>
  (Object.keys(WAYS) as GearStep[]).map(way => {
    // The count picks the field by `way`; with steps taken, attributes that give 0 are dropped
    // from the list.
    const steps = gear.propInfo.equipInfo[way];
    return {
      title: WAYS[way].name,
      grown: stepName(way, steps),
      attrs: steps > 0 ? gear.attrsAt(way).filter(([, value]) => value > 0) : [],
    };
  });

/**
 * Puts all attributes on one line; `gap` is narrower where a level has to fit in as well.
 */
const gains = (attrs: Milestone['attrs'], gap = '　'): string =>
  toldAttrs(attrs)
    .map(([attr, value]) => Util.attrLine(attr, value))
    .join(gap);

/** What levels give for good. With `ahead` those are told, too, that it has not come to. */
export function milestoneSections(gear: Gear, ahead: boolean): DetailSection[] {
  const { equipInfo, quality } = gear.propInfo;
  return (['First', 'Second'] as const).map(list => {
    // The numbers are given over the whole list, before any is cut off, so a milestone has the
    // same name in the section and in the rule.
    const milestones = milestonesOf(ConfigUtil.getRow, gear.kind, quality, list).map(
      ({ attrs, level }, i) => ({
        attrs,
        level,
        isReached: level <= equipInfo.level,
        name: `${LISTS[list]}${i + 1}`,
      }),
    );
    const lineOf = ({ attrs, level, name }: (typeof milestones)[number]): string => {
      // Three attributes fill the line.
      if (ahead) return `${name}  ${gains(attrs, '  ')}（${level}级）`;
      // The short form names the first list by number, as "觉醒2", and the second by its level, as
      // "30级".
      return `${list === 'First' ? name : `${level}级`}　${gains(attrs)}`;
    };
    const reached = milestones.filter(({ isReached }) => isReached).length;
    // The cut by count relies on the milestones rising by level: with 2 of 5 reached, the first
    // two are taken. With `ahead` all five stay, and the last three are faint.
    const text = (ahead ? milestones : milestones.slice(0, reached)).map(
      (milestone, i): TextElement => ({
        text: `${i > 0 ? '\n' : ''}${lineOf(milestone)}`,
        style: milestone.isReached ? REACHED : AHEAD,
      }),
    );
    // Covers the whole list whatever `ahead` is, since it opens from the short form, where those
    // still to come are not shown.
    const rule = milestones
      .map(({ attrs, isReached, level, name }) =>
        UIUtil.colorMarkup(`${level}级　${name}　${gains(attrs)}`, isReached),
      )
      .join('\n');
    const title = `${LISTS[list]}属性`;
    return {
      title,
      grown: `${reached}/${milestones.length}`,
      text,
      ...(!ahead && { onInfo: () => GameGlobal.viewer.open('RULE_UI', rule, title) }),
    };
  });
}

/** What the next levels bring for good, in a narrow column. */
export function goalTexts({ kind, propInfo }: Gear): TextElement[] {
  const { equipInfo, quality } = propInfo;
  return (['First', 'Second'] as const).flatMap((list): TextElement[] => {
    // Finds the first one above the present level, again counting on rising order: with milestones
    // at 10, 20 and 30, a piece at level 20 gets 30. A list that is used up adds nothing.
    const goal = milestonesOf(ConfigUtil.getRow, kind, quality, list).find(
      ({ level }) => level > equipInfo.level,
    );
    if (!goal) return [];
    const lines = toldAttrs(goal.attrs).map(([attr, value]) => `\n${Util.attrLine(attr, value)}`);
    return [
      { text: `${list === 'Second' ? '\n' : ''}${goal.level}级${LISTS[list]}`, style: GOAL },
      { text: lines.join('') },
    ];
  });
}

/** Heroes who get more out of it than others. */
export function bondSection({ kind, propInfo }: Gear, hero: GearWearer | null): DetailSection {
  // An item without a row in the table gets empty lists, so the section still appears, with no
  // heroes and no gains.
  const { exclusiveAttrs = [], exclusiveHeroes = [] } =
    ConfigUtil.getRow(GEAR[kind].own, propInfo.itemId) ?? {};
  // The place of the matching hero in the list, or below 0 if there is no hero or no match.
  const wearer = hero ? bondOf(ConfigUtil.getRow, exclusiveHeroes, hero.heroData) : -1;
  return {
    title: getText('OWN_HERO'),
    grown: wearer < 0 ? getText('NOT_ACTIVATED') : getText('ACTIVATED'),
    items: exclusiveHeroes.map((id, i) => ({ id, isMissing: i !== wearer })),
    text: [{ text: gains(exclusiveAttrs), style: wearer < 0 ? AHEAD : REACHED }],
  };
}
