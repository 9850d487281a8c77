/** A member of a team: head and name. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer } from '#engine';
import type { TeamMemberCard } from '#game/model/fuben/TeamState';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';

const NAME_WIDTH = 98;

export interface TeamHeroItemRenderer extends Skin<'TeamHeadSkin'> {}
export class TeamHeroItemRenderer extends ItemRenderer<TeamMemberCard> {
  private readonly head: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'TeamHeadSkin';
    this.head = new HeadCircleItem(this.headGrp);
    UIUtil.onTap(this, () =>
      GameGlobal.viewer.open('PERSONAL_NEW_VIEW', this.data.roleId, false, String(this.data.serverId)),
    );
  }

  protected override onData(): void {
    const { figureClass, figureKind, headId, name } = this.data;
    this.head.setHeadFrom(headId, figureKind, figureClass);
    this.nameLbl.text = name;
    fitWidth(this.nameLbl, NAME_WIDTH);
  }
}
