/**
 * Rolls other random attributes for a worn soul. The result waits beside what it has, until the player keeps it or
 * rolls again.
 */

import { heroCtrl } from '#core/features';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import { ServerConst } from '#data/const/ServerConst';
import type { Component } from '#engine';
import { unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { HeroXianHunData } from '#game/model/hero/worn/HeroXianHunData';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { refineCosts } from '#rules/growth/soulGrowth';
import { drawAgain } from '../drawAgain.ts';
import { SoulExpItem } from './SoulExpItem.ts';
import { lineGains } from './soulTexts.ts';

/**
 * Holds one soul at a time and draws up to four lines, each with the present attribute beside the
 * one that waits. The ticks of the lock boxes are the sole record of what is locked: they are read
 * afresh for the costs, for the barrier on the button and for the request. A new roll passes
 * through drawAgain, which gets both sets of lines, before refine sends it, while keep sends its
 * request directly. Both requests name the same answer message, so each brings its own number to
 * tell that its change has come.
 */
type RefinePart = Skin<'HeroWenSkin'>['pagesGrp']['refineGrp'];

const { SC_HERO_XIAN_HUN_EQUIP_UPDATE } = ServerConst.MESSAGE_ID;
/** For the costs, in points. */
const ROOM = 600;
/**
 * Told when no line would be left to roll.
 */
const ALL_LOCKED = '至少要有一条词条不锁定';

export class RefinePanel {
  private readonly host: Component;
  private readonly part: RefinePart;
  private readonly lockable: number;
  /**
   * In the order of the soul's attributes: entry i shows enchantAttrs[i] and enchantCandidates[i],
   * and its box locks that same attribute.
   */
  private readonly lines;
  private soul: HeroXianHunData | undefined;

  /** So many lines can be locked, from the first on. */
  constructor(host: Component, part: RefinePart, lockable: number) {
    this.host = host;
    this.part = part;
    this.lockable = lockable;
    this.lines = [part.line1, part.line2, part.line3, part.line4].map(line => ({
      line,
      now: new SoulExpItem(line.nowBar),
      next: new SoulExpItem(line.nextBar),
    }));
    // The number of locked lines goes into the costs and the barrier, so each change of a tick has
    // to draw both again.
    for (const { line } of this.lines) UIUtil.onChange(line.lockBox, this.drawCosts, this);
    part.costList.itemRenderer = CostItem3Renderer;
    const { keepBtn, refineBtn } = part.buttonsGrp;
    UIUtil.onTap(refineBtn, this.refineAgain, this);
    UIUtil.onTap(keepBtn, this.keep, this);
  }

  /** Ticks stay with their lines, whichever soul has them. */
  show(soul: HeroXianHunData): void {
    // Has to be set before drawCosts runs below, since the locks and the costs are worked out from
    // this field.
    this.soul = soul;
    const { enchantAttrs, enchantCandidates } = soul.item.equipInfo;
    // With three attributes and two lockable lines, the first three lines are shown, boxes appear
    // on the first two and the fourth line is hidden. An index past the end hands undefined to
    // refresh, which hides that bar.
    for (const [i, { line, next, now }] of this.lines.entries()) {
      setShown(line, i < enchantAttrs.length);
      line.lockBox.visible = i < this.lockable;
      now.refresh(enchantAttrs[i]);
      next.refresh(enchantCandidates[i]);
      line.arrowGrp.visible = i < enchantCandidates.length;
    }
    this.part.resultLbl.visible = enchantCandidates.length > 0;
    setShown(this.part.buttonsGrp.keepBtn, enchantCandidates.length > 0);
    this.drawCosts();
  }

  /**
   * Ids of the ticked attributes. A tick counts when its box is visible and the soul has such a
   * line: with one attribute, a tick left on the second line finds nothing and adds nothing, so it
   * neither raises the costs nor reaches the request.
   */
  private get locked(): number[] {
    const lines = this.soul?.item.equipInfo.enchantAttrs ?? [];
    return this.lines.flatMap(({ line: { lockBox } }, i) =>
      lockBox.visible && lockBox.selected ? (lines[i]?.randomAttrId ?? []) : [],
    );
  }

  /**
   * Without a soul there is no item id and the list of costs is empty.
   */
  private get costs() {
    const { itemId } = this.soul?.item ?? {};
    return itemId ? refineCosts(ConfigUtil.getRow, itemId, this.locked.length) : [];
  }

  private drawCosts(): void {
    const { costList } = this.part;
    costList.items = this.costs;
    fitWidth(costList, ROOM);
    const lines = this.soul?.item.equipInfo.enchantAttrs.length ?? 0;
    // The check comes as a function that reads locks and costs anew whenever it is called. The
    // rule on locks goes before the costs: of three lines, three locked gives the text, while two
    // locked moves on to what must be spent. A soul without lines is held back too, as 0 is not
    // below 0.
    showBarrier(
      this.part.buttonsGrp.refineBtn,
      () => unless(this.locked.length < lines, ALL_LOCKED) ?? barrierToSpend(...this.costs),
    );
  }

  private refineAgain(): void {
    const { enchantAttrs = [], enchantCandidates = [] } = this.soul?.item.equipInfo ?? {};
    drawAgain(lineGains(enchantAttrs), lineGains(enchantCandidates), () => this.refine());
  }

  private refine(): void {
    // Soul and locks are taken once here, so the request keeps to them even if another soul is
    // shown meanwhile.
    const { locked, soul } = this;
    if (!soul) return;
    ask(this.host, {
      send: () => heroCtrl().sendSoulRefine(soul.item.uid, locked),
      answer: SC_HERO_XIAN_HUN_EQUIP_UPDATE,
      grows: () => soul.item.equipInfo.train,
      button: this.part.buttonsGrp.refineBtn,
    });
  }

  /**
   * The number for grows has to rise when the request has worked, but here the waiting lines go
   * away, so their count is negated: three waiting give -3, none gives zero.
   */
  private keep(): void {
    const { soul } = this;
    if (!soul) return;
    ask(this.host, {
      send: () => heroCtrl().sendSoulRefineKeep(soul.item.uid),
      answer: SC_HERO_XIAN_HUN_EQUIP_UPDATE,
      // What waits has gone.
      grows: () => -soul.item.equipInfo.enchantCandidates.length,
      button: this.part.buttonsGrp.keepBtn,
    });
  }
}
