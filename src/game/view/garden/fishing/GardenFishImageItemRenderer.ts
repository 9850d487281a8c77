/** A kind of fish in the catalogue, with the reward for the first one. */

import { gardenCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ON_PAPER } from '#data/const/colours';
import { GardenConst } from '#data/const/GardenConst';
import { ItemRenderer, stopTweens, tween } from '#engine';
import type { CatalogueEntry } from '#game/model/GardenModel';
import { showPortrait, weightText } from './fishFacts.ts';

/**
 * Fills one cell of the catalogue and sends the claim when it is tapped. onData writes the facts
 * from the fish's table row and from the player's own catch, if there is one, then hands the
 * reward part to showReward. The getter waits decides both whether the reward is shown and whether
 * a tap sends a request, so the two always agree.
 */
const ROCK = { turn: 20, time: 500 };
const VALUE = { textColor: ON_PAPER.enough, bold: true };

export interface GardenFishImageItemRenderer extends Skin<'GardenCatalogueSkin'> {}
export class GardenFishImageItemRenderer extends ItemRenderer<CatalogueEntry> {
  constructor() {
    super();
    this.skinName = 'GardenCatalogueSkin';
    UIUtil.onTap(this, this.claim, this);
  }

  protected override onData(): void {
    const { cfg, data, max = 0 } = this.data;
    showPortrait(this.portraitGrp, cfg);
    UIUtil.setGray(this.portraitGrp, !data);
    const { bigImg, bowlLbl, mostLbl, nameLbl, ownLbl } = this.factsGrp;
    nameLbl.text = cfg.name;
    UIUtil.showQuality(nameLbl, cfg.quality);
    bowlLbl.text = GardenConst.KIND_NAME[cfg.bowl] ?? '';
    // A row without attributes falls back to a value of 0. The value counts per unit of weight: 2
    // with a max of 1500 gives +3000 beside 15.00斤.
    const [attr, value] = cfg.attrs[0] ?? [0, 0];
    mostLbl.elements = [
      { text: `最重${weightText(max)}　` },
      { text: `${Util.attrName(attr) ?? ''}+${value * max}`, style: VALUE },
    ];
    ownLbl.text = `我的纪录 ${data ? weightText(data.weight) : '0斤'}`;
    setShown(bigImg, data && data.weight >= cfg.bigWeight);
    this.showReward();
  }

  protected override onExit(): void {
    // The rocking loops without end, so it has to be stopped here.
    stopTweens(this.rewardGrp.rewardImg);
  }

  private get waits(): boolean {
    // Strictly 0: a fish never caught has no data, gives undefined, and so has no reward waiting.
    return this.data.data?.claimed === 0;
  }

  private showReward(): void {
    const { rewardImg, rewardLbl } = this.rewardGrp;
    setShown(this.rewardGrp, this.waits);
    // When onData runs again, the former loop ends and the picture stands upright before a new one
    // begins.
    stopTweens(rewardImg);
    rewardImg.rotation = 0;
    if (!this.waits) return;
    const [item, count] = this.data.cfg.reward;
    rewardImg.source = UIUtil.iconById(item);
    rewardLbl.text = `×${Util.formatDecimalUnits(count)}`;
    tween(rewardImg, { loop: true })
      .to({ rotation: ROCK.turn }, ROCK.time)
      .to({ rotation: 0 }, ROCK.time)
      .to({ rotation: -ROCK.turn }, ROCK.time)
      .to({ rotation: 0 }, ROCK.time);
  }

  private claim(): void {
    if (this.waits) gardenCtrl().fishingOp(GardenConst.FISHING_ACT.CLAIM, this.data.id);
  }
}
