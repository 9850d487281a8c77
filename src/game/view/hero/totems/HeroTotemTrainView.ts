/** Trains all totems at once, with one item or with all that the player has. */
import { BaseView } from '#core/base/BaseView';
import { heroCtrl, heroes, player } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { Button } from '#engine';
import { GrowthPanel } from '#game/view/common/parts/GrowthPanel';
import { TRAINING_ITEM, trainingAttrs } from '#rules/gains/totemGains';
import { toldAttrs } from '#rules/growth/wornAttrs';

/**
 * Shows how often the totems have been trained, what this and the next training give, and sends
 * the training. The GrowthPanel reports taps to onTrain with the button, which decides how many
 * items go out. The count lives in the totem data alone, and refresh reads it on each run.
 */
const TIMES = { textColor: ON_PAPER.enough };

export interface HeroTotemTrainView extends Skin<'TotemTrainSkin'> {}
export class HeroTotemTrainView extends BaseView {
  private readonly panel: GrowthPanel;

  constructor() {
    super();
    this.skinName = 'TotemTrainSkin';
    const { manyBtn } = this.growthGrp.buttonsGrp;
    // The button for many sends as many items as the player holds at the moment of the tap; the
    // other sends 1.
    this.panel = new GrowthPanel(this.growthGrp, (_, button) =>
      this.onTrain(button === manyBtn ? player().getResourceAmount(TRAINING_ITEM) : 1, button),
    );
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    const { trainLevel } = heroes().totemData;
    // The title depends on whether the asked number is the present one: with 5 trainings done, 5
    // is titled as the current step and 6 as the next.
    const step = (times: number) => ({
      name: times === trainLevel ? '当前' : '下一次',
      attrs: toldAttrs(trainingAttrs(ConfigUtil.getRow, times)),
    });
    this.timesLbl.elements = [{ text: '已淬炼 ' }, { text: `${trainLevel}次`, style: TIMES }];
    // Each training costs one item, however many came before, so costOf needs no argument.
    this.panel.show({
      told: { at: step },
      price: { from: trainLevel, costOf: () => [[TRAINING_ITEM, 1]] },
    });
  }

  private onTrain(count: number, button: Button): void {
    ask(this, {
      send: () => heroCtrl().sendTotemTrain(TRAINING_ITEM, count),
      answer: ServerConst.MESSAGE_ID.SC_HERO_STAGE_INFO_CHANGE,
      // Passed as a function, so that the count can be read again from the totem data after the
      // answer.
      grows: () => heroes().totemData.trainLevel,
      button,
      done: () => {
        const { stepsGrp } = this.growthGrp;
        // Half the width and the height of the steps put the effect in the middle, at the lower
        // edge of the steps.
        UIUtil.celebrateIn(this.growthGrp, { scale: 1.5, x: this.growthGrp.width / 2, y: stepsGrp.height });
      },
    });
  }
}
