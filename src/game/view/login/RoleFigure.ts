/** A figure that dances and calls out while a player thinks about taking it. */

import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { FrameClip } from '#engine';

const { SKILL, STAND } = ArtConst.ACTION;

export class RoleFigure extends FrameClip {
  private sequence: string = STAND;

  constructor() {
    super();
    this.on('complete', () => this.dance(this.sequence === STAND ? SKILL : STAND));
    this.on('removed', () => Util.removeMovieClip(this));
  }

  /** Nothing is to be seen until the figure has come. Of several, only the last one comes. */
  become(figure: number): void {
    this.visible = false;
    Util.loadMovieClip(this, this, ArtConst.CREATE_CLIP + figure, () => {
      GameGlobal.sound.playByName(ArtConst.VOICE + figure, true);
      this.dance(STAND);
      this.visible = true;
    });
  }

  private dance(sequence: string): void {
    this.sequence = sequence;
    this.play(sequence);
  }
}
