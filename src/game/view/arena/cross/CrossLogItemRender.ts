/** A line of the player's own games in the contest, which may lead to the fight itself. */

import { arenaCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ON_PAPER } from '#data/const/colours';
import { ItemRenderer, type TextElement } from '#engine';
import type { CrossBtlResultInfoData } from '#game/model/arena/records';

const [WINNER, LOSER, LINK] = [ON_PAPER.enough, 0xa34a0e, 0x1560a8];

export interface CrossLogItemRender extends Skin<'CrossLogItemSkin'>, ItemRenderer<CrossBtlResultInfoData> {}
export class CrossLogItemRender extends ItemRenderer<CrossBtlResultInfoData> {
  constructor() {
    super();
    this.skinName = 'CrossLogItemSkin';
    // Registered once for the renderer. The handler reads `this.data` at the moment of the tap, so
    // it follows whichever record the row shows by then.
    this.textLbl.on('link', this.onLink, this);
  }

  protected override onData(): void {
    const { gameNumber, leftName, replayId, rightName, round } = this.data;
    const text = (number: 1 | 2 | 3 | 4 | 5 | 6) => getText(`ARENA_CROSS_LOG_DES${number}`);
    // The part of the line after the player's own name. The link is added only when there is a
    // replayId, so a game without a recording has nothing to tap.
    const opponent: TextElement[] = [
      { text: text(5) },
      { text: rightName, style: { textColor: LOSER } },
      { text: '　' },
      ...(replayId
        ? [{ text: text(6), style: { textColor: LINK, underline: true, href: replayId } } as TextElement]
        : []),
    ];
    // For round 2 and game 3 the line begins with text 1, 2, text 2, 3, text 3. Without a
    // rightName text 4 takes the place of the whole opponent part, and the link goes with it, even
    // if a replayId is there.
    this.textLbl.elements = [
      { text: `${text(1)}${round}${text(2)}${gameNumber}${text(3)}` },
      { text: leftName, style: { textColor: WINNER } },
      ...(rightName ? opponent : [{ text: text(4) }]),
    ];
  }

  private onLink(): void {
    const { leftId, leftName, replayId, rightId, rightName } = this.data;
    const players = [
      { id: leftId, name: leftName },
      { id: rightId, name: rightName },
    ];
    // Left and right go over in the same order as in the record. The last argument names the view
    // of the contest.
    arenaCtrl().requestCrossReplay(replayId, players, 'ARENA_CROSS_VIEW');
  }
}
