/** Who holds the site that the player is about to rob. */

import { battleCtrl, battles } from '#core/features';
import { BattleConst } from '#data/const/BattleConst';
import type { RelicData } from '#game/model/fuben/RelicData';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { PreyView } from '../PreyView.ts';
import { ATTACKS, attackCount, barrierToAttack } from './relicTexts.ts';

/**
 * Shows a relic site's holder and rewards, using the layout of PreyView, and starts the robbery.
 * The site is handed over on opening and kept, as the fight later needs its holder's id and name.
 * The type names just the fields used here, so a whole RelicData fits too.
 */
type Held = Pick<RelicData, 'guildName' | 'level' | 'playerId' | 'playerName' | 'rewards'>;

export interface RelicAttackUI extends Skin<'RelicAttackSkin'> {}
export class RelicAttackUI extends PreyView {
  private site: Held | null = null;

  constructor() {
    super('RelicAttackSkin');
    // The barrier to beginning a battle comes first, and the one to attacks counts when that is
    // absent.
    keepBarrier(this.robBtn, () => battles().barrierToBegin() ?? barrierToAttack());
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
    // The window closes only if the challenge reports success; otherwise it stays open with the
    // same site.
    if (battleCtrl().challenge(BattleConst.BATTLE_TYPE.YuanGu_gong, site.playerId, how)) this.close();
  }
}
