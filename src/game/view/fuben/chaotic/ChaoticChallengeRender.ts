/** So many stars of a chapter of the chaotic battle, and what they bring. */

import { carbonCtrl } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { CommonConst } from '#data/const/CommonConst';
import { ItemRenderer } from '#engine';
import type { ChaoticChapter } from '#game/model/fuben/ChaoticData';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';

/**
 * Shows a challenge as a number of stars with its rewards, and lets the player collect them. The
 * chapter's window builds these records from the config and the progress, so a cell only displays
 * what it is given and sends the claim for it. The new state comes back with the next list of
 * records, not from the tap.
 */
export interface ChaoticChallenge {
  readonly data: ChaoticChapter['cfg']['challenges'][number];
  readonly chapter: number;
  /** From 1. */
  readonly index: number;
  /** 0 to be earned, 1 earned, 2 collected. */
  readonly state: number;
}

/** Beside or below the picture of a star. */
export const starText = (stars: number): string => `×${stars}`;

const { OPEN, READY, TAKEN } = CommonConst.REWARD_STATE;

export interface ChaoticChallengeRender extends Skin<'ChaoticChallengeSkin'> {}
export class ChaoticChallengeRender extends ItemRenderer<ChaoticChallenge> {
  static keyOf({ index }: ChaoticChallenge): unknown {
    return index;
  }

  constructor() {
    super();
    this.skinName = 'ChaoticChallengeSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    // The data is read at the tap, so a cell that has since been given another challenge claims
    // that one.
    UIUtil.onTap(this.claimBtn, () =>
      carbonCtrl().claimChaoticStarReward(this.data.chapter, this.data.index),
    );
  }

  protected override onData(): void {
    const [stars, rewards] = this.data.data;
    const { state } = this.data;
    this.starLbl.text = starText(stars);
    this.rewardList.items = rewards;
    // At most one of the button, the label and the mark is seen, as the state equals only one of
    // the three.
    this.claimBtn.visible = state === READY;
    this.openLbl.visible = state === OPEN;
    this.takenGrp.visible = state === TAKEN;
    UIUtil.setRedDot(this.claimBtn, state === READY, -2, -2);
  }
}
