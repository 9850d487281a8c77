/** A hero of the team. Players change their own. */

import { carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ON_DARK } from '#data/const/colours';
import { ItemRenderer } from '#engine';
import type { TeamHeroSlot } from '#game/model/fuben/TeamState';
import { levelTitle } from '#game/view/per/levelTitle';
import { HeroAnim } from '../../hero/HeroAnim.ts';
import { figureOf } from '../../per/figureOf.ts';

/**
 * Draws one hero place of the team as empty, the player's own or another's, with an animated
 * figure, and starts the exchange of a hero. The choice itself is made in another window, which
 * learns the slot through the shared model.
 */
const OWN = 1;
const NAME_WIDTH = 182;
const POWER = { textColor: ON_DARK.value };

export interface TeamUpItemRender extends Skin<'TeamSlotSkin'> {}
export class TeamUpItemRender extends ItemRenderer<TeamHeroSlot | null> {
  /**
   * Made once for each cell and used for every hero it shows; released when there is no hero to
   * show and when the cell leaves.
   */
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'TeamSlotSkin';
    this.figureGrp.addChild(this.figure);
    UIUtil.onTap(this.changeBtn, this.change, this);
  }

  protected override onData(): void {
    const { data } = this;
    this.state = data ? (data.kind === OWN ? 'own' : 'other') : 'empty';
    // Emptied first, because the early return below would otherwise leave the texts of the hero
    // shown before.
    this.nameLbl.elements = [];
    this.powerLbl.elements = [];
    this.titleLbl.text = '';
    const row = data ? ConfigUtil.getHero(data.heroId) : undefined;
    // A hero without a configuration row gets no figure or texts either.
    if (!data || !row) {
      this.figure.release();
      return;
    }
    this.nameLbl.elements = [{ text: data.name, style: UIUtil.qualityStyle(row.quality) }];
    fitWidth(this.nameLbl, NAME_WIDTH);
    this.titleLbl.text = levelTitle(data.level);
    this.powerLbl.elements = [{ text: '战力 ' }, { text: Util.formatDecimalUnits(data.power), style: POWER }];
    // Own heroes take the player's figure kind, those of others 1.
    this.figure.playFigure(figureOf({ modelId: row.model }, data.kind === OWN ? player().figureKind : 1));
  }

  protected override onExit(): void {
    this.figure.release();
  }

  private change(): void {
    if (!this.data) return;
    // Must be set before a hero is picked: the window receives only the present hero, and the
    // picked cell sends this slot along.
    carbon().selectedTeamSlot = this.data.slot;
    GameGlobal.viewer.open('TEAM_FUBEN_CHOOSE_HERO_UI', this.data.heroId);
  }
}
