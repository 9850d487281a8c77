/** Stands on a joint of a bracket, and leads to the games of the pair that has met there. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Component } from '#engine';
import type { PairResult } from '#game/model/arena/records';

export interface ArenaCrossFinalVedio extends Skin<'ArenaCrossFinalVedioSkin'> {}
export class ArenaCrossFinalVedio extends Component {
  private readonly results: readonly PairResult[];

  constructor(results: readonly PairResult[]) {
    super();
    this.skinName = 'ArenaCrossFinalVedioSkin';
    this.results = results;
    UIUtil.onTap(this, this.onTap, this);
  }

  private onTap(): void {
    if (this.results.some(({ vadioId }) => vadioId))
      GameGlobal.viewer.open('CROSS_BATTLE_RESHOW', this.results);
  }
}
