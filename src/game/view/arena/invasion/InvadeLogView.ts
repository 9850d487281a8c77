/** What the player has done in another centre, told after he has come home. */
import { BaseView } from '#core/base/BaseView';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ON_PAPER } from '#data/const/colours';
import type { TextElement } from '#engine';
import type { Reply } from '#game/model/Reply';
import type { BattleUI } from '#game/view/battle/BattleUI';
import { centreName, centrePicture } from './centres.ts';

/**
 * Writes the report of a finished trip into another centre as a single rich text, with plain words
 * between marked names and figures. Names have one colour, losses and gains one each. The view
 * asks for nothing itself: the report is handed to onOpen, and afterwards the battle window is
 * told that it no longer has one to open.
 */
const [NAME, LOSS, GAIN] = [0xa34a0e, ON_PAPER.short, ON_PAPER.enough];

const marked = (text: string | number, textColor: number): TextElement => ({
  text: String(text),
  style: { textColor, bold: true },
});

export interface InvadeLogView extends Skin<'InvadeLogSkin'> {}
export class InvadeLogView extends BaseView {
  constructor() {
    super();
    this.skinName = 'InvadeLogSkin';
  }

  override onOpen(report: Reply<'SC_ALIEN_SINGLE_RESULT'>): void {
    // The numbered fields get their meaning here; the sentence below relies on this order of
    // wounds, kills, cores and losses.
    const { centreId, score, value1: wounds, value2: kills, value3: cores, value4: losses } = report;
    // One element serves both places where the centre is named.
    const centre = marked(centreName(centreId), NAME);
    this.centreImg.source = centrePicture(centreId);
    this.textLbl.elements = [
      marked(player().roleName, NAME),
      { text: ' 孤身攻入 ' },
      centre,
      { text: '，如今已平安归来。\n在 ' },
      centre,
      { text: ' 期间，\n身负重伤 ' },
      marked(`×${wounds}`, LOSS),
      { text: '\n击败修士 ' },
      marked(kills, GAIN),
      { text: ' 名\n攻打灵核 ' },
      marked(cores, GAIN),
      { text: ' 次\n惜败 ' },
      marked(losses, LOSS),
      { text: ' 场\n为本位面立下战功 ' },
      marked(score, GAIN),
      { text: ' 点。' },
    ];
    const battle = GameGlobal.viewer.getView('BATTLE_UI') as BattleUI | undefined;
    // The battle window need not exist. Where it does, its opener is cleared because the report is
    // now open.
    if (battle) battle.invadeLogOpener = null;
  }
}
