/** A buff of the invasion. A tap tells what it does, and how much the own centre's officials add to it. */

import { arena } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';

export interface PlanesAttr {
  readonly id: number;
  readonly cfg: RowOf<'CROSS_INVADE_ATT_FIG'>;
}

/**
 * Ids without a row in the table are dropped, so the result can be shorter than `buffs`; the order
 * stays, and an id given twice appears twice.
 */
export const planesAttrs = (buffs: readonly number[]): PlanesAttr[] =>
  buffs.flatMap(id => {
    const cfg = ConfigUtil.getRow('CROSS_INVADE_ATT_FIG', id);
    return cfg ? [{ id, cfg }] : [];
  });

/** It grows with official posts. */
const BY_POSTS = 1;
const TITLE = '位面加成';

export interface PlanesAttrRender extends Skin<'PlanesAttrSkin'> {}
export class PlanesAttrRender extends ItemRenderer<PlanesAttr> {
  /**
   * In per cent; the upper end of what `explain` shows, however many posts are held.
   */
  static readonly maxBonusPercent = 30;

  constructor() {
    super();
    this.skinName = 'PlanesAttrSkin';
    UIUtil.onTap(this, this.explain, this);
  }

  protected override onData(): void {
    this.iconImg.source = ArtConst.ICON + this.data.cfg.icon + ArtConst.IMAGE;
  }

  private explain(): void {
    const { kind, text, values } = this.data.cfg;
    const lines = [text];
    if (kind === BY_POSTS) {
      const count = arena().mapInfo?.postCount ?? 0;
      // The table holds hundredths of a per cent for each post: a value of 250 gives 2.5, so 4
      // posts show 10% and 20 posts would make 50 but show 30%. A missing value counts as 0.
      const each = (values?.[0]?.[0] ?? 0) / 100;
      lines.push(
        `本位面现任官职：${count}`,
        `当前提升：${Math.min(PlanesAttrRender.maxBonusPercent, each * count)}%`,
      );
    }
    // RULE_UI gets one string with '|' between the lines, so a buff of another kind sends its text
    // alone.
    GameGlobal.viewer.show('RULE_UI', lines.join('|'), TITLE);
  }
}
