/** All stars of a shape: how strong they make its skill, and what all heroes gain. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { transformStarRow } from '#rules/gains/transformGains';
import { HuaShenUpstarListItemRenderer, type TransformStar } from './HuaShenUpstarListItemRenderer.ts';

/**
 * Builds the list of stars once on opening, from the table and the star in the player's record. A
 * shape without a record counts as star 0, so none is marked as reached.
 */
export interface HuaShenUpstarListView extends Skin<'TransformStarsSkin'> {}
export class HuaShenUpstarListView extends BaseView {
  constructor() {
    super();
    this.skinName = 'TransformStarsSkin';
    this.starList.itemRenderer = HuaShenUpstarListItemRenderer;
  }

  override onOpen(id = 0): void {
    const current = heroes().getTransformRecord(id)?.star ?? 0;
    const stars: TransformStar[] = [];
    // The first missing row ends the loop, so stars must be numbered from 1 without gaps.
    for (let star = 1; ; star++) {
      const row = transformStarRow(ConfigUtil.getRow, id, star);
      if (!row) break;
      stars.push({ row, star, isReached: star <= current });
    }
    this.starList.items = stars;
  }
}
