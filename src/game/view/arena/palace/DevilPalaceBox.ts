/** A box that lies in the palace of silence. Whoever touches it first carries it. */
import { arena, arenaCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Component, type NodeEvent, type Touch } from '#engine';
import type { Reply } from '#game/model/Reply';
import { MOST_CARRIED } from '#rules/palaceFloors';

type Box = Reply<'SC_PALACE_BARRIER_BOX_INFO'>['boxes'][number];

/** From its corner to the middle of its foot. */
const ANCHOR = { x: 43, y: 45 };

export interface DevilPalaceBox extends Skin<'PalaceBoxSkin'> {}
export class DevilPalaceBox extends Component {
  private id = 0;

  constructor() {
    super();
    this.skinName = 'PalaceBoxSkin';
    this.boxImg.on('touchBegin', this.open, this);
    // The map below would take it for a place to walk to.
    this.on('tap', (event: NodeEvent<Touch>) => event.stopPropagation());
  }

  setBox({ id, x, y }: Box): void {
    this.id = id;
    this.x = x - ANCHOR.x;
    this.y = y - ANCHOR.y;
  }

  private open(): void {
    if ((arena().palaceSelf?.items.length ?? 0) >= MOST_CARRIED)
      GameGlobal.tips.refuse(getText('DEVIL_PALACE_BOX_FULL'));
    else arenaCtrl().requestPalaceOpenBox(this.id);
  }
}
