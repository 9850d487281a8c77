/** A frame around the player's head, or a head in the player's frame. */
import { MessageConst } from '#core/const/MessageConst';
import { heroes, player } from '#core/features';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';
import { LOOK_TYPE, type LookLine } from './lookLines.ts';

/** What `HEAD_SELECT` tells. */
export interface HeadChoice {
  headId: number;
  type: LookLine['deco_type'];
  get: string;
  isHave: 0 | 1;
  isuse: number;
}

export interface HeadChangeItemRender extends Skin<'HeadChangeItemSkin'> {}
/**
 * Draws one look line and tells the choice when tapped. It keeps no selection itself;
 * HeadChangeWin finds the line again by its id.
 */
export class HeadChangeItemRender extends ItemRenderer<LookLine> {
  private readonly headItem: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'HeadChangeItemSkin';
    this.headItem = new HeadCircleItem(this.head);
    UIUtil.onTap(this, this.choose, this);
  }

  protected override onData(): void {
    const { deco_type, id, isHave, isuse, name } = this.data;
    const { faceModelId, lookPartId } = heroes();
    const { figureClass, figureKind } = player();
    const isFrame = deco_type === LOOK_TYPE.FRAME;
    // One half of the picture comes from the line and the other from what the player wears now: a
    // frame line goes around the player's current face, any other line puts its own head into the
    // current frame.
    const [face, frame] = isFrame ? [faceModelId, id] : [id, lookPartId];
    this.headItem.setHeadFrom(face, figureKind, figureClass, frame);
    UIUtil.setGray(this.head, !isHave);
    // A look the player lacks is greyed and locked but can still be tapped, which lets the window
    // show what unlocking it costs.
    this.lockImg.visible = !isHave;
    this.useGrp.visible = isuse === 1;
    this.nameLbl.text = name;
  }

  private choose(): void {
    const { deco_type: type, get, id: headId, isHave, isuse } = this.data;
    const choice: HeadChoice = { headId, type, get, isHave, isuse };
    tell(MessageConst.HEAD_SELECT, choice);
  }
}
