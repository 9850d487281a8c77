/** A suit of two shapes. It can be woken once the player has both. */

import { heroCtrl, heroes } from '#core/features';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import { ItemRenderer } from '#engine';
import type { TransformSuit } from '#game/model/hero/companions/transforms';
import { ItemIconRenderer5 } from '#game/view/common/cells/ItemIconRenderer5';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';

/**
 * Draws a suit with its bonus, its two members, and either a button to wake it or a label saying
 * that it is active. onData colours the button by hasTransformSuitRedDot, while wake makes a check
 * of its own before it sends the request.
 */
export interface HuaShenSuitItemRenderer extends Skin<'TransformSuitSkin'> {}
export class HuaShenSuitItemRenderer extends ItemRenderer<TransformSuit> {
  constructor() {
    super();
    this.skinName = 'TransformSuitSkin';
    this.attrList.itemRenderer = HeroAttrItemRenderer;
    for (const { iconList } of [this.member1, this.member2]) iconList.itemRenderer = ItemIconRenderer5;
    UIUtil.onTap(this.wakeBtn, this.wake, this);
  }

  protected override onData(): void {
    const { active, bonus, id, members, name } = this.data;
    this.nameLbl.text = name;
    this.attrList.items = toldAttrs(bonus).map(([attr, value]) => [attr, value, 1]);
    for (const [i, part] of [this.member1, this.member2].entries()) {
      // A suit that names fewer than two members falls back to id 0, and to hero 0 if that has no
      // row.
      const hero = ConfigUtil.getField('HERO_HUASHEN', members[i] ?? 0, 'hero', 0);
      part.iconList.items = [[hero, 0]];
      // Each member is grayed by itself, so the player sees which of the two is still lacking.
      UIUtil.setGray(part.iconList, !heroes().getTransformInfo(members[i] ?? 0));
      part.typeImg.source = `hero_type_${ConfigUtil.getHero(hero)?.category}_png`;
    }
    this.wakeBtn.visible = !active;
    this.activeLbl.visible = active;
    const canWake = heroes().hasTransformSuitRedDot(id);
    // A suit that can't be woken yet keeps its button, but gray and without a dot.
    UIUtil.setGray(this.wakeBtn, !canWake, canWake);
    UIUtil.setRedDot(this.wakeBtn, canWake);
  }

  private wake(): void {
    const { id } = this.data;
    // Nothing is sent when the check reports a block.
    if (heroes().checkTransformBlocked(id)) return;
    ask(this, {
      // The id is that of the suit here, not of a shape as in the window of a single shape; the
      // operation marks the difference.
      send: () => heroCtrl().sendTransformAction(id, HeroConst.HUASHEN_OP.HUASHEN_SUIT),
      answer: ServerConst.MESSAGE_ID.SC_GET_HUASHEN_INFO,
      button: this.wakeBtn,
      done: () => UIUtil.celebrate(this),
    });
  }
}
