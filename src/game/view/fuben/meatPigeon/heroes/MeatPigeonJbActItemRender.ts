/** A bond of the line-up: how many members stand there, and how many its levels need. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { runIcon } from './runHero.ts';

export interface ActiveBond {
  readonly id: number;
  readonly count: number;
  /** Of the highest level that is reached; 0 for none. */
  readonly quality: number;
  readonly icon: string;
  readonly name: string;
  /** Members that the levels need. */
  readonly numList: readonly number[];
  /** Levels that are reached. */
  readonly actNum: number;
}

const [IN_FORCE, OTHER] = [0xffffff, 0xc1c1c1];

export interface MeatPigeonJbActItemRender extends Skin<'RogueActiveBondSkin'>, ItemRenderer<ActiveBond> {}
export class MeatPigeonJbActItemRender extends ItemRenderer<ActiveBond> {
  constructor() {
    super();
    this.skinName = 'RogueActiveBondSkin';
    UIUtil.onTap(this, () => GameGlobal.viewer.show('MEAT_PIGEON_JB_INFO_VIEW', this.data.id));
  }

  protected override onData(): void {
    const { actNum, count, icon, name, numList, quality } = this.data;
    this.frameImg.source = UIUtil.qualityFrame(Math.max(1, quality));
    this.iconImg.source = runIcon(icon);
    this.countLbl.text = String(count);
    this.nameLbl.text = name;
    this.levelLbl.elements = numList.map((needed, i) => ({
      text: `${i > 0 ? '/' : ''}${needed}`,
      style: { textColor: count >= needed && i + 1 === actNum ? IN_FORCE : OTHER },
    }));
  }
}
