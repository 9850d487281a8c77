/** A bond between two totems: how far it has come, what it gives, and the way to raise it. */

import { heroCtrl, heroes } from '#core/features';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import { type Button, Image, ItemRenderer } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { type BondRow, canTie } from '#game/model/hero/companions/totems';
import { showBarrier } from '../../common/parts/showBarrier.ts';
import { totemPicture } from './HeroTotemItemRenderer.ts';

/**
 * Draws one bond from its entry and sends the requests to tie or raise it. onData sets every part
 * anew from the entry and the totem data, because a renderer in a list can be given another entry
 * later. The barrier getter feeds both the red dot and the barrier of the buttons, so the two
 * follow one rule. Both taps end in send, which differs only in the request and the button.
 */
interface BondEntry {
  /** At the level of the bond; the first one without it. */
  readonly cfg: BondRow;
  readonly id: number;
  readonly status: number;
}

/**
 * The last level of a bond: at 5 the raise button still shows, at 6 the label for the full level
 * takes its place.
 */
const MOST = 6;
const VALUE = { textColor: ON_PAPER.enough };

export interface HeroTotemRestrainRenderer extends Skin<'TotemBondSkin'> {}
export class HeroTotemRestrainRenderer extends ItemRenderer<BondEntry> {
  constructor() {
    super();
    this.skinName = 'TotemBondSkin';
    UIUtil.onTap(this.tieBtn, this.onActivate, this);
    UIUtil.onTap(this.raiseBtn, this.onRaise, this);
  }

  protected override onData(): void {
    const { cfg, status } = this.data;
    const { attrs, level, name, totems } = cfg;
    this.nameLbl.text = name;
    // The index ties each part of the skin to its totem in the row. Where the row names none, the
    // id falls back to 0 and the name to an empty text.
    for (const [i, part] of [this.totem1, this.totem2].entries()) {
      const id = totems[i] ?? 0;
      const totem = ConfigUtil.getRow('JT_FIG', id);
      part.frameImg.source = UIUtil.qualityFrame(totem?.quality);
      part.iconImg.source = totemPicture(id);
      part.nameLbl.text = totem?.name ?? '';
      // The 1 asks for the state of a totem, not of a bond. Both a totem that is merely owned and
      // one in use count, so only those the player lacks turn grey.
      const isThere = heroes().getTotemState(id, 1) > 0;
      for (const image of [part.frameImg, part.iconImg]) UIUtil.setGray(image, !isThere);
    }
    // An entry without the bond carries the row of the first level, so its level alone would light
    // a star too early. With the bond at level 3 the stars 0, 1 and 2 are lit.
    const reached = status ? level : 0;
    for (const [i, star] of this.starGrp.children.entries()) {
      if (star instanceof Image) star.source = i < reached ? 'star_png' : 'star_off_png';
    }
    // The second goes with the first.
    const told = attrs.filter((_, i) => i !== 1);
    // Lines go to the two labels in turn. Attributes a, b, c, d lose b, and of a, c, d the first
    // label gets a and d, the second c. Each line but the first in a label begins with a line
    // break.
    for (const [column, label] of [this.attrLbl1, this.attrLbl2].entries()) {
      const lines = told.filter((_, i) => i % 2 === column);
      label.elements = lines.flatMap(([attr, value], i) => [
        { text: `${i > 0 ? '\n' : ''}${Util.attrTitle(attr)}` },
        { text: Util.attrValue(attr, value), style: VALUE },
      ]);
    }
    // A bond is either still to be tied, to be raised, or full, so of these three parts just one
    // is visible.
    this.tieBtn.visible = status === 0;
    this.raiseBtn.visible = status > 0 && level < MOST;
    this.maxLbl.visible = status > 0 && level >= MOST;
    for (const button of [this.tieBtn, this.raiseBtn]) {
      // No barrier means that the step can be taken now, and that is what the dot tells. Both
      // buttons get the same one, as only the visible one matters.
      UIUtil.setRedDot(button, !this.barrier);
      showBarrier(button, () => this.barrier);
    }
  }

  /** What one of the two totems has yet to become. */
  private get barrier(): Barrier | undefined {
    // The status picks the text: a bond yet to be tied names both totems, while one to be raised
    // has a general text without names.
    const { cfg, status } = this.data;
    const { bonds, totems } = heroes().totemData;
    const [first = '', second = ''] = cfg.totems.map(id => ConfigUtil.getField('JT_FIG', id, 'name', ''));
    const text =
      status === 0 ? getText('HERO_STAGE_JB_UP', { first, second }) : getText('HERO_STAGE_JB_UP_FAIL');
    return unless(canTie([totems, bonds], cfg), text);
  }

  private onActivate(): void {
    this.send(() => heroCtrl().sendTotemBondActivate(this.data.id), this.tieBtn);
  }

  private onRaise(): void {
    this.send(() => heroCtrl().sendTotemBondUpgrade(this.data.id), this.raiseBtn);
  }

  /**
   * Tying and raising wait for the same answer message; the button goes along so that ask knows
   * which one was used.
   */
  private send(send: () => void, button: Button): void {
    ask(this, { send, answer: ServerConst.MESSAGE_ID.SC_HERO_STAGE_INFO_CHANGE, button });
  }
}
