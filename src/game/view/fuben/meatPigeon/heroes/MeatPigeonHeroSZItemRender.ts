/** A hero of the run who can fight the next battle: a tap adds or removes, a long press tells more. */
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ItemRenderer } from '#engine';
import { onTapOrHold } from '#game/view/common/parts/onTapOrHold';
import { MeatPigeonHeroItemRender } from './MeatPigeonHeroItemRender.ts';
import { runHeroName } from './runHero.ts';

/**
 * Shows a hero with a mark if it is in the line-up, and turns a tap into a wish to add or remove
 * it. The cell does not change its own mark: it tells MEAT_BATTLE_HERO_CHOOSE with the wanted
 * state, and the mark follows when new data is set.
 */
export interface PickableHero {
  readonly heroId: number;
  /** It is in the line-up. */
  readonly isChoose: boolean;
}

const FULL = '最多上阵六名英雄';

export interface MeatPigeonHeroSZItemRender extends Skin<'RoguePickSkin'>, ItemRenderer<PickableHero> {}
export class MeatPigeonHeroSZItemRender extends ItemRenderer<PickableHero> {
  constructor() {
    super();
    this.skinName = 'RoguePickSkin';
    this.heroList.itemRenderer = MeatPigeonHeroItemRender;
    onTapOrHold(
      this,
      () => this.choose(),
      () => GameGlobal.viewer.show('MEAT_PIGEON_HERO_INFO_VIEW', this.data.heroId, true),
    );
  }

  protected override onData(): void {
    const { heroId, isChoose } = this.data;
    this.heroList.items = [heroId];
    this.chosenImg.visible = isChoose;
    this.nameLbl.text = runHeroName(heroId);
  }

  private choose(): void {
    const { heroId, isChoose } = this.data;
    const lineup = GameGlobal.viewer.getView('MEAT_PIGEON_TEAM_BATTLE_VIEW');
    // Only adding needs a free slot, so a hero can be taken out of a full line-up. If the team
    // window is not found, the wish is told without this check.
    if (!isChoose && lineup && !lineup.hasFreeSlot()) GameGlobal.tips.refuse(FULL);
    else tell(MessageConst.MEAT_BATTLE_HERO_CHOOSE, heroId, !isChoose);
  }
}
