/** Draws a hero on a card of the window of bonds, also one that is still unknown. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import type { Group, Image, Label, RichLabel } from '#engine';
import { levelTitle } from '#game/view/per/levelTitle';

interface Card {
  readonly campImg: Image;
  readonly levelLbl: Label;
  readonly nameLbl: RichLabel;
  readonly headGrp: Group & {
    readonly frameImg: Image;
    readonly headImg: Image;
    readonly unknownLbl: Label;
  };
}

interface CardRecord {
  /** Of the hero; 0 while nobody knows it. */
  sysId: number;
  level: number;
  /** The camp of an unknown hero. */
  type?: number | undefined;
}

/** Nobody becomes less than that. */
const UNKNOWN_QUALITY = 6;
const UNKNOWN_NAME = '缘定何人';

/** A tap on the name tells of the hero. */
export function listenToName({ nameLbl }: Card): void {
  nameLbl.on('link', ({ data }) => Util.showItemInfo(data));
}

export function showCard(card: Card, { level, sysId, type = 0 }: CardRecord): void {
  const { campImg, headGrp, levelLbl, nameLbl } = card;
  const hero = ConfigUtil.getHero(sysId);
  campImg.source = ArtConst.CAMP_ICON + (hero?.camp ?? type) + ArtConst.IMAGE;
  headGrp.frameImg.source = UIUtil.qualityFrameB(hero?.quality ?? UNKNOWN_QUALITY);
  headGrp.headImg.source = UIUtil.itemIconPath(hero?.icon);
  headGrp.unknownLbl.visible = !hero;
  levelLbl.text = hero ? levelTitle(level) : '';
  nameLbl.elements = hero
    ? [
        {
          text: hero.name,
          style: { ...UIUtil.qualityStyle(hero.quality), underline: true, href: String(sysId) },
        },
      ]
    : [{ text: UNKNOWN_NAME }];
}
