/** A hero or a treasure as a card of the gallery; the line-ups of the help centre are shown with it too. */

import { heroes, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { PackageConst } from '#data/const/PackageConst';
import { ItemRenderer } from '#engine';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import { OWN_CHARACTER, ownCharacterId } from './ownCharacter.ts';

export interface ImageCard {
  readonly id: number | string;
  readonly hero: boolean;
  /** Of the gallery: a tap shows the hero as everybody could have it. */
  readonly isImage?: boolean;
}

const { BAG_KIND, ITEM_TYPE } = PackageConst;
const { CAMP_ICON, IMAGE, QUALITY_CARD } = ArtConst;

/** Of higher qualities the cards look the same. */
const HIGHEST_CARD = 7;

/** Where treasures are shown at their best. */
const PREVIEWS = {
  [ITEM_TYPE.TYPE_EQUIP]: ['EQUIP_INFO_POP', BAG_KIND.TYPE_EQUIP],
  [ITEM_TYPE.TYPE_FATE_STAR]: ['FATE_STAR_DETAIL', BAG_KIND.TYPE_FATE_STAR],
  [ITEM_TYPE.TYPE_TALISMAN]: ['MAGIC_DETAIL', BAG_KIND.TYPE_TALISMAN],
} as const;

export interface ImageHeroItem extends Skin<'ImageHeroSkin'> {}
export class ImageHeroItem extends ItemRenderer<ImageCard> {
  constructor() {
    super();
    this.skinName = 'ImageHeroSkin';
    UIUtil.onTap(this, this.onTap, this);
  }

  protected override onData(): void {
    const { hero, id } = this.data;
    const heroRow = hero ? ConfigUtil.getHero(id) : undefined;
    const item = hero ? undefined : ConfigUtil.getItem(id);
    const { name = '', quality = 1 } = heroRow ?? item ?? {};
    const isOwnCharacter = Number(id) === ownCharacterId();
    const owned = items().ownedEquipIds ?? [];
    this.cardImg.source = QUALITY_CARD + Math.min(quality, HIGHEST_CARD) + IMAGE;
    this.portraitImg.source = heroRow ? heroRow.portrait + IMAGE : null;
    this.campImg.source = heroRow ? CAMP_ICON + heroRow.camp + IMAGE : null;
    this.iconImg.source = UIUtil.itemIconPath(item?.icon);
    this.nameLbl.text = isOwnCharacter ? OWN_CHARACTER : name;
    this.unownedGrp.visible = hero && !isOwnCharacter && !owned.includes(Number(id));
  }

  private onTap(): void {
    const { id, isImage } = this.data;
    if (isImage) this.showDetail();
    else if (Number(id) === ownCharacterId()) {
      GameGlobal.viewer.open('HERO_INFO_VIEW', heroes().getLineupHeroById(1));
    } else Util.showItemInfo(id);
  }

  private showDetail(): void {
    const { viewer } = GameGlobal;
    const id = Number(this.data.id);
    const type = ConfigUtil.getItem(id)?.type;
    if (type === ITEM_TYPE.TYPE_HERO) {
      viewer.open('HERO_INFO_VIEW', id);
    } else if (type && type in PREVIEWS) {
      const [window, kind] = PREVIEWS[type as keyof typeof PREVIEWS];
      viewer.open(window, new BagPropItemData().initPreviewPreset(id, kind));
    }
  }
}
