/** All attributes of one hero. */
import { BaseView } from '#core/base/BaseView';
import { HeroConst } from '#core/const/HeroConst';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { TextElement } from '#engine';
import type { AttrValues } from '#game/model/battle/attrValues';
import { type AttrCell, HeroInfoAttrItemRenderer, VALUE } from './HeroInfoAttrItemRenderer.ts';
import { type HeroSource, heroInfoOf } from './heroInfo.ts';

/**
 * Turns one hero into two lines of facts and two lists of attribute cells. What `heroInfoOf` makes
 * of the argument feeds everything; with no result the window closes at once. `facts` builds the
 * lines and `inRows` the lists, whose items are rows of up to two cells, not single cells.
 */
const { ATTR } = HeroConst;

const RULE = 232;
const RULE_TITLE = '属性说明';

/** Two in a row, after the attack that the hero strikes with. */
const BASE = [ATTR.HP, ATTR.DEF_P, ATTR.DEF_M, ATTR.ENERGY_INIT, ATTR.SPEED];
const ADVANCED = [
  ...[ATTR.HIT_RATE, ATTR.DODGE_RATE, ATTR.CRIT_RATE, ATTR.TENACITY, ATTR.DAM, ATTR.RES],
  ...[ATTR.SKILL_ADD, ATTR.SKILL_RESIST, ATTR.CURE_ADD, ATTR.ENERGY_RECOVER, ATTR.CONTROL, ATTR.IMMUNE_CTRL],
];
/** The same for everybody. */
const MOST_ENERGY: AttrCell = { name: '怒气上限', value: '1000' };

export interface HeroInfoDetailView extends Skin<'HeroInfoDetailSkin'> {}
export class HeroInfoDetailView extends BaseView {
  constructor() {
    super();
    this.skinName = 'HeroInfoDetailSkin';
    this.baseList.itemRenderer = HeroInfoAttrItemRenderer;
    this.advancedList.itemRenderer = HeroInfoAttrItemRenderer;
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(RULE, RULE_TITLE));
  }

  override onOpen(hero?: HeroSource | null): void {
    const info = heroInfoOf(hero);
    if (!info) {
      this.close();
      return;
    }
    const { attrs, heroData, wakeLevel } = info;
    const { breakLevel, config, level, star } = heroData;
    // The first entry holds layer and step. Without a `wakeLevel`, or with an empty one, both
    // count as 0, so the text reads 0重0阶.
    const [layer = 0, step = 0] = wakeLevel?.[0] ?? [];
    this.levelLbl.elements = facts(['等级', `${level}级`], ['突破', `${breakLevel}阶`]);
    this.starLbl.elements = facts(['星级', `${star}星`], ['觉醒', `${layer}重${step}阶`]);
    // Only an `attackKind` of 1 picks `ATT_P`; any other value, or a missing config, falls to
    // `ATT_M`.
    const attack = config?.attackKind === 1 ? ATTR.ATT_P : ATTR.ATT_M;
    // The attack and the five of `BASE` fill three whole rows, so the fixed cell gets a fourth row
    // to itself.
    this.baseList.items = [...inRows(attrs, [attack, ...BASE]), [MOST_ENERGY]];
    this.advancedList.items = inRows(attrs, ADVANCED);
  }
}

const facts = (...pairs: readonly (readonly [label: string, value: string])[]): TextElement[] =>
  pairs.flatMap(([label, value], i) => [
    { text: `${i > 0 ? '　　' : ''}${label} ` },
    { text: value, style: VALUE },
  ]);

/**
 * An attribute that is missing counts as 0, and fractions are cut before formatting: 12.7 becomes
 * 12.
 */
function inRows(attrs: AttrValues, ids: readonly number[]): AttrCell[][] {
  const cells = ids.map(id => ({
    name: Util.attrName(id) ?? '',
    value: Util.attrValue2(id, Math.floor(attrs[id] ?? 0)),
  }));
  // Each even index starts a row and odd ones add nothing: five cells give rows from 0, 2 and 4,
  // the last with one cell.
  return cells.flatMap((_, i) => (i % 2 === 0 ? [cells.slice(i, i + 2)] : []));
}
