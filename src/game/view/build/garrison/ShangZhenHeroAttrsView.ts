/** What a hero of the garrison lends to the line-up. */
import { BaseView } from '#core/base/BaseView';
import { house } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { BuildConst } from '#data/const/BuildConst';
import { ON_LIGHT } from '#data/const/colours';
import { type AttrId, HeroConst } from '#data/const/HeroConst';
import type { TextElement } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { lentShare } from '#rules/gains/garrisonGains';
import { levelEffect } from '../levelEffects.ts';

/**
 * Lists in two columns what share of a hero's attributes the garrison passes on. The share follows
 * from the level of the garrison building, and is applied to the attributes that come with the
 * hero handed to `onOpen`. The texts are built once at opening, with nothing here to redraw them
 * later.
 */
const { HIRE } = BuildConst.BUILD_KIND;
const { ATTR } = HeroConst;

/** The first rows are points, those from the hit rate on are rates. */
const LEFT = [
  ATTR.ENERGY_RECOVER,
  ATTR.DEF_P,
  ATTR.HP,
  ATTR.DODGE_RATE,
  ATTR.TENACITY,
  ATTR.RES,
  ATTR.SKILL_ADD,
];
/**
 * The order of the ids is the order of the lines, since every value ends with a line break.
 */
const RIGHT = [ATTR.ATT_P, ATTR.DEF_M, ATTR.HIT_RATE, ATTR.CRIT_RATE, ATTR.DAM];

const VALUE = { textColor: ON_LIGHT.enough, bold: true };

export interface ShangZhenHeroAttrsView extends Skin<'ShangZhenHeroAttrsSkin'> {}
export class ShangZhenHeroAttrsView extends BaseView {
  constructor() {
    super();
    this.skinName = 'ShangZhenHeroAttrsSkin';
  }

  override onOpen(hero?: FightHeroData): void {
    const level = house().levelOf(HIRE);
    // Without a hero or a garrison level there is no share to show, so the view closes itself.
    if (!hero || level === 0) {
      this.close();
      return;
    }
    const share = lentShare(ConfigUtil.getRow, level);
    const attrs = hero.serverAttributes;
    const column = (ids: readonly AttrId[]) =>
      ids.flatMap((id): TextElement[] => {
        // Rounded down after the share is taken, before formatting. With 1234 and a share of 0.15
        // it is 185, shown as 1.85% if the id is a rate. A missing attribute counts as 0.
        const value = Math.floor((attrs[id] ?? 0) * share);
        // Tests a range of id numbers, both ends included, so an id added between them would be
        // printed as a percentage.
        const isRate = id >= ATTR.HIT_RATE && id <= ATTR.SKILL_ADD;
        return [
          { text: Util.attrTitle(id) },
          {
            text: `${isRate ? `${(0.01 * value).toFixed(2)}%` : Util.formatDecimalUnits(value)}\n`,
            ...(id === ATTR.ENERGY_RECOVER && { style: VALUE }),
          },
        ];
      });
    this.attrLbl1.elements = column(LEFT);
    this.attrLbl2.elements = column(RIGHT);
    this.shareLbl.text = `上阵英雄获得其属性的${levelEffect(HIRE, level)?.[1]}`;
  }
}
