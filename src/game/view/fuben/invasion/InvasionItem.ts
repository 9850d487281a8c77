/** Somebody who has withstood a stage: how many waves, and how quickly. */
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { InvasionRun } from '#game/model/fuben/InvasionState';
import { openProfile } from '#game/view/common/parts/openProfile';
import { roundText, timeText } from './invasionTexts.ts';

/**
 * Fills one row of the ranking with rank, name, waves and time, the last two worded by the shared
 * text helpers. A tap on the underlined name opens that player's profile.
 */
export interface InvasionItem extends Skin<'InvasionItemSkin'>, ItemRenderer<InvasionRun> {}
export class InvasionItem extends ItemRenderer<InvasionRun> {
  constructor() {
    super();
    this.skinName = 'InvasionItemSkin';
    // The id is read at the tap, not when the row is built, so it belongs to the run shown at that
    // time.
    UIUtil.onTap(this.nameLbl, () => openProfile(this.data.roleId));
  }

  protected override onData(): void {
    const { name, rank, round, time } = this.data;
    this.rankLbl.text = `${rank}`;
    this.nameLbl.elements = [{ text: name, style: { underline: true } }];
    this.roundLbl.text = roundText(round);
    this.timeLbl.text = timeText(time);
  }
}
