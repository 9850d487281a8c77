/** The page on which a golden talisman takes in another one, or lets it go. */

import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ServerConst } from '#data/const/ServerConst';
import type { Button, Component } from '#engine';
import { offering, unless } from '#game/model/common/Barrier';
import type { TalismanItemData } from '#game/model/hero/worn/TalismanItemData';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { fusedSkillText } from './talismanSkills.ts';

/**
 * Draws a talisman beside the one that is picked or already fused, and sends fusing and releasing
 * as one request that differs only in the item id. The talisman arrives through show and a choice
 * through pick; both lead to draw, which sets pictures, texts and buttons from these two fields. A
 * pick stays local until the player confirms the question that fuse asks.
 */
type FusionPart = Skin<'HeroFateSkin'>['pagesGrp']['fusionGrp'];

const { SC_HERO_TALISMAN_UPDATE } = ServerConst.MESSAGE_ID;
/** Row of the codes: what can be fused. */
const HINT = 4027;

const nameOf = (id: number) => ConfigUtil.getField('ITEM', id, 'name', '');

export class FusionPage {
  private readonly host: Component;
  private readonly part: FusionPart;
  private readonly done: () => void;
  private talisman: TalismanItemData | undefined;
  /** Item id of what the player wants to fuse; 0 for nothing. */
  private picked = 0;

  constructor(host: Component, part: FusionPart, done: () => void) {
    this.host = host;
    this.part = part;
    this.done = done;
    const { chooseBtn, fuseBtn, releaseBtn } = part.buttonsGrp;
    for (const button of [chooseBtn, part.pairGrp.fusedGrp]) UIUtil.onTap(button, this.choose, this);
    UIUtil.onTap(fuseBtn, this.fuse, this);
    UIUtil.onTap(releaseBtn, this.release, this);
  }

  /** For when the player turns to another page. */
  forget(): void {
    this.picked = 0;
  }

  /** Keeps what was picked, until it is fused or another talisman is looked at. */
  show(talisman: TalismanItemData): void {
    // The pick is dropped when the uid shows another talisman, or when the picked id is now the
    // fused one and nothing is left to do. The comparison needs the former talisman, so it must
    // come before the field is replaced.
    if (talisman.item.uid !== this.talisman?.item.uid || talisman.fused === this.picked) this.picked = 0;
    this.talisman = talisman;
    this.draw();
  }

  /** What was picked, or is fused already; 0 for nothing. */
  get shown(): number {
    // A pick hides what is fused: with 12 fused, picking 7 gives 7, and dropping the pick gives 12
    // again.
    return this.picked || (this.talisman?.fused ?? 0);
  }

  /**
   * Before the first show there is no talisman, so draw returns at once and the id is merely
   * stored.
   */
  pick(id: number): void {
    this.picked = id;
    this.draw();
  }

  private draw(): void {
    const { part, picked, talisman } = this;
    if (!talisman) return;
    const { equipInfo, icon, quality } = talisman.item;
    const { fusedGrp, ownGrp } = part.pairGrp;
    ownGrp.iconImg.source = icon;
    ownGrp.frameImg.source = UIUtil.qualityFrame(quality);

    const fused = this.shown;
    const item = ConfigUtil.getItem(fused);
    fusedGrp.iconImg.source = UIUtil.itemIconPath(item?.icon);
    fusedGrp.frameImg.source = item ? UIUtil.qualityFrame(item.quality) : 'cell_empty_png';
    part.nameLbl.text = item?.name ?? '';
    part.descLbl.text = item ? fusedSkillText(fused, equipInfo.level) : codeText(HINT);

    const { chooseBtn, fuseBtn, releaseBtn } = part.buttonsGrp;
    // Releasing is offered only if something is fused and no replacement is picked. With 12 fused
    // and 7 picked, the fuse button appears instead, for a swap.
    const isReleasing = !picked && talisman.fused;
    setShown(fuseBtn, !isReleasing);
    setShown(releaseBtn, isReleasing);
    const question = `还没有选择融入${talisman.item.name}的法宝，现在选择吗？`;
    const offer = () => GameGlobal.viewer.open('ALERT_UI', question, () => this.choose());
    // The function reads this.picked anew at each call, unlike the local copy above, which holds
    // the value from the time of drawing. With nothing picked, the barrier carries an offer that
    // leads to choose once confirmed.
    showBarrier(fuseBtn, () => offering(unless(this.picked > 0, question), offer));
    chooseBtn.label = item ? '更换法宝' : getText('CHOOSE_TALISMAN');
    // The dot goes away as soon as something is picked, even though it is not fused yet.
    UIUtil.setRedDot(chooseBtn, !picked && talisman.canFuse());
  }

  private choose(): void {
    if (!this.talisman) return;
    // An empty list brings a tip instead of a selection window without entries.
    if (heroes().getTalismanFeedList().length === 0) GameGlobal.tips.refuse(getText('NOTHING_TO_FUSE'));
    else GameGlobal.viewer.show('MAGIC_FUSION_SELECT_VIEW', this.talisman);
  }

  private fuse(): void {
    const { picked, talisman } = this;
    if (!talisman) return;
    // Fusing over a talisman that is already inside is a swap, so the question also names the one
    // that returns to the bag; with 0 fused this part is empty.
    const replaced = talisman.fused ? `，原先融合的${nameOf(talisman.fused)}将回到背包` : '';
    this.ask(
      `确定将${nameOf(picked)}融入${talisman.item.name}吗${replaced}？`,
      picked,
      this.part.buttonsGrp.fuseBtn,
    );
  }

  private release(): void {
    const { talisman } = this;
    if (talisman) {
      // An id of 0 turns the shared request into a release.
      this.ask(`确定取回融合的${nameOf(talisman.fused)}吗？`, 0, this.part.buttonsGrp.releaseBtn);
    }
  }

  private ask(question: string, fused: number, button: Button): void {
    // Taken from the fields before the alert opens, so the uid sent belongs to the talisman that
    // the question named, even if show brings another meanwhile. The bare ask further down is the
    // imported function, not this method.
    const { done, host, talisman } = this;
    if (!talisman) return;
    GameGlobal.viewer.open('ALERT_UI', question, () =>
      ask(host, {
        send: () => heroCtrl().sendFateSwapWithHero(talisman.item.uid, fused),
        answer: SC_HERO_TALISMAN_UPDATE,
        button,
        done,
      }),
    );
  }
}
