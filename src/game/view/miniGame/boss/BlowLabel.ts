/** What a blow takes, and whether a skill dealt it. */
import { Component } from '#engine';

export interface BlowLabel extends Skin<'BossBlowSkin'> {}
export class BlowLabel extends Component {
  constructor(amount: number, bySkill: boolean) {
    super();
    this.skinName = 'BossBlowSkin';
    this.skillLbl.visible = this.skillLbl.inFlow = bySkill;
    this.amountLbl.text = `-${amount}`;
  }
}
