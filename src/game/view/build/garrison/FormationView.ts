/** The formation building: eight formations to know, to raise, and one of them to stand in. */
import { BaseView } from '#core/base/BaseView';
import { PlayRuleConst } from '#core/const/PlayRuleConst';
import { house, houseCtrl, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ask } from '#core/network/ask';
import { mostOf } from '#core/utils/mostOf';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BuildConst } from '#data/const/BuildConst';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { AttrPair } from '#data/tables/Tables';
import type { Button, DisplayNode, TextElement } from '#engine';
import type { FormationItemData } from '#game/model/build/FormationItemData';
import { stageText } from '#game/model/build/stageText';
import { worthOfFormation } from '#game/model/build/worthOfStudies';
import type { FormationSlot } from '#game/model/HouseModel';
import { rowAt } from '#game/model/package/rowAt';
import { GrowthPanel } from '#game/view/common/parts/GrowthPanel';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrItemRenderer } from '../../hero/info/HeroAttrItemRenderer.ts';
import { BuildingHead } from '../BuildingHead.ts';
import { FormationItemRenderer } from './FormationItemRenderer.ts';

/**
 * Shows the formations as a list with the details of the chosen one below the building's head. The
 * list holds the slots and the selected index, and `slot` is derived from both, so a redraw sets
 * the items first, then the index, then the details. Raising and using a formation go out through
 * the house controller by id, and the view is drawn again from the model by `keepFresh`.
 */
const { ARCHAEOLOGY } = BuildConst.BUILD_KIND;

const NEXT = { textColor: ON_PAPER.enough };
const EFFECT_SCALE = 1.5;

export interface FormationView extends Skin<'FormationSkin'> {}
export class FormationView extends BaseView {
  private readonly head: BuildingHead;
  private readonly growth: GrowthPanel;

  constructor() {
    super();
    this.skinName = 'FormationSkin';
    this.head = new BuildingHead(this, this.headGrp, ARCHAEOLOGY);
    // The panel hands over its button, which travels on to `ask` with the request.
    this.growth = new GrowthPanel(this.detailGrp.growthGrp, (_, button) => this.onSlotUpgradeTap(button));
    this.formationList.itemRenderer = FormationItemRenderer;
    this.totalList.itemRenderer = HeroAttrItemRenderer;
    UIUtil.onChange(this.formationList, this.onCellTap, this);
    UIUtil.onTap(this.detailGrp.useBtn, this.onUseTap, this);
    UIUtil.onTap(this.detailGrp.helpBtn, () => Util.showRuleText(PlayRuleConst.TYPE.FORMATION));
    keepFresh(this, this.refreshSlots);
  }

  private get slots() {
    return this.formationList.items as readonly FormationSlot[];
  }

  /**
   * Undefined while the list is empty or nothing is selected, so the callers check it.
   */
  private get slot(): FormationSlot | undefined {
    return this.slots[this.formationList.selectedIndex];
  }

  override onOpen(): void {
    this.head.refresh();
    // `||` is needed because a stored choice of 0 means none; the formation in use is taken then.
    // If that is missing too, the undefined argument brings in the default of `refreshSlots`, the
    // current slot.
    this.refreshSlots(house().selectedFormation || house().formation?.activeId);
  }

  /**
   * Where the hand shows how a formation grows; its building has to know one first. Whoever looks for strength raises what he can
   * pay, and nothing else.
   */
  override findHandPart(): DisplayNode | null | undefined {
    const { growthGrp } = this.detailGrp;
    if (jumpCtrl().seeksStrength) {
      // Works in two steps: as long as another formation is chosen, the hand points at the cell of
      // the best one, and once that is chosen the ids match and the hand moves on to the button
      // below. With no best one while a slot is chosen, the answer is null.
      const best = mostOf(house().formation?.items ?? [], one => worthOfFormation(one));
      if (best?.id !== this.slot?.id)
        return best ? this.formationList.cellAt(this.slots.findIndex(({ id }) => id === best.id)) : null;
    }
    // `growthGrp` is visible just for a known formation, so an unknown one sends the hand to the
    // upgrade of the building.
    return growthGrp.visible ? growthGrp.buttonsGrp.goBtn : this.headGrp.upgradeButton;
  }

  /** Another one than before is chosen by its id. */
  private refreshSlots(id = this.slot?.id): void {
    const slots = house().formationSlotList;
    this.formationList.items = slots;
    // An id that is not in the list gives -1, which is lifted to 0, so the first slot is chosen.
    this.formationList.selectedIndex = Math.max(
      0,
      slots.findIndex(slot => slot.id === id),
    );
    this.refreshSelectedSlot();
  }

  private onCellTap(): void {
    // Kept in the house model, where the next `onOpen` looks for it.
    house().selectedFormation = this.slot?.id ?? 0;
    this.refreshSelectedSlot();
  }

  private refreshSelectedSlot(): void {
    const { slot } = this;
    const { growthGrp, useBtn } = this.detailGrp;
    this.totalList.items = house().formationAttrTotals.map(([attr, value]) => [attr, value, 1]);
    // The list also holds formations the player does not know; level and rows come from the known
    // entry, which may be missing.
    const known = slot && house().findFormationSlot(slot.id);
    growthGrp.visible = known !== undefined;
    useBtn.visible = known !== undefined && known.id !== house().formation?.activeId;
    // Both parts are hidden by now, so the old texts may stay in them.
    if (!slot || !known) return;
    growthGrp.nameLbl.text = slot.cfg.name;
    this.showGrowth(known);
  }

  private showGrowth(known: FormationItemData): void {
    const { id, level, nextRow, row } = known;
    // A missing row and an empty cost both come out as undefined, so the panel sees one sign for
    // no price.
    const costOf = (from: number) => {
      const cost = rowAt('HERO_TACTICAL_TRAIN_FIG', id, from)?.cost;
      return cost?.length ? cost : undefined;
    };
    this.growth.show({
      told: {
        at: place => {
          // Any place but the current level is answered with the next row. At level 4, place 4
          // reads `row` and place 5 reads `nextRow`.
          const at = place === level ? row : nextRow;
          return { name: stageText(at?.levelText), attrs: toldAttrs(at?.attrs) };
        },
        note: [
          { text: '使用时　' },
          ...inUse(row?.inUseAttrs),
          ...(nextRow ? [{ text: ' → ' }, ...inUse(nextRow.inUseAttrs, true)] : []),
        ],
      },
      price: { from: level, costOf },
    });
  }

  private onSlotUpgradeTap(button: Button): void {
    const { slot } = this;
    if (!slot) return;
    // Taken before the request goes out, so the effect plays on the cell that was raised even if
    // another one is chosen before the answer comes.
    const place = this.formationList.selectedIndex;
    ask(this, {
      send: () => houseCtrl().upgradeFormationSlot(slot.id),
      answer: ServerConst.MESSAGE_ID.SC_FORMATION_UPDATE,
      // Reads the level from the model again at each call; a captured number could not show
      // growth.
      grows: () => house().findFormationSlot(slot.id)?.level,
      button,
      done: () => UIUtil.celebrateIn(this.formationList.cellAt(place), { scale: EFFECT_SCALE, x: 76, y: 60 }),
    });
  }

  private onUseTap(): void {
    if (this.slot) houseCtrl().useFormation(this.slot.id);
  }
}

const inUse = (attrs?: readonly AttrPair[], isNext = false): TextElement[] =>
  toldAttrs(attrs).map(([attr, value]) => ({
    text: Util.attrLine(attr, value, true),
    ...(isNext && { style: NEXT }),
  }));
