/** One of the three rebels, on its tab of the rebels' window. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { type Rebel, UnionRebelData } from '#game/model/union/UnionRebelData';

type RebelTab = Skin<'UnionRebelSkin'>['tabsGrp']['tabGrp1'];

/** By their kinds; all above are of the last. */
const KINDS = ['小头目', '大头目', '魁首'];

export const rebelRow = ({ rebelId }: Rebel) => ConfigUtil.getRow('CORPS_REBEL_FIG', rebelId);

/** The monster that lends the rebel its figure. */
export const monsterOf = (rebel: Rebel) =>
  ConfigUtil.getRow('MONSTER_FIG', rebelRow(rebel)?.monsters[0]?.[1] ?? 0);

export class unionMJItemRenderer {
  private readonly tab: RebelTab;
  private rebel: Rebel;

  constructor(tab: RebelTab, rebel: Rebel) {
    this.tab = tab;
    this.rebel = rebel;
    this.show(rebel);
  }

  show(rebel: Rebel): void {
    this.rebel = rebel;
    const row = rebelRow(rebel);
    const monster = monsterOf(rebel);
    const { figureGrp, kindLbl, nameLbl } = this.tab;
    kindLbl.text = KINDS[(row?.kind ?? 0) - 1] ?? KINDS.at(-1) ?? '';
    nameLbl.elements = TextUtil.parseRichText(row?.name);
    figureGrp.frameImg.source = UIUtil.qualityFrame(monster?.quality ?? 0);
    figureGrp.iconImg.source = ArtConst.ICON + (monster?.model ?? 0) + ArtConst.IMAGE;
    this.tick();
  }

  set chosen(isChosen: boolean) {
    this.tab.chosenImg.visible = isChosen;
  }

  /** Grey until it is back. */
  tick(): void {
    UIUtil.setGray(this.tab.figureGrp, UnionRebelData.waitOf(this.rebel) > 0);
  }
}
