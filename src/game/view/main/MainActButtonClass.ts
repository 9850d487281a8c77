/** Decides which activity buttons show around the battle screen and the home base. Activities are still to come. */
import { BaseClass } from '../../../core/base/BaseClass.ts';

export class MainActButtonClass extends BaseClass {
  private readonly host: Skin<'ActButtonsSkin'>;
  readonly onBaseView: boolean;

  constructor(host: Skin<'ActButtonsSkin'>, onBaseView = false) {
    super();
    this.host = host;
    this.onBaseView = onBaseView;
  }

  init(): void {
    const { upperGrp, fixedGrp, offerGrp, eventGrp, bottomGrp } = this.host;
    for (const group of [upperGrp, fixedGrp, offerGrp, eventGrp, bottomGrp]) group.visible = false;
  }

  restoreFoldState(): void {}

  destroy(): void {}
}
