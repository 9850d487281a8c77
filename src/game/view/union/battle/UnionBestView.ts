/** The guild that has won the last battle, with all its members, and how others can take its place. */
import { BaseView } from '#core/base/BaseView';
import { codeText } from '#core/getText';
import type { BestUnion } from '#game/model/UnionModel';
import { flagImage } from '../looks.ts';
import { UnionBestItemRenderer } from './UnionBestItemRenderer.ts';

/** Codes of the texts about it. */
const [HEADING, RULES] = [4014, 4015];
/**
 * One text holds all the rules: `a|b` becomes two elements, each of which starts its own line.
 */
const BETWEEN_RULES = '|';

export interface UnionBestView extends Skin<'UnionBestSkin'> {}
export class UnionBestView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UnionBestSkin';
    this.memberScr.memberList.itemRenderer = UnionBestItemRenderer;
  }

  /**
   * The guild comes as the argument and isn't read from the model, so newer data shows only when
   * the window is opened again with it, as the map does.
   */
  override onOpen({ days, flagImageId, members, name, serverId }: BestUnion): void {
    // Decides between the guild with its members and the group for an empty place. The rules are
    // shown in both cases.
    const isThere = name !== '';
    const { daysLbl, flagImg, nameLbl, serverLbl } = this.guildGrp;
    this.guildGrp.visible = isThere;
    nameLbl.text = name;
    flagImg.source = flagImage(flagImageId);
    daysLbl.text = `蝉联${days}场`;
    serverLbl.text = `${serverId}服`;
    this.memberScr.visible = isThere;
    this.emptyGrp.visible = !isThere;
    this.memberScr.memberList.items = members;
    // The heading has no line break of its own; each rule brings one in front.
    this.rulesLbl.elements = [
      { text: codeText(HEADING), style: { size: 22, bold: true } },
      ...codeText(RULES)
        .split(BETWEEN_RULES)
        .map(rule => ({ text: `\n${rule}`, style: { size: 20 } })),
    ];
  }
}
