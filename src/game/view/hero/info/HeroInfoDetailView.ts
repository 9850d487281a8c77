/** All attributes of one hero. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { TextElement } from '#engine';
import { advancedRows, baseRows } from './attrRows.ts';
import { HeroInfoAttrItemRenderer, VALUE } from './HeroInfoAttrItemRenderer.ts';
import { type HeroSource, heroInfoOf } from './heroInfo.ts';

/**
 * Reduces whatever hero it is opened with to one `HeroInfo`, then fills two lines of facts and two
 * lists of attributes from it. Level, breaks and stars come from the hero itself, the attributes
 * from the figures that the opener handed over.
 */
const RULE = 232;
const RULE_TITLE = '属性说明';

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
    // Only the first pair counts: [[2, 3]] is written as 2重3阶. A missing or empty list gives 0 for
    // both.
    const [layer = 0, step = 0] = wakeLevel?.[0] ?? [];
    this.levelLbl.elements = facts(['等级', `${level}级`], ['突破', `${breakLevel}阶`]);
    this.starLbl.elements = facts(['星级', `${star}星`], ['觉醒', `${layer}重${step}阶`]);
    // Attack kind 1 puts `ATT_P` first; any other kind, or a hero without a config, gets `ATT_M`.
    this.baseList.items = baseRows(attrs, config?.attackKind);
    this.advancedList.items = advancedRows(attrs);
  }
}

const facts = (...pairs: readonly (readonly [label: string, value: string])[]): TextElement[] =>
  pairs.flatMap(([label, value], i) => [
    { text: `${i > 0 ? '　　' : ''}${label} ` },
    { text: value, style: VALUE },
  ]);
