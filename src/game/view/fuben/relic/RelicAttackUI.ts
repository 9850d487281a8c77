/** Who holds the site that the player is about to rob. */

import { battleCtrl, carbon } from '#core/features';
import { codeText } from '#core/getText';
import { BattleConst } from '#data/const/BattleConst';
import { unless } from '#game/model/common/Barrier';
import type { RelicData } from '#game/model/fuben/RelicData';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { PreyView } from '../PreyView.ts';
import { ATTACKS, attackCount } from './relicTexts.ts';

/** The number of the text. */
const NO_ATTACKS = 88;

type Held = Pick<RelicData, 'guildName' | 'level' | 'playerId' | 'playerName' | 'rewards'>;

export interface RelicAttackUI extends Skin<'RelicAttackSkin'> {}
export class RelicAttackUI extends PreyView {
  private site: Held | null = null;

  constructor() {
    super('RelicAttackSkin');
    beginsFight(this.robBtn, () => unless(carbon().relicAttacksLeft() > 0, codeText(NO_ATTACKS)));
  }

  override onOpen(site: Held): void {
    this.site = site;
    const { guildName: guild, level, playerId, playerName, rewards } = site;
    this.showPrey({ playerId, playerName, level, guild }, rewards, [ATTACKS, attackCount()]);
  }

  protected rob(): void {
    const { site } = this;
    if (!site) return;
    const back = ['CARBON_WIN', 'RELIC_VIEW'] as const;
    const how = { back, opponent: site.playerName };
    if (battleCtrl().challenge(BattleConst.BATTLE_TYPE.YuanGu_gong, site.playerId, how)) this.close();
  }
}
