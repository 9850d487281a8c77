/** Asks before a companion leaves the hero by whom it stands. Its opener does what follows. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { HeroInfoItemRenderer } from '#game/view/per/HeroInfoItemRenderer';

export interface ReplaceBeastIntoView extends Skin<'ReplaceCompanionSkin'> {}
export class ReplaceBeastIntoView extends BaseView {
  private onConfirm: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'ReplaceCompanionSkin';
    this.heroList.itemRenderer = HeroInfoItemRenderer;
    UIUtil.onTap(this.noBtn, this.close, this);
    UIUtil.onTap(this.yesBtn, () => this.closeThen(() => this.onConfirm?.()));
  }

  /** Without a message the skin's own one stays. */
  override onOpen(hero?: FightHeroData | null, onConfirm: (() => void) | null = null, message = ''): void {
    if (!hero) return;
    this.onConfirm = onConfirm;
    this.heroList.items = [hero];
    if (message) this.descLbl.elements = [{ text: message }];
  }
}
