/** Draws a camp for a piece of equipment: a light runs over the five camps and stops where the server has said. */

import { BaseView } from '#core/base/BaseView';
import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { deviceStorage } from '#core/utils/deviceStorage';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { CommonConst } from '#data/const/CommonConst';
import { GameConst } from '#data/const/GameConst';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { tween } from '#engine';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { keepBarrier } from '#game/view/common/parts/showBarrier';

/**
 * Asks the server for a camp and plays the result as a running light. imprint() sends the request,
 * and its answer starts startSpin() with the camp that the piece has by then. update() moves the
 * light frame by frame until endSpin() makes the camp swell and opens the result. `cursor` is
 * where the light is and `target` where it must stop; `busy` lasts longer than `spinning`, until
 * the swelling is over.
 */
const { TUOYIN } = HeroConst.EQUIP_EX_OP;
const { SC_HERO_EQUIP_UPDATE } = ServerConst.MESSAGE_ID;
const CAMP_NAMES = CommonConst.SLOT_COLUMN_B;
/**
 * Entry 0 is not counted: camps are numbered from 1, and 0 stands for none.
 */
const CAMPS = CAMP_NAMES.length - 1;

/** In frames. The light slows down step by step, and stands still once it comes to its camp after that. */
const SPIN = 100;
const LAST_STEPS = 70;
const SLOW = 30;
/**
 * Frames 1 to 19 move the light on multiples of 4, 20 to 39 on multiples of 5, and so on up to 7.
 * From 71 on it moves at 90, 120, 150 and so forth. From no camp, the 14 moves up to frame 90 lead
 * to camp 4, where the run ends at frame 100; camp 5 is reached at 120 and ends it at 121.
 */
const stepAt = (frame: number): number => (frame > LAST_STEPS ? SLOW : 4 + Math.floor(frame / 20));

const BEAT = 100;

export interface EquipTuoYinView extends Skin<'EquipTuoYinSkin'> {}
export class EquipTuoYinView extends BaseView {
  private piece = new BagPropItemData();
  /** The camp on which the light stands or will stop; 0 for none. */
  private target = 0;
  /** Where it is while it runs. */
  private cursor = 0;
  private frameCount = 0;
  /** The light runs. */
  private spinning = false;
  /** No other camp is drawn until this one has been celebrated. */
  private busy = false;

  constructor() {
    super();
    this.skinName = 'EquipTuoYinSkin';
    this.costList.itemRenderer = CostItem3Renderer;
    for (let camp = 1; camp <= CAMPS; camp++) {
      const part = this.partOf(camp);
      if (part) part.campLbl.text = CAMP_NAMES[camp] ?? '';
    }
    UIUtil.onTap(this.imprintBtn, this.imprint, this);
    keepBarrier(this.imprintBtn, () => barrierToSpend(...this.cost));
  }

  override onOpen(piece = this.piece): void {
    this.piece = piece;
    // A run from an earlier opening must neither go on nor block the button for the new piece.
    this.spinning = false;
    this.busy = false;
    this.costList.items = this.cost;
    this.frameImg.source = UIUtil.qualityFrame(piece.quality);
    this.iconImg.source = piece.icon;
    this.nameLbl.text = piece.name;
    UIUtil.showQuality(this.nameLbl, piece.quality);
    this.hintLbl.text = this.hint;
    // All are put out, since during a run the lit camp is `cursor`, while select() only puts out
    // `target`.
    for (let camp = 1; camp <= CAMPS; camp++) this.setHighlight(camp, false);
    this.select(piece.equipInfo.boundGroup);
  }

  private get hint(): string {
    const wearer = heroes().lineupHeroMap.find(hero =>
      hero?.equipSlots.some(slot => slot?.propInfo.uid === this.piece.uid),
    );
    // Without a wearer in the line-up, or a name for the wearer's camp, the general hint is shown.
    const camp = CAMP_NAMES[wearer?.heroData.config?.camp ?? 0];
    if (!wearer || !camp) return '相同阵营的英雄穿戴后，装备的基础属性会提升';
    return `${wearer.heroData.name}属于${camp}，拓印${camp}后装备的基础属性会提升`;
  }

  private get cost(): readonly ItemCount[] {
    const [item, count] = this.piece.bindParams;
    return item && count ? [[item, count]] : [];
  }

  private partOf(camp: number) {
    // The camp's number is the index, so 0 finds no part, and lighting camp 0 does nothing.
    return [undefined, this.camp1, this.camp2, this.camp3, this.camp4, this.camp5][camp];
  }

  setHighlight(camp: number, on: boolean): void {
    const part = this.partOf(camp);
    if (part) part.lightImg.visible = on;
  }

  select(camp: number): void {
    // Out first, then on: in the other order, choosing the same camp again would leave it dark.
    this.setHighlight(this.target, false);
    this.target = camp;
    this.setHighlight(camp, true);
  }

  imprint(): void {
    if (this.busy) return;
    ask(this, {
      send: () => heroCtrl().sendEquipEnchant(TUOYIN, this.piece.uid),
      answer: SC_HERO_EQUIP_UPDATE,
      fits: ({ equipment }) => equipment.some(({ propInfo }) => propInfo.uid === this.piece.uid),
      button: this.imprintBtn,
      // Read only when the answer is in; before that it is still the old camp.
      done: () => this.startSpin(this.piece.equipInfo.boundGroup),
    });
  }

  // ---- the light

  startSpin(camp: number): void {
    // Must come before `target` changes: the light starts from the camp that is lit now, and the
    // first step puts that one out.
    this.cursor = this.target;
    this.target = camp;
    this.frameCount = 0;
    this.spinning = true;
    this.busy = true;
  }

  override update(): void {
    if (!this.spinning) return;
    this.frameCount++;
    // Checked in each frame from 100 on, before any move, so a light that already stands on its
    // camp is not carried past it.
    if (this.frameCount >= SPIN && this.cursor === this.target) this.endSpin();
    else if (this.frameCount % stepAt(this.frameCount) === 0) {
      this.setHighlight(this.cursor, false);
      // Runs in a circle: 5 is followed by 1, and a start from 0 also goes to 1.
      this.cursor = (this.cursor % CAMPS) + 1;
      this.setHighlight(this.cursor, true);
    }
  }

  private endSpin(): void {
    const part = this.partOf(this.target);
    this.spinning = false;
    if (!part) return;
    // Above its neighbours while it is large.
    part.parent?.addChild(part);
    tween(part)
      .to({ scaleX: 2, scaleY: 2 }, BEAT)
      .to({ scaleX: 1, scaleY: 1 }, BEAT)
      .wait(BEAT)
      .call(() => {
        this.busy = false;
        // The time at which the player last ticked the box in the result window; on the same day
        // that window stays closed.
        const hidden = Number(deviceStorage.get(GameConst.STORAGE_KEY.EQUIP_TY_RESULT));
        if (!Util.isToday(hidden)) GameGlobal.viewer.open('EQUIP_TUOYIN_RESULT_VIEW', this.target);
      });
  }
}
