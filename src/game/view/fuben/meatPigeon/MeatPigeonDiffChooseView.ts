/** The difficulties of the rogue-like run. */
import { BaseView } from '#core/base/BaseView';
import { carbon } from '#core/features';
import { CarbonConst } from '#data/const/CarbonConst';
import { MeatPigeonDiffChooseItemRender } from './MeatPigeonDiffChooseItemRender.ts';

/**
 * Lists the difficulties and locks those above the highest one that the passed chapters have
 * opened.
 */
const CHAPTERS = 5;

export interface MeatPigeonDiffChooseView extends Skin<'RogueDifficultySkin'> {}
export class MeatPigeonDiffChooseView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RogueDifficultySkin';
    this.difficultyList.itemRenderer = MeatPigeonDiffChooseItemRender;
  }

  override onOpen(): void {
    const { rogueRun } = carbon();
    if (!rogueRun) return;
    // With 5 chapters to a difficulty, 4 passed gives 0 + 1 = 1 and 5 passed gives 1 + 1 = 2: the
    // last chapter opens the next difficulty.
    const highest = Math.floor(rogueRun.maxPassedChapterId / CHAPTERS) + 1;
    this.difficultyList.items = Object.values(CarbonConst.DIFFICULTY).map(type => ({
      type,
      isLock: type > highest,
    }));
  }
}
