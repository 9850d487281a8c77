/** All bonds between totems, and what those of the player give to the line-up together. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { bondRows } from '#game/model/hero/companions/totems';
import { bondAttrs } from '#rules/gains/totemGains';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { HeroTotemRestrainRenderer } from './HeroTotemRestrainRenderer.ts';

/**
 * Fills two lists from the same bonds of the totem data: one entry for each row of bondRows, and
 * below one shared set of attributes with the totals that the player's bonds give. Nothing is kept
 * between two runs of refresh, which runs on opening and is handed to keepFresh, so both lists
 * come from one state of the model.
 */
export interface HeroTotemRestrainPop extends Skin<'TotemBondsSkin'> {}
export class HeroTotemRestrainPop extends BaseView {
  constructor() {
    super();
    this.skinName = 'TotemBondsSkin';
    this.totalList.itemRenderer = HeroAttrItemRenderer;
    this.bondList.itemRenderer = HeroTotemRestrainRenderer;
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { bonds } = heroes().totemData;
    const rows = bondRows(bonds);
    // The type of the bond serves as the id of the entry, and the renderer sends that id when the
    // bond is tied or raised. The 2 asks for the state of a bond, where the renderer passes 1 for
    // a totem.
    this.bondList.items = rows.map(cfg => ({
      cfg,
      id: cfg.type,
      status: heroes().getTotemState(cfg.type, 2),
    }));
    // Keyed by attribute, so that the list can follow the attributes of the first row and put 0
    // where the bonds give nothing yet.
    const gained = new Map(bondAttrs(ConfigUtil.getRow, bonds));
    // Before the first one they show what there is to gain.
    this.totalList.items = toldAttrs(rows[0]?.attrs).map(([attr]) => [attr, gained.get(attr) ?? 0, 1]);
  }
}
