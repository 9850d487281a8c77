/** The base of popups that tell about one thing and let the player do something with it. Its skin is a `DetailPopup`. */
import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { DisplayNode, Group, Image, Label, List, RichLabel, TextElement } from '#engine';
import { Shine } from '#game/view/hero/Shine';
import { type DetailSection, DetailSectionCell } from '../cells/DetailSectionCell.ts';
import { type BuyPanelPart, type Goods, ShopBuyNewView } from '../parts/ShopBuyNewView.ts';
import type { SkinWith } from './SkinWith.ts';

/** From this quality on, a light runs over the thing. */
const SHINING = 7;

interface DetailParts {
  readonly effectGrp: Group;
  readonly frameImg: Image;
  readonly iconImg: Image;
  readonly nameLbl: Label;
  readonly noteLbl: RichLabel;
  readonly sectionList: List;
  readonly buyGrp: BuyPanelPart;
  readonly actionsGrp: Group;
}

export abstract class DetailView extends BaseView {
  private readonly parts = this as unknown as DetailParts;
  private readonly shop: ShopBuyNewView;
  private readonly shine: Shine;

  constructor(skin: SkinWith<DetailParts>) {
    super();
    this.skinName = skin;
    this.shop = new ShopBuyNewView(this.parts.buyGrp);
    this.shine = new Shine(this.parts.effectGrp);
    this.on('removed', this.shine.stop, this.shine);
    this.parts.sectionList.itemRenderer = DetailSectionCell;
    setShown(this.parts.buyGrp, false);
  }

  /** `note` stands below the name. */
  protected showHead(itemId: number, note: readonly TextElement[] = []): void {
    const item = ConfigUtil.getItem(itemId);
    this.parts.frameImg.source = UIUtil.qualityFrame(item?.quality);
    this.parts.iconImg.source = UIUtil.itemIconPath(item?.icon);
    this.parts.nameLbl.text = item?.name ?? '';
    UIUtil.showQuality(this.parts.nameLbl, item?.quality);
    this.parts.noteLbl.elements = note;
    setShown(this.parts.noteLbl, note.length > 0);
    if ((item?.quality ?? 0) >= SHINING) this.shine.start();
    else this.shine.stop();
  }

  /** Those that have nothing to tell are left out, until they have. */
  protected showSections(sections: readonly DetailSection[]): void {
    this.parts.sectionList.items = sections.filter(
      ({ attrs, items, stars, text }) =>
        stars !== undefined || [attrs, items, text].some(part => part?.length),
    );
  }

  /** The buttons that make sense now, and what belongs to them; all else of the row is hidden. */
  protected showActions(...shown: readonly DisplayNode[]): void {
    for (const part of this.parts.actionsGrp.children) setShown(part, shown.includes(part));
    setShown(this.parts.actionsGrp, shown.length > 0);
  }

  /** Shops open the popup with what they sell. */
  protected sell(goods: Goods | null | undefined): void {
    setShown(this.parts.buyGrp, goods);
    if (goods) this.shop.init(goods);
  }
}
