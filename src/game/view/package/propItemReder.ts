/** The cell of the bag: a thing or a hero, with what has been worked into it, and a tick while several are chosen. */

import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import type { EventTelling } from '#core/GameMessager';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import type { ItemRow } from '#data/tables/Tables';
import { ItemRenderer, type TextElement } from '#engine';
import { HeroData } from '#game/model/hero/HeroData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { showBreaks, showStars } from '../per/showStars.ts';
import { type BagEntry, itemIdOf, uidOf } from './BagEntry.ts';

const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_HERO, TYPE_RIDE, TYPE_SHENBING, TYPE_TALISMAN, TYPE_XIANHUN } =
  PackageConst.ITEM_TYPE;

const PLAIN_FRAME = 'cell_empty_png';
const NAME_LENGTH = 5;
const NAME_WIDTH = 123;
/** Within the frame. */
const COUNT_WIDTH = 98;
const ADDED = { size: 20, textColor: 0xffffff, stroke: 2, strokeColor: 0xaf0808 };

const GEM = 'icon_gem_green_png';
const STAR = 'star_png';

/** The best heroes that can be taken apart, and only as long as nobody has raised them. */
const BEST_TO_SPARE = 6;

interface Growth {
  level: number;
  /** Follows the name. */
  added?: number;
  /** A sign with a number beside it. */
  mark?: { image: string; value: number };
  /** From the sixth on, they make the first ones great. */
  stars?: number;
  breaks?: number;
}

function equipmentGrowth(item: BagPropItemData): Growth {
  const { level, refine } = item.equipInfo;
  const stars = item.equipInfo.valueOfType(HeroConst.FORGE_OP.CAST_GOLD);
  const growth = { level, added: refine, stars };
  return stars > 0 ? growth : { ...growth, mark: { image: GEM, value: item.gemTotal() } };
}

const gearGrowth = ({ equipInfo: { level, refine, star } }: BagPropItemData): Growth => ({
  level,
  added: refine,
  mark: { image: STAR, value: star },
});

const charmGrowth = ({ equipInfo: { level } }: BagPropItemData): Growth => ({ level });

const heroGrowth = ({ level, star, breakLevel }: HeroData): Growth => ({
  level,
  added: star,
  breaks: breakLevel,
});

const GROWTHS: Partial<Record<number, (item: BagPropItemData) => Growth>> = {
  [TYPE_EQUIP]: equipmentGrowth,
  [TYPE_RIDE]: gearGrowth,
  [TYPE_SHENBING]: gearGrowth,
  [TYPE_FATE_STAR]: charmGrowth,
  [TYPE_TALISMAN]: charmGrowth,
  [TYPE_XIANHUN]: charmGrowth,
};

/** What is told of a tick, by the type of what was ticked. */
const TICKS: Partial<
  Record<number, readonly [ticked: EventTelling<[uid: number]>, unticked: EventTelling<[uid: number]>]>
> = {
  [TYPE_EQUIP]: [MessageConst.PACKAGE_EQUIP_SELECT, MessageConst.PACKAGE_EQUIP_NOT_SELECT],
  [TYPE_HERO]: [MessageConst.PACKAGE_HERO_SELECT, MessageConst.PACKAGE_HERO_NOT_SELECT],
};

export interface propItemReder extends Skin<'PropItemSkin'> {}
export class propItemReder extends ItemRenderer<BagEntry> {
  private itemRow: ItemRow | undefined;

  constructor() {
    super();
    this.skinName = 'PropItemSkin';
    this.tickBox.on('change', this.onTickChanged, this);
  }

  get itemType(): number {
    return this.itemRow?.type ?? 0;
  }

  /** Whether the player may tick it by hand; what somebody has worked on is kept from mistakes. */
  get isSelectable(): boolean {
    const { data } = this.data;
    if (data instanceof HeroData) {
      return data.quality < BEST_TO_SPARE || (data.quality === BEST_TO_SPARE && !data.isDeveloped);
    }
    return this.itemType === TYPE_EQUIP && !data.hasUpgradeLevels();
  }

  protected override onData(): void {
    const { data, isChoosing, isChosen } = this.data;
    const row = ConfigUtil.getItem(itemIdOf(data));
    this.itemRow = row;
    this.frameImg.source = UIUtil.qualityValue4(row?.quality) || PLAIN_FRAME;
    this.iconImg.source = UIUtil.itemIconPath(row?.icon);
    const growth = data instanceof HeroData ? heroGrowth(data) : GROWTHS[this.itemType]?.(data);
    // What grows is one of its own.
    this.countLbl.text = growth && data.count === 1 ? '' : Util.formatDecimalUnits(data.count);
    fitWidth(this.countLbl, COUNT_WIDTH);
    this.showGrowth(growth ?? { level: 0 });
    this.tickBox.visible = isChoosing && this.isSelectable;
    this.tickBox.selected = isChosen;
    this.chosenImg.visible = isChoosing ? isChosen && !this.isSelectable : this.selected;
  }

  private showGrowth({ level, added = 0, mark, stars = 0, breaks = 0 }: Growth): void {
    this.levelLbl.text = level > 1 ? String(level) : '';
    this.markGrp.visible = (mark?.value ?? 0) > 0;
    this.markGrp.markImg.source = mark?.image ?? '';
    this.markGrp.markLbl.text = String(mark?.value);
    if (breaks > 0) showBreaks(this.starGrp, breaks);
    else showStars(this.starGrp, stars);
    this.showName(added);
  }

  private showName(added: number): void {
    const { name, quality } = this.data.data;
    const elements: TextElement[] = [
      { text: TextUtil.beginning(name, NAME_LENGTH), style: UIUtil.qualityStyle(quality) },
    ];
    if (added > 0) elements.push({ text: `+${added}`, style: ADDED });
    this.nameLbl.elements = elements;
    fitWidth(this.nameLbl, NAME_WIDTH);
  }

  /** The window keeps what is chosen, and draws it. */
  private onTickChanged(): void {
    const events = TICKS[this.itemType];
    if (!events || !this.isSelectable) return;
    const [ticked, unticked] = events;
    GameGlobal.messager.dispatch(this.tickBox.selected ? ticked : unticked, uidOf(this.data.data));
  }
}
