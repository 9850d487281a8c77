/** Whose boat it is that the player is about to rob, and what there is to get. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl, playerCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { ItemCount } from '#data/tables/Tables';
import type { BoatRecord } from '#game/model/Carbon/BoatState';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';
import { realmOf } from '../../hero/realmOf.ts';

/** Row of the parameters. */
const MOST_ROBBERIES = 405;

export interface FireBoat extends Skin<'FireBoatSkin'> {}
export class FireBoat extends BaseView {
  private boat: BoatRecord | null = null;
  private readonly head: HeadCircleItem;

  constructor() {
    super();
    this.skinName = 'FireBoatSkin';
    this.head = new HeadCircleItem(this.headGrp);
    this.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.robBtn, this.rob, this);
    listen(this, { [MessageConst.PLAYER_CACHE_DATA_CHANGE]: this.showOwner });
  }

  override onOpen(boat: BoatRecord): void {
    this.boat = boat;
    const { fireTotalTime, level, needTime, playerName, prizes, unionName } = boat;
    const { language } = GameGlobal;
    playerCtrl().getOtherPlayer(boat.playerId, 0, true);
    this.showOwner();
    const most = ConfigUtil.getParam(MOST_ROBBERIES, 0);
    const robberies = `${carbon().boatData?.robsLeft ?? 0}/${most}`;
    this.robLbl.elements = [
      { text: language.getText('CARBON_BOAT_FIREBOAT_DES1') },
      { text: robberies, style: { bold: true } },
    ];
    this.nameLbl.text = playerName;
    this.levelLbl.text = realmOf(level);
    this.unionLbl.text = unionName || language.getText('CARBON_BOAT_FIREBOAT_DES2');
    const share = (1000 * fireTotalTime) / needTime;
    this.rewardList.items = prizes
      .map(([item, count]): ItemCount => [item, Math.trunc(count * share)])
      .filter(([, count]) => count > 0);
  }

  private showOwner(): void {
    const profile = this.boat && playerCtrl().getOtherPlayer(this.boat.playerId);
    if (profile)
      this.head.setHeadFrom(profile.faceModelId, profile.figureKind, profile.figureClass, profile.lookPartId);
  }

  private rob(): void {
    const { boat } = this;
    this.close();
    if (boat && boat.boatId > 0) carbonCtrl().robBoat(boat.playerId, boat.boatId);
    else GameGlobal.tips.tipLang('CARBON_BOAT_FIREBOAT_DES3');
  }
}
