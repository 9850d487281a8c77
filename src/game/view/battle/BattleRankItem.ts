/** A player in the ranking of a boss battle. A tap on the name tells about the player. */
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ItemRenderer } from '#engine';
import type { BossStatus } from '#game/model/fuben/bossStatusAsSeen';
import { openProfile } from '#game/view/common/parts/openProfile';

export interface BattleRankItem extends Skin<'BattleRankRowSkin'> {}
export class BattleRankItem extends ItemRenderer<BossStatus['rankList'][number]> {
  constructor() {
    super();
    this.skinName = 'BattleRankRowSkin';
    UIUtil.onTap(this.nameLbl, () => openProfile(this.data.playerId));
  }

  protected override onData(): void {
    const { damage, name, rank } = this.data;
    this.rankLbl.text = `${rank}`;
    this.nameLbl.text = name;
    this.damageLbl.text = damage > 0 ? Util.formatFineUnits(damage) : '';
  }
}
