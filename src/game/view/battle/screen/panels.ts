/** The panels above a battle: its title, the health of a boss, the state of a guild battle. */

import { union } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { HeroConst } from '#data/const/HeroConst';
import { barInsets } from '#game/view/main/barInsets';
import { BattleRankUI } from '../BattleRankUI.ts';
import type { BattleUI } from '../BattleUI.ts';
import { headingOf, titleOf } from './headings.ts';

/**
 * Writes what the battle and the guild hold into the labels and bars of the screen, which each
 * method gets as `this`. The title brings the heading with it, and both are emptied when there is
 * no battle. The panels of boss and guild are written only in their own `screenMode`, so that must
 * be set before they are refreshed.
 */
const PERCENT = 100;
/** Above the buttons, where nobody fights. */
const RANK_PLACE = { right: 12, bottom: 270 };

export const panels = {
  refreshBattleTitle(this: BattleUI): void {
    const { battleData: battle } = this;
    this.titleText.text = battle ? titleOf(battle) : '';
    setShown(this.titleText, this.titleText.text);
    this.refreshHeading();
  },

  /** Some tell of the wave that has come. */
  refreshHeading(this: BattleUI): void {
    const { battleData: battle } = this;
    const { bossNameText, waveText } = this;
    // Without a battle the list is empty, and the defaults wipe both labels.
    [bossNameText.text = '', waveText.text = ''] = battle ? headingOf(battle) : [];
    for (const label of [bossNameText, waveText]) setShown(label, label.text);
  },

  refreshBossHp(this: BattleUI): void {
    const boss = this.battleData?.boss();
    if (this.screenMode !== 'boss' || !boss) return;
    const { bar } = this.bossPanel;
    const hp = Math.max(0, boss.hp);
    // `clearBattle` sets `shownBossHp` to NaN, which equals nothing, so the first call of a new
    // battle gets past this.
    if (hp === this.shownBossHp) return;
    this.shownBossHp = hp;
    const max = boss.base(HeroConst.ATTR.HP);
    const name = ConfigUtil.getField('MONSTER_FIG', boss.configId, 'name', '');
    // Rounded down: 2999 of 4000 gives 74, and a boss with 30 of 4000 left shows 0%.
    const share = Math.floor((hp / max) * PERCENT);
    bar.labelFunction = () =>
      `${name} ${Util.formatDecimalUnits(hp)} / ${Util.formatDecimalUnits(max)}（${share}%）`;
    bar.value = share;
    // `enterField` adds the panel after the first refresh, which therefore finds none.
    this.rankPanel?.refresh();
  },

  showRankPanel(this: BattleUI, bossId: number): void {
    const { right, bottom } = RANK_PLACE;
    const place = { right, bottom: bottom + barInsets().bottom };
    this.rankPanel = this.addChild(Object.assign(new BattleRankUI(bossId), place));
  },

  refreshGuildBattlePanel(this: BattleUI): void {
    if (this.screenMode !== 'guild') return;
    const { battleData: own } = union();
    const { guildPanel: panel } = this;
    // Rank 0 counts as unranked.
    panel.rankText.text = `排名 ${own.rank || getText('RANK_NO_INRANK')}`;
    panel.scoreText.text = `积分 ${own.score}`;
    panel.powerText.text = own.victoriesText;
    panel.trendText.elements = [own.changeText];
  },
};
