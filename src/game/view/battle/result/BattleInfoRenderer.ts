/** Two fighters of a battle against each other: those that stand at the cell's index on either side. */
import { Util } from '#core/utils/Util';
import { type Group, type Image, ItemRenderer, type Label } from '#engine';
import { OWN_CHARACTER } from '#game/view/image/ownCharacter';
import type { SideStatistics } from '#rules/battle/battleStatistics';
import { showStars } from '../../per/showStars.ts';
import { showHead } from '../fighterLook.ts';

/** Of the whole length of a bar. */
const BAR_WIDTH = 168;

export interface SidesOfBattle {
  readonly sides: readonly [own: SideStatistics, enemy: SideStatistics];
  readonly names: readonly [own: string, enemy: string];
}

type Half = BattleInfoRenderer['ownHalf'];

/**
 * Merges with the class below, which gives it the typed parts of the skin, such as ownHalf,
 * without declaring them as fields.
 */
export interface BattleInfoRenderer extends Skin<'BattleInfoRowSkin'> {}
export class BattleInfoRenderer extends ItemRenderer<SidesOfBattle> {
  constructor() {
    super();
    this.skinName = 'BattleInfoRowSkin';
  }

  protected override onData(): void {
    const { sides, names } = this.data;
    this.showFighter(this.ownHalf, sides[0], names[0]);
    this.showFighter(this.enemyHalf, sides[1], names[1]);
  }

  private showFighter(half: Half, side: SideStatistics, sideName: string): void {
    // The row's index picks the fighter on both sides. Where one side is shorter there is none,
    // and that half is hidden; visibility is set either way, so the half shows again when the cell
    // gets a row that has one.
    const fighter = side.heros[this.itemIndex];
    half.visible = fighter !== undefined;
    if (!fighter) return;
    const name = showHead(half, fighter.id, fighter.die);
    // A name that holds the mark of the player's own character gives way to the name of the side.
    half.nameLbl.text = name.includes(OWN_CHARACTER) ? sideName : name;
    // The side marks its best fighter by position, not by id.
    half.mvpGrp.visible = fighter.pos === side.mvp;
    showStars(half.starGrp, fighter.star);
    showFigure(half.damageBar, '输出', fighter.damage, side.totalDamage);
    showFigure(half.injuredBar, '承伤', fighter.injured, side.totalInjured);
    showFigure(half.cureBar, '治疗', fighter.cure, side.totalCure);
  }
}

type Bar = Group & { readonly fillImg: Image; readonly textLbl: Label };

/** The bar tells the fighter's share of what its side has done. */
function showFigure({ fillImg, textLbl }: Bar, name: string, value: number, total: number): void {
  textLbl.text = `${name} ${Util.formatFineUnits(Math.floor(value))}`;
  // A fighter with 300 of its side's 1200 fills a quarter, 42 of 168. A total of 0 would give no
  // number to draw, so the bar is empty and its image hidden.
  fillImg.width = total > 0 ? (value / total) * BAR_WIDTH : 0;
  fillImg.visible = fillImg.width > 0;
}
