/** Red and golden pieces are identified once; then a hero camp can be imprinted on them, and they can be enchanted. */

import { common, heroCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { CommonConst } from '#data/const/CommonConst';
import { HeroConst } from '#data/const/HeroConst';
import { SystemConst } from '#data/const/SystemConst';
import type { AttrPair } from '#data/tables/Tables';
import type { Button, Group, Image, Label, List } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { GrowthPanel, type GrowthPart } from '#game/view/common/parts/GrowthPanel';
import { pairsOf } from '#rules/growth/attrValues';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrRangeItem3Renderer } from '../info/HeroAttrRangeItem3Renderer.ts';
import { type PieceHost, PiecePage } from './PiecePage.ts';
import { enchantName, enchantRanges } from './pieceTexts.ts';

/**
 * Draws a piece in one of two states, decided by its `ascended` flag: a growth panel that sets its
 * attributes before and after identification side by side, or a part with its camp imprint and
 * enchantments. `show` in the base class stores piece and hero and then calls `draw`, which makes
 * one of the two parts visible and fills only that one. The tap handlers read the stored piece at
 * the moment of the tap, so they depend on an earlier `show`. Identification is sent from here,
 * while imprinting and enchanting open windows of their own.
 */
export type IdentifiedPart = Group & {
  readonly campImg: Image;
  readonly campLbl: Label;
  readonly bonusLbl: Label;
  readonly enchantLbl: Label;
  readonly rangeList: List;
  readonly imprintBtn: Button;
  readonly enchantBtn: Button;
};

const NO_CAMP = '尚未拓印';
const NO_ENCHANTMENT = '附魔后获得随机属性';
const HINT = [{ text: '鉴定后可以拓印阵营、附魔' }];
const { EQUIP_FUMO, EQUIP_IDENTIFY } = SystemConst.FEATURE_ID;

/**
 * Each attribute is scaled and rounded by itself: 101 with a factor of 1.5 gives 151.5 and is told
 * as 152. The default factor of 1 gives the plain base values.
 */
const baseAttrs = (piece: BagPropItemData, factor = 1): AttrPair[] =>
  toldAttrs(pairsOf(piece.baseAttrs)).map(([attr, value]) => [attr, Math.round(value * factor)]);

export class IdentifyPage extends PiecePage {
  readonly parts: readonly Group[];
  private readonly panel: GrowthPanel;
  private readonly identifiedPart: IdentifiedPart;

  constructor(host: PieceHost, part: GrowthPart, identified: IdentifiedPart) {
    super(host);
    this.parts = [part, identified];
    this.identifiedPart = identified;
    this.panel = new GrowthPanel(part, (_, button) => this.identify(button));
    identified.rangeList.itemRenderer = HeroAttrRangeItem3Renderer;
    // The piece is read inside the arrow function and not here, because the constructor runs
    // before any `show` and the getter would throw.
    UIUtil.onTap(identified.imprintBtn, () =>
      GameGlobal.viewer.open('EQUIP_TUOYIN_VIEW', this.piece.propInfo),
    );
    UIUtil.onTap(identified.enchantBtn, this.openEnchanting, this);
  }

  /**
   * One of the three is enough, whichever part is visible at the moment.
   */
  waits(piece: HeroEquipData): boolean {
    return piece.canAscend() || piece.canBindGroup() || piece.canEnchant();
  }

  protected draw(piece: HeroEquipData, hero: FightHeroData): void {
    const isIdentified = piece.propInfo.equipInfo.ascended;
    // Exactly one part passes. For an identified piece the identified part gives true === true and
    // the other false === true; otherwise it is the other way round. The comparison is strict, so
    // the flag has to be a real boolean.
    for (const part of this.parts) part.visible = (part === this.identifiedPart) === isIdentified;
    if (isIdentified) this.drawIdentified(piece, hero);
    else {
      // The order is item, count, factor. With an empty list the factor falls back to 1, and both
      // sides of the comparison show the same attributes. The price starts at 0 and has costs for
      // that step alone, since a piece is identified once.
      const [item = 0, count = 0, factor = 1] = piece.propInfo.identifyParams;
      this.panel.show(
        {
          told: {
            at: place =>
              place === 0
                ? { name: '鉴定前', attrs: baseAttrs(piece.propInfo) }
                : { name: '鉴定后', attrs: baseAttrs(piece.propInfo, factor) },
            note: HINT,
          },
          price: { from: 0, costOf: from => (from === 0 ? [[item, count]] : undefined) },
          barrier: () => common().barrierTo(EQUIP_IDENTIFY),
        },
        this.host.hasRedDots,
      );
    }
  }

  private drawIdentified(piece: HeroEquipData, { heroData }: FightHeroData): void {
    const { bonusLbl, campImg, campLbl, enchantBtn, enchantLbl, imprintBtn, rangeList } = this.identifiedPart;
    const { boundGroup, enchantAttrs, enchantId } = piece.propInfo.equipInfo;
    // This may look up group 0 when there is no imprint; the name is only used below where
    // `boundGroup` is set.
    const name = CommonConst.SLOT_COLUMN_B[boundGroup];
    campImg.source = boundGroup ? ArtConst.CAMP_SEAL + boundGroup + ArtConst.IMAGE : '';
    campLbl.text = boundGroup ? `${name}之印` : NO_CAMP;
    // The parameter is a factor on the whole attribute, so 1 is taken off to tell the gain alone:
    // a base of 500 with 1.2 gives 100. Without a parameter the gain is 0. Only the first base
    // attribute is told.
    const [[attr, value] = [0, 0]] = baseAttrs(piece.propInfo, (piece.propInfo.bindParams[2] ?? 1) - 1);
    // The label is reused from piece to piece, so it has to be emptied when there is no imprint. A
    // hero of another camp, or one without a config, reads whom the imprint works for instead of a
    // gain.
    if (!boundGroup) bonusLbl.text = '';
    else if (boundGroup !== heroData.config?.camp) bonusLbl.text = `对${name}英雄生效`;
    else bonusLbl.text = `${Util.attrName(attr)}+${Util.attrValue2(attr, value)}`;
    // Attributes of type 0 are empty lines, which `enchantRanges` would keep, so they are left out
    // beforehand.
    rangeList.items = enchantRanges(enchantAttrs.filter(({ attr }) => attr.type > 0));
    enchantLbl.text = enchantAttrs.length > 0 ? `${enchantName(enchantId) ?? ''}附魔` : NO_ENCHANTMENT;
    UIUtil.setRedDot(imprintBtn, this.host.hasRedDots && piece.canBindGroup());
    UIUtil.setRedDot(enchantBtn, this.host.hasRedDots && piece.canEnchant());
  }

  private identify(button: Button): void {
    // The uid is taken at the tap, but the flag is read anew whenever `grows` is called. As a
    // number it goes from 0 to 1, which makes identification count as one step of growth.
    const { uid } = this.piece.propInfo;
    this.work(
      () => heroCtrl().sendEquipEnchant(HeroConst.EQUIP_EX_OP.IDENTIFY, uid),
      () => Number(this.piece.propInfo.equipInfo.ascended),
      button,
    );
  }

  private openEnchanting(): void {
    if (!common().isSystemOpen(EQUIP_FUMO, true)) return;
    // Without a hero the window gets undefined in place of the slots.
    GameGlobal.viewer.open('EQUIP_FUMO_VIEW', this.piece.propInfo, this.hero?.equipSlots);
  }
}
