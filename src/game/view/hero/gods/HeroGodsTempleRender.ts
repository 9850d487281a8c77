/** A god in the temple: it can be called, raised, or ticked to begin anew. */

import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { callGod } from './callGod.ts';
import { GodFigure } from './GodFigure.ts';
import { holderOf, levelOf, nameOf, showGodStars } from './godTexts.ts';

/**
 * Draws one god as a card from the GodCard that the list hands over. The ticking state lives
 * outside the cell and comes in again whenever the card is filled. A changed tick goes out as news
 * with the god's id, a tap on an absent god calls it, and a tap on an owned one opens the window
 * where it is raised, with backToTemple as the way back.
 */
export interface GodCard {
  readonly god: GodsData;
  readonly isPicking: boolean;
  readonly isPicked: boolean;
}

const NAME_WIDTH = 290;

/** Those who stand by a hero keep what they have. */
export const isResettable = ({ level, owned, star, templeSlot }: GodsData): boolean =>
  owned && templeSlot === 0 && level + star > 0;

export interface HeroGodsTempleRender extends Skin<'GodCardSkin'> {}
export class HeroGodsTempleRender extends ItemRenderer<GodCard> {
  private readonly figure: GodFigure;

  constructor() {
    super();
    this.skinName = 'GodCardSkin';
    this.figure = new GodFigure(this.figureGrp);
    this.costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(this.actBtn, this.onButtonTap, this);
    // The data is read when the tick changes, so a cell that was filled anew reports the god that
    // it shows now.
    UIUtil.onChange(this.pickBox, () =>
      tell(MessageConst.HERO_GODS_REBIRCH_CHANGE, this.data.god.id, this.pickBox.selected),
    );
  }

  protected override onData(): void {
    const { god, isPicked, isPicking } = this.data;
    const { config, owned } = god;
    this.figure.show(god.id);
    UIUtil.setGray(this.figure, !owned);
    this.nameLbl.elements = [nameOf(god), levelOf(god)];
    fitWidth(this.nameLbl, NAME_WIDTH);
    showGodStars(this.starGrp, god);
    // An empty holder hides the group, and && then passes the empty text on instead of a label
    // without a name.
    const holder = holderOf(god);
    this.placedGrp.visible = holder !== '';
    this.placedGrp.placedLbl.text = holder && `守护 ${holder}`;

    // An owned god has no price left to show, and one without a config row has none to read.
    this.costList.items = owned || !config ? [] : [config.cost];
    setShown(this.costList, !owned);
    this.actBtn.label = owned ? '培养' : god.canActivate() ? '请神' : '获取';
    this.actBtn.visible = !isPicking;
    this.pickBox.visible = isPicking;
    this.pickBox.selected = isPicked;
    // Only calling costs something, so an owned god's button gets no barrier from here.
    showBarrier(this.actBtn, () => (owned ? undefined : barrierToSpend(config?.cost)));
    UIUtil.setRedDot(this.actBtn, god.canGrow());
  }

  private onButtonTap(): void {
    const { god } = this.data;
    const { viewer } = GameGlobal;
    if (!god.owned) {
      callGod(this, god, this.actBtn);
      return;
    }
    viewer.show('HERO_GODS_CULTIVATE_VIEW', god.id, backToTemple);
    viewer.close('HERO_GODS_TEMPLE_VIEW', true);
    viewer.close('HERO_GODS_MAIN_VIEW', true);
  }
}

/** The hall lies behind it again. */
function backToTemple(): void {
  // The hall is shown last and would cover the temple, hence the raise at the end, which is left
  // out if the temple has no view.
  const { viewer } = GameGlobal;
  viewer.show('HERO_GODS_TEMPLE_VIEW');
  viewer.show('HERO_GODS_MAIN_VIEW');
  const temple = viewer.getView('HERO_GODS_TEMPLE_VIEW');
  if (temple) viewer.raise(temple);
}
