/** A hero in the pick list of the garrison, with the attributes that it would lend there. */

import { heroes, house } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BuildConst } from '#data/const/BuildConst';
import { ON_PAPER } from '#data/const/colours';
import { GameConst } from '#data/const/GameConst';
import { type AttrId, HeroConst } from '#data/const/HeroConst';
import type { TextElement } from '#engine';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { levelTitle } from '#game/view/per/levelTitle';
import { lentShare } from '#rules/gains/garrisonGains';
import { showBreaks } from '../../per/showStars.ts';
import { HeroPickCell } from './HeroPickCell.ts';

/**
 * Writes who the hero is, then what it would lend. `computeHeroAttrs` gives its full attributes,
 * the level of the building gives the share, and the product fills two columns. `LEFT` and `RIGHT`
 * fix the order in each column: their first list is written as points, the second as percentages.
 * Picking the hero is left to the parent class.
 */
const { ATTR } = HeroConst;

const PICK = '驻守';
const ENERGY_COLOR = ON_PAPER.enough;

/** The first four are points, the others rates. */
const LEFT = [
  [ATTR.ENERGY_RECOVER, ATTR.DEF_P, ATTR.HP],
  [ATTR.DODGE_RATE, ATTR.TENACITY, ATTR.RES, ATTR.SKILL_ADD],
] as const;
const RIGHT = [
  [ATTR.ATT_P, ATTR.DEF_M],
  [ATTR.HIT_RATE, ATTR.CRIT_RATE, ATTR.DAM],
] as const;

/**
 * Each line ends with a break, because a whole column is one rich text in a single label.
 */
const line = (id: AttrId, value: string): TextElement => ({
  text: `${Util.attrTitle(id)}${value}\n`,
  ...(id === ATTR.ENERGY_RECOVER && { style: { textColor: ENERGY_COLOR } }),
});

export interface HeroListItemAttrRenderer extends Skin<'HeroListItemAttrSkin'> {}
export class HeroListItemAttrRenderer extends HeroPickCell {
  constructor() {
    super('HeroListItemAttrSkin');
    this.iconList.itemRenderer = ItemIconRenderer;
  }

  protected override onData(): void {
    const { data: hero, icon } = this.data;
    const { breakLevel, config, configId, name, quality, star } = hero;
    const campKey = GameConst.TIER_TEXT_KEY[config?.camp ?? 0];
    // Despite its name, `icon` serves as the button's label here; an empty one falls back to the
    // usual word.
    this.pickBtn.label = icon || PICK;
    this.nameLbl.text = campKey ? `${getText(campKey)}·${name}` : name;
    UIUtil.showQuality(this.nameLbl, quality);
    this.levelLbl.text = levelTitle(hero.level);
    this.starLbl.text = `星级 ${star}`;
    const { layer, stage } = hero.awakeningRow;
    this.wakeLbl.text = `觉醒 ${stage}阶·${layer}重`;
    showBreaks(this.starGrp, breakLevel);
    this.iconList.items = [[configId, 0]];

    const attrs = heroes().computeHeroAttrs(hero);
    // Without such a building the share is worked out for level 0.
    const { level = 0 } = house().findBuildingByType(BuildConst.BUILD_KIND.HIRE) ?? {};
    const factor = lentShare(ConfigUtil.getRow, level);
    // Shares are rounded down before they are written. A rate counts hundredths of a percent: 1235
    // at a factor of 0.5 gives 617, shown as 6.17%. An attribute the hero lacks counts as 0.
    const column = ([points, rates]: typeof LEFT | typeof RIGHT): TextElement[] => [
      ...points.map(id => line(id, Util.formatFineUnits(Math.floor((attrs[id] ?? 0) * factor)))),
      ...rates.map(id => line(id, `${(0.01 * Math.floor((attrs[id] ?? 0) * factor)).toFixed(2)}%`)),
    ];
    this.attrLbl1.elements = column(LEFT);
    // What the garrison is for stands alone on its line.
    this.attrLbl2.elements = [{ text: '\n' }, ...column(RIGHT)];
  }
}
