/** A player, or a camp, on the board of the war across the servers. */
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ItemRenderer } from '#engine';
import { openProfile } from '#game/view/common/parts/openProfile';
import { levelTitle } from '#game/view/per/levelTitle';
import { campImage, campName } from '../../arena/war/warCamps.ts';

/**
 * One line of either board. Whether `player` is set is the only sign of which board it belongs to.
 */
export interface WarRank {
  readonly rank: number;
  readonly camp: number;
  readonly score: number;
  /** Nobody for a camp. */
  readonly player?: { readonly roleId: number; readonly name: string; readonly level: number };
}

export interface AncientBattleRankItemRender
  extends Skin<'AncientBattleRankItemSkin'>,
    ItemRenderer<WarRank> {}
export class AncientBattleRankItemRender extends ItemRenderer<WarRank> {
  constructor() {
    super();
    this.skinName = 'AncientBattleRankItemSkin';
    UIUtil.onTap(this.nameLbl, this.openProfile, this);
  }

  protected override onData(): void {
    const { camp, player, rank, score } = this.data;
    this.rankLbl.text = String(rank);
    this.campImg.source = campImage(camp);
    this.nameLbl.text = player?.name ?? '';
    this.titleLbl.text = player ? levelTitle(player.level) : '';
    this.campLbl.text = campName(camp);
    // The same cell serves both boards. With a player the name and title show and the camp's name
    // hides; without one it is the other way round. Both sides are set for each line, so nothing
    // stays over from the line before.
    for (const part of [this.nameLbl, this.titleLbl]) setShown(part, player);
    setShown(this.campLbl, !player);
    this.scoreLbl.text = String(score);
  }

  private openProfile(): void {
    const { player } = this.data;
    // A camp's line has no profile to open.
    if (!player) return;
    // The line has no field for the server, so it is read out of the player's name.
    const server = Number(ToolUtil.serverPart(player.name));
    // Without `this` the name means the imported function, so the method does not call itself.
    openProfile(player.roleId, server);
  }
}
