/**
 * Enchants a piece of equipment: a talisman rolls new lines, which wait beside the current ones until the player takes them
 * over. One of the current lines can be kept for a price.
 */

import { BaseView } from '#core/base/BaseView';
import { heroCtrl, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { HeroConst } from '#data/const/HeroConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import type { Button } from '#engine';
import { unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';
import type { FateStarRefineAttrData } from '#game/model/hero/worn/HeroEquipInfoData';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import type { Reply } from '#game/model/Reply';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { drawAgain } from '../drawAgain.ts';
import { HeroAttrRangeItem2Renderer } from '../info/HeroAttrRangeItem2Renderer.ts';
import { enchantLines, enchantName, enchantRanges } from './pieceTexts.ts';

/**
 * Shows the current lines of a piece beside the waiting ones, and sends two requests: one rolls
 * with the chosen talisman, the other takes the waiting lines over. onOpen() stores the piece and
 * runs refresh(), which chooses a talisman if there is none, draws both groups, clears lock boxes
 * without a line and sets the barriers of the buttons. The player's choices live in `enchantCost`
 * and in the two boxes, from which lockChoice and lockCost are derived on each read.
 */
const { FUMO, SAVE_FUMO } = HeroConst.EQUIP_EX_OP;
const { SC_HERO_EQUIP_UPDATE } = ServerConst.MESSAGE_ID;
const NO_NAME = '尚未附魔';
const NOTHING = '暂无附魔效果';
const NO_MATERIAL = '没有可用的符箓';

type Lines = readonly FateStarRefineAttrData[];

export interface EquipFuMoView extends Skin<'EquipFuMoSkin'> {}
export class EquipFuMoView extends BaseView {
  /**
   * An empty piece, so that refresh() and the getters have something to read before onOpen()
   * brings the real one.
   */
  private piece = new BagPropItemData();
  private worn: readonly HeroEquipData[] = [];
  /** Lasts until the window closes. */
  private enchantCost: readonly ItemCount[] = [];

  constructor() {
    super();
    this.skinName = 'EquipFuMoSkin';
    for (const { rangeList } of [this.currentGrp, this.newGrp])
      rangeList.itemRenderer = HeroAttrRangeItem2Renderer;
    for (const list of [this.costList, this.lockCostList]) list.itemRenderer = CostItem3Renderer;
    // Boxes count from 1, as 0 means that no line is kept.
    for (const [i, box] of this.lockBoxes.entries()) UIUtil.onChange(box, () => this.toggleLock(i + 1));
    UIUtil.onTap(this.materialBtn, () =>
      GameGlobal.viewer.open('EQUIP_FM_ITEM_SELECT_VIEW', id => this.setEnchantItem(id)),
    );
    UIUtil.onTap(this.enchantBtn, this.enchant, this);
    UIUtil.onTap(this.saveBtn, this.saveEnchant, this);
    keepFresh(this, this.refresh);
  }

  /** `worn` is all that the hero wears: other pieces may have the same enchantment. */
  override onOpen(piece = this.piece, worn: readonly HeroEquipData[] = []): void {
    this.piece = piece;
    this.worn = worn;
    this.refresh();
  }

  refresh(): void {
    // Only while nothing is chosen: otherwise each refresh would replace the player's talisman
    // with the first of the list.
    if (this.enchantCost.length === 0) {
      const [material] = items().listUseKind30Ids(true);
      if (material) this.setEnchantItem(material);
    }
    const { enchantAttrs, enchantCandidates } = this.piece.equipInfo;
    this.showLines(this.currentGrp, enchantAttrs);
    this.showLines(this.newGrp, enchantCandidates);
    // Rows without an attribute number above 0 don't count as lines that can be kept.
    const realLines = enchantRanges(enchantAttrs).filter(([attr]) => attr > 0).length;
    for (const [i, box] of this.lockBoxes.entries()) {
      // With one real line the first box stays and the second is cleared and hidden. Hiding alone
      // would not do, since lockChoice also reads a hidden box. The price is therefore updated
      // last.
      if (realLines <= i) box.selected = false;
      setShown(box, realLines > i);
    }
    this.hintLbl.visible = realLines === 0;
    showBarrier(
      this.enchantBtn,
      () => unless(this.enchantCost.length > 0, NO_MATERIAL) ?? barrierToSpend(...this.enchantCost),
    );
    showBarrier(this.saveBtn, () => unless(this.hasNew, NOTHING) ?? barrierToSpend(...this.lockCost));
    this.updateLockCost();
  }

  private showLines(
    { nameLbl, noneImg, rangeList, suitLbl }: EquipFuMoView['currentGrp'],
    lines: Lines,
  ): void {
    // The first line speaks for the whole group; an empty group has 0.
    const id = lines[0]?.enchantId ?? 0;
    const isAnother = ({ uid }: BagPropItemData) => uid !== this.piece.uid;
    // The piece itself is left out by its uid because the `1 +` below counts it already, also for
    // waiting lines that it doesn't have yet. Two other pieces with this enchantment make 3.
    const others = this.worn.filter(
      ({ propInfo }) => isAnother(propInfo) && propInfo.equipInfo.enchantId === id,
    );
    const steps = enchantLines(id, 1 + others.length);
    nameLbl.text = enchantName(id) ?? NO_NAME;
    rangeList.items = enchantRanges(lines);
    setShown(noneImg, lines.length === 0);
    suitLbl.elements = steps.length > 0 ? steps : [{ text: NOTHING }];
  }

  // ---- the line that is kept

  private get lockBoxes() {
    return [this.lockBox1, this.lockBox2];
  }

  /** 0 keeps none. */
  private get lockChoice(): number {
    // findIndex gives -1 when neither box is ticked, which becomes 0; the first box gives 1, the
    // second 2.
    return 1 + this.lockBoxes.findIndex(({ selected }) => selected);
  }

  /**
   * Empty when no line is kept or the parameter lacks an item or a count.
   */
  private get lockCost(): readonly ItemCount[] {
    const [item, count] = ConfigUtil.getParam(PARAMETER.ENCHANTMENT_LOCK);
    return this.lockChoice > 0 && item && count ? [[item, count]] : [];
  }

  toggleLock(number: number): void {
    // The box that was tapped comes first, the other second. Ticking one clears the other, so at
    // most one line is kept; clearing one leaves the other as it is.
    const [box, other] = number === 1 ? this.lockBoxes : this.lockBoxes.toReversed();
    if (box?.selected && other) other.selected = false;
    this.updateLockCost();
  }

  updateLockCost(): void {
    this.lockCostList.items = this.lockCost;
  }

  // ---- what the server is asked for

  private get hasNew(): boolean {
    // Judged by the first waiting line: none at all, or one with enchantment 0, means that there
    // is nothing to take over.
    return Boolean(this.piece.equipInfo.enchantCandidates[0]?.enchantId);
  }

  setEnchantItem(id: number): void {
    // Replaces the earlier choice; a roll takes one talisman.
    this.enchantCost = [[id, 1]];
    this.costList.items = this.enchantCost;
  }

  enchant(): void {
    const [[material] = [0]] = this.enchantCost;
    const { enchantAttrs, enchantCandidates } = this.piece.equipInfo;
    const gainsOf = (lines: Lines) => lines.map(({ attr }): AttrPair => [attr.type, attr.value]);
    // The request sits in the callback, so where the waiting lines are stronger than the current
    // ones it is not sent before the player has been asked.
    drawAgain(gainsOf(enchantAttrs), gainsOf(enchantCandidates), () =>
      this.work(() => heroCtrl().sendEquipEnchant(FUMO, this.piece.uid, material), this.enchantBtn),
    );
  }

  saveEnchant(): void {
    // Taking over uses no talisman, hence the 0; the last argument is the line to keep, 0 for
    // none.
    this.work(() => heroCtrl().sendEquipEnchant(SAVE_FUMO, this.piece.uid, 0, this.lockChoice), this.saveBtn);
  }

  private work(send: () => void, button: Button): void {
    // Other changes to equipment are answered with the same message, so only one that contains
    // this piece counts.
    const fits = ({ equipment }: Reply<'SC_HERO_EQUIP_UPDATE'>) =>
      equipment.some(({ propInfo }) => propInfo.uid === this.piece.uid);
    ask(this, { send, answer: SC_HERO_EQUIP_UPDATE, fits, button });
  }
}
