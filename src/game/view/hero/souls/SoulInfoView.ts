/** Tells about a soul that one of the player's heroes wears, and leads to all that can be done with it. */

import { heroCtrl, heroes, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { warnUnless } from '#game/model/common/Barrier';
import type { HeroXianHunData } from '#game/model/hero/worn/HeroXianHunData';
import { placeOf, slotOf } from '#game/model/hero/worn/wornPlace';
import { DetailView } from '#game/view/common/bases/DetailView';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import type { SocketChoice } from '../charms/SocketItem.ts';
import { soulSections } from './soulTexts.ts';

/** Code: there is no soul to wear. */
const NO_SOUL = 4032;

/** A hero wears no two of a type. */
const choicesFor = (soul: HeroXianHunData) =>
  items().listXianhunByRefine(heroes().getWornSoulTypes(placeOf(soul), soul.item.equipInfo.star));

export interface SoulInfoView extends Skin<'WornSoulSkin'> {}
/**
 * Works from a place, not from a soul: onOpen stores position and slot, the getter finds who sits
 * there now, and drawing, taking off and replacing all begin with that lookup. The windows for
 * feeding and rolling get the same place and do their own lookup.
 */
export class SoulInfoView extends DetailView {
  private place: readonly [position: number, slot: number] = [0, 0];

  constructor() {
    super('WornSoulSkin');
    const { devourBtn, refineBtn, replaceBtn, takeOffBtn } = this.actionsGrp;
    // The place is spread at the tap, so it is the one from the latest onOpen, not the [0, 0] it
    // starts with.
    UIUtil.onTap(refineBtn, () => GameGlobal.viewer.open('SOUL_REFINE_VIEW', ...this.place));
    UIUtil.onTap(devourBtn, () => GameGlobal.viewer.open('SOUL_DEVOUR_VIEW', ...this.place));
    UIUtil.onTap(replaceBtn, this.replace, this);
    UIUtil.onTap(takeOffBtn, this.takeOff, this);
    keepFresh(this, this.refresh);
  }

  override onOpen(position = 1, slot = 1): void {
    this.place = [position, slot];
    this.refresh();
  }

  private get soul(): HeroXianHunData | undefined {
    return heroes().getWornSoul(...this.place);
  }

  private refresh(): void {
    const { soul } = this;
    // Once the place is empty, the last drawing stays.
    if (!soul) return;
    this.showHead(soul.item.itemId, [{ text: soul.item.itemConfig?.description ?? '' }]);
    this.showSections(soulSections(soul.item));
    // Warns on the button when no soul could take this one's place. The choices are listed again
    // each time the check is called.
    showBarrier(this.actionsGrp.replaceBtn, () => warnUnless(choicesFor(soul).length > 0, codeText(NO_SOUL)));
  }

  /**
   * Sends and closes at once, without waiting for an answer. The request wants the soul's own id
   * and the hero's position.
   */
  private takeOff(): void {
    const { soul } = this;
    if (!soul) return;
    heroCtrl().sendSoulTakeOff(soul.item.uid, soul.lineupPosition);
    this.close();
  }

  private replace(): void {
    const { soul } = this;
    if (!soul) return;
    const choices = choicesFor(soul);
    // Handed to the picker as what to do with the choice. It sends the chosen soul's id with the
    // position of the soul being replaced, then closes this window; until a choice is made, this
    // window stays open.
    const wear = ({ data }: SocketChoice) => {
      heroCtrl().sendSoulWear(data.uid, soul.lineupPosition);
      this.close();
    };
    GameGlobal.viewer.open('SOUL_SELECTSCROLLER', choices, slotOf(soul), wear, null);
  }
}
