/** A recommended line-up: what it is good at, and who stands in it. */

import { TextUtil } from '#core/utils/TextUtil';
import { ArtConst } from '#data/const/ArtConst';
import type { RowOf } from '#data/tables/Tables';
import { ImageHeroItem } from '../image/ImageHeroItem.ts';
import { ownCharacterId } from '../image/ownCharacter.ts';
import { HelpEntry } from './HelpEntry.ts';

/**
 * Shows one row of the line-up table, with camp picture, title and description in the header and
 * the heroes as cells in the detail part. The camp picture is named by the row's key, which the
 * window adds as `id`.
 */
const FULL_LINE_UP = 6;

export interface HelpZrtjRenderer extends Skin<'HelpLineUpSkin'> {}
export class HelpZrtjRenderer extends HelpEntry<RowOf<'RECOMMENDED_LINE_UP'>> {
  constructor() {
    super('HelpLineUpSkin');
    this.detailGrp.heroList.itemRenderer = ImageHeroItem;
  }

  protected override onData(): void {
    const { description, heroes, id, title } = this.data;
    const { campImg, descLbl, titleLbl } = this.headerGrp;
    campImg.source = ArtConst.CAMP_ICON + id + ArtConst.IMAGE;
    titleLbl.text = title;
    descLbl.elements = TextUtil.parseRichText(description);
    const own = heroes.length < FULL_LINE_UP ? ownCharacterId() : undefined;
    // The player's own character goes in front when the row leaves a place free: five heroes make
    // six cells, six stay six.
    const ids = [...(own === undefined ? [] : [own]), ...heroes.map(([hero]) => hero)];
    this.detailGrp.heroList.items = ids.map(hero => ({ id: hero, hero: true }));
  }
}
