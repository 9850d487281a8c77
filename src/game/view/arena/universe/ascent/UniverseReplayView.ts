/** For those who have risen without being asked anything: they may walk the way once more. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { barrierToAscend, challengeAscent } from './challengeAscent.ts';

export interface UniverseReplayView extends Skin<'UniverseReplaySkin'> {}
export class UniverseReplayView extends BaseView {
  constructor() {
    super();
    this.skinName = 'UniverseReplaySkin';
    UIUtil.onTap(this.challengeBtn, () => {
      if (challengeAscent(['CARBON_WIN', 'UNIVERSE_MAIN_WIN'])) this.close();
    });
    keepBarrier(this.challengeBtn, barrierToAscend);
  }
}
