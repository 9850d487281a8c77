/** A player of the bracket to bet on. */
import { ON_PAPER } from '#data/const/colours';

/**
 * The type is read off the first slot of the skin, and the parts of the other slots are passed in
 * as the same type.
 */
type SlotPart = Skins['CrossGuessPlayerViewSkin']['bracketGrp']['slotGrp1'];

const COLOR = { PLAIN: ON_PAPER.text, CHOSEN: 0xa34a0e };

export class CrossGuessPlayerSkin {
  private readonly part: SlotPart;

  constructor(part: SlotPart) {
    this.part = part;
  }

  setName(name: string): void {
    this.part.nameLbl.text = name;
  }

  /**
   * Each call sets both pictures and the colour, so it needs no memory of the state before and may
   * be repeated freely.
   */
  setChosen(isChosen: boolean): void {
    const { backImg, chosenImg, nameLbl } = this.part;
    backImg.visible = !isChosen;
    chosenImg.visible = isChosen;
    nameLbl.color = isChosen ? COLOR.CHOSEN : COLOR.PLAIN;
  }
}
